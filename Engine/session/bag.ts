import catalogue from '../../Data/abilities.json';
import { Loader } from '../datalayer';
import { wholeBetween } from '../draws';
import { detail, header } from '../lines';
import { own } from '../own';
import { firstEntryQty, takeItems } from '../services/bag';
import { changeMember, livingMembers } from '../services/members';
import { Currency } from '../services/money';
import type { ActiveBuff, Buff, CompanionInstance, ItemTemplate, ItemUseEffect } from '../types';
import { type ScreenState, type Session, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';

const ID_WIDTH = 26;

/** A member carries at most one buff of each of these. */
const BUFF_FAMILIES = ['elixir', 'flask', 'draught'];

const AROUND_A_FIGHT: readonly ScreenState[] = [STATES.ENCOUNTER, STATES.COMBAT_PENDING, STATES.IN_COMBAT];
/** Effects on member records that the result of a fight would overwrite. */
const CHANGES_FIGHTERS: readonly string[] = ['heal', 'mana', 'buff', 'weapon_buff'];

/** Listing the bag and using its items. */
export function bagOperations(session: Session) {
  return {
    renderBag(): void {
      session.state = STATES.BAG;
      const { currency = 0, inventory } = session.save;
      session.printLine(header('Bag'), detail(`Currency: ${Currency.toString(currency)}`));
      if (inventory.length === 0) session.printLine(detail('(empty)'));
      for (const [index, { itemId, qty }] of inventory.entries()) {
        session.printLine(detail(`${index + 1}. ${itemId.padEnd(ID_WIDTH)} ×${qty}`));
      }
    },

    useItem: (itemId: string, targetId?: string | null): void =>
      printRefusal(session, consumeItem(session, itemId, targetId)),
  };
}

interface Use {
  readonly session: Session;
  readonly item: ItemTemplate;
  readonly effect: ItemUseEffect;
  readonly targetId?: string | null;
}

function consumeItem(session: Session, itemId: string, targetId?: string | null): Refusal {
  if (!(firstEntryQty(session.save.inventory, itemId) >= 1)) return "You don't have that.";
  const item = Loader.load(`templates/items/${itemId}`, 'item').data;
  if (!item?.onUse) return 'No use effect.';
  if (mustWait(item.onUse, session.state)) {
    const later = () => printRefusal(session, consumeItem(session, itemId, targetId));
    session.internals.deferUntilAfterEncounter(`use ${item.name}`, later, true);
    return null;
  }
  if (takeEffect({ session, item, effect: item.onUse, targetId })) {
    const { save } = session;
    session.save = { ...save, inventory: takeItems(save.inventory, itemId, 1) };
  }
  return null;
}

function mustWait({ type, outOfCombatOnly }: ItemUseEffect, state: ScreenState): boolean {
  if (outOfCombatOnly && AROUND_A_FIGHT.includes(state)) return true;
  return state === STATES.IN_COMBAT && CHANGES_FIGHTERS.includes(type);
}

/** False when the item had no effect; it then stays in the bag. */
function takeEffect(use: Use): boolean {
  const { session, item, effect } = use;
  switch (effect.type) {
    case 'heal':
      return refill(use, HEALTH);
    case 'mana':
      return refill(use, MANA);
    case 'currency': {
      const { amount = 0 } = effect;
      session.save = Currency.add(session.save, amount);
      session.printLine(detail(`Opened ${item.name}: +${Currency.toString(amount)}`));
      return true;
    }
    case 'weapon_buff':
      return coatWeapon(use);
    case 'buff':
      return giveBuff(use);
    case 'set_trap':
      return session.internals.setSnare(item);
    default:
      return false;
  }
}

interface Pool {
  readonly current: 'currentHp' | 'currentMp';
  readonly max: 'maxHp' | 'maxMp';
  readonly name: string;
  amount(effect: ItemUseEffect, max: number): number;
  /** Why the item has no effect, on the chosen target or on anyone. */
  idle(name?: string): string;
}

const HEALTH: Pool = {
  current: 'currentHp',
  max: 'maxHp',
  name: 'HP',
  amount({ percent, minFlat, maxFlat, flat = 0 }, max) {
    if (percent !== undefined) return Math.floor((max || 1) * percent);
    return minFlat === undefined ? flat : wholeBetween(minFlat, maxFlat ?? minFlat);
  },
  idle: (name) => `${name ? `${name} is` : 'everyone is'} already at full health.`,
};

const MANA: Pool = {
  current: 'currentMp',
  max: 'maxMp',
  name: 'mana',
  amount: ({ percent, flat = 0 }, max) => (percent === undefined ? flat : Math.floor(max * percent)),
  idle: (name) => (name ? `${name} doesn't need mana.` : 'no one needs mana.'),
};

function refill(use: Use, pool: Pool): boolean {
  const { session, item, effect } = use;
  const candidates = livingCandidates(use).filter((member) => pool === HEALTH || member.maxMp > 0);
  const chosen = candidates.find(({ instanceId }) => instanceId === use.targetId);
  const share = (member: CompanionInstance) => member[pool.current] / (member[pool.max] || 1);
  const neediest = candidates.reduce<CompanionInstance | undefined>(
    (lowest, member) => (lowest && share(lowest) <= share(member) ? lowest : member),
    undefined,
  );
  const one = chosen ?? neediest;
  const targets = effect.target === 'party' ? candidates : one ? [one] : [];

  let helped = false;
  for (const { instanceId, name, [pool.max]: max, [pool.current]: current } of targets) {
    const restored = Math.min(pool.amount(effect, max), max - current);
    if (!(restored > 0)) continue;
    helped = true;
    changeMember(instanceId, (member) => ({ ...member, [pool.current]: member[pool.current] + restored }));
    session.printLine(detail(`Used ${item.name}: restored ${restored} ${pool.name} to ${name}.`));
  }
  return helped || unused(session, `${item.name}: ${pool.idle(chosen?.name)}`);
}

const livingCandidates = ({ session }: Use): CompanionInstance[] =>
  livingMembers(session.save).map(({ inst }) => inst);

/** Always applies to the first living member, whoever was targeted. */
function coatWeapon(use: Use): boolean {
  const { session, item, effect } = use;
  const [bearer] = livingCandidates(use);
  if (!bearer) return unused(session, `No valid target for ${item.name}.`);
  const { buffId = '' } = effect;
  const buff = own(catalogue.buffs, buffId);
  const ticks = ticksOf(buff);
  changeMember(bearer.instanceId, (member) => withBuff(member, buffId, ticks, (id) => id === buffId));
  session.printLine(
    detail(`Applied ${item.name} to ${bearer.name}. (${buff?.name ?? buffId}, ${ticks} ticks)`),
  );
  return true;
}

function giveBuff(use: Use): boolean {
  const { session, item, effect } = use;
  const { buffId = '' } = effect;
  const buff = own(catalogue.buffs, buffId);
  if (!buff) return unused(session, `${item.name} has no effect.`);
  const candidates = livingCandidates(use);
  const one = candidates.find(({ instanceId }) => instanceId === use.targetId) ?? candidates[0];
  const targets = effect.target === 'party' ? candidates : one ? [one] : [];
  if (targets.length === 0) return unused(session, `No valid target for ${item.name}.`);

  const family = familyOf(buff);
  const isReplaced = (id: string) =>
    id === buffId || (family !== undefined && familyOf(own(catalogue.buffs, id)) === family);
  const ticks = ticksOf(buff);
  for (const { instanceId, name } of targets) {
    changeMember(instanceId, (member) => withBuff(member, buffId, ticks, isReplaced));
    session.printLine(detail(`${name} uses ${item.name}. (${buff.name || buffId}, ${ticks} ticks)`));
  }
  return true;
}

function unused(session: Session, why: string): false {
  session.printLine(detail(why));
  return false;
}

const familyOf = (buff: Buff | undefined) => BUFF_FAMILIES.find((family) => buff?.tags?.includes(family));

const ticksOf = (buff: Buff | undefined): number => (typeof buff?.duration === 'number' ? buff.duration : 1);

/** Appends the new buff, removing those that it replaces. */
function withBuff(
  member: CompanionInstance,
  id: string,
  remainingDuration: number,
  isReplaced: (id: string) => boolean,
): CompanionInstance {
  const kept = member.activeBuffs.filter((active) => !isReplaced(idOf(active)));
  return { ...member, activeBuffs: [...kept, { id, remainingDuration }] };
}

const idOf = (active: ActiveBuff): string => (typeof active === 'string' ? active : active.id);
