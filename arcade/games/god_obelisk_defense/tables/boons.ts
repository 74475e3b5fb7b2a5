/*
 * Holds the rewards offered between acts and draws the offer. A boon is data: apply returns the
 * run modifiers it changes and grant lists one-time payments, both carried out by the simulation
 * when the player takes it. Drawing filters the list by act and by what was taken before, then
 * picks at random without repeating a boon within the offer.
 */
import type { RandomSource } from '../../../frame/random';
import { GOD_DEFENSE_TUNING, type RunMods } from './tuning';

export interface Boon {
  readonly id: string;
  readonly name: string;
  readonly desc: string;
  /** A handicap that multiplies the score. */
  readonly pact?: boolean;
  /** Can be taken once in a run. */
  readonly unique?: boolean;
  /**
   * The first act in which it may be offered; without it, any act will do.
   */
  readonly fromAct?: number;
  /** The modifiers that it changes, with their new values. */
  apply?(mods: Readonly<RunMods>): Partial<RunMods>;
  /** Paid once, when it is taken. */
  readonly grant?: { readonly shards?: number; readonly integrity?: number };
}

/**
 * The ids are stored in the list of taken boons, so each must be unique. Most effects multiply the
 * current value, so repeatable boons compound.
 */
export const BOONS: readonly Boon[] = [
  {
    id: 'quarry',
    name: 'Open the Quarry',
    desc: 'Obelisks cost 15% less.',
    apply: (mods) => ({ towerCostMul: mods.towerCostMul * 0.85 }),
  },
  {
    id: 'whetstone',
    name: 'Whetstone',
    desc: 'Every obelisk hits 15% harder.',
    // Taken twice, this gives 1.15 × 1.15 = 1.3225, not 1.30.
    apply: (mods) => ({ dmgMul: mods.dmgMul * 1.15 }),
  },
  {
    id: 'drumbeat',
    name: 'Drumbeat',
    desc: 'Every obelisk works 12% faster.',
    apply: (mods) => ({ rateMul: mods.rateMul * 1.12 }),
  },
  {
    id: 'farsight',
    name: 'Raise the Stones',
    desc: 'Every obelisk reaches 12% further.',
    apply: (mods) => ({ rangeMul: mods.rangeMul * 1.12 }),
  },
  {
    id: 'tithe',
    name: 'Tithe',
    desc: 'Kills pay 25% more.',
    apply: (mods) => ({ rewardMul: mods.rewardMul * 1.25 }),
  },
  {
    id: 'coffer',
    name: 'Deepen the Coffer',
    desc: 'Interest caps at 250 instead of 100.',
    unique: true,
    // Sets a fixed value whatever the old one was, so a second copy would do nothing; unique keeps
    // it from being offered again.
    apply: () => ({ interestCap: 250 }),
  },
  {
    id: 'usury',
    name: 'Hard Bargain',
    desc: 'Interest rises to 15% a wave.',
    unique: true,
    // Adds five percentage points instead of multiplying, so a rate of 0.1 becomes 0.15.
    apply: (mods) => ({ interestRate: mods.interestRate + 0.05 }),
  },
  {
    id: 'quickstone',
    name: 'Quicken the Pulse',
    desc: 'The Obelisk Pulse returns 30% sooner.',
    unique: true,
    apply: (mods) => ({ pulseCdMul: mods.pulseCdMul * 0.7 }),
  },
  {
    id: 'thunderhead',
    name: 'Thunderhead',
    desc: 'The Obelisk Pulse hits 60% harder.',
    apply: (mods) => ({ pulseDmgMul: mods.pulseDmgMul * 1.6 }),
  },
  {
    id: 'masonry',
    name: 'Fresh Masonry',
    desc: '+4 to the Obelisk, mended now.',
    // Raises the maximum, and the grant below fills the new room: 20 of 20 becomes 24 of 24, and
    // 10 of 20 becomes 14 of 24.
    apply: (mods) => ({ maxIntegrity: mods.maxIntegrity + 4 }),
    grant: { integrity: 4 },
  },
  {
    id: 'matronsong',
    name: "Matron's Song",
    desc: 'Mending between waves is doubled.',
    unique: true,
    apply: (mods) => ({ repairMul: mods.repairMul * 2 }),
  },
  {
    id: 'resale',
    name: 'Honest Broker',
    desc: 'Selling returns 90% instead of 70%.',
    unique: true,
    apply: () => ({ sellRatio: 0.9 }),
  },
  { id: 'stockpile', name: 'Stockpile', desc: '250 shards, right now.', grant: { shards: 250 } },
  {
    id: 'pact_fed',
    name: 'PACT: The Horde is Fed',
    desc: 'Foes carry 20% more life. Score ×1.5.',
    pact: true,
    // Score factors multiply across pacts: this one together with the ×1.4 pact makes 2.1.
    apply: (mods) => ({ hordeHpMul: mods.hordeHpMul * 1.2, scoreMul: mods.scoreMul * 1.5 }),
  },
  {
    id: 'pact_hurried',
    name: 'PACT: The Horde is Hurried',
    desc: 'Foes march 15% faster. Score ×1.4.',
    pact: true,
    apply: (mods) => ({ hordeSpeedMul: mods.hordeSpeedMul * 1.15, scoreMul: mods.scoreMul * 1.4 }),
  },
  {
    id: 'pact_thin',
    name: 'PACT: Thin the Stone',
    desc: '−5 to the Obelisk, now. Score ×1.6.',
    pact: true,
    fromAct: 2,
    // Both the maximum and the current integrity drop by 5, so 12 of 20 becomes 7 of 15. With 5 or
    // less left, taking it ends the run.
    apply: (mods) => ({ maxIntegrity: mods.maxIntegrity - 5, scoreMul: mods.scoreMul * 1.6 }),
    grant: { integrity: -5 },
  },
  {
    id: 'pact_dark',
    name: 'PACT: Walk in the Dark',
    desc: 'No wave briefing, ever again. Score ×1.3.',
    pact: true,
    unique: true,
    // Unique because a repeat would take nothing more away and still multiply the score.
    apply: (mods) => ({ briefing: false, scoreMul: mods.scoreMul * 1.3 }),
  },
];

/** Two different boons, then a pact; a boon fills in when no pact is left. */
export function pickBoonOffer(act: number, taken: readonly string[], rng: RandomSource): Boon[] {
  // Only unique boons are checked against the taken list; the others can return in later acts.
  const eligible = BOONS.filter(
    ({ id, unique, fromAct = 0 }) => !(unique && taken.includes(id)) && act >= fromAct,
  );
  const boons = eligible.filter(({ pact }) => !pact);
  const pacts = eligible.filter(({ pact }) => pact);
  const offer: Boon[] = [];
  const pick = (list: readonly Boon[]): boolean => {
    const left = list.filter((boon) => !offer.includes(boon));
    // The remainder covers a random source that returns exactly 1: with five left, index 5 becomes
    // 0. An empty list draws no number, which matters to a seeded run.
    const picked = left.length > 0 ? left[Math.floor(rng() * left.length) % left.length] : undefined;
    if (picked) offer.push(picked);
    return picked !== undefined;
  };
  // The order fixes both the places in the offer and the sequence of random draws. A pick that
  // finds nothing is passed over.
  for (const list of [boons, boons, pacts]) pick(list);
  // Gaps are filled with plain boons, never a second pact. When those run out the loop stops and
  // the offer stays shorter, instead of running forever.
  while (offer.length < GOD_DEFENSE_TUNING.act.offers) {
    if (!pick(boons)) break;
  }
  return offer;
}
