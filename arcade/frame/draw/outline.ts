import type { Quads } from './quads';

/** A border of `width` along the inside of a rectangle. Its sides do not overlap, so it may be translucent. */
export function drawOutline(
  on: Pick<Quads, 'rect'>,
  x: number,
  y: number,
  w: number,
  h: number,
  width: number,
  color: number,
  alpha = 1,
): void {
  on.rect(x, y, w, width, color, alpha);
  on.rect(x, y + h - width, w, width, color, alpha);
  on.rect(x, y + width, width, h - 2 * width, color, alpha);
  on.rect(x + w - width, y + width, width, h - 2 * width, color, alpha);
}
