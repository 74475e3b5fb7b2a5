import classesTable from '../../Data/classes.json';
import racesTable from '../../Data/races.json';
import { own } from '../own';
import {
  type CharacterClass,
  type Race,
  RESOURCE_KINDS,
  type ResourceKind,
  type ResourcePool,
  STAT_KEYS,
  type StatKey,
} from '../types';

export { STAT_KEYS };

export const MAX_LEVEL = classesTable.maxLevel ?? 99;
/** Stat points per level, split between the class's fixed gains and the player's free points. */
export const POINTS_PER_LEVEL = 5;

/** Experience from level L to the next, at index L - 1. */
export const XP_TABLE: readonly number[] = classesTable.xpTable?.length
  ? classesTable.xpTable
  : Array.from({ length: MAX_LEVEL }, (_, index) => 100 * (index + 1) * (index + 2));

export const RACE_BASE_STATS = racesTable.races;

/** Health and mana that a class adds to a new companion's pools; so far none does. */
export const CLASS_BASE_HP: Readonly<Record<string, number>> = {};
export const CLASS_BASE_MP: Readonly<Record<string, number>> = {};

export type MutableStats = Record<StatKey, number>;

export const classOf = (classId: string): CharacterClass | undefined => own(classesTable.classes, classId);

/** All eight stats, the missing ones 0. */
export function fullStats(stats: Readonly<Partial<Record<StatKey, number>>> = {}): MutableStats {
  const block: MutableStats = { str: 0, dex: 0, con: 0, int: 0, spi: 0, wis: 0, spd: 0, cha: 0 };
  for (const key of STAT_KEYS) block[key] = stats[key] ?? 0;
  return block;
}

/** The class's stats at level 1. */
export function startingStats(classId: string): MutableStats {
  const characterClass = classOf(classId);
  if (!characterClass) throw new Error(`Unknown class: ${classId}`);
  return fullStats(characterClass.startingBaseline);
}

export function raceStatMod(raceId: string | null | undefined): Race['statMod'] {
  return own(RACE_BASE_STATS, raceId)?.statMod ?? {};
}

export function guaranteedGains(classId: string): MutableStats {
  return fullStats(classOf(classId)?.guaranteedLevelUp);
}

/** What a level leaves to the player after the class's own gains. */
export function freePointsPerLevel(classId: string): number {
  const gains = Object.values(classOf(classId)?.guaranteedLevelUp ?? {});
  return Math.max(0, POINTS_PER_LEVEL - gains.reduce((sum, gain) => sum + gain, 0));
}

/** The class's stats at a level, without any point that a player placed. */
export function guaranteedStatsAtLevel(classId: string, level: number): MutableStats {
  const stats = fullStats(classOf(classId)?.startingBaseline);
  const gains = guaranteedGains(classId);
  const levelsGained = Math.min(MAX_LEVEL, Math.max(1, level)) - 1;
  for (const key of STAT_KEYS) stats[key] += gains[key] * levelsGained;
  return stats;
}

/** Excludes the race: callers add `raceStatMod` if they need it. */
export function getStatsAtLevel(
  _raceId: string | null | undefined,
  classId: string,
  level: number,
): MutableStats {
  return guaranteedStatsAtLevel(classId, level);
}

export function statGainsBetween(
  raceId: string | null | undefined,
  classId: string,
  fromLevel: number,
  toLevel: number,
): MutableStats {
  const from = getStatsAtLevel(raceId, classId, fromLevel);
  const gains = getStatsAtLevel(raceId, classId, toLevel);
  for (const key of STAT_KEYS) gains[key] -= from[key];
  return gains;
}

export function xpToNextLevel(level: number): number {
  return level < MAX_LEVEL ? (XP_TABLE[level - 1] ?? 0) : Number.POSITIVE_INFINITY;
}

/** What a point of constitution or intelligence is worth, wherever it comes from. */
export const HEALTH_PER_CON = 10;
export const MANA_PER_INT = 15;

/** The stored maxima; gear and buffs come on top in the sheet and in a fight. */
export const poolMaxima = (stats: MutableStats, level: number): { maxHp: number; maxMp: number } => ({
  maxHp: stats.con * HEALTH_PER_CON + level * 20,
  maxMp: stats.int * MANA_PER_INT,
});

/** The initial state of each resource pool. Mana is absent because it differs per character. */
export const FRESH_POOLS: Readonly<Record<Exclude<ResourceKind, 'mana'>, ResourcePool>> = {
  rage: { current: 0, max: 100 },
  stamina: { current: 100, max: 100 },
  combo_points: { current: 0, max: 5 },
};

/** What a class brings into a fight, in the class's order; an unknown class has mana alone. */
export function buildResources(classId: string, maxMana = 0): Partial<Record<string, ResourcePool>> {
  const pools = { ...FRESH_POOLS, mana: { current: maxMana, max: maxMana } };
  const kinds = classOf(classId)?.resources ?? ['mana'];
  return Object.fromEntries(
    kinds.filter((kind) => RESOURCE_KINDS.includes(kind)).map((kind) => [kind, pools[kind]]),
  );
}
