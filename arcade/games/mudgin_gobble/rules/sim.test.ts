import { describe, expect, test } from 'vitest';
import { DOWN, LEFT, RIGHT, type UnitStep, UP } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { playGobble } from '../bot';
import { MAZE_DIRS } from '../tables/board';
import { chooseDir, glutSpeed, targetFor } from './gluts';
import { positionOf, tileOf } from './mover';
import { arriveAt } from './pickups';
import { GobbleSim } from './sim';
import type { Glut } from './types';

const FRAME = 1 / 60;
const CORNER_CAP = { x: 1, y: 1 };

/** A level in play whose Gluts stay in the den until a test brings them out. */
function quietLevel(level = 1, best = 0): GobbleSim {
  const sim = new GobbleSim(best, seededRandom(1));
  sim.startLevel(level);
  sim.setPhase('play');
  for (const glut of sim.gluts) glut.denT = 999;
  sim.events.drain();
  return sim;
}

function bringOut(sim: GobbleSim, n: number, tx: number, ty: number, dir: UnitStep = LEFT): Glut {
  return Object.assign(at(sim.gluts, n), { state: 'active', tx, ty, dir, prog: 0, moving: true });
}

/** Returns the seconds that it took. */
function runUntil(sim: GobbleSim, done: () => boolean, beforeFrame?: () => void): number {
  for (let frame = 0; frame < 36_000; frame++) {
    if (done()) return frame * FRAME;
    beforeFrame?.();
    sim.step(FRAME);
  }
  throw new Error('It never happened.');
}

function meet(sim: GobbleSim, n: number): void {
  runUntil(sim, () => sim.freezeT <= 0);
  bringOut(sim, n, sim.pl.tx, sim.pl.ty);
  sim.step(FRAME);
}

const kinds = (sim: GobbleSim) => sim.events.drain().map(({ kind }) => kind);

describeRules('Mudgin Gobble', {
  start: (random) => new GobbleSim(0, random),
  step(sim, frame) {
    sim.steer(at(MAZE_DIRS, Math.floor(frame / 70) % 4));
    sim.step(FRAME);
    return sim.events.drain();
  },
  isGameOver: ({ kind }) => kind === 'over',
});

test('the scripted player clears three levels, and so both mazes', () => {
  const sim = new GobbleSim(0, seededRandom(1));
  runUntil(
    sim,
    () => sim.level === 4 || sim.phase === 'over',
    () => playGobble(sim),
  );
  expect(sim.message).toBe('LEVEL 4 · THE DEEPER MIRE');
  expect(kinds(sim).filter((kind) => kind === 'grub')).toHaveLength(139 + 139 + 140);
});

describe('steering', () => {
  test('a refused turn waits for the first opening and cuts its corner', () => {
    const sim = quietLevel();
    sim.steer(LEFT);
    sim.step(FRAME);
    sim.steer(UP);
    // Two tiles would take 25 more frames.
    expect(runUntil(sim, () => sim.face === UP)).toBeCloseTo(23 * FRAME);
    expect([positionOf(sim.pl), sim.score, sim.nextDir]).toEqual([{ x: 8, y: 13 }, 20, null]);
  });

  test('the Mudgin turns back between two tiles, and only then eats the grub it started on', () => {
    const sim = quietLevel();
    sim.steer(LEFT);
    sim.step(0.05);
    expect(sim.score).toBe(0);
    sim.steer(RIGHT);
    sim.step(0.025);
    expect(positionOf(sim.pl).x).toBeCloseTo(9.8825);
    sim.step(0.05);
    expect(sim.score).toBe(10);
  });

  test('it runs through the tunnel and stops at the wall', () => {
    const sim = quietLevel();
    Object.assign(sim.pl, { tx: 1, ty: 7, moving: true });
    runUntil(sim, () => !sim.pl.moving);
    expect(positionOf(sim.pl)).toEqual({ x: 17, y: 7 });
  });

  test.each([
    { waiting: DOWN, pressed: ['a', 'arrowup', 'm'], held: ['d'], request: UP },
    { waiting: DOWN, pressed: [], held: ['d'], request: DOWN },
    { waiting: null, pressed: [], held: ['d', 'arrowleft'], request: LEFT },
  ])('pressing $pressed and holding $held', ({ waiting, pressed, held, request }) => {
    const sim = quietLevel();
    sim.nextDir = waiting;
    sim.steerByKeys(pressed, held);
    expect(sim.nextDir).toBe(request);
  });
});

describe('the Gluts', () => {
  test('each chases by its own rule', () => {
    const sim = quietLevel(5);
    sim.scatter = false;
    bringOut(sim, 1, 3, 9);
    bringOut(sim, 3, 1, 1).wander = { x: 19, y: 1 };
    const targets = sim.gluts.map((glut) => Object.values(targetFor(sim, glut)));
    expect(targets.join(' ')).toBe('10,13 7,13 14,13 19,1 13,17');
  });

  test('the Auditor raises its alert once on coming near', () => {
    const sim = quietLevel();
    sim.scatter = false;
    const auditor = bringOut(sim, 3, 10, 9);
    targetFor(sim, auditor);
    expect(targetFor(sim, auditor)).toEqual({ x: 10, y: 13 });
    expect(kinds(sim)).toEqual(['alert']);
  });

  test('left wins a tie with right, and the door stays shut', () => {
    const sim = quietLevel(3);
    sim.scatter = false;
    expect(chooseDir(sim, bringOut(sim, 0, 10, 5, DOWN))).toBe(LEFT);
  });

  test('only a chasing Glut is slowed in the tunnel', () => {
    const sim = quietLevel(12);
    expect(glutSpeed(sim, bringOut(sim, 0, 1, 1))).toBeCloseTo(5.3354);
    const inTunnel = bringOut(sim, 1, 1, 9);
    expect(glutSpeed(sim, inTunnel)).toBeCloseTo(2.9345);
    expect(glutSpeed(sim, { ...inTunnel, fright: true })).toBe(2.7);
  });

  test('a fright holds up the scatter spell, at whose end they turn around', () => {
    const sim = quietLevel();
    arriveAt(sim, CORNER_CAP);
    expect(runUntil(sim, () => sim.modeT > 5.99 - FRAME)).toBeCloseTo(7 + 6, 1);
    const glut = bringOut(sim, 0, 6, 9, LEFT);
    glut.prog = 0.3;
    sim.step(2 * FRAME);
    expect([sim.scatter, glut.dir]).toEqual([false, RIGHT]);
  });

  test('a gobbled one runs home and comes out dangerous while the fright lasts', () => {
    const sim = quietLevel();
    const glut = at(sim.gluts, 0);
    arriveAt(sim, CORNER_CAP);
    meet(sim, 0);
    runUntil(sim, () => glut.state === 'den');
    expect(tileOf(glut)).toEqual({ x: 10, y: 7 });
    runUntil(sim, () => glut.state === 'active');
    expect([glut.fright, sim.frightT > 0]).toEqual([false, true]);
  });
});

describe('the score', () => {
  test('gobbles double up to 1600, and a clean sweep needs those in the den too', () => {
    const sim = quietLevel(5);
    arriveAt(sim, CORNER_CAP);
    const scores = sim.gluts.map((_, n) => {
      meet(sim, n);
      return sim.score;
    });
    expect(scores).toEqual([250, 650, 1450, 3050, 6650]);
    expect(sim.freezeT).toBe(0.6);
  });

  test('a second sporecap restarts the chain without the Glut that is running home', () => {
    const sim = quietLevel();
    arriveAt(sim, CORNER_CAP);
    meet(sim, 0);
    arriveAt(sim, { x: 19, y: 1 });
    for (const n of [1, 2, 3]) meet(sim, n);
    expect(sim.score).toBe(3700);
  });

  test('a pie comes with a third of the pellets, and no second one while it is there', () => {
    const sim = quietLevel(6);
    const dropsAt = sim.board.openTiles.flatMap((tile) => {
      arriveAt(sim, tile);
      return kinds(sim).includes('pieDropped') ? [sim.eaten] : [];
    });
    expect([dropsAt, sim.pieDrops]).toEqual([[47], []]);
    sim.pieAt = tileOf(sim.pl);
    sim.step(FRAME);
    // 139 grubs, 4 sporecaps, the pie and the cleared maze.
    expect([sim.score, sim.pieAt, sim.phase]).toEqual([2590, null, 'clear']);
  });

  test.each([
    { best: 0, notices: ['', '', 'extraLife', ''] },
    { best: 1200, notices: ['', 'newBest', 'extraLife', ''] },
  ])('each notice comes once with a best of $best', ({ best, notices }) => {
    const sim = quietLevel(1, best);
    const seen = [1200, 10, 9000, 20_000].map((points) => {
      sim.addScore(points);
      return kinds(sim).join();
    });
    expect([seen, sim.lives]).toEqual([notices, 4]);
  });

  test('eaten pellets stay eaten, and the fourth squash ends the run', () => {
    const sim = quietLevel();
    arriveAt(sim, { x: 2, y: 1 });
    const messages = [1, 2, 3, 4].map(() => {
      runUntil(sim, () => sim.phase === 'play');
      meet(sim, 0);
      expect(runUntil(sim, () => sim.phase !== 'dying')).toBeCloseTo(1.4, 1);
      return sim.message;
    });
    expect([messages, sim.phase, sim.pelletsLeft]).toEqual([['READY?', 'READY?', 'READY?', ''], 'over', 142]);
  });
});
