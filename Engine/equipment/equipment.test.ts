/*
 * Runs the armor self-test, expecting no failed check.
 */
import { expect, test } from 'vitest';
import { ClassDB } from '.';

test('the armor self-test passes', () => {
  const result = ClassDB.runClassTests();
  expect(result.results.filter(({ ok }) => !ok)).toEqual([]);
  // Fifteen table rows plus two item checks.
  expect(ClassDB.reportClassTests(result)).toContain('\nCLASS / ARMOR TESTS: 17/17 passed\n');
});
