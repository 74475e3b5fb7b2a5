/** Pure helpers that rules and views share; nothing here needs a page. */

import type { ArcadeSize } from './contract';

export const TAU = 2 * Math.PI;
/** Straight up on the screen, where y grows downward. */
export const ANGLE_UP = -Math.PI / 2;

export interface Point {
  readonly x: number;
  readonly y: number;
}

export function distance(a: Point, b: Point): number {
  return Math.hypot(b.x - a.x, b.y - a.y);
}

export function clamp(v: number, lo: number, hi: number): number {
  return v < lo ? lo : Math.min(v, hi);
}

export function lerp(a: number, b: number, t: number): number {
  return a + (b - a) * t;
}

/** `v` brought into [0, span), also from below 0. */
export function wrap(v: number, span: number): number {
  return ((v % span) + span) % span;
}

/** A repeatable value in [0, 1) for a point: detail that looks random and does not flicker. */
export function hashNoise(x: number, y: number): number {
  const v = Math.sin(127.1 * x + 311.7 * y) * 43758.5453;
  return v - Math.floor(v);
}

export function randRange(a: number, b: number): number {
  return a + Math.random() * (b - a);
}

/** One frame of easing: the part of the way that `rate` (per second) covers, never beyond the target. */
export function easeToward(current: number, target: number, rate: number, dt: number): number {
  return current + (target - current) * Math.min(1, rate * dt);
}

/** A timer after `dt` more seconds: it stops at 0. */
export function countDown(seconds: number, dt: number): number {
  return Math.max(0, seconds - dt);
}

const SCORE_ROLL_RATE = 9;
const SCORE_SNAP = 2;

/** The score as it rolls up on screen: quick while far off, exact at the end. */
export function rollScore(shown: number, score: number, dt: number): number {
  return Math.abs(score - shown) < SCORE_SNAP ? score : easeToward(shown, score, SCORE_ROLL_RATE, dt);
}

/** The size of a field that takes the whole width and is at most `heightPerWidth` times as high. */
export function limitHeight({ w, h }: ArcadeSize, heightPerWidth: number): ArcadeSize {
  return { w, h: Math.min(h, Math.floor(w * heightPerWidth)) };
}
