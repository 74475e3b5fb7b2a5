/*
 * Pins the standing rules at their thresholds, mostly with tables that pair an edge with its
 * neighbour one point away. The tables cover tiers and prices, faction stances, clamping, and
 * paragon progress beyond Exalted; a plain test covers requirement bounds. Each call takes only a
 * number, so the cases share no state and may run in any order.
 */
import { expect, test } from 'vitest';
import {
  attacksOnSight,
  buyMultiplier,
  clampRep,
  givesQuests,
  inTruce,
  joinsParty,
  meetsReputation,
  paragonCycleWidth,
  paragonLevel,
  paragonProgress,
  paragonStandingFor,
  refusesTrade,
  repTier,
  sellMultiplier,
} from './reputation';

// NaN fails each comparison with a tier's minimum, so the lookup falls through to Hated.
test.each([
  { standing: 420_000, tier: 'exalted', buy: 0.8, sell: 1.2 },
  { standing: 419_999, tier: 'revered', buy: 0.85, sell: 1.15 },
  { standing: 209_999, tier: 'honored', buy: 0.9, sell: 1.1 },
  { standing: 89_999, tier: 'friendly', buy: 0.95, sell: 1.05 },
  { standing: 29_999, tier: 'neutral', buy: 1, sell: 1 },
  { standing: 0, tier: 'neutral', buy: 1, sell: 1 },
  { standing: -1, tier: 'unfriendly', buy: 1.2, sell: 0.9 },
  { standing: -30_001, tier: 'hostile', buy: 1.2, sell: 0.9 },
  { standing: -60_001, tier: 'hated', buy: 1.2, sell: 0.9 },
  { standing: Number.NaN, tier: 'hated', buy: 1.2, sell: 0.9 },
])('a standing of $standing is $tier', ({ standing, tier, buy, sell }) => {
  expect([repTier(standing).key, buyMultiplier(standing), sellMultiplier(standing)]).toEqual([
    tier,
    buy,
    sell,
  ]);
});

test.each([
  { standing: 90_000, stance: [false, true, true, false, true] },
  { standing: -30_000, stance: [false, true, true, false, false] },
  { standing: -30_001, stance: [true, false, false, false, false] },
  { standing: -60_000, stance: [true, false, false, false, false] },
  { standing: -60_001, stance: [true, false, false, true, false] },
])('at $standing a faction takes its stance', ({ standing, stance }) => {
  // The order must match the `stance` columns above. At -30,000 a faction still trades, and at
  // -60,000 it does not yet attack.
  const rules = [refusesTrade, givesQuests, joinsParty, attacksOnSight, inTruce];
  expect(rules.map((rule) => rule(standing))).toEqual(stance);
});

// Math.round sends halves upwards, so 2.5 becomes 3 but -2.5 becomes -2. There is no upper limit,
// hence 1,000,000 stays.
test.each([
  { value: 2.5, kept: 3 },
  { value: -2.5, kept: -2 },
  { value: 1_000_000.4, kept: 1_000_000 },
  { value: -420_001, kept: -420_000 },
])('a standing of $value is clamped to $kept', ({ value, kept }) => {
  expect(clampRep(value)).toBe(kept);
});

test('bounds of a requirement are inclusive, missing ones open', () => {
  expect(meetsReputation(5, { min: 5, max: 5 })).toBe(true);
  expect(meetsReputation(-420_000, { max: 0 })).toBe(true);
  expect(meetsReputation(4, { min: 5 })).toBe(false);
  expect(meetsReputation(6, { max: 5 })).toBe(false);
});

// 560,000 is 140,000 past Exalted: the first level takes 100,000, and 40,000 count towards the
// next, which is 110,000 wide.
test.each([
  { standing: 419_999, level: 0, into: 0, width: 100_000 },
  { standing: 519_999, level: 0, into: 99_999, width: 100_000 },
  { standing: 560_000, level: 1, into: 40_000, width: 110_000 },
  { standing: 630_000, level: 2, into: 0, width: 121_000 },
])('past Exalted, $standing is paragon $level', ({ standing, level, into, width }) => {
  expect([paragonLevel(standing), paragonProgress(standing), paragonCycleWidth(standing)]).toEqual([
    level,
    into,
    width,
  ]);
  // Level 0 begins at 420,000, above the standing of 419,999 in the first row, so the limit is
  // raised to that.
  expect(paragonStandingFor(level)).toBeLessThanOrEqual(Math.max(standing, 420_000));
});
