/*
 * Pins the car physics with worked numbers: limits derived from ratings, speed above the cap, a
 * rail hit and a collision between two machines. Cars are set up by hand and stepped or collided
 * directly, without a race state.
 */
import { expect, test } from 'vitest';
import { HULL_POINTS } from '../tables/machines';
import { type CarState, newCarState, stepCar } from './car';
import { bounce, hitWall } from './collisions';
import { hullOverlap, newPlacedHull, placeHull } from './hull';
import { deriveMachine } from './machine';

const DT = 1 / 120;
const stock = deriveMachine('stockwork');

test.each([
  ['thin_whistle', [162, 40, 136.5, 123.2, 0.7, 5.14, -0.68]],
  ['slaghammer', [129, 34, 130, 96.8, 1.5, 6.95, -0.72]],
  ['no such machine', [140, 40, 136.5, 110, 1.1, 5.23, -0.7]],
])('the ratings of %s become its limits', (id, expected) => {
  const { limits, mass, reach, tailF } = deriveMachine(id);
  const values = [limits.maxSpeed, limits.accel, limits.brake, limits.latAccel, mass, reach, tailF];
  expect(values.map((value) => Number(value.toFixed(2)))).toEqual(expected);
});

// Each case starts at 180 with a cap of 140 and runs for 0.1 s. Throttle wins when both pedals are
// down; braking takes off 136.5 * 0.1 = 13.65.
test.each([
  ['throttle cuts it to the cap', { throttle: true, brake: true }, 140],
  ['coasting keeps it', { throttle: false, brake: false }, 177.4],
  ['braking sheds it', { throttle: false, brake: true }, 166.35],
])('with speed above the cap, %s', (_, pedals, speed) => {
  const car = newCarState(0, 0, 0, 180);
  stepCar(car, { steer: 0, ...pedals }, 0.1, stock.limits);
  expect(car.speed).toBeCloseTo(speed);
});

test('a car that drives into the rail is pushed out and thrown back; a slow one is carried along', () => {
  // The road runs along x, so a car's y is its offset from the centreline and the rail is at 26.
  const node = { s: 0, x: 0, y: 0, heading: 0, curvature: 0, halfWidth: 26, flags: 0 };
  const location = { i: 0, s: 0, offset: 25, lat: 25 / 26, node };
  const hitPt = { x: 0, y: 0, nx: 0, ny: 0 };
  const fast = newCarState(0, 25, Math.PI / 6, 140);
  expect(hitWall(fast, stock, location, DT, hitPt)).toBeCloseTo(0.495);
  expect(fast.y).toBeCloseTo(23.48);
  expect(fast.ky).toBeLessThan(0);

  // Heading along the rail gives no impact, but the contact still lifts the speed from 10 to 35.
  const slow = newCarState(0, 25, 0, 10);
  expect(hitWall(slow, stock, location, DT, hitPt)).toBe(0);
  expect(slow.speed).toBe(35);
});

test('a heavy car that rams a light one from behind parts from it and keeps the momentum', () => {
  const [heavy, light] = [deriveMachine('slaghammer'), deriveMachine('thin_whistle')];
  const [a, b] = [newCarState(0, 0, 0, 120), newCarState(8, 0, 0, 50)];
  const contact = { nx: 0, ny: 0, depth: 0 };
  function placed(car: CarState, { noseLen, halfWid, hull }: typeof heavy) {
    const points = newPlacedHull();
    placeHull(points, car.x, car.y, car.heading, noseLen, halfWid, hull);
    return points;
  }
  const overlap = () => hullOverlap(placed(a, heavy), placed(b, light), HULL_POINTS, a.x, 0, b.x, 0, contact);

  expect(overlap()).toBe(true);
  expect(bounce(a, heavy, b, light, contact)).toBeCloseTo(0.5);
  // Before the hit it is 1.5 * 120 + 0.7 * 50 = 215. The closing speed of 70 comes back as a
  // parting speed of 30.8.
  expect(1.5 * a.speed + 0.7 * b.speed).toBeCloseTo(215);
  expect(b.speed - a.speed).toBeCloseTo(30.8);
  // hullOverlap rejects only a negative depth, so hulls that just touch would still count; the
  // nudge opens a gap.
  b.x += 0.01;
  expect(overlap()).toBe(false);
});
