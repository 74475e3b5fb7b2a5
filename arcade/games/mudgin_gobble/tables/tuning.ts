/** Times are in seconds, distances in tiles, speeds in tiles per second. Levels count from 1. */

export const MUDGIN_TUNING = {
  spareLives: 3,
  grubScore: 10,
  capScore: 50,
  clearBonus: 500,
  extraLifeAt: 10000,
  /** The first Glut of a fright; each further one doubles it, `gobbleChainCap` times at most. */
  gobbleBase: 200,
  gobbleChainCap: 3,
  sweepBonus: 2000,
  pieTtl: 10,
  piePerLevel: 100,
  pieMax: 500,
  /** Squared distances at which the Mudgin takes the pie, and meets a Glut. */
  pieR2: 0.36,
  collideR2: 0.3025,
  /** Play stops this long after a gobble, and twice as long after a clean sweep. */
  gobbleFreeze: 0.3,
  auditorNear2: 36,
  roamT: 4,
  chaseT: 20,
  /** How long a gobbled Glut stays in the den. */
  recoverT: 1.2,
  /** Pixels above the maze. */
  hudH: 28,
  /** How far before a tile's centre a requested turn is taken. */
  turnLead: 0.18,
  alertT: 0.9,
  frightWarnT: 2,
  levelsPerMaze: 2,
} as const;

export const PHASE_TIMES = {
  firstLevel: 1.6,
  nextLevel: 1.4,
  nextLife: 1.2,
  dying: 1.4,
  clear: 1.8,
} as const;

export const GLUT_SPEEDS = { reel: 9, exit: 3, fright: 2.7, tunnelMult: 0.55 } as const;

export function mudginSpeed(level: number): number {
  return 4.7 + 0.06 * Math.min(level - 1, 8);
}

/** From level 7 on the Gluts are the faster ones, but never by much. */
export function glutBaseSpeed(level: number): number {
  return Math.min(4.15 + 0.16 * (level - 1), 1.03 * mudginSpeed(level));
}

export function frightTime(level: number): number {
  return Math.max(3, 7 - 0.5 * (level - 1));
}

export function scatterTime(level: number): number {
  return Math.max(2.5, 6 - 0.4 * (level - 1));
}

/** The factor on every Glut's first wait in the den. */
export function releaseScale(level: number): number {
  return Math.max(0.35, 1 - 0.08 * (level - 1));
}

export function pieValue(level: number): number {
  return Math.min(MUDGIN_TUNING.pieMax, MUDGIN_TUNING.piePerLevel * level);
}
