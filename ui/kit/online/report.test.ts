import { afterEach, expect, test, vi } from 'vitest';
import { sendReport } from './report';

afterEach(() => {
  vi.unstubAllGlobals();
});

const REPORT = {
  targetName: 'Marrow',
  reason: 'name',
  context: 'skill running (normal)',
  note: '  ',
} as const;

test.each([
  { code: 'ALREADY_REPORTED', phase: 'done' },
  { code: 'TOO_MANY', phase: 'done' },
  { code: 'NO_TOKEN', phase: 'error' },
])('the refusal $code ends as $phase; a blank note is not sent', async ({ code, phase }) => {
  const netReport = vi.fn(async () => ({ ok: false, code, message: 'No.' }));
  vi.stubGlobal('gameAPI', { netReport });
  expect(await sendReport(REPORT)).toEqual({ phase, message: 'No.' });
  expect(netReport).toHaveBeenCalledWith('Marrow', 'name', { context: 'skill running (normal)', note: null });
});
