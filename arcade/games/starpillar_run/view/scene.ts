import type { Metrics } from '../rules/metrics';
import type { StarpillarRun } from '../rules/sim';
import type { StarpillarPen } from './sprites';

/** What the drawing of one frame needs. Positions across are in the field: a world x less `camX`. */
export interface Scene {
  readonly pen: StarpillarPen;
  readonly run: StarpillarRun;
  readonly metrics: Metrics;
  readonly t: number;
  /** What is visible across; more than the field when the screen has become wider during the run. */
  readonly left: number;
  readonly right: number;
}

/** A rectangle between two heights off a rail, so that floor and ceiling share their drawing. */
export function railRect(
  { pen, metrics }: Scene,
  ceil: boolean,
  [left, right]: readonly [number, number],
  [low, high]: readonly [number, number],
  color: number,
  alpha = 1,
): void {
  if (right <= left) return;
  pen.rect(left, metrics.offRail(ceil, ceil ? low : high), right - left, high - low, color, alpha);
}

/** Light or shade that is strongest at the height `from` off a rail and gone at `to`. */
export function railFade(
  { pen, metrics }: Scene,
  ceil: boolean,
  [left, right]: readonly [number, number],
  [from, to]: readonly [number, number],
  color: number,
  alpha: number,
): void {
  const [start, end] = [metrics.offRail(ceil, from), metrics.offRail(ceil, to)];
  pen.stamp('fade', (left + right) / 2, (start + end) / 2, right - left, end - start, color, alpha);
}
