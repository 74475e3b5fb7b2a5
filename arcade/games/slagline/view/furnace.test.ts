import { expect, test } from 'vitest';
import { SlaglineSim } from '../rules/sim';
import { Furnace } from './furnace';

test.each([
  { poured: [16, 17], lift: [2, 2, 2] },
  { poured: [15, 17], lift: [2, 2, 1] },
])('after rows $poured are poured, the lowest rows fall from where they were', ({ poured, lift }) => {
  const sim = new SlaglineSim();
  const furnace = new Furnace();
  sim.pourRows = poured;
  furnace.startDrains(sim);
  furnace.startSettling();
  expect(furnace.lift.slice(-3)).toEqual(lift);
});
