import type { InventoryEntry } from '../types';

type Bag = readonly InventoryEntry[];

/** What the first entry of the item holds: the count by which quests and barter go. */
export function firstEntryQty(bag: Bag, itemId: string): number {
  return bag.find((entry) => entry.itemId === itemId)?.qty ?? 0;
}

/** Takes that many of the item in all, from the front of the bag; emptied entries leave it. */
export function takeItems(bag: Bag, itemId: string, count: number): InventoryEntry[] {
  let left = count;
  return bag.flatMap((entry) => {
    if (entry.itemId !== itemId || left <= 0) return [entry];
    const taken = Math.min(left, entry.qty);
    left -= taken;
    return lessenEntry(entry, taken);
  });
}

/** The entry with that many fewer, or nothing. A piece with sockets is one: it goes whole. */
export function lessenEntry(entry: InventoryEntry, count: number): InventoryEntry[] {
  const qty = entry.qty - count;
  return qty > 0 && entry.uid === undefined ? [{ ...entry, qty }] : [];
}
