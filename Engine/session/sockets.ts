import { Modifiers } from '../datalayer';
import { own } from '../own';
import { plainStack, takeFromStacks } from '../services/bag';
import { changeMember, loadMember } from '../services/members';
import { gearItemId, Sockets } from '../sockets';
import type { CompanionInstance, GearItem, ItemInstance, Save } from '../types';

/** Identifies an item: a unique one in the bag, else one that a member wears, else a plain one in the bag. */
export interface SocketTarget {
  readonly uid?: string | null;
  readonly instanceId?: string | null;
  readonly slot?: string | null;
  readonly itemId?: string | null;
}

type Gems = ItemInstance['gems'];

/** A piece of equipment, wherever it is. */
export interface Piece {
  readonly itemId: string;
  readonly sockets: number;
  /** One element per socket. */
  readonly gems: Gems;
  /** Writes the item back with these sockets. A plain item becomes unique. */
  withGems(save: Save, gems: Gems): Save;
}

export function findPiece(save: Save, target?: SocketTarget | null): Piece | null {
  const { uid, instanceId, slot, itemId } = target ?? {};
  if (uid) return pieceInBag(save, uid);
  if (instanceId && slot) return wornPiece(instanceId, slot);
  return itemId ? plainPiece(save, itemId) : null;
}

function pieceInBag(save: Save, uid: string): Piece | null {
  const entry = save.inventory.find((held): held is ItemInstance => held.uid === uid);
  if (!entry) return null;
  return {
    ...socketsOf(entry),
    withGems: (now, gems) => ({
      ...now,
      inventory: now.inventory.map((held) =>
        held.uid === uid ? { ...entry, sockets: gems.length, gems } : held,
      ),
    }),
  };
}

function wornPiece(instanceId: string, slot: string): Piece | null {
  const worn = wornIn(loadMember(instanceId), slot);
  const itemId = gearItemId(worn);
  if (!worn || itemId === null) return null;
  const unique = typeof worn === 'object' ? worn : null;
  return {
    ...(unique ? socketsOf(unique) : { itemId, sockets: 0, gems: [] }),
    withGems(now, gems) {
      const piece = { itemId, uid: unique?.uid ?? Sockets.newUid(), sockets: gems.length, gems };
      changeMember(instanceId, (member) => ({ ...member, gear: { ...member.gear, [slot]: piece } }));
      return now;
    },
  };
}

function plainPiece(save: Save, itemId: string): Piece | null {
  const stack = plainStack(save.inventory, itemId);
  if (!stack || !(stack.qty >= 1)) return null;
  return {
    itemId,
    sockets: 0,
    gems: [],
    withGems(now, gems) {
      const inventory = takeFromStacks(now.inventory, itemId, 1) ?? now.inventory;
      const piece = { itemId, uid: Sockets.newUid(), sockets: gems.length, gems };
      return Modifiers.addItemInstance({ ...now, inventory }, piece);
    },
  };
}

function wornIn(member: CompanionInstance | null, slot: string): GearItem | null {
  return own<GearItem | null | undefined>(member?.gear ?? {}, slot) ?? null;
}

function socketsOf(piece: Omit<ItemInstance, 'qty'>): Pick<Piece, 'itemId' | 'sockets' | 'gems'> {
  const { itemId, sockets = 0, gems = [] } = piece;
  return { itemId, sockets, gems: Array.from({ length: sockets }, (_, index) => gems[index] ?? null) };
}
