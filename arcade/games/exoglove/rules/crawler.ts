import type { Point } from '../../../frame/maths';
import { hullDrainPerSecond } from '../tables/depth';
import { EXO_TUNING as T } from '../tables/tuning';
import { cue, msg, pitchedCue, shake } from './feedback';
import { moveCircle } from './geometry';
import type { ExoRun } from './state';

/** The crawler's body: how it moves, and what it gains and loses of hull and shield. */

/** Damage that turns the vignette fully red. */
const VIGNETTE_DAMAGE = 24;
const FAILING_FRACTION = 0.15;
const FAILING = 'WARNING: HULL FAILING';
const HEART_GAP = { calm: 1.1, panic: 0.65 } as const;
const BREATH_GAP = { calm: 0.9, panic: 0.5 } as const;

/** Returns how far the crawler got. */
export function moveCrawler(run: ExoRun, angle: number, length: number): number {
  const { px, py } = run;
  const { x, y } = moveCircle(
    run,
    px,
    py,
    Math.cos(angle) * length,
    Math.sin(angle) * length,
    T.playerRadius,
  );
  run.px = x;
  run.py = y;
  return Math.hypot(x - px, y - py);
}

/** Always at full speed, however long `direction` is. */
export function walk(run: ExoRun, direction: Point, dt: number): void {
  run.moving = 0;
  if (direction.x === 0 && direction.y === 0) return;
  const stride = run.glove.speed * dt;
  const moved = moveCrawler(run, Math.atan2(direction.y, direction.x), stride);
  run.moving = Math.min(1, moved / stride);
  if (moved > 0.001) pitchedCue(run, 'step', run.cls.stepPitch);
}

/** Returns the hull gained. */
export function heal(run: ExoRun, amount: number): number {
  const gain = Math.min(amount, run.maxHull - run.hull);
  run.hull += gain;
  return gain;
}

export function damagePlayer(run: ExoRun, amount: number, from?: Point): void {
  const absorbed = Math.min(run.shield, amount);
  run.shield -= absorbed;
  run.hull -= amount - absorbed;
  run.vignette = Math.min(1, run.vignette + amount / VIGNETTE_DAMAGE);
  if (from) {
    const length = Math.hypot(from.x - run.px, from.y - run.py) || 1;
    run.hurtDirX = (from.x - run.px) / length;
    run.hurtDirY = (from.y - run.py) / length;
  }
  if (run.hurtT > 0) return;
  run.hurtT = T.hurtSfxGap;
  cue(run, 'hurt');
}

export function knockPlayerFrom(run: ExoRun, { x, y }: Point): void {
  moveCrawler(run, Math.atan2(run.py - y, run.px - x), T.playerKnock);
}

/** A body that touches deals its damage per second in one lump per invulnerability window. */
export function contactPlayer(run: ExoRun, from: Point, dps: number): void {
  if (run.iframeT > 0) return;
  run.iframeT = T.iframe;
  if (dps > 0) damagePlayer(run, dps * T.iframe, from);
  knockPlayerFrom(run, from);
  shake(run, 3);
}

/** Once a second on normal floors, past the shield. */
export function drainHull(run: ExoRun, dt: number): void {
  if (run.level.kind !== 'normal') return;
  run.drainAcc += dt;
  if (run.drainAcc < 1) return;
  run.drainAcc -= 1;
  run.hull -= hullDrainPerSecond(run.floor);
}

export function decayShield(run: ExoRun, dt: number): void {
  if (run.shield <= 0) return;
  run.shield = Math.max(0, run.shield - T.shieldDecay * dt);
  if (run.shield === 0) cue(run, 'shieldBreak');
}

/** The heartbeat, breathing and alarm of a failing hull. */
export function updateHullAudio(run: ExoRun, dt: number): void {
  if (run.hull >= T.heartAt) return;
  const mood = run.hull < T.heartPanicAt ? 'panic' : 'calm';
  run.heartT -= dt;
  if (run.heartT <= 0) {
    run.heartT = HEART_GAP[mood];
    cue(run, 'heart');
  }
  run.breathT -= dt;
  if (run.breathT <= 0) {
    run.breathT = BREATH_GAP[mood];
    cue(run, 'breath');
  }
  if (mood === 'calm') return;
  cue(run, 'hullAlarm');
  if (run.hull >= FAILING_FRACTION * run.maxHull) return;
  // It stays for as long as the danger does, so it has to give way to every other message.
  if (run.msgs.every(({ text }) => text === FAILING)) msg(run, FAILING);
}
