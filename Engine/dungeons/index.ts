/** Dungeons: zones with a fixed sequence of steps in place of random encounters. */

export { closedBy } from './doors';
export { DungeonEncounterBuilder } from './encounterBuilder';
export { EXAMPLE_DUNGEON_ZONE, EXAMPLE_WING_A } from './examples';
export { patchEncounterGenerator, patchRewardEngine } from './install';
export { type DungeonFork, DungeonManager, type DungeonProgress, progressOf } from './run';
export { DUNGEON_SCHEMA_PATCHES } from './schemas';
export { reportDungeonTests, runDungeonTests } from './selfTest';
export { DungeonUI } from './text';
