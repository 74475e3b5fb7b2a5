import { expect, test } from 'vitest';
import { resolvePowerBattle } from '../../../Engine/battlefields';
import { neighborsOf } from '../../../Engine/battlefields/grid';
import { Rng } from '../../../Engine/rng';
import { fieldView, gnawers, HELD } from './field.fixture';
import { type ForceMember, musterOrder } from './forces';
import { gridKeys, neighborKeys } from './grid';
import { flashesBetween } from './map/flashes';
import { assaultOdds, powerWinChance } from './odds';
import { classifyReport } from './reports';
import { summarizeField } from './summary';

test('the map and the engine agree on which hexes are adjacent', () => {
  expect(neighborKeys('1,0', 5, 5)).toEqual(['2,1', '2,0', '0,0', '0,1', '1,1']);
  for (const key of gridKeys(4, 5)) {
    expect(neighborKeys(key, 4, 5)).toEqual(neighborsOf(key, { gridCols: 4, gridRows: 5 }));
  }
});

test.each([
  [100, 100, 50, 'Even', 'Moderate losses'],
  [110, 100, 77, 'Likely', 'Moderate losses'],
  [120, 100, 92, 'Certain', 'Moderate losses'],
  [200, 100, 100, 'Certain', 'Light losses'],
  [90, 100, 21, 'Risky', 'Moderate losses'],
  [100, 120, 8, 'Doomed', 'Heavy losses'],
  [0, 0, 50, 'Even', 'Moderate losses'],
])('%i against %i wins %i times in a hundred', (attack, defense, chance, winLabel, casualtyLabel) => {
  const odds = assaultOdds(attack, defense);
  expect(Math.round(odds.winChance * 100)).toBe(chance);
  expect(odds).toMatchObject({ winLabel, casualtyLabel });
});

test('the odds shown are the odds that the engine rolls', () => {
  Rng.setSeed('odds');
  const battles = Array.from({ length: 4000 }, () => resolvePowerBattle(110, 100, 0));
  const won = battles.filter(({ attackerWins }) => attackerWins).length / battles.length;
  expect(won).toBeCloseTo(powerWinChance(110, 100), 1);
});

test.each([
  { mode: 'counterattack', threatKeys: ['1,1', '2,1'] },
  { mode: 'edge_waves', threatKeys: ['0,0', '2,1'] },
] as const)('$mode threatens $threatKeys, and only bare ground is exposed', ({ mode, threatKeys }) => {
  const tiles = { '1,1': HELD, '2,1': HELD, '2,2': gnawers(2) };
  const summary = summarizeField(fieldView(tiles, { ann: '2,1' }, { waveConfig: { mode } }));
  expect(summary).toMatchObject({ playerTiles: 3, enemyTiles: 1, neutralTiles: 5, units: 1, dormant: false });
  expect(summary).toMatchObject({ threatKeys, exposedKeys: ['1,1'] });
});

test('ground that only the fallen hold is exposed', () => {
  const front = { '1,1': HELD, '2,2': gnawers(2) };
  const exposed = (deathState: 'alive' | 'downed') =>
    summarizeField(fieldView(front, { ann: '1,1' }, {}, { deathState })).exposedKeys;
  expect([exposed('alive'), exposed('downed')]).toEqual([[], ['1,1']]);
});

test('no wave threatens a dormant or a cleared field, and an overdue one is due now', () => {
  const calm = { waveEtaDays: null, threatKeys: [], exposedKeys: ['0,0'] };
  expect(summarizeField(fieldView({ '0,1': gnawers(1) }))).toMatchObject({ ...calm, dormant: true });
  const expanded = fieldView({ '0,1': gnawers(1), '2,2': HELD });
  expect(summarizeField({ ...expanded, cleared: true })).toMatchObject({ ...calm, dormant: false });
  expect(summarizeField({ ...expanded, nextWaveTick: 10, nowTick: 30 }).waveEtaDays).toBe(0);
});

test('a hex flashes when it is taken, not when it turns neutral or leaves the fog', () => {
  const before = fieldView({ '1,0': HELD, '1,1': HELD }).tiles;
  const after = fieldView({ '0,1': HELD, '1,0': gnawers(1), '2,2': gnawers(1) }).tiles;
  const flashes = flashesBetween({ ...before, '2,2': { key: '2,2', hidden: true } }, after);
  expect(Object.fromEntries(flashes)).toEqual({ '0,1': 'gain', '1,0': 'loss' });
});

test('the muster lists the fallen first, then the most hurt, then by place', () => {
  const member = (id: string, hp: number, tileKey: string | null, down = false): ForceMember => ({
    id,
    name: id,
    meta: '',
    hp,
    maxHp: 10,
    tileKey,
    down,
  });
  const members = [
    member('e', 10, null),
    member('d', 10, '1,3'),
    member('c', 10, '0,4'),
    member('b', 3, '2,2'),
  ];
  const sorted = [...members, member('a', 10, '4,4', true)].sort(musterOrder);
  expect(sorted.map(({ id }) => id).join('')).toBe('abcde');
});

test.each([
  ['⚔ Assault on 1,1 in Meadow: VICTORY (0 lost), 12c seized.', 'victory'],
  ['🛡 Meadow: the garrison at 1,1 repelled 3× Gnawer.', 'defend'],
  ['Meadow: 3× Gnawer overran 1,1 — the garrison (2) has fallen.', 'loss'],
  ['Meadow: the hoard re-infested 1,1 (3× Gnawer).', 'enemy'],
  ['Sawmill at 1,1 upgraded to tier 2.', 'build'],
  ['Trob Swordsman signed on at the Blades Hall (1,1).', 'recruit'],
  ['Collected the stockpile: 3× Softwood Log.', 'resource'],
  ['⚔ Meadow: 1,1 taken by force of arms.', 'info'],
])('"%s" is a report of the kind %s', (line, kind) => {
  expect(classifyReport(`[Day 1.00] ${line}`)).toMatchObject({ kind, text: `[Day 1.00] ${line}` });
});

test('a report loses its leading symbols, unless it has nothing else', () => {
  expect(['⚔️ 🛡 Held.', '☠'].map((line) => classifyReport(line).text)).toEqual(['Held.', '☠']);
});
