import { createStore, del, get, keys, set, type UseStore } from 'idb-keyval';
import { nativeBridge } from './native';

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

/** The files of this device: the native app's, else the browser's, else (in Node.js) in memory. */
export function openFiles(): TextFiles {
  return nativeBridge()?.files ?? (typeof indexedDB === 'undefined' ? memoryFiles() : browserFiles());
}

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

export function browserFiles(): TextFiles {
  const open = () => createStore('kestrune', 'files');
  let store = open();
  /** Some browsers silently close the database while the page is in the background: a retry reopens it. */
  const use = async <T>(work: (files: UseStore) => Promise<T>): Promise<T> => {
    try {
      return await work(store);
    } catch {
      store = open();
      return work(store);
    }
  };
  let askedToPersist = false;
  return {
    read: async (path) => (await use((files) => get<string>(path, files))) ?? null,
    write: (path, text) => {
      // Browsers may evict storage that is not persistent. The request may prompt the player, so it is not
      // awaited.
      if (!askedToPersist) navigator.storage?.persist?.().catch(() => false);
      askedToPersist = true;
      return use((files) => set(path, text, files));
    },
    delete: (path) => use((files) => del(path, files)),
    list: async (folder) => namesIn(folder, await use((files) => keys<string>(files))),
  };
}

function namesIn(folder: string, paths: readonly string[]): string[] {
  const start = `${folder}/`;
  return paths
    .filter((path) => path.startsWith(start) && !path.includes('/', start.length))
    .map((path) => path.slice(start.length));
}
