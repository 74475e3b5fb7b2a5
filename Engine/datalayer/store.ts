import type { StoredAt } from '../types';

/** One stored value as its JSON text. It is never changed, only replaced. */
export interface StoredText {
  readonly text: string;
}

/**
 * The in-memory store of every engine record, keyed by slash path. Values are held as JSON text, serialised
 * on write and parsed on read, so only `write` can change a stored record.
 */
export class RecordStore {
  readonly #records = new Map<string, StoredText>();
  readonly #changes = new Map<string, number>();

  write(key: string, record: unknown): void {
    const text: string | undefined = JSON.stringify(record);
    if (text === undefined) throw new TypeError(`Nothing to store under ${key}`);
    this.#put(key, { text });
  }

  /** A fresh copy; null when nothing is stored, and for a stored null. */
  read<K extends string>(key: K): StoredAt<K> | null {
    const stored = this.#records.get(key);
    return stored ? JSON.parse(stored.text) : null;
  }

  /** The stored text itself: it stays the same object until the key is written again. */
  stored(key: string): StoredText | undefined {
    return this.#records.get(key);
  }

  /** Puts back what `stored` has returned. */
  restore(key: string, stored: StoredText | undefined): void {
    if (stored) this.#put(key, stored);
    else this.remove(key);
  }

  exists(key: string): boolean {
    return this.#records.has(key);
  }

  /** Every key that starts with the prefix, in the order in which the keys were first stored. */
  list(prefix: string): string[] {
    return [...this.#records.keys()].filter((key) => key.startsWith(prefix));
  }

  remove(key: string): boolean {
    if (!this.#records.delete(key)) return false;
    this.#countChange(key);
    return true;
  }

  /** Copies the value under one key to another; false when the source is missing. */
  copy(from: string, to: string): boolean {
    const stored = this.#records.get(from);
    if (stored) this.#put(to, stored);
    return stored !== undefined;
  }

  /** Everything that is stored, for inspection. */
  dump(): Record<string, unknown> {
    return Object.fromEntries([...this.#records].map(([key, { text }]) => [key, JSON.parse(text)]));
  }

  /**
   * A counter of changes under the prefix, started by the first call. Caches built from many records use it
   * for invalidation.
   */
  version(prefix = ''): number {
    const count = this.#changes.get(prefix) ?? 0;
    this.#changes.set(prefix, count);
    return count;
  }

  #put(key: string, stored: StoredText): void {
    this.#records.set(key, stored);
    this.#countChange(key);
  }

  #countChange(key: string): void {
    for (const [prefix, count] of this.#changes) {
      if (key.startsWith(prefix)) this.#changes.set(prefix, count + 1);
    }
  }
}

export const DataStore = new RecordStore();
