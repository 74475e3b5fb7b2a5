/** Only the colours of `CETA_PALETTES` may come here: the cache never drops a fill. */

import { GradientCache, haze } from '../../../frame/effects/gradients';
import { mixColor, WHITE } from '../../../frame/palette';

const gradientCache = new GradientCache('FloppyCeta', 60);

export function cetaHazeFill(color: number) {
  return gradientCache.fill(haze(color));
}

export function cetaSphereFill(lit: number, shadow: number) {
  return gradientCache.fill({
    key: `sphere:${lit}:${shadow}`,
    stops: [
      [0, mixColor(lit, WHITE, 0.3), 1],
      [0.34, lit, 1],
      [0.68, mixColor(lit, shadow, 0.6), 1],
      [1, shadow, 1],
    ],
    x: 0.34,
    y: 0.26,
    r: 0.74,
  });
}
