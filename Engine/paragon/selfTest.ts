/*
 * Pins the paragon curve through a check callback that the caller supplies, so that any suite can
 * run the same assertions. It starts with the price of single levels and the running totals, then
 * turns totals back into levels on both sides of the crossover. Banking, odd input, the badge and
 * a smaller base come last. Most expectations are exact integers, because the curve rounds its
 * totals.
 */
import type { Check } from '../selfTest';
import {
  bankParagonXp,
  PARAGON_GROWTH_CYCLES,
  PARAGON_XP_CYCLE,
  paragonBadge,
  paragonCycleCost,
  paragonFromXp,
  paragonLevelOf,
  paragonTotalFor,
} from './curve';

/**
 * Includes 0, so the list has one entry more than `last`.
 */
const levelsUpTo = (last: number) => Array.from({ length: last + 1 }, (_, n) => n);

/** Assertions about the curve, shared by the self-tests of the tracks that use it. */
export function paragonAsserts(check: Check): void {
  const third = paragonTotalFor(3);
  // The last growing level sets the price of all later ones, which makes it the yardstick for the
  // flat part.
  const flat = paragonCycleCost(PARAGON_GROWTH_CYCLES);

  check(
    'the first paragon level costs 1,000,000',
    PARAGON_XP_CYCLE === 1_000_000 && paragonCycleCost(1) === 1_000_000,
  );
  check('no experience is paragon 0', paragonLevelOf(0) === 0 && paragonLevelOf(undefined) === 0);
  const almost = paragonFromXp(999_999);
  check('one short of the first level is still paragon 0', almost.level === 0 && almost.into === 999_999);
  const first = paragonFromXp(1_000_000);
  check('the exact cost brings paragon 1 and leaves nothing over', first.level === 1 && first.into === 0);
  check('the second level costs a tenth more', paragonCycleCost(2) === 1_100_000);
  check('the third costs a tenth more again', paragonCycleCost(3) === 1_210_000);
  check('the first three levels cost 3,310,000', third === 3_310_000);
  // Level 0 costs nothing and would fail against the equally free level below it, hence the skip
  // under 2.
  check(
    'every level up to the crossover costs more than the one before',
    levelsUpTo(PARAGON_GROWTH_CYCLES).every((n) => n < 2 || paragonCycleCost(n) > paragonCycleCost(n - 1)),
  );
  check(
    'every level past the crossover costs the same',
    [51, 100, 1000, 100_000].every((n) => paragonCycleCost(n) === flat),
  );
  check(
    'a total for level 1,000,000 is an exact whole number',
    Number.isSafeInteger(paragonTotalFor(1_000_000)),
  );
  // Levels 49 to 52 straddle the crossover, where the estimate switches from a logarithm to a
  // division. One point less must drop a level, which shows that the correction after the estimate
  // works.
  check(
    'a total gives back its level, and one less the level below',
    [1, 2, 49, 50, 51, 52, 100, 1000, 10_000].every(
      (n) => paragonLevelOf(paragonTotalFor(n)) === n && paragonLevelOf(paragonTotalFor(n) - 1) === n - 1,
    ),
  );
  check('twice the first cost buys only paragon 1', paragonLevelOf(2_000_000) === 1);
  check(
    'paragon 2 needs its whole total',
    paragonLevelOf(paragonTotalFor(2)) === 2 && paragonLevelOf(paragonTotalFor(2) - 1) === 1,
  );
  check('paragon 10 costs 15,937,425 in all', paragonTotalFor(10) === 15_937_425);
  check(
    'progress starts at nothing and grows through the level',
    levelsUpTo(80).every((n) => {
      // The cost of the level being filled: at n = 0 it is 1,000,000, so the middle lies at
      // 500,000.
      const cycle = paragonCycleCost(n + 1);
      const half = Math.floor(cycle / 2);
      const start = paragonFromXp(paragonTotalFor(n));
      const middle = paragonFromXp(paragonTotalFor(n) + half);
      // At n = 0 this asks for the level of -1, which counts as 0; the Math.max below allows for
      // that.
      const below = paragonLevelOf(paragonTotalFor(n) - 1);
      return (
        start.into === 0 &&
        start.cycle === cycle &&
        middle.level === n &&
        middle.into === half &&
        below === Math.max(0, n - 1)
      );
    }),
  );
  check('one addition can bring three levels', bankParagonXp(0, third).gained === 3);
  const little = bankParagonXp(1_000_000, 5);
  check('a small addition is kept without a level', little.gained === 0 && little.paragonXp === 1_000_005);
  // The entries themselves are ignored; there are four of them, so 500,000 is banked four times.
  // The resulting 2,000,000 stays below the 2,100,000 that paragon 2 needs.
  const halves = levelsUpTo(3).reduce((banked) => bankParagonXp(banked, 500_000).paragonXp, 0);
  check('additions add up', halves === 2_000_000 && paragonLevelOf(halves) === 1);
  check('a negative amount never makes the bank negative', bankParagonXp(-500, -20).paragonXp === 0);
  check(
    'what is no finite number is paragon 0',
    [Number.NaN, Number.POSITIVE_INFINITY, 'much', null].every((amount) => paragonLevelOf(amount) === 0),
  );
  check(
    'the badge shows levels above 0 only',
    paragonBadge(3) === '✦3' && paragonBadge(0) + paragonBadge(-1) === '',
  );
  // The base has to go into both calls, or a total from one curve would be read on another.
  check(
    'a smaller base keeps the same shape',
    paragonCycleCost(1, 100_000) === 100_000 &&
      paragonCycleCost(2, 100_000) === 110_000 &&
      paragonLevelOf(paragonTotalFor(4, 100_000), 100_000) === 4,
  );
}
