import { type NumberSource, Rng } from './rng';

/** An integer from `low` to `high`, inclusive. */
export function wholeBetween(low: number, high: number, random: NumberSource = Rng.random): number {
  return low + Math.floor(random() * (high - low + 1));
}

/** A uniformly random element; an empty list gives undefined and costs no draw. */
export function pickOne<T>(list: readonly T[], random: NumberSource = Rng.random): T | undefined {
  return list.length === 0 ? undefined : list[Math.floor(random() * list.length)];
}

/** Weighted pick: the element in whose share `amount` falls, or the last if it exceeds the total. */
export function pickByShare<T>(
  list: readonly T[],
  shareOf: (element: T) => number,
  amount: number,
): T | undefined {
  let left = amount;
  return (
    list.find((element) => {
      left -= shareOf(element);
      return left <= 0;
    }) ?? list.at(-1)
  );
}
