import { readFileSync, writeFileSync } from 'node:fs';
import type { ItemTemplate } from '../../Engine/types';
import { settled } from './items/crafted';
import { layout } from './items/layout';
import { nodes } from './items/nodes';
import { recipes } from './items/recipes';

/**
 * Writes what follows from rules: all recipes, all gathering nodes, and in the item files the value
 * of everything that somebody makes and the armor of crafted pieces. Names, numbers and prose of the
 * items are authored in `Data/items` and stay as they are.
 *
 *     node tools/run.mjs tools/generate/items.ts
 */

const FILES = [
  'ammo',
  'armor',
  'artifacts',
  'consumables',
  'materials',
  'mounts',
  'pets',
  'quest',
  'shark_card',
  'ship_part',
  'socketables',
  'trinkets',
  'weapons',
];

type Items = Record<string, ItemTemplate>;

const files = FILES.map((file) => {
  const path = `Data/items/${file}.json`;
  const { items }: { items: Items } = JSON.parse(readFileSync(path, 'utf8'));
  return { path, items };
});
const all: Items = Object.assign({}, ...files.map(({ items }) => items));
const book = recipes((itemId) => all[itemId]?.name ?? itemId);

for (const { path, items } of files) {
  const entries = Object.entries(items).map(([id, item]) => [id, settled(item, all, book)]);
  writeFileSync(path, layout({ items: Object.fromEntries(entries) }));
}
writeFileSync('Data/crafting.json', layout({ recipes: book }));
writeFileSync('Data/gathering.json', layout({ nodes }));
