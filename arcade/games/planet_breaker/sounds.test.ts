/*
 * Checks the gaps between cues, with the run's clock passed in as numbers.
 */
import { expect, test } from 'vitest';
import { breakerCueReady, resetBreakerCues } from './sounds';

test('frequent sounds of one kind keep apart, on the clock of the run', () => {
  resetBreakerCues();
  const ready = (['brick_hit', 'brick_hit', 'brick_break', 'paddle_bounce', 'paddle_bounce'] as const).map(
    (kind) => breakerCueReady(kind, 10),
  );
  expect(ready).toEqual([true, false, true, true, true]);
  // Counted from 10: 0.03 is under the gap of 0.05, and that refusal does not restart the wait.
  expect([10.03, 10.06].map((now) => breakerCueReady('brick_hit', now))).toEqual([false, true]);
  resetBreakerCues();
  expect(breakerCueReady('brick_hit', 0)).toBe(true);
});
