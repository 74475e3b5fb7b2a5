import type { Ability, EffectEntry } from '../../../Engine/types';
import { own } from '../../kit/own';
import { skillName } from '../../kit/skills';
import { ATTRIBUTES } from '../../kit/tips';

const RESOURCES: Readonly<Record<string, { readonly label: string; readonly color: string }>> = {
  rage: { label: 'Rage', color: 'var(--rage)' },
  mana: { label: 'Mana', color: 'var(--mana)' },
  stamina: { label: 'Stamina', color: 'var(--stamina)' },
  runic: { label: 'Runic', color: 'var(--runic)' },
};

export interface ResourceAmount {
  readonly key: string;
  readonly amount: number;
  readonly label?: string | undefined;
  readonly color?: string | undefined;
}

/** An ability's costs; empty when it is free. */
export function resourceCostsOf({ resourceCost = {} }: Pick<Ability, 'resourceCost'>): ResourceAmount[] {
  return Object.entries(resourceCost)
    .filter(([, amount]) => amount > 0)
    .map(([key, amount]) => ({ key, amount, ...own(RESOURCES, key) }));
}

const POWERS: Readonly<Record<string, string>> = {
  ap: 'AP',
  sp: 'SP',
  ...Object.fromEntries(ATTRIBUTES),
};

/** What an amount scales with: a power, an attribute or a skill. */
export function scalingLabel(key: string): string {
  return own(POWERS, key) ?? skillName(key);
}

type Scaled = Partial<
  Pick<EffectEntry, 'type' | 'usesWeapon' | 'scaling' | 'multiplier' | 'flatBonus' | 'flat'>
>;

/** What the damage or healing of an effect is made of: "melee weapon + 0.85× AP + 12". */
export function scalingText(effect: Scaled): { readonly icon: string; readonly text: string } | undefined {
  const { type, usesWeapon, scaling, multiplier = 1, flatBonus, flat } = effect;
  const factors = typeof scaling === 'string' ? { [scaling]: multiplier } : (scaling ?? {});
  const fixed = flatBonus || flat;
  const parts = [
    ...(usesWeapon === 'melee' || usesWeapon === 'ranged' ? [`${usesWeapon} weapon`] : []),
    ...Object.entries(factors).map(([key, factor]) => `${factor}× ${scalingLabel(key)}`),
    ...(fixed ? [`${fixed}`] : []),
  ];
  return parts.length > 0 ? { icon: type === 'heal' ? '✚' : '⚔', text: parts.join(' + ') } : undefined;
}
