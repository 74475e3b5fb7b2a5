/*
 * Runs the shared fade assertions under vitest, expecting no failures and a fixed count.
 */
import { expect, test } from 'vitest';
import { selfTest } from '../selfTest';
import { progressionAsserts } from '.';

test('the progression self-test passes', () => {
  const { total, results } = selfTest(progressionAsserts);
  expect(results.filter(({ ok }) => !ok)).toEqual([]);
  expect(total).toBe(27);
});
