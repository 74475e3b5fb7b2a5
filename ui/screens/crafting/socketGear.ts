import type { InventoryRowView, PartyMemberView, SocketTarget } from '../../../Engine/host/api';
import type { GearItem, ItemTemplate } from '../../../Engine/types';
import { own } from '../../kit/own';
import type { Socketed } from '../../kit/pieces';
import type { ItemCatalog } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';

export const MAX_SOCKETS = 6;
const GEAR: ReadonlySet<ItemTemplate['type']> = new Set<ItemTemplate['type']>([
  'weapon',
  'armor',
  'trinket',
  'held',
]);

/** A piece that can take another socket. */
export interface SocketGear extends Required<Socketed> {
  readonly key: string;
  readonly itemId: string;
  readonly target: SocketTarget;
  readonly name: string;
  readonly quality: ItemTemplate['quality'];
  /** Where it is. */
  readonly owner: string;
}

const inBag = 'In bag';
const PLAIN = { sockets: 0, gems: [] } as const;

/** What the party wears, then what the bag holds. */
export function socketGear(
  party: readonly Pick<PartyMemberView, 'instanceId' | 'name' | 'gear'>[],
  inventory: readonly InventoryRowView[],
  itemCatalog: ItemCatalog,
): SocketGear[] {
  const gear = (itemId: string): ItemTemplate | undefined => {
    const item = own(itemCatalog, itemId);
    return item && GEAR.has(item.type) && item.slot && item.slot !== 'none' && item.slot !== 'ammo'
      ? item
      : undefined;
  };
  const worn = party.flatMap(({ instanceId, name: wearer, gear: slots }) =>
    Object.entries<GearItem | null | undefined>(slots ?? {}).flatMap(([slot, held]): SocketGear[] => {
      const piece = typeof held === 'string' ? { itemId: held, ...PLAIN } : held;
      const item = piece && gear(piece.itemId);
      if (!piece || !item) return [];
      const { sockets = 0, gems = [] } = piece;
      const owner = `${wearer} · ${titleCaseId(slot)}`;
      const { name, quality } = item;
      return [
        {
          key: `eq:${instanceId}:${slot}`,
          itemId: piece.itemId,
          target: { instanceId, slot },
          name,
          quality,
          owner,
          sockets,
          gems,
        },
      ];
    }),
  );
  const carried = inventory.flatMap((row): SocketGear[] => {
    const item = gear(row.itemId);
    if (!item) return [];
    const { itemId, qty } = row;
    const { name, quality } = item;
    if (row.uid !== undefined) {
      const { uid, sockets = 0, gems = [] } = row;
      return [{ key: `uid:${uid}`, itemId, target: { uid }, name, quality, owner: inBag, sockets, gems }];
    }
    const counted = qty > 1 ? `${name} ×${qty}` : name;
    const key = `stack:${itemId}`;
    return [{ key, itemId, target: { itemId }, name: counted, quality, owner: inBag, ...PLAIN }];
  });
  return [...worn, ...carried].filter(({ sockets }) => sockets < MAX_SOCKETS);
}

/** Finds a piece again after work on it. The first socket takes it out of its stack. */
export function findAgain(
  gear: readonly SocketGear[],
  piece: SocketGear,
  before: readonly SocketGear[],
): SocketGear | undefined {
  const drilled = gear.find(
    ({ key, itemId, sockets }) =>
      itemId === piece.itemId && sockets === 1 && !before.some((other) => other.key === key),
  );
  return (piece.key.startsWith('stack:') && drilled) || gear.find(({ key }) => key === piece.key);
}
