import crafting from '../Data/crafting.json';
import { Loader } from '../Engine/datalayer';
import { ItemsData } from '../Engine/itemsdata';
import { own } from '../Engine/own';
import { loadMember } from '../Engine/services/members';
import { Sockets } from '../Engine/sockets';
import type { Save } from '../Engine/types';

/** Every item of the company by its count: in the bag, worn, and set in either. */
export function itemsOwned(save: Save, instanceIds: Iterable<string>): Map<string, number> {
  const owned = new Map<string, number>();
  const add = (itemId: string | null | undefined, qty = 1) => {
    if (itemId) owned.set(itemId, (owned.get(itemId) ?? 0) + qty);
  };
  for (const { itemId, qty, ...piece } of save.inventory) {
    add(itemId, qty);
    for (const gem of Sockets.gearGems(piece)) add(gem);
  }
  for (const instanceId of instanceIds) {
    for (const worn of Object.values(loadMember(instanceId)?.gear ?? {})) {
      add(Sockets.gearItemId(worn));
      for (const gem of Sockets.gearGems(worn)) add(gem);
    }
  }
  return owned;
}

/** What else an operation takes, by rules of its own: a piece is sold with its gems. */
const TAKES: Readonly<Record<string, readonly string[]>> = {
  addSocket: ['material'],
  buyItem: ['material'],
  advanceScene: ['material', 'quest'],
  chooseSceneOption: ['material', 'quest'],
  sellItem: ['socketable'],
};

/** Whether the game may take this item then: used up, given away, handed over, or asked for by name. */
export function mayTake(itemId: string, operation: string, told: readonly unknown[], save: Save): boolean {
  const { type, tags, onUse } = own(ItemsData.items, itemId) ?? {};
  if (type === 'ammo' || type === 'consumable' || onUse || tags?.includes('wood')) return true;
  const asked = JSON.stringify(told);
  if (asked.includes(`"${itemId}"`)) return true;
  if (save.inventory.some((entry) => entry.itemId === itemId && entry.uid && asked.includes(entry.uid)))
    return true;
  if (type && TAKES[operation]?.includes(type)) return true;
  const recipe = operation === 'craftItem' ? own(crafting.recipes, String(told[0])) : undefined;
  if (recipe?.inputs.some((input) => input.itemId === itemId)) return true;
  return Object.keys(save.quests).some((questId) =>
    Loader.load(`templates/quests/${questId}`, 'quest').data?.objectives.some(
      ({ targetItem }) => targetItem === itemId,
    ),
  );
}
