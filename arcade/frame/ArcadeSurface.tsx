import { useEffect, useRef, useState } from 'react';
import { isTouchUi } from '../../ui/kit/device';
import type { ArcadeGame } from './contract';
import type { ArcadeInput } from './input';
import { startRun } from './run/arcadeRun';
import './frame.css';

export interface ArcadeSurfaceProps {
  /** Makes a fresh game. Another function object rebuilds the run, so it must be a constant. */
  createGame(): ArcadeGame;
  readonly paused: boolean;
  readonly input: ArcadeInput;
  onGameOver(score: number): void;
  onRequestPause?(): void;
  /** The renderer could not start, or the game threw. The run is over and reports no score. */
  onFailure?(): void;
  /** Hides the drawn cursor while the pointer is over a game that runs. */
  readonly hidesCursor?: boolean;
}

/** Whether this is a touch interface: decided once for the whole arcade. */
export const arcadeOnTouch = isTouchUi();

/** The canvas of one run. It fills its parent. */
export function ArcadeSurface(props: ArcadeSurfaceProps) {
  const { createGame, input, paused, hidesCursor = false } = props;
  const element = useRef<HTMLDivElement>(null);
  const run = useRef<ReturnType<typeof startRun>>(null);
  const [pointerOver, setPointerOver] = useState(false);

  // A run outlives many renders and must reach the handlers of the last one.
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });

  useEffect(() => {
    if (!element.current) return;
    const started = startRun({
      element: element.current,
      createGame,
      input,
      lowDetail: arcadeOnTouch,
      isPaused: () => latest.current.paused,
      onGameOver: (score) => latest.current.onGameOver(score),
      onRequestPause: () => latest.current.onRequestPause?.(),
      onFailure: () => latest.current.onFailure?.(),
    });
    run.current = started;
    return () => {
      run.current = null;
      started.end();
    };
  }, [createGame, input]);

  useEffect(() => {
    run.current?.setPaused(paused);
  }, [paused]);

  const hidden = hidesCursor && pointerOver && !paused;
  useEffect(() => {
    if (!hidden) return;
    document.documentElement.setAttribute('data-cursor-hide', 'on');
    return () => document.documentElement.removeAttribute('data-cursor-hide');
  }, [hidden]);

  return (
    <div
      ref={element}
      className="arcade-canvas"
      onPointerEnter={() => setPointerOver(true)}
      onPointerLeave={() => setPointerOver(false)}
    />
  );
}
