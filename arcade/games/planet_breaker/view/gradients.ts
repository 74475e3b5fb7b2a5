import type { FillGradient } from 'pixi.js';
import { GradientCache, type Radial } from '../../../frame/effects/gradients';
import { lighten, mixColor, WHITE } from '../../../frame/palette';

/** A ball lit from the upper left. */
export const sphere = (color: number, dark: number): Radial => ({
  key: `sphere:${color}:${dark}`,
  x: 0.36,
  y: 0.3,
  r: 0.72,
  stops: [
    [0, lighten(color, 0.45), 1],
    [0.3, color, 1],
    [0.62, mixColor(color, dark, 0.55), 1],
    [0.9, dark, 1],
    [1, dark, 1],
  ],
});

export const SHADE: Radial = {
  key: 'shade',
  x: 0.34,
  y: 0.28,
  r: 0.72,
  stops: [
    [0, 0, 0],
    [0.55, 0, 0.06],
    [0.85, 0, 0.3],
    [1, 0, 0.5],
  ],
};

/** What a ball leaves behind it. */
export const PUFF: Radial = {
  key: 'puff',
  stops: [
    [0, WHITE, 1],
    [0.5, WHITE, 0.75],
    [1, WHITE, 0],
  ],
};

/** Air, seen from the side: thin but for its edge. */
export const limb = (color: number): Radial => ({
  key: `limb:${color}`,
  stops: [
    [0, color, 0],
    [0.6, color, 0.03],
    [0.86, color, 0.11],
    [0.96, color, 0.4],
    [1, color, 0],
  ],
});

export const VIGNETTE: Radial = {
  key: 'vignette',
  stops: [
    [0, 0, 0],
    [0.55, 0, 0],
    [0.82, 0, 0.35],
    [1, 0, 1],
  ],
};

const gradientCache = new GradientCache('PlanetBreaker', 80);

/** For shapes of the scene; kept for all runs. */
export function gradientFill(radial: Radial): FillGradient {
  return gradientCache.fill(radial);
}
