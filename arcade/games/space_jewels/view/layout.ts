import type { ArcadeSize } from '../../../frame/contract';
import type { Point } from '../../../frame/maths';
import { onBoard } from '../rules/cells';
import type { Pos } from '../rules/types';
import { JEWEL_BOARD_PIXELS, JEWEL_CELL_SIZE, JEWEL_HUD_HEIGHT } from '../tables/looks';
import { JEWEL_BOARD_SIZE } from '../tables/tuning';

/** One row at the top of the screen, two rows right above the board, or a column on each side of it. */
export type HudPlace = 'oneRow' | 'stacked' | 'beside';

export interface BoardLayout {
  readonly screen: ArcadeSize;
  /** Screen pixels per board unit. */
  readonly scale: number;
  readonly rootX: number;
  readonly rootY: number;
  readonly hudPlace: HudPlace;
}

export const STACKED_HUD_HEIGHT = 52;
/** Below this width a long vault name would run into the score. */
const ONE_ROW_WIDTH = 520;
const SPARE_HEIGHT = 8;
/** Where a row above the board would leave cells smaller than a thumb, the HUD moves beside it. */
const SMALLEST_CELL = 44;
const NARROWEST_HUD_COLUMN = 140;
const SMALLEST_SCALE = 0.1;

export const BOARD_CENTRE = JEWEL_BOARD_PIXELS / 2;

function placeHud({ w, h }: ArcadeSize): HudPlace {
  const cramped = h - JEWEL_HUD_HEIGHT - SPARE_HEIGHT < JEWEL_BOARD_SIZE * SMALLEST_CELL;
  if (cramped && w - h >= 2 * NARROWEST_HUD_COLUMN) return 'beside';
  return w < ONE_ROW_WIDTH ? 'stacked' : 'oneRow';
}

export function layOutBoard(screen: ArcadeSize): BoardLayout {
  const { w, h } = screen;
  const hudPlace = placeHud(screen);
  const hud = { oneRow: JEWEL_HUD_HEIGHT, stacked: STACKED_HUD_HEIGHT, beside: 0 }[hudPlace];
  const spare = hudPlace === 'beside' ? 0 : SPARE_HEIGHT;
  const scale = Math.max(SMALLEST_SCALE, Math.min(w, h - hud - spare) / JEWEL_BOARD_PIXELS);
  const side = JEWEL_BOARD_PIXELS * scale;
  const [rootX, rootY] = [Math.floor((w - side) / 2), hud + Math.floor((h - hud - side) / 2)];
  return { screen, scale, rootX, rootY, hudPlace };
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
