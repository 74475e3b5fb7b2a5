/*
 * Tests the hex grid and what happens when an expedition first reaches a battlefield. ensureState
 * builds the field in a test save, and the tests then read its tiles, units, log and summary back.
 * Random draws are scripted where the exact outcome matters, and the real generator is restored
 * after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { Rng } from '../rng';
import { memberNow, testSave } from '../services/testParty';
import { battlefieldIdForZone, ensureState, listBattlefields } from './arrival';
import { battlefieldTick } from './clock';
import { withField } from './field';
import { hexDistance, hexNeighbors } from './grid';
import { putFieldDef, stateOf } from './testField';

// An override left in place would feed scripted numbers to the tests that follow.
afterEach(() => Rng.restore());

// The offsets differ between even and odd first coordinates: 2,2 touches 3,2 and 3,1, whereas 1,1
// touches 2,2 and 2,1. For the corner, neighbors outside the 5 by 5 grid are left out and the
// order of the rest is kept.
test.each<{ tile: [number, number]; near: string }>([
  { tile: [2, 2], near: '3,2 3,1 2,1 1,1 1,2 2,3' },
  { tile: [1, 1], near: '2,2 2,1 1,0 0,1 0,2 1,2' },
  { tile: [0, 0], near: '1,0 0,1' },
])('the neighbors of $tile, in the order the rules depend on', ({ tile, near }) => {
  expect(hexNeighbors(...tile, 5, 5).join(' ')).toBe(near);
});

test('distance counts steps from tile to tile', () => {
  // From 0,0 to 1,1 takes two steps, because 1,1 is not among the neighbors of 0,0.
  expect([hexDistance('0,0', '1,0'), hexDistance('0,0', '1,1'), hexDistance('4,3', '4,3')]).toEqual([
    1, 2, 0,
  ]);
});

test('the first arrival sets up camp, and the next reuses it', () => {
  const save = ensureState(testSave({ worldTick: 1234 }), 'bf_western_verge');
  const state = stateOf(save, 'bf_western_verge');
  expect(state.discovered).toEqual(['0,9', '1,9', '1,8', '0,8']);
  expect(state.log).toEqual(['[Day 12.34] The expedition arrives at The Western Verge.']);
  // The next wave is due 200 ticks after arrival: 1234 + 200 = 1434. Production starts counting
  // from the arrival itself.
  expect(state).toMatchObject({ nextWaveTick: 1434, lastProductionTick: 1234 });
  const recruits = Object.keys(state.units).map(memberNow);
  expect(recruits.map(({ name }) => name)).toEqual(['Trob Builder', 'Sephir Swordsman']);
  expect(recruits[0]).toMatchObject({ level: 10, generic: true, gear: { mainhand: 'zinc_mace' } });
  // toBe asks for the same object, so a repeated arrival or an unknown battlefield must not even
  // copy the save.
  expect(ensureState(save, 'bf_western_verge')).toBe(save);
  expect(ensureState(save, 'nowhere')).toBe(save);

  // After a rout the starting tiles return, but the starting garrison does not.
  const again = ensureState({ ...save, battlefields: {} }, 'bf_western_verge');
  // Emptying battlefields leaves the record of earlier mustering in the save, and that record is
  // what holds back a second garrison.
  expect(stateOf(again, 'bf_western_verge').units).toEqual({});
});

test("a recruit spends its free points on its class's core stats", () => {
  const save = ensureState(testSave(), 'bf_western_verge');
  const [builderId = ''] = Object.keys(stateOf(save, 'bf_western_verge').units);
  const { str, con } = memberNow(builderId).stats.raw;
  // 27 points over the two stats; the odd one goes to strength, where trobs also have a bonus.
  expect(str - con).toBeGreaterThanOrEqual(1);
  expect(memberNow(builderId).unspentStatPoints).toBe(0);
});

test('filled tiles hold the rolled enemies, and tiles that rolled none are neutral', () => {
  putFieldDef({
    fillRule: { pop: { rat: [0, 2], bat: [0, 0] }, fortBonus: [0, 0.5] },
    asteroidRule: { chance: 0.5, nodes: [{ nodeId: 'a' }, { nodeId: 'b', weight: 3 }] },
  });
  // The tile 0,1 takes five draws: 0.9 gives 2 rats, 0 gives no bats, 0.4 of 0.5 gives a bonus of
  // 0.2, 0.1 passes the asteroid chance, and 0.5 of the total weight 4 lands on b. The tile 0,2
  // takes four: no rats, no bats, a bonus of 0.45, and 0.7, which misses the chance. The authored
  // tile 0,0 takes none. Reordering the rolls in the code breaks these results.
  const draws = [0.9, 0, 0.4, 0.1, 0.5, 0, 0, 0.9, 0.7];
  // Draws beyond the nine scripted ones get 0.6, so later code that needs random numbers keeps
  // working.
  Rng.override(() => draws.shift() ?? 0.6);
  const { tiles } = stateOf(ensureState(testSave(), 'meadow'));
  expect(tiles['0,0']).toMatchObject({ control: 'player', fortBonus: 0.25, buildingHp: 1200 });
  expect(tiles['0,1']).toMatchObject({
    control: 'enemy',
    enemyPop: { rat: 2 },
    fortBonus: 0.2,
    asteroidNodeId: 'b',
  });
  expect(tiles['0,2']).toMatchObject({ control: 'neutral', enemyPop: null, fortBonus: 0.45 });
});

test('every battlefield is listed and can be found by its zone', () => {
  expect(listBattlefields(testSave()).slice(0, 3)).toMatchObject([
    { id: 'bf_chainworks', initialized: false, cleared: false, unitCount: 0 },
    { id: 'bf_western_verge' },
    { id: 'bf_undersprawl', manualCombat: false },
  ]);
  // The id happens to equal the zone id here, but the lookup goes by zone, and a zone without a
  // battlefield gives null.
  expect(battlefieldIdForZone('bf_undersprawl')).toBe('bf_undersprawl');
  expect(battlefieldIdForZone('market')).toBeNull();
});

test('a save that once cleared the Undersprawl says so no longer', () => {
  const field = 'bf_undersprawl';
  const save = ensureState(testSave(), field);
  // Builds a stored state that still carries the cleared flag, which the listing and the tick must
  // both report as false.
  const old = withField(save, field, { ...stateOf(save, field), cleared: true });
  expect(listBattlefields(old)[2]).toMatchObject({ id: field, cleared: false });
  // Achievements count in the save itself.
  expect(battlefieldTick(old, 1).battlefields?.[field]?.cleared).toBe(false);
});
