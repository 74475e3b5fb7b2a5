/** What the party meets when it explores. */
export { checkReroll, eligibleRecruits, isCompleted, newQuestsOf } from './eligibility';
export { EncounterGenerator } from './generator';
export { PartySkills } from './partySkills';
export type { GroupRoll, RollEntry } from './rolls';
export { reportEncounterTests, runEncounterTests } from './selfTest';
export { encounterBlockReason, zoneAllowsEncounters } from './zones';
