/*
 * Lists what can be bought and works out its price on a given floor. A good does not touch the run
 * itself: its apply calls back into the ShopEffects it is handed, so the caller decides what a
 * purchase does. Prices rise in a straight line with depth and are rounded to steps of 25.
 */
import { FLOORS_PER_TIER } from './depth';

export type PickupKind = 'food' | 'treasure' | 'key' | 'cell' | 'mod';
export type PickupIcon = PickupKind | 'plating';

/** What a purchase can do to the crawler. */
export interface ShopEffects {
  heal(amount: number): void;
  addKey(): void;
  addCell(): void;
  addMaxHull(amount: number): void;
  addMod(): void;
}

export interface ShopGood {
  readonly id: string;
  readonly label: string;
  /** Points in the first shop. */
  readonly price: number;
  readonly icon: PickupIcon;
  apply(effects: ShopEffects): void;
}

export const FIRST_SHOP_FLOOR = 6;
const PRICE_RISE_PER_TIER = 0.55;
const VENDING_MARKUP = 1.25;
const PRICE_STEP = 25;

export const SHOP_GOODS: readonly ShopGood[] = [
  { id: 'keycard', label: 'KEYCARD', price: 250, icon: 'key', apply: (shop) => shop.addKey() },
  { id: 'nutripack', label: 'NUTRIPACK +40', price: 300, icon: 'food', apply: (shop) => shop.heal(40) },
  { id: 'cell', label: 'OVERCHARGE CELL', price: 500, icon: 'cell', apply: (shop) => shop.addCell() },
  {
    id: 'plating',
    label: 'HULL PLATING +15',
    price: 800,
    icon: 'plating',
    apply: (shop) => shop.addMaxHull(15),
  },
  { id: 'mod', label: 'GLOVE MOD', price: 900, icon: 'mod', apply: (shop) => shop.addMod() },
];

function roundPrice(points: number): number {
  return Math.round(points / PRICE_STEP) * PRICE_STEP;
}

export function goodPrice(good: ShopGood, floor: number): number {
  // Above the first shop floor, the base price holds.
  const floorsDeeper = Math.max(0, floor - FIRST_SHOP_FLOOR);
  // The cell at 500 costs 775 on floor 11, five floors deeper.
  return roundPrice(good.price * (1 + (PRICE_RISE_PER_TIER * floorsDeeper) / FLOORS_PER_TIER));
}

export function vendingPrice(good: ShopGood, floor: number): number {
  // Marks up the price already rounded, then rounds again: 775 becomes 968.75 and then 975.
  return roundPrice(goodPrice(good, floor) * VENDING_MARKUP);
}
