import { TAU } from '../../../../frame/maths';
import { cssColor, mixColor } from '../../../../frame/palette';

/** A sprite, painted around the origin in units of its own radius. */
export interface Art {
  /** The radius in tiles at which it is sharpest. */
  readonly radius: number;
  /** Half the side of its square, in radii. */
  readonly reach: number;
  paint(brush: Brush): void;
}

export const INK = 0x05070c;
export const WHITE = 0xffffff;

export const lighter = (color: number, amount: number) => mixColor(color, WHITE, amount);
export const darker = (color: number, amount: number) => mixColor(color, INK, amount);

/** Shapes for sprites: a method starts a path, and the calls chained to it fill or stroke it. */
export class Brush {
  constructor(readonly on: CanvasRenderingContext2D) {
    on.lineJoin = 'round';
    on.lineCap = 'round';
  }

  oval(x: number, y: number, rx: number, ry = rx, rotation = 0): this {
    this.on.beginPath();
    this.on.ellipse(x, y, rx, ry, rotation, 0, TAU);
    return this;
  }

  /** A rounded rectangle around its centre. */
  box(x: number, y: number, w: number, h: number, corner = 0): this {
    this.on.beginPath();
    this.on.roundRect(x - w / 2, y - h / 2, w, h, corner);
    return this;
  }

  /** In the notation of an SVG path, with the commands M, L, Q and Z. */
  path(outline: string): this {
    const { on } = this;
    on.beginPath();
    for (const [, command, numbers = ''] of outline.matchAll(/([MLQZ])([^MLQZ]*)/g)) {
      const [a = 0, b = 0, c = 0, d = 0] = numbers.trim().split(' ').map(Number);
      if (command === 'M') on.moveTo(a, b);
      else if (command === 'L') on.lineTo(a, b);
      else if (command === 'Q') on.quadraticCurveTo(a, b, c, d);
      else on.closePath();
    }
    return this;
  }

  fill(color: number, alpha = 1): this {
    this.on.fillStyle = cssColor(color, alpha);
    this.on.fill();
    return this;
  }

  stroke(color: number, width: number, alpha = 1): this {
    this.on.strokeStyle = cssColor(color, alpha);
    this.on.lineWidth = width;
    this.on.stroke();
    return this;
  }

  /** Fills the path as a rounded body with a dark outline, brightest near the middle. */
  solid(color: number, outline = 0.22): this {
    const light = this.on.createRadialGradient(-0.2, -0.35, 0.1, 0, 0, 1.5);
    light.addColorStop(0, cssColor(lighter(color, 0.25)));
    light.addColorStop(0.5, cssColor(color));
    light.addColorStop(1, cssColor(darker(color, 0.45)));
    this.stroke(INK, outline);
    this.on.fillStyle = light;
    this.on.fill();
    return this;
  }

  /** Paints twice, the second time mirrored along an axis. */
  mirrored(axis: 'x' | 'y', paint: () => void): void {
    paint();
    this.on.save();
    this.on.scale(axis === 'x' ? -1 : 1, axis === 'y' ? -1 : 1);
    paint();
    this.on.restore();
  }

  /** Paints `count` times, evenly turned about the origin. */
  around(count: number, paint: () => void): void {
    for (let i = 0; i < count; i++) {
      paint();
      this.on.rotate(TAU / count);
    }
  }
}
