import { paragonCycleCost, paragonFromXp, paragonTotalFor } from './paragon';

export const REP_MIN = -420_000;
export const REP_EXALTED_AT = 420_000;
/** From here on a faction's creatures leave the party alone. */
export const REP_TRUCE_AT = 90_000;
/** Below this a faction's people neither trade, give quests nor join. */
const SHUNNED_BELOW = -30_000;
/** Below this they attack on sight. */
const HUNTED_BELOW = -60_000;
/** The scale of stored standings; saves of an older scale are converted when they are loaded. */
export const REP_SCALE = 10;
/** What the first paragon level above Exalted costs. */
export const PARAGON_CYCLE = 100_000;

export type RepTierKey =
  'exalted' | 'revered' | 'honored' | 'friendly' | 'neutral' | 'unfriendly' | 'hostile' | 'hated';

export interface RepTier {
  readonly key: RepTierKey;
  readonly label: string;
  /** The lowest standing of the tier. */
  readonly min: number;
}

const HATED: RepTier = { key: 'hated', label: 'Hated', min: REP_MIN };

/** From the top down. */
export const REP_TIERS: readonly RepTier[] = [
  { key: 'exalted', label: 'Exalted', min: REP_EXALTED_AT },
  { key: 'revered', label: 'Revered', min: 210_000 },
  { key: 'honored', label: 'Honored', min: REP_TRUCE_AT },
  { key: 'friendly', label: 'Friendly', min: 30_000 },
  { key: 'neutral', label: 'Neutral', min: 0 },
  { key: 'unfriendly', label: 'Unfriendly', min: SHUNNED_BELOW },
  { key: 'hostile', label: 'Hostile', min: HUNTED_BELOW },
  HATED,
];

/** What a tier does to the prices that the party pays and gets. */
const PRICES: Readonly<Record<RepTierKey, { readonly buy: number; readonly sell: number }>> = {
  exalted: { buy: 0.8, sell: 1.2 },
  revered: { buy: 0.85, sell: 1.15 },
  honored: { buy: 0.9, sell: 1.1 },
  friendly: { buy: 0.95, sell: 1.05 },
  neutral: { buy: 1, sell: 1 },
  unfriendly: { buy: 1.2, sell: 0.9 },
  hostile: { buy: 1.2, sell: 0.9 },
  hated: { buy: 1.2, sell: 0.9 },
};

/** Applied to every change of a standing: an integer with a minimum and no maximum. */
export const clampRep = (value: number): number => Math.max(REP_MIN, Math.round(value));

export const repTier = (standing: number): RepTier => REP_TIERS.find(({ min }) => standing >= min) ?? HATED;

export const buyMultiplier = (standing: number): number => PRICES[repTier(standing).key].buy;
export const sellMultiplier = (standing: number): number => PRICES[repTier(standing).key].sell;

export const refusesTrade = (standing: number): boolean => standing < SHUNNED_BELOW;
export const givesQuests = (standing: number): boolean => standing >= SHUNNED_BELOW;
export const joinsParty = (standing: number): boolean => standing >= SHUNNED_BELOW;
export const attacksOnSight = (standing: number): boolean => standing < HUNTED_BELOW;
export const inTruce = (standing: number): boolean => standing >= REP_TRUCE_AT;

/** Both bounds are inclusive, and a missing one is open. */
export function meetsReputation(
  standing: number,
  { min, max }: { readonly min?: number; readonly max?: number },
): boolean {
  return standing >= (min ?? Number.NEGATIVE_INFINITY) && standing <= (max ?? Number.POSITIVE_INFINITY);
}

const aboveExalted = (standing: number) => paragonFromXp(standing - REP_EXALTED_AT, PARAGON_CYCLE);

export const paragonLevel = (standing: number): number => aboveExalted(standing).level;
export const paragonProgress = (standing: number): number => aboveExalted(standing).into;
export const paragonCycleWidth = (standing: number): number =>
  paragonCycleCost(paragonLevel(standing) + 1, PARAGON_CYCLE);
export const paragonStandingFor = (level: number): number =>
  REP_EXALTED_AT + paragonTotalFor(level, PARAGON_CYCLE);
