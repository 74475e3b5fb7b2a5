import { Database } from './database';
import { nativeBridge } from './native';
import { isStorageBlocked } from './storage';

/** Private text files of the game, by paths such as "folder/name.json". */
export interface TextFiles {
  /** The file's text, or null when there is no such file. */
  read(path: string): Promise<string | null>;
  /**
   * Replaces the whole file in one step, so that a crash leaves the old text or the new one, and
   * creates missing folders. Of two writes of one file the later call's text remains.
   */
  write(path: string, text: string): Promise<void>;
  /** Deleting a file that does not exist changes nothing. */
  delete(path: string): Promise<void>;
  /** The names of the files directly in the folder; none when there is no such folder. */
  list(folder: string): Promise<string[]>;
}

/**
 * The files of this device: the native app's, else the browser's, else (in Node.js) in memory. In a browser
 * only the newest page may write; the one before it is told through `onTakenOver`.
 */
export function openFiles(onTakenOver?: () => void): TextFiles {
  const native = nativeBridge()?.files;
  if (native) return native;
  // The database's own errors do not tell a blocked one from one that fails in passing.
  if (isStorageBlocked()) return NO_FILES;
  if (globalThis.indexedDB) return browserFiles(onTakenOver);
  return globalThis.document ? NO_FILES : memoryFiles();
}

/** For a page that has no database or may not use it: files in memory would count as saved, and vanish with it. */
const NO_FILES: TextFiles = {
  read: async () => null,
  write: () => Promise.reject(new Error('This browser has no place to save.')),
  delete: async () => {},
  list: async () => [],
};

export function memoryFiles(initial: Readonly<Record<string, string>> = {}): TextFiles {
  const texts = new Map(Object.entries(initial));
  return {
    read: async (path) => texts.get(path) ?? null,
    write: async (path, text) => {
      texts.set(path, text);
    },
    delete: async (path) => {
      texts.delete(path);
    },
    list: async (folder) => namesIn(folder, [...texts.keys()]),
  };
}

export function browserFiles(onTakenOver = () => {}): TextFiles {
  const database = new Database(onTakenOver);
  let askedToPersist = false;
  return {
    read: async (path) => (await database.get(path)) ?? null,
    write: (path, text) => {
      // Browsers may evict storage that is not persistent. The request may prompt the player, so it is not
      // awaited.
      if (!askedToPersist) navigator.storage?.persist?.().catch(() => false);
      askedToPersist = true;
      return database.change((texts) => texts.put(text, path));
    },
    delete: (path) => database.change((texts) => texts.delete(path)),
    list: async (folder) => namesIn(folder, await database.keys()),
  };
}

function namesIn(folder: string, paths: readonly string[]): string[] {
  const start = `${folder}/`;
  return paths
    .filter((path) => path.startsWith(start) && !path.includes('/', start.length))
    .map((path) => path.slice(start.length));
}
