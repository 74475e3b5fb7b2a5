import { DataStore, Loader } from './datalayer';
import { ItemSuffixes } from './itemsuffixes';
import { own } from './own';
import type { ItemTemplate, ItemType } from './types';

/** Every file of items holds one type of item. */
export const TYPE_BY_FILE: Readonly<Record<string, ItemType>> = {
  'weapons.json': 'weapon',
  'armor.json': 'armor',
  'ammo.json': 'ammo',
  'trinkets.json': 'trinket',
  'held.json': 'held',
  'consumables.json': 'consumable',
  'quest.json': 'quest',
  'materials.json': 'material',
  'recipes.json': 'recipe',
  'socketables.json': 'socketable',
  'mounts.json': 'mount',
  'pets.json': 'pet',
  'shark_card.json': 'shark_card',
  'artifacts.json': 'artifact',
  'ship_part.json': 'ship_part',
};

interface ItemFile {
  readonly items: Readonly<Record<string, ItemTemplate>>;
}

const STORE_PREFIX = 'templates/items/';

/** Merges the files into one table. A broken file stops the start: a game with half its items is worse. */
export function mergeItemFiles(files: Readonly<Record<string, ItemFile>>): Record<string, ItemTemplate> {
  const items: Record<string, ItemTemplate> = {};
  const stop = (fault: string): never => {
    throw new Error(`[ItemsData] ${fault}`);
  };
  for (const [file, { items: entries }] of Object.entries(files).sort(([a], [b]) => (a < b ? -1 : 1))) {
    const type = own(TYPE_BY_FILE, file);
    if (!type) stop(`Unknown items file "${file}" — add it to TYPE_BY_FILE in Engine/itemsdata`);
    for (const [id, item] of Object.entries(entries)) {
      if (typeof item !== 'object' || item === null || Array.isArray(item)) continue;
      if (!/^[a-z0-9_]+$/.test(id))
        stop(`"${id}" in ${file} is not a legal item id (must match ^[a-z0-9_]+$)`);
      if (item.type !== type) {
        stop(`"${id}" in ${file} has type "${item.type}" — expected "${type}" (file = item.type)`);
      }
      if (Object.hasOwn(items, id)) stop(`Duplicate item id "${id}" (second copy in ${file})`);
      items[id] = item;
    }
  }
  return items;
}

const modules = import.meta.glob<ItemFile>('../Data/items/*.json', { eager: true, import: 'default' });
const items = mergeItemFiles(
  Object.fromEntries(
    Object.entries(modules).map(([path, file]) => [path.slice(path.lastIndexOf('/') + 1), file]),
  ),
);

/** Every item; suffix variants are added on first lookup. */
export const ItemsData: {
  readonly items: Readonly<Record<string, ItemTemplate>>;
  resolve(itemId: string | null | undefined): ItemTemplate | null;
} = {
  items,
  resolve(itemId) {
    const known = own(items, itemId);
    if (known) return known;
    const variant = ItemSuffixes.buildVariantForId(itemId, (baseId) => own(items, baseId));
    if (variant) items[variant.id] = variant;
    return variant;
  },
};

Loader.registerMissHandler((key) => {
  if (!key.startsWith(STORE_PREFIX)) return null;
  const id = key.slice(STORE_PREFIX.length);
  const variant = ItemSuffixes.buildVariantForId(
    id,
    (baseId) => DataStore.read(`templates/items/${baseId}`) ?? own(items, baseId),
  );
  if (!variant) return null;
  DataStore.write(key, variant);
  // Use the stored copy: the built one still shares objects with its base.
  return DataStore.read(`templates/items/${id}`);
});
