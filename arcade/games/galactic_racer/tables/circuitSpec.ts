/**
 * How a circuit is authored. The world is a plane with y growing downward, and every circuit runs clockwise.
 * `at`, `from` and `to` are fractions of the lap, measured from the middle of the longest straight. `lat` runs
 * from -1 at the left edge of the road to 1 at the right edge.
 */

/** L and R name the side of the road that a plate or a strip lies on, or that the wind comes from. */
export const SURFACE_FLAGS = {
  slick: 1,
  magnetL: 2,
  magnetR: 4,
  stripL: 8,
  stripR: 16,
  ramp: 32,
  gustL: 64,
  gustR: 128,
} as const;

export interface Corner {
  readonly x: number;
  readonly y: number;
  /** The fillet radius. */
  readonly r: number;
  /** A factor on the road's width, 1 when absent. */
  readonly w?: number;
}

/** A range with `from` greater than `to` runs across the start line. */
interface LapRange {
  readonly from: number;
  readonly to: number;
}

export interface SurfaceBand extends LapRange {
  readonly flag: keyof typeof SURFACE_FLAGS;
}

/** The place of a boost pad or a mine. */
export interface RoadSpot {
  readonly at: number;
  readonly lat: number;
}

export type PropKind = 'stack' | 'pylon' | 'sign' | 'rock' | 'gantry';

export interface RoadsideProp {
  readonly at: number;
  readonly side: 1 | -1;
  readonly kind: PropKind;
}

export interface CircuitSpec {
  readonly halfWidth: number;
  readonly path: readonly Corner[];
  readonly bands: readonly SurfaceBand[];
  /** Ranges whose half width is forced to a multiple of `halfWidth`; a later one wins. */
  readonly widths: readonly (LapRange & { readonly mult: number })[];
  readonly pads: readonly RoadSpot[];
  readonly mines: readonly RoadSpot[];
  readonly props: readonly RoadsideProp[];
}

export interface RacerVenue {
  readonly name: string;
  /** Also selects the sky. */
  readonly planet: string;
  readonly railA: number;
  readonly railB: number;
  readonly roadA: number;
  readonly roadB: number;
  readonly planetA: number;
  readonly planetB: number;
  readonly accent: number;
  readonly spec: CircuitSpec;
}

/** Props spread evenly around the lap, on alternating sides and clear of the start line. */
export function scatterProps(kinds: readonly PropKind[], count: number): RoadsideProp[] {
  return Array.from({ length: count }, (_, k) => ({
    at: 0.04 + (k / count) * 0.92,
    side: k % 2 === 0 ? 1 : -1,
    kind: kinds[k % kinds.length] ?? 'pylon',
  }));
}

export function gantriesAt(...fractions: readonly number[]): RoadsideProp[] {
  return fractions.map((at) => ({ at, side: 1, kind: 'gantry' }));
}
