import type { Painting } from '../../../frame/draw/spriteSheet';
import { at } from '../../../frame/lists';
import { TAU } from '../../../frame/maths';
import { cssColor, mixColor } from '../../../frame/palette';
import type { Rect } from '../rules/pieces';
import { BLACK, WHITE } from './palettes';

/** The corners of a shape as x, y, x, y and so on. */
export type Outline = readonly number[];

/** Reflects a shape about the vertical line at `axis`. */
export function mirrored(outline: Outline, axis = 0.5): Outline {
  return outline.map((value, i) => (i % 2 === 0 ? 2 * axis - value : value));
}

/** Paints the shapes of one sprite, in that sprite's own unit. */
export class Brush {
  constructor(private readonly on: CanvasRenderingContext2D) {}

  fill(outline: Outline, color: number, alpha = 1): void {
    this.trace(outline);
    this.on.fillStyle = cssColor(color, alpha);
    this.on.fill();
  }

  /** A solid body: lit from above, with a bright rim. */
  body(outline: Outline, color: number, rim = 0.04): void {
    const { on } = this;
    const heights = outline.filter((_, i) => i % 2 === 1);
    const shading = on.createLinearGradient(0, Math.min(...heights), 0, Math.max(...heights));
    shading.addColorStop(0, cssColor(mixColor(color, WHITE, 0.16)));
    shading.addColorStop(0.45, cssColor(color));
    shading.addColorStop(1, cssColor(mixColor(color, BLACK, 0.35)));
    this.trace(outline);
    on.closePath();
    on.fillStyle = shading;
    on.fill();
    this.strokePath(rim, mixColor(color, WHITE, 0.35), 0.6);
  }

  stroke(outline: Outline, width: number, color: number, alpha = 1): void {
    this.trace(outline);
    this.strokePath(width, color, alpha);
  }

  rect(x: number, y: number, w: number, h: number, color: number, alpha = 1): void {
    this.fill(box(x, y, w, h), color, alpha);
  }

  disc(x: number, y: number, r: number, color: number, alpha = 1): void {
    this.traceCircle(x, y, r);
    this.on.fillStyle = cssColor(color, alpha);
    this.on.fill();
  }

  ring(x: number, y: number, r: number, width: number, color: number, alpha = 1): void {
    this.traceCircle(x, y, r);
    this.strokePath(width, color, alpha);
  }

  private trace(outline: Outline): void {
    this.on.beginPath();
    for (let i = 0; i < outline.length; i += 2) this.on.lineTo(at(outline, i), at(outline, i + 1));
  }

  private traceCircle(x: number, y: number, r: number): void {
    this.on.beginPath();
    this.on.arc(x, y, r, 0, TAU);
  }

  private strokePath(width: number, color: number, alpha: number): void {
    const { on } = this;
    on.lineWidth = width;
    on.lineJoin = 'round';
    on.lineCap = 'round';
    on.strokeStyle = cssColor(color, alpha);
    on.stroke();
  }
}

export function box(x: number, y: number, w: number, h: number): Outline {
  return [x, y, x + w, y, x + w, y + h, x, y + h];
}

/** A sprite in a unit of its own, and the bounds around its origin that it stays within. */
export interface Figure {
  readonly bounds: Rect;
  /** The length of its unit, in cells. */
  readonly unit: number;
  paint(brush: Brush): void;
}

export function toPainting({ bounds, unit, paint }: Figure, cellPx: number): Painting {
  const scale = unit * cellPx;
  return {
    w: bounds.w * scale,
    h: bounds.h * scale,
    paint(on) {
      on.scale(scale, scale);
      on.translate(-bounds.x, -bounds.y);
      paint(new Brush(on));
    },
  };
}
