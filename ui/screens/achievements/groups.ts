import { categoryLabel, categoryOrder } from './categories';
import type { Progress } from './progress';
import type { Achievement } from './table';

export const FILTERS = [
  { id: 'all', label: 'All' },
  { id: 'unlocked', label: 'Unlocked' },
  { id: 'locked', label: 'Locked' },
] as const;

export const SORTS = [
  { id: 'authored', label: 'Sort: authored' },
  { id: 'points', label: 'Sort: points' },
  { id: 'closest', label: 'Sort: closest first' },
  { id: 'name', label: 'Sort: name' },
] as const;

/** What the toolbar is set to. */
export interface ListQuery {
  readonly search: string;
  readonly filter: (typeof FILTERS)[number]['id'];
  readonly sort: (typeof SORTS)[number]['id'];
}

/** An achievement and the player's progress on it. */
export interface Entry {
  readonly achievement: Achievement;
  readonly unlocked: boolean;
  readonly unlockedAt: string | undefined;
  readonly progress: Progress | null;
}

export interface Group {
  readonly category: string;
  readonly entries: readonly Entry[];
}

export function unlockedIn(entries: readonly Entry[]): Achievement[] {
  return entries.filter(({ unlocked }) => unlocked).map(({ achievement }) => achievement);
}

export function isNarrowed({ search, filter }: ListQuery): boolean {
  return search.trim() !== '' || filter !== 'all';
}

/** The entries that pass the search and the filter, by category, each group sorted. */
export function groupEntries(entries: readonly Entry[], { search, filter, sort }: ListQuery): Group[] {
  const text = search.trim().toLowerCase();
  const passing = entries.filter(
    ({ achievement, unlocked }) =>
      (filter === 'all' || unlocked === (filter === 'unlocked')) && mentions(achievement, text),
  );
  return [...new Set(passing.map(({ achievement }) => achievement.category))]
    .toSorted((a, b) => categoryOrder(a) - categoryOrder(b))
    .map((category) => ({
      category,
      entries: passing.filter(({ achievement }) => achievement.category === category).toSorted(ORDERS[sort]),
    }));
}

function mentions({ name, description, category }: Achievement, text: string): boolean {
  return [name, description, categoryLabel(category)].some((words) => words.toLowerCase().includes(text));
}

type Order = (a: Entry, b: Entry) => number;

const byName: Order = (a, b) => a.achievement.name.localeCompare(b.achievement.name);

const ORDERS: Readonly<Record<ListQuery['sort'], Order>> = {
  authored: () => 0,
  points: (a, b) => b.achievement.points - a.achievement.points || byName(a, b),
  closest: (a, b) => closeness(b) - closeness(a) || byName(a, b),
  name: byName,
};

/** What is unlocked comes after everything that is still to do. */
function closeness({ unlocked, progress }: Entry): number {
  if (unlocked) return -1;
  return progress && progress.total > 0 ? Math.min(1, progress.current / progress.total) : 0;
}
