import type { RacerEvent } from '../rules/events';

/** `horizon` and `shipY` are fractions of the field's height, `roadWidth` of its width. */
export const VIEW_LAYOUT = {
  horizon: 0.35,
  shipY: 0.88,
  roadWidth: 0.74,
  /** The field is at most this many times as high as wide; the rest of a taller screen is sky. */
  maxAspect: 1.05,
  bankSmooth: 7,
  airLift: 0.5,
  airSmooth: 8,
  minHazardPx: 7,
  hudHz: 10,
  mapW: 84,
  mapH: 56,
  minHullPx: 5,
  card: { w: 168, h: 128, gap: 12, cols: 3 },
} as const;

/** Lengths are world units; a depth is measured from the camera along its heading. */
export const RIBBON = {
  /** How far the camera is behind the car. */
  zNear: 34,
  heightStretch: 1,
  drawDist: 620,
  /** Sampling starts this far behind the car, because a hairpin brings that road back into view. */
  behind: 430,
  zMin: 3,
  /** In half widths of the road. */
  railW: 0.055,
  railH: 2.4,
  wallCapH: 0.45,
  /** As a fraction of the field's height. */
  wallMaxPx: 0.6,
  stepNear: 3,
  stepFar: 14,
  nearBand: 170,
  arcCoarsen: 0.02,
  centreDashTo: 260,
  arcBudget: 2290,
  maxSamples: 560,
} as const;

const RAIL_EDGE = 1 + RIBBON.railW;

/** The edges of the road's eight columns, in half widths. */
export const RIBBON_EDGES = [-RAIL_EDGE, -1, -0.6, -0.5, 0, 0.5, 0.6, 1, RAIL_EDGE] as const;

/** The squares of the start line: how many lie across the road, and along the first stripe. */
export const CHEQUER = { across: 12, rows: 6, color: 0x1c1c2a } as const;

export const RIBBON_SHADE = {
  crown: 0.1,
  edge: 0.26,
  sheen: 0.24,
  sheenAt: 150,
  sheenW: 125,
  wall: 0.58,
  wallFoot: 0.34,
  capGlow: 0.8,
} as const;

/** Screen shake in pixels. */
export const SHAKE_BY_EVENT: Partial<Record<RacerEvent['kind'], number>> = {
  mine: 12,
  spin: 10,
  explode: 16,
  land: 6,
  bump: 7,
  boost: 4,
  rival_out: 5,
};
