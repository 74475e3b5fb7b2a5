import { Loader, Modifiers } from '../datalayer';
import { detail } from '../lines';
import { own } from '../own';
import { takeFromStacks } from '../services/bag';
import { TimeSystem } from '../services/clock';
import { changeMember, loadMember } from '../services/members';
import type { ItemTemplate, Save } from '../types';
import type { Session } from './context';
import { noteForFighter } from './equipment';
import { printRefusal, type Refusal } from './refusal';
import { findPiece, type Piece, type SocketTarget } from './sockets';

/** Socketing gems and enchanting gear slots. */
export function gemOperations(session: Session) {
  return {
    socketGem: (target: SocketTarget | null | undefined, gemId: string, index: number): void =>
      printRefusal(session, socketGem(session, target, gemId, index)),
    removeGem: (target: SocketTarget | null | undefined, index: number): void =>
      printRefusal(session, removeGem(session, target, index)),
    applyEnchant: (target: SocketTarget | null | undefined, enchantId: string): void =>
      printRefusal(session, applyEnchant(session, target, enchantId)),
  };
}

function socketGem(
  session: Session,
  target: SocketTarget | null | undefined,
  gemId: string,
  index: number,
): Refusal {
  const { save, internals } = session;
  const inventory = takeFromStacks(save.inventory, gemId, 1);
  if (!inventory) return "You don't have that gem.";
  if (loadItem(gemId)?.type !== 'socketable') return "That can't be socketed.";
  const piece = findPiece(save, target);
  if (!piece?.sockets) return 'That item has no sockets.';
  const displaced = piece.gems[index];
  if (displaced === undefined) return 'No such socket.';

  let now: Save = { ...save, inventory };
  if (displaced) now = Modifiers.addToInventory(now, displaced);
  session.save = piece.withGems(now, withGem(piece, index, gemId));
  const returned = displaced ? ` (returned ${internals.itemName(displaced)})` : '';
  session.printLine(
    detail(`◆ Socketed ${internals.itemName(gemId)} into ${internals.itemName(piece.itemId)}${returned}.`),
  );
  noteForFighter(session, target?.instanceId);
  internals.bumpStoryCounter('gems_socketed');
  internals.autoSave();
  return null;
}

function removeGem(session: Session, target: SocketTarget | null | undefined, index: number): Refusal {
  const { save, internals } = session;
  const piece = findPiece(save, target);
  if (!piece?.sockets) return 'That item has no sockets.';
  const gemId = piece.gems[index];
  if (!gemId) return 'That socket is empty.';
  session.save = Modifiers.addToInventory(piece.withGems(save, withGem(piece, index, null)), gemId);
  session.printLine(
    detail(`◇ Removed ${internals.itemName(gemId)} from ${internals.itemName(piece.itemId)}.`),
  );
  noteForFighter(session, target?.instanceId);
  internals.autoSave();
  return null;
}

/** It belongs to the member's slot, whatever is worn there; what was there before is lost. */
function applyEnchant(session: Session, target: SocketTarget | null | undefined, enchantId: string): Refusal {
  const { save, internals } = session;
  const { instanceId, slot } = target ?? {};
  if (!instanceId || !slot) return 'No slot chosen.';
  const inventory = takeFromStacks(save.inventory, enchantId, 1);
  if (!inventory) return "You don't have that enchant.";
  const enchant = loadItem(enchantId);
  const isImplant = enchant?.tags?.includes('cybernetic') === true;
  if (!enchant || !(isImplant || enchant.tags?.includes('enchant')))
    return "That isn't an enchant or implant.";
  const member = loadMember(instanceId);
  if (!member) return 'No such character.';

  const previous = own<string | undefined>(member.enchants ?? {}, slot);
  changeMember(instanceId, (now) => ({ ...now, enchants: { ...now.enchants, [slot]: enchantId } }));
  session.save = { ...save, inventory };
  const done = isImplant
    ? `Installed ${enchant.name} into ${member.name}'s ${slot}`
    : `Enchanted ${member.name}'s ${slot} with ${enchant.name}`;
  const replaced = previous ? ` (replaced ${internals.itemName(previous)}, no refund)` : '';
  session.printLine(detail(`✦ ${done}${replaced}.`));
  noteForFighter(session, instanceId);
  internals.bumpStoryCounter(isImplant ? 'implants_installed' : 'enchants_applied');
  session.save = TimeSystem.advanceTime(session.save, TimeSystem.COSTS.craft, 'enchant');
  internals.autoSave();
  return null;
}

const withGem = ({ gems }: Piece, index: number, gemId: string | null) =>
  gems.map((held, place) => (place === index ? gemId : held));

const loadItem = (itemId: string): ItemTemplate | null =>
  Loader.load(`templates/items/${itemId}`, 'item').data;
