import type { Brush } from '../../../frame/draw/brush';
import { ARCADE_PALETTE, BLACK, lighten } from '../../../frame/palette';
import { type MazeBoard, TILE } from '../tables/board';
import { type MazeTheme, MUDGIN_COLORS } from './colors';

const INSET = 1.5;
const CORNER = 2;
const MOSSY = 0.2;
const WET = 0.13;

/** A value in [0, 1) that is the same for a tile in every run. */
export function mossHash(a: number, b: number): number {
  const seed = (Math.imul(a, 374761393) + Math.imul(b, 668265263)) | 0;
  const mixed = Math.imul(seed ^ (seed >>> 13), 1274126177);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32;
}

export interface WallLook {
  readonly board: MazeBoard;
  readonly theme: MazeTheme;
  readonly cell: number;
  /** With golden edges, for a cleared maze. */
  readonly flashing: boolean;
}

/** Paints the maze with its upper left corner at the origin. */
export function paintWalls(brush: Brush, look: WallLook): void {
  const { board, theme, cell } = look;
  brush.box(0, 0, board.cols * cell, board.rows * cell).fill(theme.bg);
  for (const [y, row] of board.maze.entries()) {
    for (const [x, tile] of [...row].entries()) {
      if (tile === TILE.wall) paintWall(brush, look, x, y);
      else if (tile !== TILE.door) paintFloor(brush, look, x, y);
    }
  }
}

function paintWall(brush: Brush, { board, theme, cell, flashing }: WallLook, x: number, y: number): void {
  const [left, top, side] = [x * cell, y * cell, cell - 2 * INSET];
  brush.box(left, top, cell, cell).fill(theme.fill);
  brush
    .box(left + INSET, top + INSET, side, side, CORNER)
    .gradient([0, theme.edge, 0.3 + 0.25 * mossHash(y, x)], [1, theme.edge, 0.05])
    .stroke(flashing ? ARCADE_PALETTE.gold : theme.edge, 1.5, flashing ? 0.9 : 0.55);
  if (flashing) return;

  // A lit upper edge raises the banks above the paths.
  if (y === 0 || board.walkable(x, y - 1)) {
    brush.box(left, top, cell, Math.max(1, 0.05 * cell)).fill(lighten(theme.edge, 0.15), 0.8);
  }
  const moss = mossHash(x, y);
  if (moss >= MOSSY) return;
  const mossX = left + cell * (0.25 + 0.5 * ((37 * moss) % 1));
  const mossY = top + cell * (0.25 + 0.5 * ((91 * moss) % 1));
  brush.oval(mossX, mossY, 0.07 * cell).fill(MUDGIN_COLORS.moss, 0.55);
  brush.oval(mossX + 0.09 * cell, mossY + 0.05 * cell, 0.045 * cell).fill(MUDGIN_COLORS.moss, 0.4);
}

function paintFloor(brush: Brush, { board, cell }: WallLook, x: number, y: number): void {
  if (!board.walkable(x, y - 1, true)) {
    brush.box(x * cell, y * cell, cell, 0.35 * cell).gradient([0, BLACK, 0.7], [1, BLACK, 0]);
  }
  if (mossHash(x + 101, y + 57) < WET) {
    brush.oval((x + 0.5) * cell, (y + 0.62) * cell, 0.3 * cell, 0.14 * cell).fill(MUDGIN_COLORS.puddle, 0.7);
  }
}
