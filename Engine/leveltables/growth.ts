import { bankParagonXp, paragonLevelOf } from '../paragon';
import { startingSkills } from '../skills';
import { type CompanionInstance, STAT_KEYS, type StatKey } from '../types';
import {
  classOf,
  freePointsPerLevel,
  fullStats,
  guaranteedGains,
  guaranteedStatsAtLevel,
  MAX_LEVEL,
  type MutableStats,
  poolMaxima,
  raceStatMod,
  startingStats,
  xpToNextLevel,
} from './tables';

/** A character record, perhaps an old one that lacks fields. */
export type Growing = Pick<CompanionInstance, 'instanceId' | 'classId'> & Partial<CompanionInstance>;

type Grown = Pick<
  CompanionInstance,
  'xp' | 'level' | 'unspentStatPoints' | 'paragonXp' | 'stats' | 'maxHp' | 'maxMp' | 'currentHp' | 'currentMp'
>;

type NewCharacter = Grown &
  Pick<
    CompanionInstance,
    'instanceId' | 'templateId' | 'name' | 'classId' | 'raceId' | 'skills' | 'deathState'
  > & { readonly unlockedSkills: readonly string[] };

/** Experience banked past the level cap. */
export function paragonXpOf(character: { readonly paragonXp?: number }): number {
  return bankParagonXp(0, character.paragonXp).paragonXp;
}

export function characterParagon(character: { readonly paragonXp?: number }): number {
  return paragonLevelOf(paragonXpOf(character));
}

export function newInstance(
  instanceId: string,
  classId: string,
  options: { readonly templateId?: string; readonly name?: string; readonly raceId?: string | null } = {},
): NewCharacter {
  const { templateId = instanceId, name = classOf(classId)?.name ?? classId, raceId = null } = options;
  const raw = startingStats(classId);
  const race = fullStats(raceStatMod(raceId));
  for (const key of STAT_KEYS) raw[key] += race[key];
  const { maxHp, maxMp } = poolMaxima(raw, 1);
  return {
    instanceId,
    templateId,
    name,
    classId,
    raceId,
    xp: 0,
    level: 1,
    paragonXp: 0,
    unspentStatPoints: 0,
    stats: { raw },
    skills: startingSkills(classId),
    unlockedSkills: [],
    maxHp,
    maxMp,
    currentHp: maxHp,
    currentMp: maxMp,
    deathState: 'alive',
  };
}

const rawStats = (character: Growing): MutableStats =>
  character.stats?.raw ? fullStats(character.stats.raw) : guaranteedStatsAtLevel(character.classId, 1);

/** A living character's pool grows by as much as its maximum did. */
function grownPool(current: number | undefined, oldMax: number | undefined, newMax: number): number {
  return Math.min(newMax, (current ?? newMax) + Math.max(0, newMax - (oldMax ?? newMax)));
}

/** Adds experience, applies the level-ups and returns their log lines. */
export function addXpToInst<T extends Growing>(
  character: T,
  amount: number,
): { inst: T & Grown; levelUpLines: string[] } {
  const { classId, name = character.instanceId } = character;
  const levelUpLines: string[] = [];
  const raw = rawStats(character);
  const gains = guaranteedGains(classId);
  const freePoints = freePointsPerLevel(classId);
  let xp = (character.xp ?? 0) + amount;
  let level = character.level ?? 1;
  let unspentStatPoints = character.unspentStatPoints ?? 0;
  let paragonXp = paragonXpOf(character);

  while (level < MAX_LEVEL && xp >= xpToNextLevel(level)) {
    xp -= xpToNextLevel(level);
    level++;
    for (const key of STAT_KEYS) raw[key] += gains[key];
    unspentStatPoints += freePoints;
    levelUpLines.push(`  ✦ ${name} reached level ${level}!`);
    if (freePoints > 0) {
      levelUpLines.push(`    ✧ ${freePoints} stat ${freePoints === 1 ? 'point' : 'points'} to allocate`);
    }
  }
  if (level >= MAX_LEVEL) {
    const before = paragonLevelOf(paragonXp);
    const bank = bankParagonXp(paragonXp, xp);
    for (let n = 1; n <= bank.gained; n++) levelUpLines.push(`  ✦ ${name} reached Paragon ${before + n}!`);
    paragonXp = bank.paragonXp;
    xp = 0;
  }

  const { maxHp, maxMp } = poolMaxima(raw, level);
  const alive = character.deathState !== 'downed' && character.deathState !== 'dead' && !character.permadead;
  const grown: Grown = {
    xp,
    level,
    unspentStatPoints,
    paragonXp,
    stats: { ...character.stats, raw },
    maxHp,
    maxMp,
    currentHp: alive ? grownPool(character.currentHp, character.maxHp, maxHp) : (character.currentHp ?? 0),
    currentMp: alive ? grownPool(character.currentMp, character.maxMp, maxMp) : (character.currentMp ?? 0),
  };
  return { inst: { ...character, ...grown }, levelUpLines };
}

export function addXp<T extends Growing>(character: T, amount: number): T & Grown {
  return addXpToInst(character, amount).inst;
}

const isStatKey = (key: string): key is StatKey => STAT_KEYS.some((known) => known === key);

/** Moves up to that many unspent points into a stat. The current pools stay as they are. */
export function allocateStat<T extends Growing>(character: T, key: string, points = 1): T {
  const unspent = character.unspentStatPoints ?? 0;
  const moved = Math.min(points, unspent);
  if (!isStatKey(key) || !(moved > 0)) return character;
  const raw = rawStats(character);
  raw[key] += moved;
  return {
    ...character,
    unspentStatPoints: unspent - moved,
    stats: { ...character.stats, raw },
    ...poolMaxima(raw, character.level ?? 1),
  };
}
