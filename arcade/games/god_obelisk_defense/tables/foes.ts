/** In the order of the briefing and of the weighted draw. */
export const FOE_TYPES = [
  'grekin',
  'orc',
  'demon',
  'hollow',
  'brood',
  'riftfiend',
  'warpcaller',
  'siege',
  'miniboss',
  'boss',
] as const;
/**
 * Reordering the tuple changes both the order of the counts in the briefing and which foe a given
 * random number yields, so a seeded run would meet a different horde.
 */
export type FoeType = (typeof FOE_TYPES)[number];
/**
 * A foe has exactly one trait. The radii, intervals and shares that go with the traits are in
 * GOD_DEFENSE_TUNING.foe, not in the rows below.
 */
export type FoeTrait = 'none' | 'slowproof' | 'split' | 'blink' | 'heal' | 'lock' | 'plateAura';

export interface FoeSpec {
  /** Health in wave 1, before the difficulty. */
  readonly hp: number;
  /** Tiles per second. */
  readonly speed: number;
  readonly reward: number;
  /** Integrity lost when it reaches the Obelisk. */
  readonly leak: number;
  readonly trait: FoeTrait;
  /**
   * Plates the foe is born with. A rolled plate comes on top, up to plating.maxPlates: a siege
   * with 1 and a rolled 1 enters with 2.
   */
  readonly plates: number;
  /**
   * First wave whose draw includes the type, and the wave from which weightPerWave counts. The two
   * champions are placed by the wave number instead.
   */
  readonly fromWave: number;
  /** A type of weight 0 is never drawn. */
  readonly weight: number;
  /**
   * Added for each wave after fromWave: an orc weighs 0.35 in wave 2 and 0.35 + 4 * 0.05 = 0.55 in
   * wave 6. A negative value makes the type rarer, down to the floor in foeWeights.
   */
  readonly weightPerWave: number;
  /**
   * Text for the briefing, which puts a count before it and never adds a plural: "2 orc". It may
   * differ from the key, as 'demonspawn' does for demon.
   */
  readonly label: string;
}

/**
 * A row with a weight above 0 joins the draw by itself; one with weight 0 appears only where
 * buildWaveRoster pushes it.
 */
export const FOES: Readonly<Record<FoeType, FoeSpec>> = {
  grekin: {
    hp: 20,
    speed: 1.5,
    reward: 4,
    leak: 1,
    trait: 'none',
    plates: 0,
    fromWave: 1,
    weight: 1,
    weightPerWave: -0.02,
    label: 'grekin',
  },
  orc: {
    hp: 48,
    speed: 0.95,
    reward: 7,
    leak: 1,
    trait: 'none',
    plates: 0,
    fromWave: 2,
    weight: 0.35,
    weightPerWave: 0.05,
    label: 'orc',
  },
  demon: {
    hp: 95,
    speed: 0.7,
    reward: 12,
    leak: 1,
    trait: 'none',
    plates: 0,
    fromWave: 4,
    weight: 0.15,
    weightPerWave: 0.05,
    label: 'demonspawn',
  },
  hollow: {
    hp: 60,
    speed: 1.05,
    reward: 8,
    leak: 1,
    trait: 'slowproof',
    plates: 0,
    fromWave: 5,
    weight: 0.2,
    weightPerWave: 0.035,
    label: 'hollowed',
  },
  brood: {
    hp: 110,
    speed: 0.75,
    reward: 13,
    leak: 1,
    trait: 'split',
    plates: 0,
    fromWave: 7,
    weight: 0.18,
    weightPerWave: 0.03,
    label: 'brood-fiend',
  },
  riftfiend: {
    hp: 70,
    speed: 0.8,
    reward: 11,
    leak: 1,
    trait: 'blink',
    plates: 0,
    fromWave: 9,
    weight: 0.16,
    weightPerWave: 0.03,
    label: 'riftfiend',
  },
  warpcaller: {
    hp: 85,
    speed: 0.7,
    reward: 14,
    leak: 1,
    trait: 'heal',
    plates: 0,
    fromWave: 11,
    weight: 0.13,
    weightPerWave: 0.025,
    label: 'warpcaller',
  },
  siege: {
    hp: 150,
    speed: 0.55,
    reward: 16,
    leak: 2,
    trait: 'lock',
    plates: 1,
    fromWave: 13,
    weight: 0.12,
    weightPerWave: 0.025,
    label: 'siege-grekin',
  },
  miniboss: {
    hp: 420,
    speed: 0.62,
    reward: 30,
    leak: 3,
    trait: 'plateAura',
    plates: 1,
    fromWave: 5,
    weight: 0,
    weightPerWave: 0,
    label: 'elite',
  },
  boss: {
    hp: 1100,
    speed: 0.5,
    reward: 60,
    leak: 5,
    trait: 'plateAura',
    plates: 2,
    fromWave: 10,
    weight: 0,
    weightPerWave: 0,
    label: 'boss',
  },
};

/** The briefing's hint in the first wave of a foe with a trait. */
export const FOE_INTRO_LINES: { readonly [Type in FoeType]?: string } = {
  hollow: 'hollowed shrug off the grip',
  brood: 'brood-fiends burst when they fall',
  riftfiend: 'riftfiends blink down the path',
  warpcaller: 'warpcallers mend the horde',
  siege: 'siege-grekin stone-lock obelisks',
};

/** An elite or a boss: the last foe of every fifth wave. */
export function isChampion(type: FoeType): boolean {
  // Tested by name: neither weight 0 nor the plateAura trait is looked at, so a further champion
  // type has to be added here by hand.
  return type === 'miniboss' || type === 'boss';
}
