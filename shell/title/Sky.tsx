import { useEffect, useRef } from 'react';
import { onSlowTick } from '../../ui/kit/device';

/** The tile sizes of the star layers, as in the style sheet. */
const FAR_TILE = 420;
const NEAR_TILE = 640;

interface SkyProps {
  /** How visible it is behind a pane. */
  readonly tone?: 'full' | 'faint' | 'dim' | undefined;
}

/** The background stars. The near ones move by a pixel at every tick, the far ones at every other. */
export function Sky({ tone }: SkyProps) {
  const sky = useRef<HTMLDivElement>(null);
  useEffect(
    () =>
      onSlowTick((tick) => {
        if (document.body.classList.contains('arcade-running')) return;
        sky.current?.style.setProperty('--far', `${Math.floor(tick / 2) % FAR_TILE}px`);
        sky.current?.style.setProperty('--near', `${tick % NEAR_TILE}px`);
      }),
    [],
  );
  return <div ref={sky} className="sky" data-sky={tone} />;
}
