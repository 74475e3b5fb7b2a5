import { expect, test } from 'vitest';
import { slaglineLayout } from './layout';

test('the last stat of the daily game is in sight above the pad of a 360 x 740 phone', () => {
  const size = { w: 360, h: 303 };
  const { statTop, statPitch } = slaglineLayout(size, true);
  const captionHeight = 13;
  expect(statTop + 4 * statPitch + captionHeight).toBeLessThanOrEqual(size.h);
});
