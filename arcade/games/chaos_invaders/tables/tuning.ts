/** Lengths are in cells. Speeds are per second, as a fraction of the field's width or height. */
export const INVADER_TUNING = {
  lives: 3,
  /** Seconds for which a new cannon cannot be hit. */
  respawnGrace: 1.5,
  extraLifeEvery: 1500,
  waveClearBonus: 50,
  playerSpeed: 0.45,
  shotSpeed: 0.9,
  /** The longest travel of a shot or bomb between two collision tests. */
  substep: 0.1,
  /** Seconds between march steps of a full fleet on wave 1. */
  stepSlowest: 0.55,
  stepFastest: 0.06,
  stepWaveGain: 0.03,
  stepX: 0.28,
  stepDrop: 0.5,
  /** The fleet and the escorts hold fire at this many bombs in the air; a boss does not. */
  bombMax: 4,
  bombEvery: 1.15,
  bombEveryMin: 0.45,
  bombWaveGain: 0.09,
  bombSpeed: 0.28,
  bombWaveSpeed: 0.03,
  riftEvery: 14,
  riftSpeed: 0.25,
} as const;

/** The field is at least this many cells wide and high; the tighter side decides the cell's size. */
export const FIELD_CELLS = { across: 15, down: 16 } as const;

export const BUNKER_GRID = { count: 3, cols: 8, rows: 5 } as const;

/** The height at which the rift flies, in cells. */
export const RIFT_LINE = 0.9;

export const RECOIL_SECS = 0.09;
