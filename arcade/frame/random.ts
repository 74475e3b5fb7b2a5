import { at } from './lists';

/** A source of numbers in [0, 1). Rules take it as a parameter, so that a test can play a whole run. */
export type RandomSource = () => number;

const WORD = 2 ** 32;

/** The plain generator of the daily feeds: the same seed gives the same day to everyone. */
export function lcgRandom(seed: number): RandomSource {
  let state = seed >>> 0;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / WORD;
  };
}

/** Well mixed from the first draw on, also for seeds next to each other: floors, decorations. */
export function seededRandom(seed: number): RandomSource {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / WORD;
  };
}

/** One draw: a number from `low` up to `high`. */
export function between(low: number, high: number, rng: RandomSource): number {
  return low + rng() * (high - low);
}

/** One draw: any member of a list that is not empty. */
export function pick<T>(list: readonly T[], rng: RandomSource): T {
  return at(list, Math.floor(rng() * list.length));
}

/**
 * A random order, in one draw fewer than there are members. The daily scores of all players depend on
 * these draws and their order: they never change.
 */
export function shuffleBag<T extends NonNullable<unknown>>(list: readonly T[], rng: RandomSource): T[] {
  const bag = [...list];
  for (let i = bag.length - 1; i > 0; i--) {
    const j = Math.floor(rng() * (i + 1));
    const [last, drawn] = [bag[i], bag[j]];
    if (last === undefined || drawn === undefined) continue;
    bag[i] = drawn;
    bag[j] = last;
  }
  return bag;
}

/** Draws one member, each as likely as its weight; undefined when no weight is above 0. */
export function drawWeighted<T>(
  list: readonly T[],
  weightOf: (member: T) => number,
  rng: RandomSource,
): T | undefined {
  let total = 0;
  for (const member of list) total += Math.max(0, weightOf(member));
  let rest = rng() * total;
  let last: T | undefined;
  for (const member of list) {
    const weight = weightOf(member);
    if (weight <= 0) continue;
    rest -= weight;
    if (rest <= 0) return member;
    last = member;
  }
  return last;
}
