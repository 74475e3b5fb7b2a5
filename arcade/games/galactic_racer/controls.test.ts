/*
 * Checks which presses count as any key: an arrow key does only while the steering axis is null,
 * and m does not.
 */
import { expect, test } from 'vitest';
import { ArcadeInput } from '../../frame/input';
import { RacerControls } from './controls';

test.each([
  ['arrowleft', null, true],
  ['arrowleft', -0.2, false],
  ['touch', 0, true],
  ['m', null, false],
])('%s with the steering axis at %s dismisses a card: %s', (key, axis, anyKey) => {
  const input = new ArcadeInput();
  input.setAxis('steer', axis);
  input.keyDown(key);
  expect(new RacerControls().read(input, input.consumePressed()).anyKey).toBe(anyKey);
});
