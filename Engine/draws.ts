import { type NumberSource, Rng } from './rng';

/** A whole number from `low` to `high`, both included. */
export function wholeBetween(low: number, high: number, random: NumberSource = Rng.random): number {
  return low + Math.floor(random() * (high - low + 1));
}

/** One element, each as likely as the next; nothing from an empty list, which costs no draw. */
export function pickOne<T>(list: readonly T[], random: NumberSource = Rng.random): T | undefined {
  return list.length === 0 ? undefined : list[Math.floor(random() * list.length)];
}

/** One element by its share of the whole; an amount that every share falls short of gives the last. */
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
