import type { ItemQty, Recipe } from '../../../Engine/types';
import { ITEMS } from './files';
import { xpAt } from './tiers';

/** A recipe before it gets its id. `from` reads "2 zinc_ore + 1 coal". */
export interface Craft {
  readonly id: string;
  readonly profession: string;
  readonly kind: string;
  readonly level: number;
  /** Twice the tier's experience: most weapons, armor for chest and legs, elixirs. */
  readonly hard?: boolean;
  /** Kitchen work has its own experience. */
  readonly xp?: number;
  readonly from: string;
  readonly makes?: number;
  readonly how: string;
}

export function recipe(craft: Craft): Recipe {
  return {
    id: craft.id,
    name:
      craft.id === 'electro_titanium_ingot' ? 'Electro Titanium Ingot' : (ITEMS[craft.id]?.name ?? craft.id),
    _version: 1,
    requiredProfession: craft.profession,
    minSkillLevel: craft.level,
    xp: craft.xp ?? xpAt(craft.level) * (craft.hard ? 2 : 1),
    inputs: craft.from.split(' + ').map(quantity),
    output: { itemId: craft.id, qty: craft.makes ?? 1 },
    tags: [craft.profession, craft.kind],
    description: craft.how,
  };
}

function quantity(text: string): ItemQty {
  const [qty, itemId] = text.split(' ');
  if (!itemId || !Number(qty)) throw new Error(`"${text}" is no quantity of an item`);
  return { itemId, qty: Number(qty) };
}
