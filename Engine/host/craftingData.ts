import { firstEntryQty } from '../services/bag';
import { loadMember } from '../services/members';
import { professionsOf, SKILL_MAX_LEVEL, skillProgress } from '../skills';
import type { CompanionInstance, PartySlot, Recipe, Save } from '../types';
import type { CrafterView, CraftingData, ProfessionView, RecipeView } from './catalogViews';
import { RECIPES } from './recipes';

/** Which members can craft what, and with which materials. */
export function craftingData({ party, roster = [], inventory }: Save): CraftingData {
  return {
    crafters: [...crafters(party, true), ...crafters(roster, false)],
    recipes: RECIPES.map((recipe) => recipeView(recipe, inventory)),
    maxSkillLevel: SKILL_MAX_LEVEL,
  };
}

function crafters(slots: readonly PartySlot[], inParty: boolean): CrafterView[] {
  return slots.flatMap(({ instanceId }) => {
    const member = loadMember(instanceId);
    if (!member) return [];
    const { name, raceId, raceForm, accent, classId, level, deathState } = member;
    const professions = professionsOf(member).map((skillId) => professionView(member, skillId));
    return { instanceId, name, raceId, raceForm, accent, classId, level, deathState, inParty, professions };
  });
}

function professionView(member: CompanionInstance, id: string): ProfessionView {
  const { pct: xpPct, xpToNext, ...progress } = skillProgress(member, id);
  return { id, ...progress, xpPct, xpToNext: Number.isFinite(xpToNext) ? xpToNext : null };
}

function recipeView(recipe: Recipe, bag: Save['inventory']): RecipeView {
  const { id, name, requiredProfession = null, minSkillLevel = 0, output, rewards = null } = recipe;
  // Crafting takes only from the item's first bag entry.
  const inputs = recipe.inputs.map(({ itemId, qty }) => ({ itemId, qty, have: firstEntryQty(bag, itemId) }));
  return {
    id,
    name,
    requiredProfession,
    minSkillLevel,
    inputs,
    ...(output && { output }),
    rewards,
    matsOk: inputs.every(({ have, qty }) => have >= qty),
  };
}
