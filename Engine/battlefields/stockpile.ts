/*
 * Manages a battlefield's shared store of materials, which is a record of item ids and quantities
 * in the field state. Building costs draw on it before the party's bag, and onHand adds up the
 * same two sources for checks made beforehand. Collecting moves the whole store into the bag.
 * States and saves are not modified in place, so callers must keep the ones returned.
 */
import { Modifiers } from '../datalayer';
import { own } from '../own';
import { plainStack, takeFromStacks } from '../services/bag';
import type { BattlefieldState, ItemQty, Save } from '../types';
import { type FieldCommandResult, logField, onField, refusal, withField } from './field';

/** The quantity in the stockpile and the party's bag combined. */
export function onHand({ stockpile }: BattlefieldState, save: Save, itemId: string): number {
  return (own(stockpile, itemId) ?? 0) + (plainStack(save.inventory, itemId)?.qty ?? 0);
}

/** Adds to or takes from the stockpile; entries at 0 are removed. */
export function withStock(state: BattlefieldState, changes: readonly ItemQty[]): BattlefieldState {
  if (changes.length === 0) return state;
  const stock = new Map(Object.entries(state.stockpile));
  // Changes apply in order, so an item listed twice adds up. With 4 in stock, a change of -4
  // removes the entry.
  for (const { itemId, qty } of changes) {
    const left = (stock.get(itemId) ?? 0) + qty;
    if (left > 0) stock.set(itemId, left);
    else stock.delete(itemId);
  }
  return { ...state, stockpile: Object.fromEntries(stock) };
}

/** Pays from the stockpile first, then from the bag. The caller has checked that there is enough. */
export function payMaterials(
  state: BattlefieldState,
  save: Save,
  costs: readonly ItemQty[],
): { readonly state: BattlefieldState; readonly save: Save } {
  let { inventory } = save;
  const spent = costs.map(({ itemId, qty }) => {
    // With a cost of 6 and 4 in stock, 4 come from the stockpile and 2 from the bag. The stock is
    // read from the original state for each cost, so an item must be listed only once.
    const stocked = Math.min(qty, own(state.stockpile, itemId) ?? 0);
    inventory = takeFromStacks(inventory, itemId, qty - stocked) ?? inventory;
    return { itemId, qty: -stocked };
  });
  return { state: withStock(state, spent), save: { ...save, inventory } };
}

export const listItems = (items: readonly ItemQty[]): string =>
  items.map(({ itemId, qty }) => `${qty}× ${itemId}`).join(', ');

/** Works wherever the party is. */
export function collectStockpile(
  save: Save,
  bfId: string,
): FieldCommandResult<{ readonly collected: readonly ItemQty[] }> {
  return onField(save, bfId, ({ state }) => {
    const collected = Object.entries(state.stockpile)
      .filter(([, qty]) => qty > 0)
      .map(([itemId, qty]) => ({ itemId, qty }));
    if (collected.length === 0) return refusal('The stockpile is empty.');
    const carried = collected.reduce(
      (now, { itemId, qty }) => Modifiers.addToInventory(now, itemId, qty),
      save,
    );
    const emptied = logField(
      { ...state, stockpile: {} },
      save,
      `Collected the stockpile: ${listItems(collected)}.`,
    );
    // The field is written into the save that already carries the items; using the old save here
    // would empty the stockpile and lose them.
    return { save: withField(carried, bfId, emptied), collected };
  });
}
