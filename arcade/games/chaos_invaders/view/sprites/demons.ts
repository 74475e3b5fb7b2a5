/*
 * Paints the demons in their two poses, and the shell that is drawn separately over a shelled one.
 * Each shape is a function of a brush, a colour and the pose, working in demon widths with y
 * pointing down from the top of the head. The table of demons names the shape and the colour
 * separately, and demonSized gives them all the same frame, so sprites drawn at the same point
 * line up.
 */
import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { darken, lighten, WHITE } from '../../../../frame/palette';
import { type DemonId, EYE_COLOR, INVADER_DEMONS } from '../../tables/kinds';
import { MAW_COLOR } from '../colors';
import { body } from './props';

const GUARD_COLOR = 0xdff4ff;
/** How much of a demon's colour THE DARK takes. Its eyes go on glowing. */
const DARKENING = 0.55;

/** `raised` is the first of a demon's two poses; for a warden it is the guard. */
type Shape = (brush: Brush, color: number, raised: boolean) => void;

/**
 * The slanted brow comes last because it cuts across the top of the glowing eye. The colours are
 * fixed, so a darkened demon keeps its eyes bright.
 */
function eyes(brush: Brush, x: number, y: number, r: number): void {
  brush.mirrored('x', () => {
    brush.oval(x, y, 1.55 * r).fill(MAW_COLOR, 0.75);
    brush.oval(x, y, r).fill(EYE_COLOR);
    brush.line(x + 1.6 * r, y - 1.7 * r, x - 1.6 * r, y - 0.7 * r).stroke(MAW_COLOR, 0.8 * r);
  });
}

/**
 * Stands apart from the table because the shelled demon reuses it. A smaller y is higher, so the
 * raised tips at -0.32 stand above the lowered ones at -0.18. They are painted first to let the
 * body hide their roots.
 */
const imp: Shape = (brush, color, raised) => {
  const tip = raised ? -0.32 : -0.18;
  brush.mirrored('x', () => body(brush.polygon(0.38, 0.29, 0.45, tip, 0.17, 0.14), color));
  body(brush.polygon(0, 0, 0.5, 0.35, 0.32, 0.8, 0, 0.65, -0.32, 0.8, -0.5, 0.35), color);
  eyes(brush, 0.16, 0.34, 0.07);
};

const SHAPES: Readonly<Record<DemonId, Shape>> = {
  imp,
  howler(brush, color, raised) {
    const tip = raised ? -0.44 : -0.26;
    brush.mirrored('x', () => body(brush.polygon(0.34, 0.24, 0.52, tip, 0.14, 0.07), color));
    body(brush.polygon(0, -0.05, 0.44, 0.3, 0.28, 0.86, -0.28, 0.86, -0.44, 0.3), color);
    eyes(brush, 0.17, 0.32, 0.08);
    brush.box(-0.16, 0.56, 0.32, raised ? 0.2 : 0.1).fill(MAW_COLOR);
    const fangColor = lighten(color, 0.7);
    brush.mirrored('x', () => brush.polygon(0.15, 0.56, 0.05, 0.56, 0.1, 0.68).fill(fangColor));
  },
  // This darkening comes on top of the one that colorOf may have applied already.
  shelled: (brush, color, raised) => imp(brush, darken(color, 0.35), raised),
  warden(brush, color, raised) {
    body(brush.box(-0.42, 0.12, 0.84, 0.72), color);
    eyes(brush, 0.2, 0.38, 0.08);
    if (raised) {
      body(brush.box(-0.52, 0.5, 1.04, 0.26), GUARD_COLOR);
      brush.box(-0.52, 0.5, 1.04, 0.06).fill(WHITE);
    } else {
      // The body ends at 0.84, so the lowered guard shows as a faint bar just beneath it.
      brush.box(-0.44, 0.86, 0.88, 0.1).fill(GUARD_COLOR, 0.45);
    }
  },
  possessor(brush, color, raised) {
    brush.oval(0, 0.42, raised ? 0.46 : 0.42).stroke(color, 0.07, 0.7);
    body(brush.polygon(0, 0, 0.28, 0.42, 0, 0.9, -0.28, 0.42), color);
    brush.oval(0, 0.38, 0.15).fill(MAW_COLOR, 0.75);
    brush.oval(0, 0.38, 0.11).fill(EYE_COLOR);
    brush.oval(0, 0.38, 0.05).fill(MAW_COLOR);
  },
  spitter(brush, color, raised) {
    body(brush.polygon(-0.5, 0.3, 0, 0.06, 0.5, 0.3, 0.38, 0.72, -0.38, 0.72), color);
    eyes(brush, 0.2, 0.34, 0.07);
    body(brush.box(-0.12, 0.68, 0.24, raised ? 0.24 : 0.16), lighten(color, 0.3));
  },
};

function colorOf(id: DemonId, dark: boolean): number {
  return darken(INVADER_DEMONS[id].color, dark ? DARKENING : 0);
}

/** A sprite around a demon's centre, painted in demon widths from the top of its head. */
function demonSized(demonW: number, paint: (brush: Brush) => void): Painting {
  // After the shift the frame reaches from -0.5 to 1.3 in height and 0.65 to each side. The
  // highest point now is the howler's raised tip at -0.44; a taller shape needs a larger frame.
  return figure(1.3, 1.8, demonW, (brush) => {
    brush.context.translate(0, -0.4);
    paint(brush);
  });
}

export function demonFigure(demonW: number, id: DemonId, raised: boolean, dark: boolean): Painting {
  const shape = SHAPES[INVADER_DEMONS[id].shape];
  return demonSized(demonW, (brush) => shape(brush, colorOf(id, dark), raised));
}

/** Worn by a shelled demon until its last hit point. */
export function shellFigure(demonW: number, dark: boolean): Painting {
  // A roof-shaped band: along the outer edge over the peak at -0.12, then back along the inner
  // edge through 0.1.
  const shell = [-0.54, 0.42, 0, -0.12, 0.54, 0.42, 0.36, 0.5, 0, 0.1, -0.36, 0.5];
  return demonSized(demonW, (brush) => body(brush.polygon(...shell), colorOf('shelled', dark)));
}
