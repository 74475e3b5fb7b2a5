import type { PublishedAPI } from './api';
import { playedSlots } from './response';
import { NO_CRAFTING, type ShellState } from './state';
import type { Store } from './store';

/**
 * Reads that change nothing in the game. A failure is logged, and the part of the screen stays empty.
 */
export function createReads(store: Store<ShellState>, api: PublishedAPI) {
  /** An answer that comes after a newer question has been asked is dropped. */
  const reader = <Answer>(tag: string, ask: () => Promise<Answer>, take: (answer: Answer | null) => void) => {
    let asked = 0;
    return async (): Promise<void> => {
      asked += 1;
      const question = asked;
      let answer: Answer | null = null;
      try {
        answer = await ask();
      } catch (error) {
        console.error(`[${tag}]`, error);
      }
      if (question === asked) take(answer);
    };
  };

  return {
    fetchCraftingData: reader(
      'fetchCraftingData',
      () => api.getCraftingData(),
      (answer) => store.set({ craftingData: { ...NO_CRAFTING, ...answer } }),
    ),
    fetchVendorData: reader(
      'fetchVendorData',
      () => api.getShopData(...orNobody(store.get().traderId)),
      (vendorData) => store.set({ vendorData }),
    ),
    fetchRosterData: reader(
      'fetchRosterData',
      () => api.getRosterData(),
      (answer) => store.set({ rosterData: answer ?? [] }),
    ),
    fetchBattlefieldData: reader(
      'fetchBattlefieldData',
      () => api.getBattlefieldData(...orNobody(store.get().battlefieldId)),
      (battlefieldData) => store.set({ battlefieldData }),
    ),
    fetchFleetData: reader(
      'fetchFleetData',
      async () => (await api.getFleetData?.()) ?? null,
      (fleetData) => store.set({ fleetData }),
    ),
    fetchSaveSlots: reader(
      'fetchSaveSlots',
      () => api.listSaveSlots(),
      (answer) => answer && store.set({ saveSlots: playedSlots(answer) }),
    ),
    fetchMemorials: reader(
      'fetchMemorials',
      () => api.listMemorials(),
      (memorials) => memorials && store.set({ memorials }),
    ),
  };
}

export type Reads = ReturnType<typeof createReads>;

/** An empty id is no argument at all. */
function orNobody(id: string): [] | [string] {
  return id ? [id] : [];
}
