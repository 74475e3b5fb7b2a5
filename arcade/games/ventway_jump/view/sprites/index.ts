import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, paintResolution, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { TAU } from '../../../../frame/maths';
import { ARCADE_PALETTE } from '../../../../frame/palette';
import { DRONE_RADIUS, GNAT, H, SCRAP } from '../../tables';
import { COLORS } from '../colors';
import { PLATE_SPRITES } from './plates';

const { blue, gold, goldDim, textBright } = ARCADE_PALETTE;

export const WALL_BOX = { w: 0.09 * H, h: 0.13 * H } as const;
/** That of the largest fan; the others are drawn smaller. */
const FAN_RADIUS = 36;

function wallBox(brush: Brush): void {
  const { w, h } = WALL_BOX;
  brush
    .box(-w / 2, -h / 2, w, h, 3)
    .fill(COLORS.wallBox)
    .stroke(COLORS.girder, 2);
  for (const row of [-1, 0, 1]) brush.box(7 - w / 2, (row * h) / 4 - 1, w - 14, 2).fill(COLORS.girder, 0.55);
  brush.oval(w / 2 - 10, 9 - h / 2, 1.8).fill(goldDim, 0.7);
}

/** The figures below are painted in units of their own radius. */
function fan(brush: Brush): void {
  brush.oval(0, 0, 1).fill(COLORS.wallBox).stroke(COLORS.machinery, 0.12);
  brush.around(5, () => brush.svg('M 0 0 Q 0.55 -0.3 0.3 -0.82 Q -0.25 -0.9 0 0 Z').fill(COLORS.machinery));
  brush.oval(0, 0, 0.2).fill(COLORS.far);
}

function scrap(brush: Brush): void {
  const angles = Array.from({ length: 6 }, (_, k) => 0.4 + (TAU * k) / 6);
  brush.polygon(...angles.flatMap((angle) => [Math.cos(angle), Math.sin(angle)]));
  brush.shade(COLORS.scrap, 0.2).stroke(COLORS.scrapEdge, 0.16);
  brush.oval(-0.25, -0.3, 0.22).fill(textBright, 0.8);
}

function gnatWings(brush: Brush): void {
  brush.mirrored('x', () => brush.oval(0.9, -0.2, 0.7, 0.35).fill(COLORS.highlight, 0.5));
}

function gnatBody(brush: Brush): void {
  brush.oval(0, 0, 1).shade(COLORS.gnat, 0.2).stroke(COLORS.gnatEdge, 0.11);
}

function gnat(brush: Brush): void {
  gnatBody(brush);
  brush.oval(0, -0.15, 0.4).fill(COLORS.gnatEye);
  brush.oval(0.13, -0.28, 0.13).fill(textBright);
}

function armoredGnat(brush: Brush): void {
  gnatBody(brush);
  brush.polygon(-1.1, -0.15, -0.75, -1.15, 0.75, -1.15, 1.1, -0.15).shade(COLORS.armor, 0.25);
  brush.line(-1.1, -0.15, 1.1, -0.15).stroke(COLORS.armorEdge, 0.15);
  brush.mirrored('x', () => brush.oval(0.62, -0.5, 0.13).fill(COLORS.armorEdge));
}

function droneBody(brush: Brush): void {
  brush.box(-1, -0.8, 2, 1.6, 0.6).shade(gold, 0.25).stroke(goldDim, 0.1);
  brush.box(-1, -0.8, 2, 1.6, 0.6).inside(() => brush.oval(0, 0.5, 0.85, 0.35).fill(COLORS.shaft, 0.35));
  brush.oval(0, -0.1, 0.5).fill(COLORS.shaft);
}

/** Two units square; it is stretched to the length of the flame. */
function jet(brush: Brush): void {
  brush.polygon(-1, -1, 1, -1, 0, 1).fill(blue, 0.7);
  brush.polygon(-0.5, -1, 0.5, -1, 0, 0.1).fill(textBright, 0.55);
}

const SPRITES = [
  ...PLATE_SPRITES,
  ['wallBox', figure(WALL_BOX.w + 4, WALL_BOX.h + 4, 1, wallBox)],
  ['fan', figure(2.2, 2.2, FAN_RADIUS, fan)],
  ['scrap', figure(2.4, 2.4, SCRAP.radius, scrap)],
  ['gnatWings', figure(3.4, 1.4, GNAT.radius, gnatWings)],
  ['gnat', figure(2.4, 2.4, GNAT.radius, gnat)],
  ['armoredGnat', figure(2.6, 2.6, GNAT.radius, armoredGnat)],
  ['drone', figure(2.3, 1.9, DRONE_RADIUS, droneBody)],
  ['jet', figure(2, 2, DRONE_RADIUS, jet)],
] as const;

export type SpriteName = (typeof SPRITES)[number][0];
export type VentwaySheet = SpriteSheet<SpriteName | Speck>;
export type VentwayPen = Pen<SpriteName>;

/** The sprites are painted for one scale of the field, so that they are sharp at it. */
export function paintSprites(fieldScale: number): VentwaySheet {
  const paintings = new Map<SpriteName | Speck, Painting>([...SPECKS, ...SPRITES]);
  return new SpriteSheet(paintings, Math.max(1, fieldScale * paintResolution()));
}
