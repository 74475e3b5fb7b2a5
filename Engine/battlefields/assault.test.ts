/*
 * Puts attacks on a tile through their whole course, from the arithmetic of a power battle to the
 * save, news and unit records left behind. The tests build a small field with fieldSave, set units
 * by name through putMember, then read the outcome from the save with stateOf and newsOf and from
 * the unit records with memberNow. Those records are kept apart from the save, so both need
 * checking.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Rng } from '../rng';
import { DeathHandler } from '../services/death';
import { memberNow, putMember } from '../services/testParty';
import type { BattlefieldTile, CombatResult } from '../types';
import { attackTilePower, expandPopForEncounter, onTileBattleResolved, prepareTileAttack } from './assault';
import { garrisonCasualties, resolvePowerBattle } from './battle';
import { fieldSave, newsOf, putFieldDef, stateOf } from './testField';
import { initBattlefields } from './units';

// A draw of 0.5 makes battle luck 0.85 + 0.3 x 0.5 = 1, so effective power equals plain power. It
// also lies above 0.4, the highest casualty fraction resolvePowerBattle can give, so nobody dies
// unless a test changes the draws.
beforeEach(() => {
  initBattlefields(DeathHandler);
  putFieldDef({ tilePopMax: 2, winnable: true });
  Rng.override(() => 0.5);
});

afterEach(() => Rng.restore());

/**
 * The enemy tile lies next to 0,0, where the attackers stand. Its building must outlast a change
 * of hands, which the tile checks below rely on.
 */
const enemy = (enemyPop: BattlefieldTile['enemyPop'], fortBonus = 0) => ({
  '0,1': { control: 'enemy' as const, enemyPop, fortBonus, buildingId: 'watchtower' },
});

// A bonus of 1.5 is cut to 1, so 100 defends as 200. Powers of 0 are raised to 1, which keeps the
// ratio of the two sides from becoming 0 / 0.
test('a tie goes to the defender and costs it most; walls at most double it', () => {
  expect(resolvePowerBattle(100, 100)).toMatchObject({ attackerWins: false, winnerCasualtyFrac: 0.4 });
  expect(resolvePowerBattle(300, 100, 1.5)).toMatchObject({ attackerWins: true, attEff: 300, defEff: 200 });
  expect(resolvePowerBattle(0, 0)).toMatchObject({ attEff: 1, defEff: 1 });
});

test('survivors of a power battle are wounded, but keep at least 1 hit point', () => {
  const save = fieldSave({}, { ann: '0,0', bob: '0,0' });
  putMember('ann', { currentHp: 200, maxHp: 200 });
  putMember('bob', { currentHp: 10, maxHp: 200 });
  // Both draws are 0.5: nobody dies at a casualty fraction of 0.4, and each loses 0.4 x 0.5 of the maximum.
  const { lost } = garrisonCasualties(save, stateOf(save), ['ann', 'bob'], 0.4);
  // ann loses floor(200 x 0.2) = 40 and has 160 left; bob would fall to -30 and is held at 1.
  expect([lost, memberNow('ann').currentHp, memberNow('bob').currentHp]).toEqual([0, 160, 1]);
});

test('a tile taken by power pays its coin, and units move in up to its capacity', () => {
  const save = fieldSave(enemy({ darkmoon_chainguard: 2 }), { ann: '0,0', bob: '0,0', cid: '0,0' });
  for (const id of ['ann', 'bob', 'cid']) {
    putMember(id, { currentHp: 900, maxHp: 900, stats: { raw: { ...memberNow(id).stats.raw, con: 900 } } });
  }
  const outcome = attackTilePower(save, 'meadow', '0,0', '0,1');
  expect(outcome).toMatchObject({ ok: true, result: { attackerWins: true, lost: 0, currency: 140 } });
  expect(outcome.save.currency).toBe(140);
  expect(stateOf(outcome.save)).toMatchObject({
    cleared: true,
    tiles: { '0,1': { control: 'player', enemyPop: null, buildingId: 'watchtower' } },
    units: { ann: { tileKey: '0,1' }, bob: { tileKey: '0,1' }, cid: { tileKey: '0,0' } },
  });
  expect(newsOf(outcome.save).slice(1)).toEqual([
    '⚔ Assault on 0,1 in Meadow: VICTORY, 140c seized.',
    'Meadow is CLEARED. The field is permanently safe.',
  ]);
  // XP goes to the survivors, not just to those who move in: cid found no room and still earns it.
  expect(memberNow('cid').xp).toBeGreaterThan(0);
});

test('a failed attack downs the strike force and leaves the tile to the surviving enemies', () => {
  const save = fieldSave(enemy({ darkmoon_chainlord: 3 }, 1), { ann: '0,0' });
  const outcome = attackTilePower(save, 'meadow', '0,0', '0,1');
  // lost stays 0 although ann falls: it counts the casualties of a won assault, and in a failed
  // one the whole force goes down.
  expect(outcome).toMatchObject({ result: { attackerWins: false, lost: 0, xp: 0, currency: 0 } });
  expect(stateOf(outcome.save).tiles['0,1']).toMatchObject({
    control: 'enemy',
    enemyPop: { darkmoon_chainlord: 3 },
  });
  expect(memberNow('ann').deathState).toBe('downed');
  // The downed unit is no longer able to fight, so the same attack is refused before any battle.
  expect(attackTilePower(outcome.save, 'meadow', '0,0', '0,1')).toMatchObject({
    error: 'No able garrison on the attacking tile.',
  });
});

test('whoever dies for good in an attack is named', () => {
  const save = fieldSave(enemy({ darkmoon_chainlord: 3 }, 1), { ann: '0,0' }, { mode: 'hardcore' });
  const outcome = attackTilePower(save, 'meadow', '0,0', '0,1');
  expect(outcome.save.battlefieldNotices).toEqual(['☠ Dead at Meadow: ann.']);
});

test('ground is free when its last defenders die in beating the attack, also in older saves', () => {
  const save = fieldSave(enemy({ darkmoon_chainlord: 3 }, 1), { ann: '0,0' });
  // The first two draws are the luck of attack and defence, in that order; after them 0 is drawn.
  // A defender survives a draw at or above the casualty fraction, which is greater than 0, so all
  // three die.
  const [luck, luckOfWalls, death] = [0.5, 0.5, 0];
  const draws = [luck, luckOfWalls];
  Rng.override(() => draws.shift() ?? death);
  const outcome = attackTilePower(save, 'meadow', '0,0', '0,1');
  expect(outcome).toMatchObject({ result: { attackerWins: false } });
  const free = { control: 'neutral', enemyPop: null, buildingId: 'watchtower' };
  expect(stateOf(outcome.save).tiles['0,1']).toMatchObject(free);

  const older = fieldSave(enemy(null), { ann: '0,0' });
  // A tile marked as enemy with nobody on it reads as neutral, so there is nothing to attack.
  expect(prepareTileAttack(older, 'meadow', '0,0', '0,1')).toMatchObject({ ok: false });
  expect(stateOf(older).tiles['0,1']).toMatchObject(free);
});

test.each([
  { from: '0,2', target: '0,1', error: 'Attacks launch from ground you control.' },
  { from: '0,0', target: '1,0', error: 'There is no enemy on that tile.' },
  { from: '0,0', target: '2,2', error: 'That tile is out of reach — attack from an adjacent tile.' },
])('no attack: $error', ({ from, target, error }) => {
  // 2,2 has to be an enemy tile, or the third case would stop at the missing enemy before its
  // reach is looked at.
  const save = fieldSave({ ...enemy({ sprawl_gnawer: 1 }), '2,2': { control: 'enemy' } });
  expect(prepareTileAttack(save, 'meadow', from, target)).toEqual({ ok: false, error });
});

test('oversized enemy groups cannot be fought manually, and a fight takes the strongest', () => {
  const crowd = { sprawl_gnawer: 50, the_undersprawl_maw: 1 };
  expect(prepareTileAttack(fieldSave(enemy(crowd)), 'meadow', '0,0', '0,1')).toMatchObject({
    popCount: 51,
    manualAllowed: false,
  });
  // The unknown kind is dropped, and the cut to 40 falls on the tail: 1 maw and 39 gnawers remain.
  const fighters = expandPopForEncounter({ ...crowd, no_such_beast: 3 });
  expect(fighters).toHaveLength(40);
  expect(fighters.slice(0, 2).map(({ id }) => id)).toEqual(['the_undersprawl_maw', 'sprawl_gnawer']);
  expect(new Set(fighters.map(({ instanceId }) => instanceId)).size).toBe(40);
});

test('a manual fight takes the tile, thins it out, or leaves it neutral', () => {
  // Each call of resolve starts from this same save, so the outcomes do not build on one another.
  const save = fieldSave(enemy({ sprawl_gnawer: 3 }), { ann: '0,0' });
  const resolve = (outcome: CombatResult['outcome'], dead: number) => {
    const kills = Array.from({ length: dead }, () => ({ id: 'x', templateId: 'sprawl_gnawer' }));
    return onTileBattleResolved(save, 'meadow', '0,0', '0,1', outcome, { kills });
  };
  expect(stateOf(resolve('victory', 3))).toMatchObject({
    tiles: { '0,1': { control: 'player', enemyPop: null } },
    units: { ann: { tileKey: '0,1' } },
  });
  expect(stateOf(resolve('flee', 2)).tiles['0,1']).toMatchObject({
    control: 'enemy',
    enemyPop: { sprawl_gnawer: 1 },
  });
  // All three are dead but the fight was not won, so the tile falls to nobody and no unit moves
  // in.
  expect(stateOf(resolve('timeout', 3)).tiles['0,1']).toMatchObject({ control: 'neutral', enemyPop: null });
  expect(newsOf(resolve('defeat', 0)).at(-1)).toBe('Meadow: the assault on 0,1 was thrown back.');
});
