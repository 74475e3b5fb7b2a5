import type { SaveView } from '../../Engine/host/api';
import { ACHIEVEMENT_LIST } from '../../ui/screens/achievements/table';
import { readCodexSet } from '../../ui/screens/codex/codexSets';
import { isUnlocked } from '../../ui/screens/codex/readerSections';
import type { ShellState } from '../game/state';
import type { TabId } from './tabs';

export interface TabBadge {
  readonly text: string;
  /** There is something new. */
  readonly dot?: boolean;
}

/** The badges on the tiles of the phone menu. */
export function tabBadge(tab: TabId, state: ShellState): TabBadge | null {
  const { save, partyInstances, rosterData } = state;
  switch (tab) {
    case 'bag':
      return count((save?.inventory ?? []).reduce((sum, { qty }) => sum + qty, 0));
    case 'character':
      return { text: `Lv ${Math.max(1, ...partyInstances.map(({ level = 1 }) => level))}` };
    case 'crafting':
      return count(save?.craftableTotal ?? 0);
    case 'collections':
      return count(Object.keys(save?.collections.items ?? {}).length);
    case 'achievements':
      return { text: `${Object.keys(save?.achievements ?? {}).length}/${ACHIEVEMENT_LIST.length}` };
    case 'guildhall':
      return count(rosterData.length);
    case 'save_load':
      return save && save.playtime > 0 ? { text: playtime(save.playtime) } : null;
    case 'codex': {
      const unread = count(save ? unreadEntries(state, save) : 0);
      return unread && { ...unread, dot: true };
    }
    default:
      return null;
  }
}

function count(number: number): TabBadge | null {
  return number > 0 ? { text: String(number) } : null;
}

function playtime(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  if (hours > 0) return `${hours}h ${minutes}m`;
  return minutes > 0 ? `${minutes}m` : '<1m';
}

function unreadEntries({ encyclopediaCatalog, activeSlotId }: ShellState, save: SaveView): number {
  const read = readCodexSet('seen', activeSlotId);
  return Object.entries(encyclopediaCatalog?.entries ?? {}).filter(
    ([id, entry]) => !read.has(id) && isUnlocked(entry, save.flags),
  ).length;
}
