import type { ArcadeSize } from '../../../frame/contract';
import type { Point } from '../../../frame/maths';
import { EXO_COLS, EXO_ROWS } from '../rules/floors/grid';
import { HUD_BAND, MIN_TILE } from './camera';

export interface Circle extends Point {
  readonly r: number;
}

/** Where the level and the touch controls are, in pixels. */
export interface ScreenLayout extends ArcadeSize {
  /** The bottom of the level's window. Below it, if anywhere, is the deck with the controls. */
  readonly viewBottom: number;
  readonly stickR: number;
  /** Where the sticks rest while no finger holds them. */
  readonly moveRest: Point;
  readonly aimRest: Point;
  readonly punch: Circle;
  readonly overcharge: Circle;
  readonly mine: Circle;
  readonly pause: Circle;
}

/** Half the width that a thumb needs. */
const MIN_DISC_R = 22;
const EDGE = 14;
const GAP = 8;

/** In portrait the controls get a deck below the level; in landscape they are beside it. */
export function screenLayout({ w, h }: ArcadeSize, touch: boolean): ScreenLayout {
  const stickR = Math.max(38, 0.12 * Math.min(w, h));
  const discR = Math.max(24, 0.072 * Math.min(w, h));
  const mineR = Math.max(MIN_DISC_R, 0.78 * discR);
  const pauseR = Math.max(MIN_DISC_R, 0.62 * discR);
  const right = w - discR - EDGE;
  if (!touch || w >= h) {
    const upper = h / 2 - discR - GAP;
    return {
      w,
      h,
      stickR,
      viewBottom: h,
      moveRest: { x: 0.16 * w, y: 0.74 * h },
      aimRest: { x: 0.84 * w, y: 0.74 * h },
      punch: { x: right, y: h / 2 + discR + GAP, r: discR },
      overcharge: { x: right, y: upper, r: discR },
      mine: { x: right - 2.1 * discR, y: upper, r: mineR },
      pause: { x: w - pauseR - 10, y: pauseR + HUD_BAND + 12, r: pauseR },
    };
  }
  const levelHeight = EXO_ROWS * Math.max(MIN_TILE, w / EXO_COLS);
  const leastDeck = 2 * discR + 2 * stickR + 3 * GAP;
  const viewBottom = Math.ceil(Math.min(HUD_BAND + levelHeight, h - leastDeck));
  const spare = h - viewBottom - leastDeck;
  const discY = viewBottom + GAP + discR + 0.2 * spare;
  const stickY = h - GAP - stickR - 0.45 * spare;
  const overchargeX = right - 2 * discR - EDGE;
  return {
    w,
    h,
    stickR,
    viewBottom,
    moveRest: { x: 0.24 * w, y: stickY },
    aimRest: { x: 0.76 * w, y: stickY },
    punch: { x: right, y: discY, r: discR },
    overcharge: { x: overchargeX, y: discY, r: discR },
    mine: { x: overchargeX - discR - mineR - EDGE, y: discY, r: mineR },
    pause: { x: EDGE + pauseR, y: discY, r: pauseR },
  };
}
