import type { PartyMemberView, RosterEntry } from '../../../../Engine/host/api';
import { GameIcon } from '../../../kit/icons';
import { ListRow } from '../../../kit/pieces';
import type { MoveDrag } from '../drag/moveDrag';
import { type FieldProps, type FleetShip, heldTiles, isSpace } from '../view';
import { MusterList } from './MusterList';
import { GarrisonUnitRow, RepairButton, StationedShipRow } from './rows';

export interface DeployCandidate {
  readonly member: Pick<PartyMemberView, 'instanceId' | 'name' | 'level'>;
  readonly source: 'party' | 'guildhall';
}

/** Everybody but the player character: the party first, then the guildhall. */
export function deployCandidates(
  party: readonly PartyMemberView[],
  roster: readonly RosterEntry[],
): DeployCandidate[] {
  const companions = party.filter(({ instanceId }) => instanceId !== 'player_main');
  const benched = roster.filter(({ inParty }) => !inParty);
  return [
    ...companions.map((member) => ({ member, source: 'party' as const })),
    ...benched.map((member) => ({ member, source: 'guildhall' as const })),
  ];
}

interface MusterTabProps extends FieldProps {
  readonly ships: readonly FleetShip[];
  readonly candidates: readonly DeployCandidate[];
  readonly hasHangar: boolean;
  readonly drag: MoveDrag;
}

export function MusterTab(props: MusterTabProps) {
  return (
    <>
      <MusterList view={props.view} />
      <Reserve {...props} />
      {isSpace(props.view) ? <DeployShips {...props} /> : <DeployUnits {...props} />}
    </>
  );
}

function Reserve({ view, onBfAction, hasHangar, drag }: MusterTabProps) {
  const space = isSpace(view);
  if ((space ? view.shipReserve : view.reserve).length === 0) return null;
  const row = { view, onBfAction, drag, targets: heldTiles(view).map(({ key }) => key) };
  return (
    <section className="section">
      <h4 className="section-head">{space ? 'Reserve (unstationed ships)' : 'Reserve (unstationed)'}</h4>
      {space
        ? view.shipReserve.map((ship) => (
            <StationedShipRow key={ship.instanceId} ship={ship} hasHangar={hasHangar} {...row} />
          ))
        : view.reserve.map((unit) => <GarrisonUnitRow key={unit.instanceId} unit={unit} {...row} />)}
    </section>
  );
}

function DeployShips({ view, ships, hasHangar, onBfAction }: MusterTabProps) {
  const bfId = view.def.id;
  return (
    <section className="section">
      <h4 className="section-head">Deploy a ship</h4>
      {ships.length === 0 && <p className="war-hint">No ships in the fleet to deploy.</p>}
      {ships.map(({ instanceId, name = instanceId, className = '', power = 0, disabled }) => (
        <ListRow
          key={instanceId}
          icon={<GameIcon name="vessel" />}
          name={name}
          note={`${className} · pwr ${power}${disabled ? ' · DISABLED' : ''}`}
          end={
            <>
              {disabled && hasHangar && (
                <RepairButton onClick={() => onBfAction('bfRepairShip', bfId, instanceId)} />
              )}
              <DeployButton
                disabled={disabled}
                onClick={() => onBfAction('bfDeployShip', bfId, instanceId)}
              />
            </>
          }
        />
      ))}
    </section>
  );
}

function DeployUnits({ view, candidates, onBfAction }: MusterTabProps) {
  return (
    <section className="section">
      <h4 className="section-head">Deploy to this front</h4>
      {candidates.length === 0 && <p className="war-hint">No one free in the party or guildhall.</p>}
      {candidates.map(({ member: { instanceId, name, level = 1 }, source }) => (
        <ListRow
          key={instanceId}
          name={name}
          note={`Lv ${level} · ${source}`}
          end={<DeployButton onClick={() => onBfAction('bfDeploy', view.def.id, instanceId)} />}
        />
      ))}
    </section>
  );
}

function DeployButton(props: { readonly disabled?: boolean | undefined; readonly onClick: () => void }) {
  return (
    <button type="button" className="btn btn--sm" {...props}>
      Deploy
    </button>
  );
}
