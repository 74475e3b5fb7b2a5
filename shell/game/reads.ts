import type { PublishedAPI } from './api';
import { keepEqual } from './keepEqual';
import { playedSlots } from './response';
import { NO_CRAFTING, type ShellState } from './state';
import type { Store } from './store';

/** Read-only API calls. A failure is logged, and that part of the screen stays empty. */
export function createReads(store: Store<ShellState>, api: PublishedAPI) {
  /** A response that arrives after a newer request was made is dropped. */
  const reader = <Result>(
    tag: string,
    request: () => Promise<Result>,
    onResult: (result: Result | null) => void,
  ) => {
    let latestRequestId = 0;
    return async (): Promise<void> => {
      latestRequestId += 1;
      const requestId = latestRequestId;
      let result: Result | null = null;
      try {
        result = await request();
      } catch (error) {
        console.error(`[${tag}]`, error);
      }
      if (requestId === latestRequestId) onResult(result);
    };
  };

  const reads = {
    fetchCraftingData: reader(
      'fetchCraftingData',
      () => api.getCraftingData(),
      (result) => store.set({ craftingData: { ...NO_CRAFTING, ...result } }),
    ),
    fetchVendorData: reader(
      'fetchVendorData',
      () => api.getShopData(...orNobody(store.get().traderId)),
      (vendorData) => store.set({ vendorData }),
    ),
    fetchRosterData: reader(
      'fetchRosterData',
      () => api.getRosterData(),
      (result) => store.set({ rosterData: keepEqual(store.get().rosterData, result ?? []) }),
    ),
    fetchBattlefieldData: reader(
      'fetchBattlefieldData',
      () => api.getBattlefieldData(...orNobody(store.get().battlefieldId)),
      (result) => store.set({ battlefieldData: keepEqual(store.get().battlefieldData, result) }),
    ),
    fetchFleetData: reader(
      'fetchFleetData',
      async () => (await api.getFleetData?.()) ?? null,
      (result) => store.set({ fleetData: keepEqual(store.get().fleetData, result) }),
    ),
    fetchSaveSlots: reader(
      'fetchSaveSlots',
      () => api.listSaveSlots(),
      (result) => result && store.set({ saveSlots: playedSlots(result) }),
    ),
    fetchMemorials: reader(
      'fetchMemorials',
      () => api.listMemorials(),
      (memorials) => memorials && store.set({ memorials }),
    ),
  };

  return {
    ...reads,
    /** Everything that the war map shows. */
    fetchWarMap(): void {
      void reads.fetchBattlefieldData();
      void reads.fetchRosterData();
      void reads.fetchFleetData();
    },
  };
}

export type Reads = ReturnType<typeof createReads>;

/** An empty id is passed as no argument. */
function orNobody(id: string): [] | [string] {
  return id ? [id] : [];
}
