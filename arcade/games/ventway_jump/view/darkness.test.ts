import { expect, test } from 'vitest';
import { darkness } from './darkness';

test.each([
  [-0.05, 0],
  [2.9, 0],
  [2.999, 0.495],
  [3.001, 0.505],
  [3.5, 1],
  [4.05, 0.25],
  [7.2, 1],
])('the darkness at a height of %f bands is %f', (bands, expected) => {
  expect(darkness(1536 * bands)).toBeCloseTo(expected, 3);
});
