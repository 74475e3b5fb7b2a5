import { ClassDB } from '../equipment';
import { ItemsData } from '../itemsdata';
import { canEquipWeaponType } from '../skills';
import type { InventoryEntry, ItemTemplate } from '../types';
import type { EquipCheck, InventoryRowView, PartyMemberView } from './views';

const WORN_TYPES: readonly ItemTemplate['type'][] = ['weapon', 'armor', 'mount', 'pet', 'trinket'];

interface Judged {
  readonly party: readonly PartyMemberView[];
  readonly row: InventoryRowView;
}

/**
 * Bags get long and change one entry at a time, so a row is cached while its entry and the party are
 * unchanged.
 */
const known = new WeakMap<InventoryEntry, Judged>();

/** A bag entry with its item's details and, for gear, who can equip it. */
export function bagRow(entry: InventoryEntry, party: readonly PartyMemberView[]): InventoryRowView {
  const judged = known.get(entry);
  const isSameParty =
    judged?.party.length === party.length && party.every((member, place) => member === judged.party[place]);
  if (judged && isSameParty) return judged.row;
  const row = judge(entry, party);
  known.set(entry, { party, row });
  return row;
}

function judge(entry: InventoryEntry, party: readonly PartyMemberView[]): InventoryRowView {
  const item = ItemsData.resolve(entry.itemId);
  if (!item) return entry;
  const { type: itemType, slot, quality } = item;
  const row = { ...entry, itemType, slot, quality };
  return slot && WORN_TYPES.includes(itemType)
    ? { ...row, equippableBy: party.map((member) => equipCheck(item, member)) }
    : row;
}

function equipCheck(item: ItemTemplate, member: PartyMemberView): EquipCheck {
  const { instanceId, name } = member;
  const reason = objection(item, member);
  return reason ? { instanceId, name, ok: false, reason } : { instanceId, name, ok: true };
}

function objection(item: ItemTemplate, member: PartyMemberView): EquipCheck['reason'] {
  const { classId = '' } = member;
  if (item.weaponType && !canEquipWeaponType(member, item.weaponType)) return 'lacks weapon skill';
  if (item.armorType && !ClassDB.canWearArmor(classId, item.armorType)) return 'armor too heavy';
  return ClassDB.itemAllowedForClass(item, classId) ? undefined : 'class restricted';
}
