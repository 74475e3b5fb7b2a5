import { expect, test } from 'vitest';
import type { InventoryRowView } from '../../../Engine/host/api';
import type { ItemTemplate } from '../../../Engine/types';
import { bagIconFor } from '../../kit/itemIcons';
import { bagCategoryOf, groupBag } from './categories';
import { arrivals, quantitiesOf } from './useArrivals';

const item = (change: Partial<ItemTemplate>): ItemTemplate => ({
  id: 'thing',
  name: 'Thing',
  type: 'material',
  slot: 'none',
  ...change,
});

test.each<[Partial<ItemTemplate>, string, string]>([
  [{ type: 'material', tags: ['material', 'gem'] }, 'Gems', 'gem'],
  [{ type: 'material', tags: ['material', 'gem_dust'] }, 'Gems', 'dust'],
  [{ type: 'material', tags: ['gem', 'ore'] }, 'Materials', 'ore'],
  [{ type: 'material', tags: ['material', 'constructor'] }, 'Materials', 'stone'],
  [{ type: 'consumable', tags: ['food', 'enchant'] }, 'Enchants', 'food'],
  [{ type: 'consumable' }, 'Consumables', 'alchemy'],
  [{ type: 'weapon', weaponType: 'crossbow' }, 'Weapons', 'bow'],
  [{ type: 'weapon', weaponType: 'fist' }, 'Weapons', 'sword'],
  [{ type: 'armor' }, 'Armor', 'shield'],
  [{ type: 'trinket', slot: 'neck' }, 'Jewelry', 'amulet'],
  [{ type: 'held', slot: 'offhand' }, 'Other', 'crate'],
])('%o is listed under %s as %s', (change, category, icon) => {
  const template = item(change);
  expect([bagCategoryOf({}, template), bagIconFor({}, template)]).toEqual([category, icon]);
});

test('an item that no catalog knows yet is sorted by its bag entry', () => {
  const row = { itemType: 'armor', slot: 'feet' } as const;
  expect([bagCategoryOf(row, undefined), bagIconFor(row, undefined)]).toEqual(['Armor', 'boots']);
  expect([bagCategoryOf({}, undefined), bagIconFor({}, undefined)]).toEqual(['Other', 'crate']);
});

test('the bag shows what it holds by kind, and each kind by name', () => {
  const inventory: InventoryRowView[] = [
    { itemId: 'zinc_ore', qty: 40, itemType: 'material' },
    { itemId: 'rope', qty: 1 },
    { itemId: 'arsenic_ore', qty: 40, itemType: 'material' },
    { itemId: 'axe', qty: 1, uid: 'a', sockets: 1, gems: [null], itemType: 'weapon' },
  ];
  expect(
    groupBag(inventory, {}).map(({ category, rows }) => [category, rows.map((row) => row.itemId)]),
  ).toEqual([
    ['Weapons', ['axe']],
    ['Materials', ['arsenic_ore', 'zinc_ore']],
    ['Other', ['rope']],
  ]);
});

test('what is new or has grown has arrived; what was sold or used has not', () => {
  const bag = (...rows: [string, number][]) => quantitiesOf(rows.map(([itemId, qty]) => ({ itemId, qty })));
  expect(
    arrivals(bag(['ore', 2], ['hide', 5], ['rope', 1]), bag(['ore', 4], ['hide', 4], ['gem', 1])),
  ).toEqual(['ore', 'gem']);
});
