import type { InventoryRowView } from '../../../Engine/host/api';
import type { GearSlot } from '../../../Engine/types';
import type { ItemCatalog } from '../../kit/tips';

export type SlotId = GearSlot | 'shirt';

/** The order in which a member's gear is listed. */
export const EQUIPMENT_SLOTS: readonly SlotId[] = [
  'head',
  'neck',
  'shoulders',
  'back',
  'chest',
  'shirt',
  'tabard',
  'waist',
  'wrist',
  'hands',
  'feet',
  'legs',
  'ring',
  'trinket',
  'mainhand',
  'offhand',
  'ranged',
  'ammo',
];
export const LOADOUT_SLOTS: readonly SlotId[] = ['mount', 'pet'];

/** Relics have a row as soon as the world holds one. */
export function equipmentSlots(itemCatalog: ItemCatalog): readonly SlotId[] {
  const relics = Object.values(itemCatalog).some(({ slot }) => slot === 'relic');
  return relics ? [...EQUIPMENT_SLOTS, 'relic'] : EQUIPMENT_SLOTS;
}

/** What the bag offers for a slot of this member. */
export function candidatesFor(
  slot: SlotId,
  instanceId: string,
  inventory: readonly InventoryRowView[],
): readonly InventoryRowView[] {
  return inventory.filter(
    (row) =>
      row.slot === slot &&
      row.qty > 0 &&
      (row.equippableBy?.find((check) => check.instanceId === instanceId)?.ok ?? true),
  );
}
