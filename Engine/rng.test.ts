import { afterEach, expect, test } from 'vitest';
import { Rng } from './rng';

afterEach(() => Rng.restore());

test('a state determines its sequence', () => {
  Rng.setState(0);
  expect(Rng.random()).toBe(0.26642920868471265);
  expect(Rng.getState()).toBe(0x6d2b79f5);
});

test.each([
  { seed: 'abc', state: 0x1a47e90b },
  { seed: -1, state: 4294967295 },
  { seed: 2.9, state: 2 },
  { seed: 2 ** 32 + 7, state: 7 },
  { seed: Number.POSITIVE_INFINITY, state: 0 },
])('the seed $seed sets the state $state', ({ seed, state }) => {
  Rng.setSeed(seed);
  expect(Rng.getState()).toBe(state);
});

test('overriding the source does not advance the generator', () => {
  Rng.setState(0);
  Rng.override(() => 0.5);
  expect([Rng.random(), Rng.random(), Rng.getState()]).toEqual([0.5, 0.5, 0]);
  Rng.restore();
  expect(Rng.random()).toBe(0.26642920868471265);
});
