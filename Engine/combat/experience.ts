import { paragonAwareMult } from '../progression';
import { skillNews } from '../services/skillGains';
import { addSkillXp, getSkillLevel, SKILL_MAX_LEVEL, skillForAbilityUse, skillParagon } from '../skills';
import type { Ability, CombatUnit, CompanionInstance } from '../types';
import { itemIn, shootsWithoutAmmo } from './gear';
import { cachedMember, storeCachedMember } from './memberCache';
import { fightXpContext, tallyShot, tallySkillXp, tallyUse } from './tallies';

const XP_PER_LEVEL = 15;
/** Owner and pet both gain XP, each a little less than a fighter alone. */
const SHARED_FACTOR = 0.75;

/** Grants the skill XP for one use of an ability. Stored at once, so it survives fleeing. */
export function grantAbilityUseXp(unit: CombatUnit, abilityId: string, lines: string[]): void {
  if (unit.isEnemy) return;
  if (unit.isPet) {
    if (unit.petSkillId && unit.ownerId) train(unit.ownerId, unit.petSkillId, SHARED_FACTOR, lines);
    return;
  }
  tallyUse(unit.id, abilityId);
  const held = (slot: 'mainhand' | 'ranged') => itemIn(unit.gear, slot)?.weaponType;
  const skillId = skillForAbilityUse(abilityId, held('mainhand'), held('ranged'));
  if (skillId) train(unit.id, skillId, fightXpContext().petOwners.has(unit.id) ? SHARED_FACTOR : 1, lines);
}

function train(instanceId: string, skillId: string, factor: number, lines: string[]): void {
  const member = cachedMember(instanceId);
  // Only fighters who have the unarmed skill gain XP in it.
  if (!member || (skillId === 'unarmed' && getSkillLevel(member, skillId) < 1)) return;
  const xp = xpFromUse(member, skillId, factor);
  if (xp <= 0) return;
  const { inst, levelUps } = addSkillXp(member, skillId, xp);
  const news = skillNews(member.name, levelUps);
  tallySkillXp(skillId, xp, news);
  lines.push(...news);
  storeCachedMember(inst);
}

function xpFromUse(member: CompanionInstance, skillId: string, factor: number): number {
  const { level, elite } = fightXpContext();
  const skillLevel = getSkillLevel(member, skillId);
  const paragon = skillLevel >= SKILL_MAX_LEVEL ? skillParagon(member, skillId) : 0;
  const credit = paragonAwareMult(
    { level: skillLevel, paragon },
    { level, elite, levelCap: SKILL_MAX_LEVEL },
  );
  if (credit <= 0) return 0;
  return Math.floor(Math.max(1, Math.trunc(XP_PER_LEVEL * level * credit)) * factor);
}

/** One shot per use, whatever the number of targets. Ammo leaves the bag after the fight. */
export function countAmmoShot({ tags = [] }: Ability, { gear }: CombatUnit): void {
  if (!tags.includes('ranged') || shootsWithoutAmmo(itemIn(gear, 'ranged'))) return;
  const ammo = itemIn(gear, 'ammo');
  if (ammo) tallyShot(ammo.id);
}
