import classesTable from '../../Data/classes.json';
import skillsTable from '../../Data/skills.json';
import { own } from '../own';
import type { Skill } from '../types';

/** Every skill, in the order that decides which one claims a weapon type or an ability. */
export const SKILL_DEFS = skillsTable.skills;
export const SKILL_MAX_LEVEL = skillsTable.maxLevel ?? 99;

/** Experience from skill level L to the next, at index L - 1. */
export const SKILL_XP_TABLE: readonly number[] = Array.from(
  { length: SKILL_MAX_LEVEL },
  (_, index) => 50 * (index + 1) * (index + 2),
);

/** Everybody starts with these and may train them, whatever the class. */
export const UNIVERSAL_SKILLS: readonly string[] = [
  'running',
  'climbing',
  'swimming',
  'riding',
  'trading',
  'dungeoneering',
  'gaming',
];

const skills = Object.entries(SKILL_DEFS);
const idsOfType = (type: Skill['type']) =>
  skills.filter(([, skill]) => skill.type === type).map(([id]) => id);

export const WEAPON_SKILLS: readonly string[] = idsOfType('weapon');
export const PROFESSION_SKILLS: readonly string[] = idsOfType('profession');

/** Weapon type to the skill that covers it; a fist weapon needs none. */
export const WEAPON_TYPE_SKILL: Readonly<Record<string, string>> = Object.fromEntries(
  skills.flatMap(([id, skill]) => (skill.weaponTypes ?? []).map((weaponType) => [weaponType, id])),
);

/** Ability to the first skill that lists it; the basic attack belongs to whatever weapon is in hand. */
export const ABILITY_SKILL: Readonly<Record<string, string>> = Object.fromEntries(
  skills
    .flatMap(([id, skill]) => skill.abilities.map((ability) => [ability.id, id] as const))
    .filter(([ability]) => ability !== 'basic_attack')
    .reverse(),
);

export const classSkills = (classId: string): readonly string[] =>
  own(classesTable.classes, classId)?.skills ?? [];
