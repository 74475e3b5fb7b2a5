import {
  type Cell,
  DOWN,
  gridDistances,
  LEFT,
  RIGHT,
  UNREACHED,
  type UnitStep,
  UP,
} from '../../../frame/grid';
import { wrap } from '../../../frame/maths';
import { pick, type RandomSource } from '../../../frame/random';

/** Of equally good directions the first one wins. */
export const MAZE_DIRS: readonly UnitStep[] = [UP, LEFT, DOWN, RIGHT];

/** Any other character is bare floor. */
export const TILE = { wall: '#', grub: '.', cap: 'o', door: '-' } as const;

const NO_WAY_HOME = 32767;
const FAR_DIST2 = 16;

export interface MazeDefinition {
  readonly name: string;
  /** One string for each row. */
  readonly maze: readonly string[];
  readonly spawn: Cell;
  /** How many tiles at each end of a tunnel slow a Glut down. */
  readonly tunnelReach?: number;
}

/** A maze whose left and right sides wrap into each other. All positions are in tiles. */
export interface MazeBoard extends Omit<MazeDefinition, 'tunnelReach'> {
  readonly cols: number;
  readonly rows: number;
  readonly door: Cell;
  /** The tile below the door. */
  readonly den: Cell;
  /** The columns in which Gluts wait, nearest to the door first. */
  readonly denSlots: readonly number[];
  /** Steps from each tile to the den, through the open door. */
  readonly reelField: Int16Array;
  /** The floor outside the den, in reading order. */
  readonly openTiles: readonly Cell[];
  wrapX(x: number): number;
  idx(x: number, y: number): number;
  walkable(x: number, y: number, doorOpen?: boolean): boolean;
  /** Squared distance, through the sides where that is shorter. */
  dist2(ax: number, ay: number, bx: number, by: number): number;
  /** May lie above or below the maze. */
  ahead(from: Cell, dir: UnitStep, tiles: number): Cell;
  slowLane(x: number, y: number): boolean;
}

export function compileMaze({ name, maze, spawn, tunnelReach = 3 }: MazeDefinition): MazeBoard {
  const rows = maze.length;
  const cols = maze[0]?.length ?? 0;
  if (cols === 0) throw new Error('MudginGobble: empty maze');
  if (maze.some((row) => row.length !== cols)) throw new Error('MudginGobble: ragged maze');

  const wrapX = (x: number) => wrap(x, cols);
  const idx = (x: number, y: number) => y * cols + x;
  const walkable = (x: number, y: number, doorOpen = false) => {
    const tile = maze[y]?.[wrapX(x)];
    return tile === TILE.door ? doorOpen : tile !== undefined && tile !== TILE.wall;
  };

  const tiles = maze.flatMap((row, y) => [...row].map((_, x) => ({ x, y })));
  const door = tiles.find(({ x, y }) => maze[y]?.[x] === TILE.door);
  if (!door) throw new Error('MudginGobble: maze has no den door');
  const den = { x: door.x, y: door.y + 1 };
  if (!walkable(den.x, den.y)) throw new Error('MudginGobble: den door opens onto a wall');

  // The extra row is never walkable, so only the sides wrap.
  const stepsFromDen = (doorOpen: boolean) =>
    gridDistances(cols, rows + 1, [den], (x, y) => walkable(x, y, doorOpen), true).subarray(0, tiles.length);
  const denRegion = stepsFromDen(false);
  const inDen = ({ x, y }: Cell) => denRegion[idx(x, y)] !== UNREACHED;

  return {
    name,
    maze,
    spawn,
    cols,
    rows,
    door,
    den,
    denSlots: tiles
      .filter((tile) => tile.y === den.y && inDen(tile))
      .map(({ x }) => x)
      .sort((a, b) => Math.abs(a - door.x) - Math.abs(b - door.x) || a - b),
    reelField: Int16Array.from(stepsFromDen(true), (steps) => (steps === UNREACHED ? NO_WAY_HOME : steps)),
    openTiles: tiles.filter((tile) => walkable(tile.x, tile.y) && !inDen(tile)),
    wrapX,
    idx,
    walkable,
    dist2(ax, ay, bx, by) {
      const across = Math.abs(ax - bx);
      return Math.min(across, cols - across) ** 2 + (ay - by) ** 2;
    },
    ahead: ({ x, y }, dir, n) => ({ x: wrapX(x + n * dir.x), y: y + n * dir.y }),
    slowLane: (x, y) =>
      walkable(0, y) && walkable(cols - 1, y) && (x <= tunnelReach || x >= cols - 1 - tunnelReach),
  };
}

/** A tile at least four tiles from `point`, and an unoccupied one if there is any. */
export function pickFarTile(
  board: MazeBoard,
  point: Cell,
  occupied: (index: number) => boolean,
  random: RandomSource,
): Cell {
  const far = board.openTiles.filter(({ x, y }) => board.dist2(x, y, point.x, point.y) >= FAR_DIST2);
  const free = far.filter(({ x, y }) => !occupied(board.idx(x, y)));
  return pick([free, far].find(({ length }) => length > 0) ?? board.openTiles, random);
}
