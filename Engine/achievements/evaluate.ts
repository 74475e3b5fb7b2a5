import type { Save } from '../types';
import { type CriteriaContext, meetsCriteria } from './criteria';
import { achievementDefs, pointsOf } from './table';

export interface Evaluation {
  /** In the order in which they were found. */
  readonly met: readonly string[];
  readonly points: number;
  readonly unlocked: number;
  readonly pointsByCategory: Readonly<Record<string, number>>;
  readonly metByCategory: Readonly<Record<string, number>>;
}

/** Scores a save from its contents alone; its list of unlocked achievements is not trusted. */
export function evaluateAll(save: Partial<Save>, instances: CriteriaContext['instances']): Evaluation {
  const met = new Set<string>();
  for (let pass = 0; pass <= achievementDefs.length; pass++) {
    // Achievements found in one pass count from the next pass on.
    const achievements = Object.fromEntries([...met].map((id) => [id, { unlockedAt: '' }]));
    const context = { save: { ...save, achievements }, instances };
    const found = achievementDefs.filter(
      ({ id, criteria }) => !met.has(id) && meetsCriteria(criteria, context),
    );
    if (found.length === 0) break;
    for (const { id } of found) met.add(id);
  }

  const pointsByCategory: Record<string, number> = {};
  const metByCategory: Record<string, number> = {};
  let points = 0;
  for (const def of achievementDefs) {
    if (!met.has(def.id)) continue;
    const category = def.category ?? 'other';
    points += pointsOf(def);
    pointsByCategory[category] = (pointsByCategory[category] ?? 0) + pointsOf(def);
    metByCategory[category] = (metByCategory[category] ?? 0) + 1;
  }
  return { met: [...met], points, unlocked: met.size, pointsByCategory, metByCategory };
}
