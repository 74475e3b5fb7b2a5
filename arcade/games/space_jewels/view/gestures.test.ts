/*
 * Drives the gestures with made-up fingers on a real simulation and real gem sprites, then reads
 * back the events and the x positions of the sprites. At this screen size the scale is 1, so
 * pixels and board units agree and a cell is 64 wide. The slides advance when a test calls
 * `gems.tweens.update`.
 */
import { expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import type { Finger } from '../../../frame/touch/fingers';
import { JewelsSim } from '../rules/sim';
import { GemSprites } from './gemSprites';
import { Gestures } from './gestures';
import { layOutBoard } from './layout';

/** A board at its own size, whose upper left corner is at (44, 32). */
function start() {
  const sim = new JewelsSim(seededRandom(1));
  const gems = new GemSprites(() => {});
  gems.buildSprites(sim.board.grid);
  const gestures = new Gestures(sim, { geometry: layOutBoard({ w: 600, h: 548 }), gems });
  /** Presses a cell of the top row and drags along it. */
  function drag(id: number, column: number, dx: number): Finger {
    // The centre of the cell: 44 + 32 = 76 across for column 0, and 32 + 32 = 64 down.
    const [startX, y] = [76 + 64 * column, 64];
    const finger = { id, isMouse: false, button: 0, startX, startY: y, x: startX, y };
    gestures.down(finger);
    finger.x += dx;
    gestures.move(finger);
    return finger;
  }
  const topRow = () => gems.sprites[0]?.slice(0, 4).map((sprite) => Math.round(sprite?.x ?? 0));
  return { sim, gems, gestures, drag, topRow };
}

// The limit is 0.34 * 64 = 21.76, so 21 taps and 22 swaps. A drag of -40 is long enough, but
// column 0 has no neighbour on its left.
test.each([
  ['a short drag is a tap', 21, ['select']],
  ['a longer one swaps', 22, ['swap']],
  ['one over the edge does nothing', -40, []],
])('%s', (_name, dx, kinds) => {
  const { sim, gestures, drag } = start();
  gestures.up(drag(1, 0, dx));
  expect(sim.events.drain().map(({ kind }) => kind)).toEqual(kinds);
});

test('the first finger keeps the drag, and a cancelled touch slides both gems home', () => {
  const { sim, gems, gestures, drag, topRow } = start();
  const first = drag(1, 0, 200);
  gestures.up(drag(2, 2, 40));
  gems.tweens.update(0.1);
  // The reach ends at 0.82 * 64 = 52.48, so gem 0 goes from 32 to 84 and its neighbour from 96 to
  // 44.
  expect(topRow()).toEqual([84, 44, 160, 224]);
  gestures.cancel(first);
  gems.tweens.update(0.1);
  expect([topRow(), sim.state]).toEqual([[32, 96, 160, 224], 'idle']);
});

test('a swap ends the slides of its two gems', () => {
  const { gems, gestures, drag, topRow } = start();
  gestures.up(drag(1, 1, 0));
  gems.animateSwap({ a: { r: 0, c: 0 }, b: { r: 0, c: 1 } });
  gems.tweens.update(0.075);
  expect(topRow()).toEqual([48, 80, 160, 224]);
});
