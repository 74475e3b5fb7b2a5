/*
 * Checks how thumbs and keys combine on a screen 390 wide, where a thumb at 300 counts as right
 * and one at 50 as left.
 */
import { expect, test } from 'vitest';
import { steering } from './controls';

test.each([
  ['keys alone', -1, [], -1],
  ['a thumb on the right', 0, [300], 1],
  ['the newer of two thumbs', 0, [300, 50], -1],
  ['a thumb with a key', 1, [300], 1],
  ['a thumb against a key', 1, [50], 0],
])('steering by %s', (_name, keys, presses, expected) => {
  const fingers = presses.map((startX) => ({ startX }));
  expect(steering(keys, fingers, 390)).toBe(expected);
});
