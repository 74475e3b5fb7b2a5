/** Skill checks met while exploring: terminals, traps to disarm, climbs and swims. */
export { clampDifficulty } from './difficulty';
export {
  bestSpecialist,
  type Contender,
  EVENT_SKILL,
  EVENT_STAT,
  type EventKind,
  eventAutoChance,
  type PartyAverages,
  partyAverages,
  type Specialist,
} from './odds';
export { type QteSpec, qteSpecFor } from './quickTime';
export { runEventTests } from './selfTest';
