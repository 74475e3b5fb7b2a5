import { expect, test } from 'vitest';
import { DataStore, Loader } from './datalayer';
import { ItemsData, mergeItemFiles } from './itemsdata';
import type { ItemTemplate } from './types';

const rope: ItemTemplate = { id: 'rope', name: 'Rope', type: 'material', slot: 'none' };

test('files merge in the order of their names', () => {
  const cap: ItemTemplate = { id: 'cap', name: 'Cap', type: 'armor', slot: 'head' };
  const files = { 'materials.json': { items: { rope } }, 'armor.json': { items: { cap } } };
  expect(Object.entries(mergeItemFiles(files))).toEqual([
    ['cap', cap],
    ['rope', rope],
  ]);
});

test.each<{ files: Parameters<typeof mergeItemFiles>[0]; fault: string }>([
  {
    files: { 'junk.json': { items: {} } },
    fault: '[ItemsData] Unknown items file "junk.json" — add it to TYPE_BY_FILE in Engine/itemsdata',
  },
  {
    files: { 'materials.json': { items: { 'Rope!': rope } } },
    fault: '[ItemsData] "Rope!" in materials.json is not a legal item id (must match ^[a-z0-9_]+$)',
  },
  {
    files: { 'armor.json': { items: { rope } } },
    fault: '[ItemsData] "rope" in armor.json has type "material" — expected "armor" (file = item.type)',
  },
  {
    files: {
      'materials.json': { items: { rope } },
      'quest.json': { items: { rope: { ...rope, type: 'quest' as const } } },
    },
    fault: '[ItemsData] Duplicate item id "rope" (second copy in quest.json)',
  },
])('a broken file stops the start: $fault', ({ files, fault }) => {
  expect(() => mergeItemFiles(files)).toThrow(new Error(fault));
});

test('a variant is built on first load and then stored', () => {
  const helm = {
    id: 'test_casque',
    name: 'Casque',
    type: 'armor',
    slot: 'head',
    itemLevel: 20,
    tags: ['randomEnchant'],
  };
  DataStore.write('templates/items/test_casque', helm);
  const key = 'templates/items/test_casque__brute';
  expect(Loader.load(key, 'item').data).toMatchObject({
    name: 'Casque of the Brute',
    statBonuses: { str: 4, con: 4 },
  });
  expect(DataStore.exists(key)).toBe(true);
  expect(Loader.load('templates/items/test_casque__excalibur', 'item').ok).toBe(false);
});

test('ids resolve to items, variants or nothing', () => {
  const base = Object.values(ItemsData.items).find(({ tags }) => tags?.includes('randomEnchant'));
  if (base) {
    const variant = ItemsData.resolve(`${base.id}__sage`);
    expect(variant?.name).toBe(`${base.name} of the Sage`);
    expect(ItemsData.resolve(`${base.id}__sage`)).toBe(variant);
  }
  expect(['', null, 'constructor', 'rope__sage'].map((id) => ItemsData.resolve(id))).toEqual([
    null,
    null,
    null,
    null,
  ]);
});
