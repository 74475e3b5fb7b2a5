export type PlatformKind = 'normal' | 'loose' | 'moving' | 'coil' | 'burnout' | 'live' | 'magnet' | 'hinged';
export type DeathCause = 'fell' | 'gnat' | 'seam' | 'shock';
/** -1 is left. */
export type Side = -1 | 1;

export interface Point {
  x: number;
  y: number;
}

/** Positioned by its centre. */
export interface Platform extends Point {
  readonly kind: PlatformKind;
  vx: number;
  /** A burnout that has given its strong bounce. */
  spent?: boolean;
  /** Where a live grille starts in its cycle, from 0 to 1. */
  phase?: number;
  /** The side to which a hinged plate kicks. */
  tilt?: Side;
}

export interface Gnat extends Point {
  readonly vx: number;
  readonly armored: boolean;
}

export interface Scrap extends Point {
  taken: boolean;
}

/** `x` is its centre and `y` its top. */
export interface Updraft extends Point {
  readonly w: number;
  readonly h: number;
}

/** Covers both walls from `y0` down to `y1`. */
export interface Seam {
  readonly y0: number;
  readonly y1: number;
}

export interface MagnetHold {
  readonly plat: Platform;
  /** Seconds held. */
  t: number;
  aim: number;
}

export interface Gust {
  phase: 'calm' | 'warn' | 'blow';
  dir: Side;
  /** Seconds left in the phase. */
  t: number;
}

/** The difficulty; both parts run from 0 to 1. */
export interface Ramp {
  readonly diff: number;
  readonly deep: number;
}

export type VentwayEvent = Readonly<
  | ({ type: 'land'; kind: PlatformKind; perfect: boolean; strong: boolean } & Point)
  | ({ type: 'stomp'; chain: number } & Point)
  | ({ type: 'clang' | 'scrap' | 'charge' | 'shock' | 'grab' } & Point)
  | ({ type: 'launch'; aim: number } & Point)
  | { type: 'wrap'; dir: Side; y: number }
  | { type: 'band'; band: number; dark: boolean }
  | { type: 'gust'; dir: Side; warn: boolean }
  | { type: 'dead'; cause: DeathCause }
>;
