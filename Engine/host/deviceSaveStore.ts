import { openFiles, type TextFiles } from '../../platform/files';
import { SerialQueue } from './serialQueue';

export const SAVE_FOLDER = 'kestrune_saves';

/** The game's JSON files on the device, one for each key. */
export class DeviceSaveStore {
  readonly #files: TextFiles;
  readonly #queues = new Map<string, SerialQueue>();
  /** Files that exist but cannot be parsed, as after a crash in mid-write. */
  readonly #damaged = new Set<string>();

  constructor(files: TextFiles = openFiles()) {
    this.#files = files;
  }

  path(key: string): string {
    return `${SAVE_FOLDER}/${key}.json`;
  }

  /** Null when there is no such file, and when it holds no JSON. */
  async read(key: string): Promise<unknown> {
    if (!isFileName(key)) return null;
    try {
      const text = await this.#files.read(this.path(key));
      return text === null ? null : JSON.parse(text.replace(/^\uFEFF/, ''));
    } catch {
      this.#damaged.add(key);
      return null;
    }
  }

  /** Serialises the value immediately, even if the write is queued. */
  async write(key: string, value: unknown): Promise<void> {
    if (!isFileName(key)) throw new Error(`"${key}" cannot name a file.`);
    const text = jsonOf(value);
    await this.#inTurn(key, async () => {
      await this.#keepDamaged(key);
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
      await this.#keepDamaged(key);
      await this.#files.delete(this.path(key));
    }).catch(() => {});
  }

  async list(): Promise<string[]> {
    try {
      const names = await this.#files.list(SAVE_FOLDER);
      return names.filter((name) => name.endsWith('.json')).map((name) => name.slice(0, -'.json'.length));
    } catch {
      return [];
    }
  }

  #inTurn(key: string, task: () => Promise<void>): Promise<void> {
    const queue = this.#queues.get(key) ?? new SerialQueue();
    this.#queues.set(key, queue);
    return queue.run(task);
  }

  /**
   * A damaged file may hold many hours of play: back it up under an unlisted name before it is replaced or
   * deleted.
   */
  async #keepDamaged(key: string): Promise<void> {
    if (!this.#damaged.has(key)) return;
    const text = await this.#files.read(this.path(key)).catch(() => null);
    if (text !== null) await this.#files.write(`${this.path(key)}.damaged-${Date.now()}`, text);
    this.#damaged.delete(key);
  }
}

const jsonOf = (value: unknown): string => JSON.stringify(value, null, 2);

export const isFileName = (key: string): boolean => key !== '' && !/[/\\]/.test(key);

/** Files in the folder that are not save slots. */
const TAKEN_NAMES = ['arcade', 'memorials', 'net_session'];

export const isSlotId = (id: string): boolean => isFileName(id) && !TAKEN_NAMES.includes(id);
