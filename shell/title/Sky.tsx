import { useEffect, useRef } from 'react';
import { matchesMedia } from '../../ui/kit/device';

/** The near stars move by a pixel, the far ones at every other tick. */
const STEP_MS = 360;
/** The tile sizes of the star layers, as in the style sheet. */
const FAR_TILE = 420;
const NEAR_TILE = 640;

interface SkyProps {
  /** How visible it is behind a pane. */
  readonly tone?: 'full' | 'faint' | 'dim' | undefined;
}

/** The background stars. They move slowly enough for a timer; a CSS animation would take time from every frame. */
export function Sky({ tone }: SkyProps) {
  const sky = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (matchesMedia('(prefers-reduced-motion: reduce)')) return;
    const timer = setInterval(() => {
      if (document.body.classList.contains('arcade-running')) return;
      const steps = Math.floor(performance.now() / STEP_MS);
      sky.current?.style.setProperty('--far', `${Math.floor(steps / 2) % FAR_TILE}px`);
      sky.current?.style.setProperty('--near', `${steps % NEAR_TILE}px`);
    }, STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return <div ref={sky} className="sky" data-sky={tone} />;
}
