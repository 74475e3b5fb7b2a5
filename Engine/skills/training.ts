import { own } from '../own';
import type { SkillEntry, SkillMap } from '../types';
import { getSkillLevel, normSkill, type Skilled } from './growth';
import {
  ABILITY_SKILL,
  classSkills,
  PROFESSION_SKILLS,
  SKILL_DEFS,
  SKILL_MAX_LEVEL,
  UNIVERSAL_SKILLS,
  WEAPON_SKILLS,
  WEAPON_TYPE_SKILL,
} from './tables';

/** A character that may have skills beyond its class's list. */
export interface Trainee extends Skilled {
  readonly unlockedSkills?: readonly string[];
}

/** What the character's skill levels unlock, each ability once. */
export function abilitiesFromSkills(character: Skilled): string[] {
  const known = Object.entries(character.skills ?? {}).flatMap(([skillId, entry]) => {
    const { level } = normSkill(entry);
    const abilities = own(SKILL_DEFS, skillId)?.abilities ?? [];
    return abilities.filter(({ skillLevel = 1 }) => level >= skillLevel).map(({ id }) => id);
  });
  return [...new Set(known)];
}

/** A weapon type that no skill covers is open to everybody. */
export function canEquipWeaponType(character: Skilled, weaponType: string | null | undefined): boolean {
  const skillId = own(WEAPON_TYPE_SKILL, weaponType);
  return skillId === undefined || getSkillLevel(character, skillId) >= 1;
}

/** The weapon skills in use with the given weapons and, perhaps, a shield. */
export function equippedWeaponSkills(
  weaponTypes: readonly (string | null | undefined)[],
  shieldCarried = false,
): Set<string> {
  const skills = weaponTypes.flatMap((weaponType) => own(WEAPON_TYPE_SKILL, weaponType) ?? []);
  return new Set(shieldCarried ? [...skills, 'shields'] : skills);
}

/** The skill that a used ability trains; the basic attack trains the weapon in the main hand. */
export function skillForAbilityUse(
  abilityId: string,
  mainhandType?: string | null,
  _rangedType?: string | null,
): string | null {
  if (abilityId === 'basic_attack') return own(WEAPON_TYPE_SKILL, mainhandType || 'unarmed') ?? null;
  return own(ABILITY_SKILL, abilityId) ?? null;
}

/** Precomputed: needed for every ability at every AI choice. */
const WEAPON_SKILL_OF: ReadonlyMap<string, string> = new Map(
  Object.entries(ABILITY_SKILL).filter(([, skillId]) => WEAPON_SKILLS.includes(skillId)),
);

/** The weapon skill that an ability needs in hand; null for one that needs no weapon. */
export function weaponSkillOfAbility(abilityId: string): string | null {
  return WEAPON_SKILL_OF.get(abilityId) ?? null;
}

/** Whoever joins later starts higher in everything but gaming: only the arcade teaches that. */
export function startingSkills(classId: string, level = 1): Record<string, SkillEntry> {
  const start = Math.min(SKILL_MAX_LEVEL, Math.max(1, Math.floor(level)));
  const ids = [...classSkills(classId), ...UNIVERSAL_SKILLS];
  return Object.fromEntries(ids.map((id) => [id, { level: id === 'gaming' ? 1 : start, xp: 0 }]));
}

export function trainableSkills(classId: string, character: Trainee): string[] {
  return [...new Set([...classSkills(classId), ...UNIVERSAL_SKILLS, ...(character.unlockedSkills ?? [])])];
}

/** Whether a hero without companions can practise the skill. In an ironman run nobody trades. */
export const isTrainedAlone = (skillId: string, ironman = false): boolean =>
  own(SKILL_DEFS, skillId)?.trainedAlone !== false && !(ironman && skillId === 'trading');

export function professionsOf(character: Skilled): string[] {
  return Object.keys(character.skills ?? {}).filter((id) => PROFESSION_SKILLS.includes(id));
}

/** Opens a skill outside the class's list, at level 1 unless the character has it already. */
export function grantSkill<T extends Trainee>(character: T, skillId: string): T {
  if (!Object.hasOwn(SKILL_DEFS, skillId)) return character;
  const unlockedSkills = [...new Set([...(character.unlockedSkills ?? []), skillId])];
  const skills: SkillMap = character.skills ?? {};
  const known = Object.hasOwn(skills, skillId);
  return {
    ...character,
    unlockedSkills,
    skills: known ? skills : { ...skills, [skillId]: { level: 1, xp: 0 } },
  };
}
