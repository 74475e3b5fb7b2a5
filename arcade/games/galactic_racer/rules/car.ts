import { TAU, wrap } from '../../../frame/maths';

/** Accelerations and decelerations are all positive. */
export interface MachineLimits {
  readonly maxSpeed: number;
  readonly accel: number;
  readonly brake: number;
  readonly coast: number;
  /** Lateral grip. */
  readonly latAccel: number;
  readonly yawRateMax: number;
  readonly knockDecay: number;
}

export interface CarState {
  x: number;
  y: number;
  heading: number;
  /** Along the heading, never negative. */
  speed: number;
  /** Knockback: a velocity on top of the driven one, which dies away. */
  kx: number;
  ky: number;
}

export interface CarControls {
  /** From -1 (full left) to 1 (full right). */
  steer: number;
  throttle: boolean;
  brake: boolean;
}

export function newCarState(x = 0, y = 0, heading = 0, speed = 0): CarState {
  return { x, y, heading, speed, kx: 0, ky: 0 };
}

export function wrapAngle(a: number): number {
  return wrap(a + Math.PI, TAU) - Math.PI;
}

export function yawRateLimit(speed: number, limits: MachineLimits): number {
  return Math.min(limits.yawRateMax, limits.latAccel / Math.max(1, speed));
}

export function decayKnock(car: CarState, rate: number, dt: number): void {
  const length = Math.sqrt(car.kx * car.kx + car.ky * car.ky);
  const kept = length > rate * dt ? 1 - (rate * dt) / length : 0;
  car.kx *= kept;
  car.ky *= kept;
}

/** Throttle wins over brake, and cuts a speed above `cap` at once; without it such a speed only decays. */
export function stepCar(
  car: CarState,
  input: Readonly<CarControls>,
  dt: number,
  limits: MachineLimits,
  cap = limits.maxSpeed,
  steerMult = 1,
): void {
  car.heading += input.steer * yawRateLimit(car.speed, limits) * steerMult * dt;
  if (Math.abs(car.heading) > Math.PI) car.heading = wrapAngle(car.heading);

  if (input.throttle) car.speed = Math.min(cap, car.speed + limits.accel * dt);
  else car.speed = Math.max(0, car.speed - (input.brake ? limits.brake : limits.coast) * dt);

  car.x += (Math.cos(car.heading) * car.speed + car.kx) * dt;
  car.y += (Math.sin(car.heading) * car.speed + car.ky) * dt;
  decayKnock(car, limits.knockDecay, dt);
}

/** The part along the heading changes the speed; the part across it becomes knockback. */
export function applyImpulse(car: CarState, ix: number, iy: number, mass: number): void {
  const cos = Math.cos(car.heading);
  const sin = Math.sin(car.heading);
  const sideways = (iy * cos - ix * sin) / mass;
  car.speed = Math.max(0, car.speed + (ix * cos + iy * sin) / mass);
  car.kx -= sin * sideways;
  car.ky += cos * sideways;
}

export function carVelocity(car: CarState, out = { vx: 0, vy: 0 }): { vx: number; vy: number } {
  out.vx = Math.cos(car.heading) * car.speed + car.kx;
  out.vy = Math.sin(car.heading) * car.speed + car.ky;
  return out;
}

/** Moves a car by `d` to the right of a heading. */
export function slide(car: CarState, heading: number, d: number): void {
  car.x -= Math.sin(heading) * d;
  car.y += Math.cos(heading) * d;
}
