import { type Cell, UNIT_STEPS } from '../../../frame/grid';
import { COLS, ROWS } from '../tables/tuning';

/** Row by row, so a cell's place in the list is its `cellIndex`. */
export const ALL_CELLS: readonly Cell[] = Array.from({ length: COLS * ROWS }, (_, index) => ({
  x: index % COLS,
  y: Math.floor(index / COLS),
}));

export function cellIndex({ x, y }: Cell): number {
  return y * COLS + x;
}

export function onGrid({ x, y }: Cell): boolean {
  return x >= 0 && x < COLS && y >= 0 && y < ROWS;
}

export function distance(a: Cell, b: Cell): number {
  return Math.abs(a.x - b.x) + Math.abs(a.y - b.y);
}

export function sameCell(a: Cell, b: Cell): boolean {
  return a.x === b.x && a.y === b.y;
}

export function hasCell(cells: readonly Cell[], cell: Cell): boolean {
  return cells.some((other) => sameCell(other, cell));
}

export function stepFrom({ x, y }: Cell, step: Cell): Cell {
  return { x: x + step.x, y: y + step.y };
}

/** All four, also those beyond the edge. */
export function neighbours(cell: Cell): Cell[] {
  return UNIT_STEPS.map((step) => stepFrom(cell, step));
}

/** One byte per cell, by `cellIndex`: 1 for the given cells. */
export function occupancy(cells: readonly Cell[]): Uint8Array {
  const grid = new Uint8Array(COLS * ROWS);
  for (const cell of cells) if (onGrid(cell)) grid[cellIndex(cell)] = 1;
  return grid;
}

/**
 * Marks the obstacles and every dead end between them: the cells that go when those with fewer than two
 * open neighbours are taken away again and again. A serpent that enters one cannot turn around.
 */
export function closeDeadEnds(obstacles: readonly Cell[]): Uint8Array {
  const closed = occupancy(obstacles);
  const isOpen = (cell: Cell) => onGrid(cell) && !closed[cellIndex(cell)];
  const pending = ALL_CELLS.filter(isOpen);
  // The loop also visits what it appends.
  for (const cell of pending) {
    const exits = neighbours(cell).filter(isOpen);
    if (!isOpen(cell) || exits.length >= 2) continue;
    closed[cellIndex(cell)] = 1;
    pending.push(...exits);
  }
  return closed;
}
