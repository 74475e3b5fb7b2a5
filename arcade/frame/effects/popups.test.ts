import { Container } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Label } from '../text/label';
import { ScorePopups } from './popups';

// The renderer asks for the browser as it loads, and the glyphs are painted on a canvas.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));
vi.mock('../text/glyphs', async (original) => ({
  ...(await original<typeof import('../text/glyphs')>()),
  glyphSheet: () => ({ fontSize: 13, of: () => undefined }),
}));

const SCREEN = { w: 390, h: 600 };

test.each([
  ['in the open', 200, 300],
  ['at the top edge', 200, 0],
  ['in a lower corner', 390, 600],
])('texts %s that are kept apart cover no other and stay on the screen', (_, x, y) => {
  const world = new Container({ x: -40, scale: 0.5 });
  const popups = new ScorePopups(world, 20);
  popups.keepInside(SCREEN);
  popups.keepApart();
  const boxes = () =>
    world.children
      .filter((child) => child instanceof Label)
      .map((label) => ({ ...world.toGlobal(label.position), w: label.textW, h: label.textH }));

  for (let i = 0; i < 6; i++) {
    const at = world.toLocal({ x, y });
    popups.add(i % 2 === 0 ? '+120' : 'YOU SHOT THE FOOD', 0, at.x, at.y, { ttl: 1 });
    popups.update(0.1);
    const shown = boxes();
    expect(shown).toHaveLength(i + 1);
    for (const a of shown) {
      expect(Math.min(a.x - a.w / 2, a.y - a.h / 2, SCREEN.w - a.x - a.w / 2)).toBeGreaterThanOrEqual(0);
      const covered = shown.filter(
        (b) => Math.abs(a.x - b.x) < (a.w + b.w) / 2 && Math.abs(a.y - b.y) < (a.h + b.h) / 2 - 0.01,
      );
      expect(covered).toEqual([a]);
    }
  }
});
