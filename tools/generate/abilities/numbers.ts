/**
 * An ability's magnitude, by its unlock level. Strength is measured in blows: 1 is the damage of one weapon
 * attack by a fighter of that level, and heals and shields use the same unit. Scaling factors keep an ability
 * useful later; flat amounts make it useful early.
 */
export interface Amount {
  readonly flat: number;
  readonly scaling: Readonly<Record<string, number>>;
}

/** What an amount grows with: attack or spell power, a stat, and the skill that teaches the ability. */
export interface Growth {
  readonly power: 'ap' | 'sp';
  readonly stat: string;
  readonly skill: string;
}

const hundredths = (value: number) => Math.round(value * 100) / 100;

function amount({ power, stat, skill }: Growth, factors: readonly number[], flat: number): Amount {
  const [byPower = 0, byStat = 0, bySkill = 0] = factors.map(hundredths);
  return {
    flat: Math.max(0, Math.round(flat)),
    scaling: { [power]: byPower, [stat]: byStat, [skill]: bySkill },
  };
}

export function spellHit(growth: Growth, level: number, blows: number): Amount {
  return amount(growth, [0.3 * blows, 0.3 * blows, 0.45 * blows], (3 + 0.1 * level) * blows);
}

/** A little less than a spell, since the weapon's own damage joins in. */
export function weaponHit(growth: Growth, level: number, blows: number): Amount {
  return amount(growth, [0.3 * blows, 0.3 * blows, 0.45 * blows], (1.5 + 0.1 * level) * blows);
}

export function healing(growth: Growth, level: number, blows: number): Amount {
  return amount(growth, [0.4 * blows, 0.4 * blows, 0.6 * blows], (5 + 0.2 * level) * blows);
}

/** Damage that a shield takes, to the next five: shields do not grow with their caster. */
export const absorbed = (level: number, blows: number) => fives((10 + 1.8 * level) * blows);

/** Attack or spell power that makes a fighter of the level hit a fifth harder. */
export const might = (level: number, share: number) => Math.round((5 + level) * share);

/** Armor that stops about a tenth of a physical blow early on, and a fifth of it late; a share below 0 takes it. */
export const plating = (level: number, share: number) =>
  Math.sign(share) * fives((150 + 3 * level) * Math.abs(share));

/** A ward against the eight elements, which stops about a tenth of a hit early on and a third late. */
export const warding = (level: number, share: number) => fives((60 + 2.5 * level) * share);

export const manaPrice = (level: number, share: number) => fives((10 + 0.8 * level) * share);

function fives(value: number): number {
  return Math.max(5, 5 * Math.round(value / 5));
}
