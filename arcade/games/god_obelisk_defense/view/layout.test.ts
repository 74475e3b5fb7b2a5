/*
 * Checks on three phone sizes that the measured layout keeps the speed and pause buttons clear of
 * the corner and leaves the figures enough width.
 */
import { expect, test } from 'vitest';
import { measureLayout } from './layout';

/** "Exit" is above the upper right corner, this wide. */
const EXIT = 72;
const FINGER = 44;

test.each([
  { w: 844, h: 345 },
  { w: 640, h: 315 },
  { w: 360, h: 595 },
])('on a phone of $w x $h a thumb on the speed button does not meet "Exit"', ({ w, h }) => {
  const { speed, pause, hud } = measureLayout({ w, h }, true);
  // On a width of 360 the buttons have to end before 360 − 72 − 44 = 244.
  for (const { x, w: width } of [speed, pause]) expect(x + width + FINGER).toBeLessThan(w - EXIT);
  expect(hud.x).toBeGreaterThan(speed.x + speed.w);
  expect(hud.w).toBeGreaterThan(180);
});
