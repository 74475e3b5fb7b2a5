/*
 * Turns one step of controls into motion: pose, speed, hop, flight, then contact with bars and
 * ground. The order matters, since the pose decides which acceleration and speed cap apply, and
 * the contact tests need the position after the flight. `onGround`, as the last contact leaves it,
 * is what the next step starts from. y grows downwards, so a negative `vy` rises and a positive
 * slope falls to the right.
 */
import { clamp, countDown, easeToward } from '../../../frame/maths';
import { BAR, DIVE, FLUSH, HOP, LANDING, MOVE, POINTS, SQUASH } from '../tables/tuning';
import type { Controls } from './controls';
import type { SlideRun } from './state';

const OVERSPEED_MAX = FLUSH.capFactor * MOVE.slideMax;

/** Moves the Sephin for one step, up to and including its contact with the ground. */
export function moveBody(run: SlideRun, dt: number, controls: Controls): void {
  choosePose(run, controls.slide);
  accelerate(run, dt, controls.steer);
  capSpeed(run);
  if (controls.steer !== 0) run.facing = controls.steer;
  else if (Math.abs(run.vx) > MOVE.turnSpeed) run.facing = Math.sign(run.vx);
  hop(run, dt, controls.hopHeld);
  fly(run, dt);
  if (!run.sliding) bumpIntoBars(run);
  touchGround(run);
  run.squash = easeToward(run.squash, 1, SQUASH.relaxRate, dt);
}

/** A slide starts only on the ground, and lasts through the air while it is held. */
function choosePose(run: SlideRun, slide: boolean): void {
  // Worked out before `sliding` is overwritten, or no slide would count as starting.
  const starts = slide && run.onGround && !run.sliding;
  run.sliding = slide && (run.onGround || run.sliding);
  // At running speed there is no kick, so tapping slide then gains nothing.
  if (starts && Math.abs(run.vx) < MOVE.runSpeed) {
    run.vx += run.facing * MOVE.slideKick;
    run.events.push({ kind: 'slideKick' });
  }
  run.diving = slide && !run.onGround && (run.diving || run.vy > DIVE.startSpeed);
}

function accelerate(run: SlideRun, dt: number, steer: number): void {
  const { walkFric, slideFric } = run.lvl.sea;
  if (!run.onGround) {
    const push = run.diving ? steer * DIVE.steer + run.facing * DIVE.push : steer * MOVE.airSteer;
    run.vx += push * MOVE.runSpeed * dt;
  } else if (run.sliding) {
    const slope = run.groundAt(run.x)?.slope ?? 0;
    // The fraction is the sine of the slope's angle: a slope of 0.75 gives 0.6 of `slopeAccel`, to
    // the right when positive.
    const downhill = (slope / Math.hypot(1, slope)) * MOVE.slopeAccel;
    run.vx += (downhill + steer * MOVE.runSpeed * MOVE.slideSteer) * dt;
    run.vx *= Math.max(0, 1 - slideFric * dt);
  } else {
    run.vx = easeToward(run.vx, steer * MOVE.runSpeed, MOVE.walkResponse, dt);
    if (steer === 0) run.vx *= Math.max(0, 1 - walkFric * dt);
  }
}

function capSpeed(run: SlideRun): void {
  const slideMax = run.over > 0 ? OVERSPEED_MAX : MOVE.slideMax;
  const cap = run.sliding ? slideMax : MOVE.walkMax * MOVE.runSpeed;
  run.vx = clamp(run.vx, -cap, cap);
}

function hop(run: SlideRun, dt: number, held: boolean): void {
  run.coyote = run.onGround ? HOP.coyote : countDown(run.coyote, dt);
  // A buffered press still counts shortly after the ground is left. Both timers are zeroed below,
  // so that one press gives one hop.
  if (run.jumpBuf > 0 && run.coyote > 0) {
    run.vy = -(run.sliding ? MOVE.slideJumpV : MOVE.jumpV);
    run.onGround = false;
    run.coyote = 0;
    run.jumpBuf = 0;
    run.cutOk = true;
    run.squash = SQUASH.hop;
    run.events.push({ kind: 'hop' });
  }
  // Letting go early shortens the rise, once per hop.
  if (run.cutOk && !held && !run.onGround && run.vy < -HOP.cutAbove) {
    run.vy *= HOP.cutFactor;
    run.cutOk = false;
  }
}

function fly(run: SlideRun, dt: number): void {
  const { bodyR, lvl } = run;
  run.vy += (MOVE.gravity * lvl.sea.gravMul + (run.diving ? DIVE.gravity : 0)) * dt;
  run.x = clamp(run.x + run.vx * dt, bodyR, lvl.worldW - bodyR);
  run.y += run.vy * dt;
}

function bumpIntoBars(run: SlideRun): void {
  for (const bar of run.lvl.bars) {
    const [left, right] = [bar.x0 - run.bodyR, bar.x1 + run.bodyR];
    if (run.x <= left || run.x >= right || run.y - run.standH >= run.lowerEdgeOf(bar)) continue;
    run.x = run.x - left < right - run.x ? left : right;
    run.vx = 0;
    run.vy = Math.max(0, run.vy);
    // The cooldown holds back the event only; the push out of the bar has already happened.
    if (run.bumpCd > 0) continue;
    run.bumpCd = BAR.bumpCooldown;
    run.events.push({ kind: 'barBump' });
  }
}

/** Ground has no walls: a Sephin that has dropped into a gap and reaches the far side is set on top. */
function touchGround(run: SlideRun): void {
  const ground = run.groundAt(run.x);
  // On the ground the feet may be up to `groundSnap` above it and still count as touching, which
  // keeps a way downhill from breaking up into small falls.
  const snap = run.onGround ? MOVE.groundSnap : 0;
  // A rising body is let go, or a hop would be set down again in its own step.
  if (!ground || run.vy < 0 || run.y < ground.y - snap) {
    run.onGround = false;
    return;
  }
  const impact = run.vy;
  const { bounce } = run.lvl.sea;
  run.y = ground.y;
  run.vy = 0;
  run.onGround = true;
  run.cutOk = false;
  if ((run.sliding || run.diving) && impact > FLUSH.minImpact && ground.slope * run.facing > FLUSH.minSlope) {
    landFlush(run, impact, ground.slope);
  } else if (bounce > 0 && impact > LANDING.bounceImpact) {
    run.vy = -impact * bounce;
    run.onGround = false;
    run.events.push({ kind: 'bounce' });
  } else if (impact > LANDING.thudImpact) {
    // An impact of 0.5 gives 0.775; from 1 upwards it stays at 0.55.
    run.squash = clamp(1 - 0.45 * impact, 0.55, 0.95);
    run.events.push({ kind: 'land', impact, fromDive: run.diving });
  }
  // Cleared last, since the flush test and the `land` event read it.
  run.diving = false;
}

function landFlush(run: SlideRun, impact: number, slope: number): void {
  const gain = impact * FLUSH.gain * Math.min(1, FLUSH.slopeFactor * Math.abs(slope));
  run.vx = clamp(run.vx + run.facing * gain, -OVERSPEED_MAX, OVERSPEED_MAX);
  // Also turns a dive into a slide, so the next step sees no fresh start and adds no kick.
  run.sliding = true;
  // While this lasts, `capSpeed` allows a slide `OVERSPEED_MAX`; without it the next step would
  // trim the gain to `slideMax`.
  run.over = FLUSH.seconds;
  run.squash = SQUASH.flush;
  run.score += POINTS.flush * run.lap;
  run.events.push({ kind: 'flush' });
}
