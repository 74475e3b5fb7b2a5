import type { Buff, BuffModifier, StatKey } from '../../../Engine/types';
import { own } from '../../kit/own';
import { ATTRIBUTES } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';

const signed = (amount: number): string => (amount > 0 ? `+${amount}` : `${amount}`);
/** A fraction as a signed percentage: 0.05 is "+5%". */
const share = (amount: number): string => `${amount > 0 ? '+' : ''}${Math.round(amount * 100)}%`;

/** The attributes, which add points. */
const SHORT: Readonly<Record<string, string>> = Object.fromEntries(ATTRIBUTES);

/**
 * Every other modifier: the name of the points that it adds, a function that writes out a share, or what its flag does.
 * One without words does not compile.
 */
const WORDS: Readonly<
  Record<Exclude<BuffModifier, StatKey>, string | ((amount: number) => string) | { readonly flag: string }>
> = {
  attackPower: 'AP',
  penetrationRating: 'Penetration',
  spellPower: 'SP',
  armor: 'Armor',
  critRating: 'Crit Rating',
  defenseRating: 'Defense Rating',
  flatDamage: 'Weapon Dmg',
  maxHpBonus: 'Max HP',
  pyroResistance: 'Pyro Res',
  cryoResistance: 'Cryo Res',
  hydroResistance: 'Hydro Res',
  chaosResistance: 'Chaos Res',
  orderResistance: 'Order Res',
  bioResistance: 'Bio Res',
  energyResistance: 'Energy Res',
  psychicResistance: 'Psychic Res',

  dodgeChance: (amount) => `${share(amount)} Dodge`,
  critChanceMelee: (amount) => `${share(amount)} Melee Crit`,
  critChanceSpell: (amount) => `${share(amount)} Spell Crit`,
  bonusRageOnHit: (amount) => `+${amount} Rage on Hit`,
  hitChancePenalty: (amount) => `${share(-amount)} Hit`,
  damageDoneMultiplier: (amount) => `${share(amount - 1)} Damage Done`,
  damageTakenMultiplier: (amount) =>
    amount < 1 ? `${share(1 - amount)} less Dmg Taken` : `${share(amount - 1)} more Dmg Taken`,
  healingMultiplier: (amount) => `${share(amount - 1)} Healing`,

  guaranteedMeleeCrit: { flag: 'Next Attack Crits' },
  retaliation: { flag: 'Retaliates on Attack' },
  reflectNextSpell: { flag: 'Reflect Next Spell' },
  intervene: { flag: 'Intercepts Next Hit' },
  reducedFleeChance: { flag: 'Flee Chance Reduced' },
};

/** What one modifier of a buff does; nothing for a flag that is not set. */
export function buffModifierText(key: string, amount: number | boolean): string | undefined {
  const words = own(WORDS, key) ?? own(SHORT, key);
  if (typeof words === 'object') return amount === true ? words.flag : undefined;
  if (words === undefined || typeof amount === 'boolean') return undefined;
  return typeof words === 'function' ? words(amount) : `${signed(amount)} ${words}`;
}

/** Everything that a buff does, each in a few words. */
export function buffEffectLines(buff: Buff): string[] {
  const { ccFlags = {}, modifiers = {}, tickDamage, tickHeal } = buff;
  const lines: readonly (string | false | 0 | undefined)[] = [
    ...Object.entries(ccFlags).map(([flag, set]) => set && titleCaseId(flag)),
    ...Object.entries(modifiers).map(([key, amount]) => buffModifierText(key, amount)),
    tickDamage &&
      `${tickDamage.damageType ? `${titleCaseId(tickDamage.damageType)} ` : ''}DoT: ${tickDamage.flat ?? 0}+ /turn`,
    tickHeal && `HoT: ${tickHeal.flat ?? 0}+ HP/turn`,
    buff.absorbShield && `Absorbs ${buff.absorbShield} dmg`,
    buff.maxHpBonus && `+${buff.maxHpBonus} Max HP`,
    buff.isStealth && 'Stealthed',
    buff.isFaded && 'Faded',
    buff.doubleAction && 'Double Action',
    buff.invulnerable && 'Invulnerable',
    buff.negatesNextFear && 'Ward vs. Fear',
    buff.fleeBonus && `+${Math.round(buff.fleeBonus * 100)}% Flee`,
    buff.tickRage && `+${buff.tickRage} Rage/turn`,
    buff.onHitRetaliation && 'Retaliates on hit',
    buff.procOnHit && 'Procs on hit',
    buff.healingTakenBonus && `+${Math.round(buff.healingTakenBonus * 100)}% Healing Taken`,
    buff.isWeaponBuff && 'Weapon enchant',
    buff.isSeal && 'Seal',
    buff.isBlessing && 'Blessing',
    buff.isAspect && 'Aspect',
    buff.persistsOutOfCombat && 'Persists out of combat',
  ];
  return lines.filter((line): line is string => Boolean(line));
}

/** Whether it is bad for whoever carries it. */
export function isHarmful({ isDebuff, ccFlags = {}, tickDamage }: Buff): boolean {
  return isDebuff === true || Object.values(ccFlags).some(Boolean) || tickDamage !== undefined;
}
