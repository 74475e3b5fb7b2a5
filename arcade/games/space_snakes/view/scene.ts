import type { SnakePalette } from './colors';
import type { BoardLayout } from './layout';

/** Where the board is on the screen, and in which colours. */
export interface BoardScene {
  readonly geometry: BoardLayout;
  readonly palette: SnakePalette;
  /** The pixel centre of a column. */
  cx(x: number): number;
  /** The pixel centre of a row. */
  cy(y: number): number;
}
