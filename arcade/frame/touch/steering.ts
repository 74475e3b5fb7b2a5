import type { ArcadeInput } from '../input';
import { clamp } from '../maths';

/** How a thumb's travel becomes an axis value. */
export interface ResponseShape {
  /** Deflections up to this one count as none. */
  readonly dead: number;
  /** Above 1 the middle is calmer than the ends. */
  readonly expo: number;
  /** The part of the travel that already gives full deflection. */
  readonly travel?: number;
}

export const STEER_SHAPE = { dead: 0.1, expo: 1.35, travel: 0.8 } as const satisfies ResponseShape;

export function responseCurve(x: number, { dead, expo, travel = 1 }: ResponseShape): number {
  const n = clamp(travel > 0 ? x / travel : x, -1, 1);
  const a = Math.abs(n);
  if (a <= dead) return 0;
  const m = ((a - dead) / (1 - dead)) ** expo;
  return m < 0.000001 ? 0 : m * Math.sign(n);
}

/** Moves toward the target by at most `rate` per second. */
export function slewToward(current: number, target: number, rate: number, dt: number): number {
  const reach = rate * Math.max(0, dt);
  return Math.abs(target - current) <= reach ? target : current + Math.sign(target - current) * reach;
}

/** The axis while a thumb or the phone's tilt sets it, else the two keys as -1, 0 or 1. */
export function axisOrKeys(input: ArcadeInput, axisName: string, negKey: string, posKey: string): number {
  return input.axis(axisName) ?? Number(input.isHeld(posKey)) - Number(input.isHeld(negKey));
}
