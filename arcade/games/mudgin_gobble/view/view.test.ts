import { expect, test } from 'vitest';
import { mazeFor } from '../tables/mazes';
import { fitMaze } from './layout';
import { MazeFx } from './mazeFx';

test.each([
  { w: 360, h: 640, fit: { cell: 17, ox: 1, oy: 206 } },
  { w: 844, h: 340, fit: { cell: 20, ox: 212, oy: 34 } },
  { w: 100, h: 100, fit: { cell: 6, ox: -13, oy: 19 } },
])('the maze is centred under the HUD at $w x $h', ({ w, h, fit }) => {
  expect(fitMaze({ w, h }, mazeFor(1))).toMatchObject(fit);
});

test.each([30, 60, 120])('a puff flies equally far at %i frames a second', (rate) => {
  const fx = new MazeFx(() => 0);
  fx.puff(0, 0, 0, { count: 1, speed: 2, life: 1 });
  for (let frame = 0; frame < rate / 2; frame++) fx.update(1 / rate);
  expect(fx.puffs[0]?.x).toBeCloseTo(0.14364, 5);
});

test('when full, new puffs are dropped and new splats push out the oldest', () => {
  const fx = new MazeFx();
  for (let x = 0; x < 49; x++) {
    fx.puff(x, 0, 0);
    fx.splat(x, 0, 0);
  }
  expect([fx.puffs.length, fx.puffs.at(-1)?.x, fx.splats.length, fx.splats[0]?.x]).toEqual([220, 27, 48, 1]);
});
