import type { Memorial } from '../types';
import type { DeviceSaveStore } from './deviceSaveStore';
import { messageOf } from './saveFiles';
import { memorialShape } from './saveShape';
import { listOf } from './shape';

/** The device's list of ended hardcore runs. */
export class Memorials {
  readonly #storage: DeviceSaveStore;

  constructor(storage: DeviceSaveStore) {
    this.#storage = storage;
  }

  /** The newest first. Damaged entries are skipped, but stay in the file. */
  async readMemorials(): Promise<readonly Memorial[]> {
    return listOf(memorialShape).salvage(await this.#storage.read('memorials')) ?? [];
  }

  /** False when the write failed, as on a full device. */
  async appendMemorial(memorial?: Memorial): Promise<boolean> {
    if (!memorial) return true;
    const file = await this.#storage.read('memorials');
    const list: readonly unknown[] = Array.isArray(file) ? file : [];
    if (file !== list) this.#storage.markDamaged('memorials');
    // If the app was killed between writing the memorial and deleting the slot, the run ends a second time.
    const text = JSON.stringify(memorial);
    if (list.some((known) => JSON.stringify(known) === text)) return true;
    try {
      await this.#storage.write('memorials', [memorial, ...list]);
      return true;
    } catch (error) {
      console.error('[appendMemorial] failed:', messageOf(error));
      return false;
    }
  }
}
