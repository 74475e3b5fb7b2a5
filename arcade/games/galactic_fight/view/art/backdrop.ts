import { hashNoise } from '../../../../frame/maths';
import { cssColor, mixColor } from '../../../../frame/palette';
import type { VenueLook } from '../../tables/venues';
import { BLACK, oval, WHITE } from './shapes';
import { SKYLINE_MOTIFS } from './skylines';

export interface BackdropSize {
  readonly w: number;
  readonly h: number;
  readonly floorY: number;
}

interface Scenery extends BackdropSize {
  readonly on: CanvasRenderingContext2D;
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
const STAR_COUNT = 34;
const FLOOR_LINES = 5;
const FLOOR_SEAMS = 12;
/** The floor's edge lies this many pixels below the fighters' feet. */
const EDGE = 2;

/** A venue looks the same whenever it is visited. */
export function venueSeed(name: string): number {
  let seed = 0;
  for (let i = 0; i < name.length; i++) seed = (31 * seed + name.charCodeAt(i)) % 99991;
  return seed;
}

export function paintBackdrop(
  on: CanvasRenderingContext2D,
  name: string,
  look: VenueLook,
  size: BackdropSize,
): void {
  const scenery = { ...size, on, look, seed: venueSeed(name) };
  const { h, floorY } = size;
  paintSky(scenery);
  paintMoon(scenery);
  paintFade(scenery, 0.1 * h, look.hazeColor, 0.24);
  paintSkyline(scenery, FAR, floorY - 0.015 * h, mixColor(look.far, look.sky2, 0.35));
  paintSkyline(scenery, NEAR, floorY + EDGE, mixColor(look.near, BLACK, 0.25));
  // The dusk sets the fighters off from the skyline.
  paintFade(scenery, 0.3 * h, BLACK, 0.22);
  paintFloor(scenery);
}

function paintSky({ on, look, seed, w, floorY }: Scenery): void {
  const sky = on.createLinearGradient(0, 0, 0, floorY);
  for (let stop = 0; stop <= 6; stop++) {
    sky.addColorStop(stop / 6, cssColor(mixColor(look.sky, look.sky2, (stop / 6) ** 2)));
  }
  on.fillStyle = sky;
  on.fillRect(0, 0, w, floorY + EDGE);
  for (let i = 0; i < STAR_COUNT; i++) {
    const noise = (k: number) => hashNoise(seed, k * i);
    on.fillStyle = cssColor(WHITE, 0.12 + 0.35 * noise(2.9));
    on.fill(new Path2D(oval(noise(1.7) * w, noise(4.3) * 0.55 * floorY, 0.6 + 1.1 * noise(9.1))));
  }
}

function paintMoon({ on, look, seed, w, floorY }: Scenery): void {
  const r = Math.min(w, floorY) * (0.13 + 0.1 * hashNoise(seed, 71));
  const x = w * (0.2 + 0.6 * hashNoise(seed, 72));
  const y = floorY * (0.46 + 0.14 * hashNoise(seed, 73));
  const halo = on.createRadialGradient(x, y, r, x, y, 2.2 * r);
  halo.addColorStop(0, cssColor(look.hazeColor, 0.16));
  halo.addColorStop(1, cssColor(look.hazeColor, 0));
  on.fillStyle = halo;
  on.fillRect(0, 0, w, floorY);

  const face = on.createRadialGradient(x - 0.5 * r, y + 0.5 * r, 0.7 * r, x - 0.3 * r, y + 0.3 * r, 1.5 * r);
  face.addColorStop(0, cssColor(mixColor(look.sky, look.sky2, 0.5)));
  face.addColorStop(1, cssColor(mixColor(look.sky2, look.hazeColor, 0.75)));
  on.fillStyle = face;
  on.fill(new Path2D(oval(x, y, r)));
}

/** A band above the floor that thickens downward from nothing to `alpha`. */
function paintFade({ on, w, floorY }: Scenery, height: number, color: number, alpha: number): void {
  const fade = on.createLinearGradient(0, floorY - height, 0, floorY);
  fade.addColorStop(0, cssColor(color, 0));
  fade.addColorStop(1, cssColor(color, alpha));
  on.fillStyle = fade;
  on.fillRect(0, floorY - height, w, height + EDGE);
}

function paintSkyline(
  { on, look, seed, w, h, floorY }: Scenery,
  row: Skyline,
  base: number,
  color: number,
): void {
  on.fillStyle = cssColor(color);
  on.fillRect(0, base - 1, w, floorY + EDGE - base + 1);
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
    on.save();
    on.translate(span * ((i + 0.5) / row.count + (noise(5.5) - 0.5) * row.jitter), base);
    on.fillStyle = cssColor(color);
    on.fill(new Path2D(body));
    on.fillStyle = cssColor(look.hazeColor, row.lightAlpha);
    on.fill(new Path2D(lights));
    on.restore();
  }
}

function paintFloor({ on, look, w, h, floorY }: Scenery): void {
  const top = floorY + EDGE;
  const depth = h - floorY;
  on.fillStyle = cssColor(mixColor(look.near, BLACK, 0.35));
  on.fillRect(0, top, w, depth);

  const sheen = on.createLinearGradient(0, top, 0, h);
  sheen.addColorStop(0, cssColor(look.hazeColor, 0.16));
  sheen.addColorStop(0.6, cssColor(look.hazeColor, 0));
  on.fillStyle = sheen;
  on.fillRect(0, top, w, depth);
  on.strokeStyle = sheen;
  for (let seam = 0; seam <= FLOOR_SEAMS; seam++) {
    const offset = (seam / FLOOR_SEAMS - 0.5) * w;
    on.stroke(new Path2D(`M${w / 2 + offset} ${top}L${w / 2 + 3 * offset} ${h}`));
  }

  on.fillStyle = cssColor(look.hazeColor, 0.65);
  on.fillRect(0, top - 1, w, 2);
  for (let i = 1; i <= FLOOR_LINES; i++) {
    on.fillStyle = cssColor(look.hazeColor, 0.03 + 0.1 * (1 - i / FLOOR_LINES));
    on.fillRect(0, top + depth * (i / FLOOR_LINES) ** 2, w, 1);
  }
}
