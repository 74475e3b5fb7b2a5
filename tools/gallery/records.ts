import achievementsTable from '../../Data/achievements.json';
import mobsTable from '../../Data/mobs.json';
import { ItemsData } from '../../Engine/itemsdata';
import type { Save } from '../../Engine/types';

/** Uneven, but the same in every run. */
const countsOf = (ids: readonly string[], most: number) =>
  Object.fromEntries(ids.map((id, place) => [id, Math.ceil(most / (1 + ((place * 37) % 211)))]));

/** What a long game has recorded: every creature and item, and every third achievement. */
export function longRecords(): Required<Pick<Save, 'collections' | 'achievements'>> {
  const unlocked = Object.keys(achievementsTable.achievements).filter((_, place) => place % 3 === 0);
  return {
    collections: {
      kills: countsOf(Object.keys(mobsTable.mobs), 1_200),
      items: countsOf(Object.keys(ItemsData.items), 14_000),
    },
    achievements: Object.fromEntries(unlocked.map((id) => [id, { unlockedAt: '2026-03-09T09:15:00Z' }])),
  };
}
