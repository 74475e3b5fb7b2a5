import type { BattlefieldData, TravelZoneOption, ZoneView } from '../../../Engine/host/api';
import { Panel } from '../../kit/pieces';
import type { WarMap, WarMapProps } from './warMap';

export interface ZonesTabProps {
  readonly zoneData: ZoneView | null;
  readonly travelZones: readonly TravelZoneOption[];
  readonly onSelectZone: (zoneId: string) => void;
  readonly onTurnIn: (dialogueId: string) => void;
  /** Without it the tab offers no battlefields. */
  readonly warMap?: (WarMap & WarMapProps) | undefined;
  readonly battlefieldData: BattlefieldData | null;
  /** The war map stands in place of the lists. */
  readonly bfOpen: boolean;
  readonly onOpenBattlefield: (battlefieldId: string) => void;
  readonly onCloseBattlefield: () => void;
}

/** Where the party stands, and where on this planet it can go. */
export function ZonesTab({ zoneData, travelZones, onSelectZone }: ZonesTabProps) {
  return (
    <Panel title="Zones" domain="story">
      {zoneData?.name}
      {travelZones.map(({ id, name }) => (
        <button key={id} type="button" className="card" onClick={() => onSelectZone(id)}>
          {name}
        </button>
      ))}
    </Panel>
  );
}
