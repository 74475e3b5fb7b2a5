/*
 * Checks where `PaddleDrag` sends the paddle for fingers that land on the court and below it.
 */
import { expect, test } from 'vitest';
import { PaddleDrag } from './controls';
import { GravballSim } from './rules/sim';

const COURT = { x: 0, y: 100, w: 390, h: 260 };

test.each([
  ['on the court points at a height', [150, 180], 80],
  ['below the court leaves the paddle where it is', [500], 130],
  ['below the court moves it by as much as it moves', [500, 480, 470], 100],
  ['below the court turns it at once after going past a rail', [600, 370, 380], 58.1],
])('a finger %s', (_, [startY = 0, ...moves], target) => {
  // The paddle starts at 130. In the last case the drag to 370 gives -100, clamped to 48.1 at the
  // upper rail; ten pixels back down give 58.1.
  const sim = new GravballSim(COURT);
  const drag = new PaddleDrag(sim, () => COURT);
  const finger = { id: 1, isMouse: false, button: 0, startX: 200, startY, x: 200, y: startY };
  drag.down(finger);
  for (const y of moves) drag.move({ ...finger, y });
  expect(sim.pointerTarget).toBeCloseTo(target);
});
