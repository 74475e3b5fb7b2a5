/** Where across the road a rival wants to be. A line is a lateral position in half widths. */
import { clamp, countDown } from '../../../frame/maths';
import { RACER_TUNING } from '../tables/tuning';
import type { RacerCircuit } from './circuit';
import { gustSide, isOnStrip, stripSide } from './driving';
import { hullSupport } from './hull';
import type { RivalState } from './racer';
import type { RacerState } from './state';

const { rival: RIVAL, cycle, contact } = RACER_TUNING;
/** Radians per second; each grid slot weaves a little faster than the one before. */
const WEAVE = { rate: 0.6, perSlot: 0.1 };
/** A rival stays on a strip until it has this much power. */
const RECHARGED = 98;
const ATTACK = { along: contact.along * 1.4, lat: 0.55, wobble: 0.35 };
/** Even the narrowest road leaves this much of a line. */
const MIN_LINE_ROOM = 0.08;

function seekStripOrPad(circuit: RacerCircuit, rival: RivalState, line: number): number {
  const { node, s, lat } = rival.at;
  if (rival.power < RECHARGED && isOnStrip(node, lat)) return stripSide(node.flags) * RIVAL.stripLat;
  if (rival.power < RIVAL.stripSeek) {
    const side = stripSide(circuit.nodeAtS(s + RIVAL.stripLook).flags);
    return side === 0 ? line : side * RIVAL.stripLat;
  }
  for (const pad of circuit.pads) {
    const isNear = circuit.forward(s, pad.at * circuit.length) <= RIVAL.padLook;
    if (isNear && Math.abs(pad.lat - line) <= RIVAL.padLat) return pad.lat;
  }
  return line;
}

/** The shift of the line that dodges the mines ahead and leans into the wind. */
function hazardShift(circuit: RacerCircuit, { at }: RivalState): number {
  let shift = gustSide(circuit.nodeAtS(at.s + RIVAL.gustLook).flags) * RIVAL.gustLean;
  for (const mine of circuit.mines) {
    const beside = at.lat - mine.lat;
    const isNear = circuit.forward(at.s, mine.at * circuit.length) <= RIVAL.mineLook;
    if (isNear && Math.abs(beside) < RIVAL.mineClear) shift += RIVAL.mineClear * (beside >= 0 ? 1 : -1);
  }
  return shift;
}

function startsAttack(state: RacerState, rival: RivalState, dt: number): boolean {
  if (rival.atkT > 0 || rival.atkCd > 0) return false;
  if (Math.abs(state.progress - rival.progress) >= ATTACK.along) return false;
  if (Math.abs(rival.lat - state.lat) >= ATTACK.lat) return false;
  return state.random() < rival.def.aggr * RIVAL.aggrMult * (1 + cycle.aggrSpan * state.cycleGain) * dt;
}

/** An attack is a wobble that warns the player, and then a ram. */
function stepAttack(state: RacerState, rival: RivalState, line: number, dt: number): number {
  rival.atkCd = countDown(rival.atkCd, dt);
  if (startsAttack(state, rival, dt)) rival.atkT = RIVAL.atkTime;
  if (rival.atkT <= 0) return line;
  rival.atkT = countDown(rival.atkT, dt);
  if (rival.atkT === 0) rival.atkCd = RIVAL.atkCd;
  if (rival.atkT <= RIVAL.atkTell) return state.lat;
  return line + Math.sin(rival.atkT * RIVAL.atkTellRate) * ATTACK.wobble;
}

/** How far the line may go toward one side with the hull still clear of the rail. */
function roomToward({ car, machine, at }: RivalState, side: 1 | -1): number {
  const { heading, halfWidth } = at.node;
  const dx = -side * Math.sin(heading);
  const dy = side * Math.cos(heading);
  const reach = hullSupport(car.heading, machine.noseLen, machine.halfWid, dx, dy, machine.hull);
  return clamp((halfWidth - reach - RIVAL.margin) / halfWidth, MIN_LINE_ROOM, RIVAL.latMax);
}

export function chooseLine(state: RacerState, rival: RivalState, dt: number): number {
  rival.wander += dt * (WEAVE.rate + WEAVE.perSlot * rival.gridSlot);
  const weave = Math.sin(rival.wander) * RIVAL.wanderLat;
  const racingLine = seekStripOrPad(state.circuit, rival, weave) + hazardShift(state.circuit, rival);
  return clamp(stepAttack(state, rival, racingLine, dt), -roomToward(rival, -1), roomToward(rival, 1));
}
