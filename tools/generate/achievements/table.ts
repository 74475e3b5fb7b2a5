import type { AchievementDef } from '../../../Engine/types';
import { runs, XP_FOR_POINTS } from './goals';
import { WORDS } from './texts';

const defs = runs.flatMap(({ category, type, goals }) =>
  goals.map(([id, points, measure, rewards]): AchievementDef => {
    const [name, description] = WORDS[id];
    return {
      id,
      name,
      description,
      category,
      points,
      criteria: { type, ...(typeof measure === 'number' ? { threshold: measure } : measure) },
      rewards: { xp: XP_FOR_POINTS[points], ...rewards },
    };
  }),
);

/** Every achievement, in the order in which the game tests them and a category lists them. */
export const achievements = Object.fromEntries(defs.map((def) => [def.id, def]));
