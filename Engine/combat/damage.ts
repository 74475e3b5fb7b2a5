import { armorMitigation, resistMitigation } from '../charsheet';
import { Rng } from '../rng';
import type { CombatUnit, DamageType, EffectEntry } from '../types';
import { effectDamageType, rollWeaponDamage } from './gear';
import { bonusFrom, hitPowers, modifierSum, multiplied, scalingValue, wholePoints } from './scaling';

export interface Damage {
  readonly damage: number;
  readonly isCrit: boolean;
  readonly dmgType: DamageType | undefined;
}

/** A hit's damage before combo points, dodge and shields. The crit roll is always drawn. */
export function computeDamage(effect: EffectEntry, attacker: CombatUnit, target: CombatUnit): Damage {
  const { derived } = attacker.stats;
  let amount =
    (effect.flatBonus ?? 0) +
    scalingValue(effect, attacker, hitPowers(attacker), 1) +
    rollWeaponDamage(attacker, effect.usesWeapon);
  if (effect.usesWeapon) amount += modifierSum(attacker.buffs, 'flatDamage');

  const dmgType = effectDamageType(effect, attacker);
  const critChance = dmgType === 'physical' ? derived.critChanceMelee : derived.critChanceSpell;
  const isCrit = Rng.random() < critChance;
  if (isCrit) amount *= derived.critMultiplier || 2;

  const penetration = Math.min(1, Math.max(0, derived.penetration));
  amount *= 1 - mitigation(target, dmgType, 1 - penetration);
  return { damage: wholePoints(multiplied(amount, target, 'damageTakenMultiplier')), isCrit, dmgType };
}

/** The share of a hit that the target's armor, or its resistance to the element, takes off. */
function mitigation(target: CombatUnit, dmgType: DamageType | undefined, unpierced: number): number {
  const { armor, resistances } = target.stats.derived;
  if (!dmgType) return 0;
  if (dmgType === 'physical') {
    return armorMitigation(Math.max(0, armor + bonusFrom(target, 'armor')) * unpierced);
  }
  const { [dmgType]: resistance = 0 } = resistances;
  return resistMitigation(Math.max(0, resistance + bonusFrom(target, `${dmgType}Resistance`)) * unpierced);
}
