import { ARCADE_PALETTE } from '../../frame/palette';

const { border2, goldDim, gold, blue, purple, green, red } = ARCADE_PALETTE;

/**
 * Every number of the rules. Lengths are pixels, times seconds, angles radians. A key that ends in
 * `Mobile` replaces its plain twin under a thumb.
 */
export const BREAKER_TUNING = {
  /** The band of figures at the top: nothing flies into it. */
  hudH: 28,

  baseBallSpeed: 340,
  /** Every broken brick makes the balls this much faster, up to the cap, until the planet falls. */
  speedRampPerBrick: 1.005,
  speedRampCap: 1.35,
  ballSpeedMobileMult: 0.9,
  ballR: 6,
  ballRMobile: 8,
  maxBalls: 6,
  launchSpreadRad: 0.6,
  multiballSpreadRad: 0.35,
  multiballSpreadStepRad: 0.2,

  paddleBaseW: 90,
  paddleH: 12,
  paddleResizeRate: 10,
  keyPaddleSpeed: 400,
  /** The steepest way off the paddle, at its very end. */
  paddleReflectMaxRad: Math.PI / 3,
  /** A ball never leaves the paddle straight up: it would come straight back. */
  paddleMinReflectOffset: 0.085,

  capsuleFallSpeed: 135,
  capsuleCatchPad: 12,
  capsuleCatchPadMobile: 26,

  corePointsPerDamage: 25,
  shatterBonusBase: 250,
  shatterBonusPerStage: 50,
  /** The part of their points that bricks pay when the core goes before them. */
  shatterSurvivorFrac: 0.5,

  ringGapFrac: 0.14,
  ringThicknessMax: 20,
  ringThicknessFrac: 0.55,
  coreRadiusFrac: 0.16,
  coreRadiusMin: 14,
  coreRingGap: 10,

  planetEdgePad: 14,
  planetTopPad: 12,
  planetCenterFrac: 0.32,
  planetCenterFracMobile: 0.3,
  planetPaddleGap: 104,
  planetPaddleGapMobile: 122,
  planetMinRadius: 60,
  planetMinRadiusMobile: 46,
  paddleBottomGap: 30,
  paddleBottomGapMobile: 48,

  rayStepMax: 6,
  rayStepMin: 2,
  rayStepThicknessFrac: 0.4,

  minWeaponCooldownSec: 0.02,

  brickFlashSec: 0.12,
  immuneFlashSec: 0.18,
  explosionLifeSec: 0.35,
  flashTextSec: 1.6,

  debrisSpeed: 120,
  debrisLifeSec: 0.45,
  debrisSize: 2.5,
  shakeCoreHit: 1.6,
  shakeCoreShatter: 15,
  shakeExplosion: 5,
} as const;

export type DamageSource = 'ball' | 'laser' | 'beam' | 'missile';

export type BrickTypeId = 'rock' | 'crust' | 'mantle' | 'shield' | 'armor' | 'void';

export interface BrickType {
  readonly id: BrickTypeId;
  readonly color: number;
  readonly hp: number;
  readonly points: number;
  /** How much of a blow counts, by its source: 1 where nothing is listed, and 0 is immune. */
  readonly damageMults: { readonly [Source in DamageSource]?: number };
}

export const BRICK_TYPES: Readonly<Record<BrickTypeId, BrickType>> = {
  rock: { id: 'rock', color: border2, hp: 1, points: 20, damageMults: {} },
  crust: { id: 'crust', color: goldDim, hp: 2, points: 35, damageMults: {} },
  mantle: { id: 'mantle', color: gold, hp: 3, points: 50, damageMults: {} },
  shield: {
    id: 'shield',
    color: blue,
    hp: 2,
    points: 60,
    damageMults: { laser: 0.5, beam: 0.5, missile: 2 },
  },
  armor: {
    id: 'armor',
    color: purple,
    hp: 4,
    points: 80,
    damageMults: { laser: 0.25, beam: 0.5, missile: 2 },
  },
  void: { id: 'void', color: 0xd645b8, hp: 6, points: 120, damageMults: { ball: 0.5, laser: 0, beam: 2 } },
};

export type WeaponId = 'laser' | 'dual_laser' | 'missiles' | 'beam';

export interface BreakerWeapon {
  readonly id: WeaponId;
  readonly source: DamageSource;
  readonly damage: number;
  readonly cooldownSec: number;
  readonly barrels: 1 | 2;
  /** Absent for the beam, which strikes at once. */
  readonly projectileSpeed?: number;
  /** The reach of the blast, for weapons that burst where they strike. */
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
  return Math.max(cooldownSec, BREAKER_TUNING.minWeaponCooldownSec);
}

export type PowerupId = 'long_paddle' | 'laser' | 'extra_balls' | 'dual_laser' | 'missiles' | 'beam';

export type PowerupEffect =
  | { readonly kind: 'paddle_size'; readonly mult: number }
  | { readonly kind: 'multiball'; readonly count: number }
  | { readonly kind: 'weapon'; readonly weapon: WeaponId };

export interface BreakerPowerup {
  readonly id: PowerupId;
  readonly name: string;
  /** Stands on the capsule and in the band of figures. */
  readonly glyph: string;
  readonly color: number;
  readonly durationSec: number;
  /** The first brick that breaks on this planet drops it; it comes by chance from then on. */
  readonly introducedAtStage: number;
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
