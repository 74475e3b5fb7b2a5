/*
 * Judges whether an ability can be picked right now by joining separate yes-or-no checks: cost,
 * gear, form, targets and timing. `canUseAbility` needs all of them to pass and stops at the first
 * that fails. The checks here change neither the unit nor the situation, so a new condition can be
 * added as one more function in the chain. `taggedEnemy` also serves target selection in the
 * tactics, so the opponent that makes an ability eligible is the one it is then aimed at.
 */
import { weaponSkillOfAbility } from '../skills';
import { type Ability, type CombatUnit, RESOURCE_KINDS } from '../types';
import type { Situation } from './situation';

/** Whether the AI may pick the ability now. The player's orders have fewer checks. */
export function canUseAbility(unit: CombatUnit, ability: Ability, situation: Situation): boolean {
  // A cooldown that is absent and one that has reached 0 both count as ready.
  return (
    !ability.passive &&
    !ability.outOfCombatOnly &&
    !unit.cooldowns[ability.id] &&
    canPay(ability, unit) &&
    fitsBody(ability, unit) &&
    holdsWeaponFor(ability.id, situation) &&
    fitsForm(ability, situation) &&
    hasTargets(ability, situation) &&
    fitsMoment(ability, unit, situation)
  );
}

/** Weapon abilities need that weapon equipped; the basic attack is for the unarmed. */
function holdsWeaponFor(abilityId: string, { wielded }: Situation): boolean {
  // `every` is true for an empty set, so a fighter with no weapon skills listed passes too; a
  // single other skill fails.
  if (abilityId === 'basic_attack') return [...wielded].every((skillId) => skillId === 'unarmed');
  const skillId = weaponSkillOfAbility(abilityId);
  return !skillId || wielded.has(skillId);
}

function fitsBody({ id, tags = [], requiresCondition }: Ability, unit: CombatUnit): boolean {
  const { buffs, debuffs, ccState, rangedReady } = unit;
  if (ccState.disarmed && tags.includes('physical')) return false;
  if (!rangedReady && tags.includes('ranged')) return false;
  // These two conditions depend on the unit's buffs alone. Other values of `requiresCondition`
  // pass here and are judged in `fitsMoment`.
  if (requiresCondition === 'in_stealth' && !buffs.some(({ isStealth }) => isStealth)) return false;
  if (requiresCondition === 'in_bear_form' && !buffs.some(({ isBearForm }) => isBearForm)) return false;
  return id !== 'stealth' || !debuffs.some(({ blocksStealth }) => blocksStealth);
}

/** A pool that the fighter lacks counts as empty. */
function canPay({ resourceCost, spendComboPoints }: Ability, { resources }: CombatUnit): boolean {
  // Finishers need at least one point, whatever their listed cost.
  if (spendComboPoints && (resources.combo_points?.current ?? 0) < 1) return false;
  return (
    !resourceCost ||
    RESOURCE_KINDS.every((kind) => (resourceCost[kind] ?? 0) <= (resources[kind]?.current ?? 0))
  );
}

/**
 * A required form must match exactly. Without one, being in any form blocks the ability, except
 * for form control and the basic attack.
 */
export function fitsForm(
  { id, requiresForm, isShapeshiftControl }: Ability,
  { form }: Pick<Situation, 'form'>,
): boolean {
  if (requiresForm) return form === requiresForm;
  return !form || isShapeshiftControl === true || id === 'basic_attack';
}

function hasTargets({ targeting }: Ability, { allies, enemies }: Situation): boolean {
  switch (targeting) {
    case 'single_enemy':
    case 'all_enemies':
    case 'front_2_enemies':
    case 'single_any':
      return enemies.length > 0;
    case 'single_ally':
    case 'all_allies':
      return allies.length > 0;
    default:
      return true;
  }
}

function fitsMoment(ability: Ability, unit: CombatUnit, situation: Situation): boolean {
  const { turn, primary, enemies } = situation;
  // The upper limit defaults to the current turn, so an ability without one can't fail that test.
  // With a minimum of 3, turn 2 is refused and turn 3 passes.
  const { requiresMinCombatTurn = 0, requiresMaxCombatTurn = turn, requiresTargetHpBelow } = ability;
  if (ability.requiresOpener && turn !== 1) return false;
  if (turn < requiresMinCombatTurn || turn > requiresMaxCombatTurn) return false;
  // The target must be strictly below the limit: at 0.2, a target with 20 of 100 health is refused
  // and one with 19 passes. Without a main target the test is skipped.
  if (requiresTargetHpBelow && primary && primary.hp / primary.maxHp >= requiresTargetHpBelow) return false;
  if (ability.requiresOffhandType === 'shield' && !unit.shieldEquipped) return false;
  if (ability.requiresTargetTag && !taggedEnemy(ability, enemies)) return false;

  switch (ability.requiresCondition) {
    case 'prior_encounter_victory':
      return situation.priorEncounterVictory === true;
    case 'enemy_no_damage_last_turn':
      return !primary || primary.damageReceivedLastTurn === 0;
    case 'self_no_damage_last_turn':
      return unit.damageReceivedLastTurn === 0;
    default:
      return true;
  }
}

/** The first opponent with the tag that the ability requires. */
export function taggedEnemy(
  { requiresTargetTag = [] }: Ability,
  enemies: readonly CombatUnit[],
): CombatUnit | undefined {
  // A single tag and a list are treated alike. With no required tag the list is empty and no enemy
  // matches.
  const wanted = typeof requiresTargetTag === 'string' ? [requiresTargetTag] : requiresTargetTag;
  return enemies.find(({ tags }) => wanted.some((tag) => tags.includes(tag)));
}
