import type { UnitStep } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { JEWEL_BOARD_SIZE } from '../tables/tuning';
import type { Grid, Pos } from './types';

/** The numbers of the rows, and of the columns. */
export const LINES: readonly number[] = Array.from({ length: JEWEL_BOARD_SIZE }, (_, i) => i);
/** Row by row from the top, each from the left. */
export const ALL_CELLS: readonly Pos[] = LINES.flatMap((r) => LINES.map((c) => ({ r, c })));

export function mapCells<T>(valueAt: (pos: Pos) => T): T[][] {
  return LINES.map((r) => LINES.map((c) => valueAt({ r, c })));
}

/** Null off the board. */
export function getCell<T>(rows: readonly (readonly T[])[], { r, c }: Pos): T | null {
  return rows[r]?.[c] ?? null;
}

export function setCell<T>(rows: readonly T[][], { r, c }: Pos, value: T): void {
  at(rows, r)[c] = value;
}

export function swapCells<T>(rows: readonly (T | null)[][], a: Pos, b: Pos): void {
  const first = getCell(rows, a);
  setCell(rows, a, getCell(rows, b));
  setCell(rows, b, first);
}

/** -1 for an empty cell and off the board. */
export function gemType(grid: Grid, r: number, c: number): number {
  return grid[r]?.[c]?.type ?? -1;
}

/** The key of a cell in sets and maps. */
export function cellIndex({ r, c }: Pos): number {
  return r * JEWEL_BOARD_SIZE + c;
}

export function onBoard({ r, c }: Pos): boolean {
  return r >= 0 && c >= 0 && r < JEWEL_BOARD_SIZE && c < JEWEL_BOARD_SIZE;
}

export function neighbour({ r, c }: Pos, step: UnitStep): Pos | null {
  const next = { r: r + step.y, c: c + step.x };
  return onBoard(next) ? next : null;
}

/** Rows plus columns. */
export function distance(a: Pos, b: Pos): number {
  return Math.abs(a.r - b.r) + Math.abs(a.c - b.c);
}

export function rowCells(r: number): Pos[] {
  return ALL_CELLS.filter((pos) => pos.r === r);
}

export function columnCells(c: number): Pos[] {
  return ALL_CELLS.filter((pos) => pos.c === c);
}

export function squareAround(centre: Pos, radius: number): Pos[] {
  return ALL_CELLS.filter(({ r, c }) => Math.max(Math.abs(r - centre.r), Math.abs(c - centre.c)) <= radius);
}
