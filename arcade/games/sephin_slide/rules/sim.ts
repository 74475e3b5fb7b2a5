/*
 * Moves a run forward by one frame. `advance` keeps the clock, banner and wake going in every
 * state, but hands the body to just one of the death beat, the dunk beat or `step`. `step` counts
 * timers down, moves the body, then tests floes, hazards, gems and the plunge against the new
 * position. All state lives in the `SlideRun`.
 */
import type { ArcadeSize } from '../../../frame/contract';
import { at, retain } from '../../../frame/lists';
import { clamp, countDown, easeToward } from '../../../frame/maths';
import { SEAS } from '../tables/seas';
import { HOP, MOVE, WAKE } from '../tables/tuning';
import { followSephin } from './camera';
import type { Controls } from './controls';
import { checkHazards, crackFloe, safeGround } from './hazards';
import { compileSea } from './level';
import { deathBeat, dunkBeat } from './mishaps';
import { moveBody } from './movement';
import { collectGems, startStage, tryPlunge } from './stages';
import { SlideRun } from './state';

const TILT = { rate: 14, dive: 0.55, walk: 0.1, perFallSpeed: 0.18, back: -0.25, forward: 0.35 } as const;
/**
 * Counted down in `step` only, so these stand still during a death or dunk beat.
 */
const COUNTDOWNS = ['invuln', 'bumpCd', 'jumpBuf', 'over'] as const;

export function startRun(field: ArcadeSize): SlideRun {
  // The constructor needs a level, so the first sea is compiled here and once more by
  // `startStage`.
  const run = new SlideRun(compileSea(at(SEAS, 0), 0), field);
  startStage(run, 0, 1);
  return run;
}

/** One frame. */
export function advance(run: SlideRun, dt: number, controls: Controls): void {
  run.t += dt;
  run.bannerT = countDown(run.bannerT, dt);
  if (run.bannerT === 0) run.banner = '';
  if (run.dyingT > 0) deathBeat(run, dt);
  else if (run.dunkT > 0) dunkBeat(run, dt);
  else if (!run.dead) step(run, dt, controls);
  retain(run.wake, (point) => {
    point.life -= dt;
    return point.life > 0;
  });
}

export function step(run: SlideRun, dt: number, controls: Controls): void {
  if (controls.hopPressed) run.jumpBuf = HOP.buffer;
  if (controls.steer !== 0 || controls.slide) run.moved = true;
  for (const timer of COUNTDOWNS) run[timer] = Math.max(0, run[timer] - dt);

  moveBody(run, dt, controls);
  crackFloe(run, dt);
  if (run.onGround && run.x > run.checkX && safeGround(run, run.x)) run.checkX = run.x;
  if (run.carving) leaveWake(run, dt);
  if (run.invuln <= 0) checkHazards(run, dt);
  // A hazard may have just ended control; the gems at that spot are then not taken.
  if (!run.playing) return;
  collectGems(run);
  // A cleared sea has already respawned the body and snapped the camera, so easing is skipped.
  if (tryPlunge(run)) return;
  followSephin(run, dt);
  run.tilt = easeToward(run.tilt, restingTilt(run), TILT.rate, dt);
}

function leaveWake(run: SlideRun, dt: number): void {
  run.wakeCd -= dt;
  if (run.wakeCd > 0) return;
  const { wakeLife } = run.lvl.sea;
  // Trimming takes the oldest point, so numbering goes on from the newest; an empty wake starts
  // again at 1.
  const serial = (run.wake.at(-1)?.serial ?? 0) + 1;
  run.wakeCd = WAKE.interval;
  run.wake.push({ x: run.x, y: run.y, life: wakeLife, max: wakeLife, v: run.workLevel, serial });
  if (run.wake.length > WAKE.maxPoints) run.wake.shift();
}

function restingTilt(run: SlideRun): number {
  if (run.sliding && run.onGround) return Math.atan(run.groundAt(run.x)?.slope ?? 0);
  if (run.diving) return run.facing * TILT.dive;
  if (run.onGround) return clamp(run.vx / MOVE.runSpeed, -1, 1) * TILT.walk;
  // Rising tilts back, falling forward; the limits are met at speeds of about -1.39 and 1.94.
  return clamp(TILT.perFallSpeed * run.vy, TILT.back, TILT.forward) * run.facing;
}
