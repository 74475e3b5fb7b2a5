import { matchesMedia } from './layout';

/** Ten ticks make one breath of 3.4 s, as `--t-breathe` has it. */
export const TICKS_PER_BREATH = 10;
const TICK_MS = 340;

const listeners = new Set<(tick: number) => void>();
let timer: ReturnType<typeof setInterval> | undefined;
let tick = 0;

/**
 * Drives the endless, slow movements of an idle screen. A CSS animation wakes the compositor for every frame;
 * on this shared timer they all change together, in three frames a second. It never ticks for players who ask
 * for less motion. Returns a cleanup function.
 */
export function onSlowTick(listener: (tick: number) => void): () => void {
  if (matchesMedia('(prefers-reduced-motion: reduce)')) return () => {};
  listeners.add(listener);
  timer ??= setInterval(() => {
    tick += 1;
    for (const notify of listeners) notify(tick);
  }, TICK_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}
