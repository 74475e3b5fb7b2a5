/*
 * Draws gems as vector shapes around the origin, from outlines that are defined once for a radius
 * of 1. `scaled` brings an outline to the wanted size, `trace` makes it the brush's current path,
 * and `paintFacets` fills the ring between two sizes with lit faces. A material combines these
 * into a surface, which `drawGem` confines to the gem's outline. Novas, flashes and glints reuse
 * the same outlines.
 */
import type { Brush } from '../../../../frame/draw/brush';
import { at } from '../../../../frame/lists';
import { TAU } from '../../../../frame/maths';
import { BLACK, darken, lighten, WHITE } from '../../../../frame/palette';
import type { GemDef, GemMaterial, GemShape } from '../../tables/gems';
import { JEWEL_COLORS, JEWEL_GEM_RADIUS as R } from '../../tables/looks';

type Corner = readonly [x: number, y: number];

/** Clockwise from the top, taking the radii in turn. */
function star(count: number, ...radii: number[]): Corner[] {
  return Array.from({ length: count }, (_, i) => {
    // With radii 1 and 0.44 and a count of 16, even corners lie far out and odd ones close in,
    // which makes eight spikes. A single radius gives a regular polygon: 4 corners are the
    // diamond, 48 pass for a circle.
    const radius = at(radii, i % radii.length);
    return [radius * Math.sin((i * TAU) / count), -radius * Math.cos((i * TAU) / count)];
  });
}

function roundedSquare(half: number, corner: number): Corner[] {
  return [0, 1, 2, 3].flatMap((quarter) => {
    // The corners go upper right, lower right, lower left, upper left, with y pointing down.
    const [x, y] = [quarter < 2 ? 1 : -1, quarter % 3 === 0 ? -1 : 1];
    return [0, 1, 2, 3, 4].map((i): Corner => {
      // Five points cover a quarter turn. For the first corner they run from (0.58, -0.84) to
      // (0.84, -0.58), and the straight sides arise between one corner's last point and the next
      // one's first.
      const angle = ((quarter + i / 4) * TAU) / 4;
      return [x * (half - corner) + corner * Math.sin(angle), y * (half - corner) - corner * Math.cos(angle)];
    });
  });
}

/** Clockwise outlines for a radius of 1. */
// biome-ignore format: one shape a line
const GEM_SHAPES: Readonly<Record<GemShape, readonly Corner[]>> = {
  round: star(48, 1),
  square: roundedSquare(0.84, 0.26),
  diamond: star(4, 1),
  trine: [[0, -1], [0.92, 0.72], [-0.92, 0.72]],
  hex: [[-0.5, -0.87], [0.5, -0.87], [1, 0], [0.5, 0.87], [-0.5, 0.87], [-1, 0]],
  spark: star(16, 1, 0.44),
};

/** The direction that the light comes from: the upper left. */
const LIGHT: Corner = [-0.55, -0.835];

/** An outline of `size` times the gem's radius. A triangle shrinks towards its own middle, which is low. */
function scaled(shape: GemShape, size: number, dy = 0): Corner[] {
  // At size 0.6 the triangle moves down by 0.17 * 0.4 = 0.068 of the radius; without this the
  // facets would be much wider at the bottom than at the sides.
  const middle = shape === 'trine' ? 0.17 * (1 - size) : 0;
  return GEM_SHAPES[shape].map(([x, y]) => [x * size * R, (y * size + middle) * R + dy]);
}

function trace(brush: Brush, shape: GemShape, size = 1, dy = 0): Brush {
  return brush.polygon(...scaled(shape, size, dy).flat());
}

/** The sloping faces between two sizes of a shape, each as bright as it is turned to the light. */
function paintFacets(
  brush: Brush,
  shape: GemShape,
  outer: number,
  inner: number,
  color: number,
  gloss: number,
) {
  // Both outlines come from the same shape, so corner i of one belongs to corner i of the other.
  const [rim, table] = [scaled(shape, outer), scaled(shape, inner)];
  for (const [i, from] of rim.entries()) {
    const next = (i + 1) % rim.length;
    const to = at(rim, next);
    const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
    // For a clockwise outline with y pointing down, (dy, -dx) points outwards, and its product
    // with `LIGHT` tells how far the face is turned to the light. A level top edge gives 0.835, or
    // about 0.46 at a gloss of 0.55; the bottom edge gives the negative. Two equal neighbouring
    // corners would divide by zero.
    const light = (gloss * (dy * LIGHT[0] - dx * LIGHT[1])) / Math.hypot(dx, dy);
    const shade = light > 0 ? lighten(color, light) : darken(color, -0.8 * light);
    // The thin stroke closes the seam between two faces.
    brush
      .polygon(...from, ...to, ...at(table, next), ...at(table, i))
      .fill(shade)
      .stroke(shade, 0.4);
  }
}

/**
 * Position and radius are fractions of the gem's radius, unlike the arguments of the brush.
 */
function paintDot(brush: Brush, x: number, y: number, radius: number, alpha: number): void {
  brush.haze(x * R, y * R, 3.2 * radius * R, WHITE, 0.5 * alpha);
  brush.oval(x * R, y * R, radius * R).fill(WHITE, alpha);
}

const MATERIALS: Readonly<Record<GemMaterial, (brush: Brush, gem: GemDef) => void>> = {
  metal(brush, { shape, color }) {
    paintFacets(brush, shape, 1, 0.78, color, 0.55);
    // The negative gloss swaps light and dark, so this narrow ring seems to slope inwards and the
    // middle looks sunken.
    paintFacets(brush, shape, 0.78, 0.68, color, -0.4);
    trace(brush, shape, 0.68).gradient(
      [0, lighten(color, 0.45)],
      [0.45, lighten(color, 0.2)],
      [1, darken(color, 0.12)],
    );
    brush.haze(-0.2 * R, -0.24 * R, 0.52 * R, WHITE, 0.4);
    paintDot(brush, -0.3, -0.34, 0.13, 0.85);
  },
  crystal(brush, { shape, color }) {
    paintFacets(brush, shape, 1, 0.6, color, 0.5);
    trace(brush, shape, 0.6)
      .gradient([0, lighten(color, 0.34)], [1, color])
      .stroke(WHITE, 0.7, 0.4);
    // These streaks run past the outline; they rely on `drawGem` calling the material inside the
    // gem's shape.
    brush.line(-R, 0.9 * R, R, -0.7 * R).stroke(WHITE, 0.3 * R, 0.12);
    brush.line(-R, 1.25 * R, R, -0.35 * R).stroke(WHITE, 0.08 * R, 0.12);
    paintDot(brush, -0.17, -0.26, 0.11, 0.7);
  },
  glass(brush, { shape, color }) {
    paintFacets(brush, shape, 1, 0.62, color, 0.45);
    // Dark at the top and light at the bottom, the reverse of metal and crystal, as if light had
    // passed through.
    trace(brush, shape, 0.62).gradient(
      [0, darken(color, 0.42)],
      [0.55, darken(color, 0.15)],
      [1, lighten(color, 0.2)],
    );
    brush.stroke(WHITE, 0.7, 0.32);
    brush.haze(0.14 * R, 0.3 * R, 0.5 * R, lighten(color, 0.5), 0.45);
    brush.haze(-0.3 * R, -0.34 * R, 0.44 * R, WHITE, 0.26);
    paintDot(brush, -0.3, -0.32, 0.1, 0.7);
  },
  matte(brush, { shape, color }) {
    // An inner size of 0 lets the faces meet in one point, so there is no flat table.
    paintFacets(brush, shape, 1, 0, color, 0.42);
    trace(brush, shape, 0.7).fill(lighten(color, 0.16), 0.4);
  },
};

export function drawGem(brush: Brush, gem: GemDef): void {
  brush.haze(0, 1, 1.22 * R, gem.color, 0.5);
  trace(brush, gem.shape, 1, 2).fill(BLACK, 0.32);
  // The stroke comes before the fill, which covers its inner half and leaves a dark rim of 1.5
  // outside the gem.
  trace(brush, gem.shape)
    .stroke(BLACK, 3, 0.42)
    .fill(gem.color)
    .inside(() => MATERIALS[gem.material](brush, gem));
}

/** A nova looks the same whatever its type. */
export function drawNova(brush: Brush): void {
  const { accent, novaEdge } = JEWEL_COLORS;
  trace(brush, 'spark', 1.02, 2).fill(BLACK, 0.32);
  trace(brush, 'spark', 1.02).stroke(novaEdge, 3);
  // Slightly larger than a gem, and again with faces that meet in the middle. They are painted
  // over the inner half of the edge stroke.
  paintFacets(brush, 'spark', 1.02, 0, accent, 0.25);
  trace(brush, 'spark', 0.58).fill(WHITE, 0.9);
  paintDot(brush, 0, 0, 0.24, 1);
}

export function drawClearFlash(brush: Brush, { shape, color }: Pick<GemDef, 'shape' | 'color'>): void {
  trace(brush, shape, 1.12).fill(WHITE, 0.95);
  trace(brush, shape, 1.3).stroke(lighten(color, 0.6), 3, 0.7);
}

/** A slanted band of light on a gem, `progress` of the way from left to right. */
export function drawGlint(brush: Brush, shape: GemShape, progress: number): void {
  // Progress 0, 0.5 and 1 put the middle of the band at -R, 0 and R. Its ends lie above and below
  // the gem, and the outline cuts them off.
  const x = (2 * progress - 1) * R;
  trace(brush, shape).inside(() => {
    brush
      .line(x - 0.5 * R, 1.2 * R, x + 0.5 * R, -1.2 * R)
      .stroke(WHITE, 0.55 * R, 0.3)
      .stroke(WHITE, 0.25 * R, 0.6);
  });
}
