import type { TravelZoneOption, ZoneView } from '../../../Engine/host/api';
import type { TurnInButtonsProps } from './TurnInButtons';
import { CurrentZoneCard, ZoneCard } from './ZoneCard';
import { regionLabel } from './zoneTypes';

export interface ZoneListProps extends Pick<TurnInButtonsProps, 'onTurnIn'> {
  readonly zoneData: ZoneView | null;
  readonly travelZones: readonly TravelZoneOption[];
  /** Travel would undo the running fight, so no destination is offered. */
  readonly inCombat?: boolean | undefined;
  readonly onSelectZone: (zoneId: string) => void;
  /** Only places of these kinds; without them all. */
  readonly filterTypes?: readonly string[] | undefined;
  readonly showCurrent?: boolean | undefined;
}

/** The places of one region, in the order of the game. */
export function ZoneList({
  zoneData,
  travelZones,
  inCombat,
  onSelectZone,
  filterTypes,
  showCurrent = true,
  onTurnIn,
}: ZoneListProps) {
  const places = travelZones.filter(({ type }) => !filterTypes || filterTypes.includes(type ?? 'unknown'));
  return (
    <>
      {!zoneData && <p className="empty">No zone data loaded.</p>}
      {zoneData && showCurrent && <CurrentZoneCard zoneData={zoneData} onTurnIn={onTurnIn} />}
      {places.length > 0 && (
        <section className="section">
          <h3 className="section-head">{regionLabel(zoneData?.region)}</h3>
          <ZoneCards zones={places} disabled={inCombat} onSelectZone={onSelectZone} />
        </section>
      )}
      {zoneData && places.length === 0 && <p className="empty">No locations available.</p>}
    </>
  );
}

interface ZoneCardsProps {
  readonly zones: readonly TravelZoneOption[];
  readonly disabled?: boolean | undefined;
  readonly onSelectZone: (zoneId: string) => void;
}

export function ZoneCards({ zones, disabled, onSelectZone }: ZoneCardsProps) {
  return (
    <div className="places" data-press="final-here">
      {zones.map((zone) => (
        <ZoneCard key={zone.id} zone={zone} disabled={disabled} onSelectZone={onSelectZone} />
      ))}
    </div>
  );
}
