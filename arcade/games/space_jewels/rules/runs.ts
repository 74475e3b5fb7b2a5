/*
 * Finds the runs on a grid and decides which specials they leave behind. `findRuns` scans the
 * whole board for a step of the chain, while `runsThrough` looks only along the two lines of one
 * cell, which is enough to test a swap. `planCreations` needs the complete list of runs, since a
 * crossing shows only when row and column runs are compared.
 */
import { at } from '../../../frame/lists';
import { LINE_RUN, MIN_RUN, NOVA_RUN } from '../tables/tuning';
import { cellIndex, columnCells, gemType, LINES, rowCells } from './cells';
import type { Grid, JewelRun, PlacedSpecial, Pos } from './types';

const ROWS = LINES.map(rowCells);
const COLUMNS = LINES.map(columnCells);

/** Row runs first. A special matches by its type like any gem. */
export function findRuns(grid: Grid): JewelRun[] {
  return [
    ...ROWS.flatMap((line) => runsAlong(grid, line, 'h')),
    ...COLUMNS.flatMap((line) => runsAlong(grid, line, 'v')),
  ];
}

function runsAlong(grid: Grid, line: readonly Pos[], axis: JewelRun['axis']): JewelRun[] {
  const types = line.map(({ r, c }) => gemType(grid, r, c));
  const runs: JewelRun[] = [];
  let start = 0;
  for (const [i, type] of types.entries()) {
    // Past the end the next type is undefined, which closes the last run too. For types 2 2 2 5
    // the run closes at i = 2 with length 2 + 1 - 0 = 3.
    if (types[i + 1] === type) continue;
    if (type >= 0 && i + 1 - start >= MIN_RUN) runs.push({ cells: line.slice(start, i + 1), axis, type });
    start = i + 1;
  }
  return runs;
}

export function runsThrough(grid: Grid, { r, c }: Pos): boolean {
  const type = gemType(grid, r, c);
  // Needed for the loop below to end: off the board the type stays -1, so an empty cell would
  // match forever.
  if (type < 0) return false;
  const alike = (dr: number, dc: number) => {
    let count = 0;
    while (gemType(grid, r + dr * (count + 1), c + dc * (count + 1)) === type) count++;
    return count;
  };
  return alike(0, -1) + 1 + alike(0, 1) >= MIN_RUN || alike(-1, 0) + 1 + alike(1, 0) >= MIN_RUN;
}

/** A bomb for each crossing, then a line gem or a nova for each long run that crosses no other. */
export function planCreations(runs: readonly JewelRun[], swapCell: Pos | null): PlacedSpecial[] {
  const inColumnRun = new Set(runs.flatMap(({ axis, cells }) => (axis === 'v' ? cells.map(cellIndex) : [])));
  const created: PlacedSpecial[] = [];
  for (const { axis, cells, type } of runs) {
    if (axis !== 'h') continue;
    for (const pos of cells) if (inColumnRun.has(cellIndex(pos))) created.push({ pos, kind: 'bomb', type });
  }

  const crossings = new Set(created.map(({ pos }) => cellIndex(pos)));
  for (const { axis, cells, type } of runs) {
    // A crossed run leaves bombs only, however long it is.
    if (cells.length < LINE_RUN || cells.some((pos) => crossings.has(cellIndex(pos)))) continue;
    const kind = cells.length >= NOVA_RUN ? 'nova' : (`line_${axis}` as const);
    created.push({ pos: creationSite(cells, swapCell), kind, type });
  }
  return created;
}

/** The site is always free: a run without a crossing shares no cell with another. */
function creationSite(cells: readonly Pos[], swapCell: Pos | null): Pos {
  // In a chain, or when the run lies at the other end of the swap, this finds nothing and the
  // middle is used: index 2 for four cells or five.
  const swapped = swapCell && cells.find((pos) => cellIndex(pos) === cellIndex(swapCell));
  return swapped ?? at(cells, Math.floor(cells.length / 2));
}
