/** Lengths are in world units (one is the field's height at zoom 1, y grows downward), times in seconds. */

export const KEYS = {
  left: ['arrowleft', 'a'],
  right: ['arrowright', 'd'],
  hop: ['arrowup', 'space', 'w'],
  slide: ['arrowdown', 's'],
} as const;

export const BODY = {
  radius: 0.032,
  minRadiusPx: 11,
  /** Heights in body radii. */
  standHeight: 2.3,
  slideHeight: 1.05,
} as const;

export const MOVE = {
  gravity: 2.7,
  runSpeed: 0.6,
  slideMax: 1.15,
  jumpV: 1.16,
  slideJumpV: 0.94,
  slopeAccel: 2.3,
  slideKick: 0.24,
  walkResponse: 12,
  /** In multiples of `runSpeed`. */
  walkMax: 1.05,
  slideSteer: 0.9,
  airSteer: 1.6,
  /** Slower than this, drifting does not turn the Sephin around. */
  turnSpeed: 0.05,
  /** Ground this far below the feet still carries them, so that they follow a downslope. */
  groundSnap: 0.07,
} as const;

export const HOP = { coyote: 0.1, buffer: 0.12, cutFactor: 0.42, cutAbove: 0.3 } as const;

/** `steer` and `push` are multiples of `runSpeed`. */
export const DIVE = { startSpeed: 0.05, gravity: 3.6, steer: 1.32, push: 0.55 } as const;

/** A flush landing turns a fall onto a downslope into speed, and lifts the speed cap for a while. */
export const FLUSH = {
  minImpact: 0.42,
  minSlope: 0.16,
  gain: 0.78,
  slopeFactor: 4,
  capFactor: 1.32,
  seconds: 1.25,
} as const;

export const LANDING = { thudImpact: 0.28, bounceImpact: 0.55 } as const;

/** The height of the figure on its feet, as a factor. */
export const SQUASH = { hop: 1.35, thrown: 1.4, flush: 0.82, relaxRate: 9 } as const;

export const SPIKE = { halfWidth: 0.039, height: 0.055, hitRadius: 0.8, nearFactor: 2.2 } as const;

export const VENT = {
  halfWidth: 0.032,
  jetHeight: 0.3,
  /** A lower jet does nothing. */
  minUp: 0.25,
  /** Parts of a cycle. */
  warnFrom: 0.62,
  blowFrom: 0.78,
} as const;

/** `clearance` is in slide heights. */
export const BAR = { clearance: 1.35, bumpCooldown: 0.3 } as const;

/** Cracking per second; a floe breaks at 1. */
export const FLOE = { slideCrack: 0.5, walkCrack: 1.9 } as const;

export const GEM = { radius: 0.028, bigRadius: 0.04, quota: 0.6, maxStreak: 5 } as const;

export const STRESS = {
  burn: { limit: 0.32, lostAtHardest: 0.12 },
  sink: { limit: 0.8, lostAtHardest: 0.2 },
  sinkSpeed: 0.13,
  recovery: 2,
  floor: -0.1,
  startGrace: 0.6,
  respawnGrace: 0.4,
} as const;

/** All but `surplusGem` are multiplied by the depth. */
export const POINTS = {
  gem: 10,
  bigGemFactor: 5,
  nearMiss: 8,
  flush: 25,
  sea: 150,
  surplusGem: 50,
  perfect: 250,
} as const;

export const LIVES = { start: 4, max: 6, invulnerable: 1.1 } as const;

export const DYING = { seconds: 0.62, hop: 0.45, speedKept: 0.4, drag: 1.2, spin: 7 } as const;

export const DUNK = {
  seconds: 0.9,
  /** The time left when the sea starts to push the Sephin back up. */
  riseAt: 0.495,
  entrySpeed: 0.35,
  speedKept: 0.3,
  sinkAccel: 0.5,
  riseAccel: -0.7,
  drag: 2.2,
  spin: 1.5,
} as const;

export const WAKE = { minSpeed: 0.18, interval: 0.018, maxPoints: 150 } as const;

/** How far below the lowest ground a fall ends. */
export const FALL_DEPTH = 0.85;
export const DIFFICULTY_PER_DEPTH = 0.22;
