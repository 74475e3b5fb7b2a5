import type { Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import type { Box } from '../../../frame/field';
import { COLORS } from './look';

const RAIL_WIDTH = 3;
const RIVET = { radius: 1.6, offset: 9, minPitch: 18 } as const;

/** Covers the screen outside the shaft, and so hides whatever reaches over its edges. */
export function drawLetterbox(frame: Graphics, screen: ArcadeSize, { x, y, w, h }: Box): void {
  const [right, bottom] = [x + w, y + h];
  frame
    .clear()
    .rect(0, 0, screen.w, y)
    .rect(0, bottom, screen.w, screen.h - bottom)
    .rect(0, y, x, h)
    .rect(right, y, screen.w - right, h)
    .fill(COLORS.shaft);
  if (x <= RAIL_WIDTH) return;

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
