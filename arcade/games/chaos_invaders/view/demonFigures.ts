/*
 * Draws the demons as vector shapes in two poses and packs them as figures for toPainting. A
 * demon's table entry names both its colour and its shape, so the body is looked up in SHAPES by
 * `shape` and not by the demon's own id. The colour is darkened before it reaches the shape, while
 * eyes, mouths and guards use fixed colours and stay as they are. Within a shape later parts cover
 * earlier ones, so the order of the calls matters.
 */
import { mixColor } from '../../../frame/palette';
import { DEMON_WIDTH } from '../rules/geometry';
import { type DemonId, EYE_COLOR, INVADER_DEMONS } from '../tables/kinds';
import { type Brush, box, type Figure, mirrored, type Outline } from './brush';
import { BLACK, MAW_COLOR, WHITE } from './palettes';

/** In demon widths from the top-left corner of the body, with room for horns and rims. */
const BOUNDS = { x: -0.15, y: -0.5, w: 1.3, h: 1.55 };
const GUARD_COLOR = 0xdff4ff;
/** How much of a demon's colour THE DARK takes. Its eyes go on glowing. */
const DARKENING = 0.55;

/** `raised` is the first of a demon's two poses; for a warden it is the guard. */
type Shape = (brush: Brush, color: number, raised: boolean) => void;

/**
 * Takes the left eye and puts the other at 1 - x, the same axis that mirrored uses by default. The
 * brows slope down toward the middle: for x and y of 0.34 and r of 0.07, the left one runs from
 * (0.228, 0.221) to (0.452, 0.291).
 */
function eyes(brush: Brush, x: number, y: number, r: number): void {
  const brow = [x - 1.6 * r, y - 1.7 * r, x + 1.6 * r, y - 0.7 * r];
  for (const eyeX of [x, 1 - x]) {
    brush.disc(eyeX, y, 1.55 * r, MAW_COLOR, 0.75);
    brush.disc(eyeX, y, r, EYE_COLOR);
  }
  brush.stroke(brow, 0.8 * r, MAW_COLOR);
  brush.stroke(mirrored(brow), 0.8 * r, MAW_COLOR);
}

function horns(brush: Brush, horn: Outline, color: number): void {
  brush.body(horn, color);
  brush.body(mirrored(horn), color);
}

/**
 * Kept outside SHAPES because the shelled demon reuses it with a darker colour. The horns come
 * first so that the body hides their roots.
 */
const imp: Shape = (brush, color, raised) => {
  horns(brush, [0.12, 0.29, 0.05, raised ? -0.32 : -0.18, 0.33, 0.14], color);
  brush.body([0.5, 0, 1, 0.35, 0.82, 0.8, 0.5, 0.65, 0.18, 0.8, 0, 0.35], color);
  eyes(brush, 0.34, 0.34, 0.07);
};

const SHAPES: Readonly<Record<DemonId, Shape>> = {
  imp,
  howler(brush, color, raised) {
    // The raised tips are the highest point of the shapes here: -0.44, or -0.46 with half the rim,
    // against a top bound of -0.5. Taller horns need larger BOUNDS.
    horns(brush, [0.16, 0.24, -0.02, raised ? -0.44 : -0.26, 0.36, 0.07], color);
    brush.body([0.5, -0.05, 0.94, 0.3, 0.78, 0.86, 0.22, 0.86, 0.06, 0.3], color);
    eyes(brush, 0.33, 0.32, 0.08);
    brush.rect(0.34, 0.56, 0.32, raised ? 0.2 : 0.1, MAW_COLOR);
    const fang = [0.35, 0.56, 0.45, 0.56, 0.4, 0.68];
    // The fangs end at 0.68, so they poke out 0.02 below the closed mouth, which ends at 0.66.
    for (const side of [fang, mirrored(fang)]) brush.fill(side, mixColor(color, WHITE, 0.7));
  },
  shelled: (brush, color, raised) => imp(brush, mixColor(color, BLACK, 0.35), raised),
  warden(brush, color, raised) {
    brush.body(box(0.08, 0.12, 0.84, 0.72), color);
    eyes(brush, 0.3, 0.38, 0.08);
    if (!raised) brush.rect(0.06, 0.86, 0.88, 0.1, GUARD_COLOR, 0.45);
    else {
      brush.body(box(-0.02, 0.5, 1.04, 0.26), GUARD_COLOR);
      brush.rect(-0.02, 0.5, 1.04, 0.06, WHITE);
    }
  },
  possessor(brush, color, raised) {
    brush.ring(0.5, 0.42, raised ? 0.46 : 0.42, 0.07, color, 0.7);
    brush.body([0.5, 0, 0.78, 0.42, 0.5, 0.9, 0.22, 0.42], color);
    brush.disc(0.5, 0.38, 0.15, MAW_COLOR, 0.75);
    brush.disc(0.5, 0.38, 0.11, EYE_COLOR);
    brush.disc(0.5, 0.38, 0.05, MAW_COLOR);
  },
  spitter(brush, color, raised) {
    brush.body([0, 0.3, 0.5, 0.06, 1, 0.3, 0.88, 0.72, 0.12, 0.72], color);
    eyes(brush, 0.3, 0.34, 0.07);
    brush.body(box(0.38, 0.68, 0.24, raised ? 0.24 : 0.16), mixColor(color, WHITE, 0.3));
  },
};

function colorOf(id: DemonId, dark: boolean): number {
  return mixColor(INVADER_DEMONS[id].color, BLACK, dark ? DARKENING : 0);
}

export function demonFigure(id: DemonId, raised: boolean, dark: boolean): Figure {
  const shape = SHAPES[INVADER_DEMONS[id].shape];
  // toPainting calls `paint` detached from its figure, so it must not rely on `this`.
  return { bounds: BOUNDS, unit: DEMON_WIDTH, paint: (brush) => shape(brush, colorOf(id, dark), raised) };
}

/** Worn by a shelled demon until its last hit point. */
export function shellFigure(dark: boolean): Figure {
  // An arch over the top of the body, in the full colour where the body beneath is mixed 35%
  // toward black. It shares BOUNDS and unit with demonFigure, so both line up when drawn at the
  // same point.
  const shell = [-0.04, 0.42, 0.5, -0.12, 1.04, 0.42, 0.86, 0.5, 0.5, 0.1, 0.14, 0.5];
  return { bounds: BOUNDS, unit: DEMON_WIDTH, paint: (brush) => brush.body(shell, colorOf('shelled', dark)) };
}
