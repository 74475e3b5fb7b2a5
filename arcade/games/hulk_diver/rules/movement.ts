/*
 * Moves the diver: steering and jumping set his velocity, `stepMotion` applies it against the
 * terrain, and rolling changes the height of his box. The axes are resolved one after the other,
 * and `moveY` decides on its way down whether he is on the ground. Steering, jumping and footfalls
 * read that flag, as does the landing check. The timers `coyote` and `jumpBuf` allow a jump
 * slightly after leaving a ledge or slightly after the key press.
 */
import { clamp, lerp } from '../../../frame/maths';
import { DIVER, FALL, JUMP, LANDING, RUN, STRIDE } from '../tables/tuning';
import type { Diver } from './entities';
import { type HulkRun, tickTimer } from './state';
import { firstTile, lastTile } from './terrain';

/** `direction` is -1, 0 or 1. There is no braking in the air. */
export function steer(diver: Diver, direction: number, dt: number): void {
  if (direction !== 0) {
    const cap = diver.rolled ? RUN.rolledSpeed : RUN.speed;
    diver.vx += direction * (diver.onGround ? RUN.groundAccel : RUN.airAccel) * dt;
    if (Math.abs(diver.vx) > cap) diver.vx = direction * cap;
  } else if (diver.onGround) {
    // The clamp never takes off more than the speed that is left, so braking ends at exactly 0 and
    // does not push him backwards.
    diver.vx -= clamp(diver.vx, -RUN.braking * dt, RUN.braking * dt);
  }
}

export function stepJump(run: HulkRun, wantJump: boolean, held: boolean, dt: number): void {
  const { diver } = run;
  diver.coyote = diver.onGround ? JUMP.coyote : tickTimer(diver.coyote, dt);
  diver.jumpBuf = wantJump ? JUMP.buffer : tickTimer(diver.jumpBuf, dt);
  // Both timers must be running. A press in the air thus waits for the landing, and one just after
  // a ledge still counts.
  if (diver.jumpBuf > 0 && diver.coyote > 0) {
    if (!diver.rolled) jump(run);
    // The ball stands up instead; under a low ceiling the press is tried again until it runs out.
    else if (tryUnroll(run)) diver.jumpBuf = 0;
  }

  // `jumpHeld` holds the key's state from the previous step, so the cut falls on the step of the
  // release and is not repeated. A rise with `jumping` unset, such as a knock from standing, keeps
  // its full height.
  if (diver.jumping && diver.jumpHeld && !held && diver.vy < -JUMP.cutAbove) diver.vy *= JUMP.cut;
  diver.jumpHeld = held;
  if (diver.vy >= 0) diver.jumping = false;
}

function jump({ diver, events }: HulkRun): void {
  diver.vy = -JUMP.speed;
  // A rising move leaves `onGround` alone, so it must be cleared here. Otherwise the next step
  // would refill `coyote`.
  diver.onGround = false;
  diver.coyote = 0;
  // Uses up the press, so that it cannot start a second jump.
  diver.jumpBuf = 0;
  diver.jumping = true;
  events.push({ kind: 'jump' });
}

/** Gravity makes every grounded step a small fall that lands again. */
export function stepMotion(run: HulkRun, dt: number): void {
  const { diver } = run;
  diver.vy = Math.min(FALL.maxSpeed, diver.vy + FALL.gravity * dt);
  // Sideways comes first, so the vertical check uses the column that he really ends up in.
  moveX(run, diver.vx * dt);
  moveY(run, diver.vy * dt);
}

export function moveX({ diver, terrain }: HulkRun, dx: number): void {
  if (dx === 0) return;
  diver.px += dx;
  // Only the column that the leading edge has reached is checked, which relies on a step being
  // shorter than a tile.
  const column = dx > 0 ? lastTile(diver.px + diver.pw) : firstTile(diver.px);
  if (!terrain.anySolid(column, firstTile(diver.py), column, lastTile(diver.py + diver.ph))) return;
  // Puts him flush against the tile: blocked by column 29 on the right, he stops at 29 - pw.
  diver.px = dx > 0 ? column - diver.pw : column + 1;
  diver.vx = 0;
}

export function moveY(run: HulkRun, dy: number): void {
  if (dy === 0) return;
  const { diver, terrain } = run;
  diver.py += dy;
  const row = dy > 0 ? lastTile(diver.py + diver.ph) : firstTile(diver.py);
  const blocked = terrain.anySolid(firstTile(diver.px), row, lastTile(diver.px + diver.pw), row);
  if (dy > 0) {
    // This must run before `onGround` and `vy` are overwritten. Without the `onGround` test, the
    // small fall of each step on the floor would count as a landing.
    if (blocked && !diver.onGround) land(run, diver.vy);
    diver.onGround = blocked;
  }
  if (!blocked) return;
  diver.py = dy > 0 ? row - diver.ph : row + 1;
  diver.vy = 0;
}

export function land({ diver, events }: HulkRun, impactSpeed: number): void {
  // 0 at the soft speed or below, 1 at the greatest falling speed, and 0.5 halfway between.
  const strength = clamp((impactSpeed - LANDING.softSpeed) / (FALL.maxSpeed - LANDING.softSpeed), 0, 1);
  if (strength <= LANDING.minStrength) return;
  // A weaker landing does not shrink a squash that is still showing.
  diver.landSquash = Math.max(diver.landSquash, lerp(LANDING.minSquash, 1, strength));
  events.push({ kind: 'land', strength });
}

export function stepFootfall({ diver, events }: HulkRun, dt: number): void {
  if (!diver.onGround || diver.rolled) {
    // A jump or a roll starts the stride anew, so distance from before it does not bring the next
    // footfall forward.
    diver.stepDist = 0;
    return;
  }
  const covered = Math.abs(diver.vx) * dt;
  diver.stepDist += covered;
  diver.runPhase += covered * STRIDE.phasePerTile;
  if (diver.stepDist < STRIDE.length) return;
  diver.stepDist = 0;
  events.push({ kind: 'footfall' });
}

/** The feet stay where they are. */
export function setRolled({ diver, events }: HulkRun, on: boolean): void {
  if (diver.rolled === on) return;
  // Must be read before `ph` changes. There is no check for room here, so standing up should go
  // through `tryUnroll`.
  const feet = diver.py + diver.ph;
  diver.rolled = on;
  diver.ph = on ? DIVER.rolledHeight : DIVER.height;
  diver.py = feet - diver.ph;
  events.push({ kind: 'morph', rolled: on });
}

/** False when there is no room to stand. */
export function tryUnroll(run: HulkRun): boolean {
  const { px, py, pw, ph } = run.diver;
  // Tests the standing box, measured upwards from the present feet.
  if (run.terrain.boxHitsSolid(px, py + ph - DIVER.height, pw, DIVER.height)) return false;
  setRolled(run, false);
  return true;
}
