import { expect, test } from 'vitest';
import { runPuzzleTests } from '../puzzles';
import { runEventTests } from '.';

test.each([
  ['field events', runEventTests],
  ['puzzles', runPuzzleTests],
])('%s keep their own checks', (_, run) => {
  expect(run().results.filter(({ ok }) => !ok)).toEqual([]);
});
