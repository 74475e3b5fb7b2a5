import { subDetail } from '../lines';
import { addSkillXp, getSkillLevel, type SkillLevelUp } from '../skills';
import type { Save } from '../types';
import { changeMember } from './members';

/** A line for each skill level that a member has gained, under the line that told why. */
export function skillNews(name: string, levelUps: readonly SkillLevelUp[]): string[] {
  return levelUps.map(({ skillId, level, paragon }) => {
    const reached = `${name}'s ${skillId} skill reached`;
    return subDetail(paragon ? `✦ ${reached} Paragon ${level}` : `✧ ${reached} ${level}`);
  });
}

/** Trains a member in a skill, which it learns if it has to, and gives the lines of the levels gained. */
export function trainMember(instanceId: string, skillId: string, xp: number): string[] {
  let news: string[] = [];
  changeMember(instanceId, (member) => {
    const { inst, levelUps } = addSkillXp(member, skillId, xp);
    news = skillNews(member.name, levelUps);
    return inst;
  });
  return news;
}

/**
 * Profession experience for everyone in the party who is alive and already practises the profession,
 * the whole amount each; with an instance id for that member alone, who may also wait in the guildhall.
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
