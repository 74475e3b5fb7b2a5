import type { PartyMemberView, RosterEntry } from '../../../../Engine/host/api';
import { GameIcon } from '../../../kit/icons';
import { ListRow } from '../../../kit/pieces';
import type { MoveDrag } from '../drag/moveDrag';
import { type FieldProps, type FleetShip, heldTiles, isSpace } from '../view';
import { MusterList } from './MusterList';
import { GarrisonUnitRow, RepairButton, StationedShipRow } from './rows';
import { useKeptRows } from './useKeptRows';

type Member = Pick<PartyMemberView, 'instanceId' | 'name' | 'level' | 'deathState'>;

export interface DeployCandidate {
  readonly instanceId: string;
  readonly member: Member;
  readonly source: 'party' | 'guildhall';
}

/** Everybody but the player character: the party first, then the guildhall. */
export function deployCandidates(
  party: readonly PartyMemberView[],
  roster: readonly RosterEntry[],
): DeployCandidate[] {
  const companions = party.filter(({ instanceId }) => instanceId !== 'player_main');
  const benched = roster.filter(({ inParty }) => !inParty);
  const candidates = (members: readonly Member[], source: DeployCandidate['source']) =>
    members.map((member) => ({ instanceId: member.instanceId, member, source }));
  return [...candidates(companions, 'party'), ...candidates(benched, 'guildhall')];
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
  const ships = useKeptRows(view.shipReserve);
  const units = useKeptRows(view.reserve);
  if ((space ? ships : units).length === 0) return null;
  const row = { view, onBfAction, drag, targets: heldTiles(view).map(({ key }) => key) };
  return (
    <section className="section">
      <h4 className="section-head">{space ? 'Reserve (unstationed ships)' : 'Reserve (unstationed)'}</h4>
      {space
        ? ships.map(({ entry, gone }) => (
            <StationedShipRow
              key={entry.instanceId}
              ship={entry}
              gone={gone}
              hasHangar={hasHangar}
              {...row}
            />
          ))
        : units.map(({ entry, gone }) => (
            <GarrisonUnitRow key={entry.instanceId} unit={entry} gone={gone} {...row} />
          ))}
    </section>
  );
}

function DeployShips({ view, ships, hasHangar, onBfAction }: MusterTabProps) {
  const bfId = view.def.id;
  const rows = useKeptRows(ships);
  return (
    <section className="section">
      <h4 className="section-head">Deploy a ship</h4>
      {rows.length === 0 && <p className="war-hint">No ships in the fleet to deploy.</p>}
      {rows.map(({ entry, gone }) => {
        const { instanceId, name = instanceId, className = '', power = 0, disabled = false } = entry;
        return (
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
                  deployed={gone}
                  disabled={disabled}
                  onClick={() => onBfAction('bfDeployShip', bfId, instanceId)}
                />
              </>
            }
          />
        );
      })}
    </section>
  );
}

function DeployUnits({ view, candidates, onBfAction }: MusterTabProps) {
  const rows = useKeptRows(candidates);
  return (
    <section className="section">
      <h4 className="section-head">Deploy to this front</h4>
      {rows.length === 0 && <p className="war-hint">No one free in the party or guildhall.</p>}
      {rows.map(({ entry: { instanceId, member, source }, gone }) => {
        const { name, level = 1, deathState = 'alive' } = member;
        const down = deathState !== 'alive';
        return (
          <ListRow
            key={instanceId}
            className="deploy-row"
            data-faded={down || undefined}
            name={name}
            note={`Lv ${level} · ${source}${down ? ' · down' : ''}`}
            end={
              <DeployButton deployed={gone} onClick={() => onBfAction('bfDeploy', view.def.id, instanceId)} />
            }
          />
        );
      })}
    </section>
  );
}

interface DeployButtonProps {
  readonly deployed: boolean;
  readonly disabled?: boolean;
  readonly onClick: () => void;
}

function DeployButton({ deployed, disabled, onClick }: DeployButtonProps) {
  return (
    <button type="button" className="btn btn--sm" disabled={deployed || disabled} onClick={onClick}>
      {deployed ? 'Deployed' : 'Deploy'}
    </button>
  );
}
