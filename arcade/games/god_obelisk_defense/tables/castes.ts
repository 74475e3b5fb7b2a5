/** In the order of the build menu and of the keys 1 to 3. */
export const CASTE_IDS = ['warrior', 'craftsman', 'matron'] as const;
/**
 * Derived from the tuple, so a new id there makes CASTES fail to compile until it has a row of its
 * own.
 */
export type CasteId = (typeof CASTE_IDS)[number];
/**
 * One flat union over the castes: the type alone lets a warrior carry 'pry'. branchOf settles at
 * run time whether the id belongs to the caste.
 */
export type BranchId = 'sunder' | 'steady' | 'grind' | 'pry' | 'tend' | 'rouse';

/** A value that a branch lacks leaves the tower as it is. */
export interface Branch {
  /**
   * Must differ between the two branches of a caste, since branchOf tests the left one first and a
   * duplicate would hide the right one.
   */
  readonly id: BranchId;
  readonly name: string;
  readonly desc: string;
  readonly dmgMul?: number;
  readonly rateMul?: number;
  readonly rangeMul?: number;
  /** Radius in tiles. */
  readonly splash?: number;
  /** Seconds added to the slow. */
  readonly slowBonus?: number;
  readonly stripPlates?: number;
  readonly chipDmg?: number;
  /** These three count once per level. */
  readonly repairBonus?: number;
  /**
   * At level 5, Tend's 0.07 comes to 0.35 a second.
   */
  readonly mendPerSec?: number;
  readonly auraBonus?: number;
}

export interface Caste {
  readonly name: string;
  readonly cost: number;
  /** Tiles. */
  readonly range: number;
  /** Shots per second. */
  readonly rate: number;
  /**
   * Zero for the craftsman and the matron. A dmgMul has nothing to multiply there, so Pry brings a
   * flat chipDmg instead.
   */
  readonly dmg: number;
  /** Whether the player chooses its target mode. */
  readonly targets: boolean;
  readonly desc: string;
  /**
   * Left out by castes without an aura, so readers must allow for undefined. The matron's 0.12
   * makes 0.6 at level 5.
   */
  readonly aura?: { readonly rateBonusPerLevel: number };
  readonly repair?: { readonly integrityPerLevel: number };
  /** The left one, then the right one. */
  readonly branches: readonly [Branch, Branch];
}

export const CASTES: Readonly<Record<CasteId, Caste>> = {
  warrior: {
    name: 'Warrior',
    cost: 50,
    range: 2.3,
    rate: 1.5,
    dmg: 12,
    targets: true,
    desc: 'Single target. Blunted by plating.',
    branches: [
      {
        id: 'sunder',
        name: 'Sunder',
        desc: 'The blow carries: splash around the victim.',
        splash: 0.9,
        dmgMul: 0.85,
      },
      {
        id: 'steady',
        name: 'Steady',
        desc: 'Slower, further, and much harder.',
        dmgMul: 1.9,
        rateMul: 0.62,
        rangeMul: 1.3,
      },
    ],
  },
  craftsman: {
    name: 'Craftsman',
    cost: 70,
    range: 1.9,
    rate: 0.9,
    dmg: 0,
    targets: false,
    desc: 'Slows, and prises chaos plating off.',
    branches: [
      { id: 'grind', name: 'Grind', desc: 'The grip holds far longer.', slowBonus: 1.6, rangeMul: 1.15 },
      {
        id: 'pry',
        name: 'Pry',
        desc: 'Two layers a pass, and it hurts.',
        stripPlates: 2,
        chipDmg: 7,
        rateMul: 1.15,
      },
    ],
  },
  matron: {
    name: 'Matron',
    cost: 100,
    range: 1.7,
    rate: 0,
    dmg: 0,
    targets: false,
    desc: 'Speeds and frees nearby obelisks. Mends the Obelisk.',
    aura: { rateBonusPerLevel: 0.12 },
    repair: { integrityPerLevel: 0.5 },
    branches: [
      {
        id: 'tend',
        name: 'Tend',
        desc: 'Mends more, and mends mid-wave.',
        repairBonus: 0.5,
        mendPerSec: 0.07,
      },
      { id: 'rouse', name: 'Rouse', desc: 'A wider, stronger aura.', auraBonus: 0.06, rangeMul: 1.4 },
    ],
  },
};

/**
 * Looks the id up among the two branches of the tower's own caste. A warrior with 'steady' gets
 * the right-hand row; a matron with 'sunder' gets null, as does a tower that has not branched yet.
 */
export function branchOf(tower: { readonly type: CasteId; readonly branch: BranchId | null }): Branch | null {
  const [left, right] = CASTES[tower.type].branches;
  if (tower.branch === left.id) return left;
  return tower.branch === right.id ? right : null;
}

export type TargetMode = 'first' | 'last' | 'strong';

/**
 * The `next` links form a closed ring, first to last to strong and back to first, so repeated
 * switching reaches each mode. The type demands a row for a new mode but does not check that the
 * ring still passes through it.
 */
export const TARGET_MODES: Readonly<
  Record<TargetMode, { readonly name: string; readonly next: TargetMode }>
> = {
  first: { name: 'First', next: 'last' },
  last: { name: 'Last', next: 'strong' },
  strong: { name: 'Strong', next: 'first' },
};
