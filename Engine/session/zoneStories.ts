import { DataStore, Loader } from '../datalayer';
import { isCompleted, newQuestsOf, PartySkills } from '../encounters';
import { block, detail } from '../lines';
import { attacksOnSight, givesQuests } from '../reputation';
import { Rng } from '../rng';
import { applyEffects, enqueueScene, hasItems } from '../story';
import type { Encounter, EnemyRecord, Quest } from '../types';
import { type Session, type SessionInternals, STATES } from './context';

const AUTO_ASSIGNED = ['story', 'class_collect'];
const FACTIONS = 'templates/factions/';

/** A zone's scripted content, as opposed to its random encounters. */
export function zoneStoryInternals(
  session: Session,
): Pick<
  SessionInternals,
  'assignStoryQuests' | 'queueZoneLoreScenes' | 'startStoryBoss' | 'rollFactionAmbush'
> {
  const currentZone = () => Loader.load(`templates/zones/${session.save.currentZone}`, 'zone').data;

  /** A fight that was not rolled, with a single enemy; null when its record is missing. */
  const fightWith = (enemyId: string): (Encounter & { readonly enemies: readonly [EnemyRecord] }) | null => {
    const enemy = Loader.load(`templates/enemies/${enemyId}`, 'enemy').data;
    return (
      enemy && {
        ok: true,
        encounterType: 'combat',
        forced: true,
        zoneId: session.save.currentZone ?? '',
        enemies: [{ ...enemy, instanceId: `${enemyId}_${Date.now()}` }],
        gatheringNodes: [],
      }
    );
  };

  return {
    assignStoryQuests(classQuests = false) {
      const zone = currentZone();
      // Where class quests are found by exploring, none is assigned on arrival.
      if (classQuests && zone?.encounterTableId && !zone.forcedOnly) return false;
      const insts = classQuests ? PartySkills.getInsts(session.save, Loader) : [];
      const isOpen = ({ type = '', autoAssign, requiresPartyClass, prerequisites = [], factionId }: Quest) =>
        AUTO_ASSIGNED.includes(type) &&
        autoAssign &&
        !!requiresPartyClass === classQuests &&
        prerequisites.every((questId) => isCompleted(session.save, questId)) &&
        (!requiresPartyClass || PartySkills.partyHasClass(insts, requiresPartyClass)) &&
        (!factionId || givesQuests(session.save.reputation?.[factionId] ?? 0));

      const quests = newQuestsOf(session.save.currentZone, session.save).filter(isOpen);
      for (const { id, name, onOffer } of quests) {
        session.save = applyEffects(session.save, [{ type: 'assignQuest', questId: id }]).save;
        if (onOffer) session.save = enqueueScene(session.save, onOffer);
        session.printLine(block(`📖 New quest: ${name}`));
      }
      return quests.length > 0;
    },

    queueZoneLoreScenes() {
      for (const scene of currentZone()?.loreScenes ?? []) {
        const { dialogueId, repeatable, requiresFlag, requiresCompanion, requiresItems } = scene;
        const { flags, party } = session.save;
        if (!dialogueId || (requiresFlag && !flags?.[requiresFlag])) continue;
        if (requiresCompanion && !party.some(({ templateId }) => templateId === requiresCompanion)) continue;
        if (!hasItems(session.save, requiresItems)) continue;
        session.save = enqueueScene(session.save, dialogueId, { force: repeatable });
      }
    },

    startStoryBoss(enemyId) {
      const fight = fightWith(enemyId);
      if (!fight) {
        session.printLine(detail(`(Story boss ${enemyId} failed to load.)`));
        return false;
      }
      session.printLine(block(`⚡ Encounter: ${fight.enemies[0].name}`));
      session.pendingFight = { ...fight, _storyBoss: enemyId };
      session.state = STATES.COMBAT_PENDING;
      return true;
    },

    /** A faction that hates the party ambushes it in its own zones. */
    rollFactionAmbush() {
      const { currentZone: zoneId = '', reputation = {} } = session.save;
      if (!Object.values(reputation).some(attacksOnSight)) return null;
      for (const key of DataStore.list(FACTIONS)) {
        if (!attacksOnSight(reputation[key.slice(FACTIONS.length)] ?? 0)) continue;
        const faction = Loader.load(key, 'faction').data;
        const hunters = faction?.hostileEnemies ?? [];
        if (!faction?.territory?.includes(zoneId) || hunters.length === 0) continue;
        const fight = fightWith(hunters[Math.floor(Rng.random() * hunters.length)] ?? '');
        if (!fight) continue;
        session.printLine(block(`⚠ ${faction.name} ambush!`));
        return { ...fight, _hostileFaction: faction.id };
      }
      return null;
    },
  };
}
