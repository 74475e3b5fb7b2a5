import { afterPainting } from '../../ui/kit/device/painting';
import { resumeGame, watchMemory } from '../device/memory';
import { getTextScale, type TextScale } from '../settings/textScale';
import { createUpdates } from '../updates/updates';
import type { PublishedAPI } from './api';
import { automate, createSwitches } from './automation';
import { loadAutoSpeed, saveAutoSpeed } from './autoSpeed';
import { createDispatch } from './dispatch';
import { followState } from './follow';
import { createNavigation } from './navigation';
import { createPlay } from './play';
import { createReads } from './reads';
import { createSlots } from './slots';
import { INITIAL_STATE, type ShellState } from './state';
import { createStore } from './store';

/**
 * Sits between the screens and the engine: holds the state that several screens need, and turns every action
 * into one API call. It knows nothing about rendering.
 */
export function createShell(api: PublishedAPI) {
  const store = createStore<ShellState>({
    ...INITIAL_STATE,
    autoSpeed: loadAutoSpeed(),
    textScale: getTextScale(),
  });
  const reads = createReads(store, api);
  const dispatch = createDispatch(store, api, reads);
  const navigation = createNavigation(store, reads);
  const play = createPlay(store, api, reads, dispatch, navigation);
  const slots = createSlots(store, api, reads, dispatch);
  const { followUpdates, onUpdateAction } = createUpdates(store, globalThis.desktopWindow);

  /** The combat view's callback for confirming the turn, while one can be confirmed. */
  let confirmTurn: (() => void) | null = null;

  return {
    store,
    api,
    reads,
    applyApiResponse: dispatch.applyApiResponse,
    dispatchAction: dispatch.dispatchAction,
    ...navigation,
    ...play,
    ...slots,
    ...createSwitches(store, navigation),
    onUpdateAction,
    onSetAutoSpeed: (speed: number) => store.set({ autoSpeed: saveAutoSpeed(speed) }),
    onSetTextScale: (textScale: TextScale) => store.set({ textScale }),
    onRegisterConfirmTurn(confirm: (() => void) | null | undefined): void {
      confirmTurn = confirm ?? null;
    },
    /** False while there is no turn to send. */
    confirmTurn(): boolean {
      confirmTurn?.();
      return confirmTurn !== null;
    },

    /** Loads what the menu and the panels need and starts the watchers. Returns a cleanup function. */
    start(): () => void {
      const cleanups = [
        followState(store, api, reads, navigation),
        automate(store, dispatch, play),
        followUpdates(),
        watchMemory(store, globalThis.desktopWindow, () => location.reload()),
      ];
      void reads.fetchSaveSlots();
      void reads.fetchMemorials();
      // They take a while, and the menu needs none of them.
      afterPainting(() => void readCatalogs());
      resumeGame(store, api, globalThis.desktopWindow, dispatch.applyApiResponse).catch(() => {});
      return () => {
        for (const cleanup of cleanups) cleanup();
      };
    },
  };

  /** A catalog that cannot be read stays empty. */
  async function readCatalogs(): Promise<void> {
    const read = async <Catalog>(
      request: () => Promise<Catalog> | undefined,
      toState: (catalog: Catalog) => Partial<ShellState>,
    ): Promise<Partial<ShellState>> => {
      try {
        const catalog = await request();
        return catalog ? toState(catalog) : {};
      } catch {
        return {};
      }
    };
    const catalogs = await Promise.all([
      read(
        () => api.getItemCatalog(),
        (items) => ({ itemCatalog: { ...store.get().itemCatalog, ...items } }),
      ),
      read(
        () => api.getBuffCatalog(),
        (buffCatalog) => ({ buffCatalog }),
      ),
      read(
        () => api.getQuestCatalog(),
        (questCatalog) => ({ questCatalog }),
      ),
      read(
        () => api.getFactionCatalog?.(),
        (factionCatalog) => ({ factionCatalog }),
      ),
      read(
        () => api.getHelpCatalog?.(),
        (helpCatalog) => ({ helpCatalog }),
      ),
      read(
        () => api.getEncyclopediaCatalog?.(),
        (encyclopediaCatalog) => ({ encyclopediaCatalog }),
      ),
      read(
        () => api.getEntityCatalog?.(),
        (entityCatalog) => ({ entityCatalog }),
      ),
    ]);
    store.set(Object.assign({}, ...catalogs));
  }
}

export type Shell = ReturnType<typeof createShell>;
