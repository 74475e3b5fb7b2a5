import { at } from '../../../frame/lists';
import { clamp, type Point, TAU, wrap } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { BRICK_TYPES, type BrickType } from '../tables/bricks';
import type { BreakerRingSpec } from '../tables/stages';
import { BREAKER_TUNING } from '../tables/tuning';

export interface BreakerBrick {
  readonly type: BrickType;
  /** Not always whole: a laser takes a quarter point off armor. */
  hp: number;
  /** Seconds left of the flash after a hit. */
  flash: number;
  /** The hit did no damage. */
  flashImmune: boolean;
}

/** Slot k covers the angles from `rot` + k x `slotSpan` on; its brick leaves a gap on both sides. */
export interface BreakerRing {
  readonly spec: BreakerRingSpec;
  /** The rotation, in [0, 2π). */
  rot: number;
  rIn: number;
  rOut: number;
  readonly slotSpan: number;
  /** Half the angle that a brick covers. */
  readonly halfW: number;
  readonly bricks: (BreakerBrick | null)[];
}

export interface RingSlot {
  readonly ring: BreakerRing;
  readonly slot: number;
}

/** Closer than this to a point there is no direction away from it. */
const NO_DISTANCE = 0.0001;

/** A new ring at a random rotation. Its band comes with the layout. */
export function buildRing(spec: BreakerRingSpec, rand: RandomSource): BreakerRing {
  const { brickCount, brickTypeIds, holeCount = 0 } = spec;
  const slotSpan = TAU / brickCount;
  const bricks = Array.from({ length: brickCount }, (_, slot): BreakerBrick | null => {
    const type = BRICK_TYPES[at(brickTypeIds, slot % brickTypeIds.length)];
    return { type, hp: type.hp, flash: 0, flashImmune: false };
  });
  const holes = Math.min(holeCount, brickCount - 1);
  for (let j = 0; j < holes; j++) bricks[Math.round((j * brickCount) / holes) % brickCount] = null;
  return {
    spec,
    rot: rand() * TAU,
    rIn: 0,
    rOut: 0,
    slotSpan,
    halfW: (slotSpan * (1 - BREAKER_TUNING.ringGapFrac)) / 2,
    bricks,
  };
}

/** Any angle, in [0, 2π). */
export function wrapAngle(angle: number): number {
  return wrap(angle, TAU);
}

/** The angle from b to a, in [-π, π). */
export function angleDelta(a: number, b: number): number {
  return wrapAngle(a - b + Math.PI) - Math.PI;
}

export function slotAt(ring: BreakerRing, angle: number): number {
  return Math.floor(wrapAngle(angle - ring.rot) / ring.slotSpan) % ring.spec.brickCount;
}

export function slotCenterAngle(ring: BreakerRing, slot: number): number {
  return ring.rot + (slot + 0.5) * ring.slotSpan;
}

export function slotCenterPoint(ring: BreakerRing, slot: number, cx: number, cy: number): Point {
  const angle = slotCenterAngle(ring, slot);
  const r = (ring.rIn + ring.rOut) / 2;
  return { x: cx + Math.cos(angle) * r, y: cy + Math.sin(angle) * r };
}

/** The point of a slot's brick that is nearest to (px, py). */
export function nearestBrickPoint(
  ring: BreakerRing,
  slot: number,
  cx: number,
  cy: number,
  px: number,
  py: number,
): Point {
  const middle = slotCenterAngle(ring, slot);
  const off = clamp(angleDelta(Math.atan2(py - cy, px - cx), middle), -ring.halfW, ring.halfW);
  const r = clamp(Math.max(NO_DISTANCE, Math.hypot(px - cx, py - cy)), ring.rIn, ring.rOut);
  return { x: cx + Math.cos(middle + off) * r, y: cy + Math.sin(middle + off) * r };
}

export function brickDistance(
  ring: BreakerRing,
  slot: number,
  cx: number,
  cy: number,
  px: number,
  py: number,
): number {
  const nearest = nearestBrickPoint(ring, slot, cx, cy, px, py);
  return Math.hypot(px - nearest.x, py - nearest.y);
}

/** The brick that covers a point; gaps and holes let it through. */
export function brickAtPoint(
  rings: readonly BreakerRing[],
  cx: number,
  cy: number,
  px: number,
  py: number,
): RingSlot | null {
  const d = Math.hypot(px - cx, py - cy);
  for (const ring of rings) {
    if (d < ring.rIn || d > ring.rOut) continue;
    const angle = Math.atan2(py - cy, px - cx);
    const slot = slotAt(ring, angle);
    if (ring.bricks[slot] && Math.abs(angleDelta(angle, slotCenterAngle(ring, slot))) <= ring.halfW) {
      return { ring, slot };
    }
  }
  return null;
}

/** What a bounce changes of a ball. */
export interface MovingBall {
  x: number;
  y: number;
  vx: number;
  vy: number;
}

/** Turns the ball back when it flies against the normal (nx, ny), which has the length 1. */
export function reflect(ball: MovingBall, nx: number, ny: number): void {
  const inward = ball.vx * nx + ball.vy * ny;
  if (inward >= 0) return;
  ball.vx -= 2 * inward * nx;
  ball.vy -= 2 * inward * ny;
}

/**
 * Bounces a ball off the first brick that it touches and tells which. Rings are tried from the innermost,
 * and in each only the slot under the ball and its two neighbours.
 */
export function ballRingContact(
  ball: MovingBall,
  radius: number,
  rings: readonly BreakerRing[],
  cx: number,
  cy: number,
): RingSlot | null {
  const [dx, dy] = [ball.x - cx, ball.y - cy];
  const d = Math.max(NO_DISTANCE, Math.hypot(dx, dy));
  for (const ring of rings) {
    if (d < ring.rIn - radius || d > ring.rOut + radius) continue;
    const count = ring.spec.brickCount;
    const under = slotAt(ring, Math.atan2(dy, dx));
    for (let side = -1; side <= 1; side++) {
      const slot = (under + side + count) % count;
      if (!ring.bricks[slot]) continue;
      const nearest = nearestBrickPoint(ring, slot, cx, cy, ball.x, ball.y);
      const length = Math.hypot(ball.x - nearest.x, ball.y - nearest.y);
      if (length > radius) continue;
      // A ball whose centre is inside the brick leaves it outward.
      const within = length < NO_DISTANCE;
      const nx = within ? dx / d : (ball.x - nearest.x) / length;
      const ny = within ? dy / d : (ball.y - nearest.y) / length;
      reflect(ball, nx, ny);
      ball.x = nearest.x + nx * (radius + 0.5);
      ball.y = nearest.y + ny * (radius + 0.5);
      return { ring, slot };
    }
  }
  return null;
}
