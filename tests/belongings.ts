import crafting from '../Data/crafting.json';
import { BUILDING_DEFS } from '../Engine/battlefields';
import { Loader } from '../Engine/datalayer';
import { ItemsData } from '../Engine/itemsdata';
import { own } from '../Engine/own';
import { loadMember } from '../Engine/services/members';
import { TURN_IN_SCENES } from '../Engine/services/turnIns';
import { loadShip } from '../Engine/ships';
import { Sockets } from '../Engine/sockets';
import { ITEM_TYPES, type ItemQty, type ItemTemplate, type Save } from '../Engine/types';

/** The count of every item owned: in the bag, worn by these people, built into these ships, or in their sockets. */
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
    for (const part of Object.values(loadShip(instanceId)?.gear ?? {})) add(Sockets.gearItemId(part));
  }
  return owned;
}

/** Items lost when a summoner falls. */
const OF_SUMMONERS = ['soul_shard', 'healthstone'];

/** Other items that an operation may remove; for example, gear is sold with its gems. */
const TAKES: Readonly<Record<string, readonly string[]>> = {
  addSocket: ['material'],
  buyItem: ['material'],
  advanceScene: ['material', 'quest'],
  chooseSceneOption: ['material', 'quest'],
  sellItem: ['socketable'],
};

/** Whether the operation may remove this item: consumed, given away, handed in or named as an argument. */
export function mayTake(itemId: string, operation: string, told: readonly unknown[], save: Save): boolean {
  const { type, tags, onUse } = own(ItemsData.items, itemId) ?? {};
  if (type === 'ammo' || type === 'consumable' || onUse || tags?.includes('wood')) return true;
  if (OF_SUMMONERS.includes(itemId)) return true;
  const asked = JSON.stringify(told);
  if (asked.includes(`"${itemId}"`)) return true;
  const pieces = save.inventory.filter(({ uid }) => uid !== undefined && asked.includes(uid));
  if (pieces.some((piece) => piece.itemId === itemId || Sockets.gearGems(piece).includes(itemId)))
    return true;
  if (type && TAKES[operation]?.includes(type)) return true;
  // Queued builds take their materials when they start, whatever the party is doing.
  const building = /^bf.*(Build|Upgrade)$/.test(operation);
  const queued = Object.values(save.battlefields ?? {}).some(({ buildQueue }) => buildQueue.length > 0);
  if (type === 'material' && (building || queued)) return true;
  const recipe = operation === 'craftItem' ? own(crafting.recipes, String(told[0])) : undefined;
  if (recipe?.inputs.some((input) => input.itemId === itemId)) return true;
  return Object.keys(save.quests).some((questId) =>
    Loader.load(`templates/quests/${questId}`, 'quest').data?.objectives.some(
      ({ targetItem }) => targetItem === itemId,
    ),
  );
}

/** Items that random play would rarely gather: fuel, snares, building materials, turn-in goods. */
export function usefulGoods(oneOf: <T>(list: readonly T[]) => T | undefined): ItemQty[] {
  const items = Object.values(ItemsData.items);
  const pick = (passes: (item: ItemTemplate) => boolean) => oneOf(items.filter(passes))?.id ?? [];
  const type = oneOf(ITEM_TYPES);
  const tribute = oneOf(TURN_IN_SCENES)?.[2] ?? [];
  const goods = [
    pick((item) => item.type === type),
    pick((item) => item.type === 'socketable'),
    pick((item) => item.type === 'shark_card'),
    pick((item) => item.tags?.includes('wood') === true),
    pick((item) => item.onUse?.type === 'set_trap'),
    tribute,
  ].flat();
  const costs = oneOf(Object.values(BUILDING_DEFS))?.costs ?? [];
  return [...goods.map((itemId) => ({ itemId, qty: 6 })), ...costs];
}
