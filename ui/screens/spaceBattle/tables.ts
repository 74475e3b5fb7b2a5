/** The numbers of a flight. Distances are pixels of the field, times are seconds. */

export const SPACE_SCROLL_SPEED = 55;
export const SPACE_WAVE_SPACING = 520;
export const SPACE_SHIP_RADIUS = 13;
export const SPACE_SHIELD_DELAY = 2.5;
/** A fraction of the maximum shield per second. */
export const SPACE_SHIELD_REGEN = 0.08;
export const SPACE_FIRST_EVENT = 8;
export const SPACE_EVENT_GAP = { min: 13, max: 19 } as const;

export const ROUTE = { firstGate: 300, tail: 260, waveSize: 6, endingSeconds: 1.6 } as const;

export const SHIP = {
  baseSpeed: 180,
  speedPerPoint: 1.6,
  /** The start and the upper limit, as fractions of the field's height. */
  startY: 0.78,
  topY: 0.28,
  sideMargin: 18,
  bottomMargin: 24,
} as const;

export const PRIMARY = { speed: 520, r: 3, minRate: 0.2, rapidFactor: 1.3, scatterAngle: 0.5 } as const;
export const SECONDARY = { speed: 430, drift: 15, offset: 10, r: 4, minRate: 0.15 } as const;
export const TORPEDO = { speed: 240, blast: 90, minRate: 0.08, rockFuse: 14, topY: 0.06 } as const;
/** The fire rate of all weapons after a coolant flare. */
export const COOLANT_FACTOR = 0.55;

/** The radii are those against shots, the ship and a torpedo's fuse. */
export const UNIT_KINDS = {
  fighter: { hitRadius: 14, ramRadius: 15, fuseRadius: 32, bulletRadius: 4, divesPerSecond: 0.18 },
  boss: { hitRadius: 30, ramRadius: 30, fuseRadius: 46, bulletRadius: 6, divesPerSecond: 0.04 },
} as const;

export const FORMATION = {
  columns: 6,
  /** Fractions of the field's height. */
  firstRowY: 0.13,
  rowGap: 0.09,
  bossDrop: 0.06,
  enterSeconds: 1.6,
  secondsBeforeDive: 2,
} as const;

export const BOSS_FAN = { angle: 0.35, damageFactor: 0.7, r: 5 } as const;

export const RAM = {
  damageFactor: 1.5,
  /** The rammer loses this many times the primary's firepower. */
  recoilFactor: 3,
  unarmedFirepower: 40,
  /** Every frame at 60 frames a second, every other one at 120. */
  interval: 0.012,
} as const;

export const VOIDSTONE = { hp: 260, ramDamage: 25, speed: 44, speedInWave: 26, most: 8 } as const;
export const DEBRIS = { hp: 40, ramDamage: 15, speed: 240, count: 9 } as const;
export const CANISTER = { r: 12, speed: 55, minCopper: 40, copperRange: 160 } as const;

export const CREW_CHECK = { base: 0.2, perLevel: 0.05, cap: 0.95 } as const;
export const EVENT_EFFECTS = { weaponSeconds: 6, dimSeconds: 3.5, shieldGain: 0.1 } as const;
