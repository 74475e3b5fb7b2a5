import type { InventoryRowView, PartyMemberView, SocketTarget } from '../../../Engine/host/api';
import type { GearItem, ItemInstance } from '../../../Engine/types';
import { own } from '../../kit/own';

export type Piece = Pick<ItemInstance, 'itemId' | 'sockets' | 'gems'>;

/** The item that a card works on: a unique one in the bag, or what a member wears. None when it is gone. */
export function pieceOf(
  { uid, instanceId, slot }: SocketTarget,
  inventory: readonly InventoryRowView[],
  party: readonly Pick<PartyMemberView, 'instanceId' | 'gear'>[],
): Piece | undefined {
  if (uid) {
    const row = inventory.find((held) => held.uid === uid);
    return row?.uid === undefined ? undefined : socketsOf(row);
  }
  const gear: Readonly<Record<string, GearItem | null>> =
    party.find((member) => member.instanceId === instanceId)?.gear ?? {};
  const worn = own(gear, slot);
  if (!worn) return undefined;
  return typeof worn === 'string' ? { itemId: worn, sockets: 0, gems: [] } : socketsOf(worn);
}

const socketsOf = ({ itemId, sockets = 0, gems = [] }: Omit<ItemInstance, 'qty'>): Piece => ({
  itemId,
  sockets,
  gems,
});
