import type { ArcadeSize } from '../../../frame/contract';
import { limitHeight } from '../../../frame/maths';

const ROWS_IN_VIEW = 14;
/** In portrait the field shows at least this many columns: turrets fire from 11 tiles away. */
const MIN_COLUMNS = 16;
const MIN_TILE = 14;

export type PadButton = 'left' | 'right' | 'jump' | 'morph';

export interface Pad {
  readonly radius: number;
  readonly centers: Readonly<Record<PadButton, readonly [x: number, y: number]>>;
  /** The outer edges of the cluster. */
  readonly top: number;
  readonly right: number;
}

/** A cluster at the bottom left of the whole area; the rest is left for aiming. */
export function layoutPad({ w, h }: ArcadeSize): Pad {
  const radius = Math.max(22, Math.min(42, 0.08 * w, 0.13 * h));
  const step = 2.05 * radius;
  const inset = 1.9 * radius;
  const x = inset + step;
  const y = h - inset;
  return {
    radius,
    centers: { left: [x - step, y], right: [x + step, y], jump: [x, y - step], morph: [x, y - 2 * step] },
    top: y - 2 * step - radius,
    right: x + step + radius,
  };
}

/**
 * The field is the full-width band in which the camera keeps the diver. In portrait it is lower than the
 * area, and the deck is drawn on above and below it.
 */
export interface HulkLayout extends ArcadeSize {
  readonly fieldTop: number;
  readonly fieldHeight: number;
  /** How far the camera may look past the deck's left end, so that the buttons do not cover the start. */
  readonly leftMargin: number;
  /** The banner starts right of this line, or the upper buttons would cover it. */
  readonly bannerLeft: number;
  /** Pixels per tile. */
  readonly ts: number;
}

export function layout(size: ArcadeSize, touch: boolean): HulkLayout {
  const { w, h } = size;
  const pad = layoutPad(size);
  const abovePad = touch && h > w;
  const besidePad = touch && !abovePad;
  const room = abovePad ? pad.top : h;
  const fieldHeight = limitHeight({ w, h: room }, ROWS_IN_VIEW / MIN_COLUMNS).h;
  return {
    w,
    h,
    fieldTop: Math.floor((room - fieldHeight) / (abovePad ? 1 : 2)),
    fieldHeight,
    leftMargin: besidePad ? pad.right : 0,
    bannerLeft: besidePad ? pad.centers.morph[0] + pad.radius : 0,
    ts: Math.max(MIN_TILE, Math.floor(fieldHeight / ROWS_IN_VIEW)),
  };
}
