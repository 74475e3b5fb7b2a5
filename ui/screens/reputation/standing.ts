/** The reputation tiers, highest first. Each begins at its floor. */
export const TIERS = [
  { key: 'exalted', label: 'Exalted', floor: 420_000, buy: 0.8, sell: 1.2 },
  { key: 'revered', label: 'Revered', floor: 210_000, buy: 0.85, sell: 1.15 },
  { key: 'honored', label: 'Honored', floor: 90_000, buy: 0.9, sell: 1.1 },
  { key: 'friendly', label: 'Friendly', floor: 30_000, buy: 0.95, sell: 1.05 },
  { key: 'neutral', label: 'Neutral', floor: 0, buy: 1, sell: 1 },
  { key: 'unfriendly', label: 'Unfriendly', floor: -30_000, buy: 1.2, sell: 0.9 },
  { key: 'hostile', label: 'Hostile', floor: -60_000, buy: 1.2, sell: 0.9 },
  { key: 'hated', label: 'Hated', floor: -420_000, buy: 1.2, sell: 0.9 },
] as const;

export type Tier = (typeof TIERS)[number];

const [EXALTED] = TIERS;
const LOWEST = TIERS.length - 1;
const TRUCE = 90_000;

const PARAGON_BASE = 100_000;
const PARAGON_GROWTH = 1.1;

/** The standing above Exalted that a paragon step takes, all steps before it included. */
function paragonTotal(step: number): number {
  return Math.round((PARAGON_BASE * (PARAGON_GROWTH ** step - 1)) / (PARAGON_GROWTH - 1));
}

function paragonStep(beyond: number): number {
  const grown = 1 + (beyond * (PARAGON_GROWTH - 1)) / PARAGON_BASE;
  // Rounding in the logarithm may be off by one at a step's boundary.
  let step = Math.floor(Math.log(grown) / Math.log(PARAGON_GROWTH));
  while (step > 0 && paragonTotal(step) > beyond) step--;
  while (paragonTotal(step + 1) <= beyond) step++;
  return step;
}

export interface StandingProgress {
  readonly tier: Tier;
  /** The tier's index in `TIERS`. */
  readonly index: number;
  /** The progress within the tier or paragon step. */
  readonly into: number;
  readonly width: number;
  /** `into` as a fraction of `width`. */
  readonly frac: number;
  /** 0 below Exalted. */
  readonly paragon: number;
  readonly nextLabel: string;
  readonly remaining: number;
}

/** A standing's progress to the next tier or paragon step. */
export function standingProgress(standing: number): StandingProgress {
  const beyond = standing - EXALTED.floor;
  if (beyond >= 0) {
    const paragon = paragonStep(beyond);
    const into = beyond - paragonTotal(paragon);
    const width = paragonTotal(paragon + 1) - paragonTotal(paragon);
    const nextLabel = `✦${paragon + 1}`;
    return {
      tier: EXALTED,
      index: 0,
      into,
      width,
      frac: into / width,
      paragon,
      nextLabel,
      remaining: width - into,
    };
  }
  const reached = TIERS.findIndex(({ floor }) => standing >= floor);
  const index = reached === -1 ? LOWEST : reached;
  const tier = TIERS[index] ?? EXALTED;
  const next = TIERS[index - 1] ?? EXALTED;
  const into = Math.max(0, standing - tier.floor);
  const width = next.floor - tier.floor;
  return {
    tier,
    index,
    into,
    width,
    frac: width > 0 ? into / width : 0,
    paragon: 0,
    nextLabel: next.label,
    remaining: next.floor - standing,
  };
}

export interface EffectLine {
  readonly text: string;
  readonly tone: 'good' | 'muted' | 'warn' | 'bad';
}

/** A standing's effects on the party. Gods have no shops: they either favor the party or do not. */
export function standingEffects(standing: number, isGod: boolean): readonly EffectLine[] {
  return isGod ? [godsMood(standing)] : factionsMood(standing);
}

function godsMood(standing: number): EffectLine {
  if (standing >= 3000) return { text: "In alignment — the god's favor grows", tone: 'good' };
  if (standing >= 0) return { text: 'Unaligned — the god is indifferent', tone: 'muted' };
  if (standing >= -6000) return { text: "Out of alignment — the god's disfavor", tone: 'warn' };
  return { text: 'Wrathful — the god counts you an enemy', tone: 'bad' };
}

function factionsMood(standing: number): readonly EffectLine[] {
  if (standing < -60_000) {
    return [
      { text: 'Hostile on sight in their territory', tone: 'bad' },
      { text: 'No trade, quests, or recruits', tone: 'bad' },
    ];
  }
  if (standing < -30_000) return [{ text: 'Vendors, quests, and recruits closed', tone: 'bad' }];
  if (standing < 0) {
    return [
      { text: '+20% prices, −10% sell at their counters', tone: 'warn' },
      { text: 'Quests and recruits still open', tone: 'muted' },
    ];
  }
  const { buy, sell } = standingProgress(standing).tier;
  const percent = (share: number) => Math.round(share * 100);
  return [
    buy < 1
      ? { text: `${percent(1 - buy)}% off, +${percent(sell - 1)}% sell at their counters`, tone: 'good' }
      : { text: 'Standard prices at their counters', tone: 'muted' },
    ...(standing >= TRUCE ? [{ text: 'At truce — their forces stand down', tone: 'muted' } as const] : []),
  ];
}
