import { DataStore } from '../datalayer';
import { type GameSession, HomeScreen, SyntheticGameData } from '../gameplayloop';
import { AUTO_SAVED, SAVED_TO } from '../lines';
import { HERO } from '../services/members';
import type { CompanionInstance, Memorial, NewGameOptions } from '../types';
import type { ApiResponse } from './api';
import { ArcadeRecord } from './arcadeRecord';
import type { DeviceSaveStore } from './deviceSaveStore';
import { Memorials } from './memorials';
import { NetClient, type NetOptions } from './net';
import { restoreRecords, type SaveDocument, SaveFiles, type SlotRecords, slotKeys } from './saveFiles';
import { SerialQueue } from './serialQueue';
import { takeSnapshot } from './snapshot';
import type { ScreenState, Snapshot } from './views';
import { createZoneCatalog } from './zoneCatalog';

const FIRST_SLOT = 'slot_start';
const { STATES } = HomeScreen;
const MID_ENCOUNTER: readonly ScreenState[] = [
  STATES.ENCOUNTER,
  STATES.COMBAT_PENDING,
  STATES.NEGOTIATION_PENDING,
  STATES.EVENT_PENDING,
  STATES.IN_COMBAT,
];

/** Owns the running game and its persistence. */
export class GameHost {
  readonly saves: SaveFiles;
  readonly memorials: Memorials;
  readonly arcade: ArcadeRecord;
  readonly net: NetClient;
  readonly storage: DeviceSaveStore;
  readonly zoneCatalog = createZoneCatalog();
  /** Null until a game is started or loaded. */
  session: GameSession | null = null;
  /** The slot that the running game is stored in. */
  activeSlotId = FIRST_SLOT;
  /** Whether the end of the current run has been handled. */
  memorialRecorded = false;
  /** The hero of the seeded, not yet played game in the first slot. */
  #seededHero: CompanionInstance | null = null;
  readonly #deliveries = new SerialQueue();
  /** The lines of rejected calls, which no response has shown yet. */
  #unshown: readonly string[] = [];

  constructor(storage: DeviceSaveStore, options: NetOptions = {}) {
    this.storage = storage;
    this.saves = new SaveFiles(storage);
    this.memorials = new Memorials(storage);
    this.arcade = new ArcadeRecord(storage);
    this.net = new NetClient(storage, options);
  }

  /** Fills the record store with the content, and the first slot with a new game. */
  initEngine(options?: NewGameOptions): void {
    SyntheticGameData.seed(options);
    this.#seededHero = DataStore.read(`instances/companions/${HERO}`);
  }

  /** Loads the device's saves, once at start-up. */
  async loadSaves(): Promise<void> {
    for (const { memorial } of await this.saves.loadSavesFromDisk()) {
      // The app was killed while the run ended, and its slot may now be given to another game without being loaded.
      if (memorial) await this.memorials.appendMemorial(memorial);
    }
  }

  /** The running game. Throws when there is none. */
  get game(): GameSession {
    if (!this.session) throw new Error('No game is running.');
    return this.session;
  }

  /** The running game, or null. A session whose first load failed counts as none. */
  get playing(): GameSession | null {
    return this.session?.getSave() ? this.session : null;
  }

  getSnapshot(): Snapshot {
    return takeSnapshot(this.session, this.zoneCatalog, this.activeSlotId);
  }

  async init(options?: NewGameOptions): Promise<ApiResponse> {
    await this.deliverCards();
    await this.saves.deleteSaveFromDisk(FIRST_SLOT);
    await this.net.forgetCloudCopy(FIRST_SLOT);
    forgetSlot(FIRST_SLOT);
    SyntheticGameData.seed(options);
    this.memorialRecorded = false;
    this.session = HomeScreen.createSession();
    this.activeSlotId = FIRST_SLOT;
    this.session.init(FIRST_SLOT);
    await this.saves.writeSaveToDisk(FIRST_SLOT);
    return this.respond();
  }

  /**
   * Builds the response from the game's output since the last one, and saves to the device if the game
   * auto-saved. What this call has done is read before the first `await`, since the next call may arrive meanwhile; the
   * snapshot shows the latest state.
   */
  async respond(): Promise<ApiResponse> {
    const { session, activeSlotId } = this;
    const achievementsUnlocked = session?.sweepAchievements() ?? [];
    const messages = [...this.takeUnshown(), ...(session?.flush() ?? [])];
    const combatEvents = session?.flushCombatEvents() ?? [];
    // A run that has ended is saved as such before its file is deleted: after a kill in between, it must not go on.
    const isStored =
      achievementsUnlocked.length > 0 ||
      messages.some((line) => line.includes(AUTO_SAVED)) ||
      Boolean(session?.getSave()?.gameOver);
    const written = isStored ? this.writeActiveSlot() : null;
    if (this.playing && !isStored) this.saves.stashRecordsIfMissing(activeSlotId);
    const save = this.playing?.getSave();
    if (save && !this.#isMidEncounter()) this.saves.rememberForEncounter(save, activeSlotId);
    const ended = this.#takeEndedRun();
    await written?.catch((error: unknown) => {
      // The file of an ended run is deleted now, whatever it holds.
      if (ended) return;
      this.keepUnsaved(messages);
      throw error;
    });
    if (ended) await this.#recordEndedRun(ended.memorial, activeSlotId);
    return { messages, combatEvents, achievementsUnlocked, ...this.getSnapshot() };
  }

  /** A call that could not save is rejected, but what happened in it is still to be shown. */
  keepUnsaved(lines: readonly string[]): void {
    const claims = (line: string) => line.includes(AUTO_SAVED) || line.includes(SAVED_TO);
    this.#unshown = [...this.#unshown, ...lines.filter((line) => !claims(line))];
  }

  takeUnshown(): readonly string[] {
    const lines = this.#unshown;
    this.#unshown = [];
    return lines;
  }

  /**
   * Saves changes that are still waiting for the next auto-save, such as trades: the system may kill a
   * backgrounded app. An interrupted encounter starts over, so the game is saved as it was before, unless a later state
   * is saved already.
   */
  async saveBeforeLeaving(): Promise<void> {
    const save = this.session?.getSave();
    if (!save || this.memorialRecorded) return;
    const before = this.#isMidEncounter() ? this.saves.beforeEncounter(this.activeSlotId) : null;
    if (before) await this.saves.writeRemembered(before);
    else if (this.saves.hasUnsavedChanges(save, this.activeSlotId)) await this.saveSilently();
    else await this.saves.finishWriting();
  }

  #isMidEncounter(): boolean {
    return MID_ENCOUNTER.includes(this.game.getCurrentState());
  }

  /** Stores the running game and writes its file, without a line that says so. */
  async saveSilently(): Promise<void> {
    if (this.memorialRecorded) return;
    // Setting the current name is the session's one silent way to store.
    this.game.setSaveName(this.game.getSave()?.saveName);
    await this.writeActiveSlot();
  }

  /**
   * Moves the arcade cards that were bought into the arcade record; false when they could not be written. They leave
   * the save only once they are there, since the app may be closed meanwhile. Awaited before the save is copied, left or
   * uploaded: it would keep the cards, and deliver them again.
   */
  deliverCards(): Promise<boolean> {
    return this.#deliveries.run(async () => {
      const { playing } = this;
      const cards = playing?.getSave()?.arcadeCardOutbox ?? [];
      if (!playing || cards.length === 0) return true;
      if (!(await this.arcade.addSharkCards(cards))) return false;
      playing.drainArcadeCards(cards);
      // Once the cards are on the device, their price must be too. A full device tries again with the next save.
      await this.saveSilently().catch(() => {});
      return true;
    });
  }

  /** A run that has ended is not saved again. */
  async writeActiveSlot(): Promise<void> {
    if (!this.memorialRecorded) await this.saves.writeSaveToDisk(this.activeSlotId);
  }

  /**
   * Returns the run that has just ended, only once. Its slot is cleared, and so is anything stored there
   * later.
   */
  #takeEndedRun(): { readonly memorial?: Memorial } | null {
    const save = this.session?.getSave();
    if (!save?.gameOver) return null;
    const document = this.saves.buildSaveDocument(this.activeSlotId);
    forgetSlot(this.activeSlotId);
    if (this.memorialRecorded) return null;
    this.memorialRecorded = true;
    // Best effort: not awaited.
    void this.net.markSaveDead(this.activeSlotId, document?.doc ?? null);
    return save;
  }

  /** Writes the memorial before deleting the save, so an interruption cannot lose both. */
  async #recordEndedRun(memorial: Memorial | undefined, slotId: string): Promise<void> {
    const isRecorded = await this.memorials.appendMemorial(memorial);
    const isTaken = DataStore.exists(`saves/save_${slotId}`);
    if (!isTaken) await this.saves.deleteSaveFromDisk(slotId);
    // On a full device, deleting the save has freed space for a retry.
    if (!isRecorded) await this.memorials.appendMemorial(memorial);
  }

  openSession(): GameSession {
    this.session ??= HomeScreen.createSession();
    return this.session;
  }

  isPlaying(slotId: string): boolean {
    return slotId === this.activeSlotId && this.playing !== null;
  }

  /** Loads a slot's members and ships into the store. Every game's hero has the same id. */
  restoreRecords(slotId: string): void {
    restoreRecords(this.#slotRecords(slotId));
  }

  /**
   * The slot's save document for the server. A running game is saved first, as when the app is left, so that the server
   * receives what the device holds. `isSaved` never rejects.
   */
  saveForUpload(slotId: string): {
    readonly document: SaveDocument | null;
    readonly isSaved: Promise<boolean>;
  } {
    const saving = this.isPlaying(slotId) ? this.saveBeforeLeaving() : Promise.resolve();
    const isSaved = saving.then(
      () => true,
      () => false,
    );
    return { document: this.saves.buildSaveDocument(slotId, this.#slotRecords(slotId)), isSaved };
  }

  #slotRecords(slotId: string): SlotRecords {
    const hero = slotId === FIRST_SLOT && this.#seededHero;
    return {
      companions: DataStore.read(`saves/companions_${slotId}`) ?? (hero ? { [HERO]: hero } : {}),
      ships: DataStore.read(`saves/ships_${slotId}`) ?? {},
    };
  }
}

/** Removes a slot from the record store; the live member records stay. */
export function forgetSlot(slotId: string): void {
  for (const key of slotKeys(slotId)) DataStore.remove(key);
}
