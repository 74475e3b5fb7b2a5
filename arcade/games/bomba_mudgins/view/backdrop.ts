/*
 * Paints the night scene behind the game from back to front: sky and stars, two ridges, tents,
 * camp glow, soil and grass, each covering what was drawn before it. The sky, ridges, soil and
 * grass stretch over the given area, while tents and glow have fixed places in the world. Stars
 * and stones draw from one random source in turn. Ridges, tents and grass get their shapes from
 * their own index or position instead, so they stay put when the area's edges move.
 */
import type { Brush } from '../../../frame/draw/brush';
import type { Box } from '../../../frame/field';
import { hashNoise, wrap } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import { between, type RandomSource, seededRandom } from '../../../frame/random';
import { GROUND_Y, WORLD } from '../tables/world';
import { EMBER, GRASS } from './colors';

const SKY = { top: 0x0d0a1e, low: 0x2a1832, bands: 8 } as const;
/** So many stars on each stretch of sky as wide as the world and `bottom` high. */
const STARS = { count: 60, bottom: 350, color: 0x8fa8ff } as const;
const SOIL = 0x241a12;
const CAMP_X = 670;

/** The night and the ground, over all of `area`. `px` is a screen pixel in world units. */
export function paintBackdrop(brush: Brush, area: Box, px: number): void {
  // The fixed seed repeats the same stars and stones whenever the same area is painted. The sky
  // draws from it first, so a change to the number of stars, or to the draws for each, also moves
  // the stones.
  const random = seededRandom(7);
  paintSky(brush, area, px, random);
  paintRidge(brush, area, { foot: 425, rise: 85, pitch: 46, color: 0x1e1430 });
  paintRidge(brush, area, { foot: 478, rise: 42, pitch: 70, color: 0x170f24 });
  paintFarTents(brush);
  paintCampGlow(brush, 300, 90);
  paintCampGlow(brush, 170, 50);
  paintSoil(brush, area, random);
  paintGrass(brush, area);
}

function paintSky(brush: Brush, { x, y, w, h }: Box, px: number, random: RandomSource): void {
  const band = GROUND_Y / SKY.bands;
  brush.box(x, y, w, h).fill(SKY.top);
  // Each pass fades the next colour in over one band and then fills everything below with it, for
  // the next pass to cover in turn. Bands are 500 / 8 = 62.5 high, so the first fade runs from
  // 31.25 to 93.75. The solid fill starts one unit early, so no seam shows.
  for (let k = 1; k < SKY.bands; k++) {
    const color = mixColor(SKY.top, SKY.low, k / (SKY.bands - 1));
    brush.box(x, band * (k - 0.5), w, band).gradient([0, color, 0], [1, color]);
    brush.box(x, band * (k + 0.5) - 1, w, GROUND_Y).fill(color);
  }
  // Keeps the density constant: an area 960 wide with its top at 0 gets 60 stars, and one 1920
  // wide with its top at -350 gets 240.
  const count = (STARS.count * w * (STARS.bottom - y)) / (WORLD.w * STARS.bottom);
  for (let i = 0; i < count; i++) {
    const r = between(0.5, 1.6, random) * Math.max(1, 0.7 * px);
    brush
      .oval(between(x, x + w, random), between(y, STARS.bottom, random), r)
      .fill(STARS.color, between(0.08, 0.38, random));
  }
}

interface Ridge {
  readonly foot: number;
  readonly rise: number;
  readonly pitch: number;
  readonly color: number;
}

function paintRidge(brush: Brush, { x, w }: Box, { foot, rise, pitch, color }: Ridge): void {
  const outline = [x, GROUND_Y];
  // Starts at or left of the area's edge and ends at or past its right edge. With x = 0, w = 960
  // and a pitch of 46, the last point is at 966, so the slope is not cut short.
  for (let i = Math.floor(x / pitch); (i - 1) * pitch < x + w; i++) {
    // `foot` also serves as phase and noise seed, which gives the two ridges different outlines.
    const height = 0.6 * (0.5 + 0.5 * Math.sin(0.75 * i + foot)) + 0.4 * hashNoise(i, foot);
    outline.push(i * pitch, foot - rise * height);
  }
  brush.polygon(...outline, x + w, GROUND_Y).fill(color);
}

/** The rest of the war host, too dim to be taken for a target. */
function paintFarTents(brush: Brush): void {
  for (let i = 0; i < 8; i++) {
    const x = 400 + 76 * i + 30 * hashNoise(i, 1);
    const size = 20 + 14 * hashNoise(i, 2);
    const top = GROUND_Y - 1.2 * size;
    brush.polygon(x - size, GROUND_Y, x, top, x + size, GROUND_Y).fill(0x100a1a);
    brush.line(x - 3, top - 6, x, top, x + 3, top - 6).stroke(0x100a1a, 1.5);
  }
}

function paintCampGlow(brush: Brush, rx: number, ry: number): void {
  brush.context.save();
  // Squashes a round haze into an ellipse on the ground line: for 300 by 90 the factor is 0.3, so
  // the radius of 420 becomes 126 in height. Without the restore, all later painting would be
  // squashed too.
  brush.context.transform(1, 0, 0, ry / rx, CAMP_X, GROUND_Y);
  brush.haze(0, 0, 1.4 * rx, EMBER, 0.16);
  brush.context.restore();
}

function paintSoil(brush: Brush, { x, y, w, h }: Box, random: RandomSource): void {
  const depth = y + h - GROUND_Y;
  brush.box(x, GROUND_Y, w, depth).fill(SOIL);
  // Each layer reaches from its wavy edge down to the bottom of the area, so the faint fills add
  // up and the soil darkens with depth.
  for (let top = WORLD.h + 30; top < y + h; top += 85) {
    const edge: number[] = [];
    for (let along = x; along < x + w + 20; along += 20) {
      edge.push(along, top + 10 * Math.sin(along / 110 + top) + 4 * Math.sin(along / 37));
    }
    brush.polygon(...edge, x + w, y + h, x, y + h).fill(0x0a0608, 0.16);
  }
  for (let i = 0; i < (w * depth) / 4500; i++) {
    const down = between(14, depth, random);
    // Stones may be larger further down: the upper limit is 6 at a depth of 50 and stops growing
    // at 13, from 225 on.
    const r = between(2, 4 + Math.min(9, down / 25), random);
    brush
      .oval(between(x, x + w, random), GROUND_Y + down, r, 0.6 * r, between(-0.4, 0.4, random))
      .gradient([0, 0x5a4a38, 0.32], [1, 0x2c2018, 0.3]);
  }
}

function paintGrass(brush: Brush, { x, w }: Box): void {
  brush.box(x, GROUND_Y - 3, w, 5).fill(0x2f4a1f);
  for (let at = 6 + 17 * Math.floor(x / 17); at < x + w; at += 17) {
    const height = 4 + wrap(7919 * at, 5);
    brush.line(at - 3, 498 - 0.6 * height, at, 498, at + 2, 498 - height).stroke(GRASS, 1.4, 0.7);
    brush.polygon(at, 501, at + 12, 501, at + 5, 500 + 0.8 * height).fill(0x2f4a1f, 0.7);
  }
}
