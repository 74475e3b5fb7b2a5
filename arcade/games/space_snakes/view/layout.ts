import type { ArcadeSize } from '../../../frame/contract';
import { clamp } from '../../../frame/maths';
import { COLS, ROWS } from '../tables/tuning';

/** The HUD's height in two rows side by side, and in the stack of a narrow screen. */
const HUD_BAND = { wide: 40, stacked: 76 } as const;
/** The longest score line and sector line fit beside each other in this width. */
const WIDE_HUD_WIDTH = 620;
const MIN_CELL = 4;
const BUTTON_MARGIN = 14;
export const TEXT_MARGIN = 8;

export interface BoardLayout {
  readonly screen: ArcadeSize;
  /** Pixels per cell. */
  readonly cell: number;
  /** The board's upper left corner and its size. */
  readonly ox: number;
  readonly oy: number;
  readonly width: number;
  readonly height: number;
  readonly hudTop: number;
  readonly hudWidth: number;
  readonly hudStacked: boolean;
}

export function ventButton({ w, h }: ArcadeSize): { x: number; y: number; r: number } {
  const r = clamp(0.09 * w, 20, 38);
  return { x: w - r - BUTTON_MARGIN, y: h - r - BUTTON_MARGIN, r };
}

function layoutWithCell(screen: ArcadeSize, cell: number, hudStacked: boolean): BoardLayout {
  const band = hudStacked ? HUD_BAND.stacked : HUD_BAND.wide;
  const [width, height] = [COLS * cell, ROWS * cell];
  const oy = Math.max(band, HUD_BAND.wide + Math.floor((screen.h - HUD_BAND.wide - height) / 2));
  return {
    screen,
    cell,
    ox: Math.floor((screen.w - width) / 2),
    oy,
    width,
    height,
    hudTop: oy - band + 3,
    hudWidth: clamp(width, Math.min(WIDE_HUD_WIDTH, screen.w - 2 * TEXT_MARGIN), screen.w - 2 * TEXT_MARGIN),
    hudStacked,
  };
}

function isUnderButton({ screen, ox, oy, width, height }: BoardLayout): boolean {
  const { x, y, r } = ventButton(screen);
  return ox + width > x - r && oy + height > y - r;
}

/** The largest board that fits below the HUD and, on a touch screen, clear of the vent button. */
export function layOutBoard(screen: ArcadeSize, touch: boolean): BoardLayout {
  const stacked = screen.w - 2 * TEXT_MARGIN < WIDE_HUD_WIDTH;
  const room = screen.h - (stacked ? HUD_BAND.stacked : HUD_BAND.wide);
  const largest = Math.max(MIN_CELL, Math.floor(Math.min(screen.w / COLS, room / ROWS)));
  let layout = layoutWithCell(screen, largest, stacked);
  while (touch && layout.cell > MIN_CELL && isUnderButton(layout)) {
    layout = layoutWithCell(screen, layout.cell - 1, stacked);
  }
  return layout;
}
