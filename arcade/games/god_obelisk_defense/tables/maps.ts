/**
 * Describes the battlefields as lists of grid tiles: lanes that the horde walks, plots for towers,
 * and the ley plots among them. Lanes are joined from straight runs, each starting one tile past
 * the end of the run before it, so that no corner appears twice. The order of a lane's tiles is
 * its direction of travel, and its last tile is where the Obelisk stands. Coordinates fit a board
 * of 13 by 9 tiles, counted from 0.
 */
export type Tile = readonly [x: number, y: number];
export type SkyId = 'stoneguard' | 'coil' | 'ashen' | 'twin';

export interface GodMap {
  readonly id: string;
  readonly name: string;
  /**
   * The tile and plot counts in the text are typed by hand, and the table test compares them with
   * the lists. A tile shared by two lanes counts twice: The Twin Maw has 23 + 23 = 46.
   */
  readonly blurb: string;
  readonly sky: SkyId;
  /** Each runs from its warp maw to the Obelisk. */
  readonly lanes: readonly (readonly Tile[])[];
  readonly plots: readonly Tile[];
  /** Plots whose tower is faster and reaches further. */
  readonly ley: readonly Tile[];
}

/** From one to the other, both included, in either direction. */
function wholeNumbers(from: number, to: number): number[] {
  // The sign gives the direction: 10 to 1 yields ten numbers going down. With equal ends the sign
  // is 0 and the length 1, so 6 to 6 yields just 6.
  return Array.from({ length: Math.abs(to - from) + 1 }, (_, i) => from + i * Math.sign(to - from));
}

export function rowRun(row: number, x0: number, x1: number): Tile[] {
  return wholeNumbers(x0, x1).map((x) => [x, row]);
}

export function colRun(col: number, y0: number, y1: number): Tile[] {
  return wholeNumbers(y0, y1).map((y) => [col, y]);
}

/**
 * The tuple type guarantees a first map, so index 0 needs no check for undefined.
 */
export const GOD_DEFENSE_MAPS: readonly [GodMap, ...GodMap[]] = [
  {
    id: 'stoneguard_approach',
    name: 'Stoneguard Approach',
    blurb: '39 tiles · 14 plots · two even keeps — the honest fight.',
    sky: 'stoneguard',
    lanes: [[rowRun(1, 0, 11), colRun(11, 2, 4), rowRun(4, 10, 1), colRun(1, 5, 7), rowRun(7, 2, 12)].flat()],
    plots: [rowRun(2, 3, 5), rowRun(3, 3, 5), rowRun(5, 7, 9), rowRun(6, 7, 9), rowRun(8, 11, 12)].flat(),
    ley: [
      [4, 3],
      [8, 5],
    ],
  },
  {
    id: 'long_coil',
    name: 'The Long Coil',
    blurb: '65 tiles · 14 plots · one great keep — a long, forgiving walk.',
    sky: 'coil',
    lanes: [
      [
        rowRun(0, 0, 12),
        colRun(12, 1, 8),
        rowRun(8, 11, 0),
        colRun(0, 7, 2),
        rowRun(2, 1, 10),
        colRun(10, 3, 6),
        rowRun(6, 9, 3),
        colRun(3, 5, 4),
        rowRun(4, 4, 6),
      ].flat(),
    ],
    plots: [
      ...rowRun(3, 7, 9),
      ...rowRun(4, 7, 9),
      ...rowRun(5, 7, 9),
      [2, 1],
      [5, 1],
      [8, 1],
      [5, 7],
      [8, 7],
    ],
    ley: [
      [8, 4],
      [5, 7],
    ],
  },
  {
    id: 'ashen_gauntlet',
    name: 'Ashen Gauntlet',
    blurb: '34 tiles · 11 plots · short and mean — no room to be wrong.',
    sky: 'ashen',
    lanes: [[rowRun(1, 0, 10), colRun(10, 2, 4), rowRun(4, 9, 2), colRun(2, 5, 7), rowRun(7, 3, 11)].flat()],
    plots: [rowRun(2, 5, 7), rowRun(3, 5, 7), rowRun(5, 5, 7), rowRun(6, 5, 6)].flat(),
    ley: [
      [6, 3],
      [6, 5],
    ],
  },
  {
    id: 'twin_maw',
    name: 'The Twin Maw',
    blurb: '46 tiles · 13 plots · TWO warp-mouths — hold both or hold neither.',
    sky: 'twin',
    lanes: [
      [
        rowRun(0, 0, 4),
        colRun(4, 1, 3),
        rowRun(3, 3, 0),
        colRun(0, 4, 6),
        rowRun(6, 1, 5),
        colRun(5, 7, 8),
        rowRun(8, 6, 6),
      ].flat(),
      [
        rowRun(0, 12, 8),
        colRun(8, 1, 3),
        rowRun(3, 9, 12),
        colRun(12, 4, 6),
        rowRun(6, 11, 7),
        colRun(7, 7, 8),
        rowRun(8, 6, 6),
      ].flat(),
    ],
    plots: [[5, 0], [7, 0], ...rowRun(2, 5, 7), ...rowRun(3, 5, 7), ...rowRun(4, 5, 7), ...colRun(6, 6, 7)],
    ley: [
      [6, 3],
      [6, 6],
    ],
  },
];

/**
 * Compares coordinates because two tiles with equal numbers are still different arrays, which
 * `includes` would not match.
 */
export function hasTile(tiles: readonly Tile[], cx: number, cy: number): boolean {
  return tiles.some(([x, y]) => x === cx && y === cy);
}

/** The Obelisk is on the last tile of the first lane. */
export function obeliskTile(map: GodMap): Tile {
  // Undefined both for a map without lanes and for an empty first lane; either one ends in the
  // error below.
  const tile = map.lanes[0]?.at(-1);
  if (!tile) throw new Error(`Map ${map.id} has no lane`);
  return tile;
}
