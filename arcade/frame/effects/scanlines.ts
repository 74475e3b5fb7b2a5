import type { Graphics } from 'pixi.js';
import type { ArcadeSize } from '../contract';

/** The dark rows of an old screen, in front of everything. Call it when the size changes. */
export function paintScanlines(lines: Graphics, { w, h }: ArcadeSize, alpha: number, gap = 3): void {
  lines.clear();
  for (let y = 0; y < h; y += gap) lines.rect(0, y, w, 1);
  lines.fill({ color: 0x000000, alpha });
}
