import { Modifiers } from '../datalayer';
import type { GearItem, InventoryEntry, ItemStack, Save } from '../types';

type Bag = readonly InventoryEntry[];

/** The quantity in the item's first bag entry, which is what quests and barter count. */
export function firstEntryQty(bag: Bag, itemId: string): number {
  return bag.find((entry) => entry.itemId === itemId)?.qty ?? 0;
}

/** The entry with that unique id; without an id, a plain stack of the item, else its first entry. */
export function findEntry(bag: Bag, itemId: string, uid?: string | null): InventoryEntry | undefined {
  if (uid) return bag.find((entry) => entry.uid === uid);
  return plainStack(bag, itemId) ?? bag.find((entry) => entry.itemId === itemId);
}

export function plainStack(bag: Bag, itemId: string): ItemStack | undefined {
  return bag.find((entry): entry is ItemStack => entry.itemId === itemId && entry.uid === undefined);
}

/** Takes that many of the item in all, from the front of the bag; emptied entries leave it. */
export function takeItems(bag: Bag, itemId: string, count: number): InventoryEntry[] {
  return takeWhere(bag, (entry) => entry.itemId === itemId, count);
}

/** The same, from plain stacks only; null when they hold too few. */
export function takeFromStacks(bag: Bag, itemId: string, count: number): InventoryEntry[] | null {
  const isStack = (entry: InventoryEntry) => entry.itemId === itemId && entry.uid === undefined;
  const held = bag.filter(isStack).reduce((sum, { qty }) => sum + qty, 0);
  return held >= count ? takeWhere(bag, isStack, count) : null;
}

/** Takes that many from the matching entries, from the front of the bag. */
export function takeWhere(
  bag: Bag,
  passes: (entry: InventoryEntry) => boolean,
  count: number,
): InventoryEntry[] {
  let left = count;
  return bag.flatMap((entry) => {
    if (left <= 0 || !passes(entry)) return [entry];
    const taken = Math.min(left, entry.qty);
    left -= taken;
    return reduceEntry(entry, taken);
  });
}

/** The entry with that many fewer, or nothing. An item with sockets is removed whole. */
export function reduceEntry(entry: InventoryEntry, count: number): InventoryEntry[] {
  const qty = entry.qty - count;
  return qty > 0 && entry.uid === undefined ? [{ ...entry, qty }] : [];
}

/** Puts back what was worn, with its gems. */
export function returnToBag(save: Save, worn: GearItem | null | undefined): Save {
  if (worn && typeof worn === 'object') return Modifiers.addItemInstance(save, worn);
  return worn ? Modifiers.addToInventory(save, worn) : save;
}
