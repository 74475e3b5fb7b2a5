import { clamp } from '../../../frame/maths';
import { RACER_TUNING } from '../tables/tuning';
import { applyImpulse, type CarState, carVelocity } from './car';
import type { TrackLocation } from './circuit';
import { type HullContact, hullSupport } from './hull';
import type { RacerMachine } from './machine';

/** Where a car touched the rail; the normal points into the road. */
export interface HitPoint {
  x: number;
  y: number;
  nx: number;
  ny: number;
}

const { rail, contact: carContact, maxSpeed: FULL_IMPACT_SPEED } = RACER_TUNING;
const velocity = { vx: 0, vy: 0 };

function speedAlong(car: CarState, nx: number, ny: number): number {
  carVelocity(car, velocity);
  return velocity.vx * nx + velocity.vy * ny;
}

function restitution(impact: number, surface: typeof rail | typeof carContact): number {
  return clamp(surface.restBase + impact * surface.restGain, 0, surface.restMax);
}

/** Keeps a car inside the rails. Returns the impact: 0 unless the car was moving into the rail. */
export function hitWall(
  car: CarState,
  machine: RacerMachine,
  { offset, node }: TrackLocation,
  dt: number,
  hitPt: HitPoint,
): number {
  const side = offset >= 0 ? 1 : -1;
  const ox = -side * Math.sin(node.heading);
  const oy = side * Math.cos(node.heading);
  const toRail = node.halfWidth - side * offset;
  const depth = hullSupport(car.heading, machine.noseLen, machine.halfWid, ox, oy, machine.hull) - toRail;
  if (depth <= 0) return 0;

  car.x -= ox * depth;
  car.y -= oy * depth;
  hitPt.x = car.x + ox * toRail;
  hitPt.y = car.y + oy * toRail;
  hitPt.nx = -ox;
  hitPt.ny = -oy;
  car.speed = Math.max(car.speed * (1 - rail.speedDecay * dt), rail.speedFloor * machine.limits.maxSpeed);

  const closing = speedAlong(car, ox, oy);
  if (closing <= 0) return 0;
  const impact = closing / FULL_IMPACT_SPEED;
  const impulse = (1 + restitution(impact, rail)) * closing * machine.mass;
  applyImpulse(car, -ox * impulse, -oy * impulse, machine.mass);
  return impact;
}

/** Parts two overlapping cars; the lighter one moves further. Returns the impact: 0 unless they were closing. */
export function bounce(
  carA: CarState,
  machineA: RacerMachine,
  carB: CarState,
  machineB: RacerMachine,
  { nx, ny, depth }: HullContact,
): number {
  const inverseMass = 1 / machineA.mass + 1 / machineB.mass;
  const shiftA = depth / inverseMass / machineA.mass;
  const shiftB = depth / inverseMass / machineB.mass;
  carA.x -= nx * shiftA;
  carA.y -= ny * shiftA;
  carB.x += nx * shiftB;
  carB.y += ny * shiftB;

  const closing = speedAlong(carA, nx, ny) - speedAlong(carB, nx, ny);
  if (closing <= 0) return 0;
  const impact = closing / FULL_IMPACT_SPEED;
  const impulse = ((1 + restitution(impact, carContact)) * closing) / inverseMass;
  applyImpulse(carA, -nx * impulse, -ny * impulse, machineA.mass);
  applyImpulse(carB, nx * impulse, ny * impulse, machineB.mass);
  return impact;
}
