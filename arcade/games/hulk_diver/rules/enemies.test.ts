/*
 * Plays short stretches of a run on the game's decks and then reads hit points, energy, shots or
 * events. A scenario starts from `emptyDeck`, which removes the deck's own enemies, and `addEnemy`
 * puts back what the test needs. Added enemies start facing right with phase 0, so timings and
 * positions repeat. The column numbers depend on the deck maps.
 */
import { expect, test } from 'vitest';
import { blast } from './damage';
import { centerOf } from './entities';
import { addShot } from './shots';
import { addEnemy, emptyDeck, play } from './sim.fixture';

test('a crawler turns at a wall and at an opened false floor', () => {
  const run = emptyDeck(0, 3);
  const crawler = addEnemy(run, 'crawler', 34);
  const falseFloor = run.terrain.breakableAt(26, 19);
  if (falseFloor) falseFloor.hp = 0;
  const visited = Array.from({ length: 1500 }, () => {
    play(run, 0.01);
    return crawler.x;
  });
  // `x` is the left edge, so a minimum of 28 means that the crawler turned when column 27 came up
  // ahead without a floor.
  expect(Math.min(...visited)).toBeCloseTo(28, 1);
  expect(Math.max(...visited)).toBeCloseTo(38.15, 1);
});

test.each([
  ['from the front', -28, 0, 3],
  ['from behind', 28, 0, 2],
  ['from above', -0.9, 28, 2],
])('a shielded crawler shot %s', (_, vx, vy, hp) => {
  const run = emptyDeck(0, 3);
  const shielded = addEnemy(run, 'shielded', 8);
  const { x, y } = centerOf(shielded);
  // The shot starts 0.03 s of flight away from the centre, so 0.05 s is enough to strike. The
  // enemy faces right, so a `vx` of -28 meets the shield.
  addShot(run, { x: x - vx * 0.03, y: y - vy * 0.03 }, { vx, vy, life: 1, col: 0, enemy: false });
  play(run, 0.05);
  expect(shielded.hp).toBe(hp);
  expect(run.shots).toEqual([]);
});

// Centres lie at column + 0.5, which puts the diver 9, 12 and 4 tiles from the muzzle.
test.each([
  ['through the gate', 27, 5],
  ['not beyond 11 tiles', 24, 6],
  ['not through the door', 40, 6],
])('a turret fires %s', (_, column, energy) => {
  const run = emptyDeck(0, column);
  addEnemy(run, 'turret', 36);
  play(run, 1.5);
  expect(run.energy).toBe(energy);
});

test('a lob lands on a diver who stands still', () => {
  const run = emptyDeck(0, 2);
  addEnemy(run, 'spitter', 9);
  play(run, 1.5);
  expect(run.energy).toBe(5);
});

test('a barnacle that explodes gives no points, and hurts the diver, enemies and the door', () => {
  const run = emptyDeck(1, 32);
  const barnacle = addEnemy(run, 'barnacle', 34);
  addEnemy(run, 'spitter', 35);
  play(run, 0.8);
  expect(barnacle.alive).toBe(false);
  // The one kill is the spitter; the barnacle itself adds neither a kill nor points.
  expect(run).toMatchObject({ energy: 5, kills: 1, killPts: 90 });
  expect(run.terrain.breakableAt(36, 17)?.hp).toBe(3);
});

test.each([
  [11, [2.4, 5.7, 9]],
  [10, [2.4, 4.7, 7]],
])('the guardian with %i hit points attacks at %j seconds, fan and drop in turn', (hp, times) => {
  const run = emptyDeck(1, 3);
  addEnemy(run, 'guardian', 39, 12).hp = hp;
  const start = run.elapsed;
  const attacks: [number, string][] = [];
  while (run.elapsed < 9.2) {
    for (const event of play(run, 0.01)) {
      if (event.kind === 'attack') attacks.push([run.elapsed - start, event.attack]);
    }
  }
  // The first attack comes at 2.4 s in both cases. After it, 11 hit points give gaps of 3.3 s and
  // 10 give 2.3 s.
  expect(attacks).toEqual(times.map((time, i) => [expect.closeTo(time, 1), i === 1 ? 'drop' : 'fan']));
});

test('a heavy drop sends waves along the ledge that it strikes', () => {
  const run = emptyDeck(1, 3);
  // The shot crosses into row 14, and the waves start 0.35 above the top of that row, at 13.65.
  addShot(run, { x: 42.5, y: 13.95 }, { vx: 0, vy: 15.6, life: 1, col: 0, heavy: true });
  play(run, 0.02);
  expect(run.shots).toMatchObject([
    { vx: -15, y: 13.65, enemy: true },
    { vx: 15, y: 13.65, enemy: true },
  ]);
});

test('the plate shrugs off the beam, says so once, and takes two bombs', () => {
  const run = emptyDeck(1, 15);
  const beam = { pointer: { x: 20.5, y: 18.5 }, pointerDown: true };
  play(run, 0.5, beam);
  expect(run.banner).toBe('REINFORCED PLATE — the beam will not cut it');
  play(run, 3, beam);
  expect(run.banner).toBe('');

  const solid = [1, 2].map(() => {
    blast(run, { x: 19.5, y: 18.5 }, 1.9, 2, 0, { bomb: true });
    return run.terrain.isSolid(20, 18);
  });
  expect(solid).toEqual([true, false]);
});
