/*
 * Paints the bodies of the foes as figures that can be reused as sprites. `drawFoeBody` opens a
 * figure scaled to the radius, wraps the brush in a `BodyPainter` with the colour of the foe, and
 * hands both to the painter that `BODIES` holds for the shape. The painters work in radii with the
 * front towards +x, so a sprite only has to be rotated by its heading. Later strokes cover earlier
 * ones, so the order of calls within a painter is the order of the layers.
 */
import { type Brush, figure } from '../../../frame/draw/brush';
import type { Painting } from '../../../frame/draw/spriteSheet';
import { lighten, mixColor, WHITE } from '../../../frame/palette';
import { COLORS, FOE_LOOKS, type FoeLook, type FoeShape } from './colors';

/** No body reaches further from its middle, in radii. */
const REACH = 1.7;

/** Paints the parts of one body in units of its radius, with its front towards +x. */
class BodyPainter {
  readonly light: number;
  readonly dark: number;

  /**
   * Light and dark shades are derived from the one colour, so changing it in `FOE_LOOKS` recolours
   * the whole body except for the fixed accents.
   */
  constructor(
    private readonly brush: Brush,
    readonly color: number,
    /** One pixel, in radii. */
    readonly px: number,
  ) {
    this.light = lighten(color, 0.3);
    this.dark = mixColor(color, COLORS.ink, 0.5);
  }

  /** Fills a shape as the main mass, lit from the front. */
  mass(shape: Brush): void {
    shape
      .radial(0.2, 0, 1.3, [0, this.light], [0.5, this.color], [1, this.dark])
      .stroke(COLORS.ink, this.px, 0.55);
  }

  /** Fills a shape as a horn, tusk or spike. */
  part(shape: Brush, color = lighten(this.light, 0.35)): void {
    shape.fill(color).stroke(COLORS.ink, this.px, 0.55);
  }

  /** The same part on both sides. */
  pair(corners: readonly number[], color?: number): void {
    // The polygon is built inside the callback because it has to be drawn once for either side.
    // Leaving out `color` passes undefined on, which makes `part` fall back to its own default.
    this.brush.mirrored('y', () => this.part(this.brush.polygon(...corners), color));
  }

  /** A fan of spikes, `step` radians apart. */
  spikes(count: number, step: number, reach: number): void {
    // Turns an angle and a distance from the middle into a pair of coordinates for the polygon.
    const at = (angle: number, r: number) => [Math.cos(angle) * r, Math.sin(angle) * r];
    for (let i = 0; i < count; i++) {
      // Centres the fan on the front: three spikes with a step of 0.75 point at −0.75, 0 and 0.75.
      // Their bases lie at 0.75 radii, within a round body of radius 1, so no gap opens between
      // spike and body.
      const angle = (i - (count - 1) / 2) * step;
      this.part(this.brush.polygon(...at(angle - 0.3, 0.75), ...at(angle, reach), ...at(angle + 0.3, 0.75)));
    }
  }

  eyes(x: number, y: number, color: number, r = 0.13): void {
    const { brush, px } = this;
    // The outline goes first, so the fill covers its inner half and the eye keeps its full size.
    brush.mirrored('y', () =>
      brush
        .oval(x, y, r)
        .stroke(COLORS.ink, 1.2 * px, 0.7)
        .fill(color),
    );
  }

  core(r: number, color: number): void {
    // A dark disc 0.14 wider than the core shows around it as a rim.
    this.brush.oval(0, 0, r + 0.14).fill(this.dark);
    this.brush.oval(0, 0, r).fill(color, 0.6).haze(0, 0, r, color, 0.8);
  }
}

/**
 * One painter for each shape; the record type makes a missing one a compile error.
 */
const BODIES: Readonly<Record<FoeShape, (brush: Brush, body: BodyPainter) => void>> = {
  grekin(brush, body) {
    body.mass(brush.polygon(1.15, 0, -0.5, 0.8, -0.15, 0, -0.5, -0.8));
    body.eyes(0.3, 0.2, 0xfff27a, 0.1);
  },
  orc(brush, body) {
    // The tusks are painted before the mass, which then covers their roots. The demon does it the
    // other way round, so its horns lie on top.
    body.pair([0.6, 0.25, 1.35, 0.6, 0.45, 0.75], 0xf0e2c4);
    body.mass(brush.polygon(0.9, 0.42, 0.2, 0.95, -0.6, 0.75, -0.95, 0, -0.6, -0.75, 0.2, -0.95, 0.9, -0.42));
    brush.line(0, -0.85, -0.25, 0, 0, 0.85).stroke(body.dark, 1.4 * body.px);
    body.eyes(0.5, 0.27, 0xffb347, 0.11);
  },
  demon(brush, body) {
    body.mass(brush.oval(0, 0, 1));
    body.pair([0.45, 0.6, 0.55, 1.02, 1.1, 1.4, 0.2, 1.25, -0.15, 0.7]);
    brush.line(0.1, 0, -0.85, 0).stroke(body.dark, 1.6 * body.px);
    body.eyes(0.55, 0.28, 0xff6a5a);
  },
  hollow(brush, body) {
    const { color, px } = body;
    // The ring is at least two pixels wide, so it does not vanish on a small body: with a pixel of
    // 0.2 radii it becomes 0.4 and not 0.34. The ink stroke beneath is two pixels wider, which
    // leaves an outline of one pixel on either side.
    const width = Math.max(2 * px, 0.34);
    brush
      .oval(0, 0, 0.95)
      .fill(color, 0.2)
      .stroke(COLORS.ink, width + 2 * px, 0.5)
      .stroke(color, width);
    brush.oval(0, 0, 0.34).fill(COLORS.ink, 0.9);
    body.eyes(0.9, 0.3, COLORS.ink, 0.06);
  },
  brood(brush, body) {
    body.mass(brush.oval(0, 0, 0.88));
    brush.mirrored('y', () => {
      brush.oval(-0.68, 0.55, 0.38).fill(body.light).stroke(0xffd0d8, body.px, 0.6);
      brush.oval(-0.68, 0.55, 0.15).fill(FOE_LOOKS.grekin.color);
    });
    body.eyes(0.5, 0.24, 0xffd0d8, 0.1);
  },
  rift(brush, body) {
    // A faint, longer diamond behind the body, drawn first so that only its edge and its tail
    // towards −1.5 show.
    brush.polygon(0.7, 0, -0.4, 0.7, -1.5, 0, -0.4, -0.7).fill(body.color, 0.3);
    body.mass(brush.polygon(1.1, 0, 0, 0.85, -1.1, 0, 0, -0.85));
    brush.line(-0.55, 0, 0.55, 0).stroke(WHITE, 1.5 * body.px, 0.85);
  },
  caller(brush, body) {
    // Three rods fan out behind the body, ending at about (−1.35, 0) and (−1.03, ±0.87). The mass
    // is painted over them and hides where they meet.
    for (const angle of [-0.7, 0, 0.7]) {
      const [x, y] = [-1.35 * Math.cos(angle), 1.35 * Math.sin(angle)];
      brush.line(0, 0, x, y).stroke(body.light, 1.6 * body.px);
      brush.oval(x, y, 0.16).fill(WHITE);
    }
    body.mass(brush.oval(0, 0, 0.8));
    // With y at 0 the mirrored pair falls on the same spot and reads as a single eye.
    body.eyes(0.3, 0, WHITE, 0.22);
  },
  siege(brush, body) {
    body.mass(brush.polygon(1, 0, 0.5, 0.9, -0.5, 0.9, -1, 0, -0.5, -0.9, 0.5, -0.9));
    body.pair([0.45, 0.6, 0.45, 0.95, -0.55, 0.95, -0.55, 0.6], body.dark);
    // The ram's beam runs from −0.4 to 1.1, and the head painted after it covers its front end.
    body.part(brush.box(-0.4, -0.18, 1.5, 0.36));
    body.part(brush.polygon(1, 0.4, 1.5, 0.28, 1.5, -0.28, 1, -0.4));
  },
  elite(brush, body) {
    body.mass(brush.oval(0, 0, 1));
    body.spikes(3, 0.75, 1.35);
    body.core(0.45, 0xfff0d0);
  },
  boss(brush, body) {
    // The glow reaches as far as the figure does. A wider one would not fit unless `REACH` grew
    // too.
    brush.haze(0, 0, REACH, body.color, 0.7);
    body.mass(brush.oval(0, 0, 1));
    body.spikes(5, 0.68, 1.45);
    body.core(0.5, 0xffe0f8);
  },
};

/** A foe's body of radius `r` pixels, heading right. */
export function drawFoeBody({ shape, color }: FoeLook, r: number): Painting {
  // The figure spans `REACH` radii to either side. A line is one pixel wide on small bodies and
  // 0.075 radii on large ones: at a radius of 10 pixels it is 0.1 radii, at 20 it is 0.075 radii
  // or 1.5 pixels. The change comes at a radius of about 13.
  return figure(2 * REACH, 2 * REACH, r, (brush) =>
    BODIES[shape](brush, new BodyPainter(brush, color, Math.max(1 / r, 0.075))),
  );
}
