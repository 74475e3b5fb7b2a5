import type { CombatUnit } from '../types';
import { unitWith } from './unit';

/** Where the health comes from. A tick is a heal over time, a drain returns what a tick of damage took. */
export type HealingSource = 'ability' | 'tick' | 'drain' | 'item';

export interface Healed {
  readonly unit: CombatUnit;
  /** The amount with every bonus, even when the fighter lacks less. */
  readonly given: number;
  /** What was really added. */
  readonly healed: number;
}

/** Adds health up to the maximum. All healing in a fight goes through here. */
export function heal(unit: CombatUnit, amount: number, source: HealingSource): Healed {
  const given = withBonuses(unit, amount, source);
  const healed = Math.min(given, Math.max(0, unit.maxHp - unit.hp));
  return { unit: unitWith(unit, { hp: unit.hp + healed }), given, healed };
}

/** What the fighter's own effects make of the amount. Only heals by an ability have such a bonus. */
function withBonuses({ buffs }: CombatUnit, amount: number, source: HealingSource): number {
  if (source !== 'ability') return amount;
  const bonus = buffs.reduce((sum, { healingTakenBonus }) => sum + healingTakenBonus, 0);
  return bonus > 0 ? Math.floor(amount * (1 + bonus)) : amount;
}
