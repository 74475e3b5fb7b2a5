export interface Point {
  x: number;
  y: number;
}

export interface Shard extends Point {
  vx: number;
  vy: number;
  /** From -1 to 1; it curves the flight and wears off. */
  spin: number;
}

/** A well at one instant. */
export interface WellNow extends Point {
  /** The strength at that instant. */
  str: number;
  /** The strength without its breathing. */
  base: number;
}

export type RallyState = 'serve' | 'play' | 'held' | 'over';

export type Side = 'you' | 'house';

/** The controls that are held. A pointer steers through `pointAt` instead. */
export interface GravballInput {
  readonly up: boolean;
  readonly down: boolean;
  /** 1 presses up the court, -1 drops back. */
  readonly press: -1 | 0 | 1;
  readonly catching: boolean;
}

export const NO_INPUT: GravballInput = { up: false, down: false, press: 0, catching: false };

export interface CourtBanner {
  readonly title: string;
  readonly sub: string;
  readonly kind: 'set' | 'era' | 'foresight' | 'danger';
  ttl: number;
}

/** `x` and `y` are where the shard was; `paddleX` is the line of the paddle concerned. */
export type GravballEvent = Readonly<
  | { kind: 'serve_tick'; step: number; x: number }
  | { kind: 'launch'; x: number }
  | { kind: 'wall'; x: number; heat: number }
  | { kind: 'return'; side: Side; x: number; y: number; paddleX: number; heat: number; swing: number }
  | { kind: 'catch'; x: number; y: number; paddleX: number }
  | { kind: 'release'; x: number; y: number; paddleX: number; angle: number; charge: number }
  | { kind: 'whip'; x: number; y: number; angle: number }
  | { kind: 'goal'; y: number; paddleX: number; slingshot: number; pressed: number }
  | { kind: 'point_won' }
  | { kind: 'set_won' }
  | { kind: 'era' }
  | { kind: 'point_lost'; y: number; paddleX: number }
  | { kind: 'house_set_point' }
  | { kind: 'run_lost' }
>;
