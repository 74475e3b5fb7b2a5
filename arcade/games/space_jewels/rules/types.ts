/** Row 0 is the top row, column 0 the left one. */
export interface Pos {
  readonly r: number;
  readonly c: number;
}

export type SpecialKind = 'line_h' | 'line_v' | 'bomb' | 'nova';
export type GemKind = 'plain' | SpecialKind;

export interface Gem {
  readonly type: number;
  readonly kind: GemKind;
}

/** A cell is empty only between a clear and the fall that follows it. */
export type Grid = (Gem | null)[][];

export type PlateKind = 'none' | 'crust' | 'slag';

export interface Plate {
  readonly kind: PlateKind;
  /** 0 where there is no plate, or a broken one. */
  readonly hp: number;
}

export type Terrain = Plate[][];

/** What a plan is made from. */
export interface BoardCells {
  readonly grid: Grid;
  readonly terrain: Terrain;
}

export interface Move {
  readonly a: Pos;
  readonly b: Pos;
}

export interface JewelRun {
  readonly cells: readonly Pos[];
  readonly axis: 'h' | 'v';
  readonly type: number;
}

export interface PlacedSpecial {
  readonly pos: Pos;
  readonly kind: SpecialKind;
  readonly type: number;
}

export interface PlateHit {
  readonly pos: Pos;
  readonly kind: PlateKind;
  readonly from: number;
  readonly to: number;
}

export type ComboId = 'nova_nova' | 'nova_special' | 'nova_plain' | 'cross' | 'band' | 'megabomb';

/** One step of a chain, worked out before the board changes. */
export interface JewelPlan {
  /** In the order in which the detonation pass reached them. */
  readonly cleared: readonly { readonly pos: Pos; readonly cell: Gem }[];
  readonly created: readonly PlacedSpecial[];
  /** In firing order. */
  readonly detonated: readonly PlacedSpecial[];
  readonly plates: readonly PlateHit[];
  readonly combo: ComboId | null;
  /** With the multiplier. */
  readonly score: number;
}

export interface Fall {
  readonly moves: readonly { readonly from: Pos; readonly to: Pos }[];
  /** `height` is 1 for the lowest new gem of a column. */
  readonly spawns: readonly { readonly pos: Pos; readonly type: number; readonly height: number }[];
}

export type JewelEvent =
  | { readonly kind: 'select'; readonly hasMove: boolean }
  | { readonly kind: 'swap'; readonly move: Move }
  | { readonly kind: 'invalid'; readonly move: Move }
  | { readonly kind: 'refund' }
  | { readonly kind: 'clear'; readonly plan: JewelPlan; readonly step: number }
  | { readonly kind: 'fall'; readonly fall: Fall }
  | { readonly kind: 'vault'; readonly vault: number }
  | { readonly kind: 'lowMoves' }
  | { readonly kind: 'shuffle' }
  | { readonly kind: 'finale' }
  | { readonly kind: 'over' };
