/*
 * Describes each planet as rings of bricks around a core: eight written out by hand, and after
 * them an endless run made from five patterns. stageSpec is the way in. It returns the authored
 * entry while there is one, and otherwise builds a new definition from a pattern, made harder by
 * how far the stage lies beyond the table and how often the patterns have come round. Nothing is
 * random or kept between calls, so a stage number gives the same planet each time.
 */
import type { BrickTypeId } from './bricks';

/** The definition of one ring. */
export interface BreakerRingSpec {
  readonly brickCount: number;
  /** Repeats around the ring. */
  readonly brickTypeIds: readonly BrickTypeId[];
  /** Radians per second; a positive one turns clockwise. */
  readonly rotSpeed: number;
  /** Empty slots, spread evenly. */
  readonly holeCount?: number;
}

export interface BreakerStageDef {
  /** From the innermost outward. */
  readonly rings: readonly BreakerRingSpec[];
  readonly coreHp: number;
  readonly ballSpeedMult: number;
  readonly dropChance: number;
  /** Endless planets have the name of their pattern. */
  readonly label?: string;
}

/**
 * Leaves holeCount undefined: no authored ring asks for holes.
 */
function ring(brickCount: number, brickTypeIds: readonly BrickTypeId[], rotSpeed: number): BreakerRingSpec {
  return { brickCount, brickTypeIds, rotSpeed };
}

/** The authored planets. */
export const BREAKER_STAGES: readonly BreakerStageDef[] = [
  { rings: [ring(14, ['rock'], 0.3)], coreHp: 3, ballSpeedMult: 1, dropChance: 0.16 },
  {
    rings: [ring(10, ['rock'], -0.35), ring(16, ['rock', 'crust'], 0.25)],
    coreHp: 4,
    ballSpeedMult: 1.05,
    dropChance: 0.17,
  },
  {
    rings: [ring(10, ['crust'], 0.4), ring(16, ['rock', 'rock', 'crust'], -0.3)],
    coreHp: 5,
    ballSpeedMult: 1.1,
    dropChance: 0.18,
  },
  {
    rings: [
      ring(10, ['crust', 'shield'], -0.45),
      ring(14, ['crust'], 0.32),
      ring(18, ['rock', 'crust'], -0.24),
    ],
    coreHp: 6,
    ballSpeedMult: 1.15,
    dropChance: 0.19,
  },
  {
    rings: [
      ring(10, ['mantle'], 0.5),
      ring(14, ['shield', 'crust'], -0.36),
      ring(18, ['crust', 'rock', 'mantle'], 0.27),
    ],
    coreHp: 7,
    ballSpeedMult: 1.2,
    dropChance: 0.21,
  },
  {
    rings: [
      ring(10, ['armor', 'mantle'], -0.55),
      ring(14, ['shield', 'mantle'], 0.4),
      ring(20, ['crust', 'mantle'], -0.3),
    ],
    coreHp: 8,
    ballSpeedMult: 1.25,
    dropChance: 0.22,
  },
  {
    rings: [
      ring(8, ['armor'], 0.6),
      ring(12, ['shield', 'mantle', 'shield'], -0.44),
      ring(16, ['mantle', 'crust'], 0.34),
      ring(20, ['crust', 'shield'], -0.27),
    ],
    coreHp: 9,
    ballSpeedMult: 1.3,
    dropChance: 0.24,
  },
  {
    rings: [
      ring(10, ['void', 'armor'], -0.65),
      ring(12, ['armor', 'shield'], 0.48),
      ring(16, ['mantle', 'shield'], -0.38),
      ring(22, ['crust', 'mantle'], 0.29),
    ],
    coreHp: 10,
    ballSpeedMult: 1.35,
    dropChance: 0.26,
  },
];

/**
 * A ring before it grows. stageSpec raises the count and the spin with each cycle and passes mix
 * and holes on as they are.
 */
interface PatternRing {
  readonly count: number;
  /** Each time the patterns come round the ring grows by two, up to this. */
  readonly capCount: number;
  readonly mix: readonly BrickTypeId[];
  readonly spin: number;
  readonly holes: number;
}

/**
 * Has no ball speed or drop chance, since stageSpec derives both from the stage number alone.
 */
interface BreakerPattern {
  readonly label: string;
  readonly coreHp: number;
  readonly rings: readonly PatternRing[];
}

function growing(
  count: number,
  capCount: number,
  mix: readonly BrickTypeId[],
  spin: number,
  holes = 0,
): PatternRing {
  return { count, capCount, mix, spin, holes };
}

/** The endless planets cycle through these. */
export const BREAKER_PATTERNS: readonly BreakerPattern[] = [
  {
    label: 'SHELL WALL',
    coreHp: 10,
    rings: [
      growing(10, 14, ['void', 'armor'], -0.65),
      growing(12, 16, ['armor', 'shield'], 0.48),
      growing(16, 20, ['mantle', 'shield'], -0.38),
      growing(22, 26, ['crust', 'mantle'], 0.29),
    ],
  },
  {
    label: 'VOID GAUNTLET',
    coreHp: 12,
    rings: [
      growing(12, 16, ['void', 'armor'], -0.9),
      growing(14, 18, ['void', 'shield', 'mantle'], 0.7),
      growing(20, 24, ['crust', 'rock'], -0.35, 6),
    ],
  },
  {
    label: 'SIEVE',
    coreHp: 11,
    rings: [
      growing(10, 12, ['mantle'], 1, 2),
      growing(14, 16, ['crust', 'shield'], -0.75, 3),
      growing(18, 20, ['crust'], 0.55, 4),
      growing(22, 24, ['rock', 'crust'], -0.4, 5),
      growing(24, 26, ['rock'], 0.3, 6),
    ],
  },
  {
    label: 'BASTION',
    coreHp: 18,
    rings: [growing(10, 12, ['armor'], -0.12), growing(16, 20, ['armor', 'armor', 'shield'], 0.09)],
  },
  {
    label: 'CAROUSEL',
    coreHp: 13,
    rings: [
      growing(10, 14, ['armor', 'mantle'], 1.35),
      growing(14, 18, ['shield', 'mantle'], -0.16),
      growing(18, 22, ['mantle', 'crust'], 1.1, 3),
      growing(22, 26, ['crust', 'shield'], -0.2),
    ],
  },
];

/** The planet of a stage, from 1 upward without end. */
export function stageSpec(n: number): BreakerStageDef {
  // Stages count from 1 and the array from 0. From stage 9 on the lookup gives undefined, and the
  // patterns take over.
  const authored = BREAKER_STAGES[n - 1];
  if (authored) return authored;

  // Stage 9 gives beyond 1, so pattern 0 in cycle 0. Stage 14 gives beyond 6, which is pattern 0
  // again, now in cycle 1.
  const beyond = n - BREAKER_STAGES.length;
  const pattern = BREAKER_PATTERNS[(beyond - 1) % BREAKER_PATTERNS.length];
  // Stage 0 ends here: beyond is -8, and -9 % 5 is -4, which is no index of the array.
  if (!pattern) throw new RangeError(`There is no planet ${n}.`);
  const cycle = Math.floor((beyond - 1) / BREAKER_PATTERNS.length);
  // Each full cycle adds 12 percent of spin, up to the cap in cycle 5. The factor is positive, so
  // a ring keeps its direction.
  const faster = Math.min(1.6, 1 + 0.12 * cycle);
  // Stage 14 as an example: the innermost ring has min(14, 10 + 2) = 12 bricks and turns at -0.65
  // * 1.12 = -0.728, the core has 10 + 6 = 16 hit points, the balls get 1.35 + 0.18 = 1.53, and
  // the drop chance just reaches its cap of 0.32. The speed reaches its own cap at stage 23, while
  // the hit points of the core grow without one.
  return {
    rings: pattern.rings.map(({ count, capCount, mix, spin, holes }) => ({
      brickCount: Math.min(capCount, count + 2 * cycle),
      brickTypeIds: mix,
      rotSpeed: spin * faster,
      holeCount: holes,
    })),
    coreHp: pattern.coreHp + beyond,
    ballSpeedMult: Math.min(1.8, 1.35 + 0.03 * beyond),
    dropChance: Math.min(0.32, 0.26 + 0.01 * beyond),
    label: pattern.label,
  };
}
