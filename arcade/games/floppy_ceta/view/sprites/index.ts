import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { at } from '../../../../frame/lists';
import { hashNoise, TAU } from '../../../../frame/maths';
import { BLACK, lighten, mixColor, WHITE } from '../../../../frame/palette';
import { CETA_TUNING } from '../../tables';
import type { CetaPalette } from '../colors';
import type { CetaLayout } from '../layout';
import { CETA_RENDER } from '../tuning';
import { type WhalePart, whalePaintings } from './whale';

const SLABS = ['slab0', 'slab1', 'slab2', 'slab3', 'slab4', 'slab5'] as const;
const ROCKS = ['rock0', 'rock1', 'rock2', 'rock3', 'rock4', 'rock5'] as const;
export type Ridge = 'farTop' | 'farBottom' | 'nearTop' | 'nearBottom';
type CetaSprite = (typeof SLABS | typeof ROCKS)[number] | Ridge | WhalePart | 'plate' | 'chip';
export type CetaPen = Pen<CetaSprite>;

export const slabOf = (seed: number, row: number) =>
  at(SLABS, Math.floor(hashNoise(seed, row) * SLABS.length));
export const rockOf = (seed: number) => at(ROCKS, Math.floor(hashNoise(seed, 0) * ROCKS.length));

/** The width of a slab's sprite in pillar widths, and the side of a rock's sprite in radii. */
export const SLAB_SPAN = 1.24;
export const ROCK_SPAN = 2.5;
/** Rocks are painted at this radius, in field heights. */
const ROCK_RADIUS = 0.05;

/** Stone is painted in greys, so that one tint gives it the sector's colours, also during a fade. */
const STONE_LEVEL = 0.6;
const STONE = lighten(BLACK, STONE_LEVEL);
const SHADOW = lighten(BLACK, 0.34);

/** The tint that turns the body of a stone sprite into the palette's rock. */
export function stoneTint({ rock }: CetaPalette): number {
  return mixColor(BLACK, rock, 1 / STONE_LEVEL);
}

function paintCrater(brush: Brush, x: number, y: number, r: number): void {
  brush.oval(x + 0.12 * r, y + 0.2 * r, r).fill(WHITE, 0.35);
  brush.oval(x, y, r).fill(SHADOW, 0.9);
}

/** One pillar width high. All slabs are equally wide at their ends, so that any two join. */
function paintSlab(brush: Brush, seed: number): void {
  const noise = (k: number) => hashNoise(seed + 1, k) - 0.5;
  const side = (x: number, k: number) =>
    [-0.6, -0.5, -0.24, 0.02, 0.28, 0.5, 0.6].map((y, i) => [
      x + (Math.abs(y) < 0.5 ? 0.18 * noise(k + i) : 0),
      y,
    ]);
  const strip = (left: number[][], right: number[][]) =>
    brush.polygon(...left.flat(), ...right.toReversed().flat());
  const [left, right] = [side(-0.5, 0), side(0.5, 50)];

  strip(left, right)
    .fill(STONE)
    .inside(() => {
      strip(side(-0.7, 0), side(-0.3, 10)).fill(WHITE, 0.3);
      strip(side(0.2, 20), side(0.7, 0)).fill(SHADOW, 0.5);
      const crack = [-0.6, -0.2, 0.15, 0.6].flatMap((x, i) => [x, 0.22 + 0.3 * noise(30 + i)]);
      if (seed % 2 === 0) brush.line(...crack).stroke(SHADOW, 0.035, 0.8);
      for (let k = 0; k < CETA_RENDER.pillarPockCount - (seed % 3); k++) {
        paintCrater(brush, 0.5 * noise(40 + k), 0.28 * (k - 1), k === 0 ? 0.1 + 0.05 * noise(9) : 0.045);
      }
    });
  strip(left, right).stroke(SHADOW, 0.05);
}

/** One pillar width high, with the seam between two plates at its ends. */
function paintPlate(brush: Brush): void {
  brush.box(-0.5, -0.6, 1, 1.2).fill(STONE);
  brush.box(-0.5, -0.6, 0.16, 1.2).fill(WHITE, 0.3);
  brush.box(0.3, -0.6, 0.2, 1.2).fill(SHADOW, 0.5);
  brush.box(-0.4, -0.47, 0.8, 0.06).fill(SHADOW, 0.9);
  for (const x of [-0.28, 0.28]) brush.oval(x, -0.3, 0.05).fill(WHITE, 0.9);
  for (let k = 0; k < CETA_RENDER.hullRibs; k++)
    brush.box(-0.18, 0.11 * k - 0.08, 0.36, 0.04).fill(SHADOW, 0.7);
  brush.box(-0.5, -0.6, 1, 1.2).stroke(SHADOW, 0.05);
}

function paintRock(brush: Brush, seed: number): void {
  const corners = Array.from({ length: 9 }, (_, k) => {
    const reach = 0.84 + 0.32 * hashNoise(seed + 1, k);
    return [reach * Math.cos((TAU * k) / 9), reach * Math.sin((TAU * k) / 9)];
  }).flat();
  brush
    .polygon(...corners)
    .fill(STONE)
    .inside(() => {
      brush.polygon(-1.3, 0.5, -0.6, 0, -0.3, -0.55, 0.7, -0.75, 0.9, -1.3, -1.3, -1.3).fill(WHITE, 0.35);
      brush.polygon(1.3, -0.5, 0.6, 0, 0.3, 0.5, -0.5, 0.7, -0.8, 1.3, 1.3, 1.3).fill(SHADOW, 0.55);
      paintCrater(brush, -0.25, -0.2, 0.2);
      paintCrater(brush, 0.3, 0.3 * hashNoise(seed, 20), 0.11);
    });
  brush.polygon(...corners).stroke(SHADOW, 0.08);
}

/** A white row of teeth that point down and repeat after `w` pixels. `least` is the shortest, as a part of `h`. */
function ridge(seed: number, teeth: number, w: number, h: number, least: number): Painting {
  const tips = Array.from({ length: teeth + 1 }, (_, k) => [
    w * (k / teeth - 0.5),
    h * (least + (1 - least) * hashNoise(seed, k % teeth) - 0.5),
  ]);
  return figure(w, h, 1, (brush) => brush.polygon(w / 2, -h / 2, -w / 2, -h / 2, ...tips.flat()).fill(WHITE));
}

/** The size of one repeat of the far and the near ridges, in pixels. */
export function ridgeSizes({ w, h }: CetaLayout) {
  return {
    far: { w: Math.ceil(w), h: Math.ceil(CETA_RENDER.farReach * h) },
    near: {
      w: Math.ceil(Math.max(14 * CETA_RENDER.beltTeethPerWidth, w)),
      h: Math.ceil((CETA_TUNING.beltH * h) / 2),
    },
  };
}

/** Every sprite at the size that it has in this layout. */
export function paintSprites(layout: CetaLayout): SpriteSheet<CetaSprite | Speck> {
  const { h } = layout;
  const { far, near } = ridgeSizes(layout);
  const { farTeeth, beltTeethPerWidth } = CETA_RENDER;
  const pillarW = Math.ceil(CETA_TUNING.pillarW * h);
  const paintings = new Map<CetaSprite | Speck, Painting>([
    ...SPECKS,
    ...whalePaintings(CETA_TUNING.whaleR * h),
    ['plate', figure(SLAB_SPAN, 1, pillarW, paintPlate)],
    ['chip', figure(2, 2, 8, (brush) => brush.polygon(-1, -0.7, 1, -0.4, 0.85, 0.6, -0.9, 1).fill(WHITE))],
    ['farTop', ridge(31, farTeeth, far.w, far.h, 0)],
    ['farBottom', ridge(57, farTeeth, far.w, far.h, 0)],
    ['nearTop', ridge(7, beltTeethPerWidth, near.w, near.h, 0.25)],
    ['nearBottom', ridge(23, beltTeethPerWidth, near.w, near.h, 0.25)],
  ]);
  for (const [seed, name] of SLABS.entries()) {
    paintings.set(
      name,
      figure(SLAB_SPAN, 1, pillarW, (brush) => paintSlab(brush, seed)),
    );
  }
  for (const [seed, name] of ROCKS.entries()) {
    paintings.set(
      name,
      figure(ROCK_SPAN, ROCK_SPAN, ROCK_RADIUS * h, (brush) => paintRock(brush, seed)),
    );
  }
  return new SpriteSheet(paintings);
}
