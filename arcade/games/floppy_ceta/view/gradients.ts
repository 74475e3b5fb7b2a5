/** No colour of a fading palette may come here: the cache never drops a fill. */

import type { ColorStop } from '../../../frame/draw/brush';
import { GradientCache } from '../../../frame/effects/gradients';
import { BLACK, lighten, mixColor } from '../../../frame/palette';

const gradientCache = new GradientCache('FloppyCeta', 60);

/** How much of the sky is mixed into the planet, which sets it back behind the lane. */
const SKY_SHARE = 0.38;
/** The radius of the vignette's clear middle, as a part of the screen's width and height. */
export const VIGNETTE_CLEAR = 0.25;
/** Just past the screen's corners. */
const VIGNETTE_REACH = 0.72;

/** Where the planet is brightest and how far its light reaches, as parts of the box around it. */
export const SPHERE_LIGHT = { x: 0.34, y: 0.26, r: 0.74 } as const;

/** From the planet's light outward. Opaque, so that the sky need not be drawn behind it. */
export function cetaSphereFill(lit: number, shadow: number, sky: number): readonly ColorStop[] {
  const distant = (color: number) => mixColor(color, sky, SKY_SHARE);
  return [
    [0, distant(lighten(lit, 0.3))],
    [0.34, distant(lit)],
    [0.68, distant(mixColor(lit, shadow, 0.6))],
    [1, distant(shadow)],
  ];
}

export function cetaVignetteFill() {
  return gradientCache.fill({
    key: 'vignette',
    stops: [
      [VIGNETTE_CLEAR / VIGNETTE_REACH, BLACK, 0],
      [0.4 / VIGNETTE_REACH, BLACK, 0.35],
      [0.5 / VIGNETTE_REACH, BLACK, 1],
      [0.99, BLACK, 1],
      // The renderer paints a radial fill over its last colour, so that one has to be clear.
      [1, BLACK, 0],
    ],
    r: VIGNETTE_REACH,
  });
}
