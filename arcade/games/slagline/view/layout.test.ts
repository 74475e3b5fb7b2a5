import { expect, test } from 'vitest';
import { slaglineLayout } from './layout';

test.each([
  { phone: '360 x 740', h: 303 },
  { phone: '360 x 700, with the largest text', h: 254 },
])('the last line of the daily panel is in sight above the pad: $phone', ({ h }) => {
  const { statTop, statPitch } = slaglineLayout({ w: 360, h }, true);
  const lineHeight = 14;
  expect(statTop + 5 * statPitch + lineHeight).toBeLessThanOrEqual(h);
});
