import { TAU } from '../maths';
import { BLACK, cssColor, darken, lighten } from '../palette';
import type { Painting } from './spriteSheet';

export type ColorStop = readonly [offset: number, color: number, alpha?: number];

/** Paints on a canvas. A shape call starts a path; the calls after it paint it. */
export class Brush {
  private top = 0;
  private bottom = 0;

  constructor(readonly context: CanvasRenderingContext2D) {
    context.lineCap = 'round';
    context.lineJoin = 'round';
  }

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

  /** An open part of a circle, clockwise between two angles. */
  arc(x: number, y: number, r: number, from: number, to: number): this {
    this.begin(y - r, y + r).arc(x, y, r, from, to);
    return this;
  }

  /** Any outline, curves too. `top` and `bottom` are where `shade` begins and ends. */
  path(trace: (context: CanvasRenderingContext2D) => void, top = 0, bottom = 0): this {
    trace(this.begin(top, bottom));
    return this;
  }

  /** An outline in the notation of an SVG path, with the commands M, L, Q and Z and spaces between numbers. */
  svg(outline: string): this {
    const ys = (outline.match(/-?[\d.]+/g) ?? []).map(Number).filter((_, i) => i % 2 === 1);
    const context = this.begin(Math.min(...ys), Math.max(...ys));
    for (const [, command, numbers = ''] of outline.matchAll(/([MLQZ])([^MLQZ]*)/g)) {
      const [a = 0, b = 0, c = 0, d = 0] = numbers.trim().split(' ').map(Number);
      if (command === 'M') context.moveTo(a, b);
      else if (command === 'L') context.lineTo(a, b);
      else if (command === 'Q') context.quadraticCurveTo(a, b, c, d);
      else context.closePath();
    }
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
    return this.gradient([0, lighten(color, depth)], [0.4, color], [1, darken(color, 1.3 * depth)]);
  }

  /** A fill whose colour goes from the top of the shape to its bottom. */
  gradient(...stops: readonly ColorStop[]): this {
    const gradient = this.context.createLinearGradient(0, this.top, 0, this.bottom);
    for (const [offset, color, alpha] of stops) gradient.addColorStop(offset, cssColor(color, alpha));
    this.context.fillStyle = gradient;
    this.context.fill();
    return this;
  }

  /** A fill whose colour goes from a point out to `radius`. */
  radial(x: number, y: number, radius: number, ...stops: readonly ColorStop[]): this {
    const gradient = this.context.createRadialGradient(x, y, 0, x, y, radius);
    for (const [offset, color, alpha] of stops) gradient.addColorStop(offset, cssColor(color, alpha));
    this.context.fillStyle = gradient;
    this.context.fill();
    return this;
  }

  /** A shaded fill with a dark outline, half of whose `width` shows. */
  solid(color: number, width: number): this {
    return this.stroke(BLACK, width).shade(color);
  }

  stroke(color: number, width: number, alpha = 1): this {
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

  /** Paints twice, the second time with one coordinate negated. */
  mirrored(axis: 'x' | 'y', paint: () => void): void {
    paint();
    this.context.save();
    this.context.scale(axis === 'x' ? -1 : 1, axis === 'y' ? -1 : 1);
    paint();
    this.context.restore();
  }

  /** Paints `count` times, evenly turned about the origin. */
  around(count: number, paint: () => void): void {
    for (let i = 0; i < count; i++) {
      paint();
      this.context.rotate(TAU / count);
    }
  }

  private begin(top: number, bottom: number): CanvasRenderingContext2D {
    this.top = top;
    this.bottom = bottom;
    this.context.beginPath();
    return this.context;
  }
}

/** A sprite of `w` by `h` units, each `unit` pixels long, painted in those units around its centre. */
export function figure(w: number, h: number, unit: number, paint: (brush: Brush) => void): Painting {
  const width = Math.ceil(w * unit);
  const height = Math.ceil(h * unit);
  return {
    w: width,
    h: height,
    paint(context) {
      context.translate(width / 2, height / 2);
      context.scale(unit, unit);
      const brush = new Brush(context);
      brush.box(-w / 2, -h / 2, w, h).inside(() => paint(brush));
    },
  };
}
