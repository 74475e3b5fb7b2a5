import { expect, test } from 'vitest';
import { ArcadeInput } from '../../frame/input';
import { PlayerControls } from './controls';
import { ExogloveCamera } from './view/camera';
import { screenLayout } from './view/screenLayout';

const NO_KEYS = new ArcadeInput();

test('two fingers on one half take a stick each, a third does nothing, and the aim outlasts its finger', () => {
  const controls = new PlayerControls(true);
  for (const id of [1, 2, 3]) controls.touchDown({ id, x: 300, y: 500 }, 390);
  controls.touchMove({ id: 1, x: 300, y: 400 }, 40);
  controls.touchMove({ id: 2, x: 200, y: 500 }, 40);
  controls.touchMove({ id: 3, x: 380, y: 580 }, 40);
  expect(controls.read(NO_KEYS)).toEqual({ move: { x: -40, y: 0 }, aim: -Math.PI / 2, firing: true });
  controls.touchUp(1);
  expect(controls.read(NO_KEYS)).toEqual({ move: { x: -40, y: 0 }, aim: -Math.PI / 2, firing: false });
});

test.each([
  [390, 611],
  [360, 596],
  [844, 346],
])(
  'at %i x %i no disc overlaps the level or another, or is next to "Exit" above the right corner',
  (w, h) => {
    const layout = screenLayout({ w, h }, true);
    expect(layout.pause.y - layout.pause.r).toBeGreaterThanOrEqual(40);
    const cam = new ExogloveCamera();
    cam.layout(w, layout.viewBottom);
    cam.update(0, 12, 8, 12, 8);
    const corner = cam.toScreen(24, 16);
    const discs = [layout.punch, layout.overcharge, layout.mine, layout.pause];
    for (const disc of discs) {
      expect(disc.r).toBeGreaterThanOrEqual(22);
      expect(disc.x - disc.r >= corner.x || disc.y - disc.r >= corner.y).toBe(true);
      const touching = discs.filter(({ x, y, r }) => Math.hypot(x - disc.x, y - disc.y) < r + disc.r);
      expect(touching).toEqual([disc]);
    }
  },
);
