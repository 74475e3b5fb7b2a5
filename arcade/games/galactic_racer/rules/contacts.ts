import { HULL_POINTS } from '../tables/machines';
import { RACER_TUNING } from '../tables/tuning';
import { bounce } from './collisions';
import { holdAtRail } from './driving';
import { type HullContact, hullOverlap, type PlacedHull, placeHull } from './hull';
import { startSpin } from './player';
import { type Racer, RivalState } from './racer';
import { retireIfDrained } from './rivals';
import type { RacerState } from './state';

const { contact: CONTACT, rail } = RACER_TUNING;
const contact: HullContact = { nx: 0, ny: 0, depth: 0 };

function place({ placedHull, car, machine }: Racer): PlacedHull {
  placeHull(placedHull, car.x, car.y, car.heading, machine.noseLen, machine.halfWid, machine.hull);
  return placedHull;
}

/** Fills `contact` when true. Hulls are placed only for cars that are within reach of each other. */
function touches(a: Racer, b: Racer): boolean {
  if (a.airborne || b.airborne) return false;
  const reach = a.machine.reach + b.machine.reach;
  if ((a.car.x - b.car.x) ** 2 + (a.car.y - b.car.y) ** 2 > reach * reach) return false;
  return hullOverlap(place(a), place(b), HULL_POINTS, a.car.x, a.car.y, b.car.x, b.car.y, contact);
}

function isCooling(racer: Racer): boolean {
  return racer instanceof RivalState && racer.contactCd > 0;
}

/** A player without power explodes in the next step, so power can be below 0 until then. */
export function takeHit(state: RacerState, racer: Racer, amount: number, impact: number): void {
  racer.power -= amount;
  if (racer instanceof RivalState) {
    racer.contactCd = CONTACT.cooldown;
    racer.stunT = CONTACT.stun;
    retireIfDrained(state, racer);
    return;
  }
  state.stats.hits++;
  if (impact > CONTACT.spinImpact && state.spinSafeT <= 0) startSpin(state);
}

function collide(state: RacerState, a: Racer, b: RivalState): void {
  if (!touches(a, b)) return;
  const impact = bounce(a.car, a.machine, b.car, b.machine, contact);
  if (impact <= 0) return;
  if (a === state) state.relocate(state.circuit);
  if (isCooling(a) || isCooling(b)) return;
  const amount = impact * CONTACT.powerScale * (a === state ? 1 : CONTACT.rivalPairScale);
  takeHit(state, a, amount, impact);
  takeHit(state, b, amount, impact);
  const [x, y] = [(a.car.x + b.car.x) / 2, (a.car.y + b.car.y) / 2];
  state.emit({ kind: 'bump', at: { x, y, nx: contact.nx, ny: contact.ny, impact } });
}

/** Bounces the cars off each other, then off the rails that a bounce may have pushed them into. */
export function resolveAllContacts(state: RacerState, dt: number): void {
  const { rivals } = state;
  for (const rival of rivals) if (!rival.out) collide(state, state, rival);
  for (const a of rivals) {
    for (const b of rivals) if (a.gridSlot < b.gridSlot && !a.out && !b.out) collide(state, a, b);
  }

  // In the air it holds the player too, but costs nothing.
  if (holdAtRail(state, state, dt) > 0 && !state.airborne) state.railGrind = true;
  for (const rival of rivals) {
    const impact = rival.out ? 0 : holdAtRail(state, rival, dt);
    if (impact > rail.scrapeImpact) state.emit({ kind: 'bump', at: { ...state.hitPt, impact } });
  }
}
