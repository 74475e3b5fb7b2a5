/** Lengths are in world units, with y growing downward; times are in seconds. */

export const WORLD = { w: 960, h: 540 } as const;
export const GROUND_Y = 500;
export const GRAVITY = 780;
export const STEP_SECONDS = 1 / 120;

/** A Mudgin starts its flight with its underside here. */
export const LAUNCH = { x: 128, y: 436, topSpeed: 810 } as const;
export const CAMP_ZONE = { from: 400, to: 940 } as const;
/** A flight that kills an enemy from here on is a long shot: 62 % of the way through the camp zone. */
export const LONG_SHOT_X = 734.8;

const DEGREE = Math.PI / 180;

export const AIM = {
  minAngle: 12 * DEGREE,
  maxAngle: 84 * DEGREE,
  startAngle: 55 * DEGREE,
  startPower: 0.6,
  /** Radians per second while an aim key is held. */
  turnRate: 1,
  /** Power per second while Space is held. */
  chargeRate: 0.9,
  minChargePower: 0.15,
  dragDeadZone: 6,
  fullDrag: 230,
  minDragPower: 0.1,
} as const;

export const MAX_FALL_SPEED = 800;
/** The least horizontal overlap with which one body rests on another. */
export const SUPPORT_OVERLAP = 8;
/** The greatest gap between a hanging block and the beam above it. */
export const HANG_REACH = 70;

export const KEG_BLAST = { radius: 96, damage: 80 } as const;
export const GULPER_BLAST = { radius: 85, damage: 90 } as const;

export const START_SUPPLY = 8;
export const CLEAR_BONUS_PER_MUDGIN = 500;
/** Launches between two burns of a torch. */
export const TORCH_LAUNCHES = 4;

export const STYLE_BONUSES = {
  longShot: { label: 'LONG SHOT', points: 300 },
  skipShot: { label: 'SKIP SHOT', points: 250 },
  demolition: { label: 'DEMOLITION', points: 400 },
  oneFlight: { label: 'ONE FLIGHT', points: 1000 },
} as const;

export type StyleId = keyof typeof STYLE_BONUSES;

export const ENEMY_KINDS = {
  orc: { w: 30, h: 44, points: 250, squash: 1.15 },
  grekin: { w: 18, h: 26, points: 100, squash: 0.5 },
} as const;

export type EnemyKind = keyof typeof ENEMY_KINDS;
