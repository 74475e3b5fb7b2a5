import table from '../../../Data/achievements.json';
import type { AchievementCriteria, AchievementDef } from '../../../Engine/types';

/** As imported JSON is typed: a quality is any string. Nested criteria have no progress and are not read. */
export type Criteria = Omit<AchievementCriteria, 'quality' | 'of'> & { readonly quality?: string };

export type Achievement = Omit<AchievementDef, 'criteria'> & { readonly criteria?: Criteria };

/** The save's unlocked achievements, by id. */
export type Unlocks = Readonly<Record<string, { readonly unlockedAt?: string }>>;

/** In authored order. */
export const ACHIEVEMENT_LIST: readonly Achievement[] = Object.values(table.achievements);

export const ACHIEVEMENTS_BY_ID: Readonly<Record<string, Achievement>> = Object.fromEntries(
  ACHIEVEMENT_LIST.map((achievement) => [achievement.id, achievement]),
);

export function pointsOf(achievements: readonly Achievement[]): number {
  return achievements.reduce((sum, { points }) => sum + points, 0);
}

export const ACHIEVEMENT_TOTAL_POINTS = pointsOf(ACHIEVEMENT_LIST);
