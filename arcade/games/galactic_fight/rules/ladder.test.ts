/*
 * Tests whole matches and runs: the order of the rivals, unlocks, the select screen, the result
 * and pay of a round, and the crate bonus. Long runs are played by a bot through the ordinary
 * input path, with seeded randomness so that they repeat exactly. Short tests set health, clock or
 * wins by hand and step just past the moment in question. Saved names go through the local store,
 * as in the game.
 */
import { describe, expect, test } from 'vitest';
import { localStore } from '../../../../platform/storage';
import { ArcadeInput } from '../../../frame/input';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { playFight } from '../bot';
import { readIntent } from '../controls';
import { FIGHT_ROSTER_KEY, loadFightRoster, saveFightRoster } from '../roster';
import { startBonus } from './bonus';
import type { FightEvent } from './events';
import { DT, duel, ofKind, play } from './fight.fixture';
import { NO_INTENT } from './player';
import { startMatch } from './round';
import { FightSim } from './sim';

/**
 * In ladder order, so an index in this list is also the opponent's number in the first lap.
 */
const RIVALS = ['Gob', 'Mudgin', 'Trob', 'Korribak', 'Orc', 'Primok', 'Glut', 'Dizozuv'];

describeRules<FightSim, FightEvent>('Galactic Fight', {
  start: (random) => new FightSim({ random }),
  step(sim, frame) {
    // A fixed script that ignores the rival: it keeps walking right, jumps every 200 frames and
    // throws a heavy every 170.
    sim.update(DT, {
      ...NO_INTENT,
      move: 1,
      jump: frame % 200 === 0,
      attack: frame % 170 === 0 ? 'heavy' : null,
    });
    return sim.drainEvents();
  },
  isGameOver: ({ kind }) => kind === 'game_over',
});

function climb(sim: FightSim, dt: number, until: FightEvent['kind']): FightEvent[] {
  const input = new ArcadeInput();
  const events: FightEvent[] = [];
  // Gives up after 1800 simulated seconds. Only the last three events are searched, so the awaited
  // kind must come at the very end of a frame's batch. Each call collects from an empty list, so
  // an event that stopped an earlier climb does not stop the next.
  for (let time = 0; time < 1800 && ofKind(events.slice(-3), until).length === 0; time += dt) {
    playFight(sim, input);
    sim.update(dt, readIntent(input, input.consumePressed()));
    events.push(...sim.drainEvents());
  }
  return events;
}

describe('the ladder', () => {
  // The seeds run at different frame rates, so the same climb must also succeed with steps two or
  // four times as long as those at 120 Hz.
  test.each([
    [1, 60],
    [2, 120],
    [3, 30],
  ])('a player who parries beats the first lap and clears the rack (seed %i, %i Hz)', (seed, rate) => {
    const sim = new FightSim({ random: seededRandom(seed), select: true });
    const events = climb(sim, 1 / rate, 'bonus_end');

    expect(ofKind(events, 'match_won').map(({ opponent }) => opponent)).toEqual(RIVALS);
    expect(ofKind(events, 'parry').length).toBeGreaterThan(RIVALS.length);
    // Collects the kinds of attack that the player landed and leaves out hits taken. Blows against
    // crates have their own event kind, so the heavies needed for the rack do not show up here.
    expect(new Set(ofKind(events, 'hit').flatMap((hit) => (hit.onPlayer ? [] : hit.attack)))).toEqual(
      new Set(['light']),
    );
    expect(ofKind(events, 'bonus_end')).toMatchObject([{ broken: 9, total: 9, bonus: 400 }]);
    saveFightRoster(localStore, sim.unlockedNames());
    const nextRun = new FightSim({ select: true, unlocked: loadFightRoster(localStore) });
    expect(nextRun.roster.filter(({ locked }) => locked)).toEqual([]);
    // The bonus round has already started the next match, which opens the second lap with the
    // first rival again.
    expect([sim.opponentName, sim.enemy.maxHp]).toEqual(['Gob +1', 95]);
  });

  test('a rival beaten in an earlier run is not unlocked again', () => {
    const sim = new FightSim({ random: seededRandom(1), unlocked: ['Gob'] });
    expect(ofKind(climb(sim, DT, 'match_won'), 'unlock')).toEqual([]);
    // The second climb goes on with the same run, so it ends with the win over the second rival.
    expect(ofKind(climb(sim, DT, 'match_won'), 'unlock')).toEqual([{ kind: 'unlock', name: 'Mudgin' }]);
  });

  // The rows cover a list with entries that are not text, valid JSON that is not a list, and text
  // that is not JSON.
  test.each([
    ['["Gob",3,null]', ['Gob']],
    ['{"Gob":true}', []],
    ['Gob', []],
  ])('the saved roster %s unlocks %j', (text, names) => {
    localStore.write(FIGHT_ROSTER_KEY, text);
    expect(loadFightRoster(localStore)).toEqual(names);
  });

  test('the cursor skips locked fighters and wraps around', () => {
    const sim = new FightSim({ select: true, unlocked: ['Trob', 'Glut'] });
    const visited = ([1, 1, 1, -1] as const).map((movePress) => {
      sim.update(DT, { ...NO_INTENT, movePress });
      return sim.cursor;
    });
    // One fighter stands ahead of the rivals in the roster, so Trob is at 3 and Glut at 7. Right
    // from 7 wraps to 0, and left from 0 wraps back to 7.
    expect(visited).toEqual([3, 7, 0, 7]);
    sim.update(DT, { ...NO_INTENT, jump: true });
    expect([sim.phase, sim.player.spec.name, sim.player.hp]).toEqual(['intro', 'Glut', 130]);
  });

  test.each([
    { pWins: 1, eWins: 1, next: 'game_over' },
    { pWins: 1, eWins: 0, next: 'match_won' },
  ] as const)('a drawn fifth round at $pWins to $eWins leads to $next', ({ next, ...wins }) => {
    // One frame is left on the clock, and equal health then makes the round a draw. The 2 s played
    // below leave time for the pause after it.
    const sim = Object.assign(duel(), wins, { round: 5, timer: DT });
    sim.enemy.hp = sim.player.hp = 50;
    expect(ofKind(play(sim, 2), next)).toHaveLength(1);
  });
});

test('every rival of the first lap knocks out a player who only waits', () => {
  const beatenBy = RIVALS.filter((_, opponent) => {
    // Unlike a duel, this leaves the rival's own planning switched on. The seed makes its choices
    // repeatable.
    const sim = Object.assign(new FightSim({ random: seededRandom(1) }), { opponent });
    startMatch(sim);
    // The `ko` flag matters: a rival that was merely ahead when time ran out would not count.
    return ofKind(play(sim, 60), 'round_end').some(({ result, ko }) => result === 'enemy' && ko);
  });
  expect(beatenBy).toEqual(RIVALS);
});

describe('the end of a round', () => {
  test.each([
    { name: 'a perfect knock-out', hp: 100, enemyHp: 0, hurt: false, result: 'player', score: 350 },
    { name: 'a knock-out', hp: 41.6, enemyHp: 0, hurt: true, result: 'player', score: 142 },
    { name: 'a win on time', hp: 60, enemyHp: 59, hurt: true, result: 'player', score: 50 },
    { name: 'a loss on time', hp: 59, enemyHp: 60, hurt: true, result: 'enemy', score: 0 },
    { name: 'a double knock-out', hp: 0, enemyHp: 0, hurt: true, result: 'draw', score: 0 },
  ])('$name scores $score', ({ hp, enemyHp, hurt, result, score }) => {
    // Half a frame is left, so a single step settles every row. Health is set directly, which
    // bypasses the code that marks the player as hurt, so that flag is set by hand.
    const sim = Object.assign(duel(), { timer: DT / 2, playerHurt: hurt });
    sim.player.hp = hp;
    sim.enemy.hp = enemyHp;
    expect(ofKind(play(sim, DT), 'round_end')).toMatchObject([{ result, ko: enemyHp === 0 }]);
    expect(sim.score).toBe(score);
  });

  // Shares of full health are compared, not points: 100 of 130 is about 0.77, so 80 of 100 wins
  // and 75 of 100 loses. Two untouched fighters draw.
  test.each([
    { hp: 80, enemyHp: 100, result: 'player' },
    { hp: 75, enemyHp: 100, result: 'enemy' },
    { hp: 100, enemyHp: 130, result: 'draw' },
  ])('on time, $hp of 100 against $enemyHp of 130 is for: $result', ({ hp, enemyHp, result }) => {
    const sim = Object.assign(duel(RIVALS.indexOf('Glut')), { timer: DT / 2 });
    sim.player.hp = hp;
    sim.enemy.hp = enemyHp;
    expect(ofKind(play(sim, DT), 'round_end')).toMatchObject([{ result, timeout: true }]);
  });

  test('the clock ticks off its last five seconds', () => {
    // The clock starts above five seconds to show that 6 stays silent, and runs past the end to
    // show that 0 does too.
    const ticks = ofKind(play(Object.assign(duel(), { timer: 7 }), 8), 'timer_tick');
    expect(ticks.map(({ secondsLeft }) => secondsLeft)).toEqual([5, 4, 3, 2, 1]);
  });
});

test('a braced crate needs a heavy, and an unfinished rack pays no bonus', () => {
  // A draw of 0.5 cancels the jitter, so the first column stands at exactly 0.16, just ahead of
  // the player at 0.1.
  const sim = new FightSim({ random: () => 0.5 });
  startBonus(sim);
  sim.player.x = 0.1;
  const events = (['light', 'light', 'heavy'] as const).flatMap((attack) => play(sim, 1.2, { attack }));
  // The first light skips the braced crate on the floor and breaks the one above it. The second
  // finds nothing it can break, and the heavy then takes the braced one.
  expect(ofKind(events, 'bonus_hit')).toMatchObject([
    { y: -0.13, armored: false, points: 60 },
    { armored: true, points: 120 },
  ]);
  expect(ofKind(play(sim, 15), 'bonus_end')).toMatchObject([{ broken: 2, bonus: 0 }]);
  // 60 and 120 points for the two crates, with nothing added at the end.
  expect(sim.score).toBe(180);
});
