/** How fast a rival wants to go, and when it boosts and drifts. */
import { clamp, countDown } from '../../../frame/maths';
import { RACER_TUNING } from '../tables/tuning';
import type { RacerCircuit } from './circuit';
import { driftStep, fireBoost, stepSlip } from './driving';
import type { RivalState } from './racer';
import type { RacerState } from './state';

const { rival: RIVAL, cycle, boost, power } = RACER_TUNING;

/** The fraction of top speed that a rival without skill aims for on a straight. */
export const paceAtGain = (gain: number) => RIVAL.basePace + cycle.paceSpan * gain;
/** The fraction of the possible cornering speed that a rival aims for. */
export const marginAtGain = (gain: number) => RIVAL.curveMargin + cycle.marginSpan * gain;

/** Infinite on a straight. */
function radiusAt(circuit: RacerCircuit, s: number): number {
  return 1 / Math.abs(circuit.nodeAtS(s).curvature);
}

function tightestRadius(circuit: RacerCircuit, s: number, look: number): number {
  let radius = Infinity;
  for (let n = 1; n <= RIVAL.lookSteps; n++) {
    radius = Math.min(radius, radiusAt(circuit, s + (look * n) / RIVAL.lookSteps));
  }
  return radius;
}

/** The highest speed from which the brakes still get the rival through every corner in sight. */
function brakingLimit(state: RacerState, rival: RivalState): number {
  const { latAccel, brake } = rival.machine.limits;
  const look = clamp(rival.speed * RIVAL.lookTime, RIVAL.lookMin, RIVAL.lookMax);
  const grip = latAccel * marginAtGain(state.cycleGain) ** 2;
  let limit = Infinity;
  for (let n = 1; n <= RIVAL.lookSteps; n++) {
    const d = (look * n) / RIVAL.lookSteps;
    limit = Math.min(limit, Math.sqrt(grip * radiusAt(state.circuit, rival.at.s + d) + 2 * brake * d));
  }
  return limit;
}

function rubberBand(playerLead: number): number {
  if (playerLead > RIVAL.catchGap) return RIVAL.catchMult;
  return playerLead < RIVAL.easeGap ? RIVAL.easeMult : 1;
}

function startsBoost(state: RacerState, rival: RivalState, target: number, dt: number): boolean {
  const chance = cycle.boostSpan * state.cycleGain;
  if (chance <= 0 || state.lap <= 1 || rival.airborne || rival.boosting || rival.boostCd > 0) return false;
  if (rival.power < Math.max(power.boostMin, RIVAL.boostFloor)) return false;
  const radius = tightestRadius(state.circuit, rival.at.s, RIVAL.boostClear);
  return Math.sqrt(rival.machine.limits.latAccel * radius) >= target && state.random() < chance * dt;
}

/** Steps the rival's slipstream and boost, and returns the speed that it aims for. */
export function choosePace(state: RacerState, rival: RivalState, dt: number): number {
  const cruise = rival.topSpeed * (paceAtGain(state.cycleGain) + rival.def.skill);
  const target =
    Math.min(cruise, brakingLimit(state, rival)) *
    rubberBand(state.progress - rival.progress) *
    stepSlip(state, rival, dt);
  rival.boostCd = countDown(rival.boostCd, dt);
  rival.boostT = countDown(rival.boostT, dt);
  if (startsBoost(state, rival, target, dt)) {
    fireBoost(rival);
    rival.boostCd = RIVAL.boostCd;
  }
  return rival.boosting ? target * boost.mult : target;
}

function startsDrift(state: RacerState, rival: RivalState, dt: number): boolean {
  const chance = cycle.driftSpan * state.cycleGain;
  if (chance <= 0 || rival.airborne || rival.driftCd > 0 || rival.speedF <= RIVAL.driftMinSpeedF)
    return false;
  const radius = tightestRadius(state.circuit, rival.at.s, RIVAL.driftLook);
  return radius < RIVAL.driftRadius && state.random() < chance * dt;
}

export function stepRivalDrift(state: RacerState, rival: RivalState, dt: number): void {
  rival.driftCd = countDown(rival.driftCd, dt);
  if (rival.driftT > 0) {
    rival.driftT = rival.airborne || rival.stunT > 0 ? 0 : countDown(rival.driftT, dt);
    if (rival.driftT === 0) rival.driftCd = RIVAL.driftCd;
  } else if (startsDrift(state, rival, dt)) {
    rival.driftT = RIVAL.driftHold;
  }
  driftStep(rival.drift, rival.driftT > 0, rival.car, rival.topSpeed, rival.lat, dt);
}
