/*
 * Paints the surroundings of the gems: backdrop, board frame and the two kinds of plate. The
 * backdrop and the frame go into baked layers and take the vault's colour as `frame`; the backdrop
 * works in screen pixels, the board in board units. The plate functions draw around the origin
 * with a brush that the caller supplies. Later strokes cover earlier ones throughout, so the order
 * of the calls matters.
 */
import type { BakedLayer } from '../../../../frame/draw/bakedLayer';
import { Brush } from '../../../../frame/draw/brush';
import { paintResolution } from '../../../../frame/draw/spriteSheet';
import { hashNoise } from '../../../../frame/maths';
import { ARCADE_PALETTE, BLACK, darken, lighten, mixColor, WHITE } from '../../../../frame/palette';
import { ALL_CELLS, LINES } from '../../rules/cells';
import { JEWEL_CELL_SIZE as CELL, JEWEL_BOARD_PIXELS, JEWEL_COLORS } from '../../tables/looks';
import { BOARD_CENTRE, type BoardLayout } from '../layout';

const BRACKET_LEG = 26;
const CLOUDS = 8;
/** Half the side of a plate. */
const PLATE = 29;

/** Deep space, lit in the colour of the vault. */
export function bakeBackdrop(layer: BakedLayer, { screen, scale, rootY }: BoardLayout, frame: number): void {
  const { w, h } = screen;
  // Takes nothing but the cloud's index, a channel and the vault's colour. Positions are then
  // fractions of the screen, so a new size keeps the same arrangement.
  const noise = (i: number, channel: number) => hashNoise(i + (frame % 89), channel);
  const paint = (context: CanvasRenderingContext2D) => {
    const brush = new Brush(context);
    brush.box(0, 0, w, h).fill(darken(ARCADE_PALETTE.bg, 0.3));
    // Centred on the board instead of the screen, because the HUD can push the board down.
    brush.haze(w / 2, rootY + BOARD_CENTRE * scale, 0.95 * JEWEL_BOARD_PIXELS * scale, frame, 0.8);
    for (let i = 0; i < CLOUDS; i++) {
      const radius = (0.14 + 0.2 * noise(i, 1)) * Math.max(w, h);
      brush.haze(
        noise(i, 2) * w,
        noise(i, 3) * h,
        radius,
        i % 2 === 0 ? frame : ARCADE_PALETTE.blue,
        i % 2 === 0 ? 0.24 : 0.07,
      );
    }
  };
  // Half resolution is enough here, as the picture consists of soft hazes on a plain fill.
  layer.bake(screen, paint, 0.5);
}

export function drawBoardFrame(layer: BakedLayer, scale: number, frame: number): void {
  const paint = (context: CanvasRenderingContext2D) => {
    const brush = new Brush(context);
    // The cells count from the upper left corner, the rim from the centre, so the translation has
    // to stand between the two calls.
    paintCells(brush, frame);
    context.translate(BOARD_CENTRE, BOARD_CENTRE);
    paintRim(brush, frame);
  };
  // Painted in board units, but at a resolution that includes the scale, because the root
  // container enlarges the layer by that much.
  layer.bake({ w: JEWEL_BOARD_PIXELS, h: JEWEL_BOARD_PIXELS }, paint, scale * paintResolution());
}

function paintCells(brush: Brush, frame: number): void {
  const { cellDark, cellLight, grid } = JEWEL_COLORS;
  const side = JEWEL_BOARD_PIXELS;
  brush.box(0, 0, side, side).fill(cellDark);
  for (const { r, c } of ALL_CELLS) {
    // Just the cells with an even sum are painted, such as (0, 0) and (1, 1); the dark fill shows
    // through as the others.
    if ((r + c) % 2 === 0) brush.box(c * CELL, r * CELL, CELL, CELL).fill(cellLight);
  }
  brush.haze(BOARD_CENTRE, BOARD_CENTRE, 0.7 * side, frame, 0.12);
  for (const line of LINES.slice(1)) {
    brush.line(line * CELL, 0, line * CELL, side).stroke(grid, 1, 0.5);
    brush.line(0, line * CELL, side, line * CELL).stroke(grid, 1, 0.5);
  }
}

/** Around the origin, and all inside the board's square: in portrait the screen ends there. */
function paintRim(brush: Brush, frame: number): void {
  // The coloured stroke is 2 wide and centred 1 unit inside the edge, so it ends exactly at the
  // edge. The dark one under it is 8 wide and reaches 5 units inwards.
  const edge = BOARD_CENTRE;
  const lit = lighten(frame, 0.3);
  brush
    .box(1 - edge, 1 - edge, 2 * edge - 2, 2 * edge - 2)
    .stroke(BLACK, 8, 0.25)
    .stroke(frame, 2);
  brush.around(4, () => {
    const [corner, end] = [2.5 - edge, BRACKET_LEG - edge];
    brush.line(corner, end, corner, corner, end, corner).stroke(frame, 5).stroke(lit, 2);
    brush.oval(9 - edge, 9 - edge, 1.8).fill(lighten(frame, 0.6));
    for (const line of LINES.slice(1)) brush.box(line * CELL - edge - 4, -edge, 8, 4, 1.5).shade(lit);
  });
}

function panel(brush: Brush, corner: number, inset = 0): Brush {
  const half = PLATE - inset;
  return brush.box(-half, -half, 2 * half, 2 * half, corner);
}

/** With a lit lip, or it would be lost on the dark board. */
function paintCrack(brush: Brush, ...points: number[]): void {
  // Adding 1 to the flat list of x and y moves the light copy down and to the right. It is drawn
  // first, so that the dark crack covers most of it.
  brush.line(...points.map((value) => value + 1)).stroke(WHITE, 1.5, 0.45);
  brush.line(...points).stroke(JEWEL_COLORS.crack, 1.8);
}

/** `damage` runs from 0, whole, to 1, one hit from breaking. The cracks branch out from under the gem. */
export function drawCrust(brush: Brush, damage: number): void {
  const { crust, crustEdge } = JEWEL_COLORS;
  // Damage makes the panel more transparent: the fill goes from 0.52 when whole to 0.3 at the last
  // stage, and the edge below thins from 3 to 2.
  panel(brush, 6).fill(mixColor(crust, crustEdge, 0.7 * damage), 0.3 + 0.22 * (1 - damage));
  brush.gradient([0, WHITE, 0.14], [0.5, WHITE, 0.03], [1, BLACK, 0.12]);
  brush.stroke(crustEdge, 3 - damage);
  brush.line(-27, 22, -27, -23, -23, -27, 22, -27).stroke(WHITE, 1, 0.3 - 0.15 * damage);
  if (damage > 0) {
    paintCrack(brush, -30, -5, -25, -8, 0, 3, 24, -10, 30, -8);
    paintCrack(brush, 10, -3, 17, -18, 23, -20, 26, -28);
    paintCrack(brush, -8, 0, -16, 19, -22, 20, -27, 27);
  }
  // Needs exactly 1: at any lower value these last cracks stay away.
  if (damage === 1) {
    paintCrack(brush, -13, -30, -6, -25, 2, 0, -4, 25, -11, 30);
    paintCrack(brush, 2, 0, 20, 17, 21, 24, 28, 27);
    paintCrack(brush, 0, -8, -19, -17, -22, -23, -29, -21);
  }
}

export function drawSlag(brush: Brush): void {
  const { slag, slagEdge } = JEWEL_COLORS;
  panel(brush, 4)
    .fill(slag, 0.72)
    .inside(() => {
      // Diagonal stripes 26 apart. Their ends stick out past the panel, so they are drawn inside
      // its outline, and the edge is stroked afterwards to lie on top.
      for (const x of [-39, -13, 13, 39])
        brush.line(x - PLATE, PLATE, x + PLATE, -PLATE).stroke(slagEdge, 6, 0.3);
    });
  panel(brush, 4).stroke(slagEdge, 3);
  panel(brush, 3, 2).stroke(BLACK, 1, 0.4);
  const rivet = lighten(slagEdge, 0.25);
  for (const x of [-22, 22]) for (const y of [-22, 22]) brush.oval(x, y, 2.6).solid(rivet, 1.5);
}
