import { expect, test } from 'vitest';
import { pitchAt } from './measure';

/** Each harmonic is weaker than the one below it; the lowest may be missing altogether. */
function wave(hz: number, harmonics: readonly number[]): Float32Array {
  return Float32Array.from({ length: 4096 }, (_, i) =>
    harmonics.reduce((sum, k) => sum + Math.sin((2 * Math.PI * hz * k * i) / 44100) / k, 0),
  );
}

test.each([
  [65.4, [1, 3, 5]],
  [440, [1]],
  [452, [1, 2, 3]],
  [1568, [1, 2, 3, 4]],
  [330, [2, 3, 5]],
])('detects %d Hz in harmonics %j', (hz, harmonics) => {
  expect(1200 * Math.log2(pitchAt(wave(hz, harmonics), 100, 44100) / hz)).toBeCloseTo(0, -1);
});
