import { Loader, Modifiers } from './datalayer';
import { own } from './own';
import { type NumberSource, Rng } from './rng';
import type { ItemTemplate, Save } from './types';

/** The chance of each further socket. */
const SOCKET_CHANCE = 0.2;
const MAX_SOCKETS = 6;
const SOCKETABLE_TYPES: readonly string[] = ['weapon', 'armor', 'trinket', 'held'];

type ItemTable = Readonly<Record<string, Pick<ItemTemplate, 'statBonuses'>>>;

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null;

/** What a gear slot holds: a plain item is its id, a piece with sockets a record. */
export function gearItemId(worn: unknown): string | null {
  const itemId = isRecord(worn) ? worn.itemId : worn;
  return typeof itemId === 'string' ? itemId : null;
}

/** The gems set in a worn piece, without its empty sockets. */
export function gearGems(worn: unknown): string[] {
  const gems = isRecord(worn) && Array.isArray(worn.gems) ? worn.gems : [];
  return gems.filter((gem) => typeof gem === 'string' && gem !== '');
}

/** Adds what an item grants to the bonuses gathered so far. */
export function addStatBonuses(
  sum: Record<string, number>,
  bonuses: Readonly<Record<string, number>> | null | undefined,
): void {
  for (const [key, amount] of Object.entries(bonuses ?? {})) sum[key] = (sum[key] ?? 0) + amount;
}

function gemStatBonuses(gemIds: readonly (string | null)[], items: ItemTable): Record<string, number> {
  const sum: Record<string, number> = {};
  for (const gemId of gemIds) addStatBonuses(sum, own(items, gemId)?.statBonuses);
  return sum;
}

function rollSocketCount(draw: NumberSource = Rng.random): number {
  let sockets = 0;
  while (sockets < MAX_SOCKETS && draw() < SOCKET_CHANCE) sockets++;
  return sockets;
}

function isSocketableEquipment({ type, slot }: Pick<ItemTemplate, 'type' | 'slot'>): boolean {
  return SOCKETABLE_TYPES.includes(type) && slot !== 'none' && slot !== 'ammo';
}

function newUid(): string {
  return `it_${Date.now().toString(36)}_${Rng.random().toString(36).slice(2, 8)}`;
}

/** Adds items to the bag. Each piece of equipment may roll sockets, which makes it unique. */
function grantItem(save: Save, itemId: string, quantity = 1, draw: NumberSource = Rng.random): Save {
  const { data: item } = Loader.load(`templates/items/${itemId}`, 'item');
  if (!item || !isSocketableEquipment(item)) return Modifiers.addToInventory(save, itemId, quantity);

  let granted = save;
  for (let unit = 0; unit < quantity; unit++) {
    const sockets = rollSocketCount(draw);
    const gems = Array.from({ length: sockets }, () => null);
    granted =
      sockets > 0
        ? Modifiers.addItemInstance(granted, { itemId, uid: newUid(), sockets, gems })
        : Modifiers.addToInventory(granted, itemId);
  }
  return granted;
}

export const Sockets = {
  SOCKET_CHANCE,
  MAX_SOCKETS,
  rollSocketCount,
  isSocketableEquipment,
  newUid,
  grantItem,
  gearItemId,
  gearGems,
  gemStatBonuses,
};
