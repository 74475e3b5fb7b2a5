import { FillGradient } from 'pixi.js';
import { GradientCache } from '../../../frame/effects/gradients';
import { mixColor } from '../../../frame/palette';

/** A colour that changes from the middle outward. Places are parts of the box that it fills. */
export interface Radial {
  readonly key: string;
  readonly stops: readonly (readonly [offset: number, color: number, alpha: number])[];
  readonly x?: number;
  readonly y?: number;
  readonly r?: number;
}

export const glow = (color: number): Radial => ({
  key: `glow:${color}`,
  stops: [
    [0, color, 0.9],
    [0.28, color, 0.42],
    [0.62, color, 0.12],
    [1, color, 0],
  ],
});

export const haze = (color: number, alpha = 0.5): Radial => ({
  key: `haze:${color}:${alpha}`,
  stops: [
    [0, color, alpha],
    [0.45, color, 0.45 * alpha],
    [1, color, 0],
  ],
});

/** A ball lit from the upper left. */
export const sphere = (color: number, dark: number): Radial => ({
  key: `sphere:${color}:${dark}`,
  x: 0.36,
  y: 0.3,
  r: 0.72,
  stops: [
    [0, mixColor(color, 0xffffff, 0.45), 1],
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
    [0, 0xffffff, 1],
    [0.5, 0xffffff, 0.75],
    [1, 0xffffff, 0],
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

export function css(color: number, alpha = 1): string {
  return `rgba(${(color >> 16) & 0xff}, ${(color >> 8) & 0xff}, ${color & 0xff}, ${alpha})`;
}

const gradientCache = new GradientCache('PlanetBreaker', 80);

/** For shapes of the scene; kept for all runs. */
export function gradientFill({ key, stops, x = 0.5, y = 0.5, r = 0.5 }: Radial): FillGradient {
  return gradientCache.get(
    key,
    () =>
      new FillGradient({
        type: 'radial',
        center: { x, y },
        innerRadius: 0,
        outerCenter: { x, y },
        outerRadius: r,
        colorStops: stops.map(([offset, color, alpha]) => ({ offset, color: css(color, alpha) })),
      }),
  );
}

/** For pictures: the same in a box of `side`. */
export function canvasFill(
  on: CanvasRenderingContext2D,
  side: number,
  { stops, x = 0.5, y = 0.5, r = 0.5 }: Radial,
): CanvasGradient {
  const gradient = on.createRadialGradient(x * side, y * side, 0, x * side, y * side, r * side);
  for (const [offset, color, alpha] of stops) gradient.addColorStop(offset, css(color, alpha));
  return gradient;
}
