import type { TravelZoneOption, ZoneView } from '../../../Engine/host/api';
import { Coins } from '../../kit/money';
import { TurnInButtons, type TurnInButtonsProps } from './TurnInButtons';
import { regionLabel, zoneTypeLabel } from './zoneTypes';
import './zones.css';

export interface ZoneCardProps {
  readonly zone: TravelZoneOption;
  readonly disabled?: boolean | undefined;
  readonly onSelectZone: (zoneId: string) => void;
}

/** A place to go to. */
export function ZoneCard({ zone, disabled, onSelectZone }: ZoneCardProps) {
  const { id, name, type, loreQuest, travelCost } = zone;
  return (
    <button
      type="button"
      className="card place"
      data-kind={type}
      disabled={disabled}
      onClick={() => onSelectZone(id)}
    >
      {loreQuest && (
        <span className="badge badge--lit" title="A side quest waits here">
          !
        </span>
      )}
      <strong>{name}</strong>
      <span className="place-facts">
        <span className="badge">{zoneTypeLabel(type)}</span>
        {type !== 'lore' && <Levels {...zone} />}
        <Fee copper={travelCost} />
      </span>
    </button>
  );
}

/** Says why the destinations are disabled during a fight. It keeps its room, so that nothing moves with the fight. */
export function NoTravelNotice({ inCombat = false }: { readonly inCombat: boolean | undefined }) {
  return (
    <p className="panel-notice" aria-hidden={!inCombat}>
      No travel while the party is fighting — win, or break off with Flee first.
    </p>
  );
}

/** The largest coin is enough to choose by. */
export function Fee({ copper }: { readonly copper: number }) {
  if (!(copper > 0)) return null;
  return (
    <span className="place-fee">
      ✦ <Coins copper={copper} compact />
    </span>
  );
}

function Levels({ minLevel, maxLevel }: Pick<ZoneView, 'minLevel' | 'maxLevel'>) {
  return (
    <span>
      Lv {minLevel}–{maxLevel}
    </span>
  );
}

export interface CurrentZoneCardProps extends Pick<TurnInButtonsProps, 'onTurnIn'> {
  readonly zoneData: ZoneView;
}

/** The party's current zone. */
export function CurrentZoneCard({ zoneData, onTurnIn }: CurrentZoneCardProps) {
  const { name, type, region, turnIns, lore } = zoneData;
  return (
    <section className="section">
      <h3 className="section-head">Current Location</h3>
      <div className="card here">
        <h4>{name}</h4>
        <p className="place-facts">
          <span className="badge">{zoneTypeLabel(type)}</span>
          <Levels {...zoneData} />
          <span>{regionLabel(region)}</span>
        </p>
        <TurnInButtons turnIns={turnIns} onTurnIn={onTurnIn} />
        {lore && <p className="here-lore">{lore}</p>}
      </div>
    </section>
  );
}
