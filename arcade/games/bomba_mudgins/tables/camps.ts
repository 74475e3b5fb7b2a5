/*
 * Sets how the camps grow harder with their number. The functions depend on their arguments alone:
 * the random roll comes in from outside, and the modifier that `pickCampModifier` returns is an
 * input of `campParams`. Counts and chances rise with the camp while the reinforcements shrink.
 */
import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { GULPER_CAMP } from './mudgins';

export interface BannerText {
  readonly title: string;
  readonly line: string;
}

/**
 * The keys make up `CampModifier`, and `satisfies` checks the texts without widening those keys to
 * string.
 */
export const CAMP_MODIFIERS = {
  none: { title: '', line: '' },
  gusting: { title: 'GUSTING', line: 'the wind will not hold still' },
  fortified: { title: 'FORTIFIED', line: 'they had time to bolt iron over it' },
  dark: { title: 'MOONLESS', line: 'nothing to aim by but their own fires' },
  powder: { title: 'POWDER CAMP', line: 'someone stacked the kegs badly' },
} as const satisfies Record<string, BannerText>;

export type CampModifier = keyof typeof CAMP_MODIFIERS;

/**
 * The order matters: each entry owns one equal band of the roll, from low to high.
 */
const ROLLED_MODIFIERS: readonly CampModifier[] = ['gusting', 'fortified', 'dark', 'powder'];
const MODIFIER_CHANCE = 0.45;
const FIRST_MODIFIED_CAMP = 5;
const TORCH_CAMP = 8;
const HARDENED_CAMP = 10;
export const MAX_WIND = 90;

/** The camps that bring something new. Their banner takes the place of a modifier's. */
export const CAMP_NEWS: Readonly<Record<number, BannerText & { readonly seconds?: number }>> = {
  [GULPER_CAMP]: { title: 'GULPER SIGNS ON', line: 'the one with the keg · it goes off where it stops' },
  [TORCH_CAMP]: {
    title: 'TORCHBEARER',
    line: 'kill the one with the brand or it burns your supply',
    seconds: 3,
  },
  [HARDENED_CAMP]: { title: 'HARDENED GARRISON', line: 'these orcs take a third hit' },
};

/**
 * A modified camp is always followed by a plain one, whatever the roll.
 */
export function pickCampModifier(camp: number, roll: number, previous: CampModifier): CampModifier {
  if (camp < FIRST_MODIFIED_CAMP || previous !== 'none' || roll >= MODIFIER_CHANCE) return 'none';
  const { length } = ROLLED_MODIFIERS;
  // A roll of 0.12 gives 0.12 / 0.45 * 4 = 1.07, so index 1, `fortified`. The minimum guards the
  // end of the list against rounding.
  return at(ROLLED_MODIFIERS, Math.min(length - 1, Math.floor((roll / MODIFIER_CHANCE) * length)));
}

export interface CampParams {
  /** How many to place; the spots of the chunks limit them. */
  readonly orcs: number;
  readonly grekins: number;
  readonly orcHp: number;
  readonly chunkCount: number;
  readonly ironChance: number;
  readonly kegChance: number;
  readonly glassChance: number;
  readonly windMag: number;
  readonly torchbearer: boolean;
}

/**
 * Camp 8 without a modifier gets 3 orcs, 4 grekins, 4 chunks, an iron chance of 0.32 and wind 60.
 * Wind is 0 up to camp 3 and reaches its limit at camp 11; `gusting` lifts it to at least 40.
 * Torchbearers come in camps 8, 11, 14 and so on.
 */
export function campParams(camp: number, modifier: CampModifier): CampParams {
  return {
    orcs: 1 + Math.floor(camp / 3),
    grekins: 2 + Math.floor(camp / 4),
    orcHp: camp >= HARDENED_CAMP ? 3 : 2,
    chunkCount: camp === 1 ? 2 : camp <= 4 ? 3 : 4,
    ironChance: Math.min(0.45, 0.04 * camp) + (modifier === 'fortified' ? 0.3 : 0),
    kegChance: modifier === 'powder' ? 0.35 : 0.08,
    glassChance: 0.3,
    windMag: clamp(12 * (camp - 3), modifier === 'gusting' ? 40 : 0, MAX_WIND),
    torchbearer: camp >= TORCH_CAMP && (camp - TORCH_CAMP) % 3 === 0,
  };
}

/** The Mudgins that join the supply when a camp is cleared. */
export function reinforcements(camp: number): number {
  // Goes by the camp just cleared: camp 3 still brings 3, camp 4 brings 2, and from camp 7 on it
  // is 1.
  return camp <= 3 ? 3 : camp <= 6 ? 2 : 1;
}
