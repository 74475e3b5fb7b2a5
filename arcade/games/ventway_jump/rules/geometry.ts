import type { RandomSource } from '../../../frame/random';
import { PLATE, W } from '../tables';
import type { Platform, Side } from './types';

/** From `a` to `b` by the shorter way, which may lead through a wall. */
export function xDelta(a: number, b: number): number {
  const delta = b - a;
  if (delta > W / 2) return delta - W;
  return delta < -W / 2 ? delta + W : delta;
}

export function xGap(a: number, b: number): number {
  return Math.abs(xDelta(a, b));
}

/** What leaves through one wall comes in through the other; a point on a wall stays there. */
export function wrapX(x: number): number {
  if (x < 0) return x + W;
  return x > W ? x - W : x;
}

export function topOf(plat: Platform): number {
  return plat.y - PLATE.h / 2;
}

export function randomSide(rng: RandomSource): Side {
  return rng() < 0.5 ? -1 : 1;
}
