import { Modifiers } from '../datalayer';
import { Rng } from '../rng';
import type { ItemDrop, ItemQty, Save } from '../types';

/** Rolls the drop list that many times and sums the results, in order of first drop. */
export function rollDrops(drops: readonly ItemDrop[] = [], rolls = 1): ItemQty[] {
  const found = new Map<string, number>();
  for (let roll = 0; roll < rolls; roll++) {
    for (const { itemId, qty, chance } of drops) {
      if (Rng.random() < chance) found.set(itemId, (found.get(itemId) ?? 0) + qty);
    }
  }
  return [...found].map(([itemId, qty]) => ({ itemId, qty }));
}

export const packItems = (save: Save, items: readonly ItemQty[]): Save =>
  items.reduce((now, { itemId, qty }) => Modifiers.addToInventory(now, itemId, qty), save);

/** "2x iron_ore, 1x coal", with the given id formatter. */
export const listItems = (items: readonly ItemQty[], write = (itemId: string) => itemId): string =>
  items.map(({ itemId, qty }) => `${qty}x ${write(itemId)}`).join(', ');
