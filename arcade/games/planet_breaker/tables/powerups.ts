/*
 * Holds two constant tables, of weapons and of power-ups, and the rule for the time between shots.
 * A power-up names its weapon by id through its effect, and the weapon names a damage source,
 * which is the key into the multipliers of a brick. How long a weapon stays is set by the power-up
 * and not by the weapon.
 */
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { DamageSource } from './bricks';
import { BREAKER_TUNING } from './tuning';

const { gold, green, red } = ARCADE_PALETTE;

export type WeaponId = 'laser' | 'dual_laser' | 'missiles' | 'beam';

export interface BreakerWeapon {
  readonly id: WeaponId;
  /**
   * Not the same as the id: laser and dual_laser share the source 'laser', so the multipliers of a
   * brick treat them alike.
   */
  readonly source: DamageSource;
  readonly damage: number;
  readonly cooldownSec: number;
  readonly barrels: 1 | 2;
  /** Absent for the beam, which strikes at once. */
  readonly projectileSpeed?: number;
  /** The blast radius, for weapons that explode. */
  readonly aoeRadius?: number;
}

export const BREAKER_WEAPONS: Readonly<Record<WeaponId, BreakerWeapon>> = {
  laser: { id: 'laser', source: 'laser', damage: 1, cooldownSec: 0.45, barrels: 1, projectileSpeed: 620 },
  dual_laser: {
    id: 'dual_laser',
    source: 'laser',
    damage: 1,
    cooldownSec: 0.5,
    barrels: 2,
    projectileSpeed: 620,
  },
  missiles: {
    id: 'missiles',
    source: 'missile',
    damage: 2,
    cooldownSec: 1.15,
    barrels: 1,
    projectileSpeed: 300,
    aoeRadius: 46,
  },
  beam: { id: 'beam', source: 'beam', damage: 1, cooldownSec: 0.12, barrels: 1 },
};

/** The floor bounds the volleys of one frame. */
export function weaponCooldown({ cooldownSec }: BreakerWeapon): number {
  // The shortest cooldown in the table, 0.12, passes unchanged. One of 0 would come out as 0.02,
  // so a step through time by this amount always moves on.
  return Math.max(cooldownSec, BREAKER_TUNING.minWeaponCooldownSec);
}

/**
 * Each id is also part of two sprite names, as in 'capsule laser' and 'pill laser'.
 */
export type PowerupId = 'long_paddle' | 'laser' | 'extra_balls' | 'dual_laser' | 'missiles' | 'beam';

/**
 * The kind tells the three shapes apart, so it must be checked before mult, count or weapon is
 * read.
 */
export type PowerupEffect =
  | { readonly kind: 'paddle_size'; readonly mult: number }
  | { readonly kind: 'multiball'; readonly count: number }
  | { readonly kind: 'weapon'; readonly weapon: WeaponId };

export interface BreakerPowerup {
  readonly id: PowerupId;
  readonly name: string;
  /** Shown on the capsule and in the HUD. */
  readonly glyph: string;
  readonly color: number;
  /**
   * The HUD divides the remaining time by this for its bar, so it must be above zero.
   */
  readonly durationSec: number;
  /** The first brick that breaks on this planet drops it; it comes by chance from then on. */
  readonly introducedAtStage: number;
  /**
   * Counts only in relation to the others: the six add up to 19, so with all of them in the draw
   * long_paddle has 4 chances in 19 and beam has 2.
   */
  readonly weight: number;
  readonly effect: PowerupEffect;
}

/** The draw by weight walks them in this order. */
export const BREAKER_POWERUPS: readonly BreakerPowerup[] = [
  {
    id: 'long_paddle',
    name: 'Wide Paddle',
    glyph: '↔',
    color: green,
    durationSec: 12,
    introducedAtStage: 1,
    weight: 4,
    effect: { kind: 'paddle_size', mult: 1.5 },
  },
  {
    id: 'laser',
    name: 'Laser',
    glyph: 'L',
    color: red,
    durationSec: 10,
    introducedAtStage: 2,
    weight: 4,
    effect: { kind: 'weapon', weapon: 'laser' },
  },
  {
    id: 'extra_balls',
    name: 'Extra Balls',
    glyph: '+2',
    color: gold,
    durationSec: 12,
    introducedAtStage: 3,
    weight: 3,
    effect: { kind: 'multiball', count: 2 },
  },
  {
    id: 'dual_laser',
    name: 'Dual Lasers',
    glyph: 'LL',
    color: 0xff8855,
    durationSec: 10,
    introducedAtStage: 4,
    weight: 3,
    effect: { kind: 'weapon', weapon: 'dual_laser' },
  },
  {
    id: 'missiles',
    name: 'Missiles',
    glyph: 'M',
    color: 0xe07b39,
    durationSec: 10,
    introducedAtStage: 5,
    weight: 3,
    effect: { kind: 'weapon', weapon: 'missiles' },
  },
  {
    id: 'beam',
    name: 'Beam Gun',
    glyph: 'B',
    color: 0x53d6e0,
    durationSec: 6,
    introducedAtStage: 6,
    weight: 2,
    effect: { kind: 'weapon', weapon: 'beam' },
  },
];
