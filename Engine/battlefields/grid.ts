import type { BattlefieldDef } from '../types';

type Grid = Pick<BattlefieldDef, 'gridCols' | 'gridRows'>;

/** Odd columns sit half a hex lower. The order matters: some rules take the first match. */
const NEIGHBORS = {
  even: [
    [1, 0],
    [1, -1],
    [0, -1],
    [-1, -1],
    [-1, 0],
    [0, 1],
  ],
  odd: [
    [1, 1],
    [1, 0],
    [0, -1],
    [-1, 0],
    [-1, 1],
    [0, 1],
  ],
} as const;

const parityOf = (col: number): number => Math.abs(col % 2);

/** A tile's key is its zero-based column and row: "0,4". */
export const hexKey = (col: number, row: number): string => `${col},${row}`;

export function parseHexKey(key: string): { readonly col: number; readonly row: number } {
  const [col = Number.NaN, row = Number.NaN] = key.split(',').map(Number);
  return { col, row };
}

export function hexNeighbors(col: number, row: number, cols: number, rows: number): string[] {
  return NEIGHBORS[parityOf(col) ? 'odd' : 'even']
    .map(([right, down]) => [col + right, row + down] as const)
    .filter(([c, r]) => c >= 0 && c < cols && r >= 0 && r < rows)
    .map(([c, r]) => hexKey(c, r));
}

export function neighborsOf(key: string, { gridCols, gridRows }: Grid): string[] {
  const { col, row } = parseHexKey(key);
  return hexNeighbors(col, row, gridCols, gridRows);
}

export function hexDistance(keyA: string, keyB: string): number {
  const [a, b] = [cubeOf(keyA), cubeOf(keyB)];
  return Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y), Math.abs(a.z - b.z));
}

function cubeOf(key: string) {
  const { col, row } = parseHexKey(key);
  const z = row - (col - parityOf(col)) / 2;
  return { x: col, y: -col - z, z };
}

/** Every tile, column by column: the iteration order used everywhere. */
export function allTileKeys({ gridCols, gridRows }: Grid): string[] {
  return Array.from({ length: gridCols * gridRows }, (_, index) =>
    hexKey(Math.floor(index / gridRows), index % gridRows),
  );
}

export function isEdgeTile(key: string, { gridCols, gridRows }: Grid): boolean {
  const { col, row } = parseHexKey(key);
  return col === 0 || row === 0 || col === gridCols - 1 || row === gridRows - 1;
}
