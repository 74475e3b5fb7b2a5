import { DataStore, Loader, Saver } from '../datalayer';
import { clampRep, REP_SCALE } from '../reputation';
import type { LoadResult, Save, SaveOutcome } from '../types';

export interface SlotSummary {
  readonly slotId: string;
  readonly timestamp: string;
  readonly playtime: number;
  readonly zone: string;
  readonly partySize: number;
}

const SAVES = 'saves/save_';

/** Play time counts from the last time a game was stored, in any slot. */
let countedFrom = Date.now();

function secondsSinceLastStore(): number {
  const now = Date.now();
  // The device's clock may have been set back meanwhile.
  const seconds = Math.max(0, Math.floor((now - countedFrom) / 1000));
  countedFrom = now;
  return seconds;
}

let playtimeStored = 0;

/** The play time stamped on the most recently stored game; the session continues from it. */
export const lastPlaytime = (): number => playtimeStored;

/** Stamps, stores, loads and lists the games in the record store. */
export const SaveManager = {
  /** Saving under a different slot copies the game there. */
  save(save: Save, slotId: string): SaveOutcome {
    playtimeStored = (save.playtime ?? 0) + secondsSinceLastStore();
    return Saver.saveSave({
      ...SaveManager.migrateReputation(save),
      saveId: slotId,
      timestamp: new Date().toISOString(),
      playtime: playtimeStored,
    });
  },

  /** Leaves the time since that moment out of the play time, except for what was stored meanwhile. */
  skipPlaytime(since: number): void {
    countedFrom += Math.max(0, Date.now() - Math.max(since, countedFrom));
  },

  load(slotId: string): LoadResult<Save> {
    const result = Loader.load(`${SAVES}${slotId}`, 'save');
    return result.ok ? { ...result, data: SaveManager.migrateReputation(result.data) } : result;
  },

  listSlots(): SlotSummary[] {
    const keys = DataStore.list(SAVES).filter((key) => !key.endsWith('.backup'));
    return keys.flatMap((key) => {
      const save = DataStore.read(`${SAVES}${key.slice(SAVES.length)}`);
      if (!save) return [];
      return {
        slotId: save.saveId,
        timestamp: save.timestamp,
        playtime: save.playtime ?? 0,
        zone: save.currentZone ?? 'unknown',
        partySize: save.party?.length ?? 0,
      };
    });
  },

  migrateReputation,
};

/** Older saves used a standing scale ten times coarser. */
function migrateReputation(save: Save): Save;
function migrateReputation(save: Save | null | undefined): Save | null | undefined;
function migrateReputation(save: Save | null | undefined): Save | null | undefined {
  if (!save || save.repScale === REP_SCALE) return save;
  const standings = Object.entries(save.reputation ?? {}).map(([factionId, standing]) => [
    factionId,
    clampRep((Number.isFinite(standing) ? standing : 0) * REP_SCALE),
  ]);
  return { ...save, reputation: Object.fromEntries(standings), repScale: REP_SCALE };
}
