/*
 * Drives the slide rules without a screen, with a fixed field and time step, and compares the
 * events and run fields that come out. `runOn` sets up a run on a real sea or on a short course
 * made for the test, and `hold` then plays frames and hands back the events. Since `hold` empties
 * the queue, calls in a row each report only their own stretch. Expected positions follow from
 * builder units of 0.62, and heights count downward.
 */
import { describe, expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { describeRules } from '../../../frame/testing';
import { SEAS } from '../tables/seas';
import { readControls } from './controls';
import { compileSea } from './level';
import { hurt } from './mishaps';
import type { SeaBuilder } from './seaBuilder';
import { advance, startRun } from './sim';
import { respawn, startStage } from './stages';
import type { SlideRun } from './state';

/**
 * The height feeds `bodyR`, and through it gem reach and slide height, so changing it can shift
 * the numbers expected below.
 */
const FIELD = { w: 1000, h: 600 };
const DT = 1 / 120;
/**
 * Positions in `SEAS`; they must follow the order of that table.
 */
const [SHALLOWS, FLOES, DEEPS, MOLTENSEA, SINKS] = [0, 1, 2, 3, 4];

/** A run on a sea, or on a course of the test's own with that sea's physics. */
function runOn(sea: number, build?: (b: SeaBuilder) => void, depth = 1): SlideRun {
  const run = startRun(FIELD);
  startStage(run, sea, depth);
  // The course is swapped in after `startStage`, which compiles the sea's own. It is built at
  // difficulty 0 whatever the depth, while points and stress limits still follow `depth`.
  if (build) run.lvl = compileSea({ ...at(SEAS, sea), build }, 0);
  // The earlier respawn used the old level, so the checkpoint and the feet must be set again on
  // the new ground.
  respawn(run, true);
  return run;
}

/** Presses the keys and holds them. Returns the kinds of the events. */
function hold(run: SlideRun, keys: string[], seconds = DT, until = () => false): string[] {
  // `until` is asked before each frame, so a condition that already holds plays none. The default
  // time is exactly one frame.
  const held = new Set(keys);
  for (let frame = 0; frame < Math.round(seconds / DT) && !until(); frame++) {
    // The keys count as newly pressed in the first frame only; afterwards they are just held, so
    // one call presses hop once.
    advance(run, DT, readControls(held, frame === 0 ? held : new Set()));
  }
  return run.events.drain().map(({ kind }) => kind);
}

describeRules('Sephin Slide', {
  start: (random) => ({ run: startRun(FIELD), random }),
  step({ run, random }) {
    // Always walks right; slide and hop each have a 2% chance per frame. The same set serves as
    // held and pressed, so each hop key is a fresh press.
    const keys = new Set(['d', ...['s', 'w'].filter(() => random() < 0.02)]);
    advance(run, 1 / 60, readControls(keys, keys));
    // Random keys may end up before a bar or a closed plunge, where nothing kills.
    if (run.playing && run.t > 60) hurt(run, 'ouch!', 'sting');
    return run.events.drain();
  },
  isGameOver: ({ kind }) => kind === 'gameOver',
});

describe('moving', () => {
  test.each([
    { name: 'a held hop', keys: ['w'], seconds: 1, height: 0.244 },
    { name: 'a tapped hop', keys: ['w'], seconds: DT, height: 0.05 },
    { name: 'a hop out of a slide', keys: ['w', 's'], seconds: 1, height: 0.16 },
  ])('$name rises $height', ({ keys, seconds, height }) => {
    const run = runOn(FLOES, (b) => b.flat(9));
    // Stops once the body starts to fall. A tapped hop is still rising after its single frame, so
    // the next call lets it reach its top with the key released; for a held hop that call plays
    // nothing.
    hold(run, keys, seconds, () => run.vy > 0);
    hold(run, [], 1, () => run.vy > 0);
    expect(0.64 - run.y).toBeCloseTo(height, 2);
  });

  // In whole frames the waits are 10 and 14, or 0.083 s and 0.117 s, which brackets the grace
  // after an edge.
  test.each([
    [0.08, true],
    [0.12, false],
  ])('%f s after leaving an edge a hop works: %s', (late, hops) => {
    const run = runOn(FLOES, (b) => b.flat(1).gap(2).flat(2));
    hold(run, ['d'], 2, () => !run.onGround);
    hold(run, ['d'], late);
    expect(hold(run, ['w']).includes('hop')).toBe(hops);
  });

  test.each([
    { facing: 1, event: 'flush', score: 50, vx: 0.315 },
    { facing: -1, event: 'land', score: 0, vx: 0 },
  ])('a dive onto a slope, facing $facing, is a $event', ({ facing, event, score, vx }) => {
    // The slope is 0.62 / (5 * 0.62) = 0.2, falling to the right, so facing 1 dives downhill and
    // facing -1 uphill.
    const run = runOn(SHALLOWS, (b) => b.ramp(5, 0.62), 2);
    Object.assign(run, { facing, onGround: false, vy: 0.4475 });
    expect(hold(run, ['s'])).toEqual([event]);
    expect(run).toMatchObject({ score, vx: expect.closeTo(vx, 2) });
  });

  test('a bar stops a walker and lets a slider pass', () => {
    // The bar spans x from 0.62 to 0.62 + 0.9 * 0.62 = 1.178. A walker halts just short of it, and
    // passing 1.21 proves the slider came out beyond.
    const run = runOn(FLOES, (b) => b.flat(1).bar(0).flat(9));
    expect(hold(run, ['d'], 1)).toContain('barBump');
    expect(run.x).toBeCloseTo(0.588);
    hold(run, ['d', 's'], 1.5);
    expect(run.x).toBeGreaterThan(1.21);
  });

  test('a floe breaks under a walker, and is whole after the respawn before it', () => {
    const run = runOn(FLOES, (b) => b.flat(1).frail(3).flat(2));
    expect(hold(run, ['d'], 3, () => !run.playing)).toEqual(['floeBreak', 'hurt']);
    // Long enough for the death beat to end in a respawn on the firm piece, which ends at x =
    // 0.62.
    hold(run, [], 0.7);
    expect(run).toMatchObject({ x: expect.closeTo(0.62, 1), lives: 3, banner: 'splashed down!' });
    // x = 1 lies on the floe, which spans 0.62 to 2.48. `groundAt` skips broken pieces, so this
    // would fail for a floe left broken as well as for one left cracked.
    expect(run.groundAt(1)?.seg.crack).toBe(0);
  });
});

describe('hazards', () => {
  // The times include the grace at the start of a stage, since `stress` begins below 0. Depth 6
  // shortens the limit through `diff`.
  test.each([
    { sea: MOLTENSEA, depth: 1, seconds: 0.92, message: 'too hot to stand!' },
    { sea: MOLTENSEA, depth: 6, seconds: 0.8, message: 'too hot to stand!' },
    { sea: SINKS, depth: 1, seconds: 1.4, message: 'sank!' },
  ])('standing ends with "$message" after $seconds s at depth $depth', ({ sea, depth, seconds, message }) => {
    const run = runOn(sea, undefined, depth);
    hold(run, [], 3, () => !run.playing);
    expect(run).toMatchObject({ t: expect.closeTo(seconds, 1), dyingMsg: message });
  });

  test('a fall in the Deeps costs the streak and nothing else', () => {
    const run = runOn(DEEPS, (b) => b.flat(1).gap(5).flat(2));
    run.streak = 4;
    expect(hold(run, ['d'], 5, () => run.banner !== '')).toEqual(['dunk', 'surfaced']);
    expect(run).toMatchObject({ lives: 4, deathsThisStage: 0, streak: 1, banner: 'spat back out!' });
  });

  test('a spike pays its near miss once, and the checkpoint stays clear of it', () => {
    const run = runOn(FLOES, (b) => b.flat(1).spike(0).flat(9));
    expect(hold(run, ['d'], 2, () => !run.playing)).toEqual(['nearMiss', 'hurt']);
    // Standing through the death beat and the invulnerability raises no event, so the checkpoint
    // is out of the spike's reach. The spike's `near` flag outlives the respawn, hence the lone
    // "hurt" next.
    expect(hold(run, [], 3)).toEqual([]);
    expect(hold(run, ['d'], 2, () => !run.playing)).toEqual(['hurt']);
    expect(run.score).toBe(8);
  });

  test.each([
    [true, 'hurt'],
    [false, 'thrown'],
  ])('a jet with lethal = %s ends in "%s"', (lethal, event) => {
    // The vent is at x = 0.31. Its period is 2.5 s at difficulty 0, so 3 s of standing covers a
    // full cycle.
    const run = runOn(FLOES, (b) => b.flat(3).vent(2.5, lethal));
    expect(hold(run, [], 3, () => run.vy < 0)).toEqual([event]);
  });
});

describe('scoring', () => {
  test('gems pay by depth and streak, a big one fivefold', () => {
    // At depth 2 and 10 points a gem, the arc pays 20 * (1 + 2 + 3 + 4 + 5) = 300. The big gem
    // pays 20 * 5 * 5 = 500 at the capped streak of 5.
    const run = runOn(FLOES, (b) => b.flat(2).gemArc(5, 1.2, 1, 0.03).bigGem(0, 0.03).flat(9), 2);
    expect(hold(run, ['d'], 2)).toContain('gateOpen');
    expect(run).toMatchObject({ score: 800, streak: 5 });
  });

  // The sea has 7 gems at depth 1 and needs 5. The scores split into 150 for the sea, 50 per
  // surplus gem and 250 for a perfect one: 150 + 2 * 50 + 250 = 500.
  test.each([
    { got: 3, before: {}, after: { stageIdx: 4, score: 0, banner: '2 more gems!' } },
    { got: 4, before: {}, after: { stageIdx: 4, score: 0, banner: '1 more gem!' } },
    { got: 6, before: {}, after: { stageIdx: 0, lap: 2, score: 200, banner: 'depth 2!' } },
    { got: 7, before: {}, after: { lives: 5, perfectSeas: 1, score: 500, banner: 'perfect sea!  +♥' } },
    { got: 7, before: { lives: 6 }, after: { lives: 6, banner: 'perfect sea!' } },
    { got: 7, before: { deathsThisStage: 1 }, after: { lives: 4, perfectSeas: 0, score: 250 } },
  ])('the last plunge with $got gems and $before', ({ got, before, after }) => {
    const run = runOn(SINKS);
    for (const gem of run.lvl.gems.slice(0, got)) gem.got = true;
    Object.assign(run, { x: run.lvl.goalX, y: run.lvl.goalY }, before);
    hold(run, []);
    expect(run).toMatchObject(after);
  });
});
