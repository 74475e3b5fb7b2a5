import type { Quads } from '../../../frame/draw/quads';
import { clamp } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import type { MetalId } from '../tables';

export const EMBER = 0xff9040;
export const WHITE_HOT = 0xfff0c0;

/** From dull red over orange to white, for x from 0 to 1. */
export function heatColor(x: number): number {
  const h = clamp(x, 0, 1);
  return h > 0.6 ? mixColor(EMBER, WHITE_HOT, (h - 0.6) / 0.4) : mixColor(0x8e2a16, EMBER, h / 0.6);
}

/** The glow in the middle of a cell of side `s`. Slag only smoulders, and flux stays cold. */
export function drawHeat(on: Quads, metal: MetalId, x: number, y: number, s: number, glow: number): void {
  if (glow <= 0.02 || metal === 'flux') return;
  if (metal === 'slag') {
    on.rect(x + 0.3 * s, y + 0.3 * s, 0.4 * s, 0.4 * s, 0xff5020, 0.5 * glow);
    return;
  }
  const hot = 0.48 * s;
  on.rect(x + 0.26 * s, y + 0.26 * s, hot, hot, heatColor(glow), 0.8 * Math.min(1, 1.25 * glow));
  if (glow <= 0.55) return;
  on.rect(x + 0.36 * s, y + 0.36 * s, 0.28 * s, 0.28 * s, WHITE_HOT, (0.55 * (glow - 0.55)) / 0.45);
}
