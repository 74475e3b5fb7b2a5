import type { TravelPlanetOption, ZoneView } from '../../../Engine/host/api';
import { Panel } from '../../kit/pieces';

export interface PlanetTravelPanelProps {
  readonly zoneData: ZoneView | null;
  readonly travelPlanets: readonly TravelPlanetOption[];
  readonly onSelectZone: (zoneId: string) => void;
}

/** The other planets, and what the passage costs. */
export function PlanetTravelPanel({ travelPlanets, onSelectZone }: PlanetTravelPanelProps) {
  return (
    <Panel title="Space" domain="story">
      {travelPlanets.map(({ id, name, locked, arrivalZoneId }) => (
        <button
          key={id}
          type="button"
          className="card"
          disabled={locked}
          onClick={() => onSelectZone(arrivalZoneId)}
        >
          {name}
        </button>
      ))}
    </Panel>
  );
}
