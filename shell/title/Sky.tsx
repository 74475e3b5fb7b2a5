import { useEffect, useRef } from 'react';
import { matchesMedia } from '../../ui/kit/device';

/** The near stars move by a pixel, the far ones at every other step. */
const STEP_MS = 360;
/** The sides of the tiles that the stars are laid out in, as in the style sheet. */
const FAR_TILE = 420;
const NEAR_TILE = 640;

interface SkyProps {
  /** How much of it is seen behind a pane. */
  readonly tone?: 'full' | 'faint' | 'dim' | undefined;
}

/**
 * The stars behind everything. They move too slowly for an animation, which would cost a part of every picture
 * that the screens before them need.
 */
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
