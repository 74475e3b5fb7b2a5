import { expect, test } from 'vitest';
import { FIGHT_TUNING } from '../tables/tuning';
import { cameraPan, FightCamera, widestPan } from './camera';
import { FLOOR_FRAC_TOUCH, fightLayout, padButtons } from './layout';

const onTouch = (w: number, h: number) => fightLayout({ w, h }, FLOOR_FRAC_TOUCH, padButtons({ w, h }));

test.each([
  ['in the open', 0.4, 0.6, 0],
  ['with the rival at the right wall', 0.88, 0.94, 19],
  ['with the player at the left wall', 0.06, 0.12, -11],
])('the view of a phone %s', (_name, playerX, rivalX, pan) => {
  const fighters = [
    { x: playerX, spec: { scale: 1 } },
    { x: rivalX, spec: { scale: 1.22 } },
  ];
  expect(Math.round(cameraPan(onTouch(400, 700), fighters))).toBe(pan);
});

test('the backdrop has room for the largest rival in portrait, and needs none in landscape', () => {
  expect([widestPan(onTouch(400, 700)), widestPan(onTouch(844, 340))]).toEqual([19, 0]);
});

const pairAt = (...xs: number[]) => xs.map((x) => ({ x, spec: { scale: 1 } }));

/** The height of the fighters in pixels, and the least distance of their feet from the edges of the screen. */
function framing(camera: FightCamera, xs: readonly number[], w: number): [height: number, room: number] {
  const feet = xs.map((x) => camera.toScreen(x, 0));
  const heights = feet.map(({ y }) => y - camera.toScreen(0, -FIGHT_TUNING.bodyH).y);
  return [Math.min(...heights), Math.min(...feet.map(({ x }) => Math.min(x, w - x)))];
}

test.each([
  ['at arm’s length', [0.45, 0.55], 135],
  ['in a corner', [0.84, 0.94], 135],
  ['at the start of a round', [0.3, 0.7], 119],
  ['at both walls', [0.06, 0.94], 69],
])('a phone shows fighters %s as tall as it can with both in sight', (_name, xs, expected) => {
  const camera = new FightCamera(onTouch(390, 612));
  camera.follow(pairAt(0.45, 0.55), 1);
  camera.follow(pairAt(...xs), 1 / 60);
  const [height, room] = framing(camera, xs, 390);
  expect(Math.round(height)).toBe(expected);
  expect(room).toBeGreaterThan(20);
});

test('in landscape the view stays as it is', () => {
  const camera = new FightCamera(onTouch(844, 340));
  camera.follow(pairAt(0.45, 0.55), 1);
  expect([camera.zoom, camera.pan]).toEqual([1, 0]);
});
