import { expect, test } from 'vitest';
import { FLOOR_FRAC_TOUCH, fightLayout, padButtons, screenX } from './layout';

const onTouch = (w: number, h: number) => fightLayout({ w, h }, FLOOR_FRAC_TOUCH, padButtons({ w, h }));

test('in portrait heights follow the width, and the select screen ends above the pad', () => {
  const { unitX, unitY, floorY, free } = onTouch(400, 700);
  expect([unitX, unitY, floorY, free.w, free.h].map(Math.round)).toEqual([400, 320, 462, 400, 498]);
});

test('in landscape the arena and the select screen are between the thumbs', () => {
  const place = onTouch(844, 340);
  expect([screenX(place, 0.06), screenX(place, 0.94)].map(Math.round)).toEqual([222, 540]);
  expect([place.free.x, place.free.w, place.free.h].map(Math.round)).toEqual([286, 272, 340]);
  // On a small phone the pad is smaller, so that the fighters to choose from still fit.
  expect(onTouch(640, 315).free.w).toBeCloseTo(198);
});
