import { ARCADE_PALETTE } from '../../../frame/palette';

// Lengths are in tiles, times in seconds.

export type EnemyKind = 'crawler' | 'shielded' | 'flyer' | 'turret' | 'spitter' | 'barnacle' | 'guardian';

interface EnemyBody {
  readonly w: number;
  readonly h: number;
  readonly speed: number;
  readonly hp: number;
  /** For a hovering kind: its top edge below the top of its row. The others stand on the row's bottom. */
  readonly hover?: number;
}

export const ENEMY_BODIES: Readonly<Record<EnemyKind, EnemyBody>> = {
  crawler: { w: 0.85, h: 0.7, speed: 2.2, hp: 2 },
  shielded: { w: 0.85, h: 0.7, speed: 1.6, hp: 3 },
  flyer: { w: 0.8, h: 0.8, speed: 2.6, hp: 2, hover: 0.5 },
  turret: { w: 0.9, h: 0.9, speed: 0, hp: 4 },
  spitter: { w: 0.9, h: 0.95, speed: 0, hp: 2 },
  barnacle: { w: 0.8, h: 0.7, speed: 0, hp: 1 },
  guardian: { w: 2.6, h: 2, speed: 3.4, hp: 26, hover: 0 },
};

export function isEnemyKind(type: string): type is EnemyKind {
  return Object.hasOwn(ENEMY_BODIES, type);
}

export const HULK_KILL_POINTS: Readonly<Record<EnemyKind, number>> = {
  crawler: 60,
  shielded: 90,
  flyer: 70,
  turret: 110,
  spitter: 90,
  barnacle: 50,
  guardian: 500,
};

export const HULK_ENEMY_COLORS: Readonly<Record<EnemyKind, number>> = {
  crawler: ARCADE_PALETTE.red,
  shielded: 0xff8a5a,
  flyer: ARCADE_PALETTE.purple,
  turret: 0xffa53a,
  spitter: 0x8ede4a,
  barnacle: 0xe0603a,
  guardian: 0xd0455a,
};

/** The guardian's fan and its ground waves. */
export const PLASMA_COLOR = 0xffb0c0;

/** How long an enemy or a block flashes after a hit. */
export const HIT_FLASH = 0.12;

/** The side of a hostile shot's box. */
export const SHOT_SIZE = 0.3;

/** A beam with no more horizontal speed than this gets past a shield. */
export const STEEP_SHOT_SPEED = 1;

export const FLYER = { bobRate: 2.4, bob: 1.4 } as const;

/** `muzzle` is a share of the body's height, from its top. */
export const TURRET = {
  muzzle: 0.4,
  rangeX: 11,
  rangeY: 2,
  windUp: 0.34,
  cooldown: 1.7,
  shotSpeed: 11,
  shotLife: 2,
} as const;

/** `mouth` is a share of the body's height, from its top. */
export const SPITTER = { mouth: 0.25, range: 13, windUp: 0.42, cooldown: 2.5 } as const;

/** `overrun` is how long a lob flies on after it has passed its target. */
export const LOB = { pace: 9, minFlight: 0.55, maxFlight: 1.5, gravity: 30, overrun: 1.1 } as const;

export const BARNACLE = { range: 3.4, fuse: 0.75, radius: 2.3, damage: 2 } as const;

export const GUARDIAN = {
  bobRate: 1.5,
  bob: 1,
  firstCooldown: 1.6,
  cooldown: 2.5,
  windUp: 0.8,
  /** A share of its hit points. */
  enragedAt: 0.4,
  enragedCooldown: 1.5,
  enragedSpeedup: 1.35,
} as const;

export const FAN = { angles: [-0.34, -0.17, 0, 0.17, 0.34], speed: 13, life: 2.2 } as const;
export const HEAVY_DROP = { speed: 15.6, life: 2.4 } as const;

/** `offset` is both the waves' height above the floor and their distance from the impact. */
export const GROUND_WAVE = { offset: 0.35, speed: 15, life: 1.5 } as const;
