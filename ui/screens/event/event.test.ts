import { expect, test } from 'vitest';
import { isTrue, ringScale } from './rings';
import { oddsWord } from './words';

test.each([
  [800, false],
  [831, true],
  [1036, true],
  [1037, false],
])('a press %d ms into a round is a hit: %s', (elapsed, hit) => {
  const qte = { rounds: 3, shrinkMs: 1400, tolerance: 0.22, requiredHits: 2 };
  expect(isTrue(ringScale(elapsed, qte), qte)).toBe(hit);
});

test.each([
  [0.85, 'near-certain'],
  [0.849, 'favourable'],
  [0.45, 'even'],
  [0.25, 'risky'],
  [0, 'dire'],
])('a chance of %d is %s', (chance, word) => {
  expect(oddsWord(chance)).toBe(word);
});
