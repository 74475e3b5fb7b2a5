import type { Painting } from '../../../frame/draw/spriteSheet';
import { glow } from '../../../frame/effects/gradients';
import { cssColor, mixColor } from '../../../frame/palette';
import { COLORS, type FoeLook, type FoeShape } from './looks';
import {
  type Canvas,
  type Corner,
  centeredPainting,
  circle,
  diamond,
  fill,
  fillRadial,
  polygon,
  polyline,
  stroke,
} from './paint';

/** No body reaches further from its middle, in radii. */
const REACH = 1.7;

/** Paints one body in units of its radius, with its front towards +x. */
class BodyPainter {
  readonly light: number;
  readonly dark: number;

  constructor(
    readonly on: Canvas,
    readonly color: number,
    /** One pixel, in radii. */
    readonly px: number,
  ) {
    this.light = mixColor(color, COLORS.white, 0.3);
    this.dark = mixColor(color, COLORS.ink, 0.5);
  }

  /** Fills the current path as the main mass, lit from the front. */
  private mass(): void {
    const shading = this.on.createRadialGradient(0.25, 0, 0, 0.1, 0, 1.25);
    shading.addColorStop(0, cssColor(this.light));
    shading.addColorStop(0.5, cssColor(this.color));
    shading.addColorStop(1, cssColor(this.dark));
    this.on.fillStyle = shading;
    this.on.fill();
    this.outline();
  }

  outline(): void {
    stroke(this.on, this.px, COLORS.ink, 0.55);
  }

  /** A body from the corners of one side, front to back. */
  hull(side: readonly Corner[]): void {
    polygon(this.on, [...side, ...mirror(side).reverse()]);
    this.mass();
  }

  round(r: number): void {
    circle(this.on, 0, 0, r);
    this.mass();
  }

  /** A horn, tusk or spike. */
  part(corners: readonly Corner[], color = mixColor(this.light, COLORS.white, 0.35)): void {
    polygon(this.on, corners);
    fill(this.on, color);
    this.outline();
  }

  pair(corners: readonly Corner[], color?: number): void {
    this.part(corners, color);
    this.part(mirror(corners), color);
  }

  spikes(count: number, step: number, reach: number): void {
    const at = (angle: number, r: number): Corner => [Math.cos(angle) * r, Math.sin(angle) * r];
    for (let i = 0; i < count; i++) {
      const angle = (i - (count - 1) / 2) * step;
      this.part([at(angle - 0.3, 0.75), at(angle, reach), at(angle + 0.3, 0.75)]);
    }
  }

  eyes(x: number, y: number, color: number, r = 0.13): void {
    for (const side of [-y, y]) {
      circle(this.on, x, side, r + 0.6 * this.px);
      fill(this.on, COLORS.ink, 0.7);
      circle(this.on, x, side, r);
      fill(this.on, color);
    }
  }

  core(r: number, color: number): void {
    circle(this.on, 0, 0, r + 0.14);
    fill(this.on, this.dark);
    circle(this.on, 0, 0, r);
    fill(this.on, color, 0.6);
    fillRadial(this.on, 0, 0, 1.3 * r, glow(color));
  }

  line(corners: readonly Corner[], widthPx: number, color: number, alpha = 1): void {
    polyline(this.on, corners);
    stroke(this.on, widthPx * this.px, color, alpha);
  }
}

function mirror(corners: readonly Corner[]): Corner[] {
  return corners.map(([x, y]) => [x, -y]);
}

const BODIES: Readonly<Record<FoeShape, (body: BodyPainter) => void>> = {
  grekin(body) {
    body.hull([
      [1.15, 0],
      [-0.5, 0.8],
      [-0.15, 0],
    ]);
    body.eyes(0.3, 0.2, 0xfff27a, 0.1);
  },
  orc(body) {
    body.pair(
      [
        [0.6, 0.25],
        [1.35, 0.6],
        [0.45, 0.75],
      ],
      0xf0e2c4,
    );
    body.hull([
      [0.9, 0.42],
      [0.2, 0.95],
      [-0.6, 0.75],
      [-0.95, 0],
    ]);
    body.line(
      [
        [0, -0.85],
        [-0.25, 0],
        [0, 0.85],
      ],
      1.4,
      body.dark,
    );
    body.eyes(0.5, 0.27, 0xffb347, 0.11);
  },
  demon(body) {
    body.round(1);
    body.pair([
      [0.45, 0.6],
      [0.55, 1.02],
      [1.1, 1.4],
      [0.2, 1.25],
      [-0.15, 0.7],
    ]);
    body.line(
      [
        [0.1, 0],
        [-0.85, 0],
      ],
      1.6,
      body.dark,
    );
    body.eyes(0.55, 0.28, 0xff6a5a);
  },
  hollow(body) {
    const { on, px } = body;
    const width = Math.max(2 * px, 0.34);
    circle(on, 0, 0, 0.95);
    fill(on, body.color, 0.2);
    stroke(on, width + 2 * px, COLORS.ink, 0.5);
    stroke(on, width, body.color);
    circle(on, 0, 0, 0.34);
    fill(on, COLORS.ink, 0.9);
    body.eyes(0.9, 0.3, COLORS.ink, 0.06);
  },
  brood(body) {
    body.round(0.88);
    for (const side of [-0.55, 0.55]) {
      circle(body.on, -0.68, side, 0.38);
      fill(body.on, body.light);
      stroke(body.on, body.px, 0xffd0d8, 0.6);
      circle(body.on, -0.68, side, 0.15);
      fill(body.on, 0x76c043);
    }
    body.eyes(0.5, 0.24, 0xffd0d8, 0.1);
  },
  rift(body) {
    diamond(body.on, -0.4, 0, 1.1, 0.7);
    fill(body.on, body.color, 0.3);
    body.hull([
      [1.1, 0],
      [0, 0.85],
      [-1.1, 0],
    ]);
    body.line(
      [
        [-0.55, 0],
        [0.55, 0],
      ],
      1.5,
      COLORS.white,
      0.85,
    );
  },
  caller(body) {
    for (const angle of [-0.7, 0, 0.7]) {
      const [x, y] = [-1.35 * Math.cos(angle), 1.35 * Math.sin(angle)];
      body.line(
        [
          [0, 0],
          [x, y],
        ],
        1.6,
        body.light,
      );
      circle(body.on, x, y, 0.16);
      fill(body.on, COLORS.white);
    }
    body.round(0.8);
    body.eyes(0.3, 0, COLORS.white, 0.22);
  },
  siege(body) {
    body.hull([
      [1, 0],
      [0.5, 0.9],
      [-0.5, 0.9],
      [-1, 0],
    ]);
    body.pair(
      [
        [0.45, 0.6],
        [0.45, 0.95],
        [-0.55, 0.95],
        [-0.55, 0.6],
      ],
      body.dark,
    );
    body.part([
      [-0.4, 0.18],
      [1, 0.18],
      [1, 0.4],
      [1.5, 0.28],
      [1.5, -0.28],
      [1, -0.4],
      [1, -0.18],
      [-0.4, -0.18],
    ]);
  },
  elite(body) {
    body.round(1);
    body.spikes(3, 0.75, 1.35);
    body.core(0.45, 0xfff0d0);
  },
  boss(body) {
    fillRadial(body.on, 0, 0, REACH, glow(body.color));
    body.round(1);
    body.spikes(5, 0.68, 1.45);
    body.core(0.5, 0xffe0f8);
  },
};

/** A foe's body of radius `r` pixels, heading right. */
export function drawFoeBody({ shape, color }: FoeLook, r: number): Painting {
  return centeredPainting(2 * REACH * r + 2, 2 * REACH * r + 2, (on) => {
    on.scale(r, r);
    BODIES[shape](new BodyPainter(on, color, Math.max(1 / r, 0.075)));
  });
}
