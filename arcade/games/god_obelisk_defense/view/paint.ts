/*
 * Canvas helpers for painting sprites. The path helpers replace the current path and draw nothing;
 * `fill` and `stroke` then colour whatever path is current, so a path must come first and can be
 * coloured more than once. The two painting makers wrap such steps in a sized `Painting`, whose
 * callback runs when it is handed a context.
 */
import type { Painting } from '../../../frame/draw/spriteSheet';
import { canvasFill, type Radial } from '../../../frame/effects/gradients';
import { TAU } from '../../../frame/maths';
import { cssColor } from '../../../frame/palette';

export type Canvas = CanvasRenderingContext2D;
export type Corner = readonly [x: number, y: number];

/** A sprite that is painted around its middle. */
export function centeredPainting(w: number, h: number, paint: (on: Canvas) => void): Painting {
  // Whole, even sizes keep the middle on a pixel of the sheet.
  const [evenW, evenH] = [2 * Math.ceil(w / 2), 2 * Math.ceil(h / 2)];
  // The size may exceed the one asked for: a width of 15 becomes 2 * ceil(7.5) = 16.
  return {
    w: evenW,
    h: evenH,
    paint(on) {
      on.translate(evenW / 2, evenH / 2);
      on.lineJoin = on.lineCap = 'round';
      paint(on);
    },
  };
}

export function radialPainting(side: number, radial: Radial): Painting {
  return { w: side, h: side, paint: (on) => fillRadial(on, side / 2, side / 2, side / 2, radial) };
}

export function fillRadial(on: Canvas, x: number, y: number, r: number, radial: Radial): void {
  // Without the save and restore, the shifted origin and the fill style would leak into whatever
  // is painted next.
  on.save();
  on.translate(x - r, y - r);
  on.fillStyle = canvasFill(on, 2 * r, radial);
  on.fillRect(0, 0, 2 * r, 2 * r);
  on.restore();
}

export function polyline(on: Canvas, corners: readonly Corner[]): void {
  on.beginPath();
  // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is needed.
  for (const [x, y] of corners) on.lineTo(x, y);
}

export function polygon(on: Canvas, corners: readonly Corner[]): void {
  polyline(on, corners);
  on.closePath();
}

export function diamond(on: Canvas, x: number, y: number, halfW: number, halfH = halfW): void {
  polygon(on, [
    [x, y - halfH],
    [x + halfW, y],
    [x, y + halfH],
    [x - halfW, y],
  ]);
}

export function circle(on: Canvas, x: number, y: number, r: number): void {
  on.beginPath();
  on.arc(x, y, r, 0, TAU);
}

/** Fills the current path. */
export function fill(on: Canvas, color: number, alpha = 1): void {
  on.fillStyle = cssColor(color, alpha);
  on.fill();
}

/** Outlines the current path. */
export function stroke(on: Canvas, width: number, color: number, alpha = 1): void {
  on.lineWidth = width;
  on.strokeStyle = cssColor(color, alpha);
  on.stroke();
}
