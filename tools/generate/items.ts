import { writeFileSync } from 'node:fs';
import { settled } from './items/crafted';
import { ITEM_FILES } from './items/files';
import { layout } from './items/layout';
import { nodes } from './items/nodes';
import { recipes } from './items/recipes';

/**
 * Writes what follows from rules: all recipes, all gathering nodes, and in the item files the value
 * of everything that somebody makes and the armor of crafted pieces. Names, other numbers and the
 * prose of the items are authored in `Data/items` and stay as they are.
 *
 *     node tools/run.mjs tools/generate/items.ts
 */

for (const { file, items } of ITEM_FILES) {
  const entries = Object.entries(items).map(([id, item]) => [id, settled(item)]);
  writeFileSync(`Data/items/${file}.json`, layout({ items: Object.fromEntries(entries) }));
}
writeFileSync('Data/crafting.json', layout({ recipes }));
writeFileSync('Data/gathering.json', layout({ nodes }));
