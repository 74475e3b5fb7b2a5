import { FillGradient } from 'pixi.js';
import { cssColor } from '../palette';

/** A colour that changes from the middle outward. Positions are parts of the box that it fills. */
export interface Radial {
  /** Names the gradient by its colours and fixed numbers. */
  readonly key: string;
  readonly stops: readonly (readonly [offset: number, color: number, alpha: number])[];
  readonly x?: number;
  readonly y?: number;
  readonly r?: number;
}

/** Light with a bright centre. */
export const glow = (color: number): Radial => ({
  key: `glow:${color}`,
  stops: [
    [0, color, 0.9],
    [0.28, color, 0.42],
    [0.62, color, 0.12],
    [1, color, 0],
  ],
});

/** A cloud of light. */
export const haze = (color: number, alpha = 0.5): Radial => ({
  key: `haze:${color}:${alpha}`,
  stops: [
    [0, color, alpha],
    [0.45, color, 0.45 * alpha],
    [1, color, 0],
  ],
});

/** For a painting: the gradient in a box of `side`. */
export function canvasFill(
  on: CanvasRenderingContext2D,
  side: number,
  { stops, x = 0.5, y = 0.5, r = 0.5 }: Radial,
): CanvasGradient {
  const gradient = on.createRadialGradient(x * side, y * side, 0, x * side, y * side, r * side);
  for (const [offset, color, alpha] of stops) gradient.addColorStop(offset, cssColor(color, alpha));
  return gradient;
}

/**
 * The gradients of one game for shapes of its scene, built once each and kept for the life of the app. A key
 * made from a changing value would fill the cache, and the console says so once.
 */
export class GradientCache {
  private readonly kept = new Map<string, FillGradient>();
  private warned = false;

  constructor(
    /** The game's name in the warning. */
    private readonly owner: string,
    private readonly cap: number,
  ) {}

  fill({ key, stops, x = 0.5, y = 0.5, r = 0.5 }: Radial): FillGradient {
    const known = this.kept.get(key);
    if (known) return known;
    if (this.kept.size >= this.cap && !this.warned) {
      this.warned = true;
      console.warn(
        `[${this.owner}] gradient cache past ${this.cap} entries — something is keying a gradient on a continuous value. Latest: ${key}`,
      );
    }
    const made = new FillGradient({
      type: 'radial',
      center: { x, y },
      innerRadius: 0,
      outerCenter: { x, y },
      outerRadius: r,
      colorStops: stops.map(([offset, color, alpha]) => ({ offset, color: cssColor(color, alpha) })),
    });
    this.kept.set(key, made);
    return made;
  }
}
