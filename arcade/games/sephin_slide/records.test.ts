/*
 * Checks which records reach a host whose submissions fail.
 */
import { expect, test, vi } from 'vitest';
import { SlideRecords } from './records';

// A stored depth of 3 is only equalled, so just the perfect seas go out; when loading fails, both
// bests start at 0 and both go out.
test.each([
  { stored: async () => ({ deepest_depth: 3, perfect_seas: 1 }), sent: [['perfect_seas', 2]] },
  {
    stored: () => Promise.reject(new Error('unreadable')),
    sent: [
      ['deepest_depth', 3],
      ['perfect_seas', 2],
    ],
  },
])('only a raised record is sent, once, whatever fails: $sent', async ({ stored, sent }) => {
  const submitArcadeStat = vi.fn().mockRejectedValue(new Error('disk full'));
  const records = new SlideRecords({ getArcadeStats: stored, submitArcadeStat });
  await records.load();
  records.submitRecords({ lap: 3, perfectSeas: 2 });
  // Sends nothing, since each best was raised before its failed send.
  records.submitRecords({ lap: 3, perfectSeas: 2 });
  expect(submitArcadeStat.mock.calls).toEqual(sent.map((stat) => ['sephin_slide', ...stat]));
});
