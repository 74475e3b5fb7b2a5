import { expect, test } from 'vitest';
import { monogram } from './FactionCrest';
import { standingEffects, standingProgress } from './standing';

test.each([
  { standing: -500_000, reads: 'Hated, 440000 to Hostile', frac: 0 },
  { standing: -45_000, reads: 'Hostile, 15000 to Unfriendly', frac: 0.5 },
  { standing: -1, reads: 'Unfriendly, 1 to Neutral', frac: 29_999 / 30_000 },
  { standing: 30_000, reads: 'Friendly, 60000 to Honored', frac: 0 },
  { standing: 420_000, reads: 'Exalted, 100000 to ✦1', frac: 0 },
  { standing: 520_000, reads: 'Exalted ✦1, 110000 to ✦2', frac: 0 },
  { standing: 629_999, reads: 'Exalted ✦1, 1 to ✦2', frac: 109_999 / 110_000 },
  { standing: 630_000, reads: 'Exalted ✦2, 121000 to ✦3', frac: 0 },
])('$standing is $reads', ({ standing, reads, frac }) => {
  const { tier, paragon, remaining, nextLabel, ...way } = standingProgress(standing);
  const name = paragon > 0 ? `${tier.label} ✦${paragon}` : tier.label;
  expect(`${name}, ${remaining} to ${nextLabel}`).toBe(reads);
  expect(way.frac).toBeCloseTo(frac);
});

test.each([
  [-60_001, ['Hostile on sight in their territory', 'No trade, quests, or recruits']],
  [-60_000, ['Vendors, quests, and recruits closed']],
  [-30_000, ['+20% prices, −10% sell at their counters', 'Quests and recruits still open']],
  [0, ['Standard prices at their counters']],
  [89_999, ['5% off, +5% sell at their counters']],
  [90_000, ['10% off, +10% sell at their counters', 'At truce — their forces stand down']],
  [210_000, ['15% off, +15% sell at their counters', 'At truce — their forces stand down']],
])('at %d a faction means %j', (standing, lines) => {
  expect(standingEffects(standing, false).map(({ text }) => text)).toEqual(lines);
});

test.each([
  [3000, 'good'],
  [0, 'muted'],
  [-6000, 'warn'],
  [-6001, 'bad'],
])('at %d a god is %s', (standing, tone) => {
  expect(standingEffects(standing, true).map((line) => line.tone)).toEqual([tone]);
});

test.each([
  ['Rath Colonial Authority', 'RC'],
  ['The Nythox Civilization', 'NC'],
  ['lodestone_compact', 'L'],
  ['Theodolite', 'T'],
])('the crest of %s bears %s', (name, letters) => {
  expect(monogram(name)).toBe(letters);
});
