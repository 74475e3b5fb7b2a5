import { clamp } from '../../../frame/maths';
import { launchBomb } from './bombs';
import type { InvadersField } from './field';
import type { InvaderEscort } from './pieces';

const MAX_ESCORTS = 6;
/** An escort sinks to this fraction of the field's height, and patrols there. */
const PATROL_LINE = 0.34;
/** Field heights and widths per second. */
const SINK_SPEED = 0.16;
const PATROL_SPEED = 0.13;
const FIRE_SECS = 2.6;
/** Below its centre, in cells. */
const BOMB_BAY = 0.3;

export function launchEscort(field: InvadersField, x: number, y: number): void {
  if (field.escorts.length >= MAX_ESCORTS) return;
  const dir = field.rng() < 0.5 ? -1 : 1;
  field.escorts.push({ x, y, vx: dir * PATROL_SPEED * field.w, fireT: FIRE_SECS });
}

export function stepEscorts(field: InvadersField, dt: number): void {
  for (const escort of field.escorts) {
    if (escort.y < PATROL_LINE * field.h) escort.y += SINK_SPEED * field.h * dt;
    else patrol(field, escort, dt);
    escort.fireT -= dt;
    if (escort.fireT > 0 || field.bombs.length >= field.bombMax) continue;
    escort.fireT = FIRE_SECS;
    launchBomb(field, escort.x, escort.y + BOMB_BAY * field.cell, 'bolt');
  }
}

function patrol({ cell, w }: InvadersField, escort: InvaderEscort, dt: number): void {
  const x = escort.x + escort.vx * dt;
  escort.x = clamp(x, cell, w - cell);
  if (escort.x !== x) escort.vx = Math.sign(escort.x - x) * Math.abs(escort.vx);
}
