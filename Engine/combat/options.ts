import type { Ability, CombatUnit, EffectType } from '../types';

export interface AbilityChoice {
  readonly abilityId: string;
  readonly targetId?: string;
}

/** The abilities that a fighter can use now, grouped by purpose, each list in the fighter's own order. */
export interface Options {
  readonly usable: readonly Ability[];
  /** Abilities that do not target allies. */
  readonly offensive: readonly Ability[];
  readonly damaging: readonly Ability[];
  readonly healing: readonly Ability[];
  readonly buffing: readonly Ability[];
  /** Those of `buffing` whose buff the fighter itself lacks, whoever they target. */
  readonly missing: readonly Ability[];
}

const HARMFUL: ReadonlySet<EffectType> = new Set<EffectType>(['damage', 'debuff', 'threat', 'pick_pocket']);

export function optionsOf({ buffs }: CombatUnit, usable: readonly Ability[]): Options {
  const offensive = usable.filter((ability) => !isForOwnSide(ability));
  const buffing = usable.filter((ability) => isForOwnSide(ability) && hasEffect(ability, 'buff'));
  return {
    usable,
    offensive,
    damaging: offensive.filter(({ effects }) => effects.some(isHarmful)),
    healing: usable.filter((ability) => hasEffect(ability, 'heal')),
    buffing,
    missing: buffing.filter(({ effects }) =>
      effects.some(({ type, buffId }) => type === 'buff' && !buffs.some(({ id }) => id === buffId)),
    ),
  };
}

export function hasEffect({ effects }: Ability, ...wanted: readonly EffectType[]): boolean {
  return effects.some(({ type }) => wanted.includes(type));
}

export function isHarmful({ type }: Ability['effects'][number]): boolean {
  return HARMFUL.has(type);
}

function isForOwnSide({ targeting }: Ability): boolean {
  return targeting === 'self' || targeting === 'single_ally' || targeting === 'all_allies';
}
