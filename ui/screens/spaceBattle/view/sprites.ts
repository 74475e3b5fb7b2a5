/*
 * Paints the ships, enemies and the canister from mirrored polygons and collects them in one
 * sprite sheet. Each painting gives only the right half of its plates, and plates adds the left.
 * Later plates cover earlier ones, so the order within a painting is its depth. The ship's tip
 * points up and the enemies' points down, which is the heading the renderer takes as rotation 0.
 */
import { type Brush, figure } from '../../../../arcade/frame/draw/brush';
import { SPECKS, type Speck } from '../../../../arcade/frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../arcade/frame/draw/spriteSheet';
import { ARCADE_PALETTE, lighten, mixColor } from '../../../../arcade/frame/palette';
import type { SpaceEnemyGroup } from '../rules/types';
import { COLORS } from './colors';

export type SpriteName = 'ship' | 'fighter' | 'fast' | 'heavy' | 'boss' | 'canister';
export type Sprites = SpriteSheet<SpriteName | Speck>;

const FAST_SPEED = 50;
const HEAVY_HP_PER_LEVEL = 45;

/**
 * The order decides: a boss is a boss whatever its values, and speed goes before hit points. At
 * level 3 a slower unit is heavy from 135 hit points; level 0 is measured as level 1.
 */
export function spriteOf({ isBoss, spd, hp, level }: SpaceEnemyGroup): SpriteName {
  if (isBoss) return 'boss';
  if (spd >= FAST_SPEED) return 'fast';
  return hp >= HEAVY_HP_PER_LEVEL * Math.max(1, level) ? 'heavy' : 'fighter';
}

const STEEL = 0x565a70;
/** The sprites are drawn rotated, which would blur them at a resolution of 1. */
const SHEET_RESOLUTION = 2;

/**
 * Mixes toward the background, so shaded parts sink into it instead of turning black.
 */
const darker = (color: number, by: number) => mixColor(color, ARCADE_PALETTE.bg, by);

/** A hull plate through these x, y pairs and its mirror image. The light comes from the left. */
function plates(brush: Brush, color: number, ...rightHalf: number[]): void {
  // Even places hold x and change sign, odd ones hold y and stay: 3, -6 becomes -3, -6. The list
  // must therefore consist of whole pairs.
  const leftHalf = rightHalf.map((value, i) => (i % 2 === 0 ? -value : value));
  const edge = lighten(color, 0.5);
  brush
    .polygon(...rightHalf)
    .fill(darker(color, 0.2))
    .stroke(edge, 0.7, 0.4);
  // The left half is lighter and has the stronger edge, which makes the hull look lit from that
  // side.
  brush
    .polygon(...leftHalf)
    .fill(lighten(color, 0.12))
    .stroke(edge, 0.7, 0.8);
}

/**
 * Returns the corners of a rectangle as a flat list to spread into plates: 9, -10, 2, 14 gives 9,
 * -10, 11, -10, 11, 4, 9, 4. Mirroring turns one bar into two.
 */
const bar = (x: number, y: number, w: number, h: number) => [x, y, x + w, y, x + w, y + h, x, y + h];

/**
 * Sits on the centre line and is not mirrored. Without ry it is a circle.
 */
function lamp(brush: Brush, color: number, y: number, rx: number, ry = rx): void {
  brush
    .oval(0, y, rx, ry)
    .gradient([0, lighten(color, 0.8)], [1, color])
    .stroke(ARCADE_PALETTE.bg, 0.8, 0.8);
}

const PAINTINGS: readonly (readonly [SpriteName, Painting])[] = [
  [
    'ship',
    figure(44, 44, 1, (brush) => {
      const { blue, gold } = ARCADE_PALETTE;
      plates(brush, STEEL, ...bar(9, -10, 2, 14));
      plates(brush, darker(blue, 0.25), 3, -6, 16, 7, 17, 14, 11, 10, 3, 10);
      plates(brush, gold, 13.5, 4.5, 16, 7, 17, 14, 14, 12);
      plates(brush, STEEL, 0, 10, 5, 10, 4, 15, 0, 15);
      // The hull comes after the wings and so hides their inner ends.
      plates(brush, blue, 0, -20, 3.5, -11, 6, 3, 5.5, 11, 0, 12);
      lamp(brush, COLORS.canopy, -4, 2.6, 6);
    }),
  ],
  [
    'fighter',
    figure(36, 36, 1, (brush) => {
      plates(brush, STEEL, ...bar(9, -4, 2, 12));
      plates(brush, 0x7a3a3a, 3, -8, 15, -14, 14, -6, 3, 9);
      plates(brush, 0x9a4a4a, 0, -11, 6, -12, 8, -3, 0, 16);
      lamp(brush, 0xff8080, -2, 3.4);
    }),
  ],
  [
    'fast',
    figure(36, 36, 1, (brush) => {
      plates(brush, darker(COLORS.flame, 0.3), 2, -4, 12, -16, 9, -2, 2, 7);
      plates(brush, COLORS.flame, 0, -9, 4, -12, 4.5, 0, 0, 17);
      lamp(brush, COLORS.core, 1, 1.8, 4);
    }),
  ],
  [
    'heavy',
    figure(40, 40, 1, (brush) => {
      plates(brush, STEEL, ...bar(12, 6, 3, 9));
      plates(brush, 0x6a5a7a, 9, -10, 15, -12, 18, -7, 18, 6, 15, 9, 9, 8);
      plates(brush, 0x8a6a9a, 0, -13, 8, -13, 11, -8, 11, 8, 6, 14, 0, 14);
      // A bar starting at x 0 meets its mirror image, so the two form one strip 12 wide.
      plates(brush, STEEL, ...bar(0, -9, 6, 4));
      lamp(brush, COLORS.bullet, 5, 5, 2.4);
    }),
  ],
  [
    'boss',
    figure(96, 96, 1, (brush) => {
      const [hull, pod] = [0xc85050, 0x7a3a3a];
      plates(brush, STEEL, ...bar(16, -8, 16, 9));
      plates(brush, STEEL, 30, 10, 37, 10, 36, 24, 27, 34, 31, 23);
      plates(brush, pod, 28, -17, 36, -22, 42, -15, 42, 8, 37, 15, 28, 11);
      // Three slots one above the other, on both pods.
      for (const y of [-11, -5, 1]) plates(brush, darker(pod, 0.5), ...bar(31, y, 8, 2.5));
      plates(brush, STEEL, ...bar(8, 18, 4, 14));
      plates(brush, hull, 0, -27, 13, -27, 29, -7, 23, 19, 0, 30);
      plates(brush, pod, 0, -17, 8, -17, 18, -4, 14, 12, 0, 19);
      plates(brush, darker(pod, 0.6), 17, -14, 24, -5, 22, 4, 21, -4);
      plates(brush, darker(pod, 0.6), ...bar(2, -24, 8, 3));
      lamp(brush, COLORS.core, 0, 10);
    }),
  ],
  [
    'canister',
    figure(24, 24, 1, (brush) => {
      plates(brush, ARCADE_PALETTE.gold, 0, -10, 5, -10, 7, -8, 7, 8, 5, 10, 0, 10);
      // Drawn straight with the brush because the band crosses the centre and needs no shading by
      // halves.
      brush.box(-7, -2, 14, 4).fill(ARCADE_PALETTE.panel);
    }),
  ],
];

export function paintSprites(): Sprites {
  // The specks share the sheet with the paintings, so a single sheet serves both pens of the
  // renderer as well as the HUD.
  return new SpriteSheet(new Map<SpriteName | Speck, Painting>([...SPECKS, ...PAINTINGS]), SHEET_RESOLUTION);
}
