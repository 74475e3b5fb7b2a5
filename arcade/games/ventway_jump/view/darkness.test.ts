import { expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { botSteer } from '../bot';
import { VentwaySim } from '../rules/sim';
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

test('the dark is announced while the light goes', () => {
  const sim = new VentwaySim(seededRandom(8));
  while (!sim.dead && !sim.drain().some((event) => event.type === 'band' && event.dark)) {
    sim.tick(1 / 60, botSteer(sim));
  }
  expect(sim.bonus).toBeGreaterThan(0);
  expect(darkness(-sim.dy)).toBeCloseTo(0.5, 1);
});
