/*
 * Combines two versions of a record and lists the fields on which they differ. deepMerge works
 * down through nested objects on copies, so both inputs stay as they were, while detectConflicts
 * compares top-level fields. The other two methods run both on the same pair.
 */
import type { Save } from '../types';
import { copyFields, type Fields, isFields } from './fields';

export interface Conflict {
  readonly field: string;
  readonly baseValue: unknown;
  readonly overrideValue: unknown;
}

export type MergeStrategy = 'newest' | 'left' | 'right';

export const Merger = {
  /** The override's fields win; a null removes one, and lists are replaced whole. */
  deepMerge(base: object, override: object): Fields {
    // A Map takes any field name as plain data; assigning to '__proto__' on an object would change
    // its prototype instead.
    const merged = new Map(Object.entries(copyFields(base)));
    for (const [field, value] of Object.entries(copyFields(override))) {
      const old = merged.get(field);
      if (value === null) merged.delete(field);
      else if (isFields(value) && (isFields(old) || old === null)) {
        // For example, { a: 1, b: 2 } overridden by { b: null, c: 3 } gives { a: 1, c: 3 }.
        merged.set(field, Merger.deepMerge(old ?? {}, value));
      } else merged.set(field, value);
    }
    return Object.fromEntries(merged);
  },

  /** The fields that both records have with different values. */
  detectConflicts(base: object, override: object): Conflict[] {
    const known = new Map<string, unknown>(Object.entries(base));
    return Object.entries(override).flatMap(([field, overrideValue]) => {
      // A field that is absent or null on either side is no conflict.
      const baseValue = known.get(field) ?? null;
      if (baseValue === null || overrideValue === null) return [];
      const same = JSON.stringify(baseValue) === JSON.stringify(overrideValue);
      return same ? [] : [{ field, baseValue, overrideValue }];
    });
  },

  resolveCompanion(base: object, override: object): { resolved: Fields; conflicts: Conflict[] } {
    return { resolved: Merger.deepMerge(base, override), conflicts: Merger.detectConflicts(base, override) };
  },

  /** The newer save wins unless a side is named; on a tie, the first. */
  mergeSaves(
    a: Save,
    b: Save,
    strategy: MergeStrategy = 'newest',
  ): { merged: Fields; conflicts: Conflict[] } {
    // Timestamps are compared as text, which follows time order for the form toISOString writes.
    const firstWins = strategy === 'newest' ? a.timestamp >= b.timestamp : strategy === 'left';
    // The winner is passed second, as the override.
    const merged = firstWins ? Merger.deepMerge(b, a) : Merger.deepMerge(a, b);
    // Here baseValue is from a and overrideValue from b, whichever save won.
    return { merged, conflicts: Merger.detectConflicts(a, b) };
  },
};
