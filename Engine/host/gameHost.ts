import { DataStore } from '../datalayer';
import { type GameSession, HomeScreen, SyntheticGameData } from '../gameplayloop';
import { AUTO_SAVED } from '../lines';
import type { CompanionInstance, Memorial, NewGameOptions } from '../types';
import type { ApiResponse } from './api';
import { ArcadeRecord } from './arcadeRecord';
import type { DeviceSaveStore } from './deviceSaveStore';
import { NetClient, type NetOptions } from './net';
import { restoreRecords, type SaveDocument, SaveFiles, type SlotRecords } from './saveFiles';
import { takeSnapshot } from './snapshot';
import type { ScreenState, Snapshot } from './views';
import { createZoneCatalog } from './zoneCatalog';

const FIRST_SLOT = 'slot_start';
const HERO = 'player_main';
const { STATES } = HomeScreen;
const MID_ENCOUNTER: readonly ScreenState[] = [
  STATES.ENCOUNTER,
  STATES.COMBAT_PENDING,
  STATES.NEGOTIATION_PENDING,
  STATES.EVENT_PENDING,
  STATES.IN_COMBAT,
];

/** Owns the running game and everything of it that outlives the page. */
export class GameHost {
  readonly saves: SaveFiles;
  readonly arcade: ArcadeRecord;
  readonly net: NetClient;
  readonly storage: DeviceSaveStore;
  readonly zoneCatalog = createZoneCatalog();
  /** None before the first game is started or loaded. */
  session: GameSession | null = null;
  /** The slot that the running game is stored in. */
  activeSlotId = FIRST_SLOT;
  /** Whether the end of the current run has been dealt with. */
  memorialRecorded = false;
  /** The hero of the game that waits in the first slot until somebody plays it. */
  #seededHero: CompanionInstance | null = null;

  constructor(storage: DeviceSaveStore, options: NetOptions = {}) {
    this.storage = storage;
    this.saves = new SaveFiles(storage);
    this.arcade = new ArcadeRecord(storage);
    this.net = new NetClient(storage, options);
  }

  /** Fills the record store with the content, and the first slot with a new game. */
  initEngine(options?: NewGameOptions): void {
    SyntheticGameData.seed(options);
    this.#seededHero = DataStore.read(`instances/companions/${HERO}`);
  }

  /** The running game. Most calls make no sense without one. */
  get game(): GameSession {
    if (!this.session) throw new Error('No game is running.');
    return this.session;
  }

  /** The same, for what is empty without a game. A session whose first load failed has none. */
  get playing(): GameSession | null {
    return this.session?.getSave() ? this.session : null;
  }

  getSnapshot(): Snapshot {
    return takeSnapshot(this.session, this.zoneCatalog, this.activeSlotId);
  }

  async init(options?: NewGameOptions): Promise<ApiResponse> {
    await this.saves.deleteSaveFromDisk(FIRST_SLOT);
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
   * Collects what the game has said and done since the last answer, and brings it to the device when
   * the game has stored itself. All that belongs to the game is taken before the first wait: the next
   * call may come meanwhile.
   */
  async respond(): Promise<ApiResponse> {
    const { session, activeSlotId } = this;
    const achievementsUnlocked = session?.sweepAchievements() ?? [];
    const messages = session?.flush() ?? [];
    const combatEvents = session?.flushCombatEvents() ?? [];
    const isStored = achievementsUnlocked.length > 0 || messages.some((line) => line.includes(AUTO_SAVED));
    const written = isStored ? this.writeActiveSlot() : null;
    if (this.playing && !isStored) this.saves.stashRecordsIfMissing(activeSlotId);
    const ended = this.#takeEndedRun();
    try {
      await written;
    } finally {
      if (ended) await this.#recordEndedRun(ended.memorial, activeSlotId);
    }
    return { messages, combatEvents, achievementsUnlocked, ...this.getSnapshot() };
  }

  /**
   * Brings to the device what waits for the next auto-save, trade for one: the system may end an app that the
   * player has left. What has begun and is not settled begins anew.
   */
  async saveBeforeLeaving(): Promise<void> {
    const { playing } = this;
    if (!playing || this.memorialRecorded || MID_ENCOUNTER.includes(playing.getCurrentState())) return;
    // The name it has: this stores the game without a line.
    playing.setSaveName(playing.getSave()?.saveName);
    await this.writeActiveSlot();
  }

  /** A run that has ended has no file any more. */
  async writeActiveSlot(): Promise<void> {
    if (!this.memorialRecorded) await this.saves.writeSaveToDisk(this.activeSlotId);
  }

  /** The run that has just ended, once. Its slot is given up, with whatever is stored there afterwards. */
  #takeEndedRun(): { readonly memorial?: Memorial } | null {
    const save = this.session?.getSave();
    if (!save?.gameOver) return null;
    const document = this.saves.buildSaveDocument(this.activeSlotId);
    forgetSlot(this.activeSlotId);
    if (this.memorialRecorded) return null;
    this.memorialRecorded = true;
    // The server hears of it if it can; nobody waits for that.
    void this.net.markSaveDead(this.activeSlotId, document?.doc ?? null);
    return save;
  }

  /** The memorial comes first: whatever cuts this short, the run is remembered. */
  async #recordEndedRun(memorial: Memorial | undefined, slotId: string): Promise<void> {
    const isRecorded = await this.saves.appendMemorial(memorial);
    const isTaken = DataStore.exists(`saves/save_${slotId}`);
    if (!isTaken) await this.saves.deleteSaveFromDisk(slotId);
    // The run's own file leaves room on a full device.
    if (!isRecorded) await this.saves.appendMemorial(memorial);
  }

  openSession(): GameSession {
    this.session ??= HomeScreen.createSession();
    return this.session;
  }

  isPlaying(slotId: string): boolean {
    return slotId === this.activeSlotId && this.playing !== null;
  }

  /** Brings in a slot's members and ships. Every game has its own hero under the same id. */
  restoreRecords(slotId: string): void {
    restoreRecords(this.#slotRecords(slotId));
  }

  /** The slot's game for the server, whether it is being played or not. */
  documentOf(slotId: string): SaveDocument | null {
    return this.saves.buildSaveDocument(
      slotId,
      this.isPlaying(slotId) ? undefined : this.#slotRecords(slotId),
    );
  }

  #slotRecords(slotId: string): SlotRecords {
    const hero = slotId === FIRST_SLOT && this.#seededHero;
    return {
      companions: DataStore.read(`saves/companions_${slotId}`) ?? (hero ? { [HERO]: hero } : {}),
      ships: DataStore.read(`saves/ships_${slotId}`) ?? {},
    };
  }
}

/** Takes a game out of the record store; its members' own records stay. */
export function forgetSlot(slotId: string): void {
  for (const kind of ['save', 'companions', 'ships']) DataStore.remove(`saves/${kind}_${slotId}`);
}
