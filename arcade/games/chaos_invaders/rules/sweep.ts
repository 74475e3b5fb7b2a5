import { INVADER_TUNING } from '../tables/tuning';

/**
 * Moves a shot or a bomb in steps too short to jump over anything, and tests for a hit after each.
 * Returns true when one stopped it.
 */
export function sweep(
  missile: { y: number; readonly vy: number },
  dt: number,
  cell: number,
  hits: () => boolean,
): boolean {
  const travel = missile.vy * dt;
  const steps = Math.max(1, Math.ceil(Math.abs(travel) / (INVADER_TUNING.substep * cell)));
  for (let step = 0; step < steps; step++) {
    missile.y += travel / steps;
    if (hits()) return true;
  }
  return false;
}
