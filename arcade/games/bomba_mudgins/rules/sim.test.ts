/*
 * Checks the rules over long stretches: a scripted player goes through whole runs, and hundreds of
 * generated camps are tested for sound layout. Seeded random sources make each failure repeatable.
 * The last tests pin down how a modifier is chosen and how a camp announces itself.
 */
import { expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { botPlay } from '../bot';
import { pickCampModifier } from '../tables/camps';
import { CAMP_CHUNKS } from '../tables/chunks';
import { buildCamp, layOutCamp } from './camp';
import { campOf, NO_KEYS, run } from './siege.fixture';
import { startSiege, stepSiege } from './sim';
import type { Siege } from './state';

/**
 * The bot acts on the siege directly, so the step gets no keys. Draining here returns just the
 * events since the last call.
 */
function playStep(sim: Siege) {
  botPlay(sim);
  stepSiege(sim, NO_KEYS);
  return sim.events.drain();
}

describeRules('Bomba Mudgins', {
  start: startSiege,
  step: playStep,
  isGameOver: ({ kind }) => kind === 'gameOver',
  maxFrames: 72_000,
});

test.each([1, 2, 3])(
  'with seed %i the scripted player clears five camps, then runs out of Mudgins',
  (seed) => {
    const sim = startSiege(seededRandom(seed));
    // The limit is in game time; a run that reaches it without ending fails the state check below.
    while (sim.state !== 'over' && sim.t < 600) playStep(sim);
    expect(sim.camp).toBeGreaterThan(5);
    expect(sim).toMatchObject({ state: 'over', supply: 0, banner: { title: 'OUT OF MUDGINS' } });
  },
);

test('a new camp has enemies, stays inside its zone, and nothing in it falls', () => {
  const sim = startSiege(seededRandom(5));
  for (let i = 0; i < 300; i++) {
    // The siege and its random source carry on from round to round, so camps 1 to 15 each come up
    // 20 times with fresh draws.
    buildCamp(sim, 1 + (i % 15));
    run(sim, 0.02);
    expect(sim.enemies.length).toBeGreaterThan(0);
    expect([...sim.blocks, ...sim.enemies].filter(({ falling, x }) => falling || x < 400)).toEqual([]);
    expect(Math.max(...sim.blocks.map(({ x, w }) => x + w))).toBeLessThanOrEqual(940);
  }
});

// Rolls below 0.45 fall into four equal bands of 0.1125, so 0.11 is still in the first and 0.12 in
// the second. Camp 4 is too early, and camp 6 follows a modified one.
test.each([
  [4, 0, 'none', 'none'],
  [5, 0.11, 'none', 'gusting'],
  [5, 0.12, 'none', 'fortified'],
  [5, 0.33, 'none', 'dark'],
  [5, 0.44, 'none', 'powder'],
  [5, 0.45, 'none', 'none'],
  [6, 0, 'dark', 'none'],
] as const)('camp %i with a roll of %f after %s is %s', (camp, roll, previous, modifier) => {
  expect(pickCampModifier(camp, roll, previous)).toBe(modifier);
});

test('camp 8 announces its torchbearer for 3 s, in place of the modifier that still applies', () => {
  const sim = campOf();
  layOutCamp(sim, 8, 'dark', () => CAMP_CHUNKS.totem);
  // A totem has one spot, for a grekin only, so four chunks hold four grekins and none of the
  // orcs.
  expect(sim.enemies.map(({ torch }) => torch)).toEqual([4, -1, -1, -1]);
  run(sim, 2.9);
  expect(sim).toMatchObject({ mod: 'dark', banner: { title: 'TORCHBEARER' } });
  run(sim, 0.2);
  expect(sim.banner).toBeNull();
});
