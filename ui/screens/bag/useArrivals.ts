import { useCallback, useEffect, useRef, useState } from 'react';
import type { InventoryRowView } from '../../../Engine/host/api';
import { rowKey } from './categories';

export type Quantities = ReadonlyMap<string, number>;

export const quantitiesOf = (inventory: readonly InventoryRowView[]): Quantities =>
  new Map(inventory.map((row) => [rowKey(row), row.qty ?? 1]));

/** The entries that are new or have grown. */
export function arrivals(before: Quantities, now: Quantities): string[] {
  return [...now].filter(([key, qty]) => qty > (before.get(key) ?? 0)).map(([key]) => key);
}

/**
 * Counts the flashes of each entry: one whenever it arrives or grows, and one for each call of `flash`. What
 * is already in the bag when it opens does not flash.
 */
export function useArrivals(inventory: readonly InventoryRowView[]) {
  const [flashes, setFlashes] = useState<Quantities>(new Map());
  const seen = useRef<Quantities>(undefined);

  const flash = useCallback((...keys: readonly string[]) => {
    setFlashes(
      (counts) => new Map([...counts, ...keys.map((key) => [key, (counts.get(key) ?? 0) + 1] as const)]),
    );
  }, []);

  // After rendering: an icon flashes when its signal changes, so a new one must be mounted first.
  useEffect(() => {
    const now = quantitiesOf(inventory);
    const arrived = seen.current ? arrivals(seen.current, now) : [];
    seen.current = now;
    if (arrived.length > 0) flash(...arrived);
  }, [inventory, flash]);

  return { flashes, flash };
}
