/** Row 0 is the top. */
export const SHAFT = { cols: 9, rows: 18 } as const;

/** The small sign on a cell, so that a metal is known without its colour. */
export type CellMark =
  'ring' | 'sq' | 'tri' | 'chev' | 'x' | 'star' | 'dot' | 'dash' | 'bar' | 'pit' | 'cross' | 'none';

interface Metal {
  readonly name: string;
  readonly color: number;
  readonly mark: CellMark;
}

export const SLAGLINE_METALS = {
  copper: { name: 'COPPER', color: 0xd07848, mark: 'ring' },
  iron: { name: 'IRON', color: 0x7e8898, mark: 'sq' },
  brass: { name: 'BRASS', color: 0xd4b04a, mark: 'tri' },
  zinc: { name: 'ZINC', color: 0xaab6be, mark: 'chev' },
  bronze: { name: 'BRONZE', color: 0x9a6a2e, mark: 'x' },
  silver: { name: 'SILVER', color: 0xe6e9f2, mark: 'star' },
  cobalt: { name: 'COBALT', color: 0x5570dd, mark: 'dot' },
  tin: { name: 'TIN', color: 0x8fa5a8, mark: 'dash' },
  lead: { name: 'LEAD', color: 0x6a6a78, mark: 'bar' },
  /** Fouls a row that is poured without flux. */
  slag: { name: 'SLAG', color: 0x8a4034, mark: 'none' },
  /** What slag leaves in a fouled row. */
  dross: { name: 'DROSS', color: 0x5c4b3e, mark: 'pit' },
  flux: { name: 'FLUX', color: 0xbfe0c4, mark: 'cross' },
} as const satisfies Readonly<Record<string, Metal>>;

export type MetalId = keyof typeof SLAGLINE_METALS;

/** The metals that a whole bag can be cast in, in the order of the draw. */
export const CHARGE_METALS = [
  'copper',
  'iron',
  'brass',
  'zinc',
  'bronze',
  'silver',
  'cobalt',
  'tin',
  'lead',
] as const satisfies readonly MetalId[];

/** Column and row inside the box that a billet turns in. */
export type CellOffset = readonly [col: number, row: number];

export interface BilletShape {
  readonly id: string;
  readonly metal: MetalId;
  /** Side of the square that it turns in. */
  readonly box: number;
  readonly cells: readonly CellOffset[];
}

function billet(id: string, metal: MetalId, box: number, ...cells: readonly CellOffset[]): BilletShape {
  return { id, metal, box, cells };
}

/** One of each in every bag. */
export const FOUR_CELL_SHAPES: readonly BilletShape[] = [
  billet('i4', 'copper', 4, [0, 1], [1, 1], [2, 1], [3, 1]),
  billet('o4', 'iron', 2, [0, 0], [1, 0], [0, 1], [1, 1]),
  billet('t4', 'brass', 3, [1, 0], [0, 1], [1, 1], [2, 1]),
  billet('s4', 'zinc', 3, [1, 0], [2, 0], [0, 1], [1, 1]),
  billet('z4', 'bronze', 3, [0, 0], [1, 0], [1, 1], [2, 1]),
  billet('j4', 'silver', 3, [0, 0], [0, 1], [1, 1], [2, 1]),
  billet('l4', 'cobalt', 3, [2, 0], [0, 1], [1, 1], [2, 1]),
];
/** One of the two in every bag. */
export const THREE_CELL_SHAPES = [
  billet('i3', 'tin', 3, [0, 1], [1, 1], [2, 1]),
  billet('l3', 'lead', 2, [0, 0], [0, 1], [1, 1]),
] as const;
export const SLAG_SHAPE = billet('p5', 'slag', 3, [0, 0], [1, 0], [0, 1], [1, 1], [0, 2]);
export const FLUX_SHAPE = billet('f2', 'flux', 2, [0, 1], [1, 1]);

export const BILLET_SHAPES: readonly BilletShape[] = [
  ...FOUR_CELL_SHAPES,
  ...THREE_CELL_SHAPES,
  SLAG_SHAPE,
  FLUX_SHAPE,
];

/** Quarter turns clockwise. */
export type Rotation = 0 | 1 | 2 | 3;

const turned = new Map<string, readonly CellOffset[]>();

export function rotatedCells(shape: BilletShape, rot: Rotation): readonly CellOffset[] {
  const key = `${shape.id}${rot}`;
  let cells = turned.get(key);
  if (!cells) {
    cells = shape.cells;
    for (let turn = 0; turn < rot; turn++) cells = cells.map(([col, row]) => [shape.box - 1 - row, col]);
    turned.set(key, cells);
  }
  return cells;
}

/** Tried in this order when a billet turns; the last one lifts it by a row. */
export const ROTATION_KICKS: readonly CellOffset[] = [
  [0, 0],
  [-1, 0],
  [1, 0],
  [-2, 0],
  [2, 0],
  [0, -1],
];

export interface AlloyRecipe {
  readonly id: string;
  readonly name: string;
  readonly metals: readonly [MetalId, MetalId];
  readonly bonus: number;
  readonly color: number;
}

/** Two metals that make more together than apart. */
export const ALLOY_RECIPES: readonly AlloyRecipe[] = [
  { id: 'brass', name: 'TRUE BRASS', metals: ['copper', 'zinc'], bonus: 600, color: 0xd4b04a },
  { id: 'billon', name: 'BILLON', metals: ['copper', 'silver'], bonus: 600, color: 0xdfe4ee },
  { id: 'cosl', name: 'COBALT STEEL', metals: ['iron', 'cobalt'], bonus: 600, color: 0x7f93e0 },
  { id: 'bronze', name: 'TRUE BRONZE', metals: ['copper', 'tin'], bonus: 900, color: 0xc08a3e },
  { id: 'pewter', name: 'PEWTER', metals: ['tin', 'lead'], bonus: 1500, color: 0xb9c4c8 },
];

/** Points by the number of clean rows in one pour. */
export const LINE_POINTS = [0, 100, 250, 450, 800] as const;

export const BONUS = { pure: 1200, alloy: 300, scrubbed: 200, fouled: 25, chain: 50, snug: 40 } as const;

/** Seconds: a billet at rest locks, a pour glows before it runs off, the shaft dies before the run ends. */
export const TIMES = { lock: 0.45, pour: 0.38, dying: 0.7 } as const;

/** How often moving a billet at rest delays its lock, until it falls again. */
export const LOCK_RESETS = 8;

/** Clean rows per step of heat, and between two vents. */
export const POURS = { perHeat: 10, perVent: 12 } as const;

const SLOWEST_MS = 750;
const FASTEST_MS = 70;
const SPEED_UP = 0.82;
/** A row takes no longer than this while the player pushes the billet down. */
export const SOFT_DROP_MS = 38;

/** Milliseconds per row at a heat. */
export function gravityMs(heat: number): number {
  return Math.max(FASTEST_MS, SLOWEST_MS * SPEED_UP ** (heat - 1));
}

/** The first heat at which nothing gets faster any more; the gauges end there. */
export const HEAT_CEILING = 1 + Math.ceil(Math.log(FASTEST_MS / SLOWEST_MS) / Math.log(SPEED_UP));
