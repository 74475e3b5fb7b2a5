import type { ArcadeSize } from '../../../frame/contract';
import type { Point } from '../../../frame/maths';
import { onBoard } from '../rules/cells';
import type { Pos } from '../rules/types';
import { JEWEL_BOARD_PIXELS, JEWEL_CELL_SIZE, JEWEL_HUD_HEIGHT } from '../tables/looks';

export interface BoardLayout {
  readonly screen: ArcadeSize;
  /** Screen pixels per board unit. */
  readonly scale: number;
  readonly rootX: number;
  readonly rootY: number;
  /** The HUD takes two rows right above the board instead of one at the top of the screen. */
  readonly hudStacked: boolean;
}

export const STACKED_HUD_HEIGHT = 52;
/** Below this width a long vault name would run into the score. */
const ONE_ROW_WIDTH = 520;
const SPARE_HEIGHT = 8;
const SMALLEST_SCALE = 0.1;

export const BOARD_CENTRE = JEWEL_BOARD_PIXELS / 2;

export function layOutBoard(screen: ArcadeSize): BoardLayout {
  const { w, h } = screen;
  const hudStacked = w < ONE_ROW_WIDTH;
  const hud = hudStacked ? STACKED_HUD_HEIGHT : JEWEL_HUD_HEIGHT;
  const scale = Math.max(SMALLEST_SCALE, Math.min(w, h - hud - SPARE_HEIGHT) / JEWEL_BOARD_PIXELS);
  const side = JEWEL_BOARD_PIXELS * scale;
  const [rootX, rootY] = [Math.floor((w - side) / 2), hud + Math.floor((h - hud - side) / 2)];
  return { screen, scale, rootX, rootY, hudStacked };
}

/** In board units. */
export function cellCentre({ r, c }: Pos): Point {
  return { x: (c + 0.5) * JEWEL_CELL_SIZE, y: (r + 0.5) * JEWEL_CELL_SIZE };
}

/** The cell under a point of the screen. */
export function cellAt({ scale, rootX, rootY }: BoardLayout, x: number, y: number): Pos | null {
  const side = scale * JEWEL_CELL_SIZE;
  const pos = { r: Math.floor((y - rootY) / side), c: Math.floor((x - rootX) / side) };
  return onBoard(pos) ? pos : null;
}
