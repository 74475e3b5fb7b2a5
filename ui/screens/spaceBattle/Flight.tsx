import { type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ArcadeSurface, arcadeOnTouch } from '../../../arcade/frame/ArcadeSurface';
import type { ArcadeInput } from '../../../arcade/frame/input';
import { type ClusterButton, HoldCluster } from '../../../arcade/frame/touch/HoldCluster';
import type { SpaceBattleBrief } from '../../../Engine/host/api';
import { DirectionPad } from './DirectionPad';
import { type ReportListener, SpaceBattleScene } from './game';

export interface FlightHandle {
  /** Pauses the flight, or reports it if it is decided: the player may not come back. */
  leave(): void;
}

interface FlightProps {
  readonly ref: Ref<FlightHandle>;
  readonly battle: SpaceBattleBrief;
  readonly input: ArcadeInput;
  readonly onReport: ReportListener;
  /** The scene cannot go on. If the flight was decided, its report has been sent. */
  readonly onFailure: () => void;
}

const GUNS: ClusterButton = {
  label: 'GUNS',
  key: 'space',
  ariaLabel: 'Guns',
  size: 76,
  rim: 'var(--accent)',
};
const SECONDARY: ClusterButton = { label: '2ND', key: 'x', ariaLabel: 'Secondary', size: 58 };
const TORPEDO: ClusterButton = { label: 'TORP', key: 'c', ariaLabel: 'Torpedo', size: 58, buzz: 'light' };
const PAUSE: ClusterButton = { label: '❚❚', key: 'escape', ariaLabel: 'Pause', size: 46 };
const RESUME: ClusterButton = { ...PAUSE, label: '▶', ariaLabel: 'Resume' };

const ignoreScore = () => {};

/** The running scene, with its touch controls. Only another brief starts it anew. */
export function Flight({ ref, battle, input, onReport, onFailure }: FlightProps) {
  const [paused, setPaused] = useState(false);
  const scene = useRef<SpaceBattleScene>(null);
  const latestReport = useRef(onReport);
  useEffect(() => {
    latestReport.current = onReport;
  });
  function leave(): void {
    scene.current?.pause();
    scene.current?.settle();
  }
  useImperativeHandle(ref, () => ({ leave }));

  function fail(): void {
    scene.current?.settle();
    onFailure();
  }

  const createGame = useCallback(() => {
    setPaused(false);
    scene.current = new SpaceBattleScene(battle, (...result) => latestReport.current(...result), setPaused);
    return scene.current;
  }, [battle]);

  return (
    <div className="space-flight">
      <div className={arcadeOnTouch ? 'arcade-game arcade-game--clear' : 'arcade-game'}>
        <div className="arcade-game-canvas">
          <ArcadeSurface
            createGame={createGame}
            paused={false}
            input={input}
            onGameOver={ignoreScore}
            onFailure={fail}
            // Asked for when the GPU context is lost. No frame runs then, so nobody could break off.
            onRequestPause={fail}
          />
          {arcadeOnTouch && paused && (
            <button
              type="button"
              className="btn btn--danger space-break-off"
              data-press="final"
              onClick={() => input.tap('q')}
            >
              Break off
            </button>
          )}
        </div>
        {arcadeOnTouch && (
          <>
            <HoldCluster input={input} corner="left">
              <DirectionPad input={input} />
            </HoldCluster>
            <HoldCluster
              input={input}
              corner="right"
              rows={[
                [paused ? RESUME : PAUSE, TORPEDO],
                [SECONDARY, GUNS],
              ]}
            />
          </>
        )}
      </div>
    </div>
  );
}
