/*
 * Checks one step of the run against a fall, spikes, jets and ground that punishes standing, in
 * that order, and hands what strikes to `hurt` or `dunk`. It also wears down frail floes and tells
 * where a Sephin may be put back. Heights grow downwards. What must outlast a step is kept on the
 * run and its level: `stress`, `near` on spikes, `crack` and `broken` on floes.
 */
import { FALL_DEPTH, FLOE, MOVE, POINTS, SPIKE, SQUASH, STRESS, VENT } from '../tables/tuning';
import { dunk, hurt } from './mishaps';
import type { SlideRun } from './state';
import { ventPhase } from './terrain';

/** In body radii: the height of the point that spikes hit, and how far beside a jet it still catches. */
const PROBE = { sliding: 0.55, onFoot: 0.9, jet: 0.7 } as const;
/** A safe jet throws at `base + perUp * up` hop speeds, unless the Sephin already rises at `rising`. */
const THROW = { base: 0.85, perUp: 0.5, rising: 0.2 } as const;

const HAZARDS = [checkFall, checkSpikes, checkVents, checkStandPenalty];

/** Stops at the first hazard that strikes. */
export function checkHazards(run: SlideRun, dt: number): void {
  for (const check of HAZARDS) if (run.playing) check(run, dt);
}

function checkFall(run: SlideRun): void {
  if (run.y <= run.lvl.maxGY + FALL_DEPTH) return;
  if (run.lvl.sea.drownPits) dunk(run);
  else hurt(run, 'splashed down!', 'splash');
}

function checkSpikes(run: SlideRun): void {
  const probeY = run.y - run.bodyR * (run.sliding ? PROBE.sliding : PROBE.onFoot);
  const radius = SPIKE.hitRadius * run.bodyR;
  for (const spike of run.lvl.spikes) {
    // The distance from the probe to the spike's box, and 0 inside it. The box reaches `halfWidth`
    // to each side, and from `height` above `spike.y` down to it.
    const distance = Math.hypot(
      Math.max(0, Math.abs(run.x - spike.x) - SPIKE.halfWidth),
      Math.max(0, spike.y - SPIKE.height - probeY, probeY - spike.y),
    );
    if (distance < radius) {
      hurt(run, run.lvl.sea.standPenalty === 'burn' ? 'scorched!' : 'ouch!', 'sting');
      return;
    }
    // `near` makes each spike pay once. A hit has already returned above, so only a miss closer
    // than `nearFactor` times the radius pays.
    if (spike.near || distance >= SPIKE.nearFactor * radius) continue;
    spike.near = true;
    run.score += POINTS.nearMiss * run.lap;
    run.events.push({ kind: 'nearMiss' });
  }
}

function checkVents(run: SlideRun): void {
  for (const vent of run.lvl.vents) {
    if (Math.abs(run.x - vent.x) > VENT.halfWidth + PROBE.jet * run.bodyR) continue;
    const { up } = ventPhase(vent, run.t);
    // The jet reaches as high as `up` says: at 0.5 it catches only in the lower half of
    // `jetHeight`.
    if (up < VENT.minUp || run.y < vent.y - VENT.jetHeight * up || run.y > vent.y + run.bodyR) continue;
    if (vent.lethal) hurt(run, 'caught in the jet!', 'scorch');
    else if (run.vy >= -THROW.rising) throwUp(run, up);
  }
}

function throwUp(run: SlideRun, up: number): void {
  // At `up` 1 this is 1.35 hop speeds, at 0.5 it is 1.1.
  run.vy = -MOVE.jumpV * (THROW.base + THROW.perUp * up);
  run.onGround = false;
  run.sliding = false;
  // Otherwise letting go of hop could cut the throw short as it does a hop.
  run.cutOk = false;
  run.squash = SQUASH.thrown;
  run.events.push({ kind: 'thrown' });
}

function checkStandPenalty(run: SlideRun, dt: number): void {
  const { standPenalty } = run.lvl.sea;
  const burning = standPenalty === 'burn' && run.onGround && !run.sliding;
  const sinking = standPenalty === 'sink' && run.onGround && Math.abs(run.vx) < STRESS.sinkSpeed;
  if (!burning && !sinking) {
    // Stress drains instead of being wiped, so a short hop or slide may win back only part of the
    // time spent standing.
    if (run.stress > 0) run.stress = Math.max(STRESS.floor, run.stress - STRESS.recovery * dt);
    return;
  }
  run.stress += dt;
  if (run.stress <= run.stressLimit) return;
  if (burning) hurt(run, 'too hot to stand!', 'scorch');
  else hurt(run, 'sank!', 'sink');
}

export function crackFloe(run: SlideRun, dt: number): void {
  const seg = run.groundAt(run.x)?.seg;
  if (!run.onGround || !seg?.frail) return;
  // Cracks add up over visits and stop at exactly 1, which the test for `broken` relies on.
  seg.crack = Math.min(1, seg.crack + dt * (run.sliding ? FLOE.slideCrack : FLOE.walkCrack));
  seg.broken = seg.crack === 1;
  if (seg.broken) run.events.push({ kind: 'floeBreak' });
}

/** Whether the Sephin could be put back at `x` and stand there. */
export function safeGround(run: SlideRun, x: number): boolean {
  const { spikes, bars, vents } = run.lvl;
  const margin = 2 * run.bodyR;
  // No ground gives `undefined`, not `false`, so a gap is refused just as a frail floe is.
  return (
    run.groundAt(x)?.seg.frail === false &&
    spikes.every((spike) => Math.abs(x - spike.x) >= SPIKE.halfWidth + margin) &&
    bars.every(({ x0, x1 }) => x <= x0 - margin || x >= x1 + margin) &&
    vents.every((vent) => Math.abs(x - vent.x) >= VENT.halfWidth + margin)
  );
}
