import { afterEach, expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { Rng } from '../rng';
import type { ItemTemplate } from '../types';
import { ItemSuffixes } from '.';

const blade: ItemTemplate = {
  id: 'test_blade',
  name: 'Blade',
  type: 'weapon',
  slot: 'mainhand',
  weaponType: 'sword_1h',
  itemLevel: 25,
  tags: ['randomEnchant'],
};

afterEach(() => Rng.restore());

test('the suffixes self-test passes', () => {
  const result = ItemSuffixes.runSuffixTests();
  expect(result.results.filter(({ ok }) => !ok)).toEqual([]);
  expect(ItemSuffixes.reportSuffixTests(result)).toContain('ITEM SUFFIX TESTS: 13/13 passed');
});

test.each([
  { itemLevel: undefined, budget: 1 },
  { itemLevel: 1, budget: 1 },
  { itemLevel: 13, budget: 5 },
  { itemLevel: 25, budget: 11 },
  { itemLevel: 69, budget: 33 },
])('a suffix on an item of level $itemLevel has $budget points', ({ itemLevel, budget }) => {
  expect(ItemSuffixes.greenBudget(itemLevel)).toBe(budget);
});

test.each<[what: string, item: Partial<ItemTemplate>, suffix: string, bonuses: object]>([
  ['a one-handed sword', {}, 'strength', { str: 5 }],
  ['a one-handed sword, paired', {}, 'brute', { str: 2, con: 2 }],
  ['a bow', { weaponType: 'bow' }, 'dexterity', { dex: 3 }],
  ['a staff', { weaponType: 'staff' }, 'intellect', { int: 11 }],
  ['a chest piece', { type: 'armor', slot: 'chest', itemLevel: 69 }, 'brute', { str: 17, con: 17 }],
  ['a relic, which the table leaves out', { type: 'armor', slot: 'relic' }, 'spirit', { spi: 6 }],
  ['the least of items', { itemLevel: 1 }, 'brute', { str: 1, con: 1 }],
])('%s gets its share', (_what, item, suffix, bonuses) => {
  expect(ItemSuffixes.computeStatBonuses({ ...blade, ...item }, suffix)).toEqual(bonuses);
});

test('a variant keeps what the base has, and a suffix wins over the same stat', () => {
  const base: ItemTemplate = { ...blade, quality: 'epic', statBonuses: { str: 9, attackPower: 4 } };
  expect(ItemSuffixes.buildVariant(base, 'strength')).toEqual({
    ...base,
    id: 'test_blade__strength',
    name: 'Blade of Strength',
    statBonuses: { str: 5, attackPower: 4 },
    value: 1,
    tags: ['randomEnchant', 'suffixed', 'suffix_strength'],
  });
});

test('a roll draws once for the chance and once for the suffix, and never for a plain item', () => {
  DataStore.write('templates/items/test_blade', blade);
  DataStore.write('templates/items/test_rope', { ...blade, id: 'test_rope', tags: [] });
  const draws = [0.05, 0, 0.1, 0.09, 0.999];
  Rng.override(() => draws.shift() ?? 0.5);
  expect(ItemSuffixes.maybeApplySuffix('test_rope')).toBe('test_rope');
  expect(ItemSuffixes.maybeApplySuffix('test_nothing')).toBe('test_nothing');
  expect(ItemSuffixes.maybeApplySuffix('test_blade')).toBe('test_blade__strength');
  expect(ItemSuffixes.maybeApplySuffix('test_blade')).toBe('test_blade');
  expect(ItemSuffixes.maybeApplySuffix('test_blade')).toBe('test_blade__survivor');
});

test.each(['__brute', 'test__constructor', 42, null])('%s is not a variant id', (id) => {
  expect(ItemSuffixes.parseVariantId(id)).toBeNull();
});
