import type { ArcadeSize } from '../../../frame/contract';
import type { Box } from '../../../frame/field';

/** The parts of the screen that texts may use. */
export interface Room extends ArcadeSize {
  /** The column that no touch control covers. On a small phone it is widened until every table fits. */
  readonly column: Box;
  /** The same column as it is. */
  readonly free: Box;
  /** The y down to which the whole width is free. */
  readonly clearTo: number;
}

const MARGIN = 8;
/** The widest table of the results, in the smallest font and with its padding. */
const MIN_COLUMN = 304;
/** Above this aspect the controls lie over the lower corners. The sizes are those of `RacerTouchPad`. */
const CONTROLS = { fromAspect: 1.3, edge: 16, steerShare: 0.33, steerMax: 290, pedals: 154, height: 164 };

export function roomOf({ w, h }: ArcadeSize, touch: boolean): Room {
  const column = { x: MARGIN, y: MARGIN, w: w - 2 * MARGIN, h: h - 2 * MARGIN };
  if (!touch || w / h <= CONTROLS.fromAspect) return { w, h, column, free: column, clearTo: h };
  const left = CONTROLS.edge + Math.min(CONTROLS.steerShare * w, CONTROLS.steerMax) + MARGIN;
  const right = w - CONTROLS.edge - CONTROLS.pedals - MARGIN;
  const width = Math.max(MIN_COLUMN, right - left);
  return {
    w,
    h,
    column: { ...column, x: (left + right - width) / 2, w: width },
    free: { ...column, x: left, w: right - left },
    clearTo: h - CONTROLS.height,
  };
}
