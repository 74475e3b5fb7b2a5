import { useEffect, useSyncExternalStore } from 'react';
import type { Ladder, OwnRanks } from '../../Engine/host/net/responses';
import { onAccountChange } from './online/account';

/** How long a server response counts as fresh. */
export const MY_RANKS_FRESH_MS = 60_000;

interface MyRanksRecord {
  /** The ladder that `ranks` belongs to. */
  mode: Ladder;
  /** When the last response arrived. */
  at: number;
  ranks: OwnRanks | null;
  inflight: Promise<void> | null;
}

/** The player's own ranks on the global boards, shared by every screen that shows one. */
export const MyRanksCache: MyRanksRecord = { mode: 'normal', at: 0, ranks: null, inflight: null };

const subscribers = new Set<() => void>();
let resets = 0;

function notify(): void {
  for (const redraw of subscribers) redraw();
}

/** Fetches the ranks unless the cache is fresh for this ladder. Only one request runs at a time. */
export function fetchMyRanks(mode: Ladder): void {
  const { ranks, at, inflight } = MyRanksCache;
  const fresh = ranks !== null && MyRanksCache.mode === mode && Date.now() - at < MY_RANKS_FRESH_MS;
  const api = globalThis.gameAPI;
  if (fresh || inflight || !api?.netMyRanks) return;

  const ask = async () => api.netMyRanks(mode);
  const resetsBefore = resets;
  MyRanksCache.inflight = ask()
    .then(
      (response) => {
        MyRanksCache.ranks = response.ok ? response.ranks : null;
        MyRanksCache.mode = mode;
      },
      () => {
        MyRanksCache.ranks = null;
      },
    )
    .then(() => {
      MyRanksCache.inflight = null;
      if (resets !== resetsBefore) {
        // Somebody else may have signed in since.
        MyRanksCache.ranks = null;
        fetchMyRanks(mode);
        return;
      }
      MyRanksCache.at = Date.now();
      notify();
    });
}

/** Forgets the ranks: records that were just submitted may have changed them. An open screen gets the new ones. */
export function resetMyRanks(): void {
  resets++;
  MyRanksCache.at = 0;
  MyRanksCache.ranks = null;
  notify();
  if (subscribers.size > 0) fetchMyRanks(MyRanksCache.mode);
}
onAccountChange(resetMyRanks);

function subscribe(redraw: () => void): () => void {
  subscribers.add(redraw);
  return () => subscribers.delete(redraw);
}

/** The player's ranks on this ladder, or null while there are none. */
export function useMyRanks(mode: Ladder = 'normal'): OwnRanks | null {
  useEffect(() => fetchMyRanks(mode), [mode]);
  return useSyncExternalStore(subscribe, () => (MyRanksCache.mode === mode ? MyRanksCache.ranks : null));
}

/** The last line of a tooltip: "Ranked #12 globally". */
export function globalRankNote(rank: unknown): string | undefined {
  return typeof rank === 'number' && Number.isFinite(rank) && rank >= 1
    ? `Ranked #${rank} globally`
    : undefined;
}
