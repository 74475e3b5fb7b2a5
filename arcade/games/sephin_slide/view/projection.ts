import type { ArcadeSize } from '../../../frame/contract';
import { limitHeight } from '../../../frame/maths';
import type { SlideRun } from '../rules/state';

/** A narrower field would hardly show the far side of a gap. */
const MIN_ASPECT = 1.1;
/** The part of the spare height that is above the field, where the texts are. */
const SPARE_ABOVE = 0.6;
/** The height of the banner in the field: a held hop does not reach it. */
const BANNER_HEIGHT = 0.25;

export function fieldOf(area: ArcadeSize): ArcadeSize {
  const { w, h } = limitHeight(area, 1 / MIN_ASPECT);
  return { w: Math.max(1, w), h: Math.max(1, h) };
}

/** From the world to the drawing area. The field sets the scale; sky and ground go on to the area's edges. */
export class Projection {
  constructor(
    readonly run: SlideRun,
    public area: ArcadeSize,
  ) {}

  get fieldTop(): number {
    return Math.round((this.area.h - this.run.field.h) * SPARE_ABOVE);
  }

  get bannerY(): number {
    return this.fieldTop + BANNER_HEIGHT * this.run.field.h;
  }

  sxOf(x: number): number {
    return (x - this.run.camX) * this.run.S;
  }

  syOf(y: number): number {
    return this.fieldTop + (y - this.run.camY) * this.run.S;
  }

  /** Whether a span of the world comes within `margin` pixels of the area. */
  shows(x0: number, x1: number, margin: number): boolean {
    return this.sxOf(x1) > -margin && this.sxOf(x0) < this.area.w + margin;
  }
}
