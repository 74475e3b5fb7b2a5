type WebStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** Small texts by key. Storage that is full, denied or missing never interrupts the game. */
export interface KeyValueStore {
  /** The stored text, or null when there is none or it cannot be read. */
  read(key: string): string | null;
  write(key: string, text: string): void;
  remove(key: string): void;
}

/** Persists across launches. */
export const localStore = guarded(() => globalThis.localStorage);

/** Persists until the window closes, across reloads. */
export const sessionStore = guarded(() => globalThis.sessionStorage);

/** Whether the player's settings forbid this page to store anything: then every access is refused, for good. */
export function isStorageBlocked(): boolean {
  try {
    void globalThis.localStorage;
    return false;
  } catch (error) {
    return error instanceof DOMException && error.name === 'SecurityError';
  }
}

/** `open` runs on every call, since merely accessing the storage can throw. */
function guarded(open: () => WebStorage | undefined): KeyValueStore {
  const memory = memoryStorage();
  const attempt = <T>(use: (storage: WebStorage) => T): T | null => {
    try {
      return use(open() ?? memory);
    } catch {
      return null;
    }
  };
  return {
    read: (key) => attempt((storage) => storage.getItem(key)),
    write: (key, text) => attempt((storage) => storage.setItem(key, text)),
    remove: (key) => attempt((storage) => storage.removeItem(key)),
  };
}

/** The fallback where there is no web storage, as in Node.js. */
function memoryStorage(): WebStorage {
  const texts = new Map<string, string>();
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => {
      texts.set(key, text);
    },
    removeItem: (key) => {
      texts.delete(key);
    },
  };
}
