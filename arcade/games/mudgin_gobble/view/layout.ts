import type { ArcadeSize } from '../../../frame/contract';
import type { MazeBoard } from '../tables/board';
import { MUDGIN_TUNING } from '../tables/tuning';

const MIN_CELL = 6;

/** Where the maze is, in pixels of the screen. */
export interface MazeLayout {
  readonly screen: ArcadeSize;
  readonly cell: number;
  readonly ox: number;
  readonly oy: number;
  readonly width: number;
  readonly height: number;
  /** The centre of a column or row, which may be fractional. */
  cx(x: number): number;
  cy(y: number): number;
}

export function fitMaze(screen: ArcadeSize, { cols, rows }: MazeBoard): MazeLayout {
  const { hudH } = MUDGIN_TUNING;
  const cell = Math.max(MIN_CELL, Math.floor(Math.min(screen.w / cols, (screen.h - hudH) / rows)));
  const [width, height] = [cols * cell, rows * cell];
  const ox = Math.floor((screen.w - width) / 2);
  const oy = hudH + Math.floor((screen.h - hudH - height) / 2);
  return {
    screen,
    cell,
    ox,
    oy,
    width,
    height,
    cx: (x) => ox + (x + 0.5) * cell,
    cy: (y) => oy + (y + 0.5) * cell,
  };
}
