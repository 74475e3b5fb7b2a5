export { type LoadAllResult, Loader, type MissHandler } from './loader';
export { Modifiers } from './modifiers';
export { CURRENT_VERSION, Saver } from './saver';
export type { Schema } from './schema';
export { SCHEMAS } from './schemas';
export { DataStore, type RecordStore } from './store';
export { type ValidationResult, Validator } from './validator';
