/** What a character practises: levels, the abilities they unlock and the weapons they allow. */
export * from './growth';
export { runSkillTests } from './selfTest';
export {
  ABILITY_SKILL,
  PROFESSION_SKILLS,
  SKILL_DEFS,
  SKILL_MAX_LEVEL,
  SKILL_XP_TABLE,
  UNIVERSAL_SKILLS,
  WEAPON_SKILLS,
  WEAPON_TYPE_SKILL,
} from './tables';
export * from './training';
