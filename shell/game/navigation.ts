import { closeTopmost } from '../../ui/kit/device/closing';
import { isEventShown } from '../frame/derived';
import type { TabId } from '../frame/tabs';
import type { Reads } from './reads';
import type { ShellState } from './state';
import type { Store } from './store';

/** Whether the party meets something here when it explores. */
export const rollsEncounters = ({ zoneData }: ShellState): boolean => zoneData?.rollsEncounters !== false;

const FIGHTING: ReadonlySet<ShellState['gameState']> = new Set([
  'in_combat',
  'combat_pending',
  'negotiation_pending',
]);

/** Opens and closes the parts of the game screen. */
export function createNavigation(store: Store<ShellState>, reads: Reads) {
  const closeTab = (): void => store.set({ openTab: null });

  /** Opens the war map of this battlefield, or of the one where the party is. */
  const openWarMap = (battlefieldId = ''): void => {
    store.set({ openTab: 'zones', bfOpen: true, battlefieldId });
    reads.fetchWarMap();
  };

  /** The extra data that each tab fetches. */
  const tabReads: { readonly [Tab in TabId]?: () => void } = {
    zones: reads.fetchWarMap,
    vendors: () => void reads.fetchVendorData(),
    camp: () => store.set({ campRefreshKey: store.get().campRefreshKey + 1 }),
    crafting: () => void reads.fetchCraftingData(),
    guildhall: () => void reads.fetchRosterData(),
    // Every score carries the name of its save.
    arcade: () => void reads.fetchSaveSlots(),
    save_load: () => void reads.fetchSaveSlots(),
  };
  const readTab = (): void => {
    const { openTab } = store.get();
    if (openTab) tabReads[openTab]?.();
  };

  return {
    closeTab,
    openWarMap,
    readTab,
    selectTab(tab: TabId): void {
      const { zoneData, gameState } = store.get();
      store.set({ rail: 'collapsed' });
      if (tab === 'combat') {
        if (zoneData?.type === 'battlefield' && !FIGHTING.has(gameState)) openWarMap();
        else closeTab();
        return;
      }
      store.set({ openTab: tab });
      if (tab === 'zones') store.set({ bfOpen: false });
      if (tab === 'vendors') store.set({ vendorBrowsing: true });
      // Selecting the open tab again refreshes it.
      readTab();
    },
    toggleMenu: () => store.set({ rail: store.get().rail === 'top' ? 'collapsed' : 'top' }),
    toggleLog: () => store.set({ rail: store.get().rail === 'bottom' ? 'collapsed' : 'bottom' }),
    /** The phone's back button: closes the topmost layer. False when there is none, so the app may exit. */
    goBack(): boolean {
      if (closeTopmost()) return true;
      const state = store.get();
      // Leaving for the menu keeps what was open, but nothing of it shows there.
      if (state.screen !== 'game') return false;
      // These cover everything and need a choice.
      if (state.pendingScene ?? state.pendingFork ?? state.pendingSpaceBattle) return true;
      if (isEventShown(state)) return true;
      // Its card closes itself, unless it failed to render.
      if (state.exitConfirm) store.set({ exitConfirm: false });
      else if (state.rail !== 'collapsed') store.set({ rail: 'collapsed' });
      else if (state.openTab) closeTab();
      // A choice that waits in the main area, or an event that is being resolved.
      else return (state.negotiation ?? state.pendingEvent) !== null;
      return true;
    },
    askToExit: () => store.set({ rail: 'collapsed', exitConfirm: true }),
  };
}

export type Navigation = ReturnType<typeof createNavigation>;
