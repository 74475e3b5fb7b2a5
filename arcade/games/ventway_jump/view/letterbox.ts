import type { Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import type { Box } from '../../../frame/field';
import { COLORS } from './colors';

const RAIL_WIDTH = 3;
const RIVET = { radius: 1.6, offset: 9, minPitch: 18 } as const;
/** In pixels, but for the number of `rows`. */
const HULL = { rows: 4, minPitch: 48, inset: 18, seam: 8, corner: 4, bolt: 9 } as const;

/** Covers the screen outside the shaft, and so hides whatever reaches over its edges. */
export function drawLetterbox(frame: Graphics, screen: ArcadeSize, box: Box): void {
  const { x, y, w, h } = box;
  const [right, bottom] = [x + w, y + h];
  frame
    .clear()
    .rect(0, 0, screen.w, y)
    .rect(0, bottom, screen.w, screen.h - bottom)
    .rect(0, y, x, h)
    .rect(right, y, screen.w - right, h)
    .fill(COLORS.shaft);
  if (x <= RAIL_WIDTH) return;

  drawHull(frame, box);
  frame
    .rect(x - RAIL_WIDTH, y, RAIL_WIDTH, h)
    .rect(right, y, RAIL_WIDTH, h)
    .fill(COLORS.steel);
  const pitch = Math.max(RIVET.minPitch, h / 16);
  for (let rivetY = y + pitch / 2; rivetY < bottom; rivetY += pitch) {
    frame.circle(x - RIVET.offset, rivetY, RIVET.radius).circle(right + RIVET.offset, rivetY, RIVET.radius);
  }
  frame.fill({ color: COLORS.highlight, alpha: 0.5 });
}

/** Bolted panels on both sides of the shaft, which fade towards the edges of the screen. */
function drawHull(frame: Graphics, { x, y, w, h }: Box): void {
  const pitch = Math.max(HULL.minPitch, h / HULL.rows);
  const size = pitch - HULL.seam;
  for (let away = HULL.inset; away < x; away += pitch) {
    for (const left of [x - away - size, x + w + away]) {
      for (let row = 0; row < HULL.rows; row++) {
        const top = y + row * pitch + HULL.seam / 2;
        frame.roundRect(left, top, size, size, HULL.corner);
        for (const dx of [HULL.bolt, size - HULL.bolt]) {
          frame.circle(left + dx, top + HULL.bolt, 1).circle(left + dx, top + size - HULL.bolt, 1);
        }
      }
    }
    frame.stroke({ color: COLORS.machinery, width: 2, alpha: 1 - away / x });
  }
}
