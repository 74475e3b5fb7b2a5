import type { Cell } from '../../../frame/grid';

export const COLS = 24;
export const ROWS = 16;

/** The serpent at the start of every sector, head first. It heads right. */
export const startBody: readonly Cell[] = [12, 11, 10].map((x) => ({ x, y: 8 }));

/** No drone is placed here, so a new sector never opens with a crash. */
export const launchLane: readonly Cell[] = [
  ...startBody,
  ...[13, 14, 15, 16, 17, 18, 19].map((x) => ({ x, y: 8 })),
];

/** Step intervals and their changes, in milliseconds. */
export const PACE = {
  slowest: 140,
  startFloor: 70,
  fastest: 48,
  cutPerPellet: 2,
  sectorRelief: 18,
  cargoDrag: 26,
} as const;

// Below, distances are Manhattan distances in cells, `ttl` is in seconds, and `every` counts energy cells.
export const PELLET = { points: 10, perSector: 12 } as const;
export const CHAIN = { steps: 34, cap: 12, multPerLevel: 0.25, keepAway: 3, maxKeepAway: 18 } as const;
export const VENT = { segments: 3, minLength: 7, phaseSteps: 8, cooldownSteps: 40 } as const;
export const POD = { every: 4, ttl: 7.5 } as const;
export const DEBRIS = { every: 6, max: 14, clearance: 4 } as const;
export const DRONE = { stepsPerMove: 3, clearance: 6 } as const;
export const CARGO = { every: 14, firstSector: 2, ttl: 15, haul: 10, points: 150, perSector: 100 } as const;
export const BRAKE = { graces: 1, steps: 5 } as const;
export const NEAR_MISS = { points: 2, perPellet: 6, pingMs: 95, pingGapSteps: 6 } as const;
export const WORMHOLE = { steps: 45, warningSteps: 10 } as const;
export const SECTOR_CLEAR = { perSector: 250, perSegment: 25, bannerSeconds: 1.6 } as const;

export const MAX_QUEUED_TURNS = 2;
/** Trimming never leaves fewer segments. */
export const MIN_TRIMMED_LENGTH = 4;
export const BOARD_FULL_POINTS = 1000;
export const ENDING_SECONDS = 1.1;
export const MAX_FRAME_SECONDS = 0.05;
