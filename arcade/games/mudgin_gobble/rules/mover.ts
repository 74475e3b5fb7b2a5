import { type Cell, DOWN, LEFT, RIGHT, type UnitStep, UP } from '../../../frame/grid';
import type { MazeBoard } from '../tables/board';

/** Something that walks from one tile's centre to the next. */
export interface Mover {
  /** The tile that it is leaving. */
  tx: number;
  ty: number;
  /** 0 to 1 towards the next tile along `dir`. */
  prog: number;
  dir: UnitStep;
  moving: boolean;
}

const SPENT = 1e-6;
const AT_CENTER = 1 - 1e-9;

export function restingAt({ x, y }: Cell, dir: UnitStep): Mover {
  return { tx: x, ty: y, prog: 0, dir, moving: false };
}

export function tileOf({ tx, ty }: Mover): Cell {
  return { x: tx, y: ty };
}

/** In a tunnel this lies beyond the edge of the maze. */
export function positionOf({ tx, ty, dir, prog }: Mover): Cell {
  return { x: tx + dir.x * prog, y: ty + dir.y * prog };
}

export function opposite({ x, y }: UnitStep): UnitStep {
  if (x === 0) return y < 0 ? DOWN : UP;
  return x < 0 ? RIGHT : LEFT;
}

export function isReverse(a: UnitStep, b: UnitStep): boolean {
  return a.x + b.x === 0 && a.y + b.y === 0;
}

export function canGo(board: MazeBoard, { tx, ty }: Mover, dir: UnitStep, doorOpen = false): boolean {
  return board.walkable(tx + dir.x, ty + dir.y, doorOpen);
}

export function enterNextTile(board: MazeBoard, mover: Mover): void {
  mover.tx = board.wrapX(mover.tx + mover.dir.x);
  mover.ty += mover.dir.y;
  mover.prog = 0;
}

/** Turns around on the spot. */
export function reverse(board: MazeBoard, mover: Mover): void {
  if (mover.moving) {
    const remaining = 1 - mover.prog;
    enterNextTile(board, mover);
    mover.prog = remaining;
  }
  mover.dir = opposite(mover.dir);
}

/** Walks up to `budget` tiles and returns how far it got. `atCenter` may turn or stop the mover. */
export function walk(board: MazeBoard, mover: Mover, budget: number, atCenter: () => void): number {
  let left = budget;
  while (left > SPENT && mover.moving) {
    const piece = Math.min(left, 1 - mover.prog);
    mover.prog += piece;
    left -= piece;
    if (mover.prog < AT_CENTER) break;
    enterNextTile(board, mover);
    atCenter();
  }
  return budget - left;
}
