/** Achievements: their criteria, and which of them a save has met. */
import { CRITERIA_TYPES, isKnownCriteriaType, meetsCriteria } from './criteria';
import { evaluateAll } from './evaluate';
import { achievementDefs, earnedPoints, maxPoints, pointsOf } from './table';

export type { CriteriaContext } from './criteria';
export type { Evaluation } from './evaluate';
export { runAchievementTests } from './selfTest';
export {
  achievementDefs,
  CRITERIA_TYPES,
  earnedPoints,
  evaluateAll,
  isKnownCriteriaType,
  maxPoints,
  meetsCriteria,
  pointsOf,
};

/**
 * Offers the functions and tables exported above as members of a single object, for callers that
 * prefer one import. The self-test is exported by name only, so it is not reachable through this
 * object.
 */
export const Achievements = {
  meetsCriteria,
  evaluateAll,
  earnedPoints,
  maxPoints,
  pointsOf,
  achievementDefs,
  isKnownCriteriaType,
  CRITERIA_TYPES,
};
