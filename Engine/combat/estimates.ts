import type { Ability, CombatUnit } from '../types';
import { buffById } from './catalogue';
import { averageWeaponDamage } from './gear';
import { plainPowers, scalingValue } from './scaling';

/** Effects that tick are judged by their first turns. */
const TURNS_COUNTED = 3;

/** An ability's expected damage before mitigation, summed over its targets. */
export function estimateDamage(
  { effects, targeting }: Ability,
  unit: CombatUnit,
  enemyCount: number,
): number {
  const powers = plainPowers(unit);
  let sum = 0;
  for (const effect of effects) {
    if (effect.type === 'damage') {
      const scaled = scalingValue(effect, unit, powers, 1);
      sum += (effect.flatBonus ?? 0) + scaled + averageWeaponDamage(unit, effect.usesWeapon);
    } else if (effect.type === 'debuff') {
      const { tickDamage, duration } = buffById(effect.buffId) ?? {};
      if (!tickDamage) continue;
      const tick = (tickDamage.flat ?? 0) + scalingValue(tickDamage, unit, powers, 0);
      sum += tick * turnsCounted(duration) * (effect.chance ?? 1);
    }
  }
  return sum * reach(targeting, enemyCount);
}

/** An ability's expected healing, counting the first turns of a heal over time. */
export function estimateHealing({ effects }: Ability, unit: CombatUnit): number {
  const powers = plainPowers(unit);
  let sum = 0;
  for (const effect of effects) {
    if (effect.type === 'heal') {
      sum += (effect.flatBonus ?? 0) + scalingValue(effect, unit, powers, 0);
    } else if (effect.type === 'buff') {
      const { tickHeal, duration } = buffById(effect.buffId) ?? {};
      if (tickHeal) sum += (tickHeal.flat ?? 0) * turnsCounted(duration);
    }
  }
  return sum;
}

function turnsCounted(duration: number | 'infinite' | undefined): number {
  return typeof duration === 'number' ? Math.min(TURNS_COUNTED, duration) : TURNS_COUNTED;
}

function reach(targeting: Ability['targeting'], enemyCount: number): number {
  if (targeting === 'all_enemies') return enemyCount;
  return targeting === 'front_2_enemies' || targeting === 'cleave' ? Math.min(2, enemyCount) : 1;
}
