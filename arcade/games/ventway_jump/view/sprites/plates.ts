import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { ARCADE_PALETTE, WHITE } from '../../../../frame/palette';
import { PLATE } from '../../tables';
import { COLORS } from '../colors';

const { w, h } = PLATE;
const [left, top] = [-w / 2, -h / 2];
const { gold } = ARCADE_PALETTE;

/** Leaves room around the plate for springs, poles and arrows. */
function plateFigure(paint: (brush: Brush) => void): Painting {
  return figure(w + 24, h + 32, 1, paint);
}

function slab(brush: Brush, color: number, edge: number = COLORS.shaft): void {
  brush.box(left, top, w, h, 2).shade(color, 0.18).stroke(edge, 1.5);
}

function dividers(brush: Brush): void {
  for (let k = 1; k < 5; k++) brush.box(left + (w * k) / 5 - 0.5, top + 1, 1, h - 2).fill(COLORS.shaft, 0.7);
}

function girder(brush: Brush, color: number): void {
  slab(brush, color);
  dividers(brush);
  brush.box(left + 1, top + 0.5, w - 2, 2, 1).fill(COLORS.highlight, 0.8);
  for (let k = 0; k < 5; k++) brush.oval(left + (w * (k + 0.5)) / 5, 1.5, 1).fill(COLORS.highlight, 0.45);
}

function spring(brush: Brush, color: number, width: number): void {
  brush.line(-8, top - 2, -3, top - 10, 3, top - 4, 8, top - 12).stroke(color, width);
}

function coil(brush: Brush): void {
  slab(brush, COLORS.steel, gold);
  spring(brush, gold, 2.5);
}

function loose(brush: Brush): void {
  slab(brush, COLORS.loose);
  for (const [i, part] of [0.12, 0.34, 0.56, 0.78].entries()) {
    const [x, jag] = [left + part * w + 1, i % 2 ? 2 : -2];
    brush.line(x, top, x + jag, -2, x - jag, 2, x + jag / 2, -top).stroke(COLORS.shaft, 2, 0.9);
  }
}

function moving(brush: Brush): void {
  girder(brush, COLORS.moving);
  brush.mirrored('x', () =>
    brush.polygon(w / 2 + 3, -4, w / 2 + 9, 0, w / 2 + 3, 4).fill(COLORS.highlight, 0.8),
  );
}

function burnout(brush: Brush): void {
  coil(brush);
  brush.box(left + 3, h / 2 - 5, w - 6, 3, 1).fill(gold, 0.85);
}

function spentBurnout(brush: Brush): void {
  slab(brush, COLORS.spent);
  spring(brush, COLORS.spent, 1.5);
  brush.line(left + 0.3 * w, top + 2, left + 0.55 * w, h / 2 - 2).stroke(COLORS.shaft, 1);
}

function magnet(brush: Brush): void {
  slab(brush, COLORS.magnetPlate, COLORS.magnet);
  brush.box(left, top, w, 2.5, 1).fill(COLORS.magnet);
  brush.mirrored('x', () => brush.box(0.32 * w - 2, top - 5, 4, 6, 1).shade(COLORS.magnet));
  brush
    .line(-0.32 * w, top - 4, -0.14 * w, top - 9, 0.14 * w, top - 9, 0.32 * w, top - 4)
    .stroke(COLORS.magnet, 1.5, 0.75);
}

/** Level, with the pin on the left; it is turned and mirrored when it is drawn. */
function hinged(brush: Brush): void {
  slab(brush, COLORS.hinged);
  brush.box(left + 1, -0.34 * h - 1, w - 2, 2, 1).fill(COLORS.highlight, 0.8);
  brush.oval(left, 0, 3).fill(COLORS.highlight);
  brush.oval(left, 0, 1.4).fill(COLORS.shaft);
}

function grille(brush: Brush, color: number): void {
  slab(brush, color);
  dividers(brush);
}

function hotGrille(brush: Brush): void {
  grille(brush, COLORS.hotPlate);
  brush.box(left, top, w, h, 2).stroke(COLORS.grilleHot, 2.5);
  brush.box(left - 2, top - 2, w + 4, h + 4, 4).stroke(COLORS.grilleHot, 2, 0.4);
  const arc = Array.from({ length: 7 }, (_, k) => [left + (w * k) / 6, k % 2 ? -4 : 4]).flat();
  brush.line(...arc).stroke(COLORS.grilleHot, 2);
}

export const PLATE_SPRITES = [
  ['normal', plateFigure((brush) => girder(brush, COLORS.steel))],
  ['loose', plateFigure(loose)],
  ['moving', plateFigure(moving)],
  ['coil', plateFigure(coil)],
  ['burnout', plateFigure(burnout)],
  ['spentBurnout', plateFigure(spentBurnout)],
  ['magnet', plateFigure(magnet)],
  ['hinged', plateFigure(hinged)],
  ['coldGrille', plateFigure((brush) => grille(brush, COLORS.coldPlate))],
  ['hotGrille', plateFigure(hotGrille)],
  ['grilleRim', plateFigure((brush) => brush.box(left, top, w, h, 2).stroke(WHITE, 1.5))],
] as const;
