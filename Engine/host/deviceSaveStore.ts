import type { TextFiles } from '../../platform/files';
import { SerialQueue } from './serialQueue';

export const SAVE_FOLDER = 'kestrune_saves';

/** The game's JSON files on the device, one for each key. */
export class DeviceSaveStore {
  readonly #files: TextFiles;
  readonly #queues = new Map<string, SerialQueue>();
  /** Files whose content is unusable, as after a crash in mid-write. They are backed up before they go. */
  readonly #damaged = new Set<string>();
  /** Files that the device failed to read. They may be sound, so they are not replaced until a read succeeds. */
  readonly #unread = new Set<string>();

  constructor(files: TextFiles) {
    this.#files = files;
  }

  path(key: string): string {
    return `${SAVE_FOLDER}/${key}.json`;
  }

  /** Null when there is no such file, when it cannot be read, and when it holds no JSON. */
  async read(key: string): Promise<unknown> {
    if (!isFileName(key)) return null;
    const text = await this.#readText(key);
    try {
      return text === null ? null : JSON.parse(text.replace(/^\uFEFF/, ''));
    } catch {
      this.markDamaged(key);
      return null;
    }
  }

  isUnread(key: string): boolean {
    return this.#unread.has(key);
  }

  markDamaged(key: string): void {
    this.#damaged.add(key);
  }

  /** Serialises the value immediately, even if the write is queued. */
  async write(key: string, value: unknown): Promise<void> {
    if (!isFileName(key)) throw new Error(`"${key}" cannot name a file.`);
    const text = jsonOf(value);
    await this.#inTurn(key, async () => {
      await this.#protect(key);
      await this.#files.write(this.path(key), text);
    });
  }

  /** Reads, changes and writes a file as one queued task, so no concurrent write is lost. */
  async change(key: string, change: (value: unknown) => unknown): Promise<void> {
    if (!isFileName(key)) return;
    await this.#inTurn(key, async () => {
      const value = await this.read(key);
      if (value !== null) await this.#files.write(this.path(key), jsonOf(change(value)));
    });
  }

  async delete(key: string): Promise<void> {
    if (!isFileName(key)) return;
    await this.#inTurn(key, async () => {
      await this.#protect(key);
      await this.#files.delete(this.path(key));
    }).catch(() => {});
  }

  /** Deletes a file on the player's word, even if it cannot be read or backed up. */
  async discard(key: string): Promise<void> {
    await this.#inTurn(key, async () => {
      this.#unread.delete(key);
      await this.#backUp(key).catch(() => {});
      this.#damaged.delete(key);
    });
    await this.delete(key);
  }

  /** Rejects when the folder cannot be read; a missing folder is empty. */
  async list(): Promise<string[]> {
    const names = await this.#files.list(SAVE_FOLDER);
    return names.filter((name) => name.endsWith('.json')).map((name) => name.slice(0, -'.json'.length));
  }

  async #readText(key: string): Promise<string | null> {
    try {
      const text = await this.#files.read(this.path(key));
      this.#unread.delete(key);
      return text;
    } catch {
      this.#unread.add(key);
      return null;
    }
  }

  #inTurn(key: string, task: () => Promise<void>): Promise<void> {
    const queue = this.#queues.get(key) ?? new SerialQueue();
    this.#queues.set(key, queue);
    return queue.run(task);
  }

  /** Runs before a file is replaced or deleted: one that was not understood may hold many hours of play. */
  async #protect(key: string): Promise<void> {
    if (this.#unread.has(key)) throw new Error(`"${key}" could not be read, so it is not replaced.`);
    if (!this.#damaged.has(key)) return;
    await this.#backUp(key);
    this.#damaged.delete(key);
  }

  /** The copy's name is not listed. */
  async #backUp(key: string): Promise<void> {
    const text = await this.#files.read(this.path(key));
    if (text !== null) await this.#files.write(`${this.path(key)}.damaged-${Date.now()}`, text);
  }
}

const jsonOf = (value: unknown): string => JSON.stringify(value, null, 2);

export const isFileName = (key: string): boolean => key !== '' && !/[/\\]/.test(key);

/** Files in the folder that are not save slots. */
const TAKEN_NAMES = ['arcade', 'memorials', 'net_session'];

export const isSlotId = (id: string): boolean => isFileName(id) && !TAKEN_NAMES.includes(id);
