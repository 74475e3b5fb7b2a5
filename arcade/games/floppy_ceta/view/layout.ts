import type { ArcadeSize } from '../../../frame/contract';
import { clamp, limitHeight } from '../../../frame/maths';

/** The field takes the whole width; `h` is the size of one world unit in pixels. */
export interface CetaLayout extends ArcadeSize {
  /** The field's distance from the top of the screen. */
  readonly top: number;
  readonly screen: ArcadeSize;
  /** The note button, on the screen. */
  readonly button: { readonly x: number; readonly y: number; readonly r: number };
}

/** The part of the spare height that goes above the field, once the note button has its room below. */
const ROOM_ABOVE = 0.4;

/** The field is never higher than wide: a narrower one would show the pillars too late. */
export function cetaLayout(screen: ArcadeSize): CetaLayout {
  const { w, h } = limitHeight(screen, 1);
  const r = Math.max(22, 0.07 * screen.h);
  const spare = screen.h - h;
  return {
    w: Math.max(1, w),
    h: Math.max(1, h),
    top: Math.floor(clamp(spare - 3 * r, 0, ROOM_ABOVE * spare)),
    screen,
    button: { x: w - 1.5 * r, y: screen.h - 1.5 * r, r },
  };
}
