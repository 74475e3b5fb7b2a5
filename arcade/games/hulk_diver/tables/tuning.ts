// Lengths are in tiles, times in seconds; y grows downwards.

export const STEP_SECONDS = 1 / 120;

export const KEYS = {
  left: ['arrowleft', 'a'],
  right: ['arrowright', 'd'],
  jump: ['space', 'w'],
  morph: ['arrowdown', 's'],
  fire: ['f', 'j'],
} as const;

/** `shoulder` is where the aim starts, as a share of the height from the top. */
export const DIVER = { width: 0.62, height: 1.8, rolledHeight: 0.85, shoulder: 0.44 } as const;

export const RUN = { speed: 8, rolledSpeed: 9, groundAccel: 70, airAccel: 45, braking: 55 } as const;
export const FALL = { gravity: 42, maxSpeed: 26 } as const;

/** Letting go while rising faster than `cutAbove` multiplies the speed by `cut`. */
export const JUMP = { speed: 18, cut: 0.55, cutAbove: 2, coyote: 0.09, buffer: 0.11 } as const;

/** A landing's strength runs from 0 at `softSpeed` to 1 at the fastest fall. */
export const LANDING = { softSpeed: 5, minStrength: 0.02, minSquash: 0.25, recovery: 5 } as const;

export const STRIDE = { length: 1.15, phasePerTile: 2.2 } as const;
export const ROLL_HUM = { minSpeed: 0.6, maxLevel: 0.55 } as const;

/** `refill` is what a pickup and a descent each give. */
export const ENERGY = { max: 6, refill: 2, low: 2, beepGap: 1.5, lastBeepGap: 0.9 } as const;

export const HURT = { invulnerable: 1, knockback: 6, lift: 7 } as const;

export const BEAM = {
  speed: 28,
  life: 0.45,
  cooldown: 0.18,
  damage: 1,
  barrel: 0.7 * DIVER.width,
  flash: 0.07,
  color: 0x66e0ff,
} as const;

export const BOMB = { fuse: 0.85, cooldown: 0.5, radius: 1.9, damage: 2, lift: 9, color: 0xd8b14a } as const;

/** `cone` is half the opening, in radians. */
export const AIM_ASSIST = { minRange: 0.3, maxRange: BEAM.speed * BEAM.life, cone: 0.26 } as const;

/** An aim closer to the vertical than this does not turn the diver. */
export const TURN_THRESHOLD = 0.25;

export const DESCENT = { fadeOut: 1.2, fadeIn: 0.6 } as const;

/** How long the summary is shown before the score is reported. */
export const END_HOLD = { won: 2.8, dead: 1.8 } as const;

export const SCORE = {
  clear: 400,
  salvage: 100,
  energy: 40,
  untouched: 300,
  par: 190,
  timeBonus: 1.5,
} as const;
