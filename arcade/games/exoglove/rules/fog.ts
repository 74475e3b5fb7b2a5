import { baseLightRadius } from '../tables/depth';
import { EXO_TUNING as T } from '../tables/tuning';
import { cellKey, EXO_COLS, EXO_ROWS } from './floors/grid';
import type { ExoRun } from './state';

/** A cell is remembered as soon as the light grazes it. */
const SEEN_MARGIN = 0.75;

export function fogActive(run: ExoRun): boolean {
  return run.level.kind === 'normal' && run.floor >= T.fogFrom;
}

/** 1 at the moment of a shot, fading to 0. */
export function muzzleHeat(run: ExoRun): number {
  return Math.max(0, run.muzzleT) / T.muzzleFlash;
}

export function lightRadius(run: ExoRun): number {
  return baseLightRadius(run.floor) + run.glove.lamp + T.muzzleFlashRadius * muzzleHeat(run);
}

/** The light passes through walls. */
export function markSeen(run: ExoRun): void {
  if (!fogActive(run)) return;
  const reachSquared = (lightRadius(run) + SEEN_MARGIN) ** 2;
  for (let cy = 0; cy < EXO_ROWS; cy++) {
    for (let cx = 0; cx < EXO_COLS; cx++) {
      if ((cx + 0.5 - run.px) ** 2 + (cy + 0.5 - run.py) ** 2 <= reachSquared) run.seen.add(cellKey(cx, cy));
    }
  }
}
