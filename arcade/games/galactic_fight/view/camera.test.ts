import { expect, test } from 'vitest';
import { cameraPan, widestPan } from './camera';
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
