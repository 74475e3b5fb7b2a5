/*
 * Builds the drawing of a boss from its definition and its current look. `bossFigure` settles the
 * colours and returns a figure whose `paint` layers limbs, body, face and eye, in that order, so
 * that each covers the roots of the one before. Body and limbs are outlines in fractions of the
 * boss's size, scaled to cells by `onBody`; the eyes are measured in cells directly. What is
 * particular to one boss sits in `FEATURES`, keyed by its definition.
 */
import { lerp, TAU } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import {
  CHOIR,
  GATE_MAW,
  HARROWER,
  type InvaderBossDef,
  LOOMWRIGHT,
  NINE_EYED,
  UNMAKER,
} from '../tables/bosses';
import { type Brush, type Figure, mirrored, type Outline } from './brush';
import { BLACK, MAW_COLOR, WHITE } from './palettes';

/**
 * 'struck' is an open eye with the body in white; only 'shut' closes it.
 */
export type BossLook = 'open' | 'shut' | 'struck';

/** The height of the eye, as a fraction of the boss's. */
export const BOSS_EYE_LINE = 0.62;
/**
 * Tints the body of a shut boss and also replaces its lights.
 */
const SHUT_COLOR = 0x5a5a72;
/** Room around the body for horns and blades, in cells. */
const MARGIN = 0.5;

/** Paints in cells from the middle of the boss's top edge. */
interface Canvas {
  /**
   * The size is in cells, and `color` is already adjusted for the look, so painters need not know
   * which look it is.
   */
  readonly brush: Brush;
  readonly w: number;
  readonly h: number;
  readonly color: number;
  /** Lights are on while the eye is open. */
  readonly light: number;
}

/** Scales a shape from fractions of the body (x from its middle, y from its top) to cells. */
function onBody({ w, h }: Canvas, outline: Outline): Outline {
  // Outlines are flat lists of x, y, x, y, so even places scale by the width and odd ones by the
  // height. On a body of 4 by 2 cells, 0.5, 0.32 becomes 2, 0.64.
  return outline.map((value, i) => value * (i % 2 === 0 ? w : h));
}

/**
 * Shapes are listed for one side only; the other is their mirror image about x = 0, the body's
 * middle.
 */
function bothSides(canvas: Canvas, outline: Outline): Outline[] {
  return [onBody(canvas, outline), onBody(canvas, mirrored(outline, 0))];
}

/**
 * Darkened so that they stand back from the body, which is painted over their inner ends.
 */
function limbs(canvas: Canvas, ...outlines: readonly Outline[]): void {
  const color = mixColor(canvas.color, BLACK, 0.25);
  for (const limb of outlines.flatMap((outline) => bothSides(canvas, outline)))
    canvas.brush.body(limb, color);
}

/**
 * Takes its position and radius in cells, not in fractions of the body. The socket goes first and
 * the pupil last, or they would hide each other.
 */
function smallEye({ brush, light }: Canvas, x: number, y: number, r: number): void {
  brush.disc(x, y, 1.4 * r, MAW_COLOR, 0.8);
  brush.disc(x, y, r, light);
  brush.disc(x, y, 0.4 * r, MAW_COLOR);
}

/** What tells one boss from the next: `limbs` grow from behind the body, `face` is painted on it. */
interface Features {
  /**
   * One side of each limb, in fractions of the body. Negative y rises above the top edge, and x
   * beyond 0.5 sticks out at the side.
   */
  readonly limbs: readonly Outline[];
  face(canvas: Canvas): void;
}

/**
 * Looked up by object identity. A boss missing from the map is still drawn, with just body and
 * eye.
 */
const FEATURES = new Map<InvaderBossDef, Features>([
  [
    GATE_MAW,
    {
      limbs: [[0.22, 0.2, 0.42, 0.04, 0.46, -0.2, 0.54, 0.1, 0.44, 0.4]],
      face(canvas) {
        const { brush, color } = canvas;
        brush.fill(
          onBody(canvas, [0, 0.34, 0.36, 0.44, 0.29, 0.83, -0.29, 0.83, -0.36, 0.44]),
          MAW_COLOR,
          0.85,
        );
        // The mouth's upper edge drops 0.1 over a width of 0.36, a slope of 1 / 3.6, so `gum` is
        // the edge's height at x and the upper teeth hang from it. At x = 0.15 that is about 0.38.
        // The lower teeth are shifted by 0.035 to stand between them.
        for (const x of [0.15, 0.22, 0.29]) {
          const gum = 0.34 + x / 3.6;
          const upper = bothSides(canvas, [x - 0.035, gum - 0.02, x + 0.035, gum, x, gum + 0.2]);
          const lower = bothSides(canvas, [x - 0.07, 0.84, x, 0.84, x - 0.035, 0.67]);
          for (const tooth of [...upper, ...lower]) brush.fill(tooth, mixColor(color, WHITE, 0.75));
        }
      },
    },
  ],
  [
    CHOIR,
    {
      limbs: [0.08, 0.2, 0.32, 0.44].map((x) => [
        x - 0.035,
        0.4,
        x - 0.035,
        0.6 * x - 0.14,
        x + 0.035,
        0.6 * x - 0.22,
        x + 0.035,
        0.4,
      ]),
      face(canvas) {
        // Converted to cells here because `smallEye` and the stroke below use cells: -0.33 on a
        // width of 5 becomes -1.65.
        for (const x of [-0.33, -0.19, 0.19, 0.33].map((at) => at * canvas.w)) {
          // The outer faces sit lower, following the slope of the shoulders: y is 0.68 for the
          // inner pair and 0.78 for the outer.
          const y = 0.55 + 0.14 * Math.abs(x);
          for (const side of [-0.14, 0.14]) smallEye(canvas, x + side, y, 0.07);
          canvas.brush.stroke([x, y + 0.36, x, y + 0.62], 0.28, MAW_COLOR, 0.85);
        }
      },
    },
  ],
  [
    HARROWER,
    {
      limbs: [
        [0.4, 0.26, 0.6, 0.42, 0.58, 0.76, 0.46, 1.04, 0.5, 0.66, 0.4, 0.56],
        [0.12, 0.14, 0.34, -0.12, 0.32, 0.26],
        ...[0.07, 0.2, 0.31].map((x) => [x - 0.045, 0.86, x + 0.045, 0.86, x, 1.04]),
      ],
      face(canvas) {
        // Each rib starts on the middle line and slants down. Lower ones reach further: the top
        // rib ends at x = 0.24, the bottom one at 0.36.
        for (const y of [0.16, 0.28, 0.4]) {
          for (const rib of bothSides(canvas, [0, y, 0.16 + 0.5 * y, y + 0.14])) {
            // The wide dark stroke must come before the thin light one, which then glows inside a
            // groove.
            canvas.brush.stroke(rib, 0.16, MAW_COLOR, 0.7);
            canvas.brush.stroke(rib, 0.05, canvas.light);
          }
        }
      },
    },
  ],
  [
    NINE_EYED,
    {
      limbs: [
        [0.04, 0.1, 0.16, -0.12, 0.2, 0.18],
        [0.24, 0.22, 0.42, 0, 0.4, 0.3],
        [0.44, 0.3, 0.58, 0.48, 0.42, 0.56],
        [0.36, 0.56, 0.52, 0.88, 0.32, 0.84],
      ],
      face(canvas) {
        // Eight small eyes, which with the main one make nine. They run along an arc from -108 to
        // 108 degrees, open at the bottom, around a point near the main eye. The numbers are in
        // cells and fit a body 3 cells high, so they need adjusting if this boss changes size.
        for (let i = 0; i < 8; i++) {
          const angle = lerp(-0.3, 0.3, i / 7) * TAU;
          smallEye(canvas, 1.6 * Math.sin(angle), 1.8 - 1.15 * Math.cos(angle), 0.16);
        }
      },
    },
  ],
  [
    LOOMWRIGHT,
    {
      limbs: [
        [0.12, 0.14, 0.26, -0.2, 0.42, -0.02, 0.27, -0.08, 0.2, 0.2],
        [0.34, 0.28, 0.5, -0.04, 0.57, 0.4, 0.49, 0.12, 0.42, 0.36],
        [0.42, 0.42, 0.56, 0.56, 0.5, 1.1, 0.51, 0.64, 0.38, 0.62],
      ],
      face(canvas) {
        // Four points on one side, as x, y pairs, where the threads from the eye end.
        const spokes = [0.12, 0.12, 0.42, 0.32, 0.4, 0.62, 0.32, 0.86];
        // The same points pulled in to 55% of their distance from the eye: 0.12, 0.12 becomes
        // 0.066, 0.345. Joined up, they make the web's inner ring, as `spokes` makes the outer
        // one.
        const inner = spokes.map((value, i) =>
          i % 2 === 0 ? 0.55 * value : lerp(BOSS_EYE_LINE, value, 0.55),
        );
        // Cuts the flat list into pairs and starts each thread at the eye's centre.
        const threads = [0, 2, 4, 6].map((i) => [0, BOSS_EYE_LINE, ...spokes.slice(i, i + 2)]);
        for (const thread of [...threads, spokes, inner].flatMap((line) => bothSides(canvas, line))) {
          canvas.brush.stroke(thread, 0.1, MAW_COLOR, 0.5);
          canvas.brush.stroke(thread, 0.035, canvas.light);
        }
      },
    },
  ],
  [
    UNMAKER,
    {
      limbs: [
        [0, 0.06, 0.07, -0.14, 0.12, 0.14],
        [0.14, 0.16, 0.24, -0.12, 0.27, 0.22],
        [0.3, 0.26, 0.47, 0.1, 0.5, -0.14, 0.57, 0.18, 0.46, 0.48],
        [0.38, 0.6, 0.5, 0.78, 0.34, 1.06, 0.3, 0.86],
      ],
      face(canvas) {
        // All cracks start at the eye, which is painted later and hides where they meet. Their
        // 0.62 is `BOSS_EYE_LINE` written out, so the two have to change together.
        const cracks = [
          [0, 0.62, 0.07, 0.42, 0.04, 0.3, 0.11, 0.16],
          [0, 0.62, 0.16, 0.52, 0.22, 0.36, 0.3, 0.42, 0.42, 0.34],
          [0, 0.62, 0.14, 0.74, 0.24, 0.66, 0.32, 0.84],
        ];
        for (const crack of cracks.flatMap((line) => bothSides(canvas, line))) {
          canvas.brush.stroke(crack, 0.2, MAW_COLOR, 0.8);
          canvas.brush.stroke(crack, 0.06, canvas.light);
        }
      },
    },
  ],
]);

function paintBody(canvas: Canvas): void {
  const { brush, color } = canvas;
  brush.body(onBody(canvas, [0, 0, 0.5, 0.32, 0.36, 0.9, -0.36, 0.9, -0.5, 0.32]), color, 0.06);
  // The seams end just inside the outline: at x = 0.25 the top edge lies at 0.16, and the seam
  // starts at 0.18.
  for (const x of [-0.25, 0, 0.25]) brush.stroke(onBody(canvas, [x, 0.18, x, 0.88]), 0.04, BLACK, 0.25);
}

/**
 * The eye has a fixed size in cells, 1.44 wide and 0.76 high, so the target looks the same on
 * every boss; only its height on the body follows `h`.
 */
function paintEye({ brush, h }: Canvas, def: InvaderBossDef, open: boolean): void {
  const y = BOSS_EYE_LINE * h;
  brush.fill([-0.72, y, -0.3, y - 0.38, 0.3, y - 0.38, 0.72, y, 0.3, y + 0.38, -0.3, y + 0.38], MAW_COLOR);
  if (open) {
    brush.disc(0, y, 0.26, def.eye);
    brush.disc(0, y, 0.12, MAW_COLOR);
  } else {
    // A shut eye is a grey bar across the socket, with a lighter strip along its top quarter.
    brush.rect(-0.5, y - 0.12, 1, 0.24, SHUT_COLOR);
    brush.rect(-0.5, y - 0.12, 1, 0.06, WHITE, 0.25);
  }
}

/**
 * Nothing is drawn until `paint` is called. The bounds include the margin on all sides: a boss of
 * 4 by 2 cells gets a box of 5 by 3 that starts at -2.5, -0.5.
 */
export function bossFigure(def: InvaderBossDef, look: BossLook): Figure {
  const { wCells: w, hCells: h } = def;
  const color = { open: def.color, shut: mixColor(def.color, SHUT_COLOR, 0.55), struck: WHITE }[look];
  const open = look !== 'shut';
  const features = FEATURES.get(def);
  return {
    bounds: { x: -w / 2 - MARGIN, y: -MARGIN, w: w + 2 * MARGIN, h: h + 2 * MARGIN },
    unit: 1,
    paint(brush) {
      // The lights follow the eye and not the body's colour, so they keep their colour while a
      // struck boss flashes white.
      const canvas = { brush, w, h, color, light: open ? def.eye : SHUT_COLOR };
      limbs(canvas, ...(features?.limbs ?? []));
      paintBody(canvas);
      features?.face(canvas);
      paintEye(canvas, def, open);
    },
  };
}
