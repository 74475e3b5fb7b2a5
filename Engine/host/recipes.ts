import crafting from '../../Data/crafting.json';
import { getSkillLevel, professionsOf, type Skilled } from '../skills';
import type { InventoryEntry, Recipe } from '../types';

/** All recipes, without the table's comment and template entries. */
export const RECIPES: readonly Recipe[] = Object.values(crafting.recipes).filter(
  (recipe) =>
    typeof recipe === 'object' && (recipe.output || recipe.rewards) && !recipe.tags?.includes('template'),
);

/** How many recipes the crafters could make now with the goods in the bag. */
export function countCraftable(bag: readonly InventoryEntry[], crafters: readonly Skilled[]): number {
  const held = new Map<string, number>();
  for (const { itemId, qty } of bag) held.set(itemId, (held.get(itemId) ?? 0) + qty);
  const levels = new Map<string, number>();
  for (const crafter of crafters) {
    for (const skillId of professionsOf(crafter)) {
      levels.set(skillId, Math.max(levels.get(skillId) ?? 0, getSkillLevel(crafter, skillId)));
    }
  }
  return RECIPES.filter(({ requiredProfession, minSkillLevel = 0, inputs }) => {
    const level = levels.get(requiredProfession ?? '');
    return (
      level !== undefined &&
      level >= minSkillLevel &&
      inputs.every(({ itemId, qty }) => (held.get(itemId) ?? 0) >= qty)
    );
  }).length;
}
