import { describe, expect, test } from 'vitest';
import { contentChecks } from './check';

describe.each(contentChecks)('$subject', ({ checks }) => {
  test.each(checks)('$name', ({ faults }) => {
    expect(faults()).toEqual([]);
  });
});
