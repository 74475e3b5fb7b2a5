/*
 * Paints the game's sprites as vector figures for one cell size and gathers them in a sheet
 * together with the shared specks. `FIGURES` pairs a name with the routine that paints it, and
 * `paintSprites` runs each routine on a square canvas. A new sprite needs its name in `SpriteName`
 * and an entry in `FIGURES`; the type of the list does not demand that every name has one.
 */
import { type Brush, figure } from '../../../frame/draw/brush';
import type { Pen } from '../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { TAU } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK, WHITE } from '../../../frame/palette';
import { type PodType, SNAKE_PODS } from '../tables/pods';
import { COLORS } from './colors';

/**
 * The pod types are sprite names themselves, which lets `drawPod` pass `pod.type` straight to the
 * pen.
 */
type SpriteName =
  | PodType
  | 'head'
  | 'fins'
  | 'segment'
  | 'outline'
  | 'chevron'
  | 'energyCore'
  | 'energyRing'
  | 'crate'
  | 'pad'
  | 'drone';

export type SnakesPen = Pen<SpriteName>;

/** Every sprite is painted around its centre on a square of this many cells. */
const SIDE = 2;
const LIGHT = ARCADE_PALETTE.textBright;

/** Evenly spaced corners from the top on, taking the radii in turn. */
function corners(count: number, ...radii: number[]): number[] {
  // The angle starts at the top and runs clockwise on the screen. `corners(4, r)` gives top,
  // right, bottom and left; with two radii the corners alternate between far and near, which makes
  // a star. Without any radius, all corners fall on the centre.
  return Array.from({ length: count }, (_, i) => {
    const radius = radii[i % radii.length] ?? 0;
    return [radius * Math.sin((i * TAU) / count), -radius * Math.cos((i * TAU) / count)];
  }).flat();
}

function capsule(brush: Brush, type: PodType): void {
  brush.box(-0.42, -0.42, 0.84, 0.84, 0.24).shade(SNAKE_PODS[type].color).stroke(WHITE, 0.05, 0.55);
}

/**
 * The wormhole pod uses the bare capsule instead, because `drawPod` puts a disc in its middle.
 */
function litCapsule(brush: Brush, type: PodType): void {
  capsule(brush, type);
  brush.oval(0, 0, 0.14).fill(LIGHT);
}

/** In cell units, facing right. What takes a sector's colours is painted in white and grey. */
const FIGURES: readonly (readonly [SpriteName, (brush: Brush) => void])[] = [
  [
    'head',
    (brush) => {
      brush.polygon(0.54, 0, 0.16, 0.47, -0.48, 0.36, -0.48, -0.36, 0.16, -0.47).fill(WHITE);
      // Black at low alpha over white turns into a darker shade of the tint.
      brush.polygon(0.1, 0, -0.48, 0.16, -0.48, -0.16).fill(BLACK, 0.2);
    },
  ],
  [
    'fins',
    (brush) => brush.mirrored('y', () => brush.polygon(0.02, 0.44, -0.34, 0.86, -0.4, 0.34).fill(WHITE)),
  ],
  ['segment', (brush) => brush.box(-0.5, -0.5, 1, 1, 0.34).shade(WHITE, 0.22)],
  ['outline', (brush) => brush.box(-0.5, -0.5, 1, 1, 0.34).stroke(WHITE, 0.09)],
  ['chevron', (brush) => brush.line(-0.4, -0.6, 0, 0, -0.4, 0.6).stroke(ARCADE_PALETTE.red, 0.16)],
  [
    'energyCore',
    (brush) => {
      brush.polygon(...corners(4, 0.255)).fill(WHITE);
      // Top, right and bottom corner of the diamond above, so this shades its right half. The
      // 0.255 has to change together with the radius there.
      brush.polygon(0, -0.255, 0.255, 0, 0, 0.255).fill(BLACK, 0.2);
    },
  ],
  [
    'energyRing',
    (brush) => {
      brush.oval(0, 0, 0.45).stroke(WHITE, 0.06, 0.35);
      // The two bright arcs make the ring's rotation visible; a plain circle would look the same
      // at any angle.
      brush.around(2, () => brush.arc(0, 0, 0.45, 0, 1.1).stroke(WHITE, 0.1));
    },
  ],
  [
    'crate',
    (brush) => {
      brush.box(-0.38, -0.38, 0.76, 0.76).shade(COLORS.crate, 0.2);
      brush.mirrored('x', () => brush.line(-0.36, -0.36, 0.36, 0.36).stroke(BLACK, 0.09, 0.35));
      // The frame comes last, so that it covers the ends of the crossed boards.
      brush.box(-0.38, -0.38, 0.76, 0.76).stroke(LIGHT, 0.06, 0.8);
    },
  ],
  [
    'pad',
    (brush) => {
      brush.oval(0, 0, 0.42).stroke(COLORS.delivery, 0.12);
      brush.around(4, () => brush.line(0, 0, 0.2, 0).stroke(COLORS.delivery, 0.09));
    },
  ],
  [
    'drone',
    (brush) => {
      brush
        .polygon(...corners(6, 0.4))
        .fill(COLORS.drone, 0.85)
        .stroke(COLORS.droneEye, 0.06);
      brush.polygon(...corners(6, 0.25)).fill(BLACK, 0.45);
    },
  ],
  ['plasma', (brush) => litCapsule(brush, 'plasma')],
  ['coolant', (brush) => litCapsule(brush, 'coolant')],
  ['wormhole', (brush) => capsule(brush, 'wormhole')],
  [
    'surge',
    (brush) => {
      // Sixteen corners with two radii in turn make a star of eight points.
      brush.polygon(...corners(16, 0.44, 0.19)).shade(SNAKE_PODS.surge.color, 0.2);
      brush.oval(0, 0, 0.12).fill(ARCADE_PALETTE.gold);
    },
  ],
];

/** Painted for one cell size, so that the sprites are sharp at it. */
export function paintSprites(cell: number): SpriteSheet<SpriteName | Speck> {
  const paintings = new Map<SpriteName | Speck, Painting>(SPECKS);
  // A side of 2 leaves one cell in each direction from the centre, which the fins need: they reach
  // out to 0.86.
  for (const [name, paint] of FIGURES) paintings.set(name, figure(SIDE, SIDE, cell, paint));
  return new SpriteSheet(paintings);
}
