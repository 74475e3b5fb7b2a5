/*
 * Plays complete fights of one hero against one dummy, once to a win and once to the turn limit,
 * and checks the result's outcome, turn count, XP, soul shards and remaining health.
 */
import { expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { newInstance } from '../leveltables';
import { Rng } from '../rng';
import { loadMember } from '../services/members';
import { catalogue, hit } from './fixtures';
import { run } from './run';

catalogue({ heavy: { castTime: 1, effects: [hit(50, { drainSoul: true })] } });

test.each([
  { strength: 'a foe that falls', con: 0, outcome: 'victory', turns: 4, xp: 7 },
  { strength: 'one that outlasts everybody', con: 9000, outcome: 'timeout', turns: 30, xp: 0 },
])('a whole fight against $strength', ({ con, outcome, turns, xp }) => {
  // The seed is fixed before each fight so that random rolls repeat and exact turn counts can be
  // expected.
  Rng.setSeed('run');
  DataStore.write('instances/companions/hero', {
    ...newInstance('hero', 'armsman'),
    skills: {},
    learnedAbilities: ['heavy'],
    maxHp: 1000,
    currentHp: 1000,
  });
  const hero = loadMember('hero');
  // `run` never advances an enemy's pending cast, so this one-turn cast should leave the hero at
  // 1000 health.
  const dummy = { name: 'Dummy', level: 4, xpValue: 7, baseStats: { con }, abilities: ['heavy'] };
  const result = run({ zoneId: 'yard', enemies: [dummy] }, hero ? [hero] : []);
  expect(result).toMatchObject({ outcome, turns, totalXp: xp, encounterLevel: 4 });
  expect(result.soulShardsGained).toBe(xp > 0 ? 1 : 0);
  expect(result.party[0]?.hp).toBe(1000);
});
