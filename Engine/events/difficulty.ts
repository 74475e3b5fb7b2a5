/** Events are of difficulty 1 to 5; one that names none is easy. */
export const clampDifficulty = (difficulty?: number): number => Math.min(5, Math.max(1, difficulty || 1));
