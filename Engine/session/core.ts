import { flushCombatEvents } from '../combat';
import { Loader } from '../datalayer';
import { AUTO_SAVED, block, detail, header, PARTY_WIPE, RULE_LINE } from '../lines';
import { DeathHandler } from '../services/death';
import { HERO, loadMember, partyMembers } from '../services/members';
import { Currency } from '../services/money';
import { clearEncounterFlags } from '../services/rewards';
import { lastPlaytime, SaveManager } from '../services/saves';
import { getSkillLevel } from '../skills';
import type { Save } from '../types';
import { type Session, type SessionInternals, STATES } from './context';

type Outbox = NonNullable<Save['arcadeCardOutbox']>;

/** The session's basic operations: its output, its state and its save. */
export function coreOperations(session: Session) {
  return {
    STATES,

    flush(): string[] {
      // Whatever let time pass also tells what it has cost.
      if (session.loadedSave) session.internals.printBattlefieldNotices();
      return session.flush();
    },
    flushCombatEvents,
    getCurrentState: () => session.state,
    getSave: () => session.loadedSave,

    back(): void {
      session.state = STATES.HOME;
    },

    renderHome(): void {
      const { currentZone, party, currency = 0, mode = 'normal' } = session.save;
      const purse = Currency.toString(currency);
      session.printLine(
        block(RULE_LINE),
        ` HOME  |  Zone: ${currentZone}  |  Party: ${party.length}  |  ${purse}  [${mode.toUpperCase()}]`,
        RULE_LINE,
      );
    },

    renderNonCombat(): void {
      session.state = STATES.NON_COMBAT;
      session.printLine(header('Non-Combat'), detail('(not yet implemented)'));
    },

    /** Takes these arcade cards, or all that were bought, out of the outbox. The next save stores what is left. */
    drainArcadeCards(cards: Outbox = session.loadedSave?.arcadeCardOutbox ?? []): Outbox {
      if (cards.length > 0) {
        const left = session.save.arcadeCardOutbox?.filter((card) => !cards.includes(card));
        session.save = { ...session.save, arcadeCardOutbox: left };
      }
      return cards;
    },
  };
}

type CoreInternal =
  | 'store'
  | 'autoSave'
  | 'deferUntilAfterEncounter'
  | 'runDeferredActions'
  | 'abandonEncounter'
  | 'checkPartyWipe'
  | 'bumpStoryCounter'
  | 'partyBestSkill'
  | 'clearEncounterFlags'
  | 'runAutoConsume'
  | 'memberName'
  | 'itemName'
  | 'factionName';

export function coreInternals(session: Session): Pick<SessionInternals, CoreInternal> {
  return {
    store(slotId = session.activeSlot) {
      // First, or a restart would tell them again.
      session.internals.printBattlefieldNotices();
      const outcome = SaveManager.save(session.save, slotId);
      if (outcome.ok) session.save = { ...session.save, playtime: lastPlaytime() };
      return outcome;
    },

    autoSave() {
      session.printLine(detail(session.internals.store().ok ? AUTO_SAVED : '✗ Save failed.'));
    },

    deferUntilAfterEncounter(key, run, force = false) {
      if (!force && session.deferred.some((action) => action.key === key)) {
        session.printLine(detail(`⏳ Already queued for after this encounter: ${key}.`));
        return;
      }
      session.deferred = [...session.deferred, { key, run }];
      session.printLine(detail(`⏳ Queued for after this encounter: ${key}.`));
    },

    /** When a beast fights back out of a snare, the actions after it wait for the end of that fight too. */
    runDeferredActions(isStored = true) {
      const actions = session.deferred;
      if (actions.length === 0) return;
      session.deferred = [];
      session.printLine(header('Queued actions'));
      const isAttacked = () => session.state === STATES.COMBAT_PENDING;
      for (const { key, run } of actions) {
        if (isAttacked()) {
          session.internals.deferUntilAfterEncounter(key, run, true);
          continue;
        }
        run();
        // The file gets the members as they are now. A beast that fights back out of a snare must not be lost, though.
        if (isStored && !isAttacked()) session.internals.store();
      }
    },

    abandonEncounter() {
      session.state = STATES.HOME;
      // A save that is stored now would get the members as they are at the end of the journey.
      session.internals.runDeferredActions(false);
    },

    checkPartyWipe(cause) {
      const isBeaten = session.save.party.length > 0 && DeathHandler.isWipe(session.save);
      return isBeaten && applyWipe(session, cause);
    },

    bumpStoryCounter(name, amount = 1) {
      if (!name || !(amount > 0)) return;
      const storyCounters = session.save.storyCounters ?? {};
      const count = (storyCounters[name] ?? 0) + amount;
      session.save = { ...session.save, storyCounters: { ...storyCounters, [name]: count } };
    },

    partyBestSkill: (skillId) =>
      Math.max(0, ...partyMembers(session.save).map(({ inst }) => getSkillLevel(inst, skillId))),

    clearEncounterFlags() {
      session.save = clearEncounterFlags(session.save);
    },

    runAutoConsume() {
      if (session.save.flags?.autoEat) session.internals.autoConsume('eat');
      if (session.save.flags?.autoDrink) session.internals.autoConsume('drink');
    },

    memberName: (instanceId) => loadMember(instanceId)?.name ?? instanceId,
    itemName: (itemId) => Loader.load(`templates/items/${itemId}`, 'item').data?.name ?? itemId,
    factionName: (factionId) =>
      Loader.load(`templates/factions/${factionId}`, 'faction').data?.name || factionId,
  };
}

/** What follows whenever the whole party has fallen. True when that has ended the run. */
export function applyWipe(session: Session, cause: string): boolean {
  session.save = DeathHandler.handleWipe(session.save);
  if (session.save.wipedOut) {
    session.internals.recordGameOver(cause);
    return true;
  }
  session.printLine(block(`${PARTY_WIPE} ${session.save._wipeNote ?? ''}`));
  return false;
}

/** The death of its hero ends a hardcore run, whoever else is alive. */
export function heroIsDead({ mode }: Save): boolean {
  const hero = mode === 'hardcore' ? loadMember(HERO) : null;
  return hero !== null && hero.deathState !== 'alive';
}

/** Outside fights: whether the run is over, by the death of its hero or by a wipe. */
export function runEnded(session: Session, cause: string): boolean {
  if (!heroIsDead(session.save)) return session.internals.checkPartyWipe(cause);
  session.internals.recordGameOver(cause);
  return true;
}
