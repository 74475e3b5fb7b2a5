import type { BreakableKind, HulkDeck, TileRect } from '../tables/decks';

/** Keeps a box that only touches a tile's edge out of that tile. */
export const EPSILON = 0.0001;

export interface HulkBreakable {
  readonly kind: BreakableKind;
  /** Tile indices. They are open in the grid and block only while the block has hit points. */
  readonly cells: ReadonlySet<number>;
  hp: number;
  readonly maxHp: number;
  /** Seconds of flash left. */
  hit: number;
  /** Whether the player has been told that the beam cannot cut this plate. */
  taught: boolean;
}

/** One byte per tile in row order: 0 open, 1 solid. */
export function rasterizeDeck(deck: HulkDeck): Uint8Array {
  const grid = new Uint8Array(deck.w * deck.h).fill(1);
  const fill = ({ c, r, w, h }: TileRect, value: number) => {
    for (let row = Math.max(0, r); row < Math.min(deck.h, r + h); row++) {
      grid.fill(value, row * deck.w + Math.max(0, c), row * deck.w + Math.min(deck.w, c + w));
    }
  };
  fill({ c: 1, r: 1, w: deck.w - 2, h: Math.min(deck.floorRow, deck.h - 1) - 1 }, 0);
  for (const solid of deck.solids) fill(solid, 1);
  for (const hollow of deck.hollows) fill(hollow, 0);
  for (const [c, r] of deck.breakables.flatMap((block) => block.cells)) fill({ c, r, w: 1, h: 1 }, 0);
  return grid;
}

/** The tiles and breakable blocks of one deck, and the collision queries on them. */
export class Terrain {
  readonly mapW: number;
  readonly mapH: number;
  readonly solid: Uint8Array;
  readonly breakables: readonly HulkBreakable[];

  constructor(readonly deck: HulkDeck) {
    this.mapW = deck.w;
    this.mapH = deck.h;
    this.solid = rasterizeDeck(deck);
    this.breakables = deck.breakables.map(({ kind, cells, hp }) => ({
      kind,
      cells: new Set(cells.map(([c, r]) => r * deck.w + c)),
      hp,
      maxHp: hp,
      hit: 0,
      taught: false,
    }));
  }

  contains(c: number, r: number): boolean {
    return c >= 0 && r >= 0 && c < this.mapW && r < this.mapH;
  }

  /** Everything outside the map is solid, so nothing can leave it. */
  isSolid(c: number, r: number): boolean {
    return (
      !this.contains(c, r) || this.solid[r * this.mapW + c] === 1 || this.breakableAt(c, r) !== undefined
    );
  }

  breakableAt(c: number, r: number): HulkBreakable | undefined {
    if (!this.contains(c, r)) return undefined;
    const index = r * this.mapW + c;
    for (const block of this.breakables) if (block.hp > 0 && block.cells.has(index)) return block;
    return undefined;
  }

  /** Whether any tile of the columns and rows is solid; all four bounds are inclusive. */
  anySolid(left: number, top: number, right: number, bottom: number): boolean {
    for (let r = top; r <= bottom; r++) {
      for (let c = left; c <= right; c++) if (this.isSolid(c, r)) return true;
    }
    return false;
  }

  boxHitsSolid(x: number, y: number, w: number, h: number): boolean {
    return this.anySolid(firstTile(x), firstTile(y), lastTile(x + w), lastTile(y + h));
  }

  hasSightLine(x1: number, y: number, x2: number): boolean {
    const row = Math.floor(y);
    return !this.anySolid(Math.floor(Math.min(x1, x2)), row, Math.floor(Math.max(x1, x2)), row);
  }
}

/** The tile that a box's left or top edge lies in. */
export function firstTile(edge: number): number {
  return Math.floor(edge + EPSILON);
}

/** The tile that a box's right or bottom edge lies in. */
export function lastTile(edge: number): number {
  return Math.floor(edge - EPSILON);
}
