import type { ArcadeSize } from '../../../frame/contract';
import type { Box, Field } from '../../../frame/field';

/** The screen shake must not bare the backdrop's edges. */
const SHAKE_MARGIN = 8;

/** All of the screen in world units: sky and soil carry on beyond the letterboxed world. */
export function visibleWorld(field: Field, { w, h }: ArcadeSize): Box {
  return {
    x: field.toFieldX(0) - SHAKE_MARGIN,
    y: field.toFieldY(0) - SHAKE_MARGIN,
    w: w / field.scale + 2 * SHAKE_MARGIN,
    h: h / field.scale + 2 * SHAKE_MARGIN,
  };
}

/** Texts grow with the world, but never shrink with it. */
export function textScale(field: Field): number {
  return Math.max(1, field.scale);
}
