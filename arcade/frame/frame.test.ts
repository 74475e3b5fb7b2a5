/*
 * Checks the parts of the frame that are plain calculation or small state, with numbers that can
 * be followed by hand. Time, random draws and seeds are passed in, so the results repeat exactly.
 * Many tests build on what their earlier calls left behind, so the order of the statements inside
 * them matters.
 */
import { expect, test } from 'vitest';
import { PopupSpots } from './effects/popupSpots';
import { gridDistances } from './grid';
import { ArcadeInput } from './input';
import { rollScore } from './maths';
import { mixColor } from './palette';
import { drawWeighted, lcgRandom, seededRandom, shuffleBag } from './random';
import { EventQueue } from './run/events';
import { FixedSteps } from './run/fixedSteps';
import { wrapLines } from './text/wrap';
import { axisOrKeys, responseCurve, STEER_SHAPE, slewToward } from './touch/steering';
import { rollChange, rollOf } from './touch/tilt';

test('a key counts as pressed once, however long it repeats and however short it is held', () => {
  const input = new ArcadeInput();
  input.keyDown('A');
  input.keyDown('a');
  input.keyDown(' ');
  input.keyUp(' ');
  expect([...input.consumePressed()]).toEqual(['a', 'space']);
  expect([...input.held]).toEqual(['a']);
  // Still held since the first press, so this repeat is no new press, although the earlier ones
  // have been consumed.
  input.keyDown('a');
  expect(input.consumePressed().size).toBe(0);
});

test('an axis wins over the keys until it is removed, and at rest it is no sign of a player', () => {
  const input = new ArcadeInput();
  input.setAxis('steer', 0);
  expect(input.isUsed).toBe(false);
  input.setAxis('steer', -0.5);
  expect(input.isUsed).toBe(true);
  input.keyDown('ArrowRight');
  expect(axisOrKeys(input, 'steer', 'arrowleft', 'arrowright')).toBe(-0.5);
  // The right arrow has been down all along, so it takes over as soon as the axis is gone.
  input.setAxis('steer', null);
  expect(axisOrKeys(input, 'steer', 'arrowleft', 'arrowright')).toBe(1);
});

test('a press reaches one fixed step, also when its own frame has none', () => {
  const steps = new FixedSteps(0.01, 8);
  const seen: number[] = [];
  const run = (dt: number, ...pressed: readonly string[]) =>
    steps.run(dt, new Set(pressed), (keys) => seen.push(keys.size));
  // Half a step: nothing runs and the press has to wait. The next call brings the total to 0.0301,
  // three steps, and only the first may see the key. The odd 0.0001 keeps rounding from losing the
  // third.
  run(0.005, 'space');
  run(0.0251);
  expect(seen).toEqual([1, 0, 0]);
  // A stall is cut to eight steps, and what is left of it is forgotten.
  run(0.5);
  // Just short of a step, so a remainder of 0.001 kept from the stall would show up as a ninth
  // call.
  run(0.009);
  expect(seen).toHaveLength(3 + 8);
});

test('a shuffled bag keeps its members and takes one draw fewer than it has', () => {
  // A fourth draw would get NaN, and one too few would leave a number in the list.
  const draws = [0, 0.5, 0.99];
  const bag = shuffleBag(['a', 'b', 'c', 'd'], () => draws.shift() ?? Number.NaN);
  // d and a change places, then c and b; b stays.
  expect(bag).toEqual(['d', 'c', 'b', 'a']);
  expect(draws).toEqual([]);
});

test('a weighted draw follows the weights and leaves out what weighs nothing', () => {
  const list = [
    { id: 'rare', weight: 1 },
    { id: 'never', weight: 0 },
    { id: 'often', weight: 3 },
  ];
  const draw = (r: number) =>
    drawWeighted(
      list,
      ({ weight }) => weight,
      () => r,
    )?.id;
  // The weights add up to 4, so 'rare' owns the first quarter, its upper end included.
  expect([0, 0.25, 0.2501, 0.9999].map(draw)).toEqual(['rare', 'rare', 'often', 'often']);
});

test('a seed always gives the same numbers', () => {
  // The published first number of this generator for the seed 1.
  expect(seededRandom(1)()).toBeCloseTo(0.6270739405881613, 12);
  expect(lcgRandom(1)()).toBeCloseTo((1664525 + 1013904223) / 2 ** 32, 12);
});

test.each([
  { x: 0.05, value: 0 },
  { x: 0.08, value: 0 },
  { x: -0.8, value: -1 },
  { x: 1, value: 1 },
  { x: 0.44, value: 0.5 ** 1.35 },
])('the steer pad at $x gives $value', ({ x, value }) => {
  // The curve rests up to 0.08 and is full from 0.8; 0.44 lies halfway between, hence 0.5 before
  // the exponent.
  expect(responseCurve(x, STEER_SHAPE)).toBeCloseTo(value, 10);
});

// What the browser reports of a phone that is leaned back by 50 or 130 degrees and then turned by 20 like a
// steering wheel.
test.each([
  { posture: 'sits', screenAngle: 0, rest: [50, 0], left: [46, -22], right: [46, 22] },
  { posture: 'lies', screenAngle: 0, rest: [130, 0], left: [134, 22], right: [134, -22] },
  { posture: 'sits', screenAngle: 90, rest: [0, -50], left: [-15, -48], right: [15, -48] },
  { posture: 'lies', screenAngle: 90, rest: [180, 50], left: [-165, 48], right: [165, 48] },
])('tilt steers both ways for a player who $posture, at $screenAngle°', ({ screenAngle, ...angles }) => {
  // NaN fails both comparisons below, so a missing roll cannot pass unnoticed.
  const roll = ([beta = 0, gamma = 0]: readonly number[]) => rollOf(beta, gamma, screenAngle) ?? Number.NaN;
  const straight = roll(angles.rest);
  expect(rollChange(roll(angles.left), straight)).toBeLessThan(-10);
  expect(rollChange(roll(angles.right), straight)).toBeGreaterThan(10);
});

test.each([
  { wraps: false, distances: [0, -1, 4, 1, 2, 3] },
  { wraps: true, distances: [0, -1, 1, 1, 2, 2] },
])('distances go around a wall, and over the edge if the grid wraps: $wraps', ({ wraps, distances }) => {
  const isOpen = (x: number, y: number) => !(x === 1 && y === 0);
  // Row by row, with -1 for the wall. The upper right cell takes 4 steps through the lower row,
  // but 1 over the left edge.
  expect([...gridDistances(3, 2, [{ x: 0, y: 0 }], isOpen, wraps)]).toEqual(distances);
});

test.each([
  ['THE LONG DARK', 8, ['THE LONG', 'DARK']],
  ['A\nB  ', 8, ['A', 'B  ']],
  ['STARPILLAR', 4, ['STAR', 'PILL', 'AR']],
])('%j wraps at %i columns', (text, columns, lines) => {
  expect(wrapLines(text, columns)).toEqual(lines);
});

test('small pieces', () => {
  // The most it may move is 7 * 0.05 = 0.35; from 0.1 that would overshoot, so it stops at the
  // target.
  expect(slewToward(1, 0, 7, 0.05)).toBeCloseTo(0.65);
  expect(slewToward(0.1, 0, 7, 0.05)).toBe(0);
  expect(mixColor(0x000000, 0xffffff, 0.5)).toBe(0x808080);
  expect([rollScore(0, 100, 0.05), rollScore(99, 100, 0.05)]).toEqual([45, 100]);
  const events = new EventQueue<string>();
  events.push('a');
  expect([events.drain(), events.drain()]).toEqual([['a'], []]);
});

test('a popup makes way for those that are still there, wherever they have risen to', () => {
  const spots = new PopupSpots();
  const place = (x: number) => {
    const spot = { x, y: 100, w: 40, h: 20, life: 1 };
    // `take` moves the spot itself, so its `y` is read afterwards.
    spots.take(spot, -5);
    return spot.y;
  };
  // 39 is less than the width of 40, so the second climbs until it is 20 away, at 80. At -40 the
  // edges merely touch, which counts as free.
  expect([place(0), place(39), place(-40)]).toEqual([100, 80, 100]);
  spots.update(0.5, 20);
  // The three have risen by 10, to 90, 70 and 90. 70 is clear of the first but not of the second,
  // so the new one goes on to 50.
  expect(place(0)).toBe(50);
  spots.update(1, 20);
  expect(place(0)).toBe(100);
});
