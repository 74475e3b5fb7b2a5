import { DataStore } from '../datalayer';
import { isFields } from '../datalayer/fields';
import type { StoredText } from '../datalayer/store';
import type { CompanionInstance, Save, ShipInstance } from '../types';
import type { SaveSlotInfo } from './api';
import { type DeviceSaveStore, isSlotId } from './deviceSaveStore';
import { damagedSlotInfo, type ParsedSave, parseSaveFile, type Records } from './parseSaveFile';
import { within } from './within';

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

interface RememberedGame extends SlotRecords {
  readonly save: Save;
}

/** A database that is blocked or broken may never respond. */
const READ_TIMEOUT_MS = 15_000;

/** The save folder cannot be read. The game must not start then: it would look as if there were no saves. */
class SavesUnreadableError extends Error {
  override readonly name = 'SavesUnreadableError';
}

/** Moves slots between the record store and the device. */
export class SaveFiles {
  readonly #storage: DeviceSaveStore;
  /** Slots whose file cannot be loaded. They are listed, but nothing of them enters the record store. */
  readonly #damaged = new Map<string, SaveSlotInfo>();
  /** The last write, which may still be under way; null when it failed. */
  #lastWrite: { readonly file: SaveFile; readonly done: Promise<void> } | null = null;
  /** The running game as it was before the current encounter. Null once a later state is written. */
  #beforeEncounter: (() => RememberedGame) | null = null;

  constructor(storage: DeviceSaveStore) {
    this.#storage = storage;
  }

  /**
   * Null for an empty slot. Uses the running game's records unless others are given; those take precedence,
   * since every game's hero has the same id.
   */
  buildSaveDocument(slotId: string, own?: SlotRecords): SaveDocument | null {
    const save = DataStore.read(`saves/save_${slotId}`);
    return save && documentOf(save, own);
  }

  /** Writes the stored slot to the device, with the running game's records. */
  async writeSaveToDisk(slotId: string): Promise<void> {
    const file = this.#stashRecords(slotId);
    if (!file) return;
    this.#beforeEncounter = null;
    await this.#write(slotId, file);
  }

  /** Whether the running game differs from its file by more than the time. */
  hasUnsavedChanges(save: Save, slotId: string): boolean {
    return this.#differs(slotId, documentOf(save).doc);
  }

  /** Called between two encounters. Nothing is serialised, so this is cheap enough for every response. */
  rememberForEncounter(save: Save, slotId: string): void {
    const recordsOf = keepRecords(save);
    this.#beforeEncounter = () => ({
      save: { ...save, saveId: slotId, timestamp: new Date().toISOString() },
      ...recordsOf(),
    });
  }

  /** The arcade is no part of an encounter: what a member learned there stays when the encounter starts over. */
  rememberArcadePlay(playerId: string, storyCounters: Save['storyCounters']): void {
    const remembered = this.#beforeEncounter;
    const gaming = DataStore.read(`instances/companions/${playerId}`)?.skills.gaming;
    if (!remembered || !gaming) return;
    this.#beforeEncounter = () => {
      const game = remembered();
      const player = game.companions[playerId];
      if (!player) return game;
      const counters = { ...game.save.storyCounters, arcade_runs: storyCounters?.arcade_runs ?? 0 };
      const trained = { ...player, skills: { ...player.skills, gaming } };
      return {
        ...game,
        save: { ...game.save, storyCounters: counters },
        companions: { ...game.companions, [playerId]: trained },
      };
    };
  }

  /** The slot as it was before the current encounter; null once a later state is written. */
  beforeEncounter(slotId: string): RememberedGame | null {
    const before = this.#beforeEncounter?.();
    return before?.save.saveId === slotId ? before : null;
  }

  /**
   * Takes the slot back to a remembered state. It is stored even if the file is up to date: the game may have stored
   * itself since.
   */
  async writeRemembered(game: RememberedGame): Promise<void> {
    const { saveId } = game.save;
    storeSlot(game);
    const { doc } = documentOf(game.save, game);
    await (this.#differs(saveId, doc) ? this.#write(saveId, doc) : this.finishWriting());
  }

  /** Rejects when the last write fails. */
  async finishWriting(): Promise<void> {
    await this.#lastWrite?.done;
  }

  async #write(slotId: string, file: SaveFile): Promise<void> {
    this.#damaged.delete(slotId);
    const write = { file, done: this.#storage.write(slotId, file) };
    this.#lastWrite = write;
    try {
      await write.done;
    } catch (error) {
      if (this.#lastWrite === write) this.#lastWrite = null;
      throw error;
    }
  }

  #differs(slotId: string, file: SaveFile): boolean {
    const written = this.#lastWrite?.file;
    return written?.saveId !== slotId || contentOf(written) !== contentOf(file);
  }

  /** Replaces a stored slot with a save from elsewhere; the running game's members are untouched. */
  replaceSlot(parsed: ParsedSave): void {
    this.#damaged.delete(parsed.save.saveId);
    storeSlot(parsed);
  }

  /** Returns a function that puts the slot back as it is stored now. */
  remember(slotId: string): () => void {
    const records = slotKeys(slotId).map((key) => [key, DataStore.stored(key)] as const);
    const damaged = this.#damaged.get(slotId);
    return () => {
      for (const [key, stored] of records) DataStore.restore(key, stored);
      if (damaged) this.#damaged.set(slotId, damaged);
    };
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

  damagedSlots(): SaveSlotInfo[] {
    return [...this.#damaged.values()];
  }

  /** Why the slot's file cannot be used, as a sentence for the player; null when nothing is wrong with it. */
  problemWith(slotId: string): string | null {
    if (!this.#damaged.has(slotId)) return null;
    return this.#storage.isUnread(slotId)
      ? 'This save could not be read from the device. Restart the game to try again.'
      : 'This save is damaged. Its file has been left as it is.';
  }

  discardDamaged(slotId: string): Promise<void> {
    this.#damaged.delete(slotId);
    return this.#storage.discard(slotId);
  }

  /** Loads every save on the device, once at start-up, and resolves to them. Other files are ignored. */
  async loadSavesFromDisk(): Promise<readonly Save[]> {
    const files = (await this.#readFolder()).map((read) => ({ ...read, parsed: parseSaveFile(read.file) }));
    for (const { key, file, parsed } of files) if (!parsed) this.#setAside(key, file);
    const live = { companions: {}, ships: {} };
    for (const { parsed } of files) {
      if (!parsed) continue;
      this.#damaged.delete(parsed.save.saveId);
      storeSlot(parsed);
      Object.assign(live.companions, parsed.companions);
      Object.assign(live.ships, parsed.ships);
    }
    restoreRecords(live);
    return files.flatMap(({ parsed }) => parsed?.save ?? []);
  }

  async #readFolder(): Promise<{ readonly key: string; readonly file: unknown }[]> {
    try {
      return await within(READ_TIMEOUT_MS, async () => {
        const keys = (await this.#storage.list()).filter(isSlotId);
        return Promise.all(keys.map(async (key) => ({ key, file: await this.#storage.read(key) })));
      });
    } catch (error) {
      console.error('[loadSaves] list error:', messageOf(error));
      throw new SavesUnreadableError(messageOf(error));
    }
  }

  /** Protects a file that did not load, and lists it if it is or may be a save. */
  #setAside(key: string, file: unknown): void {
    this.#storage.markDamaged(key);
    const isSave = isFields(file) && Boolean(file.saveId || file.party);
    if (!isSave && !this.#storage.isUnread(key)) return;
    console.error('[loadSaves] bad blob', key);
    this.#damaged.set(key, damagedSlotInfo(key, file));
    // The first slot holds the seeded game, which must not pass for this one.
    DataStore.remove(`saves/save_${key}`);
  }
}

/** The stored saves whose slots already hold their members and ships. */
const complete = new WeakSet<StoredText>();

function noteComplete(slotId: string): void {
  const stored = DataStore.stored(`saves/save_${slotId}`);
  if (stored) complete.add(stored);
}

export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

/** Where the record store holds a slot. */
export const slotKeys = (slotId: string): string[] =>
  ['save', 'companions', 'ships'].map((kind) => `saves/${kind}_${slotId}`);

/** Stores a save file under its three keys. */
function storeSlot({ save, companions, ships }: ParsedSave): void {
  DataStore.write(`saves/save_${save.saveId}`, save);
  noteComplete(save.saveId);
  if (companions) DataStore.write(`saves/companions_${save.saveId}`, companions);
  if (ships) DataStore.write(`saves/ships_${save.saveId}`, ships);
}

/** Makes these the running game's members and ships. */
export function restoreRecords({ companions, ships }: { companions: object; ships: object }): void {
  for (const [id, record] of Object.entries(companions)) {
    DataStore.write(`instances/companions/${id}`, record);
  }
  for (const [id, record] of Object.entries(ships)) DataStore.write(`instances/ships/${id}`, record);
}

function documentOf(save: Save, own?: SlotRecords): SaveDocument {
  const named = instancesOf(save);
  const companions = gather(
    named.companions,
    (id) => own?.companions[id] ?? DataStore.read(`instances/companions/${id}`),
  );
  const ships = gather(named.ships, (id) => own?.ships[id] ?? DataStore.read(`instances/ships/${id}`));
  return { doc: { ...save, _companions: companions, _ships: ships }, companions, ships };
}

/** The file without the fields that every store stamps anew. */
function contentOf({ saveId, _version, timestamp, playtime, _savedAt, ...content }: SaveFile): string {
  return JSON.stringify(content);
}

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

/** The save's members and ships as they are now, parsed only when they are asked for. */
function keepRecords(save: Save): () => SlotRecords {
  const named = instancesOf(save);
  const keep = (kind: keyof SlotRecords) => {
    const kept = named[kind].map((id) => [id, DataStore.stored(`instances/${kind}/${id}`)] as const);
    return () =>
      Object.fromEntries(kept.flatMap(([id, stored]) => (stored ? [[id, JSON.parse(stored.text)]] : [])));
  };
  const companions = keep('companions');
  const ships = keep('ships');
  return () => ({ companions: companions(), ships: ships() });
}

function gather<T>(ids: readonly string[], find: (id: string) => T | null): Record<string, T> {
  const found: Record<string, T> = {};
  for (const id of new Set(ids)) {
    const record = id ? find(id) : null;
    if (record) found[id] = record;
  }
  return found;
}
