import type { Brush } from '../../../../frame/draw/brush';
import { mixColor } from '../../../../frame/palette';
import { EXO_COLORS } from '../../tables/colors';

/** A sprite, painted around the origin in units of its own radius. */
export interface Art {
  /** The radius in tiles at which it is sharpest. */
  readonly radius: number;
  /** Half the side of its square, in radii. */
  readonly reach: number;
  paint(brush: Brush): void;
}

export const INK = EXO_COLORS.dark;
/** The outline of a small figure, in radii. */
export const OUTLINE = 0.22;

export const darker = (color: number, amount: number) => mixColor(color, INK, amount);
