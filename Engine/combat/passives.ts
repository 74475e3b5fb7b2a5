/*
 * Applies passive abilities in two ways: always-on ones alter derived stats, and triggered ones
 * may put buffs on their owner during a fight. Both select from the fighter's ability ids by
 * trigger and return a new record.
 */
import { Rng } from '../rng';
import type { Ability, CombatUnit, DerivedNumber, DerivedStats } from '../types';
import { abilitiesIn } from './catalogue';
import { applyEffect } from './effects';

/** The derived stats after always-on passives, applied in order. */
export function applyPassiveStatMods(derived: DerivedStats, abilityIds: readonly string[]): DerivedStats {
  let changed = derived;
  for (const { effects } of passives(abilityIds, 'always')) {
    for (const { type, stat = '', source = '', multiplier = 0, flat = 0 } of effects) {
      if (type !== 'stat_mod' || !isDerivedNumber(changed, stat)) continue;
      // Reads the stats as changed so far, so order matters. A source of 200 with multiplier 0.1
      // and flat 5 adds 25; without a valid source only the flat part counts.
      const share = isDerivedNumber(changed, source) ? changed[source] * multiplier : 0;
      changed = { ...changed, [stat]: changed[stat] + share + flat };
    }
  }
  return changed;
}

/**
 * Resistances are excluded because they are not a plain number.
 */
function isDerivedNumber(derived: DerivedStats, key: string): key is DerivedNumber {
  return key !== 'resistances' && Object.hasOwn(derived, key);
}

/** Rolls the fighter's passive procs for a trigger, one draw each. */
export function fireProcs(
  before: CombatUnit,
  trigger: NonNullable<Ability['trigger']>,
  lines: string[],
): CombatUnit {
  let unit = before;
  for (const { effects } of passives(before.abilities, trigger)) {
    for (const { type, buffId, chance } of effects) {
      // Effects of other types use no draw. A missing chance counts as 1.
      if (type !== 'proc' || Rng.random() > (chance || 1) || !buffId) continue;
      unit = applyEffect(unit, buffId, unit.id, undefined, unit);
      lines.push(`    ↳ ${unit.name} procs ${buffId}`);
    }
  }
  return unit;
}

function passives(abilityIds: readonly string[], trigger: Ability['trigger']): Ability[] {
  return abilitiesIn(abilityIds).filter((ability) => ability.passive && ability.trigger === trigger);
}
