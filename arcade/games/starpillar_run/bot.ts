import { isGate, rightEdge } from './rules/features';
import { Shard } from './rules/shard';
import type { StarpillarRun } from './rules/sim';
import type { LeapInput } from './rules/types';

const FRAME = 1 / 60;
/** How far ahead it plans, in field widths: past the landing of a leap, to the hazard after it. */
const HORIZON = 1.2;

const RUN: LeapInput = { pressed: false, held: false };
const HOP: LeapInput = { pressed: true, held: false };
const LEAP: LeapInput = { pressed: true, held: true };
const HOLD: LeapInput = { pressed: false, held: true };

/** The scripted player: it tries its choices on a copy of the shard, and leaps only when it must. */
export function botInput({ shard, started, metrics }: StarpillarRun): LeapInput {
  if (!started) return HOP;
  if (!shard.grounded) return inAir(shard);
  return safeChoice(shard, shard.px + HORIZON * metrics.w) ?? LEAP;
}

function inAir({ jumping }: Shard): LeapInput {
  return jumping ? HOLD : RUN;
}

/** The first choice of a grounded shard with which it gets past `goal`. */
function safeChoice(shard: Shard, goal: number, deadEnds = new Set<string>()): LeapInput | undefined {
  if (shard.px > goal) return RUN;
  const choice = [RUN, LEAP, HOP].find((input) => {
    const next = untilGrounded(shard, input);
    return next && !(deadEnds.size > 0 && deadEnds.has(placeOf(next))) && safeChoice(next, goal, deadEnds);
  });
  if (!choice) deadEnds.add(placeOf(shard));
  return choice;
}

function placeOf({ px, py }: Shard): string {
  return `${Math.round(px)} ${Math.round(py)}`;
}

/** Where a choice leads; null when the shard dies or sinks into a gap. */
function untilGrounded(from: Shard, input: LeapInput): Shard | null {
  const shard = silentCopy(from);
  do {
    shard.step(FRAME, shard.px === from.px ? input : inAir(shard));
    if (shard.dead || shard.clearance(shard.flipped) < -1) return null;
  } while (!shard.grounded);
  return shard;
}

/** Crossing a gate uses it up, so the copy gets gates of its own. */
function silentCopy(shard: Shard): Shard {
  const { metrics, px, py, vy, gravSign } = shard;
  const ahead = shard.feats
    .filter((feature) => rightEdge(feature, metrics) > px - metrics.r)
    .map((feature) => (isGate(feature) ? { ...feature } : feature));
  return Object.assign(new Shard(metrics, ahead, () => {}), { px, py, vy, gravSign });
}
