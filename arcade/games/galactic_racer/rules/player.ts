/*
 * Moves the player's car through one step and settles what the move causes. Input becomes pedals
 * and a speed cap, the car is stepped, and surface forces, rail contact, recharging, road features
 * and laps follow in that order. All stages work on the shared race state and announce results
 * through `emit`. Later ones read what earlier ones wrote, such as progress and power, so the
 * order matters.
 */
import { countDown } from '../../../frame/maths';
import { RACER_TUNING } from '../tables/tuning';
import { type CarControls, stepCar } from './car';
import type { CircuitNode } from './circuit';
import {
  advanceProgress,
  applyDisplacement,
  driftStep,
  fireBoost,
  hitMine,
  holdAtRail,
  isOnStrip,
  isSlick,
  recharge,
  steerFactor,
  stepFlight,
  stepSlip,
  takePad,
  takeRamp,
} from './driving';
import type { ImpactPoint } from './events';
import type { RacerSim } from './sim';
import type { RacerInput, RacerState } from './state';

const { boost, drift, laps, power, rail, spin } = RACER_TUNING;
/** A slipstream counts in the race statistics above this strength. */
const COUNTED_SLIP = 0.05;

const controls: CarControls = { steer: 0, throttle: false, brake: false };

export function startSpin(state: RacerState): void {
  state.spinT = spin.time;
  state.spinDir = state.random() < 0.5 ? -1 : 1;
  // Counted from the start of the spin, so mines stay harmless for `safeAfter` seconds once it
  // ends.
  state.spinSafeT = spin.time + spin.safeAfter;
  state.emit({ kind: 'spin' });
}

function impactAtCar({ car }: RacerState, direction: 1 | -1, impact: number): ImpactPoint {
  const { x, y, heading } = car;
  return { x, y, nx: direction * Math.cos(heading), ny: direction * Math.sin(heading), impact };
}

/**
 * A press that cannot fire is announced as denied, except during a boost, when it is ignored
 * silently.
 */
function pressBoost(state: RacerState): void {
  if (state.boostReady) {
    fireBoost(state);
    state.stats.boosts++;
    state.emit({ kind: 'boost' });
  } else if (!state.boosting) {
    state.emit({ kind: 'boost_denied' });
  }
}

function stepTimers(state: RacerState, dt: number): void {
  state.boostT = countDown(state.boostT, dt);
  state.bogT = countDown(state.bogT, dt);
  state.spinSafeT = countDown(state.spinSafeT, dt);
  if (stepFlight(state, dt)) state.emit({ kind: 'land', at: impactAtCar(state, 1, state.speedF) });
}

function canDrift(state: RacerState, node: CircuitNode): boolean {
  return !state.airborne && state.spinT <= 0 && !isSlick(node) && state.speedF > drift.minSpeedF;
}

function drive(state: RacerState, input: RacerInput, node: CircuitNode, dt: number): void {
  const { car, topSpeed, machine } = state;
  const drifting = input.brake && Math.abs(input.steer) > drift.minSteer && canDrift(state, node);
  const cap = topSpeed * (state.boosting ? boost.mult : 1) * stepSlip(state, state, dt);
  const spinning = state.spinT > 0;
  if (spinning) {
    state.spinT = countDown(state.spinT, dt);
    car.speed = Math.max(car.speed * (1 - spin.decay * dt), spin.speedFloor * topSpeed);
  }
  if (driftStep(state.drift, drifting, car, topSpeed, state.lat, dt)) {
    state.stats.drifts++;
    state.emit({ kind: 'drift_pay', charge: state.drift.payAmt / drift.payout });
  }
  // Brake with enough steering is the drift gesture, so a drifting car must not brake as well; it
  // coasts, like a spinning one.
  const coasts = spinning || drifting;
  controls.steer = input.steer;
  controls.throttle = input.throttle && !coasts;
  controls.brake = input.brake && !coasts;
  const limits = state.bogT > 0 ? machine.boggedLimits : machine.limits;
  stepCar(car, controls, dt, limits, cap, spinning ? 0 : steerFactor(state, node));
}

function feelSurface(state: RacerState, node: CircuitNode, dt: number): void {
  state.onSlick = isSlick(node) && !state.airborne;
  if (state.airborne) {
    state.magnetPull = state.gustPull = 0;
    return;
  }
  const push = applyDisplacement(state, state.car, node, state.speedF, dt);
  // gustPull still holds the last step's value, so the event marks only the entry into a gust. A
  // flight resets it, so landing in wind announces it again.
  if (state.gustPull === 0 && push.gust !== 0) state.emit({ kind: 'gust' });
  state.magnetPull = push.mag;
  state.gustPull = push.gust;
}

function grindRail(state: RacerState, dt: number): void {
  const impact = state.airborne ? 0 : holdAtRail(state, state, dt);
  state.railGrind = impact > 0;
  if (!state.railGrind) return;
  state.power -= power.grindRate * dt;
  state.emit({ kind: impact > rail.scrapeImpact ? 'bump' : 'grind', at: { ...state.hitPt, impact } });
}

function recordStats(state: RacerState, dt: number): void {
  const { stats } = state;
  stats.topSpeed = Math.max(stats.topSpeed, state.speed);
  if (state.airborne) stats.airTime += dt;
  if (state.railGrind) stats.wallTime += dt;
  if (state.slip > COUNTED_SLIP) stats.slipTime += dt;
}

function meetRoadFeatures(state: RacerState, node: CircuitNode): void {
  const { circuit, prevProgress } = state;
  if (takeRamp(state, node)) {
    // Keeps the full length of the flight, as airT itself runs down.
    state.airT0 = state.airT;
    state.emit({ kind: 'jump' });
  }
  for (const pad of circuit.pads) {
    if (takePad(state, prevProgress, pad, circuit.length)) state.emit({ kind: 'pad' });
  }
  for (const mine of circuit.mines) {
    // A spin started in this loop sets spinSafeT, so it also shields the car from the mines that
    // follow.
    if (state.spinSafeT > 0 || !hitMine(state, prevProgress, mine, circuit.length)) continue;
    state.emit({ kind: 'mine', at: impactAtCar(state, -1, 1) });
    if (state.speedF > spin.atSpeedF) startSpin(state);
  }
}

function countLaps(sim: RacerSim): void {
  // On a track of 1000, a progress of 2050 is lap 3; behind the start line the result is 0 or
  // less. Reversing over the line and crossing it again counts nothing, since `lap` only rises.
  const lap = Math.floor(sim.progress / sim.trackLen) + 1;
  if (lap <= sim.lap) return;
  const t = sim.raceT - sim.lapStartT;
  const best = t < sim.bestLap;
  sim.lapTimes.push(t);
  if (best) sim.fastestLap = t;
  if (best && sim.ghostRec.length > 1) sim.ghost = sim.ghostRec;
  // A new array, not a cleared one: the old recording may just have become the ghost.
  sim.ghostRec = [];
  sim.lapStartT = sim.raceT;
  sim.lap = lap;
  sim.emit({ kind: 'lap', lap });
  sim.emit({ kind: 'lap_time', t, best });
  if (!sim.timeTrial && lap > laps) sim.finish();
}

function explode(state: RacerState): void {
  state.power = 0;
  state.explodeFx = true;
  state.emit({ kind: 'explode' });
  state.endRun();
}

export function stepPlayer(sim: RacerSim, dt: number, input: RacerInput): void {
  // The surface that counts is the one under the car before it moves.
  const { node } = sim.at;
  if (input.boost) pressBoost(sim);
  stepTimers(sim, dt);
  drive(sim, input, node, dt);
  feelSurface(sim, node, dt);
  // takePad and hitMine need the position before this step, so it is saved before progress moves.
  sim.prevProgress = sim.progress;
  advanceProgress(sim, sim.circuit);
  grindRail(sim, dt);
  sim.onStrip = isOnStrip(node, sim.lat);
  if (sim.onStrip) sim.stats.powerGained += recharge(sim, dt);
  recordStats(sim, dt);
  if (!sim.airborne) meetRoadFeatures(sim, node);
  countLaps(sim);
  // Checked after recharging, so power regained in this step can still save a car that the rail
  // drained.
  if (sim.power <= 0) explode(sim);
}
