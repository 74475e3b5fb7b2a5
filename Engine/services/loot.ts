import { Loader } from '../datalayer';
import { wholeBetween } from '../draws';
import { ItemSuffixes } from '../itemsuffixes';
import { Rng } from '../rng';
import type { ButcheryDrop, CurrencyRange, ItemQty, MobLoot, MobTemplate, Save } from '../types';
import { firstEntryQty } from './bag';

export type ButcheryGain = ItemQty & { readonly type: string };

export interface LootOptions {
  /** The encounter ended peacefully: kill-only drops are skipped. */
  readonly peaceful?: boolean;
}

/** What the creatures leave behind. Quest items drop only as far as the given quests still need them. */
export function rollLoot(
  creatures: readonly Pick<MobTemplate, 'loot'>[],
  activeQuests: readonly string[] = [],
  save?: Pick<Save, 'inventory'>,
  { peaceful = false }: LootOptions = {},
): ItemQty[] {
  const needed = stillNeeded(activeQuests, save?.inventory ?? []);
  return creatures.flatMap(({ loot = [] }) =>
    loot.flatMap((line): ItemQty[] => {
      if (line.questId && !activeQuests.includes(line.questId)) return [];
      if (line.killOnly && peaceful) return [];
      if (!(Rng.random() < (line.chance ?? 0))) return [];

      let qty = lootQty(line);
      const need = line.questId ? needed.get(line.itemId) : undefined;
      if (need !== undefined) {
        qty = Math.min(qty, need);
        needed.set(line.itemId, need - qty);
      }
      if (qty <= 0) return [];
      if (!ItemSuffixes.isEligible(line.itemId)) return [{ itemId: line.itemId, qty }];
      // Each piece rolls for its own suffix.
      return Array.from({ length: qty }, () => ({
        itemId: ItemSuffixes.maybeApplySuffix(line.itemId),
        qty: 1,
      }));
    }),
  );
}

function stillNeeded(questIds: readonly string[], bag: Save['inventory']): Map<string, number> {
  const needed = new Map<string, number>();
  for (const questId of questIds) {
    const quest = Loader.load(`templates/quests/${questId}`, 'quest').data;
    for (const { type, targetItem, count } of quest?.objectives ?? []) {
      if (type !== 'collect' || !targetItem) continue;
      const missing = Math.max(0, count - firstEntryQty(bag, targetItem));
      needed.set(targetItem, (needed.get(targetItem) ?? 0) + missing);
    }
  }
  return needed;
}

function lootQty({ qty, minQty, maxQty }: MobLoot): number {
  if (qty !== undefined) return qty;
  return minQty === undefined ? 1 : wholeBetween(minQty, maxQty ?? minQty);
}

/** The coin that the fallen carried. */
export function rollCurrencyDrop(
  fallen: readonly { readonly currencyDrop?: CurrencyRange | null }[],
): number {
  return fallen.reduce((total, { currencyDrop }) => {
    const min = currencyDrop?.min;
    return min === undefined ? total : total + wholeBetween(min, currencyDrop?.max ?? min);
  }, 0);
}

export function rollButcheryForKill(corpse: {
  readonly butcheryLoot?: readonly ButcheryDrop[];
}): ButcheryGain[] {
  return (corpse.butcheryLoot ?? []).flatMap(({ itemId, chance = 1, qty = 1, minQty, maxQty, type }) => {
    if (!(Rng.random() < chance)) return [];
    const ranged = minQty !== undefined && maxQty !== undefined;
    return [{ itemId, qty: ranged ? wholeBetween(minQty, maxQty) : qty, type: type ?? 'material' }];
  });
}
