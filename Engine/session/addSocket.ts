import { Loader } from '../datalayer';
import { detail } from '../lines';
import { plainStack, takeFromStacks, takeWhere } from '../services/bag';
import { TimeSystem } from '../services/clock';
import { grantPartySkillXp } from '../services/skillGains';
import { Sockets } from '../sockets';
import type { InventoryEntry, Save } from '../types';
import type { Session } from './context';
import { chooseCrafter } from './crafters';
import { printRefusal, type Refusal } from './refusal';
import { findPiece, type Piece, type SocketTarget } from './sockets';

/** The cost of another socket by item level: a tier of crushed gems, a wire and a jewelcrafting level. */
const SOCKET_BANDS = [
  { max: 12, gemTier: 'flawed', wire: 'copper_wire', jc: 1 },
  { max: 24, gemTier: 'common', wire: 'bronze_wire', jc: 15 },
  { max: 36, gemTier: 'fine', wire: 'bloomery_iron_wire', jc: 25 },
  { max: 48, gemTier: 'superior', wire: 'carbonized_steel_wire', jc: 37 },
  { max: 60, gemTier: 'masterwork', wire: 'industrial_steel_wire', jc: 49 },
  { max: 72, gemTier: 'masterwork', wire: 'alpha_beta_titanium_wire', jc: 61 },
] as const;
const TOP_BAND = { gemTier: 'perfect', wire: 'electro_metametal_wire', jc: 73 } as const;

interface Work {
  readonly itemName: string;
  readonly curSockets: number;
  readonly maxSockets: number;
  readonly itemLevel: number;
  readonly crushedTier: string;
  readonly crushedNeeded: number;
  readonly haveCrushed: number;
  readonly wire: string;
  readonly wireNeeded: number;
  readonly haveWire: number;
  readonly jcLevel: number;
  readonly crafterLevel: number;
  readonly crafterId: string | null;
  readonly crafterName: string | null;
}

export type AddSocketInfo =
  | { readonly canAdd: false; readonly reason: 'no_target' | 'not_socketable' | 'max_sockets' }
  | (Work & { readonly canAdd: false; readonly reason: 'jc_level' | 'materials' })
  | (Work & { readonly canAdd: true; readonly reason: null });

const REFUSALS = {
  max_sockets: `That item already has the maximum ${Sockets.MAX_SOCKETS} sockets.`,
  not_socketable: "That item can't be socketed.",
  no_target: 'No such item.',
} as const;

/** A jewelcrafter adds one more socket to a piece of equipment. */
export function socketOperations(session: Session) {
  return {
    addSocket: (target: SocketTarget | null | undefined, crafterId?: string | null): void =>
      printRefusal(session, addSocket(session, target, crafterId)),
    getAddSocketInfo: (target: SocketTarget | null | undefined, crafterId?: string | null): AddSocketInfo =>
      assess(session.save, findPiece(session.save, target), crafterId),
  };
}

function assess(save: Save, piece: Piece | null, crafterId?: string | null): AddSocketInfo {
  if (!piece) return { canAdd: false, reason: 'no_target' };
  const item = Loader.load(`templates/items/${piece.itemId}`, 'item').data;
  if (!item || !Sockets.isSocketableEquipment(item)) return { canAdd: false, reason: 'not_socketable' };
  const curSockets = piece.sockets;
  if (curSockets >= Sockets.MAX_SOCKETS) return { canAdd: false, reason: 'max_sockets' };

  const itemLevel = item.reqLevel ?? item.itemLevel ?? 1;
  const { gemTier, wire, jc } = SOCKET_BANDS.find(({ max }) => itemLevel <= max) ?? TOP_BAND;
  const crafter = chooseCrafter(save, 'jewelcrafting', crafterId);
  const crushed = save.inventory.filter(isCrushed(gemTier));
  const work: Work = {
    itemName: item.name,
    curSockets,
    maxSockets: Sockets.MAX_SOCKETS,
    itemLevel,
    crushedTier: gemTier,
    crushedNeeded: 2 * (curSockets + 1),
    haveCrushed: crushed.reduce((sum, { qty }) => sum + qty, 0),
    wire,
    wireNeeded: curSockets + 1,
    haveWire: plainStack(save.inventory, wire)?.qty ?? 0,
    jcLevel: jc,
    crafterLevel: crafter?.level ?? 0,
    crafterId: crafter?.member.instanceId ?? null,
    crafterName: crafter?.member.name ?? null,
  };
  if (work.crafterLevel < jc) return { ...work, canAdd: false, reason: 'jc_level' };
  const supplied = work.haveCrushed >= work.crushedNeeded && work.haveWire >= work.wireNeeded;
  return supplied ? { ...work, canAdd: true, reason: null } : { ...work, canAdd: false, reason: 'materials' };
}

/** Any crushed gem of the tier will do, such as "crushed_flawed_ruby". */
const isCrushed = (tier: string) => (entry: InventoryEntry) => {
  const [form, ofTier] = entry.itemId.split('_');
  return form === 'crushed' && ofTier === tier && entry.uid === undefined;
};

function addSocket(
  session: Session,
  target: SocketTarget | null | undefined,
  crafterId?: string | null,
): Refusal {
  const { save, internals } = session;
  const piece = findPiece(save, target);
  const work = assess(save, piece, crafterId);
  if (!piece) return REFUSALS.no_target;
  if (!('jcLevel' in work)) return REFUSALS[work.reason];
  const { jcLevel, crafterLevel, crafterName, crushedTier, crushedNeeded, wire, wireNeeded } = work;
  if (work.reason === 'jc_level' || work.crafterId === null) {
    const who = crafterName === null ? 'no jewelcrafter available' : `${crafterName} has ${crafterLevel}`;
    return `Adding a socket to this needs jewelcrafting ${jcLevel} (${who}).`;
  }
  if (work.haveCrushed < crushedNeeded) {
    return `Need ${crushedNeeded}x ${crushedTier} crushed gems (have ${work.haveCrushed}).`;
  }
  const withoutWire = takeFromStacks(save.inventory, wire, wireNeeded);
  if (work.haveWire < wireNeeded || !withoutWire) {
    return `Need ${wireNeeded}x ${wire} (have ${work.haveWire}).`;
  }

  const inventory = takeWhere(withoutWire, isCrushed(crushedTier), crushedNeeded);
  const xp = jcLevel * 40 + work.curSockets * 50;
  const crafted = piece.withGems({ ...save, inventory }, [...piece.gems, null]);
  session.save = grantPartySkillXp(crafted, 'jewelcrafting', xp, work.crafterId);
  const count = `${work.curSockets + 1}/${Sockets.MAX_SOCKETS}`;
  session.printLine(
    detail(`◆ ${crafterName} added socket ${count} to ${work.itemName}.  (+${xp} jewelcrafting xp)`),
  );
  session.save = TimeSystem.advanceTime(session.save, TimeSystem.COSTS.craft, 'socket');
  internals.autoSave();
  return null;
}
