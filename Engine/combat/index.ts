/** Turn-based combat between two sides. This is the folder's public interface. */
import { AI_PROFILES, normalizeAiProfile } from './profiles';
import { run } from './run';
import { computeInitiative, startCombat } from './start';
import { stepTurn } from './turn';
import { buildUnit } from './units';

/**
 * Groups the calls that build units, start a fight and move it on, together with the AI profiles,
 * into one object. Types are exported by name below, since an object cannot hold them.
 */
export const CombatBridge = {
  run,
  buildUnit,
  startCombat,
  stepTurn,
  computeInitiative,
  AI_PROFILES,
  normalizeAiProfile,
};

export { healthAfterFight, persistentBuffsFrom } from './afterFight';
export { flushCombatEvents, pushCombatEvent } from './events';
export { PET_TABLES, petSchoolOf, petsForCompanion } from './pets';
export { type AiProfile, type AiProfileId, isAiProfile } from './profiles';
export type { FightSetting } from './start';
export type { UnitSource } from './units';
