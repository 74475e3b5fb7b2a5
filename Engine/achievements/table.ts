/*
 * Loads the game data that achievements depend on and prepares it for lookup when the module is
 * first imported. The achievement list drives the point totals and category lists, while creatures
 * and quests are indexed by tag for the rules that count them. The derived tables are built once,
 * so later changes to the source data would not show up in them.
 */
import achievements from '../../Data/achievements.json';
import mobs from '../../Data/mobs.json';
import quests from '../../Data/quests.json';
import zoneItems from '../../Data/zoneitems.json';
import { own } from '../own';
import { SKILL_DEFS } from '../skills';
import type { AchievementDef, Save } from '../types';

const isRecord = (value: unknown): boolean =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The table's records, without template and comment entries. */
function recordsOf<T>(table: Readonly<Record<string, T>>): [id: string, record: T][] {
  return Object.entries(table).filter(([id, record]) => !id.startsWith('template_') && isRecord(record));
}

/** Every achievement, in the order in which they are tested. */
export const achievementDefs: readonly AchievementDef[] = Object.values(achievements.achievements).filter(
  (def) => isRecord(def) && Boolean(def.id),
);

/**
 * Missing or non-numeric points count as 0, and negative ones are raised to 0, so no achievement
 * can lower a total.
 */
export function pointsOf({ points }: Partial<Pick<AchievementDef, 'points'>>): number {
  return Math.max(0, Number(points) || 0);
}

const sumOfPoints = (defs: readonly AchievementDef[]): number =>
  defs.reduce((sum, def) => sum + pointsOf(def), 0);

export const maxPoints: number = sumOfPoints(achievementDefs);

/**
 * The presence of an entry is what counts; its unlock time is not looked at.
 */
export function isUnlocked({ achievements: unlocked }: Partial<Save>, { id }: AchievementDef): boolean {
  return Boolean(own(unlocked ?? {}, id));
}

export function earnedPoints(save: Partial<Save>): number {
  return sumOfPoints(achievementDefs.filter((def) => isUnlocked(save, def)));
}

/** The achievements needed to complete a category: all but the category-completion ones. */
export function defsToComplete(category: string): AchievementDef[] {
  return achievementDefs.filter(
    (def) => def.category === category && def.criteria?.type !== 'category_complete',
  );
}

/** What can be collected in each zone. */
export const ZONE_ITEMS: Readonly<Record<string, readonly string[]>> = zoneItems.zones ?? {};

/**
 * This call comes before the definition of idsByTag, which works because function declarations are
 * hoisted; a const arrow function would fail here.
 */
export const CREATURES_BY_TAG = idsByTag(Object.entries(mobs.mobs));
export const QUESTS_BY_TAG = idsByTag(recordsOf(quests.realQuests));

export const SKILL_IDS: readonly string[] = recordsOf(SKILL_DEFS).map(([id]) => id);

function idsByTag(
  records: readonly (readonly [string, { readonly tags?: readonly string[] }])[],
): ReadonlyMap<string, readonly string[]> {
  const ids = new Map<string, string[]>();
  for (const [id, { tags = [] }] of records) {
    // The set keeps a tag that is listed twice on one record from adding its id twice, which would
    // double its kills in a sum by tag.
    for (const tag of new Set(tags)) ids.set(tag, [...(ids.get(tag) ?? []), id]);
  }
  return ids;
}
