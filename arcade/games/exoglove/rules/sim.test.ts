import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { botMove } from '../bot';
import { CRAWLER_ORDER, type CrawlerId } from '../tables/crawlers';
import type { EnemyKindId, ExoBoss } from './bodies';
import { generateFloor } from './descent';
import { cellCenter, cellKey, fillRoom } from './floors/grid';
import { makeEnemy } from './foes/enemyKinds';
import { takeMod } from './pickups';
import { type ExoControls, ExoSim } from './sim';

const IDLE: ExoControls = { move: { x: 0, y: 0 }, aim: 0, firing: false };
const NO_KEYS: ReadonlySet<string> = new Set();

function start(classId: CrawlerId, random = seededRandom(1)): ExoSim {
  return new ExoSim(classId, { random, daily: false, today: () => new Date() });
}

/** A run on a given floor. The default is the shop: a hall without foes or drain, the crawler at (4.5, 9.5). */
function scene(classId: CrawlerId = 'sephir', floor = 6) {
  const sim = start(classId);
  const { run } = sim;
  run.floor = floor;
  generateFloor(run);
  return {
    run,
    play(seconds: number, controls: Partial<ExoControls> = {}) {
      for (let i = 0; i < Math.round(seconds * 120); i++) sim.step({ ...IDLE, ...controls }, NO_KEYS);
    },
    press: (key: string) => sim.step(IDLE, new Set([key])),
    add(kind: EnemyKindId, x: number, y = 9.5) {
      const enemy = makeEnemy(kind, x, y, false, run.random);
      run.enemies.push(enemy);
      return enemy;
    },
  };
}

describeRules('Exoglove', {
  start: (random) => start('gob', random),
  step(sim, frame) {
    for (let i = 0; i < 2; i++) sim.step({ ...IDLE, aim: frame / 20, firing: true }, NO_KEYS);
    return sim.run.events.drain();
  },
  isGameOver: (event) => event.kind === 'gameOver',
});

test.each(CRAWLER_ORDER)('the scripted %s beats HULK PRIME and reaches the shop', (classId) => {
  const sim = start(classId);
  const { run } = sim;
  let boss: ExoBoss | null = null;
  while (run.floor < 6 && !run.dead && run.clock < 300) {
    const move = botMove(run);
    for (let i = 0; i < 4; i++) sim.step(move, i === 0 ? move.pressed : NO_KEYS);
    boss ??= run.boss;
  }
  expect([run.level.kind, run.dead]).toEqual(['shop', false]);
  expect(boss?.id).toBe('hulk_prime');
  expect(boss?.hp).toBeLessThanOrEqual(0);
});

describe('the hull', () => {
  test('drains once a second on a normal floor, past the shield', () => {
    const { run, play } = scene('sephir', 2);
    run.spawners.length = 0;
    run.floorCleared = true;
    run.shield = 45;
    play(2.5);
    expect(run.hull).toBeCloseTo(97.52);
    expect(run.shield).toBeCloseTo(41);
  });

  test.each([
    [100, 100, 22.5],
    [90, 100, 15],
    [50, 80, 0],
  ])('at %i, food leaves %i and a shield of %d', (before, hull, shield) => {
    const { run, play } = scene();
    run.hull = before;
    run.pickups.push({ kind: 'food', cx: 4, cy: 9 });
    play(1 / 120);
    expect([run.hull, run.shield]).toEqual([hull, shield]);
  });

  test('warns while it fails, but never over another message', () => {
    const { run, play, press } = scene();
    run.hull = 14;
    play(3);
    expect(run.msgs).toMatchObject([{ text: 'WARNING: HULL FAILING' }]);
    press('e');
    play(2);
    expect(run.msgs[0]?.text).toBe('NO OVERCHARGE CELLS');
    play(1);
    expect(run.msgs).toMatchObject([{ text: 'WARNING: HULL FAILING' }]);
  });

  test('loses 2.4 to the touch of a rat, and nothing more for 0.3 s', () => {
    const { run, play, add } = scene();
    add('rat', 4.8);
    play(0.28);
    expect(run.hull).toBeCloseTo(97.6);
  });
});

describe('the glove', () => {
  test('scores the fourth kill of a streak double, until the streak runs out', () => {
    const { run, play, add } = scene('trob');
    for (const x of [7, 8, 9, 10]) add('crawler', x);
    play(0.1, { firing: true });
    play(0.6);
    expect([run.score, run.streak]).toEqual([40, 4]);
    play(2.6);
    expect(run.streak).toBe(0);
  });

  test('never punches an enemy through a wall', () => {
    const { run, press, add } = scene('trob');
    fillRoom(run.level.walls, { x: 6, y: 4, w: 1, h: 8 }, true);
    const hulk = add('hulk', 5.5);
    press('shift');
    expect(hulk.hp).toBe(1);
    expect(hulk.x).toBeLessThan(6);
  });

  test('scores an enemy once when an arc kills it inside the punch', () => {
    const { run, press, add } = scene();
    takeMod(run, 'arcjumper', { x: 0, y: 0 });
    add('rat', 5.8);
    add('rat', 5.8, 9.9);
    press('shift');
    expect(run.score).toBe(10);
  });

  test('punches along the last direction of the stick after a walk', () => {
    const { run, play, press } = scene();
    play(2, { move: { x: 1, y: 0 } });
    press('shift');
    expect(run.punchAngle).toBe(0);
  });

  test('parries a bolt back at the sentry', () => {
    const { run, play, press, add } = scene();
    add('sentry', 9.5).fireT = 0;
    play(0.55);
    press('shift');
    play(0.5);
    expect([run.hull, run.enemies.length, run.score]).toEqual([100, 0, 12]);
  });

  test('destroys food, and bounces off a wall with a ricochet plate', () => {
    const { run, play } = scene();
    takeMod(run, 'ricochet', { x: 0, y: 0 });
    run.pickups.push({ kind: 'food', cx: 8, cy: 9 }, { kind: 'key', cx: 7, cy: 9 });
    play(0.1, { aim: Math.PI, firing: true });
    play(0.6);
    expect(run.pickups.map(({ kind }) => kind)).toEqual(['key']);
  });

  test('salvages a mod that is at capacity', () => {
    const { run } = scene('gob');
    for (let i = 0; i < 5; i++) takeMod(run, 'hairtrigger', { x: 0, y: 0 });
    expect(run.glove.fireInterval).toBeCloseTo(0.0797, 4);
    expect(run.score).toBe(300);
  });
});

describe('foes', () => {
  test('a tick hurts the crawler and scores what its blast kills, but not itself', () => {
    const { run, play, add } = scene();
    add('tick', 5.5).fuse = 0.001;
    add('rat', 6.5);
    play(1 / 120);
    expect([run.hull, run.score, run.enemies.length]).toEqual([82, 5, 0]);
  });

  test('bolts pass over a submerged borer, and an overcharge kills it', () => {
    const { run, play, press, add } = scene();
    const borer = add('borer', 15);
    play(1, { firing: true });
    expect(borer.hp).toBe(4);
    run.cellsHeld = 1;
    press('e');
    expect([run.score, run.cellsHeld]).toEqual([18, 0]);
  });

  test('a mine waits until it is armed, and hurts the crawler that stays on it', () => {
    const { run, play, press, add } = scene();
    run.cellsHeld = 1;
    press('q');
    add('hulk', 6.3);
    play(0.55);
    expect(run.enemies).toHaveLength(1);
    play(0.1);
    expect([run.enemies.length, run.hull]).toEqual([0, 91]);
  });

  test('a snatcher takes the treasure, never the keycard, and escapes with it', () => {
    const { run, play, add } = scene();
    run.pickups.push({ kind: 'key', cx: 11, cy: 9 }, { kind: 'treasure', cx: 14, cy: 9 });
    add('snatcher', 10);
    play(6.5);
    expect([run.pickups.map(({ kind }) => kind), run.enemies.length, run.score]).toEqual([['key'], 0, 0]);
  });

  test.each([
    [5, 'hulk_prime', 40, 500],
    [10, 'overseer', 47, 1000],
    [15, 'drillhead', 77, 1500],
    [20, 'hulk_prime', 115, 2000],
  ])('floor %i stays shut until %s has lost %i', (floor, id, hp, points) => {
    const { run, play } = scene('trob', floor);
    expect([run.boss?.id, run.boss?.hp, run.exitActive]).toEqual([id, hp, false]);
    if (run.boss) run.boss.hp = 0;
    play(1 / 120);
    expect([run.score, run.exitActive, run.pickups.length]).toEqual([points, true, 9]);
  });

  test('a boss beaten from the shaft leaves its loot to the crawler, who has to step off it first', () => {
    const { run, play } = scene('sephir', 5);
    const { x, y } = cellCenter(run.level.exit.cx, run.level.exit.cy);
    Object.assign(run, { px: x, py: y, iframeT: 9 });
    if (run.boss) run.boss.hp = 0;
    play(0.5);
    expect([run.floor, run.exitActive]).toEqual([5, false]);
    play(0.3, { move: { x: 1, y: 0 } });
    expect([run.exitActive, run.msgs[0]?.text]).toEqual([true, 'DROP SHAFT UNLOCKED']);
    play(0.3, { move: { x: -1, y: 0 } });
    expect(run.floor).toBe(6);
  });

  test('the daemon comes at 70 s on a boss floor, takes 30 and is replaced in the far corner', () => {
    const { run, play } = scene('sephir', 5);
    Object.assign(run, { boss: null, floorTime: 69.9 });
    play(0.05);
    expect(run.daemon).toBeNull();
    play(0.1);
    Object.assign(run.daemon ?? {}, { x: run.px + 0.3, y: run.py });
    play(2.6);
    expect(run.hull).toBeCloseTo(70, 0);
    expect(run.daemon?.x).toBeGreaterThan(22);
  });
});

test.each(CRAWLER_ORDER)('the %s opens a gate on every straight approach', (classId) => {
  for (let i = 0; i < 20; i++) {
    const { run, play } = scene(classId);
    for (const cy of [8, 9, 10]) run.doors.add(cellKey(7, cy));
    Object.assign(run, { px: 4.5 + i * 0.013, py: 9.02 + i * 0.05, keysHeld: 2 });
    play(1, { move: { x: 1, y: 0 } });
    expect([run.doors.size, run.keysHeld]).toEqual([0, 1]);
  }
});

test('a pedestal refuses a short score, and otherwise sells once and takes its price off the score', () => {
  const { run, play } = scene();
  Object.assign(run, { px: 14.5, py: 6.5, score: 799 });
  play(0.1);
  expect([run.msgs[0]?.text, run.maxHull]).toEqual(['NEED 800 PTS', 100]);
  run.score = 2000;
  play(3);
  expect([run.score, run.hull, run.maxHull]).toEqual([1200, 115, 115]);
});
