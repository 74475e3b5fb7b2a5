import { clamp, type Point } from '../../frame/maths';
import { moveDrag, releaseDrag, startDrag } from './rules/aim';
import type { Siege } from './rules/state';
import { IDLE_SPEED_PART, launchSpeed, MUDGIN_KINDS } from './tables/mudgins';
import { AIM, GRAVITY, LAUNCH } from './tables/world';

const POINTER_ID = -1;

/** The power with which a launch at 45 degrees passes through `target` in the present wind. */
function powerToReach({ nextKind, windAx }: Siege, target: Point): number {
  const dx = target.x - LAUNCH.x;
  const dy = target.y - (LAUNCH.y - MUDGIN_KINDS[nextKind].r);
  // Both parts of the launch velocity are equal, so they cancel out of dx + dy.
  const seconds = Math.sqrt((2 * (dx + dy)) / (GRAVITY + windAx));
  const speed = Math.SQRT2 * (dx / seconds - (windAx * seconds) / 2);
  return clamp((speed / launchSpeed(nextKind, 1) - IDLE_SPEED_PART) / (1 - IDLE_SPEED_PART), 0.11, 1);
}

/** Drags back for a launch at 45 degrees that reaches the first living enemy. */
export function botAim(sim: Siege): void {
  const enemy = sim.enemies.find(({ dead }) => !dead);
  if (!enemy) return;
  const pull = powerToReach(sim, { x: enemy.x, y: enemy.y - enemy.h / 2 }) * AIM.fullDrag * Math.SQRT1_2;
  startDrag(sim, POINTER_ID, { x: 0, y: 0 });
  moveDrag(sim, POINTER_ID, { x: -pull, y: pull });
}

/** Launches whenever it may. */
export function botPlay(sim: Siege): void {
  if (sim.state !== 'aim') return;
  botAim(sim);
  releaseDrag(sim, POINTER_ID);
}
