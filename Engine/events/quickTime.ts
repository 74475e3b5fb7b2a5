import { clampDifficulty } from './difficulty';

/** One quick-time test: rings close on a target, one after another. */
export interface QteSpec {
  readonly rounds: number;
  /** How long one ring takes from three times the target's size to nothing. */
  readonly shrinkMs: number;
  /** How far off the target's size a press may be, as a fraction of it. */
  readonly tolerance: number;
  readonly requiredHits: number;
}

export function qteSpecFor(difficulty?: number, rounds?: number): QteSpec {
  const harder = clampDifficulty(difficulty) - 1;
  const rings = Math.max(1, Math.trunc(rounds ?? 0) || 3);
  return {
    rounds: rings,
    shrinkMs: 1400 - 150 * harder,
    tolerance: 0.22 - 0.025 * harder,
    requiredHits: Math.ceil((rings * 2) / 3),
  };
}
