/**
 * Defines the fleet's grid and turns a formation's name into the list of occupied cells.
 */
export const FLEET_COLS = 10;
export const FLEET_ROWS = 5;

export interface FleetCell {
  readonly col: number;
  readonly row: number;
}

const LAST_COL = FLEET_COLS - 1;
const LAST_ROW = FLEET_ROWS - 1;

export type FormationName = 'block' | 'wedge' | 'twin' | 'hollow' | 'columns' | 'arrow';
type CellRule = (col: number, row: number) => boolean;

/**
 * Keys are checked against `FormationName` here, yet any string may be looked up. A plain object
 * would also find inherited names such as 'constructor'. In 'arrow', row 0 keeps columns 4 and 5,
 * and each row below gains one on either side.
 */
const FORMATIONS: ReadonlyMap<string, CellRule> = new Map<FormationName, CellRule>([
  ['block', () => true],
  ['wedge', (col, row) => row <= col && col <= LAST_COL - row],
  ['twin', (col) => col <= 3 || col >= 6],
  ['hollow', (col, row) => row === 0 || row === LAST_ROW || col === 0 || col === LAST_COL],
  ['columns', (col) => col % 3 !== 2],
  ['arrow', (col, row) => Math.abs(col - LAST_COL / 2) <= row + 0.5],
]);

/** The cells of a formation, row by row from the top. An unknown name has none. */
export function buildFormation(name: string): FleetCell[] {
  const isUsed = FORMATIONS.get(name);
  const cells: FleetCell[] = [];
  for (let row = 0; row < FLEET_ROWS; row++) {
    for (let col = 0; col < FLEET_COLS; col++) if (isUsed?.(col, row)) cells.push({ col, row });
  }
  return cells;
}
