/** Distances are in tiles and times in seconds. */
export const GOD_DEFENSE_TUNING = {
  cols: 13,
  rows: 9,
  startShards: 100,
  startIntegrity: 20,
  maxLevel: 5,
  scorePerWave: 50,
  tower: {
    upgradeCostMul: 1.6,
    sellRatio: 0.7,
    /** Damage compounds with the level; rate and range grow linearly. */
    levelDmgMul: 1.45,
    levelRateMul: 0.25,
    levelRangeMul: 0.15,
    auraCap: 1,
    branchLevel: 3,
    leyRateBonus: 0.2,
    leyRangeBonus: 0.15,
  },
  plating: { fromWave: 6, chance: 0.28, dmgMul: 0.5, maxPlates: 3, rolledPlates: 1 },
  wave: {
    baseCount: 6,
    countPerWave: 2,
    spawnInterval: 0.8,
    hpScale: 1.12,
    speedPerWave: 0.015,
    bossEvery: 10,
    eliteEvery: 5,
    swarmEvery: 4,
    swarmCountMul: 1.35,
    swarmSpawnInterval: 0.55,
  },
  pulse: { cooldown: 26, baseDmg: 45, slow: 2, knockbackTiles: 0.9 },
  economy: {
    waveBonus: 20,
    waveBonusPerWave: 2,
    interestRate: 0.1,
    interestCap: 100,
    cleanWaveBonus: 15,
    cleanWaveScore: 25,
  },
  /** The bounty for calling a wave early, which drains to nothing over `bountySec`. */
  call: { bountyBase: 30, bountyPerWave: 6, bountySec: 20 },
  lock: { baseSec: 2.5, matronRelief: 0.12, reliefCap: 0.75 },
  act: { everyWaves: 5, offers: 3 },
  foe: {
    healRadius: 2.2,
    /** Share of the maximum health per second. */
    healFrac: 0.035,
    healTick: 0.5,
    blinkTiles: 1.6,
    blinkEvery: 4.5,
    splitCount: 2,
    splitHpFrac: 0.45,
    lockRadius: 2.5,
    lockEvery: 6,
    platingAuraRadius: 2.6,
    platingAuraEvery: 5,
    bossShockEvery: 12,
    bossShockRadius: 3.2,
  },
} as const;

/**
 * The ids are also the keys of GOD_DEFENSE_DIFFICULTIES, so a new one does not compile until it
 * has a row there.
 */
export const DIFFICULTY_IDS = ['watch', 'vigil', 'siege'] as const;
export type DifficultyId = (typeof DIFFICULTY_IDS)[number];

export interface Difficulty {
  readonly name: string;
  readonly blurb: string;
  /**
   * Becomes maxIntegrity in makeRunMods, which does not read startIntegrity.
   */
  readonly integrity: number;
  /**
   * Starting value of hordeHpMul. A grekin of 20 health has 17 in wave 1 on Watch and 25 on Siege.
   */
  readonly hpMul: number;
  readonly scoreMul: number;
  /**
   * Not copied by makeRunMods, so RunMods holds no starting amount of shards.
   */
  readonly shards: number;
}

export const GOD_DEFENSE_DIFFICULTIES: Readonly<Record<DifficultyId, Difficulty>> = {
  watch: {
    name: 'Watch',
    blurb: 'A quiet posting. Room to learn the castes.',
    integrity: 30,
    hpMul: 0.85,
    scoreMul: 0.7,
    shards: 130,
  },
  vigil: { name: 'Vigil', blurb: 'The honest fight.', integrity: 20, hpMul: 1, scoreMul: 1, shards: 100 },
  siege: {
    name: 'Siege',
    blurb: 'Fewer stones, harder horde, better pay.',
    integrity: 12,
    hpMul: 1.25,
    scoreMul: 1.6,
    shards: 90,
  },
};

/** The modifiers of one run: set by the difficulty, then changed only by boons and pacts. */
export interface RunMods {
  /**
   * The fields ending in Mul are factors, and 1 changes nothing. All start at 1 except hordeHpMul
   * and scoreMul, which begin with the values of the difficulty.
   */
  towerCostMul: number;
  dmgMul: number;
  rateMul: number;
  rangeMul: number;
  rewardMul: number;
  /**
   * An absolute share and not a factor: it starts at the 0.1 of the economy table. The cap below
   * and sellRatio are likewise actual values, so a change to them must not assume a base of 1.
   */
  interestRate: number;
  interestCap: number;
  pulseCdMul: number;
  pulseDmgMul: number;
  repairMul: number;
  sellRatio: number;
  /** Whether the next wave is announced. */
  briefing: boolean;
  maxIntegrity: number;
  /**
   * May already differ from 1 when the run starts, so a pact has to multiply it; assigning a value
   * would wipe out the difficulty.
   */
  hordeHpMul: number;
  hordeSpeedMul: number;
  scoreMul: number;
}

/**
 * Builds a new object on each call. The fields are writable and change during a run, so sharing
 * one object would carry the boons of one run into the next, while the tables it reads from stay
 * as they are.
 */
export function makeRunMods(difficulty: DifficultyId): RunMods {
  const { integrity, hpMul, scoreMul } = GOD_DEFENSE_DIFFICULTIES[difficulty];
  const { economy, tower } = GOD_DEFENSE_TUNING;
  // The numbers are copied out of the tables, so later changes to the run's modifiers do not reach
  // GOD_DEFENSE_TUNING or the difficulty rows.
  return {
    towerCostMul: 1,
    dmgMul: 1,
    rateMul: 1,
    rangeMul: 1,
    rewardMul: 1,
    interestRate: economy.interestRate,
    interestCap: economy.interestCap,
    pulseCdMul: 1,
    pulseDmgMul: 1,
    repairMul: 1,
    sellRatio: tower.sellRatio,
    briefing: true,
    maxIntegrity: integrity,
    hordeHpMul: hpMul,
    hordeSpeedMul: 1,
    scoreMul,
  };
}
