import { detail, subDetail } from '../lines';
import { addSkillXp, getSkillLevel, type SkillLevelUp } from '../skills';
import type { Save } from '../types';
import { changeMember, livingMembers } from './members';

/** One sub-detail line per skill level gained. */
export function skillNews(name: string, levelUps: readonly SkillLevelUp[]): string[] {
  return levelUps.map(({ skillId, level, paragon }) => {
    const reached = `${name}'s ${skillId} skill reached`;
    return subDetail(paragon ? `✦ ${reached} Paragon ${level}` : `✧ ${reached} ${level}`);
  });
}

/** The XP for using a recipe or a gathering node. Most set none of their own. */
export const workXp = (xp: number | undefined, minSkillLevel: number): number => xp ?? 20 + 2 * minSkillLevel;

/** Adds skill XP to a member, creating the skill if needed, and returns the level-up lines. */
export function trainMember(instanceId: string, skillId: string, xp: number): string[] {
  let news: string[] = [];
  changeMember(instanceId, (member) => {
    const { inst, levelUps } = addSkillXp(member, skillId, xp);
    news = skillNews(member.name, levelUps);
    return inst;
  });
  return news;
}

/** Trains the living members, each by what its skill level earns, and says so if anybody gains. */
export function trainParty(save: Save, skillId: string, xpAt: (skillLevel: number) => number): string[] {
  const learners = livingMembers(save).flatMap(({ inst }) => {
    const xp = xpAt(getSkillLevel(inst, skillId));
    return xp > 0 ? [{ instanceId: inst.instanceId, xp }] : [];
  });
  if (learners.length === 0) return [];
  return [
    detail(`✦ The party gains ${skillId} experience.`),
    ...learners.flatMap(({ instanceId, xp }) => trainMember(instanceId, skillId, xp)),
  ];
}

/**
 * Grants the full profession XP to every living party member who has the skill; with an instance id, to that
 * member only, who may be in the guildhall.
 */
export function grantPartySkillXp(save: Save, skillId: string, xp: number, instanceId?: string): Save {
  if (!skillId || !Number.isFinite(xp) || xp <= 0) return save;
  const candidates =
    instanceId === undefined
      ? save.party
      : [...save.party, ...(save.roster ?? [])].filter((slot) => slot.instanceId === instanceId);
  for (const slot of candidates) {
    changeMember(slot.instanceId, (member) =>
      member.deathState === 'alive' && getSkillLevel(member, skillId) >= 1
        ? addSkillXp(member, skillId, xp).inst
        : member,
    );
  }
  return save;
}
