import type { Painting } from '../../../../frame/draw/spriteSheet';
import { TAU } from '../../../../frame/maths';
import { cssColor, mixColor } from '../../../../frame/palette';
import { BLACK, WHITE } from '../colors';

/** Sharp from a phone's 24 px tiles to a desktop's 56, so the sheet is painted only once. */
export const PIXELS_PER_TILE = 64;

const RIM_WIDTH = 0.05;

/** Paints in tiles around the centre of a sprite. A shape call starts a path; the calls after it paint it. */
export class Brush {
  private top = 0;
  private bottom = 0;

  constructor(readonly context: CanvasRenderingContext2D) {}

  oval(x: number, y: number, rx: number, ry = rx, rotation = 0): this {
    this.begin(y - ry, y + ry).ellipse(x, y, rx, ry, rotation, 0, TAU);
    return this;
  }

  /** The upper half of an oval. */
  dome(x: number, y: number, rx: number, ry = rx): this {
    this.begin(y - ry, y).ellipse(x, y, rx, ry, 0, Math.PI, TAU);
    this.context.closePath();
    return this;
  }

  box(x: number, y: number, w: number, h: number, corner = 0): this {
    this.begin(y, y + h).roundRect(x, y, w, h, corner);
    return this;
  }

  /** An open line through x, y pairs. */
  line(...coordinates: number[]): this {
    const ys = coordinates.filter((_, i) => i % 2 === 1);
    const context = this.begin(Math.min(...ys), Math.max(...ys));
    for (const [i, y] of ys.entries()) context.lineTo(coordinates[2 * i] ?? 0, y);
    return this;
  }

  polygon(...coordinates: number[]): this {
    this.line(...coordinates).context.closePath();
    return this;
  }

  fill(color: number, alpha = 1): this {
    this.context.fillStyle = cssColor(color, alpha);
    this.context.fill();
    return this;
  }

  /** A fill that is lit from above. */
  shade(color: number, depth = 0.3): this {
    const gradient = this.context.createLinearGradient(0, this.top, 0, this.bottom);
    gradient.addColorStop(0, cssColor(mixColor(color, WHITE, depth)));
    gradient.addColorStop(0.4, cssColor(color));
    gradient.addColorStop(1, cssColor(mixColor(color, BLACK, 1.3 * depth)));
    this.context.fillStyle = gradient;
    this.context.fill();
    return this;
  }

  stroke(color: number, width = RIM_WIDTH, alpha = 1): this {
    this.context.strokeStyle = cssColor(color, alpha);
    this.context.lineWidth = width;
    this.context.stroke();
    return this;
  }

  /** Light that fades out towards `radius`. */
  haze(x: number, y: number, radius: number, color: number, alpha: number): this {
    const gradient = this.context.createRadialGradient(x, y, 0, x, y, radius);
    gradient.addColorStop(0, cssColor(color, alpha));
    gradient.addColorStop(1, cssColor(color, 0));
    this.context.fillStyle = gradient;
    this.context.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
    return this;
  }

  /** Keeps what `paint` paints inside the current shape. */
  inside(paint: () => void): void {
    this.context.save();
    this.context.clip();
    paint();
    this.context.restore();
  }

  private begin(top: number, bottom: number): CanvasRenderingContext2D {
    this.top = top;
    this.bottom = bottom;
    this.context.beginPath();
    return this.context;
  }
}

/** A sprite of `w` by `h` tiles. Creatures face right, and a part that swings has its pivot at the centre. */
export function sprite(w: number, h: number, paint: (brush: Brush) => void): Painting {
  const width = Math.ceil(w * PIXELS_PER_TILE);
  const height = Math.ceil(h * PIXELS_PER_TILE);
  return {
    w: width,
    h: height,
    paint(context) {
      context.translate(width / 2, height / 2);
      context.scale(PIXELS_PER_TILE, PIXELS_PER_TILE);
      context.lineCap = 'round';
      context.lineJoin = 'round';
      const brush = new Brush(context);
      brush.box(-w / 2, -h / 2, w, h).inside(() => paint(brush));
    },
  };
}
