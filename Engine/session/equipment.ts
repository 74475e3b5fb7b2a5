/*
 * Moves gear between the bag in the session's save and the gear record of a member. Equipping
 * finds the bag entry, runs the refusal checks, writes the member and then rebuilds the save;
 * unequipping works in the other direction. A refusal comes back as text for printRefusal, and
 * null means success. Refusals come before the first write, so a refused command leaves member and
 * bag as they were. The two sides are changed by separate calls, so a new step has to keep both in
 * balance.
 */
import { Loader } from '../datalayer';
import { ClassDB } from '../equipment';
import { detail } from '../lines';
import { own } from '../own';
import { findEntry, reduceEntry, returnToBag } from '../services/bag';
import { changeMember, loadMember } from '../services/members';
import { canEquipWeaponType } from '../skills';
import { gearItemId } from '../sockets';
import type { CompanionInstance, Gear, GearItem, InventoryEntry, ItemTemplate } from '../types';
import { type Session, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';

/** Equipping and unequipping. Works on any member that loads, in the party or not, alive or down. */
export function equipmentOperations(session: Session) {
  return {
    equipItem: (itemId: string, instanceId?: string | null, uid?: string | null): void =>
      printRefusal(session, equip(session, itemId, instanceId, uid)),
    unequipItem: (instanceId: string, slot: string): void =>
      printRefusal(session, unequip(session, instanceId, slot)),
  };
}

function equip(session: Session, itemId: string, instanceId?: string | null, uid?: string | null): Refusal {
  const { party, inventory } = session.save;
  const entry = findEntry(inventory, itemId, uid);
  // The negated comparison refuses a missing or NaN quantity as well as zero.
  if (!entry || !(entry.qty >= 1)) return "You don't have that.";
  const item = Loader.load(`templates/items/${entry.itemId}`, 'item').data;
  if (!item) return `Unknown item: ${entry.itemId}.`;
  const { slot } = item;
  if (!slot || slot === 'none') return `${item.name} cannot be equipped.`;
  // Without an instance id the first party member wears the item; an empty party leaves this
  // undefined and ends in the next refusal.
  const wearerId = instanceId ?? party[0]?.instanceId;
  if (!wearerId) return 'No companion to equip.';
  const wearer = loadMember(wearerId);
  if (!wearer) return 'Companion not found.';
  const objection = equipRefusal(wearer, item);
  if (objection) return objection;

  // Read from the member as loaded before the write, because the write below replaces what was in
  // the slot.
  const previous = wearer.gear[slot];
  changeMember(wearerId, (member) => ({ ...member, gear: { ...member.gear, [slot]: asWorn(entry) } }));
  // Entries are matched by identity, so a second stack of the same item keeps its count. This
  // needs findEntry to return the very object held in the list.
  const left = inventory.flatMap((held) => (held === entry ? reduceEntry(held, 1) : [held]));
  session.save = returnToBag({ ...session.save, inventory: left }, previous);
  const replaced = previous ? ` (replaced ${gearItemId(previous)})` : '';
  session.printLine(detail(`⚔ Equipped ${item.name} on ${wearer.name}${replaced}.`));
  noteForFighter(session, wearerId);
  session.internals.autoSave();
  return null;
}

function unequip(session: Session, instanceId: string, slot: string): Refusal {
  const wearer = loadMember(instanceId);
  if (!wearer) return 'Companion not found.';
  const worn = own<Gear[keyof Gear]>(wearer.gear, slot);
  if (!worn) return 'Nothing equipped in that slot.';
  changeMember(instanceId, (member) => {
    // The key is dropped rather than set to undefined, so an emptied slot no longer appears in the
    // gear record.
    const left = Object.entries(member.gear).filter(([place]) => place !== slot);
    return { ...member, gear: Object.fromEntries(left) };
  });
  session.save = returnToBag(session.save, worn);
  const itemId = gearItemId(worn);
  const name = itemId === null ? 'item' : session.internals.itemName(itemId);
  session.printLine(detail(`⚔ Unequipped ${name} from ${wearer.name}.`));
  noteForFighter(session, instanceId);
  session.internals.autoSave();
  return null;
}

/** Fighters keep the gear that they began the fight with. */
export function noteForFighter(session: Session, instanceId: string | null | undefined): void {
  const fighters = (session.state === STATES.IN_COMBAT && session.fight?.party) || [];
  const fighter = fighters.find(({ id }) => id === instanceId);
  if (fighter) session.printLine(detail(`⏳ ${fighter.name} is fighting: this counts from the next fight.`));
}

/** The first reason for which this character cannot wear the item. */
function equipRefusal(wearer: CompanionInstance, item: ItemTemplate): string | null {
  const { name, classId, level = 1 } = wearer;
  if (!canEquipWeaponType(wearer, item.weaponType))
    return `${name} lacks the weapon skill to equip ${item.name}.`;
  if (item.armorType && !ClassDB.canWearArmor(classId, item.armorType)) {
    return `${name} cannot wear ${item.name} (armor too heavy for class).`;
  }
  if (!ClassDB.itemAllowedForClass(item, classId)) return `${name}'s class cannot use ${item.name}.`;
  // Level 5 can wear a piece that requires 5 but not one that requires 6; a requirement of 0 or
  // none sets no limit.
  if (item.reqLevel && item.reqLevel > level) {
    return `${name} must be level ${item.reqLevel} to equip ${item.name}.`;
  }
  return null;
}

/**
 * A plain entry is worn as its bare item id. One with a uid becomes a record, so that its sockets
 * and gems stay with the worn piece.
 */
function asWorn(entry: InventoryEntry): GearItem {
  if (entry.uid === undefined) return entry.itemId;
  const { itemId, uid, sockets = 0, gems = [] } = entry;
  return { itemId, uid, sockets, gems };
}
