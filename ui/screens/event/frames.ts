import { useEffect, useEffectEvent } from 'react';

/** Calls `onFrame` on every animation frame while `running` is set, with the time from `performance.now()`. */
export function useFrames(running: boolean, onFrame: (now: number) => void): void {
  const frame = useEffectEvent(onFrame);
  useEffect(() => {
    if (!running) return undefined;
    let request = 0;
    const next = () => {
      request = requestAnimationFrame(next);
      frame(performance.now());
    };
    request = requestAnimationFrame(next);
    return () => cancelAnimationFrame(request);
  }, [running]);
}
