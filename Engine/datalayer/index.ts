/*
 * Gathers the data layer's public names; loading it also seeds the store and then, if an
 * environment variable asks for it, runs the test suite.
 */
import { SyntheticData } from './seed';
import { TestSuite } from './selfTest';

export { type LoadAllResult, Loader, type MissHandler } from './loader';
export { type Conflict, Merger, type MergeStrategy } from './merger';
export { Modifiers } from './modifiers';
export { type Patch, Patcher, type PatchOp, type PatchResult } from './patcher';
export { CURRENT_VERSION, Saver } from './saver';
export type { Schema } from './schema';
export { SCHEMAS } from './schemas';
export { DataStore, type RecordStore } from './store';
export { type ValidationResult, Validator } from './validator';
export { SyntheticData, TestSuite };

// Seed the store before any other module can read it.
SyntheticData.seed();

// A browser has no process, and typeof tests an undeclared name without throwing. Any non-empty
// text turns the run on, even '0'.
if (typeof process !== 'undefined' && process.env?.KESTRUNE_RUN_TESTS) {
  console.log(TestSuite.report(TestSuite.run()));
}
