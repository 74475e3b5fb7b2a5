/*
 * Checks the climb's rules by putting a `VentwaySim` into a known state, ticking it in steps of
 * 1/60 s and comparing its fields and drained events. Most cases start from `falling`, whose
 * single tick carries the drone onto whatever the case placed there, while the shaft cases build a
 * long stretch at one score. Random sources are seeded, so a failure repeats. Expected numbers
 * follow from `tables.ts`, so a change of tuning there shows up here.
 */
import { describe, expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { botSteer } from '../bot';
import { ensurePlatforms } from './shaft';
import { VentwaySim } from './sim';
import type { Platform, VentwayEvent } from './types';

const FRAME = 1 / 60;

/** An empty shaft in which the drone, at x 200, falls past y 25 with its feet in the next frame. */
function falling(plat?: Partial<Platform>): VentwaySim {
  const sim = new VentwaySim(seededRandom(1));
  // The constructor has already built a starting shaft, so these lists are emptied in place; the
  // fields are readonly and cannot be given new arrays.
  for (const list of [sim.plats, sim.scraps, sim.drafts]) list.length = 0;
  if (plat) sim.plats.push({ x: 200, y: 32, kind: 'normal', vx: 0, ...plat });
  // One tick of gravity makes this 625.6, which moves the feet from 17.92 to about 28.35, past the
  // top of a plate centred at 32.
  sim.vy = 600;
  return sim;
}

/**
 * Puts the drone back above the same spot but keeps chain, bonus and lists, so that contacts can
 * be repeated on one sim. `prevFeet` must go back with `dy`, since a landing is judged by the path
 * between the two.
 */
function fallAgain(sim: VentwaySim): void {
  Object.assign(sim, { dy: 0, prevFeet: 17.92, vy: 600 });
}

/**
 * Draining empties the queue, so each call reports just the events since the last drain.
 */
function run(sim: VentwaySim, frames = 1, steer = 0): readonly VentwayEvent[] {
  for (let i = 0; i < frames; i++) sim.tick(FRAME, steer);
  return sim.drain();
}

/** Builds 400 windows of shaft at a fixed score. */
function shaftAt(score: number): VentwaySim {
  const sim = new VentwaySim(seededRandom(3));
  // The bonus counts towards `score`, and so towards the difficulty, without any climb.
  sim.bonus = score;
  sim.camY = -256_000;
  ensurePlatforms(sim);
  return sim;
}

describeRules('Ventway Jump', {
  start: (random) => new VentwaySim(random),
  // The bot steers for the first 1800 frames, 30 seconds at this step; after that the drone is
  // held hard to the right.
  step: (sim, frame) => run(sim, 1, frame < 1800 ? botSteer(sim) : 1),
  isGameOver: ({ type }) => type === 'dead',
});

test('the scripted player climbs past a height of 300', () => {
  const sim = new VentwaySim(seededRandom(8));
  // The limit of 120 seconds ends the loop if the bot neither dies nor gets there.
  while (!sim.dead && sim.heightScore <= 300 && sim.clock < 120) sim.tick(FRAME, botSteer(sim));
  expect(sim.heightScore).toBeGreaterThan(300);
});

describe('landing', () => {
  // At x 244 the gap of 44 is just inside half a plate plus the drone's reach, 34 + 10.752, but
  // far outside the perfect gap of 8.84. A moving plate passes on half its speed. Phase 0.92 is
  // where the hot part ends, so it already bears a landing. The loose plate leaves the fall at
  // 625.6.
  test.each<[Partial<Platform>, vx: number, vy: number, perfect: boolean, strong: boolean]>([
    [{ kind: 'normal' }, 0, -819.2, true, false],
    [{ kind: 'normal', x: 244 }, 0, -819.2, false, false],
    [{ kind: 'loose' }, 0, 625.6, false, false],
    [{ kind: 'moving', vx: -100 }, -50, -819.2, true, false],
    [{ kind: 'coil' }, 0, -1100.8, true, true],
    [{ kind: 'live', phase: 0.5 }, 0, -819.2, true, false],
    [{ kind: 'live', phase: 0.92 }, 0, -819.2, true, false],
    [{ kind: 'hinged', tilt: -1 }, -200, -819.2, true, false],
  ])('on %o', (plat, vx, vy, perfect, strong) => {
    const sim = falling(plat);
    // A chain already under way, so that the reset to 0 by each landing can be seen, even on a
    // loose plate.
    sim.chain = 2;
    expect(run(sim)).toMatchObject([{ type: 'land', kind: plat.kind, perfect, strong }]);
    expect(sim).toMatchObject({ vx, vy: expect.closeTo(vy), bonus: perfect ? 1 : 0, chain: 0 });
    expect(sim.plats).toHaveLength(plat.kind === 'loose' ? 0 : 1);
  });

  test('a burnout is strong only once', () => {
    const sim = falling({ kind: 'burnout' });
    expect(run(sim)).toMatchObject([{ strong: true }]);
    fallAgain(sim);
    expect(run(sim)).toMatchObject([{ strong: false }]);
  });

  test('a hot grille kills without a landing', () => {
    expect(run(falling({ kind: 'live', phase: 0.6 }))).toEqual([
      { type: 'shock', x: 200, y: 32 },
      { type: 'dead', cause: 'shock' },
    ]);
  });

  test('a magnet holds the drone and launches it where it was aimed', () => {
    const sim = falling({ kind: 'magnet' });
    // The first tick grabs and the other 25 hold for about 0.417 s, short of the 0.45 s at which
    // the launch comes.
    expect(run(sim, 26, -1).map(({ type }) => type)).toEqual(['grab', 'land']);
    while (sim.hold) sim.tick(FRAME, -1);
    // A steady steer of -1 brings the aim to its limit, so the launch gives the full 460 sideways.
    // The speed gained in flight before the grab must not be added to it. The loose tolerance on
    // the clock allows for one frame more or less from rounding.
    expect(sim).toMatchObject({ vx: expect.closeTo(-460), vy: -992, clock: expect.closeTo(0.475, 1) });
  });
});

describe('hazards', () => {
  test('stomps score 5, 10, 20 and then 40 each; armour gives a weaker bounce and nothing else', () => {
    const sim = falling();
    // The six contacts share one sim, because each score depends on the chain left by the one
    // before. The sums run 5, 15, 35, 75, 115, and the armoured gnat adds nothing.
    const bonuses = [false, false, false, false, false, true].map((armored) => {
      fallAgain(sim);
      sim.gnats.push({ x: 200, y: 35, vx: 0, armored });
      run(sim);
      return sim.bonus;
    });
    expect(bonuses).toEqual([5, 15, 35, 75, 115, 115]);
    // The chain stays at 4 after the fifth stomp, and 704.512 is 0.86 of a normal bounce.
    expect(sim).toMatchObject({ chain: 4, vy: expect.closeTo(-704.512), gnats: [{ armored: true }] });
  });

  // The right seam begins at 400 - 18 = 382 and the drone reaches 10.752, so contact starts just
  // past 371.2. The window's limit is 640 + 17.92 below a camera at -352, or 305.92; the tick adds
  // about 10.43, which takes 296 past it and 295 not.
  test.each<[string, Partial<VentwaySim>, string | null]>([
    ['a gnat from below', { vy: -500, gnats: [{ x: 200, y: -30, vx: 0, armored: false }] }, 'gnat'],
    ['a seam', { dx: 372, seams: [{ y0: -50, y1: 50 }] }, 'seam'],
    ['clear of a seam', { dx: 371, seams: [{ y0: -50, y1: 50 }] }, null],
    ['below the window', { dy: 296 }, 'fell'],
    ['at the edge of the window', { dy: 295 }, null],
  ])('%s', (_name, state, cause) => {
    const sim = Object.assign(falling(), state);
    run(sim);
    expect(sim.cause).toBe(cause);
  });

  test('the drone wraps, and picks up scrap across the wall', () => {
    // At 360 a second each tick moves 6, so x goes from 398 over the wall to 4 and then to 10. The
    // scrap at 390 is then 14 away across the wall, against 386 the long way.
    const sim = Object.assign(falling(), { dx: 398, vx: 360 });
    sim.scraps.push({ x: 390, y: 10, taken: false });
    expect(run(sim, 2, 1)).toMatchObject([{ type: 'wrap', dir: 1 }, { type: 'scrap' }]);
    expect(sim).toMatchObject({ dx: 10, bonus: 2, scraps: [] });
  });

  test.each([
    [100, []],
    [201, [true, false]],
  ])('gusts in eight seconds from a score of %i', (bonus, warnings) => {
    const sim = Object.assign(new VentwaySim(seededRandom(1)), { bonus });
    // The first calm lasts 6 seconds. At 201 a warning follows and the gust blows 0.9 s later; at
    // 100 the calm is just extended, without an event.
    const gusts = run(sim, 480).filter((event) => event.type === 'gust');
    expect(gusts.map(({ warn }) => warn)).toEqual(warnings);
  });
});

describe('the shaft', () => {
  test('every plate that bounces is within 180 of the last one, and specials never follow each other', () => {
    const { plats } = shaftAt(700);
    const solid = plats.filter(({ kind }) => kind !== 'loose');
    // Index `i` of the sliced list is the plate before, which lies lower and so has the larger y.
    // A normal bounce rises about 218, which leaves a margin over 180.
    expect(Math.max(...solid.slice(1).map(({ y }, i) => at(solid, i).y - y))).toBeCloseTo(180);
    expect(
      plats.slice(1).filter(({ kind }, i) => kind !== 'normal' && at(plats, i).kind !== 'normal'),
    ).toEqual([]);
  });

  // Gnats need a score above 45, and seams a score above 200, where `deep` leaves 0.
  test.each([
    [45, 0, 0],
    [200, 3, 0],
    [201, 3, 2],
  ])('at a score of %i it holds up to %i gnats and %i seams', (score, gnats, seams) => {
    const sim = shaftAt(score);
    expect([sim.gnats.length, sim.seams.length]).toEqual([gnats, seams]);
  });

  test('bands that are crossed at once are announced in order', () => {
    // The climb is worth about 186 points, which is band 3. Adding the bonus of 185 would give
    // band 6, so this also shows that the bonus is left out.
    expect(run(Object.assign(falling(), { maxClimb: 3.1 * 1536, bonus: 185 }))).toEqual([
      { type: 'band', band: 1, dark: false },
      { type: 'band', band: 2, dark: false },
      { type: 'band', band: 3, dark: true },
    ]);
  });
});
