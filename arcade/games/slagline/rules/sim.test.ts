/*
 * Checks the rules from three sides: single rows and bags go straight through valuePour and
 * makeBag, prepared shafts test one rule of SlaglineSim each, and longer runs play on until a heat
 * or the end is reached. The random sources are seeded, so a draw comes out the same on each run.
 * A prepared game comes from shaftOf, which writes the grid and the billet directly, and run then
 * steps it and gathers the events in order.
 */
import { expect, test } from 'vitest';
import { ArcadeInput } from '../../../frame/input';
import { lcgRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { playSlagline } from '../bot';
import { BilletControls } from '../controls';
import { BILLET_SHAPES, type MetalId } from '../tables';
import type { SlaglineEvent } from './events';
import { makeBag } from './feed';
import { type ShaftRow, valuePour } from './pours';
import { SlaglineSim } from './sim';

/**
 * The letters of the drawn rows. A capital marks slag or flux, the two that decide whether a row
 * is fouled.
 */
const LETTERS: Readonly<Record<string, MetalId>> = {
  c: 'copper',
  i: 'iron',
  z: 'zinc',
  t: 'tin',
  l: 'lead',
  b: 'brass',
  S: 'slag',
  F: 'flux',
  d: 'dross',
};
/**
 * A letter that is not in the table, such as the dot, becomes an empty cell.
 */
const row = (text: string): ShaftRow => [...text].map((letter) => LETTERS[letter] ?? null);

/** A game whose lowest rows hold this, and whose billet is a copper bar over column 0. */
function shaftOf(...rows: readonly string[]): SlaglineSim {
  const sim = new SlaglineSim(lcgRandom(1));
  rows.forEach((text, i) => {
    // The grid is the very array that the shaft tests for collisions, so a row put in here is
    // solid at once. Four rows start at index 14 and end at 17, the floor.
    sim.grid[18 - rows.length + i] = [...row(text)];
  });
  const bar = BILLET_SHAPES.find(({ id }) => id === 'i4');
  // Turned once, the bar fills column 2 of its box, so x = -2 puts it in column 0.
  if (bar) sim.cur = { def: bar, metal: 'copper', rot: 1, x: -2, y: 0 };
  return sim;
}

/**
 * Drains after each step, so the events keep their order. Those queued before the call, by a hard
 * drop for instance, come out with the first step.
 */
function run(sim: SlaglineSim, seconds: number): SlaglineEvent[] {
  const events: SlaglineEvent[] = [];
  for (let t = 0; t < seconds; t += 1 / 60) {
    sim.tick(1 / 60, false);
    events.push(...sim.drain());
  }
  return events;
}

// The sums follow the order of valuePour: points for the number of clean rows, then the grade of
// each clean row, then scrubbed or fouled rows. The chain is 0 here and adds nothing.
test.each([
  { rows: ['ccccccccc'], points: 100 + 1200, alloy: 'pure' },
  { rows: ['ccccctttt'], points: 100 + 900, alloy: 'recipe' },
  { rows: ['cccccdddd'], points: 100 + 300, alloy: 'alloy' }, // dross counts as a metal
  { rows: ['ccccccFcc'], points: 100 + 300, alloy: 'alloy' }, // so does flux that has no slag to burn
  { rows: ['ccccSFccc'], points: 100 + 1200 + 200, alloy: 'pure' },
  { rows: ['SSSSSFFFF'], points: 100 + 300 + 200, alloy: 'alloy' },
  { rows: ['cizccizci'], points: 100 + 300, alloy: 'alloy' },
  { rows: ['cizbcizbc'], points: 100, alloy: 'none' },
  { rows: ['ccccScccc'], points: 25, alloy: 'none' },
  { rows: ['cizbcizbc', 'ccccScccc', 'tttttllll'], points: 250 + 25 + 1500, alloy: 'recipe' },
])('$rows pours for $points', ({ rows, points, alloy }) => {
  expect(valuePour(rows.map(row), 0)).toMatchObject({ points, alloy });
});

// The bar drops 14 rows and fills column 0 of rows 14 to 17, which makes rows 15, 16 and 17 full.
// Row 16 holds slag and no flux, so it stays as dross and sinks to 17 when the row below it goes.
test('a pour takes out clean rows, leaves dross of fouled ones and ends the chain', () => {
  const sim = shaftOf('.i.......', '.iiiiiiii', '.iiiSiiii', '.cccccccc');
  sim.combo = 3;
  sim.hardDrop();
  const pour = run(sim, 0.5).find(({ type }) => type === 'pour');

  // Two clean rows, one alloy and one pure, the chain of three, and one fouled row.
  expect(pour).toMatchObject({ clean: 2, fouled: 1, fouledRows: [17], combo: 0 });
  expect(pour).toMatchObject({ score: 250 + 300 + 1200 + 3 * 50 + 25 });
  expect(sim.grid[17]).toEqual(row('....d....'));
  expect(sim.grid[16]).toEqual(row('ci.......'));
  expect(sim.grid[15]).toEqual(row('.........'));
  // The fouled row does not count towards the heat.
  expect(sim.pours).toBe(2);
});

test('a vent takes one step of heat and the chain, and then rests for twelve clean rows', () => {
  const sim = shaftOf();
  Object.assign(sim, { pours: 10, combo: 2 });
  // The list is evaluated from left to right, so the first heat is read before the vent and the
  // second one after it.
  expect([sim.heat, sim.vent(), sim.heat, sim.combo, sim.ventCooldown]).toEqual([2, true, 1, 0, 12]);
  sim.pours = 21;
  expect([sim.heat, sim.vent()]).toEqual([2, false]);
  sim.pours = 22;
  expect(sim.vent()).toBe(true);
});

// The billet that shaftOf puts in leaves the queue untouched, so the first rack must bring the
// head of the queue.
test('the rack takes one billet for every one that the feed brings', () => {
  const sim = shaftOf();
  const [first] = sim.queue;
  expect(sim.rack()).toBe(true);
  expect(sim.cur).toMatchObject({ def: first?.def, rot: 0 });
  expect(sim.racked).toMatchObject({ metal: 'copper' });
  expect(sim.rack()).toBe(false);
  sim.hardDrop();
  expect(sim.rack()).toBe(true);
  expect(sim.cur?.metal).toBe('copper');
});

// Lying flat, the bar needs columns 0 to 3. Only the kick by two columns to the right gets it
// there from x = -2.
test('a billet turns by a wall that is in its way, and stays when nothing fits', () => {
  const free = shaftOf();
  expect([free.rotate(1), free.cur]).toMatchObject([true, { rot: 2, x: 0 }]);
  const narrow = shaftOf(...new Array(18).fill('.iiiiiiii'));
  expect([narrow.rotate(1), narrow.cur]).toMatchObject([false, { rot: 1, x: -2 }]);
});

// Each call builds its own source from the same seed, so two bags differ only through the heat and
// the bag number.
test('a day has one feed, and the heat brings slag, flux and bags of a single metal', () => {
  const bag = (heat: number, bagNo: number) => makeBag(heat, bagNo, lcgRandom(20260803));
  const count = (id: string, heat: number, bagNo: number) =>
    bag(heat, bagNo).filter(({ def }) => def.id === id).length;

  expect(bag(1, 0)).toEqual(bag(1, 0));
  expect([3, 4, 8, 12].map((heat) => count('p5', heat, 0))).toEqual([0, 1, 2, 3]);
  expect([3, 4, 8, 12].map((heat) => count('f2', heat, 0))).toEqual([0, 1, 1, 2]);
  expect(count('f2', 4, 1)).toBe(0);
  const metals = (heat: number) => new Set(bag(heat, 1).map(({ metal }) => metal)).size;
  // Bag 1 at heat 4 has seven shapes of four cells, one of three and one slag, but no flux: nine
  // metals. At heat 5 the charge replaces all but the slag.
  expect([metals(4), metals(5)]).toEqual([9, 2]);
});

describeRules('an idle run', {
  start: (random) => new SlaglineSim(random),
  step: (sim) => run(sim, 1 / 60),
  isGameOver: ({ type }) => type === 'dead',
});

// Heat 3 takes at least twenty clean rows. The loop also ends when the shaft overflows, so a lost
// run fails the check and does not hang.
test('a player who stacks flat pours rows until the heat has risen twice', () => {
  const sim = new SlaglineSim(lcgRandom(3));
  const input = new ArcadeInput();
  const controls = new BilletControls();
  while (sim.heat < 3 && !sim.dead) {
    playSlagline(sim, input);
    controls.step(sim, input, 1 / 60, input.consumePressed());
  }
  expect(sim.heat).toBe(3);
});

// Nothing is pushed down here, so the score can come only from snug locks and pours.
test('an idle shaft fills, overflows and reports its score once', () => {
  const sim = new SlaglineSim(lcgRandom(7));
  const events = run(sim, 200);
  const last = events.slice(-2);
  expect(last).toEqual([{ type: 'topout' }, { type: 'dead', score: sim.score }]);
  expect(sim.score).toBeGreaterThan(0);
});

test.each([
  { keys: [[0, 'arrowleft', 0.3]], column: -4 },
  { keys: [[0, 'arrowleft', 0.02]], column: -1 },
  // Right is pressed while left is held, and left goes on when right is released.
  {
    keys: [
      [0, 'arrowleft', 0.2],
      [0.05, 'arrowright', 0.05],
    ],
    column: -1,
  },
] as const)('holding $keys moves the billet by $column', ({ keys, column }) => {
  // The upright bar starts in column 5 with five free columns to its left, so a result of -4 is
  // not cut short by the wall.
  const sim = shaftOf();
  if (sim.cur) sim.cur = { ...sim.cur, x: 3 };
  const [controls, input] = [new BilletControls(), new ArcadeInput()];
  const dt = 1 / 200;
  for (let frame = 0; frame < 80; frame++) {
    const t = frame * dt;
    for (const [from, key, length] of keys) {
      if (t >= from && t < from + length) input.keyDown(key);
      else input.keyUp(key);
    }
    controls.step(sim, input, dt, input.consumePressed());
  }
  // Without a billet the difference is NaN, which equals no expected column.
  expect((sim.cur?.x ?? Number.NaN) - 3).toBe(column);
});
