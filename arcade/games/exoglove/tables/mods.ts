/*
 * Computes what a glove can do from a crawler class and the mod stacks held, and draws the next
 * mod to offer. Mods are small functions that change a GloveStats in place, one call per stack.
 * Nothing here stores the result: after a change of stacks, gloveStats has to be called again to
 * get the new numbers.
 */
import type { RandomSource } from '../../../frame/random';
import type { BaseStats, CrawlerClass } from './crawlers';
import { EXO_TUNING } from './tuning';

/** The crawler's weapon and body with all of its mods applied. */
export interface GloveStats extends BaseStats {
  /**
   * Seconds between punches. It is not in BaseStats because it starts from the tuning table, equal
   * for all crawlers.
   */
  punchCd: number;
  /** Bounces off walls per bolt. */
  ricochet: number;
  /** Jumps of the arc that a kill throws. */
  chain: number;
  /** Fraction of its speed that a hit enemy loses. */
  slow: number;
  /** Extra pickup reach. */
  magnet: number;
  blastBonus: number;
  /** Hull gained per kill. */
  reclaim: number;
  /** Extra light radius. */
  lamp: number;
}

export interface GloveMod {
  /**
   * The key under which the stacks are counted.
   */
  readonly id: string;
  readonly label: string;
  readonly color: number;
  /** Most stacks that a glove holds. */
  readonly max: number;
  readonly blurb: string;
  /** Applies one stack. */
  apply(glove: GloveStats): void;
}

/** Stacks held, by mod id. */
export type ModStacks = ReadonlyMap<string, number>;

/**
 * Applied after the mods. Even gob with four hairtriggers stays above it, at about 0.08.
 */
const MIN_FIRE_INTERVAL = 0.06;
const MIN_PUNCH_COOLDOWN = 0.12;

/**
 * The type promises at least one entry, so that pickMod can fall back on the first without an
 * undefined case.
 */
export const GLOVE_MODS: readonly [GloveMod, ...GloveMod[]] = [
  {
    id: 'shunt',
    label: 'SHUNT COIL',
    color: 0x6ad9ff,
    max: 3,
    blurb: 'Bolts punch through one more body.',
    apply(glove) {
      glove.pierce += 1;
    },
  },
  {
    id: 'hairtrigger',
    label: 'HAIRTRIGGER',
    color: 0xffd166,
    max: 4,
    blurb: 'The glove cycles faster.',
    apply(glove) {
      // Stacks multiply: four of them leave about half the interval, since 0.84 to the fourth
      // power is roughly 0.5.
      glove.fireInterval *= 0.84;
    },
  },
  {
    id: 'heavycore',
    label: 'HEAVY CORE',
    color: 0xffc23a,
    max: 4,
    blurb: 'Heavier slugs. More damage, more shove.',
    apply(glove) {
      // Added to each bolt, so a glove with spread gains more: gob's three pellets go from 1
      // damage to 3 each.
      glove.boltDmg += 2;
      glove.boltKnock += 0.25;
      glove.boltRadius += 0.02;
    },
  },
  {
    id: 'ricochet',
    label: 'RICOCHET PLATE',
    color: 0x3affb0,
    max: 2,
    blurb: 'Bolts bounce off bulkheads instead of dying on them.',
    apply(glove) {
      glove.ricochet += 1;
    },
  },
  {
    id: 'arcjumper',
    label: 'ARC JUMPER',
    color: 0xd07aff,
    max: 3,
    blurb: 'A kill throws an arc to whatever is standing closest.',
    apply(glove) {
      glove.chain += 1;
    },
  },
  {
    id: 'cryobore',
    label: 'CRYO BORE',
    color: 0x9fe8ff,
    max: 3,
    blurb: 'Hits leave the target sluggish.',
    apply(glove) {
      // Three stacks come to the cap, which also cuts off the rounding error of adding 0.2 three
      // times.
      glove.slow = Math.min(0.6, glove.slow + 0.2);
    },
  },
  {
    id: 'scavenger',
    label: 'SCAVENGER FIELD',
    color: 0xbfff3a,
    max: 3,
    blurb: 'Pulls loose goods in from further out.',
    apply(glove) {
      glove.magnet += 0.9;
    },
  },
  {
    id: 'overpressure',
    label: 'OVERPRESSURE',
    color: 0xff9a3c,
    max: 3,
    blurb: 'Overcharge blasts and mines reach further.',
    apply(glove) {
      glove.blastBonus += 1.1;
    },
  },
  {
    id: 'reclaimer',
    label: 'RECLAIMER',
    color: 0x3adf7c,
    max: 3,
    blurb: 'Strips a little hull plating off every kill.',
    apply(glove) {
      glove.reclaim += 0.7;
    },
  },
  {
    id: 'floodlamp',
    label: 'FLOODLAMP',
    color: 0xe8f4f0,
    max: 3,
    blurb: 'Pushes the dark back on deep sublevels.',
    apply(glove) {
      glove.lamp += 1.5;
    },
  },
  {
    id: 'longbarrel',
    label: 'LONG BARREL',
    color: 0x35e0ff,
    max: 3,
    blurb: 'Bolts fly further and faster.',
    apply(glove) {
      // Matters most to short reach: three stacks take gob from 5.5 to 14.5.
      glove.range += 3;
      glove.boltSpeed += 1.5;
    },
  },
  {
    id: 'ironknuckle',
    label: 'IRON KNUCKLE',
    color: 0xffb35c,
    max: 3,
    blurb: 'The punch hits harder and comes back sooner.',
    apply(glove) {
      glove.punchDmg += 3;
      glove.punchKnock += 0.6;
      // Three stacks bring 0.45 seconds down to about 0.29.
      glove.punchCd *= 0.86;
    },
  },
];

export const GLOVE_MOD_BY_ID: ReadonlyMap<string, GloveMod> = new Map(GLOVE_MODS.map((mod) => [mod.id, mod]));

/**
 * Starts from the class values every time instead of changing an earlier result, so no stack is
 * applied twice and the shared class stays untouched.
 */
export function gloveStats(cls: CrawlerClass, stacks: ModStacks): GloveStats {
  const glove: GloveStats = {
    speed: cls.speed,
    fireInterval: cls.fireInterval,
    boltDmg: cls.boltDmg,
    pierce: cls.pierce,
    spread: cls.spread,
    range: cls.range,
    boltSpeed: cls.boltSpeed,
    boltRadius: cls.boltRadius,
    boltKnock: cls.boltKnock,
    punchDmg: cls.punchDmg,
    punchKnock: cls.punchKnock,
    punchCd: EXO_TUNING.punchCd,
    ricochet: 0,
    chain: 0,
    slow: 0,
    magnet: 0,
    blastBonus: 0,
    reclaim: 0,
    lamp: 0,
  };
  for (const mod of GLOVE_MODS) {
    // A mod that is not held counts as 0, and stacks above the maximum are ignored. Ids that are
    // not in GLOVE_MODS have no effect.
    const count = Math.min(stacks.get(mod.id) ?? 0, mod.max);
    for (let i = 0; i < count; i++) mod.apply(glove);
  }
  glove.fireInterval = Math.max(MIN_FIRE_INTERVAL, glove.fireInterval);
  glove.punchCd = Math.max(MIN_PUNCH_COOLDOWN, glove.punchCd);
  return glove;
}

/** The mods that can take another stack. */
export function openMods(stacks: ModStacks): GloveMod[] {
  // Returns the mods in table order, or an empty list when every one is at its maximum.
  return GLOVE_MODS.filter((mod) => (stacks.get(mod.id) ?? 0) < mod.max);
}

/** With every mod full, any of them may come: it is then salvaged for points. */
export function pickMod(stacks: ModStacks, rand: RandomSource): GloveMod {
  const open = openMods(stacks);
  const choices = open.length > 0 ? open : GLOVE_MODS;
  // With all 12 mods open, a draw of 0.5 gives index 6, the scavenger. The fallback covers an
  // index outside the list, as a draw of exactly 1 would give.
  return choices[Math.floor(rand() * choices.length)] ?? GLOVE_MODS[0];
}
