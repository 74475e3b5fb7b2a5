import { topOf, xDelta } from './rules/geometry';
import { isHotGrille } from './rules/platforms';
import type { VentwaySim } from './rules/sim';
import { DRONE_RADIUS, GRAVITY, PLATE, STEER_RATE, STEER_SPEED } from './tables';

/** Close enough to the middle of a plate to let go of the keys. */
const DEAD_ZONE = 8;
/** Kept in hand for turning round and for the coarse steps of the flight. */
const SPARE_SECONDS = 0.12;

/** Steers for the highest plate in reach, with the three values that keys and thumbs give. */
export function botSteer(sim: VentwaySim): -1 | 0 | 1 {
  const coast = sim.vx / STEER_RATE;
  const miss = (offsetOfTarget(sim) ?? 0) - coast;
  if (Math.abs(miss) < DEAD_ZONE) return 0;
  return miss < 0 ? -1 : 1;
}

/** How far to the side the highest safe landing is, or null when there is none. */
function offsetOfTarget(sim: VentwaySim): number | null {
  let offset: number | null = null;
  for (const plat of sim.plats) {
    const seconds = secondsUntilLevel(sim, topOf(plat));
    if (seconds === null || plat.kind === 'loose' || isHotGrille(plat, sim.clock + seconds)) continue;
    const delta = xDelta(sim.dx, plat.x + plat.vx * seconds);
    if (Math.abs(delta) < STEER_SPEED * Math.max(0, seconds - SPARE_SECONDS) + PLATE.w / 2) offset = delta;
  }
  return offset;
}

/** When the falling feet will pass a level, or null if they never will. */
function secondsUntilLevel({ dy, vy }: VentwaySim, level: number): number | null {
  const squaredSpeed = vy * vy + 2 * GRAVITY * (level - dy - DRONE_RADIUS);
  if (squaredSpeed < 0) return null;
  const speed = Math.sqrt(squaredSpeed);
  const barelyCleared = vy < 0 && speed < GRAVITY * SPARE_SECONDS;
  return barelyCleared || speed < vy ? null : (speed - vy) / GRAVITY;
}
