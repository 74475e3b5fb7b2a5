/** The rules of the road that hold for the player and the rivals alike. */
import { clamp, countDown, wrap } from '../../../frame/maths';
import { type RoadSpot, SURFACE_FLAGS } from '../tables/circuitSpec';
import { RACER_TUNING } from '../tables/tuning';
import { type CarState, slide, wrapAngle } from './car';
import type { CircuitNode, RacerCircuit } from './circuit';
import { hitWall } from './collisions';
import type { DriftState, Racer } from './racer';
import type { RacerState } from './state';

const { boost, drift: DRIFT, gust, hazard, power, ramp, slip, steer } = RACER_TUNING;

function flaggedSide(flags: number, left: number, right: number): number {
  if (flags & left) return -1;
  return flags & right ? 1 : 0;
}

/** Each of these is -1 for the left side of the road, 1 for the right, and 0 for neither. */
export const stripSide = (flags: number) => flaggedSide(flags, SURFACE_FLAGS.stripL, SURFACE_FLAGS.stripR);
export const magnetSide = (flags: number) => flaggedSide(flags, SURFACE_FLAGS.magnetL, SURFACE_FLAGS.magnetR);
export const gustSide = (flags: number) => flaggedSide(flags, SURFACE_FLAGS.gustL, SURFACE_FLAGS.gustR);

export function isSlick(node: CircuitNode): boolean {
  return (node.flags & SURFACE_FLAGS.slick) !== 0;
}

export function isOnStrip(node: CircuitNode, lat: number): boolean {
  return stripSide(node.flags) * lat > hazard.stripLat;
}

export function steerFactor(racer: Racer, node: CircuitNode): number {
  const slick = isSlick(node) ? steer.slickMult : 1;
  return slick * (racer.airborne ? steer.airMult : 1) * (racer.drifting ? steer.driftMult : 1);
}

export function fireBoost(racer: Racer): void {
  racer.power -= power.boostCost;
  racer.boostT = boost.time;
}

/** Returns the power that was added. */
export function recharge(racer: Racer, dt: number): number {
  const gained = Math.min(power.max - racer.power, power.stripRate * dt);
  racer.power += gained;
  return gained;
}

const push = { mag: 0, gust: 0 };

/** Magnets and wind push a car sideways. The returned record is reused by the next call. */
export function applyDisplacement(
  state: RacerState,
  car: CarState,
  node: CircuitNode,
  speedF: number,
  dt: number,
): Readonly<typeof push> {
  const windFrom = gustSide(node.flags);
  push.mag = magnetSide(node.flags);
  push.gust = windFrom === 0 ? 0 : -windFrom * state.gustEnvelope();
  const byMagnet = -push.mag * hazard.magnet * (hazard.magnetBase + speedF);
  const byWind = push.gust * gust.force * (gust.base + speedF);
  slide(car, node.heading, (byMagnet + byWind) * dt);
  return push;
}

function towFrom(leader: Racer, car: CarState, halfWidth: number): number {
  if (leader.car === car || leader.airborne) return 0;
  const dx = leader.car.x - car.x;
  const dy = leader.car.y - car.y;
  const cos = Math.cos(car.heading);
  const sin = Math.sin(car.heading);
  const along = dx * cos + dy * sin;
  if (along < slip.minDist || along > slip.dist) return 0;
  if (Math.abs(dy * cos - dx * sin) > slip.lat * halfWidth) return 0;
  if (Math.abs(wrapAngle(leader.car.heading - car.heading)) > slip.align) return 0;
  return 1 - (along - slip.minDist) / (slip.dist - slip.minDist);
}

/** The best tow that any other car gives, from 0 to 1. */
export function slipFor(state: RacerState, car: CarState, halfWidth: number): number {
  let best = towFrom(state, car, halfWidth);
  for (const rival of state.rivals) {
    if (!rival.out) best = Math.max(best, towFrom(rival, car, halfWidth));
  }
  return best;
}

/** Moves a racer's slipstream toward the tow that it has. Returns the factor on its top speed. */
export function stepSlip(state: RacerState, racer: Racer, dt: number): number {
  const target = racer.speedF >= slip.minSpeedF ? slipFor(state, racer.car, racer.at.node.halfWidth) : 0;
  racer.slip = clamp(target, racer.slip - slip.fade * dt, racer.slip + slip.build * dt);
  return 1 + (slip.mult - 1) * racer.slip;
}

/** A drift trades speed for charge, and pays it back on release. Returns whether it paid. */
export function driftStep(
  drift: DriftState,
  on: boolean,
  car: CarState,
  top: number,
  lat: number,
  dt: number,
): boolean {
  const pays = !on && drift.charge >= DRIFT.minCharge && Math.abs(lat) <= DRIFT.payLatMax;
  if (on) car.speed = Math.max(car.speed - DRIFT.drag * dt, DRIFT.speedFloor * top);
  if (pays) {
    drift.payAmt = DRIFT.payout * drift.charge;
    drift.payT = DRIFT.payTime;
    car.speed = Math.min(boost.mult * top, car.speed + drift.payAmt);
  }
  drift.charge = on ? Math.min(DRIFT.chargeMax, drift.charge + DRIFT.chargeRate * dt) : 0;
  drift.on = on;
  drift.payT = countDown(drift.payT, dt);
  return pays;
}

/** Locates the car after a move, and carries its progress along, across the start line too. */
export function advanceProgress(racer: Racer, circuit: RacerCircuit): void {
  const { length } = circuit;
  racer.relocate(circuit);
  racer.progress += wrap(racer.at.s - racer.progress + length / 2, length) - length / 2;
}

/** Whether driving from progress `a` to `b` passes the lap distance `s`, on whatever lap. */
export function crossed(a: number, b: number, s: number, lapLength: number): boolean {
  const next = s + Math.ceil((a - s) / lapLength) * lapLength;
  return next > a && next <= b;
}

function ranOver(racer: Racer, from: number, spot: RoadSpot, reach: number, lapLength: number): boolean {
  if (Math.abs(racer.lat - spot.lat) >= reach) return false;
  return crossed(from, racer.progress, spot.at * lapLength, lapLength);
}

/** `from` is the progress before this step. Returns whether the pad was taken. */
export function takePad(racer: Racer, from: number, pad: RoadSpot, lapLength: number): boolean {
  if (!ranOver(racer, from, pad, hazard.padLat, lapLength)) return false;
  racer.car.speed = Math.min(boost.mult * racer.topSpeed, racer.speed + hazard.padBoost);
  return true;
}

/** `from` is the progress before this step. Returns whether the mine was hit. */
export function hitMine(racer: Racer, from: number, mine: RoadSpot, lapLength: number): boolean {
  if (!ranOver(racer, from, mine, hazard.mineLat, lapLength)) return false;
  racer.power -= power.mineHit;
  racer.car.speed *= hazard.mineSlow;
  return true;
}

/** For a car on the ground. Returns whether it jumped. */
export function takeRamp(racer: Racer, node: CircuitNode): boolean {
  if (!(node.flags & SURFACE_FLAGS.ramp) || racer.landCd > 0 || racer.speedF <= ramp.minSpeedF) return false;
  racer.airT = ramp.airBase + ramp.airGain * racer.speedF;
  return true;
}

/** Returns whether the car landed in this step. */
export function stepFlight(racer: Racer, dt: number): boolean {
  racer.landCd = countDown(racer.landCd, dt);
  if (!racer.airborne) return false;
  racer.airT = countDown(racer.airT, dt);
  if (racer.airborne) return false;
  racer.landCd = ramp.landCd;
  racer.car.speed *= ramp.landSpeed;
  return true;
}

/** Holds a car inside the rails and returns the impact; `state.hitPt` then says where it was. */
export function holdAtRail(state: RacerState, racer: Racer, dt: number): number {
  const impact = hitWall(racer.car, racer.machine, racer.at, dt, state.hitPt);
  if (impact > 0) racer.relocate(state.circuit);
  return impact;
}
