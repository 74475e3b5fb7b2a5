import type { Brush } from '../../../../frame/draw/brush';
import { ARCADE_PALETTE, BLACK, darken, WHITE } from '../../../../frame/palette';
import { OUTLINE_COLOR } from './shapes';

export type Prop =
  'limb' | 'fist' | 'foot' | 'ring' | 'parryArc' | 'guardArc' | 'crate' | 'bracedCrate' | 'padlock';

/** Props are designed from -10 to 10. */
export const PROP_EXTENT = 10;
/** The share of its sprite that a ring's diameter, a limb's thickness or a crate's side takes. */
export const PROP_FILL = 0.8;

const RADIUS = PROP_EXTENT * PROP_FILL;
const GUARD_SPAN = 0.42 * Math.PI;

/** Clear edges above and below keep a slanted limb smooth where the renderer does not antialias. */
function limb(brush: Brush): void {
  brush.box(-PROP_EXTENT, -RADIUS, 2 * PROP_EXTENT, 2 * RADIUS).fill(WHITE);
}

/** White with a dark outline and creases, so that a tint colours it. */
function tintable(brush: Brush, outline: string, creases: string): void {
  brush.svg(outline).stroke(OUTLINE_COLOR, 3).fill(WHITE);
  brush.svg(creases).stroke(BLACK, 1.1, 0.45);
}

function fist(brush: Brush): void {
  const outline = 'M-7 -3Q-6 -8 1 -8Q8 -8 8 -2L8 3Q8 8 1 8Q-7 8 -7 3Z';
  tintable(brush, outline, 'M3.6 -3.4L8 -3.4M3.6 0.6L8 0.6M-2 3.6L4.6 3.6');
}

function foot(brush: Brush): void {
  tintable(brush, 'M-7 -7L0 -7L1 -2Q8 -1 8 4L-8 4Z', 'M-8 2.4L8 2.4');
}

function guard(brush: Brush, width: number): void {
  brush.arc(0, 0, RADIUS, -GUARD_SPAN, GUARD_SPAN).stroke(WHITE, width);
}

function square(brush: Brush, halfSide: number): Brush {
  return brush.box(-halfSide, -halfSide, 2 * halfSide, 2 * halfSide);
}

function crate(brush: Brush): void {
  const { gold } = ARCADE_PALETTE;
  const batten = darken(gold, 0.18);
  square(brush, RADIUS).fill(darken(gold, 0.35));
  for (const x of [-4, 0, 4]) brush.line(x, -RADIUS, x, RADIUS).stroke(BLACK, 0.4, 0.4);
  brush.line(-6.4, 7, 7, -6.4).stroke(BLACK, 2.6, 0.3);
  brush.line(-7, 7, 7, -7).stroke(batten, 2);
  square(brush, 7).stroke(batten, 2);
  square(brush, RADIUS).stroke(gold, 0.8);
  brush.around(4, () => brush.oval(6.6, 6.6, 0.45).fill(BLACK, 0.6));
}

function bracedCrate(brush: Brush): void {
  const { panel2, border2, blue, textBright } = ARCADE_PALETTE;
  square(brush, RADIUS).fill(panel2);
  brush.mirrored('x', () => brush.line(-7, -7, 7, 7).stroke(border2, 1.4));
  brush.mirrored('y', () => {
    brush.line(-RADIUS, 3.2, RADIUS, 3.2).stroke(blue, 1.8);
    for (const x of [-5.6, 0, 5.6]) brush.oval(x, 3.2, 0.4).fill(textBright);
  });
  square(brush, RADIUS).stroke(blue, 0.9);
}

function padlock(brush: Brush): void {
  brush.box(-4, -8, 8, 14, 4).stroke(WHITE, 2);
  brush.box(-6.6, -1, 13.2, 10, 1.6).fill(WHITE);
  brush.line(0, 2.6, 0, 5.4).stroke(BLACK, 1.8, 0.7);
}

/** Each prop with the side of its sprite as a share of the body's height. */
export const PROPS: readonly (readonly [Prop, number, (brush: Brush) => void])[] = [
  ['limb', 0.14, limb],
  ['fist', 0.28, fist],
  ['foot', 0.26, foot],
  ['ring', 1.4, (brush) => brush.oval(0, 0, RADIUS).stroke(WHITE, 0.3)],
  ['parryArc', 0.9, (brush) => guard(brush, 1.2)],
  ['guardArc', 0.9, (brush) => guard(brush, 0.8)],
  ['crate', 0.6, crate],
  ['bracedCrate', 0.6, bracedCrate],
  ['padlock', 0.5, padlock],
];
