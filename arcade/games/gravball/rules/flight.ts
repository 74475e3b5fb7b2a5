import { clamp, easeToward } from '../../../frame/maths';
import { SPEED_BAND } from '../tables';
import type { Court } from './court';
import type { Shard } from './types';
import { accelAt, fadeAt } from './wells';

/** The sideways acceleration at full spin, in heights per second squared. */
const SPIN_CURVE = 0.85;
const SPIN_DECAY_SECONDS = 1.15;
/** A flight that crosses the court slower than this part of the target speed is nudged along. */
const LEAST_CROSSING = 0.25;
const FORESEE_STEP = 1 / 120;

/** One step of a flight, real or foreseen. Returns whether the shard bounced off a rail. */
export function advance(
  court: Court,
  shard: Shard,
  dt: number,
  time: number,
  fade: number,
  target: number,
): boolean {
  const pull = accelAt(court, shard.x, shard.y, time, fade);
  shard.vx += pull.x * dt;
  shard.vy += pull.y * dt;
  if (shard.spin !== 0) curve(shard, dt, court.h);
  shard.x += shard.vx * dt;
  shard.y += shard.vy * dt;
  limitSpeed(shard, dt, target);

  const y = court.betweenRails(shard.y, 2 * court.r);
  if (y === shard.y) return false;
  shard.vy = Math.sign(y - shard.y) * Math.abs(shard.vy);
  shard.y = y;
  return true;
}

function curve(shard: Shard, dt: number, h: number): void {
  const { vx, vy, spin } = shard;
  const speed = Math.sqrt(vx * vx + vy * vy);
  if (speed > 1) {
    const turn = (spin * SPIN_CURVE * h * dt) / speed;
    shard.vx -= vy * turn;
    shard.vy += vx * turn;
  }
  shard.spin = easeToward(spin, 0, 1 / SPIN_DECAY_SECONDS, dt);
}

function limitSpeed(shard: Shard, dt: number, target: number): void {
  const speed = Math.sqrt(shard.vx * shard.vx + shard.vy * shard.vy);
  if (speed > 0.001) {
    const scale = clamp(speed, SPEED_BAND.min * target, SPEED_BAND.max * target) / speed;
    shard.vx *= scale;
    shard.vy *= scale;
  }
  const least = LEAST_CROSSING * target;
  if (Math.abs(shard.vx) < least) shard.vx = easeToward(shard.vx, shard.vx < 0 ? -least : least, 3, dt);
}

/** Flies a copy of the shard, without paddles, until `arrived` holds or the steps run out. */
export function foresee(
  court: Court,
  maxSteps: number,
  arrived: (shard: Readonly<Shard>, steps: number) => boolean,
): Shard {
  const { t, sinceHit, targetSpeed } = court;
  const copy = { ...court.shard };
  for (let steps = 0; steps < maxSteps && !arrived(copy, steps); steps++) {
    const ahead = (steps + 1) * FORESEE_STEP;
    advance(court, copy, FORESEE_STEP, t + ahead, fadeAt(sinceHit + ahead), targetSpeed);
  }
  return copy;
}
