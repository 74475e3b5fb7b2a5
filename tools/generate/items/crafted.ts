import type { ItemTemplate } from '../../../Engine/types';
import { ITEMS } from './files';
import { recipes } from './recipes';

const TIER_ARMOR = { clothing: 10, light: 20, medium: 30, heavy: 40 };
const METAL_ARMOR = { zinc: 0.7, copper: 1, brass: 0.85 };
const SLOT_ARMOR = { head: 1, chest: 1, legs: 1, hands: 0.77, feet: 0.77, waist: 0.77 };

/**
 * The metals of the last walls take salts and stones that are worth a fortune. A tenth of that for every craft would
 * pay better than any fight, so they sell at a loss, except for what is made of ore that nobody can pay for.
 */
const WALL_METALS = /(titanium|titansteel|metametal)_/;
const MADE_OF_ORE = ['electro_titanium_ingot', 'electro_titanium_hand_axe'];

/** What a maker's work is worth: a tenth more than what went into it. Goods made of goods compound. */
function value(itemId: string): number {
  const recipe = recipes[itemId];
  if (!recipe?.output) return ITEMS[itemId]?.value ?? 0;
  const spent = recipe.inputs.reduce((sum, input) => sum + value(input.itemId) * input.qty, 0);
  const atLoss = WALL_METALS.test(itemId) && !MADE_OF_ORE.includes(itemId);
  // Computed in twentieths, so that a half rounds up despite floating-point error.
  return Math.floor(((atLoss ? 18 : 22) * spent + 10 * recipe.output.qty) / (20 * recipe.output.qty));
}

/** Armor of a crafted piece by weight, metal, level and slot; undefined for what follows no rule. */
function craftedArmor(item: ItemTemplate): number | undefined {
  const tier = lookUp(TIER_ARMOR, item.armorType);
  const slot = lookUp(SLOT_ARMOR, item.slot);
  if (!item.tags?.includes('crafted') || tier === undefined || slot === undefined) return undefined;
  const metal = item.tags.map((tag) => lookUp(METAL_ARMOR, tag)).find((factor) => factor !== undefined);
  return Math.floor(tier * (metal ?? 1) * (item.itemLevel ?? 1) * slot + 0.5);
}

function lookUp(table: Readonly<Record<string, number>>, key: string | null | undefined): number | undefined {
  return key && Object.hasOwn(table, key) ? table[key] : undefined;
}

/**
 * Only builders use these, and battlefields yield them day after day. A shop pays half of an item's value, rounded
 * down, so it pays nothing for them.
 */
const BUILDERS_GOODS = /_(beam|block)$/;
const SCRAP = 1;

/** The item with everything that follows from its recipe and its kind; its other fields stay as authored. */
export function settled(item: ItemTemplate): ItemTemplate {
  const armor = craftedArmor(item);
  return {
    ...item,
    ...(armor !== undefined && { statBonuses: { ...item.statBonuses, armor } }),
    ...(Object.hasOwn(recipes, item.id) && { value: BUILDERS_GOODS.test(item.id) ? SCRAP : value(item.id) }),
  };
}
