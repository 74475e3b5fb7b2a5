import { createStore, del, get, keys, promisifyRequest, set, type UseStore } from 'idb-keyval';

/** Holds the id of the one page that may write. */
const OWNER_KEY = 'owner';
const TAKEOVER_CHANNEL = 'kestrune-takeover';

/**
 * The browser's database of texts, which all tabs share. A page takes it over before its first access, and
 * from then on the pages before it cannot write. The owner is checked inside each write's transaction, so
 * this also holds for a tab that was frozen, and over plain http, where there are no web locks.
 */
export class Database {
  readonly #pageId = `${Date.now()}-${Math.random()}`;
  readonly #onTakenOver: () => void;
  #store = openStore();
  #ready: Promise<void> | null = null;
  #isTakenOver = false;

  constructor(onTakenOver: () => void) {
    this.#onTakenOver = onTakenOver;
  }

  async get(key: string): Promise<string | undefined> {
    await this.#takeOverOnce();
    return this.#use((store) => get<string>(key, store));
  }

  async keys(): Promise<string[]> {
    await this.#takeOverOnce();
    return this.#use((store) => keys<string>(store));
  }

  /** Rejects, changing nothing, when another page has taken over. */
  async change(change: (texts: IDBObjectStore) => void): Promise<void> {
    await this.#takeOverOnce();
    await this.#use(async (store) => {
      if (this.#isTakenOver) throw new Error('The game is open elsewhere.');
      await store('readwrite', (texts) => {
        const owner = texts.get(OWNER_KEY);
        owner.onsuccess = () => {
          // There is no owner after the browser has cleared the database.
          if (owner.result === undefined || owner.result === this.#pageId) {
            // Otherwise the commit waits for the page once more, and a closing page may be gone by then.
            texts.transaction.commit?.();
            return;
          }
          texts.transaction.abort();
          this.#stepBack();
        };
        // Requested without waiting for the owner: a closing page has no time for a second round trip.
        change(texts);
        return promisifyRequest(texts.transaction);
      });
    });
  }

  #takeOverOnce(): Promise<void> {
    this.#ready ??= this.#takeOver();
    return this.#ready;
  }

  async #takeOver(): Promise<void> {
    // A full device refuses the write, but the player must still get in to delete a save.
    await this.#use((store) => set(OWNER_KEY, this.#pageId, store).catch(() => del(OWNER_KEY, store)));
    // Older pages would otherwise only find out at their next write.
    if (typeof BroadcastChannel === 'undefined') return;
    const channel = new BroadcastChannel(TAKEOVER_CHANNEL);
    channel.onmessage = () => this.#checkOwner().catch(() => {});
    channel.postMessage(null);
  }

  /** The messages of two pages that start together may cross, so the database decides. */
  async #checkOwner(): Promise<void> {
    if ((await this.get(OWNER_KEY)) !== this.#pageId) this.#stepBack();
  }

  #stepBack(): void {
    if (this.#isTakenOver) return;
    this.#isTakenOver = true;
    this.#onTakenOver();
  }

  /** Some browsers silently close the database while the page is in the background: a retry reopens it. */
  async #use<T>(work: (store: UseStore) => Promise<T>): Promise<T> {
    try {
      return await work(this.#store);
    } catch {
      this.#store = openStore();
      return work(this.#store);
    }
  }
}

function openStore(): UseStore {
  return createStore('kestrune', 'files');
}
