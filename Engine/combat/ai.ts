/*
 * Narrows a fighter's abilities in stages: those whose requirements hold in the present situation
 * become options, and the profile's tactics judge the same options one after another. The result
 * is a proposal only; carrying it out is left to the caller.
 */
import type { CombatUnit } from '../types';
import { abilitiesIn } from './catalogue';
import { type AbilityChoice, optionsOf } from './options';
import { AI_PROFILES, type AiProfile, normalizeAiProfile } from './profiles';
import { canUseAbility } from './requirements';
import { situationOf, type TurnContext } from './situation';
import { TACTICS } from './tactics';

/**
 * The AI's action: the first tactic of the fighter's profile that yields one. Nothing when the fighter is
 * disabled or has nothing to use.
 */
export function chooseAction(
  unit: CombatUnit,
  allies: readonly CombatUnit[],
  enemies: readonly CombatUnit[],
  context: TurnContext,
): AbilityChoice | null {
  if (isHeldBack(unit)) return null;
  const situation = situationOf(unit, allies, enemies, context);
  const usable = abilitiesIn(unit.abilities).filter((ability) => canUseAbility(unit, ability, situation));
  if (usable.length === 0) return null;

  const options = optionsOf(unit, usable);
  const profile: AiProfile = AI_PROFILES[normalizeAiProfile(unit.aiProfile)];
  // Ladder order is priority: a later tactic runs only after all earlier ones found nothing.
  for (const tactic of profile.ladder) {
    const choice = TACTICS[tactic](situation, options, profile);
    if (choice) return choice;
  }
  return null;
}

/**
 * Banishment counts only among the debuffs, while preventsActions counts in both lists.
 */
function isHeldBack({ ccState, buffs, debuffs }: CombatUnit): boolean {
  return (
    ccState.stunned ||
    buffs.some(({ preventsActions }) => preventsActions) ||
    debuffs.some(({ preventsActions, banished }) => preventsActions || banished)
  );
}
