/*
 * Carries one ability from payment to final records, and separately ages a fighter by one turn.
 * Payment comes first; a Casting then holds the newest record of everyone involved while the
 * effects run in listed order, each through the table entry for its type. Pools, cooldowns and
 * threat change on new records, so the caller has to store what comes back.
 */
import { own } from '../own';
import { type Ability, type CombatUnit, type EffectEntry, RESOURCE_KINDS, type ResourceKind } from '../types';
import { CASTER_EFFECTS, TARGET_EFFECTS } from './abilityeffects';
import { Casting } from './casting';
import { abilityById, spokenName } from './catalogue';
import { grantAbilityUseXp } from './experience';
import { unitWith, withPool } from './unit';

const STAMINA_PER_TURN = 10;

export interface Resolution {
  readonly caster: CombatUnit;
  readonly targets: readonly CombatUnit[];
}

/**
 * Resolves one use of an ability, from its cost to its last effect. Only non-combat abilities are refused:
 * the caller checks that the caster can afford it.
 */
export function resolveAbility(
  abilityId: string,
  caster: CombatUnit,
  targets: readonly CombatUnit[],
  lines: string[],
): Resolution {
  const ability = abilityById(abilityId);
  // A refused use hands back the very records it was given, with no cost, experience or message.
  if (!ability || ability.passive || ability.outOfCombatOnly) return { caster, targets };

  grantAbilityUseXp(caster, abilityId, lines);
  lines.push(`  ${caster.name} → ${spokenName(abilityId)}`);
  // Paying before the casting is built lets the effects see the reduced pools, also when the
  // caster is one of its own targets.
  const casting = new Casting(ability, paid(caster, ability), targets, lines);
  for (const effect of ability.effects) act(casting, effect);

  const known = new Set(caster.buffs.map(({ id }) => id));
  // Newness goes by id against the caster as it came in, so renewing a faded buff it already had
  // leaves its threat alone.
  if (casting.caster.buffs.some(({ id, isFaded }) => isFaded && !known.has(id))) forgetThreat(casting);
  return { caster: casting.caster, targets: casting.targets };
}

function act(casting: Casting, effect: EffectEntry): void {
  const onCaster = own(CASTER_EFFECTS, effect.type);
  if (onCaster) onCaster(casting, effect);
  const onTarget = own(TARGET_EFFECTS, effect.type);
  if (!onTarget) return;
  for (const reached of casting.reachedBy(effect)) {
    // The list was drawn up before the loop, so the record is fetched again: an effect on an
    // earlier target may have changed this unit.
    const unit = casting.newest(reached);
    if (unit.alive) onTarget(casting, effect, unit);
  }
}

/** Pools the caster lacks cost nothing, and none falls below zero. */
function paid(caster: CombatUnit, ability: Ability): CombatUnit {
  const { mana } = caster.resources;
  let payer = caster;
  if (ability.manaCostPercent && mana) {
    // The percentage is a fraction of the maximum, not of what is left: 0.15 of a 250 pool costs
    // 37.
    payer = spend(payer, 'mana', Math.floor(mana.max * ability.manaCostPercent));
  }
  for (const kind of RESOURCE_KINDS) {
    const cost = ability.resourceCost?.[kind];
    if (cost) payer = spend(payer, kind, cost);
  }
  return ability.cooldown
    ? unitWith(payer, { cooldowns: { ...payer.cooldowns, [ability.id]: ability.cooldown } })
    : payer;
}

function spend(unit: CombatUnit, kind: ResourceKind, cost: number): CombatUnit {
  return withPool(unit, kind, Math.max(0, (unit.resources[kind]?.current ?? 0) - cost));
}

function forgetThreat(casting: Casting): void {
  const { threatTable } = casting.caster;
  const none = Object.fromEntries(Object.keys(threatTable).map((id) => [id, 0]));
  casting.put(unitWith(casting.caster, { threatTable: none }));
}

/** End of turn for one fighter: cooldowns count down, stamina and mana regenerate. */
export function tickCooldownsAndRegen(unit: CombatUnit): CombatUnit {
  const running = Object.entries(unit.cooldowns);
  // A cooldown at 1 is dropped instead of stored as 0: 2 becomes 1, then the entry is gone.
  const left = running.filter(([, turns]) => turns > 1).map(([id, turns]) => [id, turns - 1] as const);
  const { stamina, mana } = unit.resources;
  let rested = running.length > 0 ? unitWith(unit, { cooldowns: Object.fromEntries(left) }) : unit;
  if (stamina) {
    rested = withPool(rested, 'stamina', Math.min(stamina.max, stamina.current + STAMINA_PER_TURN));
  }
  if (mana) {
    const regen = unit.stats.derived.manaRegen;
    rested = withPool(rested, 'mana', Math.min(mana.max, mana.current + regen));
  }
  return rested;
}
