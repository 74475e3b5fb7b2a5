import type { InventoryRowView } from '../../../Engine/host/api';
import type { ItemTemplate, ItemType } from '../../../Engine/types';
import type { IconName } from '../../kit/icons';
import { own } from '../../kit/own';
import type { ItemCatalog } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';

/** What the bag is sorted into, in the order in which it is shown. */
export const BAG_CATEGORIES = [
  'Weapons',
  'Armor',
  'Jewelry',
  'Mounts & Pets',
  'Consumables',
  'Enchants',
  'Ammo',
  'Gems',
  'Materials',
  'Quest Items',
  'Artifacts',
  'Ship Parts',
  'Cards',
  'Other',
] as const;

export type BagCategory = (typeof BAG_CATEGORIES)[number];

export const BAG_CATEGORY_ICONS: Readonly<Record<BagCategory, IconName>> = {
  Weapons: 'swords',
  Armor: 'shield',
  Jewelry: 'ring',
  'Mounts & Pets': 'mount',
  Consumables: 'food',
  Enchants: 'scroll',
  Ammo: 'ammo',
  Gems: 'gem',
  Materials: 'ingot',
  'Quest Items': 'quest',
  Artifacts: 'artifact',
  'Ship Parts': 'shippart',
  Cards: 'card',
  Other: 'crate',
};

/** Consumables and materials are told apart by their tags. */
const CATEGORY_OF_TYPE: Readonly<Partial<Record<ItemType, BagCategory>>> = {
  weapon: 'Weapons',
  armor: 'Armor',
  trinket: 'Jewelry',
  mount: 'Mounts & Pets',
  pet: 'Mounts & Pets',
  ammo: 'Ammo',
  socketable: 'Gems',
  quest: 'Quest Items',
  artifact: 'Artifacts',
  ship_part: 'Ship Parts',
  shark_card: 'Cards',
};

export function bagCategoryOf(
  row: Pick<InventoryRowView, 'itemType'>,
  template: ItemTemplate | undefined,
): BagCategory {
  const type = template?.type ?? row.itemType;
  const tags = template?.tags ?? [];
  if (type === 'consumable') return tags.includes('enchant') ? 'Enchants' : 'Consumables';
  if (type === 'material') return tags[1] === 'gem' || tags[1] === 'gem_dust' ? 'Gems' : 'Materials';
  return (type && CATEGORY_OF_TYPE[type]) ?? 'Other';
}

/** Bag entries have no names of their own: "zinc_ore" is shown as "Zinc Ore". */
export function itemDisplayName({
  itemId,
  name,
}: {
  readonly itemId: string;
  readonly name?: string;
}): string {
  return name || titleCaseId(itemId);
}

/** A stable key for a bag entry. */
export const rowKey = ({ uid, itemId }: Pick<InventoryRowView, 'uid' | 'itemId'>): string => uid ?? itemId;

export interface BagGroup {
  readonly category: BagCategory;
  readonly rows: readonly InventoryRowView[];
}

/** The non-empty categories, each sorted by name. */
export function groupBag(inventory: readonly InventoryRowView[], catalog: ItemCatalog): BagGroup[] {
  const byName = new Intl.Collator();
  const named = inventory
    .map((row) => ({
      row,
      name: itemDisplayName(row),
      category: bagCategoryOf(row, own(catalog, row.itemId)),
    }))
    .toSorted((a, b) => byName.compare(a.name, b.name));
  return BAG_CATEGORIES.map((category) => ({
    category,
    rows: named.filter((one) => one.category === category).map(({ row }) => row),
  })).filter(({ rows }) => rows.length > 0);
}
