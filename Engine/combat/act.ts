import type { Ability, CombatUnit } from '../types';
import { resolveAbility } from './abilities';
import { chooseAction } from './ai';
import { abilityById, spokenName } from './catalogue';
import { removeEffects } from './effects';
import { countAmmoShot } from './experience';
import type { Field } from './field';
import { type AbilityChoice, hasEffect } from './options';
import type { TurnContext } from './situation';
import { resolveTargets } from './targets';
import { unitWith } from './unit';

/** A turn in progress. */
export interface Play {
  readonly field: Field;
  readonly lines: string[];
  readonly context: TurnContext;
}

/** The action that the AI picks for the fighter. */
export function choose(unit: CombatUnit, { field, context }: Play): AbilityChoice | null {
  return chooseAction(unit, field.living(unit.isEnemy), field.living(!unit.isEnemy), context);
}

/** Carries out a choice: at once, or as the beginning of a cast. */
export function perform(choice: AbilityChoice | null, actor: CombatUnit, play: Play): void {
  const { field, lines } = play;
  const ability = choice && abilityById(choice.abilityId);
  if (!ability) return;
  const unit = begin(ability, choice, actor, play);
  if (!unit) return;
  const acted = leaveStealth(use(ability, choice.targetId, unit, play), ability.id, lines);
  field.put(acted);
  if (acted.alive && acted.buffs.some(({ doubleAction }) => doubleAction)) actAtOnce(acted, play);
}

/** Removes the totems being replaced. Returns nothing for an ability with a cast time: its cast has begun. */
export function begin(
  ability: Ability,
  { targetId }: AbilityChoice,
  actor: CombatUnit,
  { field, lines }: Play,
): CombatUnit | null {
  const { id, castTime = 0, removesTotemGroup } = ability;
  if (removesTotemGroup) {
    field.change((unit) => removeEffects(unit, ({ totemGroup }) => totemGroup === removesTotemGroup));
  }
  const unit = field.find(actor.id, actor.isEnemy) ?? actor;
  if (castTime <= 0) return unit;
  lines.push(`  ${unit.name} begins casting ${spokenName(id)}`);
  const cast = { abilityId: id, targetId, turnsRemaining: castTime - 1 };
  field.put(unitWith(unit, { castQueue: [...unit.castQueue, cast] }));
  return null;
}

/** A second action is always chosen by the AI and has no cast time. */
function actAtOnce(unit: CombatUnit, play: Play): void {
  const choice = choose(unit, play);
  const ability = choice && abilityById(choice.abilityId);
  if (ability) use(ability, choice.targetId, unit, play);
}

/** Resolves the ability against its current targets and writes the results back to both sides. */
export function use(
  ability: Ability,
  targetId: string | undefined,
  unit: CombatUnit,
  { field, lines }: Play,
): CombatUnit {
  const reached = resolveTargets(ability, targetId, unit, field.party, field.enemies);
  const actor = hasEffect(ability, 'threat') ? withHighestThreat(unit, reached, field.living(false)) : unit;
  const { caster, targets } = resolveAbility(ability.id, actor, reached, lines);
  if (!caster.isEnemy) countAmmoShot(ability, caster);
  field.put(...targets, caster);
  return caster;
}

/** A taunt builds on the highest threat in the party, so that it outdoes an earlier one by somebody else. */
function withHighestThreat(
  unit: CombatUnit,
  targets: readonly CombatUnit[],
  party: readonly CombatUnit[],
): CombatUnit {
  if (unit.isEnemy) return unit;
  const highest = targets.map(({ id }) => [id, Math.max(...party.map((ally) => ally.threatTable[id] ?? 0))]);
  return unitWith(unit, { threatTable: { ...unit.threatTable, ...Object.fromEntries(highest) } });
}

/** Acting breaks stealth. */
function leaveStealth(unit: CombatUnit, abilityId: string, lines: string[]): CombatUnit {
  if (abilityId === 'stealth' || !unit.buffs.some(({ isStealth }) => isStealth)) return unit;
  lines.push(`  ${unit.name} leaves stealth`);
  return removeEffects(unit, ({ isStealth }) => isStealth, ['buffs']);
}

/**
 * Advances casts by a turn: those that are due resolve against their original target. True when one was due.
 */
export function advanceCasts(caster: CombatUnit, play: Play): boolean {
  const due = caster.castQueue.filter(({ turnsRemaining }) => turnsRemaining <= 0);
  const waiting = caster.castQueue
    .filter(({ turnsRemaining }) => turnsRemaining > 0)
    .map((cast) => ({ ...cast, turnsRemaining: cast.turnsRemaining - 1 }));
  let unit: CombatUnit = unitWith(caster, { castQueue: waiting });
  play.field.put(unit);
  for (const { abilityId, targetId } of due) {
    const ability = abilityById(abilityId);
    if (ability && unit.alive) unit = use(ability, targetId, unit, play);
  }
  return due.length > 0;
}
