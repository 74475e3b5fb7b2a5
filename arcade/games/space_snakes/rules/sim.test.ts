import { describe, expect, test } from 'vitest';
import { type Cell, DOWN, LEFT, RIGHT, UP } from '../../../frame/grid';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { playSnakes } from '../bot';
import type { PodType } from '../tables/pods';
import { ALL_CELLS, cellIndex, closeDeadEnds, distance, hasCell, sameCell, stepFrom } from './cells';
import { loadSector } from './ladder';
import { offerCargo, spawnBonus, spawnDebris, spawnFood } from './placement';
import { SnakesSim } from './sim';

const FRAME = 1 / 60;
const CORNER = { x: 0, y: 15 };

/** A run without drones whose energy cell is out of the way. */
function start(state: Partial<SnakesSim> = {}, sector = 1): SnakesSim {
  const sim = new SnakesSim(seededRandom(1));
  loadSector(sim, sector);
  return Object.assign(sim, { food: CORNER, drones: [] }, state);
}

/** A straight serpent that heads right. */
function row(length: number, headX = 12, y = 8): Cell[] {
  return Array.from({ length }, (_, i) => ({ x: headX - i, y }));
}

function steps(sim: SnakesSim, count: number): void {
  for (let i = 0; i < count; i++) sim.step();
}

function eatNext(sim: SnakesSim): void {
  sim.food = stepFrom(sim.head, sim.dir);
  sim.step();
  sim.food = CORNER;
}

function uTurnIntoBody(sim: SnakesSim): void {
  for (const direction of [UP, LEFT, DOWN]) {
    sim.queueTurn(direction);
    sim.step();
  }
}

describeRules('Space Snakes', {
  start: (random) => new SnakesSim(random),
  step(sim) {
    if (sim.sector < 3) playSnakes(sim);
    sim.update(FRAME);
    return sim.events.drain();
  },
  isGameOver: ({ kind }) => kind === 'death' || kind === 'win',
});

test('the scripted player clears all eight sectors', () => {
  const sim = new SnakesSim(seededRandom(1));
  while (sim.sector < 9 && !sim.ending && sim.t < 900) {
    playSnakes(sim);
    sim.update(FRAME);
  }
  expect(sim).toMatchObject({ sector: 9, sectorName: 'Open Drift', pelletsEaten: 96, dead: false });
  expect(sim.drones).toHaveLength(1);
});

describe('steering and crashes', () => {
  test('two turns are taken on two steps; repeats, reversals and a third turn are dropped', () => {
    const sim = start();
    for (const direction of [RIGHT, LEFT, UP, DOWN, LEFT, DOWN]) sim.queueTurn(direction);
    steps(sim, 3);
    expect(sim.head).toEqual({ x: 10, y: 7 });
  });

  test.each([
    { growthDebt: 0, dead: false },
    { growthDebt: 3, dead: true },
  ])('following the tail with a growth debt of $growthDebt', ({ growthDebt, dead }) => {
    const sim = start({ snake: row(growthDebt > 0 ? 2 : 4), growthDebt, graces: 0 });
    uTurnIntoBody(sim);
    expect(sim.dead).toBe(dead);
  });

  test('the first hit holds the serpent for five steps while drones move; the second wrecks it', () => {
    const sim = start({ snake: row(3, 23), drones: [{ x: 1, y: 1, dx: 1, dy: 0 }] });
    steps(sim, 6);
    expect(sim).toMatchObject({ graces: 0, dead: false, drones: [{ x: 3, y: 1 }] });
    sim.step();
    expect(sim).toMatchObject({ dead: true, deathCell: { x: 23, y: 8 } });
    for (let frame = 0; frame < 21; frame++) sim.update(1);
    expect(sim.finished).toBe(false);
    for (let frame = 0; frame < 2; frame++) sim.update(1);
    expect(sim.finished).toBe(true);
  });

  test.each([
    ['at the edge ahead', 0, [], DOWN, 1],
    ['on a turn out of a corner', 0, [UP], DOWN, 1],
    ['on the first half of a U-turn', 15, [DOWN, LEFT], UP, 14],
  ])('after a brake %s the player can still turn away', (_, y, turns, wayOut, nextY) => {
    const sim = start({ snake: row(3, 23, y), food: { x: 0, y: 8 } });
    for (const turn of turns) sim.queueTurn(turn);
    sim.step();
    expect(sim.braking).toBe(5);
    sim.queueTurn(wayOut);
    steps(sim, 6);
    expect(sim).toMatchObject({ head: { x: 23, y: nextY }, dead: false });
  });

  test('a vent needs seven segments; its phase passes through the body but not through a wall', () => {
    expect(start({ snake: row(6) }).vent()).toBe(false);
    const sim = start({ snake: row(10), graces: 0, walls: [{ x: 11, y: 9 }] });
    expect([sim.vent(), sim.vent(), sim.length]).toEqual([true, false, 7]);
    uTurnIntoBody(sim);
    expect(sim.dead).toBe(false);
    sim.step();
    expect(sim.deathCell).toEqual({ x: 11, y: 9 });
  });

  test('a wormhole wraps the edges for the 44 steps after its pod', () => {
    const sim = start({ bonus: { x: 13, y: 8, type: 'wormhole', ttl: 1 } });
    steps(sim, 12);
    expect(sim).toMatchObject({ head: { x: 0, y: 8 }, score: 15, graces: 1 });
    steps(sim, 32);
    expect(sim.wormhole).toBe(1);
  });
});

describe('scoring', () => {
  test.each([
    { gap: 33, combo: 2, score: 26 },
    { gap: 34, combo: 1, score: 23 },
  ])('a second energy cell after $gap steps gives chain $combo', ({ gap, combo, score }) => {
    const sim = start({ wormhole: 99 });
    eatNext(sim);
    expect(sim).toMatchObject({ score: 11, length: 4, combo: 1, stepMs: 138 });
    steps(sim, gap - 1);
    eatNext(sim);
    expect(sim).toMatchObject({ combo, score });
  });

  test.each<[PodType, Partial<SnakesSim>]>([
    ['plasma', { score: 62, length: 11, growthDebt: 1, stepMs: 75 }],
    ['coolant', { score: 20, length: 6, stepMs: 89 }],
    ['surge', { score: 153, length: 11, stepMs: 63, floorMs: 58, surges: 1 }],
  ])('a %s pod', (type, expected) => {
    const sim = start({ snake: row(10), stepMs: 75, bonus: { x: 13, y: 8, type, ttl: 1 } });
    sim.step();
    expect(sim).toMatchObject(expected);
  });

  test('only six near misses count between two energy cells', () => {
    const sim = start({ snake: row(3, 5, 0) });
    steps(sim, 10);
    expect(sim.score).toBe(12);
  });

  test('the twelfth energy cell pays the haul and renews the serpent in the next sector', () => {
    const sim = start({ snake: row(9), sectorPellets: 11, stepMs: 118, graces: 0 });
    eatNext(sim);
    expect(sim).toMatchObject({ score: 17 + 500, sectorName: 'Anchor Points', stepMs: 134, graces: 1 });
    expect(sim.snake).toEqual(row(3));
  });

  test('held cargo slows the serpent until it is delivered', () => {
    const sim = start({ cargo: { x: 13, y: 8, padX: 14, padY: 8, held: false, ttl: 1 } }, 3);
    sim.step();
    expect(sim).toMatchObject({ interval: 166, cargo: { ttl: 15 } });
    sim.step();
    expect(sim).toMatchObject({ interval: 140, cargo: null, score: 450 });
  });

  test('cargo that runs out is lost where it is', () => {
    const sim = start({ cargo: { x: 1, y: 1, padX: 20, padY: 1, held: true, ttl: 0.01 } });
    sim.update(FRAME);
    expect(sim.events.drain()).toMatchObject([{ kind: 'cargo', state: 'lost', x: 12, y: 8, held: true }]);
  });

  test('a full board wins, and an open wormhole stays silent', () => {
    const walls = ALL_CELLS.filter((cell) => !hasCell(row(4, 13), cell));
    const sim = start({ walls, wormhole: 20 });
    eatNext(sim);
    expect(sim).toMatchObject({ won: true, dead: false, score: 11 + 1000 + 6 });
    expect(sim.events.drain().map(({ kind }) => kind)).not.toContain('wormhole');
  });
});

describe('placement', () => {
  const combDeadEnds = [...row(6, 5, 0).reverse(), ...row(6, 23, 15).reverse()];

  test('The Comb has two dead ends, and a rock can make another', () => {
    const { walls } = start({}, 5);
    const obstacles = [...walls, { x: 22, y: 0 }];
    const closed = closeDeadEnds(obstacles);
    const found = ALL_CELLS.filter((cell) => closed[cellIndex(cell)] && !hasCell(obstacles, cell));
    expect(found).toEqual(combDeadEnds.toSpliced(6, 0, { x: 23, y: 0 }));
  });

  test('in a long chain the energy cell lies far away, but never in a dead end', () => {
    const sim = start({ combo: 6 }, 5);
    for (let i = 0; i < 50; i++) {
      spawnFood(sim);
      expect(distance(sim.food, sim.head)).toBeGreaterThanOrEqual(18);
      expect(combDeadEnds).not.toContainEqual(sim.food);
    }
  });

  test('an energy cell takes a dead end when nothing else is free; a pod or cargo never does', () => {
    const sim = start({}, 5);
    const open = { x: 12, y: 3 };
    sim.snake.push(...sim.freeCells((cell) => hasCell([open, ...combDeadEnds], cell)));
    offerCargo(sim);
    expect(sim.cargo).toBeNull();
    sim.snake.push(open);
    spawnBonus(sim);
    expect(sim.bonus).toBeNull();
    spawnFood(sim);
    expect(combDeadEnds).toContainEqual(sim.food);
  });

  test.each<[string, Partial<SnakesSim>, number]>([
    ['an empty corner', {}, 1],
    ['the energy cell', { food: CORNER }, 0],
    ['a pod', { bonus: { ...CORNER, type: 'plasma', ttl: 5 } }, 0],
    ['a crate', { cargo: { ...CORNER, padX: 1, padY: 1, held: false, ttl: 5 } }, 0],
    ['the pad of held cargo', { cargo: { x: 1, y: 1, padX: 0, padY: 15, held: true, ttl: 5 } }, 0],
  ])('a rock that would close in %s', (_, state, rocks) => {
    const sim = start({ food: { x: 5, y: 5 }, ...state });
    sim.snake.push(...sim.freeCells((cell) => sameCell(cell, { x: 0, y: 14 })));
    spawnDebris(sim);
    expect(sim.debris).toHaveLength(rocks);
  });

  test('a short, slow serpent is offered neither coolant nor surge', () => {
    const sim = start({ snake: row(8), stepMs: 112 });
    const offered = Array.from({ length: 60 }, () => {
      spawnBonus(sim);
      return sim.bonus?.type;
    });
    expect(new Set(offered)).toEqual(new Set(['plasma', 'wormhole']));
  });
});
