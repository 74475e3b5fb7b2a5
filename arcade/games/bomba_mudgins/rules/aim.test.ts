/*
 * Checks that keys and drags set the expected angle and power, and that a launch costs one Mudgin
 * while a cancelled aim costs none.
 */
import { expect, test } from 'vitest';
import { cancelAim, cancelDrag, moveDrag, previewDots, releaseDrag, startDrag } from './aim';
import { campOf, run } from './siege.fixture';

const SPACE = { turn: 0, charge: true };
const ANCHOR = { x: 300, y: 200 };
const degrees = (radians: number) => Math.round((radians * 180) / Math.PI);

// The power swings up to 1 and back, so 1.675 s meets 0.5 on the way down. A tap of 0.01 s is
// raised to the least charge.
test.each([
  [0.01, 0.15],
  [1.12, 1],
  [1.675, 0.5],
])('Space held for %f s launches with power %f', (seconds, power) => {
  const sim = campOf();
  run(sim, seconds, SPACE);
  expect(sim.state).toBe('aim');
  run(sim, 0.01);
  expect(sim).toMatchObject({ state: 'fly', supply: 7, aimPower: expect.closeTo(power, 2) });
});

// The pull to (208, 269) is 92 across and 69 down: 37 degrees and a length of 115, half the full
// pull. The flat pull would aim at 0 degrees and the short one at 90, so they are clamped to 12
// and 84.
test.each([
  ['a tap keeps the last aim', 303, 203, 'fly', 55, 0.6],
  ['a pull down and left aims up and right', 208, 269, 'fly', 37, 0.5],
  ['a long flat pull is limited', 0, 200, 'fly', 12, 1],
  ['a short pull launches nothing', 300, 220, 'aim', 84, 0.087],
])('%s', (_name, x, y, state, angle, power) => {
  const sim = campOf();
  startDrag(sim, 1, ANCHOR);
  moveDrag(sim, 1, { x, y });
  releaseDrag(sim, 1);
  expect([sim.state, degrees(sim.aimAngle), sim.aimPower]).toEqual([state, angle, expect.closeTo(power, 2)]);
});

test('a second finger neither moves, releases nor cancels the drag', () => {
  const sim = campOf();
  startDrag(sim, 1, ANCHOR);
  startDrag(sim, 2, { x: 900, y: 0 });
  moveDrag(sim, 1, { x: 208, y: 269 });
  moveDrag(sim, 2, { x: 0, y: 500 });
  releaseDrag(sim, 2);
  cancelDrag(sim, 2);
  expect(sim).toMatchObject({ state: 'aim', dragging: true, aimPower: 0.5 });
});

// Once the charge is dropped, a later step without Space does not count as letting go.
test('a pause during a charge and a cancelled touch cost no Mudgin', () => {
  const sim = campOf();
  run(sim, 0.5, SPACE);
  cancelAim(sim);
  run(sim, 0.1);
  startDrag(sim, 1, ANCHOR);
  cancelDrag(sim, 1);
  releaseDrag(sim, 1);
  expect(sim).toMatchObject({ state: 'aim', supply: 8 });
});

test('the preview has six dots, and three in a moonless camp', () => {
  const sim = campOf();
  expect(previewDots(sim)).toHaveLength(6);
  sim.mod = 'dark';
  expect(previewDots(sim)).toHaveLength(3);
});
