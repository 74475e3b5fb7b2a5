/*
 * Plays whole turns on small hand-made camps and checks what the end of a launch leaves behind:
 * state, score, supply, styles and where the grekins stand. Each test places its bodies, forces a
 * flight through the fixture and steps until the launch has been resolved.
 */
import { expect, test } from 'vitest';
import { newBlock, newEnemy } from './camp';
import { campOf, finishLaunch, launch, miss, run } from './siege.fixture';

// One Mudgin is spent on the shot, so 8 leaves 7: a bonus of 3500, then 7 + 3 = 10. Starting with
// 1 leaves 0, yet the camp counts as cleared, not the run as over.
test.each([
  [8, 4900, 10, '+3500  ·  +3 mudgins report for duty'],
  [1, 1400, 3, '+0  ·  +3 mudgins report for duty'],
])('a long shot that clears the camp at once with a supply of %i scores %i', (supply, score, after, line) => {
  const sim = Object.assign(campOf([], [newEnemy('grekin', 800, 500)]), { supply });
  launch(sim, 'mudgin', { x: 770, y: 470, vx: 700, vy: -300 });
  finishLaunch(sim);
  expect(sim).toMatchObject({ state: 'clear', score, supply: after, banner: { line } });
  run(sim, 2.5);
  expect(sim).toMatchObject({ state: 'aim', camp: 4, banner: null });
});

test('five blocks broken after a bounce off the ground are a skip shot and a demolition', () => {
  const sim = campOf([0, 1, 2, 3, 4].map((i) => newBlock('glass', 640 + 4 * i, 490, 4, 10)));
  launch(sim, 'gulper', { x: 500, y: 480, vx: 0, vy: 100 });
  finishLaunch(sim);
  // The far grekin survives, so the camp is not cleared and `oneFlight` stays out of the set.
  expect([...sim.styleWon]).toEqual(['skipShot', 'demolition']);
  expect(sim.score).toBe(750);
});

test('a torchbearer burns a Mudgin at every fourth launch, which can end the run', () => {
  const sim = Object.assign(campOf([], [{ ...newEnemy('grekin', 800, 500), torch: 4 }]), { supply: 10 });
  const supplies = Array.from({ length: 8 }, () => {
    miss(sim);
    return sim.supply;
  });
  // The fourth launch costs two, 7 to 5, and so does the eighth, 2 to 0.
  expect(supplies).toEqual([9, 8, 7, 5, 4, 3, 2, 0]);
  expect(sim.state).toBe('over');
});

test('grekins scurry behind different blocks', () => {
  const grekins = [560, 570].map((x) => newEnemy('grekin', x, 500));
  const posts = [500, 700].map((x) => newBlock('timber', x, 420, 16, 80));
  const sim = campOf([...posts, newBlock('keg', 600, 474, 26, 26)], grekins);
  miss(sim);
  run(sim, 0.8);
  // Each ends 12 beyond its post's right edge, 500 + 16 + 12 = 528; the keg is passed over as
  // cover.
  expect(grekins.map(({ x }) => x)).toEqual([528, 728]);
  expect(sim.state).toBe('aim');
});

test("a bog's slick holds a grekin, and is gone after the next launch", () => {
  const grekin = newEnemy('grekin', 650, 500);
  const sim = campOf([newBlock('timber', 800, 420, 16, 80)], [grekin]);
  launch(sim, 'bog', { x: 600, y: 480, vx: 0, vy: 100 });
  finishLaunch(sim);
  run(sim, 0.7);
  expect(grekin.x).toBe(650);
  miss(sim);
  run(sim, 0.7);
  // The slick is dropped before the scurry of the same turn, so the grekin already runs.
  expect([grekin.x, sim.slicks]).toEqual([828, []]);
});
