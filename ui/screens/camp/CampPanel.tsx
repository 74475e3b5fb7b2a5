import { useEffect, useState } from 'react';
import type { CampView, GameAPI } from '../../../Engine/host/api';
import { Panel } from '../../kit/pieces';
import { Campfire, type CampfireProps } from './Campfire';
import { Performing, type PerformingProps } from './Performing';
import './camp.css';

export interface CampPanelProps
  extends Pick<CampfireProps, 'inCombat' | 'loading' | 'onTendFire' | 'onTendFireUntil'>,
    Pick<PerformingProps, 'onPerform'> {
  /** Every change refetches the camp. */
  readonly refreshKey: number;
}

/** The camp: tending the fire and performing at it. */
export function CampPanel({ refreshKey, ...props }: CampPanelProps) {
  const [camp, setCamp] = useState<CampView | null>(null);
  const [fuelId, setFuelId] = useState<string | null>(null);
  const [performerId, setPerformerId] = useState<string | null>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: refreshKey only triggers the refetch
  useEffect(() => {
    let late = false;
    readCamp().then(
      (response) => {
        if (late) return;
        setCamp(response);
        setFuelId((chosen) =>
          stillThere(
            response?.wood.map(({ itemId }) => itemId),
            chosen,
          ),
        );
        setPerformerId((chosen) =>
          stillThere(
            response?.performers.map(({ instanceId }) => instanceId),
            chosen,
          ),
        );
      },
      (error: unknown) => {
        console.error('[CampPanel] getCampData', error);
        if (!late) setCamp(null);
      },
    );
    return () => {
      late = true;
    };
  }, [refreshKey]);

  return (
    <Panel
      title="Camp"
      domain="craft"
      end={
        props.inCombat && (
          <p className="panel-notice">⚔ The party is fighting — camp actions wait for the gap.</p>
        )
      }
    >
      {camp ? (
        <>
          <Campfire {...props} camp={camp} fuelId={fuelId} onPickFuel={setFuelId} />
          <Performing {...props} camp={camp} performerId={performerId} onPickPerformer={setPerformerId} />
        </>
      ) : (
        <p className="loading">Loading camp…</p>
      )}
    </Panel>
  );
}

/** Without a game there is no camp, only an empty response. */
async function readCamp(): Promise<CampView | null> {
  const response: Awaited<ReturnType<GameAPI['getCampData']>> | undefined =
    await globalThis.gameAPI?.getCampData();
  return response && 'capTicks' in response ? response : null;
}

/** A selection is kept while it is valid; then it falls back to the first option. */
function stillThere(ids: readonly string[] = [], chosen: string | null): string | null {
  return chosen !== null && ids.includes(chosen) ? chosen : (ids[0] ?? null);
}
