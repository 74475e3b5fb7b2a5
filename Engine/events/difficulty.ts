/** Difficulty ranges from 1 to 5; a missing one counts as easy. */
export const clampDifficulty = (difficulty?: number): number => Math.min(5, Math.max(1, difficulty || 1));
