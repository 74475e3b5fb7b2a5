import { at } from '../../frame/lists';

/** Lengths are in screen heights and times in seconds; "of the lane" is a part of `LANE_HEIGHT`. */
export const CETA_TUNING = {
  gravity: 2.5,
  /** The largest downward speed. */
  termV: 1.15,
  /** How long a press must be held before a glide can begin. */
  glideArmSec: 0.14,
  glideGravityMul: 0.42,
  glideMaxSec: 0.8,
  glideRefillPerSec: 0.4,
  /** The part of the full budget that a new glide needs. */
  glideRearmFrac: 0.35,
  /** The number of pillars passed at which the difficulty reaches 1. */
  diffAt: 32,
  speedMin: 0.3,
  speedMax: 0.52,
  /** These four are of the lane. */
  gapMax: 0.34,
  gapMin: 0.28,
  gapMargin: 0.08,
  spacing: 0.7,
  beltH: 0.055,
  whaleR: 0.03,
  pillarW: 0.09,
  playerXFrac: 0.28,
  /** A pass closer to a lip than this part of the gap is a skim. */
  skimFrac: 0.16,
  /** From the death to game over. */
  deathBeat: 0.8,
} as const;

export const LANE_TOP = CETA_TUNING.beltH;
export const LANE_BOTTOM = 1 - CETA_TUNING.beltH;
export const LANE_HEIGHT = 1 - 2 * CETA_TUNING.beltH;
export const MAX_GAP = LANE_HEIGHT * (1 - 2 * CETA_TUNING.gapMargin);

export const CETA_SCORE = { pillar: 1, skimBonus: 1, chainCap: 5, moteOverflow: 1, shatter: 1 } as const;

export const CETA_PULSE = {
  perMote: 0.34,
  pulseR: 0.42,
  pulseSec: 0.55,
  /** Larger rocks are only shoved. */
  shatterMaxR: 0.055,
  shoveV: 0.55,
  guideSec: 3.2,
  guidePillars: 2,
} as const;

export const PILLARS_PER_SECTOR = 8;
export const LAP_SPEED_STEP = 0.035;
export const LAP_SPEED_CAP = 0.25;
export const LAP_DRIFTER_STEP = 0.05;
export const LAP_DRIFTER_CAP = 0.3;
/** The largest step of the drift pattern, of the lane. */
export const DRIFT_MAX_DY = 0.26;

export interface PatternStep {
  /** How far the next gap's centre moves, of the lane. */
  readonly dy: number;
  readonly gapMul?: number;
}

export type PatternName = 'drift' | 'plateau' | 'stair' | 'zigzag' | 'plunge' | 'pinch' | 'weave' | 'comb';

export const CETA_PATTERNS: Readonly<Record<PatternName, readonly PatternStep[]>> = {
  /** Its steps are random. */
  drift: [],
  plateau: [{ dy: 0 }, { dy: 0 }, { dy: 0 }],
  stair: [{ dy: 0.14 }, { dy: 0.14 }, { dy: 0.14 }, { dy: 0.14 }],
  zigzag: [{ dy: 0.2 }, { dy: -0.2 }, { dy: 0.2 }, { dy: -0.2 }],
  plunge: [{ dy: 0.02 }, { dy: 0.3, gapMul: 1.08 }, { dy: 0.04 }],
  pinch: [{ dy: 0 }, { dy: 0, gapMul: 0.88 }, { dy: 0, gapMul: 0.8 }, { dy: 0, gapMul: 0.92 }],
  weave: [{ dy: 0.12 }, { dy: -0.08 }, { dy: 0.14 }, { dy: -0.1 }],
  comb: [
    { dy: 0.24, gapMul: 1.06 },
    { dy: -0.24, gapMul: 1.06 },
  ],
};

export interface CetaSector {
  readonly name: string;
  readonly speedMul: number;
  readonly gapMul: number;
  readonly spacingMul: number;
  /** The rates are chances per pillar. */
  readonly drifterRate: number;
  readonly moteRate: number;
  readonly patterns: readonly [PatternName, ...PatternName[]];
  /** These three change only the look: hull plates for pillars, calves in the distance, a darker vignette. */
  readonly hull?: boolean;
  readonly nursery?: boolean;
  readonly dim?: number;
}

// biome-ignore format: one sector a line
export const CETA_SECTORS: readonly CetaSector[] = [
  { name: 'Shepherd Reach', speedMul: 0.94, gapMul: 1.1, spacingMul: 1.1, drifterRate: 0, moteRate: 0.5, patterns: ['drift', 'plateau'] },
  { name: 'Mote Shoals', speedMul: 1, gapMul: 1.06, spacingMul: 1, drifterRate: 0.05, moteRate: 0.95, patterns: ['drift', 'weave'] },
  { name: 'The Sieve', speedMul: 0.9, gapMul: 0.86, spacingMul: 0.95, drifterRate: 0.1, moteRate: 0.4, patterns: ['plateau', 'pinch', 'drift'] },
  { name: 'Slagfall', speedMul: 1.02, gapMul: 1.02, spacingMul: 1.05, drifterRate: 0.55, moteRate: 0.5, patterns: ['drift', 'stair'] },
  { name: 'The Wake', speedMul: 0.98, gapMul: 0.95, spacingMul: 0.92, drifterRate: 0.25, moteRate: 0.55, patterns: ['plateau', 'stair', 'pinch'], hull: true },
  { name: 'The Nursery', speedMul: 1.04, gapMul: 1.05, spacingMul: 1.05, drifterRate: 0.15, moteRate: 0.85, patterns: ['comb', 'weave', 'plunge'], nursery: true },
  { name: 'Grindstone', speedMul: 1.12, gapMul: 0.94, spacingMul: 0.86, drifterRate: 0.3, moteRate: 0.45, patterns: ['stair', 'zigzag', 'drift'] },
  { name: 'The Long Dark', speedMul: 1.06, gapMul: 0.9, spacingMul: 0.98, drifterRate: 0.6, moteRate: 0.6, patterns: ['drift', 'pinch', 'plunge', 'zigzag'], dim: 1 },
];

export interface SectorSpec extends CetaSector {
  /** Keeps counting across laps. */
  readonly index: number;
  /** The lap, 0 on the first. */
  readonly cycle: number;
}

/** A sector as it is on its lap: every lap is faster and has more rocks. */
export function sectorSpec(index: number): SectorSpec {
  const sector = at(CETA_SECTORS, index % CETA_SECTORS.length);
  const cycle = Math.floor(index / CETA_SECTORS.length);
  return {
    ...sector,
    index,
    cycle,
    speedMul: sector.speedMul * (1 + Math.min(LAP_SPEED_CAP, LAP_SPEED_STEP * cycle)),
    drifterRate: Math.min(1, sector.drifterRate + Math.min(LAP_DRIFTER_CAP, LAP_DRIFTER_STEP * cycle)),
  };
}
