/** In a higher field the spikes, which go by its height, would outgrow the leap, which goes by its width. */
export const MAX_HEIGHT_PER_WIDTH = 1;

/** Times are in seconds. */
export const RULES = {
  leapBuffer: 0.12,
  coyoteTime: 0.1,
  /** Radians per second in the air. */
  spin: 6.2,
  /** The top of a launch, in full leaps. */
  launchHeight: 1.62,
  /** How far past a slab's top the shard still lands on it, in field heights. */
  slabTolerance: 0.02,
  /** The part of a gap at each of its ends that still carries the shard. */
  gapMargin: 0.04,
  /** The parts of a spike's width and height that kill. */
  spikeHitWidth: 0.42,
  spikeHitHeight: 0.82,
  /** In shard radii. */
  offScreenDeath: 3,
  grazeBand: 1.15,
  flowCap: 14,
  flowTimeout: 4,
  milestoneEvery: 25,
  shatterDelay: 0.09,
  reportDelay: 0.62,
} as const;

export const COURSE = {
  /** In field widths: where the first pattern is, and how far past the camera the course is laid. */
  start: 1.25,
  lookAhead: 1.9,
  pruneAbove: 40,
  /** From one spike of a row to the next, in spike widths. */
  spikePitch: 1.02,
  /** In full leaps. */
  slabHeights: [0.54, 0.91],
  portalDifficulty: 0.32,
  patternsBetweenPortals: 5,
  openChance: 0.16,
  guardDifficulty: 0.5,
  guardChance: 0.35,
  closeChance: 0.4,
  mostFlippedPatterns: 2,
  mostHazardsInARow: 2,
} as const;

/** A spike row longer than one, tried when the difficulty is above `above`. */
export interface LongerRow {
  readonly count: number;
  readonly above: number;
  readonly chance: number;
}

export type HazardRow = {
  readonly rail: 'floor' | 'ceiling';
  readonly weight: number;
  /** The row is in use once the difficulty is above this; from the start when absent. */
  readonly above?: number;
} & (
  | { readonly builds: 'spikes'; readonly longer: readonly LongerRow[] }
  | { readonly builds: 'slab' | 'gap' | 'pad' }
);

/** The order matters: a weighted draw walks the rows from the top. */
export const hazards: readonly HazardRow[] = [
  { rail: 'ceiling', weight: 1, builds: 'spikes', longer: [{ count: 2, above: 0.55, chance: 0.4 }] },
  { rail: 'ceiling', weight: 0.4, above: 0.42, builds: 'slab' },
  { rail: 'ceiling', weight: 0.28, above: 0.62, builds: 'gap' },
  { rail: 'floor', weight: 0.34, above: 0.28, builds: 'slab' },
  {
    rail: 'floor',
    weight: 0.66,
    builds: 'spikes',
    longer: [
      { count: 3, above: 0.6, chance: 0.3 },
      { count: 2, above: 0.25, chance: 0.45 },
    ],
  },
  { rail: 'floor', weight: 0.4, above: 0.34, builds: 'gap' },
  { rail: 'floor', weight: 0.26, above: 0.5, builds: 'pad' },
];
