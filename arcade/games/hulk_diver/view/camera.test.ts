/*
 * Checks, for three phone sizes, that the layout picks the expected tile size and that a snapped
 * camera puts the diver on screen and outside the button cluster.
 */
import { expect, test } from 'vitest';
import { emptyDeck } from '../rules/sim.fixture';
import { Camera } from './camera';
import { layout, layoutPad } from './layout';

test.each([
  { w: 390, h: 650, ts: 24 },
  { w: 360, h: 600, ts: 22 },
  { w: 844, h: 350, ts: 25 },
])('on a phone of $w x $h the diver is in view and clear of the buttons', ({ ts, ...size }) => {
  const camera = new Camera(layout(size, true));
  const pad = layoutPad(size);
  expect(camera.layout.ts).toBe(ts);
  for (const [c, r] of [
    [1, 18],
    [11, 9],
    [26, 21],
    [46, 18],
  ] as const) {
    const run = emptyDeck(0, c, r);
    camera.centerCamera(run, true);
    const { x, y } = camera.toScreen(run.diver.center);
    expect(x > 0 && x < size.w && y > 0 && y < size.h).toBe(true);
    // One side is enough, because the cluster fills the bottom left corner.
    expect(x > pad.right || y < pad.top).toBe(true);
  }
});
