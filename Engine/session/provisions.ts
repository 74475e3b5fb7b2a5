import crafting from '../../Data/crafting.json';
import { Loader } from '../datalayer';
import { ItemsData } from '../itemsdata';
import { detail } from '../lines';
import { tag } from '../logtags';
import { own } from '../own';
import { takeItems } from '../services/bag';
import { changeMember, livingMembers } from '../services/members';
import type { InventoryEntry, Save } from '../types';
import type { Session, SessionInternals } from './context';

/** Raw ingredients are never auto-eaten: items that are an input of a dish and the output of none. */
const INGREDIENTS = rawIngredients();

const KINDS = {
  eat: {
    itemTag: 'food',
    useType: 'heal',
    current: 'currentHp',
    max: 'maxHp',
    label: 'Auto-Eat',
    lacking: 'cooked food',
    unit: 'HP',
    restored: 'party HP restored',
  },
  drink: {
    itemTag: 'drink',
    useType: 'mana',
    current: 'currentMp',
    max: 'maxMp',
    label: 'Auto-Drink',
    lacking: 'drink',
    unit: 'mana',
    restored: 'party mana restored',
  },
} as const;

type Kind = keyof typeof KINDS;

/** The most servings in one pass; the rest wait for the next. */
const MAX_SERVINGS = 1000;

interface Provision {
  readonly itemId: string;
  readonly amount: number;
  stock: number;
}

interface Guest {
  readonly instanceId: string;
  readonly name: string;
  readonly max: number;
  current: number;
}

export function provisionInternals(session: Session): Pick<SessionInternals, 'autoConsume'> {
  return {
    /** Hands out food or drink one serving at a time, always to the member who needs it most. */
    autoConsume(kind) {
      const { current, label, lacking, unit, restored } = KINDS[kind];
      const guests = guestsAt(session.save, kind);
      if (guests.length === 0) return;
      const provisions = provisionsIn(session.save.inventory, kind);
      const used = new Map<string, number>();
      let hungry: Guest | undefined;
      for (let helping = 0; helping < MAX_SERVINGS; helping++) {
        hungry = neediest(guests);
        const portion = hungry && bestPortion(provisions, hungry.max - hungry.current);
        if (!hungry || !portion) break;
        portion.stock -= 1;
        used.set(portion.itemId, (used.get(portion.itemId) ?? 0) + 1);
        hungry.current = Math.min(hungry.max, hungry.current + portion.amount);
        hungry = undefined;
      }

      if (used.size > 0) {
        for (const guest of guests) {
          changeMember(guest.instanceId, (member) => ({ ...member, [current]: guest.current }));
        }
        const inventory = [...used].reduce<Save['inventory']>(
          (bag, [itemId, count]) => takeItems(bag, itemId, count),
          session.save.inventory,
        );
        session.save = { ...session.save, inventory };
        const menu = [...used].map(([itemId, count]) => `${count}x ${tag('item', itemId)}`).join(', ');
        session.printLine(detail(`${label}: ${menu}${hungry ? '' : ` — ${restored}.`}`));
      }
      if (hungry) {
        const left = `${hungry.name} still at ${hungry.current}/${hungry.max} ${unit}`;
        session.printLine(detail(`${label}: out of ${lacking} — ${left}.`));
      }
    },
  };
}

function rawIngredients(): ReadonlySet<string> {
  const dishes = Object.values(crafting.recipes).filter(
    ({ requiredProfession }) => requiredProfession === 'cooking',
  );
  const cooked = new Set(dishes.map(({ output }) => output?.itemId));
  const inputs = dishes.flatMap((dish) => dish.inputs.map(({ itemId }) => itemId));
  return new Set(inputs.filter((itemId) => !cooked.has(itemId)));
}

function provisionsIn(bag: readonly InventoryEntry[], kind: Kind): Provision[] {
  const { itemTag, useType } = KINDS[kind];
  return bag.flatMap(({ itemId, qty }) => {
    if (kind === 'eat' && INGREDIENTS.has(itemId)) return [];
    // Filter by the item table first, to avoid loading a record for every bag entry.
    if ((own(ItemsData.items, itemId)?.type ?? 'consumable') !== 'consumable') return [];
    const item = Loader.load(`templates/items/${itemId}`, 'item').data;
    const { type, outOfCombatOnly, flat = 0 } = item?.onUse ?? {};
    const fits =
      item?.type === 'consumable' && type === useType && outOfCombatOnly && item.tags?.includes(itemTag);
    return fits && flat > 0 ? [{ itemId, amount: flat, stock: qty }] : [];
  });
}

function guestsAt(save: Save, kind: Kind): Guest[] {
  const { current, max } = KINDS[kind];
  return livingMembers(save)
    .map(({ inst }) => ({
      instanceId: inst.instanceId,
      name: inst.name,
      max: inst[max],
      current: inst[current],
    }))
    .filter((guest) => guest.max > 0 && guest.current < guest.max);
}

function neediest(guests: readonly Guest[]): Guest | undefined {
  const share = ({ current, max }: Guest) => current / max;
  return guests
    .filter(({ current, max }) => current < max)
    .reduce<Guest | undefined>(
      (worst, guest) => (worst && share(worst) <= share(guest) ? worst : guest),
      undefined,
    );
}

/** The largest portion that wastes nothing; if all are too large, the smallest. */
function bestPortion(provisions: readonly Provision[], gap: number): Provision | undefined {
  const left = provisions.filter(({ stock }) => stock > 0);
  const fitting = left.filter(({ amount }) => amount <= gap);
  return fitting.length > 0
    ? fitting.reduce((best, next) => (next.amount > best.amount ? next : best))
    : left.reduce<Provision | undefined>(
        (best, next) => (best && best.amount <= next.amount ? best : next),
        undefined,
      );
}
