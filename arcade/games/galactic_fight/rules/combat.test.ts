/*
 * Checks the rules of single exchanges: guards, damage, combos, input timing, movement and the
 * quirks of rivals. The usual starting point is a duel whose rival plans nothing, so that a test
 * alone decides what happens. It then steps the simulation at 120 frames a second or calls a
 * combat function directly, and reads the outcome from events, health, positions and score.
 */
import { describe, expect, test } from 'vitest';
import { readIntent } from '../controls';
import { FIGHT_ATTACKS } from '../tables/tuning';
import { flushCombo, resolveHit, startAttack } from './combat';
import { DT, duel, ofKind, play } from './fight.fixture';
import type { FightSim } from './sim';

describe('guarding', () => {
  // The leads lie on both sides of the parry window: 0.1 s parries, 0.19 s no longer does.
  // Parrying a heavy is worth 1.5 times a medium, 60 points against 40 and 0.66 s of stagger
  // against 0.44.
  test.each([
    { attack: 'medium', lead: 0.1, outcome: 'parry', hp: 100, score: 40, stunned: 'enemy', stun: 0.44 },
    { attack: 'heavy', lead: 0.1, outcome: 'parry', hp: 100, score: 60, stunned: 'enemy', stun: 0.66 },
    { attack: 'medium', lead: 0.19, outcome: 'block', hp: 100, score: 0, stunned: 'player', stun: 0.18 },
    { attack: 'heavy', lead: 0.2, outcome: 'guard_break', hp: 85, score: 0, stunned: 'player', stun: 0.7 },
  ] as const)('a guard raised $lead s before a $attack: $outcome', (row) => {
    const sim = duel();
    startAttack(sim, sim.enemy, row.attack);
    // Stops `lead` seconds before the windup ends. This call also drains the swing event, so the
    // first event of the next one is the outcome of the guard.
    play(sim, FIGHT_ATTACKS[row.attack].windup - row.lead);
    const [first] = play(sim, row.lead + 3 * DT, { block: true });
    expect([first?.kind, sim.player.hp, sim.score]).toEqual([row.outcome, row.hp, row.score]);
    expect(sim[row.stunned].stunFrom).toBeCloseTo(row.stun);
  });
});

describe('hits', () => {
  // A medium does 9 damage for 18 points. From 0.915 its knockback overshoots the wall at 0.94 far
  // enough for a slam, which adds 2 damage and 4 points. From 0.91 the overshoot is too small.
  test.each([
    { attack: 'medium', x: 0.915, hp: 89, score: 22 },
    { attack: 'medium', x: 0.91, hp: 91, score: 18 },
    { attack: 'light', x: 0.94, hp: 95, score: 10 },
  ] as const)('a $attack on a rival at $x leaves it $hp health', ({ attack, x, hp, score }) => {
    const sim = duel();
    sim.enemy.x = x;
    // The direct call skips the range test, so the rival can stand at the wall while the player
    // stays at 0.5.
    resolveHit(sim, sim.player, sim.enemy, attack);
    expect([sim.enemy.x, sim.enemy.hp, sim.score]).toEqual([0.94, hp, score]);
  });

  test('a combo weakens down to its floor and pays when it ends', () => {
    const sim = duel();
    for (let hit = 0; hit < 9; hit++) resolveHit(sim, sim.player, sim.enemy, 'light');
    const damage = ofKind(sim.drainEvents(), 'hit').map(({ dmg }) => Number(dmg.toFixed(2)));
    // Each hit does 0.88 of the one before. The eighth would do 2.04, but the floor holds it at
    // 2.25, which is 0.45 of the first.
    expect(damage).toEqual([5, 4.4, 3.87, 3.41, 3, 2.64, 2.32, 2.25, 2.25]);
    expect(sim.enemy.stunFrom).toBeCloseTo(0.2304);
    sim.score = 0;
    flushCombo(sim);
    // Nine hits make eight links at 25 points each. The score was zeroed first to leave out the
    // points of the hits themselves.
    expect(sim.score).toBe(200);
  });
});

describe('input', () => {
  test('opposite directions cancel out, and the lightest of several attacks counts', () => {
    const keys = new Set(['r', 'w', 'arrowleft', 'arrowright']);
    expect(readIntent({ held: keys }, keys)).toMatchObject({ move: 0, movePress: 0, attack: 'light' });
  });

  test.each([
    { pressedAt: 0.5, swings: 1 },
    { pressedAt: 0.4, swings: 0 },
  ])('an attack pressed $pressedAt s into a medium starts $swings', ({ pressedAt, swings }) => {
    const sim = duel();
    sim.enemy.x = 0.9;
    play(sim, pressedAt, { attack: 'medium' });
    expect(ofKind(play(sim, 0.4, { attack: 'light' }), 'swing')).toHaveLength(swings);
  });

  test('a hitstop stops the clock and drops presses', () => {
    const sim = Object.assign(duel(), { freeze: 0.1 });
    // The press and the 0.09 s after it lie inside the 0.1 s freeze. The empty list below then
    // shows that the press was not kept for later.
    play(sim, 0.09, { attack: 'light' });
    expect(sim.timer).toBe(60);
    expect(play(sim, 0.3)).toEqual([]);
  });

  test.each([
    { gap: 0.2, x: 0.3425 },
    { gap: 0.3, x: 0.5 },
  ])('two taps $gap s apart take the player to $x', ({ gap, x }) => {
    const sim = duel();
    // Only the tap is sent, without a held direction, so nobody walks and the whole 0.1575 comes
    // from the dash.
    play(sim, gap, { movePress: -1 });
    play(sim, 0.3, { movePress: -1 });
    expect(sim.player.x).toBeCloseTo(x, 4);
  });

  test('walking pushes a rival to the wall but never through it', () => {
    const sim = duel();
    play(sim, 6, { move: 1 });
    expect(sim.enemy.x).toBe(0.94);
    expect(sim.player.x).toBeCloseTo(0.8836, 4);
  });
});

describe('quirks act from the second lap on', () => {
  const rivalSwings = (sim: FightSim, seconds: number) =>
    ofKind(play(sim, seconds), 'swing').some(({ player }) => !player);

  // Each row gives the quirk, the rival that has it, the constant random draw, and a check for
  // whether the quirk shows.
  const quirks: readonly [quirk: string, rival: number, draw: number, shows: (sim: FightSim) => boolean][] = [
    [
      'dash',
      0,
      0.3,
      (sim) => {
        // The duel had put off the rival's next plan; a timer of 0 lets it decide in the very next
        // frame.
        sim.enemy.x = 0.9;
        sim.aiDecideT = 0;
        return ofKind(play(sim, DT), 'dash').length > 0;
      },
    ],
    [
      'airRaider',
      1,
      0.99,
      (sim) => {
        sim.enemy.y = -0.1;
        return rivalSwings(sim, DT);
      },
    ],
    [
      'counterAttack',
      2,
      0.99,
      (sim) => {
        // The blockstun runs out within the 0.1 s played, and it is the return to idle that sets
        // off the counter.
        Object.assign(sim.enemy, { state: 'blockstun', stateT: 0.05 });
        return rivalSwings(sim, 0.1);
      },
    ],
    ['parry', 3, 0, (sim) => ofKind(play(sim, 0.1, { attack: 'light' }), 'parry').length > 0],
    [
      'whiffPunish',
      4,
      0.99,
      (sim) => {
        sim.enemy.x = 0.6;
        startAttack(sim, sim.player, 'light');
        // The fifth rival of the second lap is skilled enough to punish without its quirk.
        Object.defineProperty(sim, 'aiLevel', { value: 0 });
        return rivalSwings(sim, 0.2);
      },
    ],
    ['backdash', 5, 0, (sim) => ofKind(play(sim, DT, { attack: 'light' }), 'dash').length > 0],
    [
      'armor',
      6,
      0.99,
      (sim) => {
        // The player's light lands during the windup. Without armor it cancels the heavy; with
        // armor the heavy goes on and costs the player health.
        startAttack(sim, sim.enemy, 'heavy');
        play(sim, 0.6, { attack: 'light' });
        return sim.player.hp < 100;
      },
    ],
    [
      'rage',
      7,
      0.99,
      (sim) => {
        sim.enemy.hp = 40;
        resolveHit(sim, sim.enemy, sim.player, 'light');
        return sim.player.hp < 93;
      },
    ],
  ];

  test.each(quirks)('%s', (_quirk, rival, draw, shows) => {
    // A lap has eight rivals, so adding 8 gives the same rival one lap later.
    expect([rival, rival + 8].map((opponent) => shows(duel(opponent, () => draw)))).toEqual([false, true]);
  });
});
