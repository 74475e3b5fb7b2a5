import type { SlotOpResult } from '../../Engine/host/api';
import type { NewGameOptions } from '../../Engine/types';
import { mergeCodexSets } from '../../ui/screens/codex/codexSets';
import { replaceSeenStandings } from '../../ui/screens/reputation/seenStandings';
import type { PublishedAPI } from './api';
import { type Dispatch, NOT_SAVED } from './dispatch';
import { appendToLog, EMPTY_LOG, tellPlayer } from './log';
import type { Reads } from './reads';
import { type GameResponse, playedSlots } from './response';
import type { ShellState } from './state';
import type { Store } from './store';

const FIRST_SLOT = 'slot_start';
const LOAD_FAILED = '✗ Load failed: This save could not be opened.';
const NOTHING_LEFT_ON = {
  autoRun: false,
  autoEngage: false,
  autoFlee: false,
  bfOpen: false,
  battlefieldId: '',
  traderId: '',
  exitConfirm: false,
  socketTarget: null,
  enchantTarget: null,
  floatEvents: null,
  toasts: [],
} satisfies Partial<ShellState>;

/** Starting, saving and leaving games. */
export function createSlots(
  store: Store<ShellState>,
  api: PublishedAPI,
  reads: Reads,
  { applyApiResponse, catchUp }: Dispatch,
) {
  const busy = async <Result>(work: () => Promise<Result>): Promise<Result> => {
    store.set({ loading: true });
    try {
      return await work();
    } finally {
      store.set({ loading: false });
    }
  };

  /** Nothing that one run has left switched on or open may reach another one. */
  const leaveRun = (): void => store.set({ ...NOTHING_LEFT_ON, runKey: store.get().runKey + 1 });

  const enter = (response: GameResponse, isSameRun = false): void => {
    store.set({ log: EMPTY_LOG });
    if (!isSameRun) leaveRun();
    applyApiResponse(response);
    if (response.state !== 'game_over') store.set({ screen: 'game' });
  };

  /** When storage is full the call rejects although the game in `slotId` is now running; it is still playable. */
  const enterUnsaved = async (slotId: string, error: unknown): Promise<void> => {
    const view = await api.getCurrentView?.().catch(() => null);
    if (!view?.save || view.activeSlotId !== slotId) throw error;
    enter({ ...view, messages: [...view.messages, NOT_SAVED] });
  };

  /** Why nothing was loaded; the engine reports an unreadable slot as a log line. */
  const refusalOf = ({ error, messages }: SlotOpResult): string | undefined =>
    error ?? messages.find((line) => line.includes('✗ Load failed'))?.trim();

  const takeSlots = async (
    tag: string,
    call: () => Promise<{ readonly slots?: ShellState['saveSlots'] }>,
  ): Promise<void> => {
    try {
      const { slots } = await call();
      if (slots) store.set({ saveSlots: playedSlots(slots) });
    } catch (error) {
      console.error(`[${tag}]`, error);
    }
  };

  const exitToMenu = (menuView: ShellState['menuView'] = 'root'): void => {
    const { gameState, activeSlotId } = store.get();
    store.set({ menuView, save: null, gameState: null, log: EMPTY_LOG, vendorData: null, screen: 'menu' });
    void reads.fetchSaveSlots();
    void reads.fetchMemorials();
    // Back to the stored game: what the player gives up must not be saved when the app is left from the menu.
    if (gameState !== null && gameState !== 'game_over')
      busy(() => api.loadFromSlot(activeSlotId)).catch(() => {});
  };

  /** Resolves to whether the game was entered. */
  const load = (slotId: string): Promise<boolean> =>
    busy(async () => {
      const isSameRun = slotId === store.get().activeSlotId;
      try {
        const response = await api.loadFromSlot(slotId);
        const refusal = refusalOf(response);
        if (refusal === undefined) enter(response, isSameRun);
        else if (store.get().screen === 'menu' || response.error) store.set({ notice: refusal });
        else store.set({ log: appendToLog(store.get().log, response.messages) });
        return refusal === undefined;
      } catch (error) {
        return enterUnsaved(slotId, error).then(() => true, reportFailedLoad);
      }
    });

  const reportFailedLoad = (error: unknown): boolean => {
    console.error('[handleLoadSlot]', error);
    tellPlayer(store, LOAD_FAILED);
    return false;
  };

  return {
    exitToMenu,

    onNewGame: (options: NewGameOptions) =>
      busy(async () => {
        try {
          enter(await api.init(options));
        } catch (error) {
          await enterUnsaved(FIRST_SLOT, error);
        }
        replaceSeenStandings(FIRST_SLOT);
        store.set({ openTab: null });
      }),

    onLoadSlot: load,
    onDismissNotice: () => store.set({ notice: null }),

    onSaveToSlot: (slotId: string, name: string) =>
      busy(async () => {
        const before = store.get().activeSlotId;
        const response = await api.saveToSlot(slotId, name).catch(catchUp);
        // The copy inherits the old slot's read codex entries and tutorials.
        const after = response.activeSlotId || slotId;
        mergeCodexSets(before, after);
        replaceSeenStandings(after, before);
        applyApiResponse(response);
      }),
    onDeleteSlot: (slotId: string) => takeSlots('handleDeleteSaveSlot', () => api.deleteSaveSlot(slotId)),
    onRenameSlot: (slotId: string, name: string) =>
      takeSlots('handleRenameSaveSlot', () => api.renameSaveSlot(slotId, name)),

    /**
     * The slot was overwritten with another game. If it is being played, the run must continue from that
     * game, or the next auto-save would restore the old one. Resolves to whether it does.
     */
    async onSlotReplaced(slotId: string): Promise<boolean> {
      replaceSeenStandings(slotId);
      const { screen, activeSlotId } = store.get();
      if (slotId !== activeSlotId) return false;
      leaveRun();
      if (screen === 'game') return load(slotId);
      // In the menu, too, the engine holds the replaced game, and renaming the slot would bring it back.
      await busy(() => api.loadFromSlot(slotId)).catch(() => {});
      return false;
    },

    onReturnToMenu: () => exitToMenu('root'),
    onLeaveForNewGame: () => exitToMenu('newgame'),
    onConfirmExit(): void {
      store.set({ exitConfirm: false });
      exitToMenu('root');
    },
    onCancelExit: () => store.set({ exitConfirm: false }),
  };
}

export type Slots = ReturnType<typeof createSlots>;
