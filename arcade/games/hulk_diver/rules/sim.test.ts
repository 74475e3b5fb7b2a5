/*
 * Tests whole dives and the rules that need the full step: the bot plays both decks, and shorter
 * scenes check jumping, rolling, harm, aiming, descent and scoring. The scenes set up a run with
 * `emptyDeck`, overwrite fields where needed, feed in keys through `play` and read the state
 * afterwards. Places such as the gate, the hatch and the core are given as bare columns, so a
 * change to a deck map can break these tests.
 */
import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { HulkBot } from '../bot';
import { HULK_TOTAL_SALVAGE } from '../tables/decks';
import { aimScreenDir } from './aim';
import { die, hurtPlayer, win } from './outcome';
import { advance, reset } from './sim';
import { addEnemy, controlsOf, emptyDeck, play } from './sim.fixture';

const FRAME = 1 / 60;

describeRules('a dive by the bot', {
  start(random) {
    const run = reset(random);
    return { run, bot: new HulkBot(run) };
  },
  step({ run, bot }) {
    advance(run, FRAME, bot.next());
    return run.events.drain();
  },
  isGameOver: (event) => event.kind === 'gameOver',
});

test.each([1, 2, 3])('the bot wins both decks with all the salvage on seed %i', (seed) => {
  const run = reset(seededRandom(seed));
  const bot = new HulkBot(run);
  // Allows at most 7200 frames, or two minutes of play. A bot that gets stuck fails the
  // expectation below instead of looping forever.
  for (let frame = 0; frame < 120 / FRAME && !run.ended; frame++) advance(run, FRAME, bot.next());
  expect(run).toMatchObject({ won: true, deckIndex: 1, salvage: 8 });
  expect(HULK_TOTAL_SALVAGE).toBe(8);
});

describe('the diver', () => {
  // The second number is how long the key is held, the third the height reached in tiles. Letting
  // go early cuts the rise.
  test.each([
    ['held', 0.43, 3.78],
    ['let go after 0.1 s', 0.1, 2.25],
  ])('jumps with the key %s', (_, held, height) => {
    const run = emptyDeck(0, 3);
    play(run, held, { press: ['space'], hold: ['space'] });
    // Runs on to the top of the jump, where the upward speed is used up.
    while (run.diver.vy < 0) play(run, 0.01);
    // The diver starts with his feet at 19, the bottom of row 18, so this is the height of his
    // feet above the floor.
    expect(19 - run.diver.py - run.diver.ph).toBeCloseTo(height, 1);
  });

  test('jumps on the next step when the press came in a frame too short for one', () => {
    const run = emptyDeck(0, 3);
    // This frame is shorter than a step, so he is still on the ground afterwards. The press has to
    // be kept for the next frame, which sends none of its own.
    advance(run, 1 / 144, controlsOf(run, { press: ['w'] }));
    expect(run.diver.onGround).toBe(true);
    advance(run, 1 / 144, controlsOf(run, {}));
    expect(run.diver.vy).toBeLessThan(-17);
  });

  test('passes the gate only as a ball, and stands up only where there is room', () => {
    const run = emptyDeck(0, 28);
    // Without the roll module the key does nothing, and he is stopped upright at the gate.
    play(run, 0.5, { press: ['s'], hold: ['d'] });
    expect(run.diver.rolled).toBe(false);
    expect(run.diver.px).toBeCloseTo(28.38);

    run.hasRoll = true;
    play(run, 0.2, { press: ['s'], hold: ['d'] });
    // Under the gate neither key can make him stand, as there is no room above.
    play(run, 0.15, { press: ['s', 'space'], hold: ['d'] });
    expect(run.diver.rolled).toBe(true);

    play(run, 0.3, { hold: ['d'] });
    play(run, 0.2, { press: ['space'] });
    // `onGround` shows that the jump key only stood him up, and that the same press did not also
    // start a jump.
    expect(run.diver).toMatchObject({ rolled: false, onGround: true });
  });

  test('is lifted, not hurt, by his own bomb', () => {
    const run = Object.assign(emptyDeck(0, 3), { hasRoll: true, hasBomb: true });
    play(run, 0.1, { press: ['s'], hold: ['f'] });
    // Waits for the fuse and stops shortly after the blast, while he is still rising fast.
    play(run, 0.77);
    expect(run.diver.vy).toBeLessThan(-8);
    expect(run.energy).toBe(6);
  });

  test('is knocked back by a hit and then invulnerable for a second', () => {
    const run = emptyDeck(0, 6);
    hurtPlayer(run, 7);
    // His centre is at 6.5, left of the source at 7, so he is thrown to the left.
    expect(run.diver).toMatchObject({ vx: -6, vy: -7 });
    play(run, 0.95);
    // At 0.95 s the hit is ignored and energy stays at 5. After another 0.1 s the second has
    // passed, and the next hit counts.
    hurtPlayer(run, 7);
    expect(run.energy).toBe(5);
    play(run, 0.1);
    hurtPlayer(run, 7);
    expect(run.energy).toBe(4);
  });

  test.each([
    ['a near miss in reach', 9, true, true],
    ['a near miss with the mouse', 9, false, false],
    ['an enemy outside the cone', 4, true, false],
    ['an enemy out of reach', 17, true, false],
  ])('aim assist and %s', (_, column, aimAssist, snaps) => {
    const run = emptyDeck(0, 3);
    addEnemy(run, 'crawler', column);
    const aim = aimScreenDir(run, { ...controlsOf(run, {}), aimAssist });
    // Unassisted aim is level, and the crawler's centre lies below the shoulder. As y grows
    // downwards, a positive `y` means that the aim has snapped to it.
    expect(aim.y > 0).toBe(snaps);
  });
});

describe('the run', () => {
  test('a descent stops the clock, keeps the modules and gives 2 energy', () => {
    // Column 45 holds the hatch, so the descent has already begun when `emptyDeck` returns. That
    // is why `elapsed`, read next, must not change any more.
    const run = Object.assign(emptyDeck(0, 45), { hasRoll: true, energy: 3 });
    const { elapsed } = run;
    play(run, 1);
    expect(run).toMatchObject({ deckIndex: 0, elapsed, banner: 'DESCENDING…' });
    play(run, 0.3);
    // The deck changes between 1 and 1.3 s, and energy goes from 3 to 5.
    expect(run).toMatchObject({ deckIndex: 1, hasRoll: true, energy: 5, live: true });
  });

  test('the core is sealed while the guardian lives', () => {
    const run = emptyDeck(1, 40);
    const guardian = addEnemy(run, 'guardian', 39, 12);
    // He is moved to the core only after the guardian is in place. Starting there on a deck
    // without enemies would win at once.
    run.diver.standAt(45, 18);
    play(run, 0.1);
    expect(run.won).toBe(false);
    guardian.alive = false;
    play(run, 0.01);
    expect(run.won).toBe(true);
  });

  // The first two hauls are 400 + 300 + 240 + 200 + 300 = 1440, times 2.5 or 1.75. The late win
  // has 400 + 300 + 40 + 200 = 940 at a multiplier of 1, and the death keeps 300 + 200.
  test.each([
    ['a win at once', win, { elapsed: 0 }, 2.8, 3600],
    ['a win at half par', win, { elapsed: 95 }, 2.8, 2520],
    ['a late win after a hit', win, { elapsed: 300, untouched: false, energy: 1 }, 2.8, 940],
    ['a death', die, {}, 1.8, 500],
  ])('%s is reported after its hold', (_, end, state, hold, score) => {
    const run = Object.assign(emptyDeck(0, 3), { salvage: 3, killPts: 200 }, state);
    end(run);
    expect(play(run, hold - 0.05).map((event) => event.kind)).not.toContain('gameOver');
    // The list must match exactly, so 'gameOver' may come just once in these five seconds.
    expect(play(run, 5)).toEqual([{ kind: 'gameOver', score }]);
  });

  test('the summary of a win lists the haul in columns', () => {
    // The haul is 1830. At 65.9 s the multiplier is 1 + (190 - 65.9) / 190 × 1.5, about 1.98,
    // which gives 3623.
    const run = Object.assign(emptyDeck(0, 3), { salvage: 7, kills: 3, killPts: 190, elapsed: 65.9 });
    win(run);
    expect(run.summary.split('\n')).toEqual([
      'CLEAR                    400',
      'SALVAGE       7×100      700',
      'KILLS             3      190',
      'ENERGY         6×40      240',
      'UNTOUCHED                300',
      'HAUL                    1830',
      'TIME           1:05',
      'MULTIPLIER    ×1.98',
      'SCORE                   3623',
    ]);
  });
});
