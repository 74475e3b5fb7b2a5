import type { ArcadeSize } from '../../../frame/contract';
import type { Box } from '../../../frame/field';
import { clamp, type Point } from '../../../frame/maths';
import type { Tile } from '../tables/maps';
import { GOD_DEFENSE_TUNING } from '../tables/tuning';

const { cols, rows } = GOD_DEFENSE_TUNING;
const MIN_TILE = 10;
/** The least size of anything that a finger presses. */
const FINGER = 44;
const MARGIN = 8;
const NARROW_WIDTH = 420;
/** With a mouse, a window that is narrower than this is laid out as a phone is. */
const DESKTOP_MIN_WIDTH = 480;

/** On a phone: the heights of the HUD with its buttons, of the two setup rows and of the main button's row. */
const HEADER_H = FINGER + MARGIN;
const MAP_ROW_H = FINGER + 4;
const DIFFICULTY_ROW_H = FINGER + 20;
const FOOTER_H = FINGER + MARGIN;
/** What a briefing of four lines and the wave strip take together. */
const FULL_BRIEFING_H = 100;
/** From the board up to the banner, past the texts that rise from the first row. */
const BANNER_RISE = 46;
/** Tiles by which a tower of the highest level overtops its plot. */
const HEADROOM = 0.45;
const COLUMN_MIN_W = 300;
const COLUMN_MAX_W = 400;

/** Where everything is, in pixels of the drawing area. */
export interface Layout extends ArcadeSize {
  readonly tile: number;
  readonly board: Box;
  /** Nothing over the board starts above this line. */
  readonly top: number;
  /** Whether the HUD takes two small lines. */
  readonly narrow: boolean;
  readonly hud: Box;
  readonly pause: Box;
  readonly speed: Box;
  readonly main: Box;
  /** The briefing ends at the bottom of this box and grows upwards. */
  readonly band: Box;
  /** Where the wave strip is when there is no room for it above the briefing. */
  readonly stripY: number | null;
  /** The middle of the banner. The early-call line is centred on the same x. */
  readonly banner: Point;
  readonly earlyCallY: number;
  readonly setupPanel: Box;
  readonly previousMap: Box;
  readonly nextMap: Box;
  readonly mapText: Box;
  readonly difficulties: Box;
  /** The radius of a disc of the tower menu. */
  readonly discR: number;
}

const square = (x: number, y: number, side: number): Box => ({ x, y, w: side, h: side });
const centered = (cx: number, y: number, w: number, h: number): Box => ({ x: cx - w / 2, y, w, h });

export function centerX({ x, w }: Box): number {
  return x + w / 2;
}

function fitTile(w: number, h: number): number {
  return Math.max(MIN_TILE, Math.min(w / cols, h / rows));
}

function boardAt(x: number, y: number, tile: number, minDiscR: number) {
  const board = { x: Math.floor(x), y: Math.floor(y), w: cols * tile, h: rows * tile };
  return { tile, board, discR: clamp(0.9 * tile, minDiscR, 30) };
}

/** A line goes right under the HUD if the banner leaves room there, and otherwise under the banner. */
function besideBanner(top: number, bannerY: number): number {
  return bannerY > top + 40 ? top + 10 : bannerY + 14;
}

/** The board between a line of HUD and the main button, with small controls for a mouse. */
function desktopLayout({ w, h }: ArcadeSize): Layout {
  const [top, bot, cx] = [30, 76, w / 2];
  const btnY = h - 48;
  const tile = fitTile(w, h - top - bot);
  const placed = boardAt((w - cols * tile) / 2, top + Math.max(0, h - top - bot - rows * tile) / 2, tile, 20);
  const bannerY = Math.max(top + 16, placed.board.y - 14);
  const setupPanel = centered(cx, btnY - 114, 440, 104);
  return {
    w,
    h,
    ...placed,
    top,
    narrow: false,
    hud: { x: 10, y: 6, w: w - 86, h: top },
    pause: square(w - 66, 4, 26),
    speed: square(w - 34, 4, 26),
    main: centered(cx, btnY, 220, 40),
    band: centered(cx, btnY - 6, w - 2 * MARGIN, 0),
    stripY: null,
    banner: { x: cx, y: bannerY },
    earlyCallY: besideBanner(top, bannerY),
    setupPanel,
    previousMap: square(cx - 170, setupPanel.y + 8, 20),
    nextMap: square(cx + 150, setupPanel.y + 8, 20),
    mapText: centered(cx, setupPanel.y + 10, setupPanel.w - 2 * MARGIN, 32),
    difficulties: centered(cx, setupPanel.y + 48, 336, 24),
  };
}

/** Controls for fingers in a column from the top of the screen to its bottom. */
function fingerControls(x: number, w: number, h: number, mapRow: Pick<Box, 'y' | 'h'>) {
  const cx = x + w / 2;
  const btnY = h - FOOTER_H;
  const arrowY = mapRow.y + (mapRow.h - FINGER) / 2;
  // The bar above the game has its "Exit" at the right, so that side is left to the figures.
  const speed = square(x + FINGER + 6, 4, FINGER);
  const hudX = speed.x + FINGER + MARGIN;
  return {
    hud: { x: hudX, y: 6, w: x + w - hudX, h: HEADER_H },
    pause: square(x, 4, FINGER),
    speed,
    main: centered(cx, btnY, Math.min(w, 260), FINGER),
    band: centered(cx, btnY - 6, w, 0),
    setupPanel: { x, w, ...mapRow },
    previousMap: square(x + 2, arrowY, FINGER),
    nextMap: square(x + w - FINGER - 2, arrowY, FINGER),
    mapText: centered(cx, mapRow.y, w - 2 * FINGER - MARGIN, mapRow.h),
    difficulties: centered(cx, btnY - DIFFICULTY_ROW_H, w, FINGER),
  };
}

/** The map is chosen above the board and the difficulty below it, so that no control covers a plot. */
function portraitLayout({ w, h }: ArcadeSize): Layout {
  const above = HEADER_H + MAP_ROW_H + 4;
  const below = DIFFICULTY_ROW_H + FOOTER_H + 4;
  const tile = fitTile(w, h - above - below);
  const oy = above + Math.max(0, h - above - below - rows * tile) / 2;
  const placed = boardAt((w - cols * tile) / 2, oy, tile, FINGER / 2);
  const columnW = Math.min(w - 2 * MARGIN, COLUMN_MAX_W + 2 * FINGER);
  const mapRow = { y: Math.max(HEADER_H, oy - MAP_ROW_H - 12), h: MAP_ROW_H };
  const cramped = h - FOOTER_H - (oy + rows * tile) < FULL_BRIEFING_H;
  const bannerY = cramped ? oy + 14 : oy - BANNER_RISE;
  return {
    w,
    h,
    ...placed,
    ...fingerControls((w - columnW) / 2, columnW, h, mapRow),
    top: HEADER_H,
    narrow: w < NARROW_WIDTH,
    stripY: cramped ? oy - 32 : null,
    banner: { x: w / 2, y: bannerY },
    earlyCallY: besideBanner(HEADER_H, bannerY),
  };
}

/** The board takes the whole height, with the banner and every control in a column at its right. */
function landscapeLayout({ w, h }: ArcadeSize): Layout {
  const tile = fitTile(w - COLUMN_MIN_W - 4 * MARGIN, ((h - MARGIN) * rows) / (rows + HEADROOM));
  const boardW = cols * tile;
  const columnW = Math.min(COLUMN_MAX_W, w - boardW - 4 * MARGIN);
  const ox = (w - boardW - columnW - 2 * MARGIN) / 2;
  const placed = boardAt(ox, (h - (rows - HEADROOM) * tile) / 2, tile, FINGER / 2);
  const columnX = ox + boardW + 2 * MARGIN;
  const mapRowH = MAP_ROW_H + 12;
  const mapRow = { y: Math.max(HEADER_H, h - FOOTER_H - DIFFICULTY_ROW_H - mapRowH - MARGIN), h: mapRowH };
  return {
    w,
    h,
    ...placed,
    ...fingerControls(columnX, columnW, h, mapRow),
    top: 0,
    narrow: true,
    stripY: null,
    banner: { x: columnX + columnW / 2, y: HEADER_H + 52 },
    earlyCallY: HEADER_H + 10,
  };
}

export function measureLayout(size: ArcadeSize, touch: boolean): Layout {
  if (!touch && size.w >= DESKTOP_MIN_WIDTH) return desktopLayout(size);
  return size.w > 1.3 * size.h ? landscapeLayout(size) : portraitLayout(size);
}

export function toPx({ board, tile }: Layout, { x, y }: Point): Point {
  return { x: board.x + x * tile, y: board.y + y * tile };
}

export function cellCenterPx(layout: Layout, cx: number, cy: number): Point {
  return toPx(layout, { x: cx + 0.5, y: cy + 0.5 });
}

export function cellAt({ board, tile }: Layout, px: number, py: number): Tile {
  return [Math.floor((px - board.x) / tile), Math.floor((py - board.y) / tile)];
}

/** The nearest plot within a finger's width of a touch, which on a phone is more than a tile. */
export function plotUnderFinger(
  layout: Layout,
  plots: readonly Tile[],
  px: number,
  py: number,
): Tile | undefined {
  const away = (plot: Tile) => {
    const { x, y } = cellCenterPx(layout, ...plot);
    return Math.max(Math.abs(px - x), Math.abs(py - y));
  };
  return plots.filter((plot) => away(plot) <= FINGER / 2).sort((a, b) => away(a) - away(b))[0];
}
