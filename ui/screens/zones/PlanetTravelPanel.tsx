import type { TravelPlanetOption, ZoneView } from '../../../Engine/host/api';
import { Glyph } from '../../kit/icons';
import { Panel } from '../../kit/pieces';
import { Fee, NoTravelNotice } from './ZoneCard';
import { regionLabel } from './zoneTypes';

export interface PlanetTravelPanelProps {
  readonly zoneData: ZoneView | null;
  readonly travelPlanets: readonly TravelPlanetOption[];
  /** Travel would undo the running fight, so no destination is offered. */
  readonly inCombat?: boolean | undefined;
  readonly onSelectZone: (zoneId: string) => void;
}

/** The other planets, and what the passage costs. */
export function PlanetTravelPanel({
  zoneData,
  travelPlanets,
  inCombat,
  onSelectZone,
}: PlanetTravelPanelProps) {
  return (
    <Panel title="Space" domain="story" end={<NoTravelNotice inCombat={inCombat} />}>
      {zoneData && (
        <section className="section">
          <h3 className="section-head">Current Planet</h3>
          <div className="card here">
            <h4>{regionLabel(zoneData.region)}</h4>
            <p className="place-facts">
              <span className="badge">You are here</span>
            </p>
          </div>
        </section>
      )}
      <section className="section">
        <h3 className="section-head">
          Destinations
          <span className="count">✦ Passage fee</span>
        </h3>
        {travelPlanets.length === 0 && <p className="empty">No other planets are within reach.</p>}
        <div className="places" data-press="final-here">
          {travelPlanets.map((planet) => (
            <PlanetCard key={planet.id} planet={planet} disabled={inCombat} onSelectZone={onSelectZone} />
          ))}
        </div>
      </section>
    </Panel>
  );
}

interface PlanetCardProps {
  readonly planet: TravelPlanetOption;
  readonly disabled: boolean | undefined;
  readonly onSelectZone: (zoneId: string) => void;
}

function PlanetCard({ planet, disabled, onSelectZone }: PlanetCardProps) {
  const { name, locked, lockText, arrivalZoneId, arrivalZoneName, travelCost } = planet;
  return (
    <button
      type="button"
      className="card place"
      data-kind="planet"
      disabled={locked || disabled}
      title={lockText}
      onClick={() => onSelectZone(arrivalZoneId)}
    >
      <strong>
        {locked && (
          <>
            <Glyph>🔒</Glyph>{' '}
          </>
        )}
        {name}
      </strong>
      <span className="place-facts">
        <span className="badge">Planet</span>
        <Fee copper={travelCost} />
      </span>
      <span className="place-note">{locked ? lockText : `Lands at ${arrivalZoneName}`}</span>
    </button>
  );
}
