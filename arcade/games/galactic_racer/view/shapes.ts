import { type Point, TAU } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import { QuadMesh } from './quadMesh';

const CIRCLE_STEPS = 48;
const COSINES = Float64Array.from({ length: CIRCLE_STEPS + 1 }, (_, i) => Math.cos((TAU * i) / CIRCLE_STEPS));
const SINES = Float64Array.from({ length: CIRCLE_STEPS + 1 }, (_, i) => Math.sin((TAU * i) / CIRCLE_STEPS));

const cos = (step: number) => COSINES[step] ?? 0;
const sin = (step: number) => SINES[step] ?? 0;

/** Small circles skip steps. */
function strideFor(radius: number): number {
  if (radius < 2) return 8;
  if (radius < 7) return 4;
  return radius < 22 ? 2 : 1;
}

/** A colour and its alpha. */
export type Paint = readonly [color: number, alpha: number];

/**
 * Vector shapes for a layer in which everything moves in perspective. Sprites cannot be skewed into hulls and
 * ridges, and a `Graphics` would triangulate them all again in every frame.
 */
export class Shapes extends QuadMesh {
  rect(x: number, y: number, w: number, h: number, color: number, alpha = 1): void {
    this.vertex(x, y, color, alpha);
    this.vertex(x + w, y, color, alpha);
    this.vertex(x + w, y + h, color, alpha);
    this.vertex(x, y + h, color, alpha);
  }

  /** A rectangle that fades from top to bottom. */
  gradient(x: number, y: number, w: number, h: number, top: Paint, bottom: Paint): void {
    this.vertex(x, y, top[0], top[1]);
    this.vertex(x + w, y, top[0], top[1]);
    this.vertex(x + w, y + h, bottom[0], bottom[1]);
    this.vertex(x, y + h, bottom[0], bottom[1]);
  }

  quad(a: Point, b: Point, c: Point, d: Point, color: number, alpha = 1): void {
    this.vertex(a.x, a.y, color, alpha);
    this.vertex(b.x, b.y, color, alpha);
    this.vertex(c.x, c.y, color, alpha);
    this.vertex(d.x, d.y, color, alpha);
  }

  triangle(a: Point, b: Point, c: Point, color: number, alpha = 1): void {
    this.quad(a, b, c, c, color, alpha);
  }

  line(x0: number, y0: number, x1: number, y1: number, width: number, color: number, alpha = 1): void {
    const scale = width / 2 / (Math.sqrt((x1 - x0) ** 2 + (y1 - y0) ** 2) || 1);
    const nx = (y0 - y1) * scale;
    const ny = (x1 - x0) * scale;
    this.vertex(x0 + nx, y0 + ny, color, alpha);
    this.vertex(x1 + nx, y1 + ny, color, alpha);
    this.vertex(x1 - nx, y1 - ny, color, alpha);
    this.vertex(x0 - nx, y0 - ny, color, alpha);
  }

  disc(x: number, y: number, r: number, color: number, alpha = 1): void {
    this.ellipse(x, y, r, r, color, alpha);
  }

  /** An ellipse that fades out toward its rim. */
  glow(x: number, y: number, rx: number, ry: number, color: number, alpha: number): void {
    this.ellipse(x, y, rx, ry, color, alpha, 0);
  }

  ellipse(x: number, y: number, rx: number, ry: number, color: number, alpha = 1, rimAlpha = alpha): void {
    const stride = strideFor(Math.max(rx, ry));
    for (let from = 0; from < CIRCLE_STEPS; from += 2 * stride) {
      this.vertex(x, y, color, alpha);
      for (let i = from; i <= from + 2 * stride; i += stride) {
        this.vertex(x + rx * cos(i), y + ry * sin(i), color, rimAlpha);
      }
    }
  }

  /** A disc lit from the upper left. */
  sphere(x: number, y: number, r: number, lit: number, shaded: number): void {
    const colorAt = (facing: number) => mixColor(shaded, lit, 0.5 + 0.5 * facing);
    for (let from = 0; from < CIRCLE_STEPS; from += 2) {
      this.vertex(x, y, colorAt(0), 1);
      for (let i = from; i <= from + 2; i++) {
        this.vertex(x + r * cos(i), y + r * sin(i), colorAt(-0.8 * cos(i) - 0.6 * sin(i)), 1);
      }
    }
  }

  /** The outline of an ellipse, on its inside. */
  ring(x: number, y: number, rx: number, ry: number, width: number, color: number, alpha = 1): void {
    this.halfRing(x, y, rx, ry, rx - width, ry - width, color, alpha);
    this.halfRing(x, y, rx, -ry, rx - width, width - ry, color, alpha);
  }

  /** The band between two ellipses: its lower half, or with negative heights its upper half. */
  halfRing(
    x: number,
    y: number,
    rx: number,
    ry: number,
    innerRx: number,
    innerRy: number,
    color: number,
    alpha: number,
  ): void {
    const stride = strideFor(rx);
    for (let i = 0; i < CIRCLE_STEPS / 2; i += stride) {
      this.vertex(x + rx * cos(i), y + ry * sin(i), color, alpha);
      this.vertex(x + rx * cos(i + stride), y + ry * sin(i + stride), color, alpha);
      this.vertex(x + innerRx * cos(i + stride), y + innerRy * sin(i + stride), color, alpha);
      this.vertex(x + innerRx * cos(i), y + innerRy * sin(i), color, alpha);
    }
  }
}
