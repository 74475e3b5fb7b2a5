/** A scripted driver: follows the centreline, brakes for the bends, and leaves it only for strips and mines. */
import { clamp } from '../../frame/maths';
import { wrapAngle, yawRateLimit } from './rules/car';
import { steerFactor, stripSide } from './rules/driving';
import type { RacerInput, RacerState } from './rules/state';
import { RACER_TUNING } from './tables/tuning';

export const NO_INPUT: RacerInput = { steer: 0, throttle: false, brake: false, boost: false, anyKey: false };

const CORNER = { look: 200, step: 8, grip: 1.05, braking: 0.4, overshoot: 6 };
const STEER = { lead: 0.12, lineGain: 0.45, maxAngle: 0.3, gain: 7 };
const STRIP = { below: 85, look: 70, lat: 0.66 };
const MINE = { look: 110, clearance: 0.36 };
const BOOST = { abovePower: 60, clearRoad: 1.5 };

/** Brakes gently, because braking while steering is a drift, which sheds less speed. */
function safeSpeed({ circuit, at, limits }: RacerState): number {
  let speed = Infinity;
  for (let d = 0; d <= CORNER.look; d += CORNER.step) {
    const radius = 1 / Math.abs(circuit.nodeAtS(at.s + d).curvature);
    const squared = CORNER.grip * limits.latAccel * radius + 2 * CORNER.braking * limits.brake * d;
    speed = Math.min(speed, Math.sqrt(squared));
  }
  return speed;
}

function chooseLine({ circuit, at, power }: RacerState): number {
  const strip = stripSide(circuit.nodeAtS(at.s + STRIP.look).flags);
  const line = power < STRIP.below ? strip * STRIP.lat : 0;
  const mine = circuit.mines.find(
    (spot) =>
      circuit.forward(at.s, spot.at * circuit.length) < MINE.look &&
      Math.abs(spot.lat - line) < MINE.clearance,
  );
  return mine ? mine.lat - Math.sign(mine.lat) * MINE.clearance : line;
}

/** The steering that takes the car to a line across the road and holds it there. */
export function steerForLine(state: RacerState, line: number): number {
  const { circuit, at, speed } = state;
  const bend = circuit.nodeAtS(at.s + speed * STEER.lead).curvature * speed;
  const wanted = clamp((line - at.lat) * STEER.lineGain, -STEER.maxAngle, STEER.maxAngle);
  const yawRate = bend + wrapAngle(wanted - state.relHeading) * STEER.gain;
  return clamp(yawRate / (yawRateLimit(speed, state.limits) * steerFactor(state, at.node)), -1, 1);
}

/** The input for the next step. It leaves menus and cards to its caller. */
export function botInput(state: RacerState): RacerInput {
  if (state.phase === 'countdown') return { ...NO_INPUT, boost: state.phaseT < RACER_TUNING.launch.window };
  if (state.phase !== 'race') return NO_INPUT;
  const limit = safeSpeed(state);
  return {
    steer: steerForLine(state, chooseLine(state)),
    throttle: state.speed < limit,
    brake: state.speed > limit + CORNER.overshoot,
    boost: state.boostReady && state.power > BOOST.abovePower && limit > BOOST.clearRoad * state.topSpeed,
    anyKey: false,
  };
}
