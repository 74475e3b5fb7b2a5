/*
 * Plays short scenes on small hand-made camps to pin down impacts, blasts, falls, hops and
 * scoring. Most scenes place a few blocks or enemies, launch a Mudgin or cause damage directly,
 * run the simulation for a set time and then compare state or events.
 */
import { expect, test } from 'vitest';
import { newBlock, newEnemy } from './camp';
import { destroyBlock, explodeAt, hitEnemy } from './damage';
import { campOf, finishLaunch, launch, run } from './siege.fixture';

const STEP = 1 / 120;

// Timber breaks and the flight goes on at 58 % of its speed: 810 * 0.58 = 469.8. A block that
// holds turns the flight into a hop, which rises at 260.
test.each([
  ['mudgin', 810, 'timber', { dead: true }, { phase: 'fly', vx: expect.closeTo(469.8, 1) }],
  ['mudgin', 810, 'iron', { dead: false, hp: expect.closeTo(10, 1) }, { phase: 'hop', vy: -260 }],
  ['spring', 405, 'timber', { dead: false, hp: expect.closeTo(14.4, 1) }, { phase: 'hop', hopsLeft: 4 }],
] as const)('a %s at speed %i against %s', (kind, vx, mat, blockAfter, mudginAfter) => {
  const wall = newBlock(mat, 500, 300, 20, 200);
  const sim = campOf([wall]);
  const mudgin = launch(sim, kind, { x: 0, y: 400, vx, vy: 0 });
  // The front edge starts 0.8 of a step's travel before the wall, so the contact falls within the
  // single step that is run.
  mudgin.x = 500 - mudgin.r - 0.8 * vx * STEP;
  run(sim, STEP);
  expect(wall).toMatchObject(blockAfter);
  expect(mudgin).toMatchObject(mudginAfter);
});

// Speed 200 is too slow to hurt, 300 costs 1 hp and 600 costs 2. The bog is heavy enough to cost 2
// at 300.
test.each([
  ['mudgin', 200, 3],
  ['mudgin', 300, 2],
  ['mudgin', 600, 1],
  ['bog', 300, 1],
] as const)('a %s flying through an orc of 3 hp at speed %i leaves it %i', (kind, vx, hp) => {
  const orc = newEnemy('orc', 600, 500, 3);
  const sim = campOf([], [orc]);
  launch(sim, kind, { x: 580, y: 460, vx, vy: 0 });
  run(sim, 0.05);
  expect(orc.hp).toBe(hp);
});

// The first blast reaches only the nearest keg, 20 away. Each broken keg queues its own blast at
// its middle, hence 513, 593 and 673 in separate runs. The score of 45 is three kegs at 15, as the
// iron survives.
test('kegs go off one at a time, and a blast leaves iron at 10 hp', () => {
  const kegs = [500, 580, 660].map((x) => newBlock('keg', x, 474, 26, 26));
  const iron = newBlock('iron', 760, 400, 20, 100);
  const sim = campOf([...kegs, iron]);
  explodeAt(sim, 480, 490, 30, 80);
  const blasts = [1, 2, 3].map(() =>
    run(sim, 0.085).flatMap((event) => (event.kind === 'explosion' ? event.x : [])),
  );
  expect(blasts).toEqual([[480, 513], [593], [673]]);
  expect(sim.blocks).toEqual([expect.objectContaining({ mat: 'iron', hp: 10 })]);
  expect(sim.score).toBe(45);
});

// The long drop tests that high speed does not carry either body through its support. The block
// rests at 480 - 14 = 466.
test('a block and an enemy at the top fall speed land on what is under them', () => {
  const [base, falling] = [newBlock('iron', 500, 480, 60, 20), newBlock('timber', 500, -203, 60, 14)];
  const orc = newEnemy('orc', 730, -203, 2);
  const sim = campOf([base, falling, newBlock('iron', 700, 480, 60, 20)], [orc]);
  run(sim, 2);
  expect(falling).toMatchObject({ y: 466, hp: 8, falling: false });
  expect(base.hp).toBe(10);
  expect(orc).toMatchObject({ y: 480, hp: 1 });
});

// The panel hangs 28 below its beam and stays there until the beam breaks. It overlaps the orc for
// several steps but costs it 1 hp in all.
test('a hanging panel falls when its beam goes, and crushes an orc once', () => {
  const beam = newBlock('timber', 500, 366, 144, 14);
  const panel = { ...newBlock('timber', 550, 408, 44, 34), hang: true };
  const orc = newEnemy('orc', 572, 500, 3);
  const sim = campOf([newBlock('timber', 500, 380, 18, 120), beam, panel], [orc]);
  run(sim, 0.5);
  expect(panel.y).toBe(408);
  destroyBlock(sim, beam);
  run(sim, 1);
  expect([panel.y, panel.hang, orc.hp]).toEqual([466, false, 2]);
});

// A horizontal speed of 0 counts as facing right, so the gulper hops towards the iron block before
// it explodes.
test('a gulper explodes where it stops, waddles off singed and is paid', () => {
  const sim = campOf([newBlock('iron', 760, 400, 20, 100)]);
  const gulper = launch(sim, 'gulper', { x: 600, y: 480, vx: 0, vy: 100 });
  const kinds = [...finishLaunch(sim), ...run(sim, 5)].map(({ kind }) => kind);
  expect(sim).toMatchObject({ blocks: [], waddlers: [], coins: [] });
  expect(gulper.singed).toBe(true);
  expect(kinds).toContain('coin');
});

test('the trail gains one point in each 1/60 s', () => {
  const sim = campOf();
  const mudgin = launch(sim, 'mudgin', { x: 200, y: 200, vx: 600, vy: 0 });
  run(sim, 0.1);
  expect(mudgin.trail).toHaveLength(6);
});

// The multiplier follows the combo 1, 2, 3, 4 but stops at 3. The slow motion outlasts the run, so
// 0.5 s of real time moves the game by about 0.16 s.
test('kills in one launch multiply up to three times, and the last one slows the game', () => {
  const orcs = [500, 600, 700, 800].map((x) => newEnemy('orc', x, 500, 2));
  const sim = campOf([], [...orcs]);
  for (const orc of orcs) hitEnemy(sim, orc, 2);
  const points = run(sim, 0.5).flatMap((event) => (event.kind === 'kill' ? event.points : []));
  expect(points).toEqual([250, 500, 750, 750]);
  expect(sim.t).toBeCloseTo(0.16);
});
