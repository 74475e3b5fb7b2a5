/*
 * Runs the rival cars: one launch boost at GO, then one step per race tick for each rival still
 * in. A step sets pace, drift and line, turns them into controls for the car model, and only then
 * moves progress and applies what the track does at the new place. Power is the shared stake: the
 * rail takes it, strips can restore it, and a rival left with none is retired and skipped from
 * then on.
 */
import { clamp, countDown } from '../../../frame/maths';
import { RACER_TUNING } from '../tables/tuning';
import { type CarControls, stepCar, wrapAngle } from './car';
import {
  advanceProgress,
  applyDisplacement,
  hitMine,
  holdAtRail,
  isOnStrip,
  recharge,
  steerFactor,
  stepFlight,
  takePad,
  takeRamp,
} from './driving';
import type { RivalState } from './racer';
import { chooseLine } from './rivalLine';
import { choosePace, stepRivalDrift } from './rivalPace';
import type { RacerState } from './state';

const { rival: RIVAL, contact, cycle, launch, power } = RACER_TUNING;
/** Up to this far above its target speed a rival coasts instead of braking. */
const COAST_BAND = 3;
/** The share of the launch that owes nothing to skill. */
const LAUNCH_BASE = 0.6;

/**
 * One record serves the whole field. drive() overwrites all three fields before stepCar reads
 * them, so nothing may rely on it between rivals.
 */
const controls: CarControls = { steer: 0, throttle: false, brake: false };

/** In the first cup the gain is 0, and so is the launch. */
export function launchRivals(state: RacerState): void {
  const strength = launch.rivalMax * state.cycleGain * cycle.launchSpan;
  for (const rival of state.rivals) {
    if (!rival.out) rival.car.speed += strength * (LAUNCH_BASE + RIVAL.launchSkill * rival.def.skill);
  }
}

/**
 * Cuts an overdrawn power back to 0. The out flag makes stepRivals pass over the rival afterwards.
 */
export function retireIfDrained(state: RacerState, rival: RivalState): void {
  if (rival.power > 0) return;
  rival.power = 0;
  rival.out = true;
  state.emit({ kind: 'rival_out', name: rival.def.name });
}

function steerToward(rival: RivalState, line: number): number {
  const relHeading = wrapAngle(rival.car.heading - rival.at.node.heading);
  // The sideways gap to the line becomes a wanted angle to the road, capped at relMax. The
  // steering then closes the difference from the present angle.
  const wanted = clamp((line - rival.lat) * RIVAL.lineGain, -RIVAL.relMax, RIVAL.relMax);
  return clamp((wanted - relHeading) * RIVAL.steerGain, -1, 1) * (rival.stunT > 0 ? contact.stunSteer : 1);
}

function drive(state: RacerState, rival: RivalState, dt: number): void {
  const { node } = rival.at;
  const target = choosePace(state, rival, dt);
  stepRivalDrift(state, rival, dt);
  const line = chooseLine(state, rival, dt);
  rival.stunT = countDown(rival.stunT, dt);
  controls.steer = steerToward(rival, line);
  controls.throttle = !rival.drifting && rival.speed < target;
  // With a target of 100 it accelerates below 100, coasts up to 103 and brakes above that. A
  // drifting rival does neither.
  controls.brake = !rival.drifting && rival.speed > target + COAST_BAND;
  stepCar(rival.car, controls, dt, rival.machine.limits, target, steerFactor(rival, node));
  if (!rival.airborne) applyDisplacement(state, rival.car, node, rival.speedF, dt);
}

function stepRival(state: RacerState, rival: RivalState, dt: number): void {
  const { circuit } = state;
  // Taken before the car advances, so that pads and mines are tested with both the old and the new
  // progress.
  const from = rival.progress;
  rival.contactCd = countDown(rival.contactCd, dt);
  stepFlight(rival, dt);
  drive(state, rival, dt);
  advanceProgress(rival, circuit);

  // Fixed before takeRamp, so pads and mines use the same answer even if the ramp changes the
  // flight.
  const grounded = !rival.airborne;
  if (grounded) {
    if (holdAtRail(state, rival, dt) > 0) rival.power -= power.grindRate * dt;
    takeRamp(rival, rival.at.node);
    for (const pad of circuit.pads) takePad(rival, from, pad, circuit.length);
  }
  if (isOnStrip(rival.at.node, rival.lat)) recharge(rival, dt);
  if (grounded) for (const mine of circuit.mines) hitMine(rival, from, mine, circuit.length);
  // Comes last, so that a recharge in this step can still save a rival that the rail has drained.
  retireIfDrained(state, rival);
}

export function stepRivals(state: RacerState, dt: number): void {
  for (const rival of state.rivals) if (!rival.out) stepRival(state, rival, dt);
}
