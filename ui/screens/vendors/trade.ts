import type { ShopView } from '../../../Engine/host/api';
import type { ItemType } from '../../../Engine/types';
import { own } from '../../kit/own';
import { labelOf, SLOT_LABELS, WEAPON_TYPE_LABELS } from '../../kit/tips';

export type ShopkeeperView = ShopView['shopkeepers'][string];
export type BuyEntry = ShopkeeperView['inventory'][number];
export type ShipEntry = ShopkeeperView['shipStock'][number];
export type SellEntry = ShopView['sellList'][number];

/** The kinds of goods in the sentence that says what a keeper buys. */
export const BUY_TYPE_NAMES: Readonly<Partial<Record<ItemType, string>>> = {
  weapon: 'weapons',
  armor: 'armor',
  ammo: 'ammunition',
  consumable: 'consumables',
  material: 'materials',
  socketable: 'gems',
  trinket: 'trinkets',
  held: 'off-hands',
  mount: 'mounts',
  pet: 'pets',
  recipe: 'recipes',
  ship_part: 'ship parts',
  shark_card: 'Space Sharks cards',
  artifact: 'artifacts',
};

export const buyTypeName = (type: ItemType): string => own(BUY_TYPE_NAMES, type) ?? type;

/** What a trader takes off every price, in percent: 0.15 for each level of the skill. */
export const discountOf = (tradingLevel: number): string => (Math.round(tradingLevel * 1.5) / 10).toFixed(1);

export interface Purchase {
  /** The party can afford one. */
  readonly affordable: boolean;
  readonly possible: boolean;
  /** How often coin, stock and goods allow it; Infinity when nothing limits it. */
  readonly most: number;
}

export function purchaseOf(entry: BuyEntry, currency: number): Purchase {
  const { buyPrice, barterCost, repLocked, stock, dealLimit } = entry;
  const price = buyPrice ?? 0;
  const goods = barterCost ?? [];
  const affordable = currency >= price;
  const supplied = goods.every(({ have, qty }) => have >= qty);
  return {
    affordable,
    possible: affordable && supplied && !repLocked && stock !== 0,
    most: Math.min(
      stock === -1 ? Number.POSITIVE_INFINITY : stock,
      dealLimit ?? Number.POSITIVE_INFINITY,
      price > 0 ? Math.floor(currency / price) : Number.POSITIVE_INFINITY,
      ...goods.map(({ have, qty }) => Math.floor(have / qty)),
    ),
  };
}

/** What kind of gear a buy entry is, in short words. */
export function gearTags({ slot, weaponType, itemType, tags }: BuyEntry): string[] {
  return [
    slot && slot !== 'none' && labelOf(SLOT_LABELS, slot),
    weaponType && labelOf(WEAPON_TYPE_LABELS, weaponType),
    slot !== 'none' && itemType === 'armor' && !weaponType && armorTag(tags),
  ].filter((tag) => typeof tag === 'string');
}

function armorTag(tags: readonly string[]): string {
  if (tags.includes('shield')) return 'Shield';
  return tags.includes('mail') ? 'Mail' : 'Armor';
}

/** The item types that a keeper buys; all of them when none are listed. */
export function sellable(
  sellList: readonly SellEntry[],
  buyTypes: readonly ItemType[],
): readonly SellEntry[] {
  if (buyTypes.length === 0) return sellList;
  return sellList.filter(({ itemType }) => itemType !== null && buyTypes.includes(itemType));
}
