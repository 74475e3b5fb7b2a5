import type { Brush } from '../../../../frame/draw/brush';
import { hashNoise } from '../../../../frame/maths';
import { BLACK, cssColor, darken, mixColor, WHITE } from '../../../../frame/palette';
import type { VenueLook } from '../../tables/venues';
import { SKYLINE_MOTIFS } from './skylines';

interface BackdropSize {
  readonly w: number;
  readonly h: number;
  readonly floorY: number;
}

interface Scenery extends BackdropSize {
  readonly brush: Brush;
  readonly look: VenueLook;
  readonly seed: number;
}

/** A row of buildings. Lengths are shares of the screen, a range is its least value and its spread. */
interface Skyline {
  readonly count: number;
  readonly seedOffset: number;
  readonly jitter: number;
  readonly width: readonly [number, number];
  readonly height: readonly [number, number];
  readonly lightAlpha: number;
}

const FAR: Skyline = {
  count: 11,
  seedOffset: 0,
  jitter: 0.05,
  width: [0.07, 0.05],
  height: [0.045, 0.05],
  lightAlpha: 0.35,
};
const NEAR: Skyline = {
  count: 6,
  seedOffset: 40,
  jitter: 0.07,
  width: [0.12, 0.07],
  height: [0.075, 0.055],
  lightAlpha: 0.7,
};
/** The width that one run of the skyline takes, in heights of the screen. */
const SKYLINE_ASPECT = 0.75;
const SKY_STOPS = [0, 0.2, 0.4, 0.6, 0.8, 1];
const STAR_COUNT = 34;
const FLOOR_LINES = 5;
const FLOOR_SEAMS = 12;
/** The floor's edge is this many pixels below the fighters' feet. */
const EDGE = 2;

/** A venue looks the same whenever it is visited. */
export function venueSeed(name: string): number {
  let seed = 0;
  for (let i = 0; i < name.length; i++) seed = (31 * seed + name.charCodeAt(i)) % 99991;
  return seed;
}

export function paintBackdrop(brush: Brush, name: string, look: VenueLook, size: BackdropSize): void {
  const scenery = { ...size, brush, look, seed: venueSeed(name) };
  const { h, floorY } = size;
  paintSky(scenery);
  paintMoon(scenery);
  paintFade(scenery, 0.1 * h, look.hazeColor, 0.24);
  paintSkyline(scenery, FAR, floorY - 0.015 * h, mixColor(look.far, look.sky2, 0.35));
  paintSkyline(scenery, NEAR, floorY + EDGE, darken(look.near, 0.25));
  // The dusk sets the fighters off from the skyline.
  paintFade(scenery, 0.3 * h, BLACK, 0.22);
  paintFloor(scenery);
}

function paintSky({ brush, look, seed, w, floorY }: Scenery): void {
  const stops = SKY_STOPS.map((down) => [down, mixColor(look.sky, look.sky2, down ** 2)] as const);
  brush.box(0, 0, w, floorY + EDGE).gradient(...stops);
  for (let i = 0; i < STAR_COUNT; i++) {
    const noise = (k: number) => hashNoise(seed, k * i);
    brush
      .oval(noise(1.7) * w, noise(4.3) * 0.55 * floorY, 0.6 + 1.1 * noise(9.1))
      .fill(WHITE, 0.12 + 0.35 * noise(2.9));
  }
}

function paintMoon({ brush, look, seed, w, floorY }: Scenery): void {
  const r = Math.min(w, floorY) * (0.13 + 0.1 * hashNoise(seed, 71));
  const x = w * (0.2 + 0.6 * hashNoise(seed, 72));
  const y = floorY * (0.46 + 0.14 * hashNoise(seed, 73));
  const night = mixColor(look.sky, look.sky2, 0.5);
  brush.haze(x, y, 2.2 * r, look.hazeColor, 0.29);
  brush
    .oval(x, y, r)
    .fill(mixColor(look.sky2, look.hazeColor, 0.75))
    .inside(() =>
      brush.haze(x - 0.6 * r, y + 0.6 * r, 2 * r, night, 1).haze(x - 0.5 * r, y + 0.5 * r, 1.3 * r, night, 1),
    );
}

/** A band above the floor that thickens downward from nothing to `alpha`. */
function paintFade({ brush, w, floorY }: Scenery, height: number, color: number, alpha: number): void {
  brush.box(0, floorY - height, w, height + EDGE).gradient([0, color, 0], [1, color, alpha]);
}

function paintSkyline(
  { brush, look, seed, w, h, floorY }: Scenery,
  row: Skyline,
  base: number,
  color: number,
): void {
  const { context } = brush;
  brush.box(0, base - 1, w, floorY + EDGE - base + 1).fill(color);
  // A wide screen shows more of the skyline instead of stretching it.
  const repeats = Math.max(1, Math.round(w / h / SKYLINE_ASPECT));
  const span = w / repeats;
  for (let i = 0; i < row.count * repeats; i++) {
    const noise = (k: number) => hashNoise(seed, row.seedOffset + k * i);
    const { body, lights } = SKYLINE_MOTIFS[look.motif](
      span * (row.width[0] + row.width[1] * noise(3.3)),
      h * (row.height[0] + row.height[1] * noise(6.6)),
      seed + row.seedOffset + i,
    );
    context.save();
    context.translate(span * ((i + 0.5) / row.count + (noise(5.5) - 0.5) * row.jitter), base);
    context.fillStyle = cssColor(color);
    context.fill(new Path2D(body));
    context.fillStyle = cssColor(look.hazeColor, row.lightAlpha);
    context.fill(new Path2D(lights));
    context.restore();
  }
}

function paintFloor({ brush, look, w, h, floorY }: Scenery): void {
  const top = floorY + EDGE;
  const depth = h - floorY;
  brush
    .box(0, top, w, depth)
    .fill(darken(look.near, 0.35))
    .gradient([0, look.hazeColor, 0.16], [0.6, look.hazeColor, 0]);
  for (let seam = 0; seam <= FLOOR_SEAMS; seam++) {
    const offset = (seam / FLOOR_SEAMS - 0.5) * w;
    const [far, near] = [w / 2 + offset, w / 2 + 3 * offset];
    brush
      .polygon(far - 0.5, top, far + 0.5, top, near + 1, h, near - 1, h)
      .gradient([0, look.hazeColor, 0.16], [0.6, look.hazeColor, 0]);
  }

  brush.box(0, top - 1, w, 2).fill(look.hazeColor, 0.65);
  for (let i = 1; i <= FLOOR_LINES; i++) {
    const nearness = i / FLOOR_LINES;
    brush.box(0, top + depth * nearness ** 2, w, 1).fill(look.hazeColor, 0.03 + 0.1 * (1 - nearness));
  }
}
