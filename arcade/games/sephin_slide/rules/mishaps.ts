/*
 * Takes the Sephin out of the player's hands and brings it back. `hurt` and `dunk` only start a
 * mishap; the beat functions then move the body themselves, step by step, until a timer runs out
 * and `respawn` follows, or the end of the run when no life is left.
 */
import { countDown } from '../../../frame/maths';
import { DUNK, DYING, MOVE } from '../tables/tuning';
import { followDying } from './camera';
import type { DeathKind } from './events';
import { respawn } from './stages';
import type { SlideRun } from './state';

function loseControl(run: SlideRun, speedKept: number): void {
  run.streak = 1;
  run.sliding = false;
  run.diving = false;
  run.vx *= speedKept;
}

/** Costs a life. `msg` is shown when the Sephin is back at its checkpoint. */
export function hurt(run: SlideRun, msg: string, kind: DeathKind): void {
  // A second hazard during the dying beat must not cost another life.
  if (run.dead || run.dyingT > 0) return;
  loseControl(run, DYING.speedKept);
  run.lives--;
  run.deathsThisStage++;
  run.dyingKind = kind;
  run.dyingMsg = msg;
  run.dyingT = DYING.seconds;
  run.over = 0;
  // Upwards is negative, so a Sephin that already rises faster than the hop keeps its speed.
  run.vy = Math.min(run.vy, -DYING.hop);
  run.events.push({ kind: 'hurt', cause: kind });
}

export function deathBeat(run: SlideRun, dt: number): void {
  run.dyingT = countDown(run.dyingT, dt);
  run.vy += MOVE.gravity * run.lvl.sea.gravMul * dt;
  // The floor of 0 keeps a long step from turning the speed round.
  run.vx *= Math.max(0, 1 - DYING.drag * dt);
  run.x += run.vx * dt;
  run.y += run.vy * dt;
  run.tilt += DYING.spin * dt * run.facing;
  followDying(run, dt);
  if (run.dyingT > 0) return;
  if (run.lives > 0) {
    run.showBanner(run.dyingMsg, 1);
    respawn(run, false);
  } else {
    run.dead = true;
    run.showBanner('game over', 3);
    run.events.push({ kind: 'gameOver' });
  }
}

/** A fall into water: it costs the streak, but neither a life nor the perfect sea. */
export function dunk(run: SlideRun): void {
  if (!run.playing) return;
  loseControl(run, DUNK.speedKept);
  run.vy = DUNK.entrySpeed;
  run.dunkT = DUNK.seconds;
  run.events.push({ kind: 'dunk' });
}

export function dunkBeat(run: SlideRun, dt: number): void {
  run.dunkT = countDown(run.dunkT, dt);
  // The timer counts down, so `sinkAccel` comes first and `riseAccel` takes over at `riseAt`.
  run.vy += (run.dunkT > DUNK.riseAt ? DUNK.sinkAccel : DUNK.riseAccel) * dt;
  run.vy *= Math.max(0, 1 - DUNK.drag * dt);
  run.y += run.vy * dt;
  run.tilt += DUNK.spin * dt;
  if (run.dunkT > 0) return;
  run.events.push({ kind: 'surfaced' });
  run.showBanner('spat back out!', 0.8);
  respawn(run, false);
}
