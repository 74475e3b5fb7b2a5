/*
 * Checks the chase camera's projection and the road sampler's segments against real circuits.
 * `lookFrom` places a car on a circuit, points a camera of fixed size at it and walks the road
 * once; the tests then examine the result. They cover screen positions, the far-first order and
 * the cutting of segments at colour changes.
 */
import { expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { RacerSim } from '../rules/sim';
import { ChaseCamera } from './camera';
import { RoadSampler } from './roadSamples';

function lookFrom(race: number, s: number) {
  const sim = new RacerSim({ race });
  sim.placeOnGrid(sim.circuit, s, 0);
  const camera = new ChaseCamera();
  camera.resize(400, 500, 0.35, 0.88, 0.74, 26);
  camera.follow(sim.car);
  return { sim, camera, segments: new RoadSampler().walk(camera, sim.circuit, sim.at.s) };
}

test('the car is at its line on the screen, and a raised camera moves the ground down', () => {
  const { sim, camera } = lookFrom(1, 0);
  const { x, y } = camera.projectPoint(sim.car.x, sim.car.y);
  // The car is at half of the width 400 and at 0.88 of the height 500.
  expect([x, y, camera.screenX(26, 34)].map(Math.round)).toEqual([200, 440, 348]);
  camera.lift(0.5);
  expect(camera.groundY(34)).toBeCloseTo(572.5);
});

test('the shortest circuit is drawn once, far segments first', () => {
  const { sim, segments } = lookFrom(5, 0);
  // Keeps segments that start at or before arc 40 and end beyond it: 38 to 43 passes, as 5 > 2. A
  // second lap would add another.
  const ahead = segments.filter(
    ({ arc, next }) => arc <= 40 && sim.circuit.forward(arc, next.arc) > 40 - arc,
  );
  const depths = segments.map(({ depth, next }) => depth + next.depth);
  expect(ahead).toHaveLength(1);
  expect(at(depths, 0)).toBe(Math.max(...depths));
});

test.each([860.3, 871.9, 2280])('seen from %f, no segment runs across a change of stripe or surface', (s) => {
  const { sim, segments } = lookFrom(1, s);
  const { circuit } = sim;
  const overruns = segments.map(({ arc, next }) => circuit.forward(arc, next.arc) - circuit.nextChange(arc));
  // Guards the next check, since the maximum of an empty list is -Infinity and would pass.
  expect(segments.length).toBeGreaterThan(20);
  // The sampler steps 0.05 past a seam on purpose; the rest allows for rounding.
  expect(Math.max(...overruns)).toBeLessThan(0.051);
});
