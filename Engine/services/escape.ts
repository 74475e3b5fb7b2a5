import { Loader } from '../datalayer';
import { applyOutgrown } from '../progression';
import { getSkillLevel } from '../skills';
import type { Save } from '../types';
import { livingMembers, partyMembers } from './members';
import { trainParty } from './skillGains';

/** Escape experience per level of the strongest enemy. */
const FLEE_XP_BASE = 40;

type Enemies = readonly { readonly level?: number }[];

export function highestLevel(creatures: Enemies): number {
  return Math.max(1, ...creatures.map(({ level }) => level ?? 1));
}

/** Fleeing: the flee chance and its XP. The party rides in the open and runs in a dungeon. */
export const RidingSystem = {
  /** Includes fallen members. */
  getHighestPartyLevel(save: Save): number {
    return highestLevel(partyMembers(save).map(({ inst }) => inst));
  },

  fleeSkillId(save: Save): 'running' | 'riding' {
    const zone = Loader.load(`templates/zones/${save.currentZone}`, 'zone').data;
    return zone?.isDungeon ? 'running' : 'riding';
  },

  /** The mean over the living; 1 when nobody is. */
  getPartySkillAvg(save: Save, skillId: string): number {
    const living = livingMembers(save);
    if (living.length === 0) return 1;
    return living.reduce((sum, { inst }) => sum + getSkillLevel(inst, skillId), 0) / living.length;
  },

  getFleeChance(save: Save, enemies: Enemies, bonus = 0, skillId?: string): number {
    const ahead = RidingSystem.getHighestPartyLevel(save) - highestLevel(enemies);
    const skill = RidingSystem.getPartySkillAvg(save, skillId ?? RidingSystem.fleeSkillId(save));
    const chance = 0.8 + 0.1 * ahead + 0.001 * skill + bonus;
    return Math.min(1, Math.max(0, chance));
  },

  /** Everyone who escaped gains skill XP, unless they have outgrown these enemies. */
  awardFleeXp(save: Save, skillId: string, enemies: Enemies = []): string[] {
    const level = highestLevel(enemies);
    return trainParty(save, skillId, (skillLevel) =>
      applyOutgrown(FLEE_XP_BASE * level, skillLevel, level, 'skill'),
    );
  },
};
