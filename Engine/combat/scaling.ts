import { getSkillLevel } from '../skills';
import {
  type ActiveEffect,
  type BuffModifier,
  type CasterScaling,
  type CombatUnit,
  STAT_KEYS,
  type StatKey,
  type TickSpec,
} from '../types';

/** Attack and spell power, as counted for the amount being scaled. */
export type Powers = CasterScaling['ov'];

/** A fighter, or an effect's snapshot of its caster. */
type ScalingSource = CombatUnit | CasterScaling['src'];

/** What the scaling of a hit, a heal, a tick or a proc adds to its flat amount. */
export function scalingValue(
  { scaling, multiplier }: Pick<TickSpec, 'scaling' | 'multiplier'>,
  source: ScalingSource,
  powers: Powers,
  defaultMultiplier: number,
): number {
  if (!scaling) return 0;
  if (typeof scaling === 'string')
    return sourceValue(scaling, source, powers) * (multiplier ?? defaultMultiplier);
  let sum = 0;
  for (const key in scaling) {
    const factor = scaling[key];
    if (factor) sum += sourceValue(key, source, powers) * factor;
  }
  return sum;
}

function sourceValue(key: string, source: ScalingSource, powers: Powers): number {
  if (key === 'ap') return powers.ap;
  if (key === 'sp') return powers.sp;
  if (!isStat(key)) return getSkillLevel(source, key);
  const { totals, raw } = 'stats' in source ? source.stats : source;
  return totals?.[key] ?? raw?.[key] ?? 0;
}

const STATS: ReadonlySet<string> = new Set(STAT_KEYS);

function isStat(key: string): key is StatKey {
  return STATS.has(key);
}

/** Unbuffed attack and spell power, used by ticks, procs, retaliation and estimates. */
export function plainPowers({ stats: { derived } }: CombatUnit): Powers {
  return { ap: derived.attackPower, sp: derived.spellPower };
}

export function hitPowers(unit: CombatUnit): Powers {
  const { ap, sp } = plainPowers(unit);
  return { ap: ap + bonusFrom(unit, 'attackPower'), sp: sp + bonusFrom(unit, 'spellPower') };
}

/** Healing grows with buffs to spell power, but not with buffs to attack power. */
export function healPowers(unit: CombatUnit): Powers {
  const { ap, sp } = plainPowers(unit);
  return { ap, sp: sp + bonusFrom(unit, 'spellPower') };
}

export function modifierSum(effects: readonly ActiveEffect[], key: BuffModifier): number {
  let sum = 0;
  for (const { modifiers } of effects) {
    const amount = modifiers[key];
    if (typeof amount === 'number') sum += amount;
  }
  return sum;
}

/** One modifier, summed over the fighter's effects. */
export function bonusFrom({ buffs, debuffs }: CombatUnit, key: BuffModifier): number {
  return modifierSum(buffs, key) + modifierSum(debuffs, key);
}

/** The amount times a modifier of everything on the unit, in order: buffs first. */
export function multiplied(amount: number, { buffs, debuffs }: CombatUnit, key: BuffModifier): number {
  let result = amount;
  for (const { modifiers } of [...buffs, ...debuffs]) {
    const factor = modifiers[key];
    if (typeof factor === 'number') result *= factor;
  }
  return result;
}

/** A whole number, at least 1: applied to all damage and healing. */
export function wholePoints(amount: number): number {
  return Math.max(1, Math.floor(amount));
}
