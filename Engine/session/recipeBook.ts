import { Loader } from '../datalayer';
import { detail, header } from '../lines';
import { firstEntryQty } from '../services/bag';
import { Currency } from '../services/money';
import type { Recipe, Save } from '../types';
import { type Session, STATES } from './context';

const NAME_WIDTH = 26;

/** Prints every recipe with what it takes, and whether the party could make it now. */
export function renderCrafting(session: Session): void {
  session.state = STATES.CRAFTING;
  session.printLine(header('Crafting'));
  const recipes = Loader.loadAll('templates/recipes/', 'recipe').items;
  if (recipes.length === 0) session.printLine(detail('No recipes available.'));
  for (const [index, recipe] of recipes.entries()) {
    const { name, requiredProfession, minSkillLevel = 0, inputs } = recipe;
    const skilled =
      !requiredProfession || session.internals.partyBestSkill(requiredProfession) >= minSkillLevel;
    const supplied = missingInputs(session.save, recipe).length === 0;
    const status = !skilled ? '[NEED SKILL] ' : supplied ? '[CAN CRAFT]  ' : '[MISSING MATS]';
    const skill = requiredProfession ? `  (${requiredProfession} ${minSkillLevel}+)` : '';
    const takes = inputs.map(({ qty, itemId }) => `${qty}x ${itemId}`).join(', ');
    session.printLine(
      detail(`${index + 1}. ${name.padEnd(NAME_WIDTH)} ${status}`),
      detail(detail(`→ ${resultOf(recipe)}  |  ${takes}${skill}`)),
    );
  }
}

/** The inputs of which the bag's first entry holds too few for one unit. */
export function missingInputs(save: Save, { inputs }: Recipe): Recipe['inputs'] {
  return inputs.filter(({ itemId, qty }) => firstEntryQty(save.inventory, itemId) < qty);
}

function resultOf({ output, rewards }: Recipe): string {
  if (output) return `${output.qty}x ${output.itemId}`;
  const { currency = 0, reputation = [] } = rewards ?? {};
  const gains = [
    ...(currency ? [Currency.toString(currency)] : []),
    ...reputation.map(({ amount, factionId }) => `+${amount} ${factionId} rep`),
  ];
  return gains.join(', ') || 'nothing';
}
