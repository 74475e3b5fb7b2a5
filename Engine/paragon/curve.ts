import type { ParagonProgress } from '../types';

/** The cost of the first paragon level, where a track names no base of its own. */
export const PARAGON_XP_CYCLE = 1_000_000;
/** Each level up to the crossover costs this share more than the one before. */
export const PARAGON_GROWTH_RATE = 0.1;
export const PARAGON_GROWTH = 1 + PARAGON_GROWTH_RATE;
/** The crossover: the last level that costs more than the one before it. */
export const PARAGON_GROWTH_CYCLES = 50;

/** Anything but a positive finite number counts as 0. */
const sane = (amount: unknown): number =>
  typeof amount === 'number' && Number.isFinite(amount) && amount > 0 ? Math.floor(amount) : 0;

/** What every level past the crossover costs. */
const flatCost = (base: number): number => Math.round(base * PARAGON_GROWTH ** (PARAGON_GROWTH_CYCLES - 1));

/** All the experience from nothing to paragon level `n`. */
export function paragonTotalFor(n: number, base = PARAGON_XP_CYCLE): number {
  if (!(n > 0)) return 0;
  const growing = Math.min(n, PARAGON_GROWTH_CYCLES);
  const total = Math.round((base * (PARAGON_GROWTH ** growing - 1)) / PARAGON_GROWTH_RATE);
  return total + (n - growing) * flatCost(base);
}

/** What level `n` costs by itself. */
export function paragonCycleCost(n: number, base = PARAGON_XP_CYCLE): number {
  return paragonTotalFor(n, base) - paragonTotalFor(n - 1, base);
}

export function paragonFromXp(experience: unknown, base = PARAGON_XP_CYCLE): ParagonProgress {
  const xp = sane(experience);
  const crossover = paragonTotalFor(PARAGON_GROWTH_CYCLES, base);
  const estimate =
    xp < crossover
      ? Math.log(1 + (xp * PARAGON_GROWTH_RATE) / base) / Math.log(PARAGON_GROWTH)
      : PARAGON_GROWTH_CYCLES + (xp - crossover) / flatCost(base);
  let level = sane(estimate);
  // The totals are rounded, so the estimate can be one off.
  while (level > 0 && paragonTotalFor(level, base) > xp) level--;
  while (paragonTotalFor(level + 1, base) <= xp) level++;
  return { level, into: xp - paragonTotalFor(level, base), cycle: paragonCycleCost(level + 1, base) };
}

export function paragonLevelOf(experience: unknown, base = PARAGON_XP_CYCLE): number {
  return paragonFromXp(experience, base).level;
}

/** Adds banked XP and returns how many paragon levels were gained. */
export function bankParagonXp(
  banked: unknown,
  added: unknown,
  base = PARAGON_XP_CYCLE,
): { paragonXp: number; gained: number } {
  const paragonXp = sane(banked) + sane(added);
  return { paragonXp, gained: paragonLevelOf(paragonXp, base) - paragonLevelOf(banked, base) };
}

export function paragonBadge(level: number): string {
  return level > 0 ? `✦${level}` : '';
}
