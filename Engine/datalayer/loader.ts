import type { LoadResult, SchemaRecords } from '../types';
import { withDefaults } from './defaults';
import { DataStore } from './store';
import { conforms } from './validator';

/** Supplies the record for a key that is not in the store, or returns null for keys it does not handle. */
export type MissHandler = (key: string, schemaName: string) => object | null | undefined;

export interface LoadAllResult<T> {
  readonly ok: boolean;
  readonly items: readonly T[];
  readonly errors: readonly string[];
}

const missHandlers: MissHandler[] = [];

function resolveMiss(key: string, schemaName: string): unknown {
  for (const handler of missHandlers) {
    const record = handler(key, schemaName);
    if (record) return record;
  }
  return null;
}

export const Loader = {
  /** The record with its kind's defaults filled in, or the reasons why there is none. */
  load<K extends keyof SchemaRecords>(key: string, schemaName: K): LoadResult<SchemaRecords[K]> {
    const record = DataStore.read<string>(key) ?? resolveMiss(key, schemaName);
    if (record === null) return { ok: false, data: null, errors: [`File not found: ${key}`] };

    const data = Loader.applyDefaults(record, schemaName);
    const errors: string[] = [];
    if (!conforms(data, schemaName, errors)) {
      return { ok: false, data: null, errors: [`Validation failed for ${key}:`, ...errors] };
    }
    return { ok: true, data, errors };
  },

  /** Loads every key under the prefix; records that fail are left out and reported. */
  loadAll<K extends keyof SchemaRecords>(prefix: string, schemaName: K): LoadAllResult<SchemaRecords[K]> {
    const results = DataStore.list(prefix).map((key) => Loader.load(key, schemaName));
    return {
      ok: results.every((result) => result.ok),
      items: results.flatMap((result) => (result.ok ? [result.data] : [])),
      errors: results.flatMap((result) => result.errors),
    };
  },

  /** A stored value that is not an object is left unchanged and fails its schema. */
  applyDefaults(record: unknown, schemaName: string): unknown {
    const isRecord = typeof record === 'object' && record !== null && !Array.isArray(record);
    return isRecord ? withDefaults(record, schemaName) : record;
  },

  registerMissHandler(handler: MissHandler): void {
    missHandlers.push(handler);
  },
};
