/*
 * Pays out or punishes a field event once its result is known. Both paths read their texts through
 * rulesOf, which takes a trap's from its disarm record and those of the other kinds from the node
 * itself. They print as they go and change the save or the members, but leave clearing the event
 * and moving through the dungeon to finishFieldEvent, which resolveFieldEvent calls afterwards.
 */
import { wholeBetween } from '../draws';
import { EVENT_SKILL } from '../events';
import { detail } from '../lines';
import { loadMember } from '../services/members';
import { Currency } from '../services/money';
import { grantPartySkillXp, trainParty } from '../services/skillGains';
import { TrapSystem } from '../services/traps';
import { getSkillLevel } from '../skills';
import type { EventDamage, TrapDisarm } from '../types';
import type { EventSubject, PendingEvent, Session } from './context';
import { listItems, packItems, rollDrops } from './drops';

/** Default fall damage, for obstacles that specify none. */
const FALL: EventDamage = { target: 'party', damage: { mode: 'percentMaxHp', amount: 0.12 } };

/** The event's requirements and rewards. A trap has a separate record for disarming. */
export const rulesOf = (event: EventSubject): TrapDisarm =>
  event.kind === 'disarm' ? (event.node.disarm ?? {}) : event.node;

export function rewardEvent(session: Session, event: PendingEvent): void {
  const { successText, drops, rolls, currency, xp = 0 } = rulesOf(event);
  session.failedTries.delete(event.node.id);
  if (successText) session.printLine(detail(successText));

  const found = rollDrops(drops, rolls);
  session.save = packItems(session.save, found);
  if (found.length > 0) session.printLine(detail(`Found: ${listItems(found)}`));

  // No currency or a max of 0 pays nothing. A positive max below min is raised to it: min 10 and
  // max 4 draw from 10 to 10.
  const { min = 0, max = 0 } = currency ?? {};
  if (max > 0) {
    const coin = wholeBetween(min, Math.max(min, max));
    session.save = Currency.add(session.save, coin);
    session.printLine(detail(`Currency:  +${Currency.toString(coin)}`));
  }
  if (event.kind === 'terminal') grantHackerXp(session, event, xp);
  else session.printLine(...trainParty(session.save, EVENT_SKILL[event.kind], () => xp));
}

function grantHackerXp(session: Session, { attempterId, attempterName }: PendingEvent, xp: number): void {
  const hacker = attempterId === null ? null : loadMember(attempterId);
  // An unskilled member may attempt a blocking terminal but learns nothing from it. A null hacker
  // also stops here, since its deathState is not 'alive'.
  if (!(xp > 0) || hacker?.deathState !== 'alive' || getSkillLevel(hacker, 'computing') < 1) return;
  session.save = grantPartySkillXp(session.save, 'computing', xp, hacker.instanceId);
  session.printLine(detail(`✦ ${attempterName || 'The hacker'} gains computing experience.`));
}

export function failEvent(session: Session, event: PendingEvent): void {
  const { blocking } = event;
  const { failText } = rulesOf(event);
  if (failText) session.printLine(detail(failText));
  switch (event.kind) {
    case 'terminal':
      session.internals.applyEventDamage(event.node.onFailDamage, event.attempterId);
      // A blocking terminal can be tried again, so the sealing text would be untrue for it.
      if (!blocking && event.node.lockout) {
        session.printLine(detail('The terminal seals itself — this one is done.'));
      }
      break;
    case 'disarm':
      if (event.node.triggerText) session.printLine(detail(`"${event.node.triggerText}"`));
      session.printLine(...TrapSystem.fire(session.save, event.node));
      break;
    default:
      session.internals.applyEventDamage(event.node.failDamage ?? FALL, null);
  }
  // Failed tries are counted for blocking events alone, since the party moves past the others. A
  // later success deletes the count.
  if (!blocking) return;
  session.failedTries.set(event.node.id, (session.failedTries.get(event.node.id) ?? 0) + 1);
  session.printLine(detail('⛔ The way forward is still barred.'));
}
