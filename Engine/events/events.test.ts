import { expect, test } from 'vitest';
import { runPuzzleTests } from '../puzzles';
import { runEventTests } from '.';

test.each([
  ['field events', runEventTests],
  ['puzzles', runPuzzleTests],
])('the self-test of %s passes', (_, run) => {
  expect(run().results.filter(({ ok }) => !ok)).toEqual([]);
});
