import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';

/** Sharp from a phone's 24 px tiles to a desktop's 56, so the sheet is painted only once. */
export const PIXELS_PER_TILE = 64;

export const RIM_WIDTH = 0.05;

/** A sprite of `w` by `h` tiles. Creatures face right, and a part that swings has its pivot at the centre. */
export function sprite(w: number, h: number, paint: (brush: Brush) => void): Painting {
  return figure(w, h, PIXELS_PER_TILE, paint);
}
