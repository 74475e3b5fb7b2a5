import { afterEach, beforeEach, expect, test } from 'vitest';
import { Rng } from '../rng';
import { DeathHandler } from '../services/death';
import { memberNow, putMember } from '../services/testParty';
import { getSkillLevel, skillProgress } from '../skills';
import type { BattlefieldDef, BuildingDef, Save, SkillMap } from '../types';
import { battlefieldTick } from './clock';
import { withField, withTile } from './field';
import { recruitGeneric } from './recruits';
import { BUILDING_DEFS } from './tables';
import { fieldSave, newsOf, putFieldDef, stateOf } from './testField';
import { initBattlefields } from './units';
import { getBattlefieldView } from './views';

beforeEach(() => {
  initBattlefields(DeathHandler);
});

afterEach(() => Rng.restore());

function tickTo(save: Save, worldTick: number): Save {
  return battlefieldTick({ ...save, worldTick }, worldTick - (save.worldTick ?? 0));
}

function putWorks(production: BuildingDef['production']): void {
  const works: BuildingDef = { id: 'works', name: 'Works', category: 'production', icon: 'ore', production };
  Object.assign(BUILDING_DEFS, { works });
}

const WORKS = { '0,1': { control: 'player' as const, buildingId: 'works' } };

test.each([
  { from: 95, to: 105, periods: 1 },
  { from: 100, to: 109, periods: 0 },
  { from: 95, to: 120, periods: 3 },
])('from tick $from to $to buildings complete $periods periods', ({ from, to, periods }) => {
  putFieldDef();
  putWorks({ skillId: 'mining', mode: 'gather', outputs: [{ itemId: 'ore', qtyPerWorker: 1 }] });
  const save = fieldSave(WORKS, { ann: '0,1', bob: '0,1', cid: '0,0' }, { worldTick: from });
  putMember('ann', { skills: { mining: 20 } });
  expect(stateOf(tickTo(save, to)).stockpile).toEqual(periods ? { ore: 3 * periods } : {});
});

test('a forge produces while there is ore, and grants XP either way', () => {
  putFieldDef();
  putWorks({
    skillId: 'fabrication',
    mode: 'craft',
    workerXpPerPeriod: 5,
    inputs: [{ itemId: 'ore', qty: 2 }],
    outputs: [
      { itemId: 'nail', qtyPerWorker: 8 },
      { itemId: 'plate', qtyPerWorker: 1, minSkill: 31 },
    ],
  });
  const base = fieldSave({ '0,1': { ...WORKS['0,1'], buildingTier: 2 } }, { ann: '0,1', bob: '0,1' });
  putMember('ann', { skills: { fabrication: 29 } });
  putMember('bob', { skills: { fabrication: 30 } });
  const save = withField(base, 'meadow', { ...stateOf(base), stockpile: { ore: 7 } });
  expect(stateOf(tickTo(save, 100)).stockpile).toEqual({ ore: 1, nail: 36 });
  // 5 x 1.5 rounds to 8, ten times over; no XP from level 30 on.
  expect(skillProgress(memberNow('ann'), 'fabrication').xp).toBe(80);
  expect(skillProgress(memberNow('bob'), 'fabrication').xp).toBe(0);
});

test.each<{ when: string; skills?: SkillMap; tin_ore?: number; lacks: string | null }>([
  { when: 'nobody is there', lacks: 'workers' },
  { when: 'nobody knows the work', skills: { mining: 20 }, lacks: 'workers' },
  { when: 'nobody knows it well enough', skills: { metallurgy: 12 }, lacks: 'skill' },
  { when: 'the ore is in the bag', skills: { metallurgy: 13 }, lacks: 'materials' },
  { when: 'all is there', skills: { metallurgy: 13 }, tin_ore: 1, lacks: null },
])('a foundry makes nothing when $when', ({ skills, tin_ore = 0, lacks }) => {
  putFieldDef();
  const site = { '0,1': { control: 'player' as const, buildingId: 'bronze_foundry' } };
  const base = fieldSave(site, skills && { ann: '0,1' }, { inventory: [{ itemId: 'tin_ore', qty: 9 }] });
  if (skills) putMember('ann', { skills });
  const save = withField(base, 'meadow', { ...stateOf(base), stockpile: { copper_ore: 3, tin_ore } });
  const view = getBattlefieldView(save, 'meadow');
  expect(view).toMatchObject({ tiles: { '0,1': { building: { work: { lacks } } } } });
  expect(stateOf(tickTo(save, 25)).stockpile.bronze_nail).toBe(lacks === null ? 8 : undefined);
});

test('the garrison rests, in the reserve too', () => {
  putFieldDef();
  const save = fieldSave({}, { ann: null, bob: '0,0' });
  putMember('ann', { currentHp: 10, maxHp: 300, currentMp: 0, maxMp: 1500 });
  putMember('bob', { currentHp: 0, maxHp: 300, deathState: 'downed' });
  tickTo(save, 20);
  expect(memberNow('ann')).toMatchObject({ currentHp: 30, currentMp: 40 });
  expect(memberNow('bob').currentHp).toBe(0);
});

const wavesOf = (more: Partial<BattlefieldDef['waveConfig']>, extra: Partial<BattlefieldDef> = {}) =>
  putFieldDef({
    waveConfig: { mode: 'counterattack', intervalTicks: 100, sizeBase: 2, sizePerTerritory: 0, ...more },
    enemyPools: { wave: [{ mobId: 'sprawl_gnawer' }], elite: [{ mobId: 'sprawl_abomination' }] },
    ...extra,
  });

test('no waves attack a camp that never expanded; they resume once it has', () => {
  wavesOf({}, { enemyPools: {} });
  const quiet = tickTo(fieldSave(), 5050);
  expect(stateOf(quiet)).toMatchObject({ waveCount: 0, nextWaveTick: 5150 });
  const grown = withField(quiet, 'meadow', withTile(stateOf(quiet), '0,1', { control: 'player' }));
  expect(stateOf(tickTo(grown, 5150)).waveCount).toBe(1);
});

test('a long absence brings 20 waves, and the rest on the next tick', () => {
  wavesOf({}, { enemyPools: {} });
  const away = tickTo(fieldSave({ '0,1': { control: 'player' } }), 2500);
  expect(stateOf(away)).toMatchObject({ waveCount: 20, nextWaveTick: 2100 });
  expect(stateOf(tickTo(away, 2501)).waveCount).toBe(25);
});

test('a wave at the edge makes camp, is reinforced up to the limit, and grows with an elite', () => {
  wavesOf({ mode: 'edge_waves', eliteEvery: 2 }, { tilePopMax: 4 });
  // The first edge tile is the command post: force the roll to "0,1", the second of eight.
  Rng.override(() => 0.15);
  let save = fieldSave({ '1,1': { control: 'player' } });
  save = tickTo(save, 100);
  expect(stateOf(save).tiles['0,1']).toMatchObject({ control: 'enemy', enemyPop: { sprawl_gnawer: 2 } });
  expect(newsOf(save).at(-1)).toBe('Meadow: 2× Sprawl Gnawer made camp at 0,1.');
  save = tickTo(save, 200);
  expect(stateOf(save).tiles['0,1']?.enemyPop).toEqual({ sprawl_gnawer: 4 });
});

test('a garrison that holds is wounded; one that falls loses its tile and its construction', () => {
  wavesOf({});
  const job = { buildingId: 'stake_line', builderInstanceId: 'ann', completesAtTick: 999 };
  const tiles = {
    '0,1': { control: 'player' as const, underConstruction: job },
    '0,2': { control: 'enemy' as const },
  };
  const held = fieldSave(tiles, { ann: '0,1' });
  putMember('ann', {
    currentHp: 9000,
    maxHp: 9000,
    stats: { raw: { ...memberNow('ann').stats.raw, con: 900 } },
  });
  Rng.override(() => 0.5);
  expect(newsOf(tickTo(held, 100)).at(-1)).toBe('🛡 Meadow: the garrison at 0,1 repelled 2× Sprawl Gnawer.');

  const lost = fieldSave(tiles, { ann: '0,1' });
  putMember('ann', { currentHp: 1, maxHp: 100 });
  const after = tickTo(lost, 100);
  expect(newsOf(after).at(-1)).toBe('⚔ Meadow: 2× Sprawl Gnawer overran 0,1 — the garrison (1) has fallen.');
  expect(stateOf(after).tiles['0,1']).toMatchObject({ control: 'enemy', underConstruction: null });
  expect(stateOf(after).units).toHaveProperty('ann');
  expect(memberNow('ann')).toMatchObject({ deathState: 'downed', currentHp: 0 });
});

test('a tile that no enemy outlives is free', () => {
  wavesOf({});
  const front = { '0,1': { control: 'player' as const }, '0,2': { control: 'enemy' as const } };
  const save = fieldSave(front, { ann: '0,1' });
  putMember('ann', { currentHp: 1, maxHp: 100 });
  Rng.override(() => 0);
  const after = tickTo(save, 100);
  expect(newsOf(after).at(-1)).toContain('overran 0,1');
  expect(stateOf(after).tiles['0,1']).toMatchObject({ control: 'neutral', enemyPop: null });
});

test.each([
  {
    mode: 'normal' as const,
    deathState: 'downed',
    notices: [
      '☠ The Command Post at Meadow has fallen — the expedition was routed. Survivors limped back to the guildhall.',
    ],
  },
  {
    mode: 'hardcore' as const,
    deathState: 'dead',
    notices: [
      '☠ The Command Post at Meadow has fallen — the expedition was routed.',
      '☠ Dead at Meadow: ann, bob.',
    ],
  },
])('a rout in a $mode game brings companions home $deathState, and no recruits', (game) => {
  wavesOf({}, { startingTiles: ['2,2'] });
  const recruit = recruitGeneric('swordsman', 'trob', 1)?.instanceId ?? '';
  const { mode, deathState, notices } = game;
  const base = fieldSave({ '0,1': { control: 'enemy' } }, { ann: '0,0', bob: null }, { mode });
  putMember('ann', { currentHp: 1, maxHp: 100 });
  const units = { ...stateOf(base).units, [recruit]: { templateId: 'generic_swordsman', tileKey: null } };
  Rng.override(() => 0.5);
  const save = tickTo(withField(base, 'meadow', { ...stateOf(base), units }), 100);
  expect(save.battlefields).toEqual({});
  expect(save.battlefieldsMustered).toEqual({ meadow: true });
  expect(save.roster?.map(({ instanceId }) => instanceId)).toEqual(['ann', 'bob']);
  expect(memberNow('bob')).toMatchObject({ deathState, currentHp: 0 });
  expect(() => memberNow(recruit)).toThrow();
  expect(save.battlefieldNotices).toEqual(notices);
});

test('in a hardcore game a fallen recruit is gone, a companion stays where it died', () => {
  wavesOf({});
  const recruit = recruitGeneric('swordsman', 'trob', 1)?.instanceId ?? '';
  const tiles = { '0,1': { control: 'player' as const }, '0,2': { control: 'enemy' as const } };
  const base = fieldSave(tiles, { ann: '0,1' }, { mode: 'hardcore' });
  putMember('ann', { currentHp: 1, maxHp: 100 });
  putMember(recruit, { currentHp: 1, maxHp: 100, generic: true });
  const units = { ...stateOf(base).units, [recruit]: { templateId: 'generic_swordsman', tileKey: '0,1' } };
  Rng.override(() => 0.5);
  const save = tickTo(withField(base, 'meadow', { ...stateOf(base), units }), 100);
  expect(Object.keys(stateOf(save).units)).toEqual(['ann']);
  expect(memberNow('ann').deathState).toBe('dead');
  expect(save.battlefieldNotices).toEqual(['☠ Dead at Meadow: ann.']);
  expect(getSkillLevel(memberNow('ann'), 'mining')).toBe(0);
});
