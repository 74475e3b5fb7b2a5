import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { botTarget } from '../bot';
import { predictIntercept } from './paddles';
import { GravballSim } from './sim';
import { type GravballEvent, type GravballInput, NO_INPUT, type Shard } from './types';
import { accelSnap, buildWells, fadeAt } from './wells';

const FRAME = 1 / 60;
const DESKTOP = { w: 1000, h: 600 };
const PHONE = { w: 390, h: 260 };
const CATCH = { ...NO_INPUT, catching: true };

function rally(shard: Partial<Shard>, setsWon = 0): GravballSim {
  const sim = new GravballSim(DESKTOP, seededRandom(1));
  sim.setsWon = setsWon;
  buildWells(sim);
  sim.state = 'play';
  Object.assign(sim.shard, shard);
  return sim;
}

/** A rally in which the wells have let go. */
function straightRally(shard: Partial<Shard>): GravballSim {
  return Object.assign(rally(shard), { sinceHit: 8 });
}

function playUntil(sim: GravballSim, kind: GravballEvent['kind'], input: GravballInput = NO_INPUT) {
  const events: GravballEvent[] = [];
  for (let frame = 0; frame < 600; frame++) {
    sim.update(FRAME, input);
    events.push(...sim.events.drain());
    if (events.some((event) => event.kind === kind)) return events;
  }
  throw new Error(`No ${kind} in ten seconds.`);
}

function sendPast(sim: GravballSim, side: 'you' | 'house'): GravballEvent['kind'][] {
  sim.state = 'play';
  Object.assign(sim.shard, side === 'you' ? { x: -100, vx: -400 } : { x: 1100, vx: 400 });
  sim.update(FRAME, NO_INPUT);
  return sim.events.drain().map(({ kind }) => kind);
}

describeRules<GravballSim, GravballEvent>('gravball', {
  start: (random) => new GravballSim(PHONE, random),
  step(sim, frame) {
    sim.update(FRAME, { ...NO_INPUT, up: frame > 600, press: frame % 200 < 100 ? 1 : -1, catching: true });
    return sim.events.drain();
  },
  isGameOver: ({ kind }) => kind === 'run_lost',
});

test.each([
  [2, 'a phone', PHONE, 1],
  [7, 'a phone', PHONE, 2],
  [2, 'a desktop', DESKTOP, 1],
  [7, 'a desktop', DESKTOP, 2],
])('the scripted player wins %i sets on %s (%o, seed %i)', (sets, _, size, seed) => {
  const sim = new GravballSim(size, seededRandom(seed));
  while (sim.setsWon < sets && sim.state !== 'over' && sim.t < 900) {
    sim.pointAt(botTarget(sim));
    sim.update(FRAME, NO_INPUT);
  }
  expect(sim.setsWon).toBe(sets);
});

describe('the flight', () => {
  test('a serve ticks three times and leaves toward the player at 0.8 of the base speed', () => {
    const sim = new GravballSim(DESKTOP, () => 0.5);
    expect(playUntil(sim, 'launch')).toMatchObject([{ step: 0 }, { step: 1 }, { step: 2 }, { x: 500 }]);
    expect(sim.shard.vx).toBeCloseTo(-336);
  });

  test.each([
    [5, -290.77],
    [6.25, -145.38],
    [7.5, 0],
  ])('%f s after a touch the well pulls with %f at its reference distance', (sinceHit, pull) => {
    expect(accelSnap(rally({}), 644, 312, fadeAt(sinceHit)).x).toBeCloseTo(pull, 1);
  });

  test('a vertical flight does not stall between the rails', () => {
    const sim = straightRally({ x: 300, y: 300, vx: 0, vy: 400 });
    for (let frame = 0; frame < 120; frame++) sim.update(FRAME, NO_INPUT);
    expect(sim.shard.vx).toBeCloseTo(105, 0);
  });

  test('the house predicts a spinning flight off a rail and through three wells', () => {
    const sim = rally({ x: 100, y: 150, vx: 520, vy: -300, spin: 0.5 }, 8);
    const predicted = predictIntercept(sim);
    while (sim.returns === 0 && sim.state === 'play') sim.update(1 / 120, NO_INPUT);
    expect(sim.returns).toBe(1);
    expect(Math.abs(sim.shard.y - predicted)).toBeLessThan(5);
  });
});

describe('the paddle', () => {
  test.each([
    [300, 436.8, 0],
    [332.1, 388.44, 199.77],
    [236, 255.13, -354.54],
  ])('returns a shard at y %f with the velocity %f, %f', (y, vx, vy) => {
    const sim = straightRally({ x: 90, y, vx: -560, vy: 0 });
    sim.update(0.05, NO_INPUT);
    expect(sim.shard.vx).toBeCloseTo(vx, 1);
    expect(sim.shard.vy).toBeCloseTo(vy, 1);
    expect(sim.points).toBe(5);
  });

  test('misses a shard just beyond its end', () => {
    const sim = straightRally({ x: 90, y: 235, vx: -560, vy: 0 });
    playUntil(sim, 'point_lost');
    expect(sim.points).toBe(0);
  });

  test('cannot be pressed past an incoming shard', () => {
    const sim = straightRally({ x: 190, y: 300, vx: -400, vy: 0 });
    playUntil(sim, 'return', { ...NO_INPUT, press: 1 });
    expect(sim.points).toBe(5);
    expect(sim.shotPress).toBeGreaterThan(0.2);
  });

  test('catches once a point, for at most 1.2 s and no points', () => {
    const sim = straightRally({ x: 70, y: 300, vx: -400, vy: 0 });
    expect(playUntil(sim, 'release', CATCH)).toMatchObject([{ kind: 'catch' }, { charge: 1 }]);
    expect(sim.t).toBeCloseTo(1.23, 1);
    expect(sim.shard.vx).toBeCloseTo(463, 1);
    expect(sim.points).toBe(0);

    Object.assign(sim.shard, { x: 70, vx: -400 });
    expect(playUntil(sim, 'return', CATCH)).toMatchObject([{ side: 'you' }]);
  });

  test('lets a caught shard go with the button, but not with a pause', () => {
    const sim = straightRally({ x: 70, y: 300, vx: -400, vy: 0 });
    playUntil(sim, 'catch', CATCH);
    sim.gripped = false;
    for (const input of [NO_INPUT, CATCH]) {
      sim.update(FRAME, input);
      expect(sim.state).toBe('held');
    }
    sim.update(FRAME, NO_INPUT);
    expect(sim.state).toBe('play');
  });

  test('keeps its place on the court through a resize', () => {
    const sim = new GravballSim(DESKTOP);
    sim.pointAt(300);
    sim.resize(PHONE);
    sim.update(FRAME, NO_INPUT);
    expect(sim.ppY).toBeCloseTo(130);
  });
});

describe('the score', () => {
  test.each([
    [0, 0, 50],
    [0.5, 0.3, 80],
    [1, 1, 135],
  ])('a goal with slingshot depth %f and press %f pays %i', (slingDepth, shotPress, points) => {
    const sim = Object.assign(rally({}), { slingDepth, shotPress });
    expect(sendPast(sim, 'house')).toEqual(['goal', 'point_won']);
    expect(sim).toMatchObject({ points, myScore: 1, state: 'serve', serveDir: 1 });
  });

  test.each([
    [true, 15],
    [false, 0],
  ])('a shot through the well whips once if it is the player’s (%s)', (lastHitMine, points) => {
    const sim = Object.assign(rally({ x: 250, y: 312, vx: 530, vy: 0 }), { lastHitMine });
    while (sim.shard.x < 800) sim.update(FRAME, NO_INPUT);
    expect(sim.points).toBe(points);
    expect(sim.slingDepth > 0.8).toBe(lastHitMine);
  });

  test.each([
    [0, 'SET 1', '+200 · house now holds centre', 1, false],
    [2, 'THE HOUSE READS THE CURVE', 'its aim is a real simulation now', 2, true],
    [4, 'A REPULSOR LIGHTS', 'the court has changed under you', 2, true],
    [6, 'THE WELL BREATHES', 'the court has changed under you', 3, true],
    [7, 'SET 8', '+200 · house now reads early', 3, false],
  ])('the set after %i announces "%s"', (setsWon, title, sub, wells, newEra) => {
    const sim = Object.assign(rally({}, setsWon), { myScore: 1, houseScore: 1, saidForesight: setsWon > 2 });
    expect(sendPast(sim, 'house').includes('era')).toBe(newEra);
    expect(sim).toMatchObject({ points: 250, myScore: 0, houseScore: 0, banner: { title, sub } });
    expect(sim.wellsNow).toHaveLength(wells);
  });

  test('the second goal of the house ends the run', () => {
    const sim = rally({});
    expect(sendPast(sim, 'you')).toEqual(['point_lost', 'house_set_point']);
    expect(sim).toMatchObject({ state: 'serve', serveDir: -1 });
    expect(sendPast(sim, 'you')).toEqual(['point_lost', 'run_lost']);
    expect(sim.state).toBe('over');
  });
});
