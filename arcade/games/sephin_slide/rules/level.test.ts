/*
 * Pins down the compiled seas, the lookup of ground and the cycle of a vent by numbers. A change
 * to the sea tables, the builder or the gem quota can show up here as a different length or count.
 */
import { expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { SEAS } from '../tables/seas';
import { compileSea } from './level';
import { SeaBuilder } from './seaBuilder';
import { groundUnder, ventPhase } from './terrain';

test.each([
  // sea, difficulty, length, then gems, quota, spikes, bars and vents
  [0, 0, 8.69, [10, 6, 0, 0, 0]],
  [0, 0.44, 10.66, [11, 7, 0, 0, 1]],
  [1, 0, 9.11, [8, 5, 0, 1, 0]],
  [1, 0.44, 10.78, [9, 6, 1, 3, 0]],
  [2, 0, 7.07, [8, 5, 4, 1, 0]],
  [2, 0.44, 9.08, [10, 6, 4, 1, 1]],
  [3, 0, 7.78, [7, 5, 2, 1, 1]],
  [3, 0.22, 9.77, [8, 5, 2, 1, 3]],
  [3, 0.44, 9.84, [8, 5, 3, 1, 3]],
  [4, 0, 8.96, [7, 5, 1, 2, 1]],
  [4, 0.44, 11.12, [8, 5, 3, 2, 2]],
])('sea %i at difficulty %f is %f long and holds %j', (index, d, length, counts) => {
  const { worldW, gems, need, spikes, bars, vents } = compileSea(at(SEAS, index), d);
  expect(worldW).toBeCloseTo(length, 2);
  expect([gems.length, need, spikes.length, bars.length, vents.length]).toEqual(counts);
});

test('the later segment wins a shared end; gaps and broken floes have no ground', () => {
  // A unit is 0.62 long, so the ramp falls 0.31 between 0.62 and 1.24, a slope of 0.5, and the gap
  // runs to 1.86. The gap adds no segment, which puts the floe at index 2.
  const { segs } = new SeaBuilder(0.5, 0).flat(1).ramp(1, 0.31).gap(1).frail(1);
  expect(groundUnder(segs, 0.62)).toMatchObject({ y: 0.5, slope: expect.closeTo(0.5) });
  expect(groundUnder(segs, 1.5)).toBeNull();
  expect(groundUnder(segs, 2)?.y).toBeCloseTo(0.81);
  at(segs, 2).broken = true;
  expect(groundUnder(segs, 2)).toBeNull();
});

test.each([
  [0.5, 0, 0],
  [0.7, 0.5, 0],
  [0.89, 1, 1],
  [1.1, 0, 0],
])('at %f of its cycle a vent warns %f and blows %f', (part, warn, up) => {
  // With phase 0.25 and period 2, part 0.5 is reached at t = 0.5, as 0.5 / 2 + 0.25 = 0.5.
  const vent = { x: 0, y: 0, phase: 0.25, period: 2, lethal: true };
  expect(ventPhase(vent, 2 * (part - 0.25))).toEqual({ warn: expect.closeTo(warn), up: expect.closeTo(up) });
});
