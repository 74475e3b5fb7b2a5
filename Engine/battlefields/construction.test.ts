import { beforeEach, expect, test } from 'vitest';
import { TimeSystem } from '../services/clock';
import { memberNow, putMember } from '../services/testParty';
import { skillProgress } from '../skills';
import type { InventoryEntry, Save } from '../types';
import { cancelQueuedBuild, queueBuild, queueUpgrade } from './buildQueue';
import { battlefieldTick } from './clock';
import { onBuildDone } from './completion';
import { buildStructure, upgradeBuilding } from './construction';
import { type FieldCommandResult, withField, withTile } from './field';
import { collectStockpile } from './stockpile';
import { BUILDING_DEFS } from './tables';
import { fieldSave, newsOf, putFieldDef, stateOf } from './testField';
import { upgradeCosts } from './tiers';

beforeEach(() => {
  putFieldDef();
  TimeSystem.register('battlefield_tick', battlefieldTick);
  TimeSystem.registerEvent('bf_build_done', onBuildDone);
});

const SITE = { '0,1': { control: 'player' as const } };
const stakes = (times: number): InventoryEntry[] => [
  { itemId: 'softwood_beam', qty: 6 * times },
  { itemId: 'softwood_plank', qty: 4 * times },
  { itemId: 'zinc_nail', qty: 12 * times },
];

function site(inventory: readonly InventoryEntry[], more: Partial<Save> = {}): Save {
  const save = fieldSave(SITE, { ann: '0,0' }, { inventory, worldTick: 100, ...more });
  putMember('ann', { skills: { construction: 1 } });
  return save;
}

const pass = (save: Save, ticks: number) => TimeSystem.advanceTime(save, ticks, 'test');
const errorOf = (result: FieldCommandResult) => (result.ok ? null : result.error);

function done(result: FieldCommandResult): Save {
  if (!result.ok) throw new Error(result.error);
  return result.save;
}

test('a stake line is paid from the stockpile first, finishes on time and gives its builder XP', () => {
  const base = site(stakes(1));
  const stocked = { ...stateOf(base), stockpile: { softwood_beam: 4 } };
  let save: Save = { ...base, battlefields: { meadow: stocked } };
  save = done(buildStructure(save, 'meadow', '0,1', 'stake_line', 'ann'));
  expect(stateOf(save).stockpile).toEqual({});
  expect(save.inventory).toEqual([{ itemId: 'softwood_beam', qty: 4 }]);
  expect(stateOf(pass(save, 39)).tiles['0,1']?.buildingId).toBeNull();
  save = pass(save, 40);
  expect(stateOf(save).tiles['0,1']).toMatchObject({
    buildingId: 'stake_line',
    buildingTier: 1,
    buildingHp: 250,
    fortBonus: 0.08,
    underConstruction: null,
  });
  expect(skillProgress(memberNow('ann'), 'construction')).toMatchObject({ level: 2, xp: 50 });
  expect(newsOf(save).slice(1)).toEqual([
    'ann broke ground on a Stake Line at 0,1 (done day 1.40).',
    'Stake Line completed at 0,1 in Meadow.',
  ]);
});

test('an upgrade needs finer materials and gives half the experience', () => {
  const { stake_line: wall, herb_shed: shed } = BUILDING_DEFS;
  expect(wall && upgradeCosts(wall, 5)).toEqual([
    { itemId: 'titanwood_beam', qty: 6 },
    { itemId: 'titanwood_plank', qty: 4 },
    { itemId: 'white_bronze_nail', qty: 12 },
  ]);
  // Its two kinds of planks reach the same grade.
  expect(shed && upgradeCosts(shed, 5)).toEqual([
    { itemId: 'titanwood_plank', qty: 14 },
    { itemId: 'silver_nail', qty: 16 },
  ]);
  const finer = [
    { itemId: 'hardwood_beam', qty: 6 },
    { itemId: 'hardwood_plank', qty: 4 },
    { itemId: 'copper_nail', qty: 11 },
  ];
  const built = { '0,1': { control: 'player' as const, buildingId: 'stake_line' } };
  let save = fieldSave(built, { ann: '0,0' }, { inventory: finer });
  putMember('ann', { skills: { construction: 1 } });
  expect(errorOf(upgradeBuilding(save, 'meadow', '0,1', 'ann'))).toBe('Missing 1× copper_nail to upgrade.');
  save = done(queueUpgrade(save, 'meadow', '0,1', 'ann'));
  expect(stateOf(save).buildQueue).toHaveLength(1);
  // It starts by itself once the last nail is available.
  save = pass({ ...save, inventory: [...save.inventory.slice(0, 2), { itemId: 'copper_nail', qty: 12 }] }, 1);
  expect(stateOf(save).buildQueue).toEqual([]);
  save = pass(save, 60);
  expect(stateOf(save).tiles['0,1']).toMatchObject({ buildingTier: 2, buildingHp: 375, fortBonus: 0.1 });
  expect(skillProgress(memberNow('ann'), 'construction').xp).toBe(75);
});

test.each<{ ask: [string, string, string]; line: string }>([
  { ask: ['0,1', 'command_post', 'ann'], line: 'That cannot be built.' },
  { ask: ['0,2', 'stake_line', 'ann'], line: 'You can only build on ground you control.' },
  { ask: ['0,0', 'stake_line', 'ann'], line: 'That tile is already built up.' },
  {
    ask: ['0,1', 'stake_line', 'eve'],
    line: 'That builder is not on this battlefield or in the party.',
  },
  { ask: ['0,1', 'palisade_wall', 'ann'], line: 'ann needs construction 10 (has 1).' },
  { ask: ['0,1', 'stake_line', 'ann'], line: 'Missing 6× softwood_beam.' },
])('refused: $line', ({ ask, line }) => {
  putMember('eve');
  const save = site([]);
  const result = buildStructure(save, 'meadow', ...ask);
  expect(errorOf(result)).toBe(line);
  expect(result.save).toBe(save);
});

test('a tile takes one order at a time, and the next tier can wait for the work under way', () => {
  const order = (save: Save) => queueBuild(save, 'meadow', '0,1', 'stake_line', 'ann');
  const upgrade = (save: Save) => queueUpgrade(save, 'meadow', '0,1', 'ann');
  const waiting = done(order(site([])));
  expect([order(waiting), upgrade(waiting)].map(errorOf)).toEqual(
    Array(2).fill('That tile already has an order in the queue.'),
  );
  expect(errorOf(order(done(cancelQueuedBuild(waiting, 'meadow', 'q0'))))).toBeNull();

  const begun = done(order(site(stakes(2))));
  expect(errorOf(order(begun))).toBe('That tile is already busy.');
  const built = pass(done(upgrade(begun)), 40);
  expect(stateOf(built).buildQueue).toMatchObject([{ kind: 'upgrade' }]);
  expect(errorOf(upgrade(built))).toBe('That tile already has an order in the queue.');
  expect(errorOf(order(done(cancelQueuedBuild(built, 'meadow', 'q1'))))).toBe(
    'That tile is already built up.',
  );
});

test('an older save may hold several orders for a tile: the first is carried out, the rest are dropped', () => {
  const order = {
    kind: 'build',
    tileKey: '0,1',
    buildingId: 'stake_line',
    builderInstanceId: 'ann',
  } as const;
  const buildQueue = Array.from({ length: 24 }, (_, i) => ({ ...order, id: `q${i}` }));
  const base = site(stakes(3));
  const full = withField(base, 'meadow', { ...stateOf(base), buildQueue, queueSeq: 24 });
  expect(errorOf(queueBuild(full, 'meadow', '0,0', 'stake_line', 'ann'))).toBe(
    'The construction queue is full.',
  );
  const fewer = done(cancelQueuedBuild(full, 'meadow', 'q2'));
  expect(errorOf(cancelQueuedBuild(fewer, 'meadow', 'q2'))).toBe('That order is no longer queued.');
  const save = pass(pass(fewer, 1), 40);
  expect(stateOf(save)).toMatchObject({ buildQueue: [], tiles: { '0,1': { buildingId: 'stake_line' } } });
  expect(save.inventory[0]).toEqual({ itemId: 'softwood_beam', qty: 12 });
  expect(newsOf(save).at(-1)).toBe('A queued build at 0,1 was dropped — That tile is already built up.');
});

test('the stale event of a lost job does not complete a later job on that tile', () => {
  let save = done(buildStructure(site(stakes(2)), 'meadow', '0,1', 'stake_line', 'ann'));
  const overrun = withTile(stateOf(save), '0,1', { underConstruction: null });
  save = withField({ ...save, worldTick: 120 }, 'meadow', overrun);
  save = done(buildStructure(save, 'meadow', '0,1', 'stake_line', 'ann'));
  save = pass(save, 20);
  expect(stateOf(save).tiles['0,1']).toMatchObject({ buildingId: null, underConstruction: {} });
  expect(stateOf(pass(save, 20)).tiles['0,1']).toMatchObject({ buildingId: 'stake_line' });
});

test('the stockpile goes into the bag at once', () => {
  const base = site(stakes(1));
  const stockpile = { softwood_plank: 6, zinc_nail: 12 };
  const result = collectStockpile(
    { ...base, battlefields: { meadow: { ...stateOf(base), stockpile } } },
    'meadow',
  );
  expect(result.save.inventory.map(({ qty }) => qty)).toEqual([6, 10, 24]);
  expect(newsOf(result.save).at(-1)).toBe('Collected the stockpile: 6× softwood_plank, 12× zinc_nail.');
  expect(errorOf(collectStockpile(result.save, 'meadow'))).toBe('The stockpile is empty.');
});
