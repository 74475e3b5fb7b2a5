import { useEffect, useState } from 'react';
import type { CampView, GameAPI } from '../../../Engine/host/api';
import { Panel } from '../../kit/pieces';
import { Campfire, type CampfireProps } from './Campfire';
import { Performing, type PerformingProps } from './Performing';
import './camp.css';

export interface CampPanelProps
  extends Pick<CampfireProps, 'inCombat' | 'loading' | 'onTendFire' | 'onTendFireUntil'>,
    Pick<PerformingProps, 'onPerform'> {
  /** Every change reads the camp again. */
  readonly refreshKey: number;
}

/** The party's rest: a fire to tend, and somebody to play at it. */
export function CampPanel({ refreshKey, ...props }: CampPanelProps) {
  const [camp, setCamp] = useState<CampView | null>(null);
  const [fuelId, setFuelId] = useState<string | null>(null);
  const [performerId, setPerformerId] = useState<string | null>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the key says when to read, not what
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
    <Panel title="Camp" domain="craft">
      {props.inCombat && (
        <p className="camp-notice">⚔ The party is fighting — camp actions wait for the gap.</p>
      )}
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

/** Without a game there is no camp, only an empty answer. */
async function readCamp(): Promise<CampView | null> {
  const response: Awaited<ReturnType<GameAPI['getCampData']>> | undefined =
    await globalThis.gameAPI?.getCampData();
  return response && 'capTicks' in response ? response : null;
}

/** A choice holds for as long as it can be made; then the first of the others takes its place. */
function stillThere(ids: readonly string[] = [], chosen: string | null): string | null {
  return chosen !== null && ids.includes(chosen) ? chosen : (ids[0] ?? null);
}
