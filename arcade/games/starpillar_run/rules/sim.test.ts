/*
 * Plays whole runs and small staged scenes, and checks the events and positions that come out.
 * Staged scenes replace the generated course with a few features placed by hand, start at 500 px/s
 * on a field of 1000 × 600 and move in very short steps, so that results can be worked out on
 * paper. The scripted player tries generated courses instead, to show that they can be survived.
 * The helpers drain the event queue after each update, so a list holds what happened in that
 * stretch of play and nothing older.
 */
import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { botInput } from '../bot';
import { StarpillarRun } from './sim';
import type { Feature, LeapInput, StarpillarEvent } from './types';

const FRAME = 1 / 60;
/** Short enough for heights to match the closed formulas. */
const FINE = 1 / 2000;
const DESKTOP = { w: 1000, h: 600 };
const PHONE = { w: 390, h: 650 };
/**
 * Neither flag is set, so a run that waits for its first leap goes on waiting.
 */
const NONE: LeapInput = { pressed: false, held: false };
const TAP: LeapInput = { pressed: true, held: false };
const HOLD: LeapInput = { pressed: false, held: true };
/** The shard's centre on the floor and on the ceiling. */
const ON_FLOOR = 460.8;
/**
 * The ceiling lies at 0.2 × 600 = 120, and half the shard's side is 0.032 × 600 = 19.2.
 */
const ON_CEILING = 139.2;

const spike = (x: number): Feature => ({
  type: 'spike',
  x,
  ceil: false,
  seen: false,
  grazed: false,
  done: false,
});
const slab = (x: number, ceil = false): Feature => ({ type: 'slab', x, w: 400, h: 96, ceil, done: false });
const gap = (x: number, w: number): Feature => ({ type: 'gap', x, w, ceil: false, done: false });
const portal = (x: number): Feature => ({ type: 'portal', x, used: false });
const pad = (x: number): Feature => ({ type: 'pad', x, ceil: false, used: false });

/** A started run at 500 px/s over these features and no others. */
function runOver(feats: Feature[], best = 0): StarpillarRun {
  const run = new StarpillarRun(DESKTOP, best, seededRandom(1));
  // The array is emptied in place because the shard reads the same one. An infinite `spawnX` then
  // keeps the course from laying more.
  run.course.feats.splice(0, Infinity, ...feats);
  run.course.spawnX = Infinity;
  // Without this, scenes with no input would stand still.
  run.started = true;
  return run;
}

function step(run: StarpillarRun, input = NONE, dt = FRAME): readonly StarpillarEvent[] {
  run.update(dt, input);
  return run.events.drain();
}

/** Returns the kinds of the events and the greatest height above the floor. A press counts once. */
function play(run: StarpillarRun, seconds: number, input = NONE) {
  const kinds: string[] = [];
  let peak = 0;
  for (let i = 0; i < Math.round(seconds / FINE); i++) {
    // A press repeated in each step would keep refilling the leap buffer, and the tests of its
    // length would prove nothing.
    const events = step(run, { pressed: input.pressed && i === 0, held: input.held }, FINE);
    kinds.push(...events.map(({ kind }) => kind));
    peak = Math.max(peak, ON_FLOOR - run.shard.py);
  }
  return { kinds, peak };
}

describeRules('the rules of Starpillar Run', {
  start: (random) => new StarpillarRun(PHONE, 5, random),
  // After 1500 frames the player lets go, so that the run comes to its end.
  step: (run, frame) => step(run, frame < 1500 ? botInput(run) : NONE),
  isGameOver: ({ kind }) => kind === 'game_over',
});

describe.each([PHONE, DESKTOP])('at $w x $h', (area) => {
  test.each([1, 2, 3, 4, 5])('the scripted player reaches 100 points with seed %i', (seed) => {
    const run = new StarpillarRun(area, 0, seededRandom(seed));
    // A death also ends the loop, and the score below 100 then fails the test.
    while (run.score < 100 && !run.shard.dead) step(run, botInput(run));
    expect(run.score).toBe(100);
  });
});

test('the field follows the area until the first leap, and never after', () => {
  const run = new StarpillarRun(DESKTOP, 0, seededRandom(1));
  play(run, 0.1);
  run.resize(PHONE);
  expect(run.metrics).toMatchObject({ w: 390, h: 390 });
  // All three are measured in the new field: 0.8 × 390 − 12.48 = 299.52, and 487.5 is 1.25 widths.
  expect([run.shard.px, run.shard.py, run.course.feats[0]?.x]).toEqual([0, 299.52, 487.5]);

  expect(play(run, 1.3, TAP).kinds[0]).toBe('leap');
  run.resize({ w: 100, h: 100 });
  // At 195 px/s the shard covers about 254 px in 1.3 s, just over one score unit of 234. A reset
  // would have put the score back to 0.
  expect([run.metrics.w, run.score]).toEqual([390, 1]);
});

describe('the leap', () => {
  // A full leap starts at 852 px/s under a gravity of 2040, so it rises 852² / 4080 = 177.9.
  test.each([
    ['held', HOLD, 177.9],
    ['tapped', TAP, 117.5],
  ])('%s, it has its height', (_, input, height) => {
    expect(play(runOver([]), 0.8, input).peak).toBeCloseTo(height, 0);
  });

  test('a held button leaps again on every landing', () => {
    // A leap lasts 0.835 s, so 1.7 s hold two landings and the start of a third leap.
    expect(play(runOver([]), 1.7, HOLD).kinds).toEqual(['leap', 'land', 'leap', 'land', 'leap']);
  });

  // The press comes 0.08 s before the landing in the first case, which the buffer still covers,
  // and 0.18 s before it in the second.
  test.each([
    [0.6, ['land', 'leap']],
    [0.5, ['land']],
  ])('a press %f s into a hop of 0.68 s leads to %j', (seconds, kinds) => {
    const run = runOver([]);
    play(run, seconds, TAP);
    expect(play(run, 0.3, TAP).kinds).toEqual(kinds);
  });

  test.each([
    [0.08, ['leap']],
    [0.12, []],
  ])('a press %f s after running off an edge leads to %j', (seconds, kinds) => {
    // The rail ends almost under the starting point, so the time played is nearly the time since
    // the edge.
    const run = runOver([gap(-8, 220)]);
    play(run, seconds);
    expect(play(run, 0.05, TAP).kinds).toEqual(kinds);
  });
});

describe('contact', () => {
  // A tap carries the shard about 340 px, so the spike at 170 stands under the top of the hop, and
  // the gap from 320 to 510 waits where it comes down. Running off the last gap, it falls for
  // about 0.35 s, some 120 px, and is still inside the field when the rail returns.
  test.each([
    ['runs into a spike', [spike(200)], NONE, true],
    ['hops over a spike', [spike(170)], TAP, false],
    ['runs into the side of a slab', [slab(200)], NONE, true],
    ['runs under a slab on the ceiling', [slab(200, true)], NONE, false],
    ['is thrown against a slab on the ceiling', [pad(1), slab(100, true)], NONE, true],
    ['comes down into a gap', [gap(320, 190)], TAP, true],
    ['runs off a gap and is caught by its far end', [gap(100, 190)], NONE, false],
  ])('a shard that %s', (_, feats, input, dead) => {
    const run = runOver(feats);
    play(run, 1.1, input);
    expect(run.shard.dead).toBe(dead);
  });

  test.each([
    ['floor', false, { gravSign: 1, py: ON_FLOOR }, 364.8],
    ['ceiling', true, { gravSign: -1, py: ON_CEILING }, 235.2],
  ])('it lands on a slab on the %s and runs along it', (_, ceil, start, py) => {
    const run = runOver([slab(170, ceil)]);
    Object.assign(run.shard, start);
    expect(play(run, 1, TAP).kinds).toEqual(['leap', 'land']);
    // On the floor: 480 − 96 − 19.2 = 364.8. On the ceiling: 120 + 96 + 19.2 = 235.2.
    expect(run.shard.py).toBeCloseTo(py);
  });

  test('it shatters 0.09 s after a death and reports at 0.62 s, with the score of that moment', () => {
    // The score would turn to 2 at 1200 px. The shard dies just short of that, so any drift after
    // its death would show in the last line.
    const run = runOver([spike(1225)]);
    while (!run.shard.dead) step(run);
    const stages = [0.08, 0.02, 0.51, 0.02, 1].map((seconds) => play(run, seconds, HOLD).kinds);
    expect(stages).toEqual([[], ['shatter'], [], ['game_over'], []]);
    expect(run.score).toBe(1);
  });
});

describe('gates', () => {
  test('a portal takes the shard to the ceiling, once', () => {
    const run = runOver([portal(10)]);
    expect(play(run, 1).kinds).toEqual(['flip', 'land']);
    expect(run.shard.py).toBeCloseTo(ON_CEILING);
  });

  test.each([
    [-300, -266],
    [300, 0],
  ])('a portal turns a speed of %i into %i', (vy, after) => {
    const run = runOver([portal(1)]);
    Object.assign(run.shard, { py: 300, vy, grounded: false });
    step(run);
    expect(run.shard.vy).toBeCloseTo(after);
  });

  // The hop is still climbing at 60 px and past its top, near 170 px, at 260.
  test.each([
    ['on the rail', 1, NONE],
    ['on the way up', 60, TAP],
    ['on the way down', 260, TAP],
  ])('a pad met %s throws the shard to the same height', (_, x, input) => {
    expect(play(runOver([pad(x)]), 1.2, input).peak).toBeCloseTo(288.2, 0);
  });
});

// A graze adds one to the flow and the passing of the spike another, so the low hop earns 2 and
// the high leap 1.
test.each([
  ['close over a spike is a graze', TAP, 170, ['leap', 'emerge', 'graze', 'land'], 2],
  ['high over it is none', { pressed: true, held: true }, 210, ['leap', 'emerge'], 1],
])('flow: %s, and a lull of 4 s ends it', (_, input, x, kinds, flow) => {
  const run = runOver([spike(x)]);
  expect(play(run, 0.8, input).kinds).toEqual(kinds);
  // The spike is passed about half a second into the run, so this ends just short of 4 s after it,
  // and the next 0.3 s go beyond.
  play(run, 3.5);
  expect(run.flow).toBe(flow);
  play(run, 0.3);
  expect(run.flow).toBe(0);
});

// A score equal to the best is not a new best: it takes 11 to beat 10. The jump from 24 to 52
// gives one milestone, which carries the score and not the mark it passed.
test.each([
  [0, [[], [], [], [{ kind: 'milestone', score: 52 }], [], [{ kind: 'milestone', score: 75 }]]],
  [
    10,
    [[], [{ kind: 'best' }], [], [{ kind: 'milestone', score: 52 }], [], [{ kind: 'milestone', score: 75 }]],
  ],
])('the marks with a best of %i', (best, expected) => {
  const run = runOver([], best);
  const events = [10, 11, 24, 52, 74, 75].map((score) => {
    // Moves the shard straight to the score, at 600 px for a point.
    run.shard.px = 600 * score;
    return step(run);
  });
  expect(events).toEqual(expected);
});
