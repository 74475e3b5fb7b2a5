import { expect, test } from 'vitest';
import { playThroughApi } from './apiBot';

test('a thousand random taps, with the app killed in between, break nothing', async () => {
  const { findings } = await playThroughApi('a rainy afternoon', (operations) => operations >= 1200);
  expect(findings).toEqual([]);
});
