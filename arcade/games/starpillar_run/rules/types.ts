/** `x` is its centre. */
export interface Spike {
  readonly type: 'spike';
  readonly x: number;
  readonly ceil: boolean;
  /** It has begun to rise out of the rail. */
  seen: boolean;
  /** It has been judged for a graze, with either result. */
  grazed: boolean;
  /** The shard has passed it. */
  done: boolean;
}

/** `x` is its left edge. */
export interface Slab {
  readonly type: 'slab';
  readonly x: number;
  readonly w: number;
  readonly h: number;
  readonly ceil: boolean;
  done: boolean;
}

/** `x` is its left edge. */
export interface Gap {
  readonly type: 'gap';
  readonly x: number;
  readonly w: number;
  readonly ceil: boolean;
  done: boolean;
}

export interface Portal {
  readonly type: 'portal';
  readonly x: number;
  used: boolean;
}

export interface Pad {
  readonly type: 'pad';
  readonly x: number;
  readonly ceil: boolean;
  used: boolean;
}

export type Gate = Portal | Pad;
export type Feature = Spike | Slab | Gap | Gate;

export interface LeapInput {
  /** The button went down since the last step. */
  readonly pressed: boolean;
  readonly held: boolean;
}

export type StarpillarEvent =
  | { readonly kind: 'leap' | 'emerge' | 'best' | 'crack' | 'shatter' | 'game_over' }
  /** `strength` runs from 0 to 1. */
  | { readonly kind: 'land'; readonly strength: number; readonly ceil: boolean }
  | { readonly kind: 'flip'; readonly up: boolean }
  | { readonly kind: 'launch' | 'graze'; readonly ceil: boolean }
  | { readonly kind: 'milestone'; readonly score: number };
