import type { StoredAt } from '../types';

/** One stored value as its JSON text. It is never changed, only replaced. */
export interface StoredText {
  readonly text: string;
}

/**
 * Every record the engine works with, by slash path. Values are kept as JSON text: what goes in is
 * written out once, what comes out is parsed afresh, so nobody can change a stored record but by `write`.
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

  /** Stores what stands under one key under another one too; false when there is nothing. */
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
   * How often records under the prefix changed since it was first asked for. Whoever keeps something
   * made from many records rebuilds it when this number moves.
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
