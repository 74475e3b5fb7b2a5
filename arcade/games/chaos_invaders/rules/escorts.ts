/*
 * Launches the boss's escorts and steps them: each sinks to the patrol line, then flies from side
 * to side, and drops bolts on its own timer throughout.
 */
import { clamp } from '../../../frame/maths';
import { launchBomb } from './bombs';
import type { InvaderEscort } from './pieces';
import type { InvadersState } from './state';

const MAX_ESCORTS = 6;
/** An escort sinks to this fraction of the field's height, and patrols there. */
const PATROL_LINE = 0.34;
/** Field heights and widths per second. */
const SINK_SPEED = 0.16;
const PATROL_SPEED = 0.13;
const FIRE_SECS = 2.6;
/** Below its centre, in cells. */
const BOMB_BAY = 0.3;

export function launchEscort(state: InvadersState, x: number, y: number): void {
  // With 6 already flying, the launch is simply skipped.
  if (state.escorts.length >= MAX_ESCORTS) return;
  const dir = state.rng() < 0.5 ? -1 : 1;
  state.escorts.push({ x, y, vx: dir * PATROL_SPEED * state.w, fireT: FIRE_SECS });
}

export function stepEscorts(state: InvadersState, dt: number): void {
  for (const escort of state.escorts) {
    if (escort.y < PATROL_LINE * state.h) escort.y += SINK_SPEED * state.h * dt;
    else patrol(state, escort, dt);
    escort.fireT -= dt;
    // With the bombs at their limit the timer stays run out, so the escort fires in the first step
    // that has room.
    if (escort.fireT > 0 || state.bombs.length >= state.bombMax) continue;
    escort.fireT = FIRE_SECS;
    launchBomb(state, escort.x, escort.y + BOMB_BAY * state.cell, 'bolt');
  }
}

function patrol({ cell, w }: InvadersState, escort: InvaderEscort, dt: number): void {
  const x = escort.x + escort.vx * dt;
  escort.x = clamp(x, cell, w - cell);
  // Points the speed inwards: an x of -3 clamped to 10 gives a positive sign.
  if (escort.x !== x) escort.vx = Math.sign(escort.x - x) * Math.abs(escort.vx);
}
