import type { Save } from '../types';

export const COPPER_PER_SILVER = 100;
export const COPPER_PER_GOLD = 10_000;
export const COPPER_PER_PLATINUM = 1_000_000;

export interface MoneyParts {
  readonly platinum: number;
  readonly gold: number;
  readonly silver: number;
  readonly copper: number;
  readonly total: number;
}

/** Money is an integer amount of copper. All arithmetic and formatting of it is here. */
export const Currency = {
  toCopperFromParts(platinum = 0, gold = 0, silver = 0, copper = 0): number {
    return platinum * COPPER_PER_PLATINUM + gold * COPPER_PER_GOLD + silver * COPPER_PER_SILVER + copper;
  },

  toDisplay(total: number): MoneyParts {
    return {
      platinum: Math.floor(total / COPPER_PER_PLATINUM),
      gold: Math.floor((total % COPPER_PER_PLATINUM) / COPPER_PER_GOLD),
      silver: Math.floor((total % COPPER_PER_GOLD) / COPPER_PER_SILVER),
      copper: total % COPPER_PER_SILVER,
      total,
    };
  },

  /** The units above zero, the largest first: "1g 2s 3c"; nothing is "0c". */
  toString(total: number): string {
    const { platinum, gold, silver, copper } = Currency.toDisplay(total);
    const units = [
      platinum > 0 && `${platinum}p`,
      gold > 0 && `${gold}g`,
      silver > 0 && `${silver}s`,
      copper > 0 && `${copper}c`,
    ].filter((unit) => unit !== false);
    return units.join(' ') || '0c';
  },

  canAfford(save: Save, amount: number): boolean {
    return (save.currency ?? 0) >= amount;
  },

  /** Never fails: the result is clamped at 0. Check `canAfford` first where that matters. */
  deduct(save: Save, amount: number): Save {
    return { ...save, currency: Math.max(0, (save.currency ?? 0) - finite(amount)) };
  },

  add(save: Save, amount: number): Save {
    return { ...save, currency: (save.currency ?? 0) + finite(amount) };
  },
};

/** A save whose purse is not a number would never load again. */
const finite = (amount: number): number => (Number.isFinite(amount) ? amount : 0);
