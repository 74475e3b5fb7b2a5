import { Suspense, useState } from 'react';
import type { BattlefieldData, TravelZoneOption, ZoneView } from '../../../Engine/host/api';
import { Fold, Panel } from '../../kit/pieces';
import type { WarMap, WarMapProps } from './warMap';
import { CurrentZoneCard, NoTravelNotice } from './ZoneCard';
import { ZoneCards } from './ZoneList';
import { ZONE_SECTIONS, type ZoneSectionId } from './zoneTypes';

export interface ZonesTabProps {
  readonly zoneData: ZoneView | null;
  readonly travelZones: readonly TravelZoneOption[];
  /** Travel would undo the running fight, so no destination is offered. */
  readonly inCombat?: boolean | undefined;
  readonly onSelectZone: (zoneId: string) => void;
  readonly onTurnIn: (dialogueId: string) => void;
  /** Without it the tab offers no battlefields. */
  readonly warMap?: (WarMap & WarMapProps) | undefined;
  readonly battlefieldData: BattlefieldData | null;
  /** The war map is shown instead of the lists. */
  readonly bfOpen: boolean;
  readonly onOpenBattlefield: (battlefieldId: string) => void;
  readonly onCloseBattlefield: () => void;
}

/** Where the party is, and where on this planet it can go. */
export function ZonesTab(props: ZonesTabProps) {
  const { zoneData, travelZones, onSelectZone, onTurnIn, warMap, battlefieldData, bfOpen } = props;
  const { inCombat, onOpenBattlefield, onCloseBattlefield } = props;
  const [open, setOpen] = useState<ReadonlySet<string>>(
    () => new Set(['combat', zoneData?.type ?? 'combat']),
  );

  if (warMap && bfOpen) {
    const { BattlefieldScreen, BattlefieldList: _, ...passedOn } = warMap;
    return (
      <BattlefieldScreen
        {...passedOn}
        data={battlefieldData}
        inCombat={inCombat}
        onSelectZone={onSelectZone}
        onOpenBattlefield={onOpenBattlefield}
        onBack={onCloseBattlefield}
      />
    );
  }

  const fields = battlefieldData?.battlefields ?? [];
  const toggle = (id: ZoneSectionId) => {
    const next = new Set(open);
    if (!next.delete(id)) next.add(id);
    setOpen(next);
  };
  return (
    <Panel title="Zones" domain="story" end={<NoTravelNotice inCombat={inCombat} />}>
      {zoneData ? (
        <CurrentZoneCard zoneData={zoneData} onTurnIn={onTurnIn} />
      ) : (
        <p className="empty">No zone data loaded.</p>
      )}
      {ZONE_SECTIONS.filter(({ id }) => warMap || id !== 'battlefield').map(({ id, label, icon, empty }) => {
        const zones = travelZones.filter(({ type }) => type === id);
        const count = id === 'battlefield' ? fields.length : zones.length;
        return (
          <Fold
            key={id}
            title={label}
            icon={icon}
            count={count}
            open={open.has(id)}
            onToggle={() => toggle(id)}
          >
            {count === 0 && <p className="empty">{empty}</p>}
            {count > 0 && id === 'battlefield' && warMap && (
              <Suspense>
                <warMap.BattlefieldList battlefields={fields} onOpenBattlefield={onOpenBattlefield} />
              </Suspense>
            )}
            {zones.length > 0 && id !== 'battlefield' && (
              <ZoneCards zones={zones} disabled={inCombat} onSelectZone={onSelectZone} />
            )}
          </Fold>
        );
      })}
    </Panel>
  );
}
