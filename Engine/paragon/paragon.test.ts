/*
 * Runs the shared curve assertions under vitest and pins a few totals as literal numbers.
 */
import { expect, test } from 'vitest';
import { selfTest } from '../selfTest';
import { paragonAsserts, paragonCycleCost, paragonTotalFor } from '.';

test('the paragon self-test passes', () => {
  const { total, results } = selfTest(paragonAsserts);
  expect(results.filter(({ ok }) => !ok)).toEqual([]);
  // Guards against checks that silently vanish, so it must change whenever paragonAsserts gains or
  // loses one.
  expect(total).toBe(22);
});

test.each([
  { level: 4, total: 4_641_000 },
  { level: 5, total: 6_105_100 },
  { level: 20, total: 57_274_999 },
  { level: 50, total: 1_163_908_529 },
  { level: 1_000_000, total: 106_714_784_960_679 },
])('paragon $level costs $total in all', ({ level, total }) => {
  expect(paragonTotalFor(level)).toBe(total);
});

test('levels past the crossover cost 106,718,957 each', () => {
  expect(paragonCycleCost(51)).toBe(106_718_957);
});
