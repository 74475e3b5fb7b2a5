import { Loader, Modifiers } from '../datalayer';
import { DungeonUI } from '../dungeons';
import { EncounterGenerator, encounterBlockReason } from '../encounters';
import { block, detail, entry } from '../lines';
import { narrate, negotiatorScore, parleyChance, resolveParley } from '../negotiation';
import { own } from '../own';
import { TimeSystem } from '../services/clock';
import { RidingSystem } from '../services/escape';
import { loadMember } from '../services/members';
import type { Encounter, EnemyRecord, Reaction } from '../types';
import { type Session, type SessionInternals, STATES } from './context';
import { enterDungeon } from './dungeons';
import { gather, meetCompanion, meetTrap, openChest, passFishingSpot, takeQuest } from './finds';
import { recallHero } from './recruits';
import { settlingInternals } from './settling';

export const enemyNames = (enemies: readonly EnemyRecord[]): string =>
  enemies.map(({ name }) => name).join(', ');

export function encounterOperations(session: Session) {
  return {
    /** One Explore: rolls or takes an encounter, then resolves it or leaves it pending. */
    runEncounter(): void {
      const { internals } = session;
      if (session.state === STATES.IN_COMBAT && session.fight) {
        session.printLine(detail('Not while the party is fighting — break off with Flee first.'));
        return;
      }
      internals.abandonEncounter();
      const zoneId = session.save.currentZone ?? '';
      const zone = Loader.load(`templates/zones/${zoneId}`, 'zone').data;
      const blocked = zone && encounterBlockReason(zone.zoneType, zone.name);
      if (blocked) {
        session.printLine(blocked);
        session.state = STATES.HOME;
        return;
      }
      // A fight, a parley or a trade may have won the standing that the zone's next chapter asks for.
      internals.assignStoryQuests();
      // Older versions let the hero rest while only the dead were left in the party.
      recallHero(session);
      if (zone?.isDungeon) enterDungeon(session, zone);

      const boss = session.save.flags?.pendingStoryBoss;
      if (typeof boss === 'string' && boss && internals.startStoryBoss(boss)) return;
      const ambush = internals.rollFactionAmbush();
      if (ambush) {
        session.pendingFight = ambush;
        session.state = STATES.COMBAT_PENDING;
        return;
      }

      session.state = STATES.ENCOUNTER;
      session.printLine(block(`⚡ Generating encounter in ${zoneId}...`));
      const encounter = generate(session, zoneId);
      if (encounter) play(session, encounter);
    },
  };
}

/** Null when there is no encounter; the reason is printed. */
function generate(session: Session, zoneId: string): Encounter | null {
  const encounter = EncounterGenerator.generate(zoneId, session.save, Loader);
  if (!encounter.ok) {
    const errors = encounter.errors.join(', ');
    const quiet = /combatPool is empty|max retry depth exceeded/.test(errors);
    session.printLine(quiet ? detail('The streets are quiet. Nothing stirs here.') : `ERROR: ${errors}`);
    session.state = STATES.HOME;
    return null;
  }
  if (!encounter.forced) return encounter;

  session.save = Modifiers.clearFlag(session.save, 'forcedEncounter');
  const { encounterType, enemyId, enemies } = encounter;
  if (encounterType !== 'combat' || !enemyId || enemies.length > 0) return encounter;
  const enemy = Loader.load(`templates/enemies/${enemyId}`, 'enemy').data;
  return enemy
    ? { ...encounter, enemies: [{ ...enemy, instanceId: `${enemyId}_${Date.now()}` }] }
    : encounter;
}

function play(session: Session, encounter: Encounter): void {
  const { encounterType } = encounter;
  if (encounterType !== 'combat' && encounterType !== 'boss') {
    session.save = TimeSystem.advanceTime(session.save, TimeSystem.COSTS.encounter, 'encounter');
  }
  const meet = own(MEETINGS, encounterType) ?? meetGroup;
  meet(session, encounter);
}

type Meeting = (session: Session, encounter: Encounter) => void;

const meetEvent: Meeting = (session, encounter) => session.internals.startFieldEvent(encounter);

/** The handler for each encounter type. Every other type is a group of creatures. */
const MEETINGS: Readonly<Record<string, Meeting>> = {
  gathering: gather,
  quest: takeQuest,
  companion: meetCompanion,
  locked_chest: openChest,
  fishing_spot: passFishingSpot,
  trap: meetTrap,
  terminal: meetEvent,
  climb_obstacle: meetEvent,
  swim_obstacle: meetEvent,

  text(session, encounter) {
    session.printLine(...DungeonUI.renderTextEncounter(encounter));
    session.internals.advanceDungeon();
    session.internals.autoSave();
    session.state = STATES.HOME;
  },

  fork(session, encounter) {
    session.printLine(...DungeonUI.renderForkEncounter(encounter));
    session.state = STATES.HOME;
  },

  /** The run has no steps left, although none of them completed it. */
  dungeon_complete(session, { zoneId }) {
    session.printLine(...DungeonUI.renderDungeonComplete(zoneId, Loader));
    session.save = Modifiers.clearFlag(session.save, 'dungeonProgress');
    session.state = STATES.HOME;
  },
};

function meetGroup(session: Session, encounter: Encounter): void {
  const { reaction, isBoss, introDialogue = [] } = encounter;
  if (reaction && !turnsHostile(session, encounter, reaction)) return;
  if (isBoss && introDialogue.length > 0) {
    session.printLine(block('💀 Boss!'), ...introDialogue.map((line) => entry(`"${line}"`)));
  }
  session.internals.offerFight(encounter);
}

/** False when the group leaves peacefully or waits for a negotiation. */
function turnsHostile(session: Session, encounter: Encounter, reaction: Reaction): boolean {
  const { internals } = session;
  const { band, register, standing } = reaction;
  if (band === 'friendly') {
    internals.settlePeacefully(encounter, null, 'friendly');
    return false;
  }
  if (band !== 'parley') {
    session.printLine(block(`⚔ ${narrate(register, 'hostile')}`));
    return true;
  }
  if (session.combatMode === 'full_manual') {
    const names = enemyNames(encounter.enemies);
    session.printLine(block(`🕊 The ${names} hold — there is room to talk. Choose a negotiator, or attack.`));
    session.pendingNegotiation = encounter;
    session.state = STATES.NEGOTIATION_PENDING;
    return false;
  }
  const negotiatorId = internals.autoNegotiatorId(register, standing);
  const negotiator = negotiatorId === null ? null : loadMember(negotiatorId);
  const score = negotiator ? negotiatorScore(negotiator, register) : { cha: 10, skillLevel: 0 };
  if (resolveParley(parleyChance(score, standing))) {
    internals.settlePeacefully(encounter, negotiatorId, 'parley_success');
    return false;
  }
  session.printLine(block(`⚔ ${narrate(register, 'parley_fail')}`));
  return true;
}

export function encounterInternals(
  session: Session,
): Pick<SessionInternals, 'offerFight' | keyof ReturnType<typeof settlingInternals>> {
  return {
    ...settlingInternals(session),

    offerFight(encounter) {
      const { save } = session;
      const { enemies } = encounter;
      const bonus = Number(save.flags?.fleeBonus) || 0;
      const skillId = RidingSystem.fleeSkillId(save);
      const chance = RidingSystem.getFleeChance(save, enemies, bonus, skillId);
      const skill = `${skillId === 'running' ? 'Running' : 'Riding'} (party avg)`;
      const average = RidingSystem.getPartySkillAvg(save, skillId).toFixed(1);
      const boost = bonus > 0 ? `  (+${Math.round(bonus * 100)}% bonus)` : '';
      session.printLine(
        block(`⚡ Encounter: ${enemyNames(enemies)}`),
        detail(`Flee chance: ${Math.round(chance * 100)}%  |  ${skill}: ${average}${boost}`),
      );
      session.pendingFight = encounter;
      session.state = STATES.COMBAT_PENDING;
    },
  };
}
