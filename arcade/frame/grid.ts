/** Directions and distances on a grid of square cells. */

/** One step to the side (`y` is 0) or up or down (`x` is 0). */
export interface UnitStep {
  readonly x: -1 | 0 | 1;
  readonly y: -1 | 0 | 1;
}

export interface Cell {
  readonly x: number;
  readonly y: number;
}

export const UP: UnitStep = { x: 0, y: -1 };
export const DOWN: UnitStep = { x: 0, y: 1 };
export const LEFT: UnitStep = { x: -1, y: 0 };
export const RIGHT: UnitStep = { x: 1, y: 0 };
export const UNIT_STEPS: readonly UnitStep[] = [UP, DOWN, LEFT, RIGHT];

/** The arrow keys and WASD, by the names of `ArcadeInput`. */
export const DIRECTION_KEYS: ReadonlyMap<string, UnitStep> = new Map([
  ['arrowup', UP],
  ['arrowdown', DOWN],
  ['arrowleft', LEFT],
  ['arrowright', RIGHT],
  ['w', UP],
  ['s', DOWN],
  ['a', LEFT],
  ['d', RIGHT],
]);

/** The distance of a cell that no path reaches. */
export const UNREACHED = -1;

/**
 * Steps from the nearest of `starts` to every cell, breadth first over the cells that `isOpen` accepts.
 * The result is indexed by `y * cols + x`. With `wraps`, a step over an edge comes in at the opposite one.
 */
export function gridDistances(
  cols: number,
  rows: number,
  starts: readonly Cell[],
  isOpen: (x: number, y: number) => boolean,
  wraps = false,
): Int32Array {
  const distances = new Int32Array(cols * rows).fill(UNREACHED);
  const queue = starts.map(({ x, y }) => y * cols + x);
  for (const index of queue) distances[index] = 0;
  // The loop also visits what it appends.
  for (const index of queue) {
    for (const step of UNIT_STEPS) {
      let x = (index % cols) + step.x;
      let y = Math.floor(index / cols) + step.y;
      if (wraps) [x, y] = [(x + cols) % cols, (y + rows) % rows];
      if (x < 0 || y < 0 || x >= cols || y >= rows) continue;
      const next = y * cols + x;
      if (distances[next] !== UNREACHED || !isOpen(x, y)) continue;
      distances[next] = (distances[index] ?? 0) + 1;
      queue.push(next);
    }
  }
  return distances;
}
