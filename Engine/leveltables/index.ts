/** How a character grows: stats of a class at a level, experience, level-ups and stat points. */
export * from './growth';
export { runStatTableTests } from './selfTest';
export {
  buildResources,
  CLASS_BASE_HP,
  CLASS_BASE_MP,
  FRESH_POOLS,
  freePointsPerLevel,
  fullStats,
  getStatsAtLevel,
  guaranteedStatsAtLevel,
  HEALTH_PER_CON,
  MANA_PER_INT,
  MAX_LEVEL,
  POINTS_PER_LEVEL,
  poolMaxima,
  RACE_BASE_STATS,
  raceStatMod,
  STAT_KEYS,
  startingStats,
  statGainsBetween,
  XP_TABLE,
  xpToNextLevel,
} from './tables';
