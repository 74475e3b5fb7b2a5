import { meetsReputation } from '../reputation';
import type { ChoiceRequirement, ItemCount, Save } from '../types';
import { isGone } from './absence';

/** How many of the item the bag holds in all. */
export function inventoryQty(save: Save, itemId: string): number {
  return save.inventory.reduce((sum, entry) => (entry.itemId === itemId ? sum + (entry.qty ?? 0) : sum), 0);
}

export function hasItems(save: Save, asked: readonly ItemCount[] = []): boolean {
  return asked.every(({ itemId, count = 1 }) => !itemId || inventoryQty(save, itemId) >= count);
}

/** How many full sets the bag holds; at least 1, so check `hasItems` first. */
export function turnInSets(save: Save, asked: readonly ItemCount[] = []): number {
  const sets = asked
    .filter(({ itemId }) => itemId)
    .map(({ itemId, count = 1 }) => Math.floor(inventoryQty(save, itemId) / Math.max(1, count)));
  return sets.length > 0 ? Math.max(1, Math.min(...sets)) : 1;
}

export function meetsChoiceRequirement(save: Save, requirement?: ChoiceRequirement | null): boolean {
  if (!requirement) return true;
  const { companionId, factionId, flag, value = true, items } = requirement;
  if (companionId && isGone(save, companionId)) return false;
  if (factionId && !meetsReputation(save.reputation?.[factionId] ?? 0, requirement)) return false;
  if (flag && (save.flags?.[flag] ?? false) !== value) return false;
  return hasItems(save, items);
}
