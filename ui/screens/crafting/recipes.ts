import type { CrafterView, RecipeView } from '../../../Engine/host/api';
import { own } from '../../kit/own';
import type { ItemCatalog } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';

/** Armor from head to feet, then weapons from small to ranged. All other categories follow by name. */
export const RECIPE_CATEGORY_ORDER: readonly string[] = [
  'Head',
  'Shoulders',
  'Chest',
  'Wrist',
  'Hands',
  'Waist',
  'Legs',
  'Feet',
  'Shields',
  'Cloaks',
  'Daggers',
  'One-Handed Swords',
  'Two-Handed Swords',
  'One-Handed Axes',
  'Two-Handed Axes',
  'One-Handed Maces',
  'Two-Handed Maces',
  'Polearms',
  'Staves',
  'Wands',
  'Bows',
  'Crossbows',
  'Guns',
  'Thrown',
];

const WEAPON_CATEGORIES: Readonly<Record<string, string>> = {
  dagger: 'Daggers',
  sword_1h: 'One-Handed Swords',
  sword_2h: 'Two-Handed Swords',
  axe_1h: 'One-Handed Axes',
  axe_2h: 'Two-Handed Axes',
  mace_1h: 'One-Handed Maces',
  mace_2h: 'Two-Handed Maces',
  polearm: 'Polearms',
  staff: 'Staves',
  wand: 'Wands',
  bow: 'Bows',
  crossbow: 'Crossbows',
  gun: 'Guns',
  thrown: 'Thrown',
};

const ARMOR_CATEGORIES: Readonly<Record<string, string>> = {
  head: 'Head',
  shoulders: 'Shoulders',
  chest: 'Chest',
  wrist: 'Wrist',
  hands: 'Hands',
  waist: 'Waist',
  legs: 'Legs',
  feet: 'Feet',
  offhand: 'Shields',
  back: 'Cloaks',
};

const TRINKET_CATEGORIES: Readonly<Record<string, string>> = {
  ring: 'Rings',
  neck: 'Pendants',
  trinket: 'Charms',
};

/** A recipe's category, by what it makes. */
export function recipeCategoryOf(
  { output, rewards }: Pick<RecipeView, 'output' | 'rewards'>,
  itemCatalog: ItemCatalog,
): string {
  const made = own(itemCatalog, output?.itemId);
  if (!made) return rewards ? 'Works' : 'Other';
  const { type, slot, weaponType, tags = [] } = made;
  switch (type) {
    case 'weapon':
      return own(WEAPON_CATEGORIES, weaponType) ?? 'Weapons';
    case 'armor':
      return own(ARMOR_CATEGORIES, slot) ?? 'Armor';
    case 'trinket':
      return own(TRINKET_CATEGORIES, slot) ?? 'Jewelry';
    case 'socketable':
      return 'Cut Gems';
    case 'ammo':
      return 'Ammo';
    case 'consumable':
      if (tags.includes('enchant')) return 'Enchants';
      if (tags.includes('alchemy')) return 'Alchemy';
      return tags.includes('food') || tags.includes('drink') ? 'Food' : 'Consumables';
    case 'material':
      return titleCaseId(tags[1]) || 'Materials';
    default:
      return 'Other';
  }
}

export interface RecipeCategory {
  readonly name: string;
  /** The easiest first. */
  readonly recipes: readonly RecipeView[];
}

const byName = new Intl.Collator();

/** The book of one profession. */
export function recipeBook(
  recipes: readonly RecipeView[],
  profession: string,
  itemCatalog: ItemCatalog,
): RecipeCategory[] {
  const categories = new Map<string, RecipeView[]>();
  for (const recipe of recipes) {
    if (recipe.requiredProfession !== profession) continue;
    const name = recipeCategoryOf(recipe, itemCatalog);
    categories.set(name, [...(categories.get(name) ?? []), recipe]);
  }
  const place = (name: string) => {
    const at = RECIPE_CATEGORY_ORDER.indexOf(name);
    return at < 0 ? RECIPE_CATEGORY_ORDER.length : at;
  };
  return [...categories]
    .map(([name, held]) => ({
      name,
      recipes: held.toSorted((a, b) => a.minSkillLevel - b.minSkillLevel || byName.compare(a.name, b.name)),
    }))
    .toSorted((a, b) => place(a.name) - place(b.name) || byName.compare(a.name, b.name));
}

/** How often the materials allow it; a recipe that takes nothing is made once at a time. */
export function craftsPossible({ inputs }: Pick<RecipeView, 'inputs'>): number {
  return inputs.length === 0 ? 1 : Math.min(...inputs.map(({ have, qty }) => Math.floor(have / qty)));
}

export const isDown = ({ deathState }: Pick<CrafterView, 'deathState'>): boolean =>
  (deathState ?? 'alive') !== 'alive';
