/*
 * Decides which companions and quests the party may be offered, and whether a rolled slot has to
 * be rolled again. The answers come from the save, the party's records and the stored templates,
 * and nothing is written. The generator asks checkReroll first and then draws from the eligible
 * lists, so a slot that passes the check can still come up empty there.
 */
import { DataStore, type Loader } from '../datalayer';
import { companyOf } from '../services/members';
import type { EncounterSlot, EncounterTable, Quest, Save } from '../types';
import { type Explorer, PartySkills } from './partySkills';

type Insts = readonly Explorer[];

export const isCompleted = (save: Save, questId: string): boolean => save.quests[questId]?.completed === true;

/**
 * A quest missing from the save is inactive, and so is a completed one.
 */
const isActive = (save: Save, questId: string): boolean =>
  Object.hasOwn(save.quests, questId) && !isCompleted(save, questId);

/** Downed members count too. */
const hasLevel = (insts: Insts, level: number): boolean => insts.some((inst) => (inst.level ?? 1) >= level);

/** The companions of the zone that the party could meet now, in the table's order. */
export function eligibleRecruits(
  table: Pick<EncounterTable, 'recruitPool'>,
  save: Save,
  insts: Insts,
  loader: typeof Loader,
): string[] {
  // Compared by template id, so a companion counts as recruited even when he is only garrisoned on
  // a battlefield.
  const recruited = new Set(companyOf(save).map(({ templateId }) => templateId));
  return (table.recruitPool ?? []).filter((id) => {
    if (recruited.has(id) || save.walkouts?.includes(id)) return false;
    // The flags are named after the companion: for 'merq' they are 'merq_dead' and
    // 'merq_dismissed'.
    if (save.flags?.[`${id}_dead`] || save.flags?.[`${id}_dismissed`]) return false;
    const template = loader.load(`templates/companions/${id}`, 'companion').data;
    if (!template) return false;
    const { unlockQuest, hiddenDuringQuest, joinLevel = 1 } = template;
    if (unlockQuest && !isCompleted(save, unlockQuest)) return false;
    // Only a started, unfinished quest hides him; before it starts and after it ends he can be
    // met.
    if (hiddenDuringQuest && isActive(save, hiddenDuringQuest)) return false;
    return hasLevel(insts, joinLevel);
  });
}

/** The stored quests of a zone that are not in the save yet. */
export function newQuestsOf(zoneId: string | undefined, save: Save): Quest[] {
  return DataStore.list('templates/quests/').flatMap((key) => {
    // The record's own id, not the key, is then compared with the save.
    const quest = DataStore.read(`templates/quests/${key.slice('templates/quests/'.length)}`);
    return quest && quest.zoneId === zoneId && !Object.hasOwn(save.quests, quest.id) ? [quest] : [];
  });
}

/** Those of them that the party is ready for. */
export function eligibleQuests(zoneId: string, save: Save, insts: Insts): Quest[] {
  // No prerequisites means none to fail. The class must belong to a living member, while the level
  // may come from a downed one.
  return newQuestsOf(zoneId, save).filter(({ prerequisites = [], requiresPartyClass, requirements }) => {
    if (!prerequisites.every((questId) => isCompleted(save, questId))) return false;
    if (requiresPartyClass && !PartySkills.partyHasClass(insts, requiresPartyClass)) return false;
    return !requirements?.minPartyLevel || hasLevel(insts, requirements.minPartyLevel);
  });
}

/** Whether the slot's condition forces a reroll because the party could not use the result. */
export function checkReroll(
  slot: Pick<EncounterSlot, 'rerollIf'>,
  save: Save,
  table: Pick<EncounterTable, 'recruitPool'>,
  insts: Insts,
  loader: typeof Loader,
): boolean {
  // 'no_party_skill_min:mining:6' gives the condition, the subject 'mining' and the level '6'. A
  // slot without a condition ends in the default case and is kept.
  const [condition, subject = '', level = ''] = (slot.rerollIf ?? '').split(':');
  switch (condition) {
    case 'no_eligible_companions':
      return eligibleRecruits(table, save, insts, loader).length === 0;
    case 'no_eligible_quests':
      return newQuestsOf(save.currentZone, save).length === 0;
    case 'no_party_profession':
      return !PartySkills.partyHasProfession(insts, subject);
    case 'no_party_skill':
      return PartySkills.partySkillLevel(insts, subject) === 0;
    case 'no_party_skill_min':
      // With mining 5, a level of 6 rerolls and a level of 5 does not. A level that is not all
      // digits counts as 0, which no skill can fall below.
      return PartySkills.partySkillLevel(insts, subject) < (/^\d+$/.test(level) ? Number(level) : 0);
    case 'quest_inactive':
      return !isActive(save, subject);
    default:
      return false;
  }
}
