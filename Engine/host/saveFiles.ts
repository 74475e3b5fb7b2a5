import { DataStore } from '../datalayer';
import { type Fields, isFields } from '../datalayer/fields';
import type { StoredText } from '../datalayer/store';
import type { CompanionInstance, Memorial, Save, ShipInstance } from '../types';
import type { DeviceSaveStore } from './deviceSaveStore';

type Records<T> = Readonly<Record<string, T>>;

/** A save file: the save plus every member and ship that it references. */
export type SaveFile = Save & {
  readonly _companions: Records<CompanionInstance>;
  readonly _ships: Records<ShipInstance>;
};

export interface SaveDocument {
  readonly doc: SaveFile;
  readonly companions: Records<CompanionInstance>;
  readonly ships: Records<ShipInstance>;
}

/** The records that a slot was last written with. */
export interface SlotRecords {
  readonly companions: Records<CompanionInstance>;
  readonly ships: Records<ShipInstance>;
}

/** Fields that must not be negative; older versions wrote negative values. */
const NEVER_NEGATIVE = ['currentHp', 'currentMp', 'maxHp', 'maxMp', 'xp', 'rezCost'];

/** Moves slots and memorials between the record store and the device. */
export class SaveFiles {
  readonly #storage: DeviceSaveStore;

  constructor(storage: DeviceSaveStore) {
    this.#storage = storage;
  }

  /**
   * Null for an empty slot. Uses the running game's records unless others are given; those take precedence,
   * since every game's hero has the same id.
   */
  buildSaveDocument(slotId: string, own?: SlotRecords): SaveDocument | null {
    const save = DataStore.read(`saves/save_${slotId}`);
    if (!save) return null;
    const named = instancesOf(save);
    const companions = gather(
      named.companions,
      (id) => own?.companions[id] ?? DataStore.read(`instances/companions/${id}`),
    );
    const ships = gather(named.ships, (id) => own?.ships[id] ?? DataStore.read(`instances/ships/${id}`));
    return { doc: { ...save, _companions: companions, _ships: ships }, companions, ships };
  }

  /** Writes the stored slot to the device, with the running game's records. */
  async writeSaveToDisk(slotId: string): Promise<void> {
    const file = this.#stashRecords(slotId);
    if (file) await this.#storage.write(slotId, file);
  }

  /**
   * When a game was stored but not saved to its file, copies the live members and ships into its slot, so
   * switching slots and back restores the members that match that save.
   */
  stashRecordsIfMissing(slotId: string): void {
    const stored = DataStore.stored(`saves/save_${slotId}`);
    if (stored && !complete.has(stored)) this.#stashRecords(slotId);
  }

  #stashRecords(slotId: string): SaveFile | null {
    const document = this.buildSaveDocument(slotId);
    if (!document) return null;
    DataStore.write(`saves/companions_${slotId}`, document.companions);
    DataStore.write(`saves/ships_${slotId}`, document.ships);
    noteComplete(slotId);
    return document.doc;
  }

  deleteSaveFromDisk(slotId: string): Promise<void> {
    return this.#storage.delete(slotId);
  }

  /** Loads every save on the device, once at start-up. Other files are ignored. */
  async loadSavesFromDisk(): Promise<void> {
    const keys = await this.#storage.list();
    const files = await Promise.all(keys.map(async (key) => ({ key, file: await this.#storage.read(key) })));
    const live: { companions: Fields; ships: Fields } = { companions: {}, ships: {} };
    for (const { key, file } of files) {
      if (!isSaveFile(file)) continue;
      try {
        const { companions, ships } = storeSlot(file);
        Object.assign(live.companions, companions);
        Object.assign(live.ships, ships);
      } catch (error) {
        console.error('[loadSaves] bad blob', key, messageOf(error));
      }
    }
    restoreRecords(live);
  }

  /** The newest first. */
  async readMemorials(): Promise<readonly Memorial[]> {
    const list = await this.#storage.read('memorials');
    return Array.isArray(list) ? list : [];
  }

  /** False when the write failed, as on a full device. */
  async appendMemorial(memorial?: Memorial): Promise<boolean> {
    if (!memorial) return true;
    const list = await this.readMemorials();
    // If the app was killed between writing the memorial and deleting the slot, the run ends a second time.
    if (JSON.stringify(list[0]) === JSON.stringify(memorial)) return true;
    try {
      await this.#storage.write('memorials', [memorial, ...list]);
      return true;
    } catch (error) {
      console.error('[appendMemorial] failed:', messageOf(error));
      return false;
    }
  }
}

/** The stored saves whose slots already hold their members and ships. */
const complete = new WeakSet<StoredText>();

function noteComplete(slotId: string): void {
  const stored = DataStore.stored(`saves/save_${slotId}`);
  if (stored) complete.add(stored);
}

export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

export const isSaveFile = (file: unknown): file is Fields & { readonly saveId: string } =>
  isFields(file) && typeof file.saveId === 'string' && file.saveId !== '';

/** Stores a save file under its three keys and returns its records. */
export function storeSlot(file: Fields & { readonly saveId: string }): { companions: Fields; ships: Fields } {
  const { _companions, _ships, ...save } = file;
  DataStore.write(`saves/save_${save.saveId}`, save);
  noteComplete(save.saveId);
  const companions = isFields(_companions) ? mapValues(_companions, clampCompanion) : null;
  if (companions) DataStore.write(`saves/companions_${save.saveId}`, companions);
  const ships = isFields(_ships) ? _ships : null;
  if (ships) DataStore.write(`saves/ships_${save.saveId}`, ships);
  return { companions: companions ?? {}, ships: ships ?? {} };
}

/** Makes these the running game's members and ships. */
export function restoreRecords({ companions, ships }: { companions: object; ships: object }): void {
  for (const [id, record] of Object.entries(companions)) {
    DataStore.write(`instances/companions/${id}`, record);
  }
  for (const [id, record] of Object.entries(ships)) DataStore.write(`instances/ships/${id}`, record);
}

export function clampCompanion(record: unknown): unknown {
  if (!isFields(record)) return record;
  return mapValues(record, (value, field) =>
    typeof value === 'number' && NEVER_NEGATIVE.includes(field) ? Math.max(0, value) : value,
  );
}

const mapValues = (fields: Fields, change: (value: unknown, field: string) => unknown): Fields =>
  Object.fromEntries(Object.entries(fields).map(([field, value]) => [field, change(value, field)]));

/** Every member and ship that the save references, including those on battlefields. */
function instancesOf({ party, roster = [], ships = [], battlefields = {} }: Save) {
  const fields = Object.values(battlefields);
  return {
    companions: [
      ...[...party, ...roster].map(({ instanceId }) => instanceId),
      ...fields.flatMap(({ units }) => Object.keys(units ?? {})),
    ],
    ships: [
      ...ships.map(({ instanceId }) => instanceId),
      ...fields.flatMap(({ shipUnits }) => Object.keys(shipUnits ?? {})),
    ],
  };
}

function gather<T>(ids: readonly string[], find: (id: string) => T | null): Record<string, T> {
  const found: Record<string, T> = {};
  for (const id of new Set(ids)) {
    const record = id ? find(id) : null;
    if (record) found[id] = record;
  }
  return found;
}
