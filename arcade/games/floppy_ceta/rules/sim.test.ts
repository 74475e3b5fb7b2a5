/*
 * Checks the rules of a run through the world's public update and its events. Full runs use the
 * scripted player and seeded draws, while the narrow cases start from a lane without spawns and
 * place their own hazards. Many steps use a dt of 0, which runs the collision checks without
 * moving anything, so that distances stay exact. Expected numbers follow from the tables, and a
 * change of tuning there is likely to need new ones here.
 */
import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { botInput } from '../bot';
import { sectorSpec } from '../tables';
import { CetaWorld } from './sim';
import type { CetaEvent, CetaHazard, CetaWorldInput, Drifter, Pillar } from './types';

const FRAME = 1 / 60;
const NO_INPUT: CetaWorldInput = { flap: false, hold: false, pulse: false };

/**
 * Drains after each update, so the result holds the events of this one frame only.
 */
function step(world: CetaWorld, input: Partial<CetaWorldInput> = {}, dt = FRAME): readonly CetaEvent[] {
  world.update(dt, { ...NO_INPUT, ...input });
  return world.drainEvents();
}

/** Keeps the whale in the middle of the lane. */
function hover(world: CetaWorld, seconds: number, input: Partial<CetaWorldInput> = {}): CetaEvent[] {
  return Array.from({ length: Math.round(seconds / FRAME) }, () => {
    // Only the height is reset; the speed goes on changing, which lets glides and the fall be
    // timed without reaching a belt.
    world.y = 0.5;
    return step(world, input);
  }).flat();
}

/** A started run with the whale at (0.28, 0.5), in which nothing spawns. */
function emptyLane(...hazards: CetaHazard[]): CetaWorld {
  const world = new CetaWorld(seededRandom(1));
  world.resize(1);
  world.hazards.push(...hazards);
  // A distance of 1000 to the next pillar is far more than these short tests travel.
  return Object.assign(world, { started: true, y: 0.5, distToNext: 1000 });
}

function pillar(x: number, gapY: number): Pillar {
  return { type: 'pillar', x, gapY, gapH: 0.3, scored: false, minClear: Infinity, seed: 0, hull: false };
}

function rock(x: number, y: number, r: number): Drifter {
  return { type: 'drifter', x, y, r, vy: 0, seed: 0, warned: false };
}

/** Crosses a pillar this far below its upper lip. */
function cross(world: CetaWorld, clearance: number): readonly CetaEvent[] {
  // The whale's upper edge is at 0.5 - 0.03 = 0.47, so the gap starts that much higher. The lower
  // lip is then 0.24 minus the clearance away, which is farther for the values used here.
  const crossed = pillar(0.25, 0.47 - clearance);
  world.hazards.push(crossed);
  // The first step records the clearance while the pillar overlaps the whale. The second finds its
  // right edge at 0.19, left of the whale's back at 0.25, and scores it.
  step(world, {}, 0);
  crossed.x = 0.1;
  return step(world, {}, 0);
}

const kinds = (events: readonly CetaEvent[]) => events.map(({ kind }) => kind);

describeRules('Floppy Ceta', {
  start: (random) => new CetaWorld(random),
  // After 3000 frames, or 50 seconds, the player lets go, so that a run that has lasted this long
  // falls to its end.
  step: (world, frame) => step(world, frame < 3000 ? botInput(world) : {}),
  isGameOver: ({ kind }: CetaEvent) => kind === 'game_over',
  endless: ['minClear'],
});

// Passing 24 pillars completes three sectors of eight and opens the one at index 3. The loop also
// stops on a death, so a failed run ends in a wrong count and not in a hang.
test.each([1, 16 / 9])('the scripted player passes 24 pillars at the aspect %f', (aspect) => {
  const world = new CetaWorld(seededRandom(3));
  world.resize(aspect);
  while (!world.dead && world.pillars < 24) step(world, botInput(world));
  expect([world.pillars, world.sector.name]).toEqual([24, 'Slagfall']);
});

describe('flight', () => {
  test('nothing happens before the first flap, which flies in the same frame', () => {
    const world = new CetaWorld(seededRandom(1));
    // With a full meter, only the missing start can be what refuses the pulse.
    world.song = 1;
    expect([hover(world, 5, { pulse: true }), world.hazards]).toEqual([[], []]);
    // The flap sets -0.7, and gravity adds 2.5 * 0.02 = 0.05 in the same update.
    step(world, { flap: true }, 0.02);
    expect(world.vy).toBeCloseTo(-0.65);
  });

  test('a held press glides once the whale falls, for 0.8 s, and again after 0.7 s', () => {
    const world = emptyLane();
    step(world, { flap: true, hold: true });
    const changes: number[] = [];
    while (changes.length < 3) if (hover(world, FRAME, { hold: true }).length > 0) changes.push(world.t);
    // Gravity needs 0.28 s to use up the flap's -0.7, so the glide starts near 0.3. It spends its
    // 0.8 s by 1.1, and refilling the required 0.28 at 0.4 a second takes another 0.7 s.
    expect(changes).toEqual([0.3, 1.1, 1.82].map((t) => expect.closeTo(t, 1)));
    expect(step(world, { flap: true })).toMatchObject([{ kind: 'glide', on: false }, { kind: 'flap' }]);
  });

  // In the belt row the whale also overlaps the pillar's upper part, so the single death event
  // shows that the first cause wins.
  test.each([
    ['belt', 0.06, pillar(0.25, 0.4), 0.085],
    ['pillar', 0.5, pillar(0.3, 0.48), 0.5],
    ['drifter', 0.5, rock(0.34, 0.5, 0.04), 0.5],
  ])('touching a %s kills, and ends a glide silently', (cause, y, hazard, restingY) => {
    // The held press, the downward speed and the full budget keep the glide on until the
    // collision, so no glide event can come from the flight itself.
    const world = Object.assign(emptyLane(hazard), { y, vy: 0.1, holdT: 1, gliding: true, chain: 3 });
    expect(step(world, { hold: true }, 0)).toMatchObject([
      { kind: 'death', cause, y: expect.closeTo(restingY) },
    ]);
    expect([world.gliding, world.chain]).toEqual([false, 0]);
  });
});

describe('pillars', () => {
  test('skims pay more up to a chain of five, and a plain pass breaks it', () => {
    const world = emptyLane();
    // The limit is 0.16 * 0.3 = 0.048, so six passes are skims and the last isn't. The sixth skim
    // pays 6 again because the chain stays at 5.
    const passes = [...new Array<number>(6).fill(0.045), 0.05].flatMap((clearance) =>
      cross(world, clearance),
    );
    expect(passes).toMatchObject([2, 3, 4, 5, 6, 6, 1].map((gain) => ({ gain })));
    expect([world.score, world.chain]).toEqual([27, 0]);
  });

  // At 8 pillars the difficulty is 0.25 and the speed 0.3 + 0.22 * 0.25 = 0.355. At 64 it is
  // capped at 1, and the second lap gives 0.52 * 0.94 * 1.035 = 0.505908.
  test.each([
    [8, { index: 1, cycle: 0, name: 'Mote Shoals' }, 0.355],
    [64, { index: 8, cycle: 1, name: 'Shepherd Reach' }, 0.505908],
  ])('pillar %i opens a sector', (count, sector, speed) => {
    const world = Object.assign(emptyLane(), { pillars: count - 1 });
    expect(cross(world, 0.1)).toMatchObject([{ kind: 'pillar' }, { kind: 'sector', ...sector }]);
    expect(world.speed).toBeCloseTo(speed, 6);
  });

  test('what the laps add is capped', () => {
    // Index 801 is Mote Shoals on lap 100, where both additions have reached their caps: 1 * 1.25
    // and 0.05 + 0.3.
    expect(sectorSpec(801)).toMatchObject({ speedMul: 1.25, drifterRate: 0.35 });
  });

  test('draws of 0 give a reversed drift and a mote behind the first pillar', () => {
    // A draw of 0 passes every chance above 0. The first sector's drifter rate is exactly 0, so no
    // rock joins the pillar and the mote.
    const world = Object.assign(new CetaWorld(() => 0), { started: true, distToNext: 0 });
    step(world, {}, 0);
    expect(world).toMatchObject({
      patName: 'drift',
      patLeft: 1,
      sign: -1,
      lastCentre: expect.closeTo(0.6869, 4),
    });
    expect(world.hazards.map(({ type }) => type)).toEqual(['pillar', 'mote']);
  });

  test('turning the phone keeps pillars, pulse and the next spawn as far from the whale', () => {
    const world = Object.assign(emptyLane(pillar(0.4, 0.1)), { pulseX: 0.2, distToNext: 0.5 });
    // The last distance runs from the whale to the screen's right edge plus what is left to
    // travel: 1 + 0.5 - 0.28 = 1.22.
    const distances = () => [
      (world.nearestPillar?.x ?? 0) - world.playerX,
      world.pulseX - world.playerX,
      world.aspect + world.distToNext - world.playerX,
    ];
    for (const aspect of [2.4, 1]) {
      world.resize(aspect);
      expect(distances()).toEqual([0.12, -0.08, 1.22].map((distance) => expect.closeTo(distance, 6)));
    }
  });
});

describe('song', () => {
  test('three motes fill the meter, which singing needs; a fourth scores', () => {
    const world = emptyLane();
    const drink = () => {
      // The mote is 0.05 below the whale's centre and so 0.02 from its skin, inside the reach of
      // 0.0267.
      world.hazards.push({ type: 'mote', x: 0.28, y: 0.55, taken: false, phase: 0 });
      return kinds(step(world, {}, 0));
    };
    expect([drink(), drink(), step(world, { pulse: true }, 0)]).toEqual([['mote'], ['mote'], []]);
    expect([drink(), world.score, drink(), world.score]).toEqual([['song_full', 'mote'], 0, ['mote'], 1]);
    expect([kinds(step(world, { pulse: true }, 0)), world.song]).toEqual([['pulse'], 0]);
  });

  test('the pulse shatters a small rock, shoves a large one and spares a distant one', () => {
    // The rocks are about 0.30, 0.32 and 0.52 from the whale, and the ring ends at 0.42. The first
    // has exactly the largest radius that shatters.
    const world = emptyLane(rock(0.5, 0.3, 0.055), rock(0.6, 0.5, 0.056), rock(0.8, 0.5, 0.04));
    world.song = 1;
    // The ring lasts 0.55 s, so 0.6 s sees it through to the end.
    hover(world, 0.6, { pulse: true });
    expect(world.hazards).toMatchObject([
      { r: 0.056, vy: 0.55 },
      { r: 0.04, vy: 0 },
    ]);
    expect([world.score, world.pulseT]).toEqual([1, null]);
  });

  test('a pulse sung just before the death still scores', () => {
    const world = Object.assign(emptyLane(rock(0.45, 0.3, 0.04)), { song: 1 });
    step(world, { pulse: true });
    world.die('pillar');
    // One second covers both the rest of the ring and the 0.8 s between the death and game over.
    expect(hover(world, 1).at(-1)).toEqual({ kind: 'game_over', score: 1 });
  });
});
