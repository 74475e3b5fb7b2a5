/** Flat-topped hexes whose odd columns sit half a hex lower. Lengths are in the drawing's units. */

export const HEX_RADIUS = 36;
/**
 * From flat side to flat side, about 62.4; from corner to corner a hex is 72 wide.
 */
const HEX_HEIGHT = HEX_RADIUS * Math.sqrt(3);
/**
 * Columns interlock, so their centres are 54 apart and not a full width.
 */
const COLUMN_STEP = 1.5 * HEX_RADIUS;
const MARGIN = 6;

export interface Point {
  readonly x: number;
  readonly y: number;
}

/** The engine's adjacency rule, in its order: south-east first, then anticlockwise. */
const EVEN_STEPS = [
  [1, 0],
  [1, -1],
  [0, -1],
  [-1, -1],
  [-1, 0],
  [0, 1],
] as const;
/**
 * An odd column sits lower, so its side neighbours are in the same row and the next one; for an
 * even column they are in the same row and the one before.
 */
const ODD_STEPS = [
  [1, 1],
  [1, 0],
  [0, -1],
  [-1, 0],
  [-1, 1],
  [0, 1],
] as const;

/**
 * Comparing with 0 also works for negative columns, where the remainder is -1.
 */
const isOdd = (col: number): boolean => col % 2 !== 0;

/**
 * A missing part becomes 0, but text that is not a number becomes NaN.
 */
export function parseKey(key: string): { col: number; row: number } {
  const [col = 0, row = 0] = key.split(',').map(Number);
  return { col, row };
}

/** Every key of the grid, column by column. */
export function gridKeys(cols: number, rows: number): string[] {
  // With 3 rows, index 5 gives "1,2".
  return Array.from({ length: cols * rows }, (_, i) => `${Math.floor(i / rows)},${i % rows}`);
}

/**
 * Steps that leave the grid are dropped, so a corner has fewer neighbours: on a 3 x 3 field "0,0"
 * keeps "1,0" and "0,1".
 */
export function neighborKeys(key: string, cols: number, rows: number): string[] {
  const { col, row } = parseKey(key);
  return (isOdd(col) ? ODD_STEPS : EVEN_STEPS)
    .map(([right, down]) => [col + right, row + down] as const)
    .filter(([c, r]) => c >= 0 && c < cols && r >= 0 && r < rows)
    .map(([c, r]) => `${c},${r}`);
}

export function isEdgeKey(key: string, cols: number, rows: number): boolean {
  const { col, row } = parseKey(key);
  return col === 0 || col === cols - 1 || row === 0 || row === rows - 1;
}

/**
 * "0,0" lies at about (42, 37.2) and "1,0" at (96, 68.4), half a hex lower.
 */
export function hexCenter(key: string): Point {
  const { col, row } = parseKey(key);
  return {
    x: MARGIN + HEX_RADIUS + COLUMN_STEP * col,
    y: MARGIN + HEX_HEIGHT * (row + (isOdd(col) ? 1 : 0.5)),
  };
}

/** The `points` of a polygon. */
export function hexCorners({ x, y }: Point, radius = HEX_RADIUS): string {
  // Corner 0 points right, and the others follow in steps of 60 degrees, clockwise because y grows
  // downwards.
  return Array.from({ length: 6 }, (_, corner) => {
    const angle = (corner * Math.PI) / 3;
    return `${(x + radius * Math.cos(angle)).toFixed(1)},${(y + radius * Math.sin(angle)).toFixed(1)}`;
  }).join(' ');
}

/** The path of the edge between two adjacent hexes. */
export function sharedEdge(key: string, neighborKey: string): string {
  const from = hexCenter(key);
  const to = hexCenter(neighborKey);
  // The line between the centres, turned a quarter and scaled, becomes half the edge, which is as
  // long as the radius. From "0,0" to "0,1" the half is 18 long and the path is M60.0 68.4L24.0
  // 68.4.
  const scale = HEX_RADIUS / HEX_HEIGHT / 2;
  const half = { x: (from.y - to.y) * scale, y: (to.x - from.x) * scale };
  const end = (side: number) =>
    `${((from.x + to.x) / 2 + side * half.x).toFixed(1)} ${((from.y + to.y) / 2 + side * half.y).toFixed(1)}`;
  return `M${end(-1)}L${end(1)}`;
}

/**
 * The extra half row leaves room for the lowered odd columns.
 */
export function drawingSize(cols: number, rows: number): { width: number; height: number } {
  return {
    width: 2 * MARGIN + COLUMN_STEP * (cols - 1) + 2 * HEX_RADIUS,
    height: 2 * MARGIN + HEX_HEIGHT * (rows + 0.5),
  };
}
