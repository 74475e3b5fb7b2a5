import { Loader } from '../datalayer';
import { detail } from '../lines';
import { takeItems } from '../services/bag';
import type { ItemTemplate, PlayerAction } from '../types';
import type { Session } from './context';

type ItemOrder = Extract<PlayerAction, { type: 'use_item' }>;

/** The item effects that are usable in combat. */
const FIGHT_USES: readonly string[] = ['heal', 'mana', 'weapon_buff'];

/**
 * Takes the ordered items out of the bag before the turn, dropping orders that it cannot cover. A fighter
 * uses one item per turn, so only its first order is charged.
 */
export function payForItems(session: Session, actions: readonly PlayerAction[]): PlayerAction[] {
  const served = new Set<string>();
  return actions.flatMap((order): PlayerAction[] => {
    if (!('type' in order)) return [order];
    const itemDef = usableItem(session, order);
    if (!itemDef || served.has(order.actorId)) return [];
    served.add(order.actorId);
    session.save = { ...session.save, inventory: takeItems(session.save.inventory, order.itemId, 1) };
    return [{ ...order, itemDef }];
  });
}

function usableItem(session: Session, { itemId }: ItemOrder): ItemTemplate | null {
  const refuse = (reason: string) => {
    session.printLine(detail(reason));
    return null;
  };
  const held = session.save.inventory.some((entry) => entry.itemId === itemId && entry.qty >= 1);
  if (!held) return refuse(`You don't have ${itemId}.`);
  const item = Loader.load(`templates/items/${itemId}`, 'item').data;
  if (!item?.onUse) return refuse(`${itemId} has no use effect.`);
  if (item.onUse.outOfCombatOnly || !FIGHT_USES.includes(item.onUse.type)) {
    return refuse(`${item.name} cannot be used in combat.`);
  }
  return item;
}
