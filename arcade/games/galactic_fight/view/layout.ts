import type { ArcadeSize } from '../../../frame/contract';
import type { Box } from '../../../frame/field';
import { clamp } from '../../../frame/maths';
import { FIGHT_TUNING } from '../tables/tuning';

/** Where the floor is, as a share of the height. On a touch screen the pad is below it. */
export const FLOOR_FRAC_TOUCH = 0.66;
export const FLOOR_FRAC_DESKTOP = 0.82;

/** Heights follow the arena's width on a narrow screen, or the fighters would overlap at arm's length. */
const HEIGHT_PER_WIDTH = 0.8;
const PAD_CLEARANCE = 6;
/** In landscape both halves of the pad take 14 radii, and leave at least this width between them. */
const MIN_MIDDLE = 210;
/** A fighter at a wall reaches beyond it by half its width. */
const WALL_CLEARANCE = 24;

export interface PadButton {
  readonly id: string;
  readonly x: number;
  readonly y: number;
  readonly r: number;
}

export interface FightLayout extends ArcadeSize {
  readonly floorY: number;
  /** Where the rules' x = 0 is. */
  readonly left: number;
  /** The pixels of one unit of the rules, across and upward. */
  readonly unitX: number;
  readonly unitY: number;
  /** The part of the screen that the pad leaves to the select screen. */
  readonly free: Box;
}

export function screenX({ left, unitX }: FightLayout, x: number): number {
  return left + x * unitX;
}

export function screenY({ floorY, unitY }: FightLayout, y: number): number {
  return floorY + y * unitY;
}

/** Moving on the left, and on the right a diamond of guard and attacks. */
export function padButtons({ w, h }: ArcadeSize): PadButton[] {
  const middle = w > h ? MIN_MIDDLE : 0;
  const r = clamp(Math.min(0.07 * w, 0.12 * h, (w - middle) / 14), 20, 40);
  const margin = 0.9 * r;
  const gap = 2.05 * r;
  const y = h - margin - r;
  const left = margin + r + gap;
  const right = w - left;
  return [
    { id: 'left', x: left - gap, y, r },
    { id: 'right', x: left + gap, y, r },
    { id: 'jump', x: left, y: y - gap, r },
    { id: 'block', x: right, y, r },
    { id: 'light', x: right - gap, y: y - gap, r },
    { id: 'heavy', x: right + gap, y: y - gap, r },
    { id: 'medium', x: right, y: y - 2 * gap, r },
  ];
}

/** The span between the buttons on the left and those on the right, no wider than `from` to `to`. */
function spanBetween(buttons: readonly PadButton[], from: number, to: number, clearance: number) {
  const middle = (from + to) / 2;
  const start = Math.max(from, ...buttons.filter(({ x }) => x < middle).map(({ x, r }) => x + r + clearance));
  const end = Math.min(to, ...buttons.filter(({ x }) => x > middle).map(({ x, r }) => x - r - clearance));
  return { start, length: end - start };
}

function freeOfPad({ w, h }: ArcadeSize, pad: readonly PadButton[]): Box {
  const padTop = Math.min(h, ...pad.map(({ y, r }) => y - r - PAD_CLEARANCE));
  const { start, length } = spanBetween(pad, 0, w, PAD_CLEARANCE);
  return w * padTop >= length * h ? { x: 0, y: 0, w, h: padTop } : { x: start, y: 0, w: length, h };
}

export function fightLayout(size: ArcadeSize, floorFrac: number, pad: readonly PadButton[]): FightLayout {
  const { w, h } = size;
  const { wallL, wallR } = FIGHT_TUNING;
  const floorY = h * floorFrac;
  // In landscape the pad reaches above the floor. The walls move in, so that no thumb hides a fighter.
  const aboveFloor = w > h ? pad.filter(({ y }) => y < floorY) : [];
  const walls = spanBetween(aboveFloor, wallL * w, wallR * w, WALL_CLEARANCE);
  const unitX = walls.length / (wallR - wallL);
  return {
    w,
    h,
    floorY,
    left: walls.start - wallL * unitX,
    unitX,
    unitY: Math.min(h, HEIGHT_PER_WIDTH * unitX),
    free: freeOfPad(size, pad),
  };
}
