/*
 * Holds what makes each boss look different: limbs given as plain outlines, and a face that paints
 * itself. The outlines are fractions of the body, which inCells turns into cells just before
 * painting, so they follow the boss's size. The painter of the whole boss looks up the features by
 * boss definition, paints the limbs, then the body, then the face, and mirrors limbs and face to
 * get the left half. Points at x = 0 lie on the mirror line, where the two halves meet.
 */
import type { Brush } from '../../../../frame/draw/brush';
import { lerp, TAU } from '../../../../frame/maths';
import { lighten } from '../../../../frame/palette';
import {
  CHOIR,
  GATE_MAW,
  HARROWER,
  type InvaderBossDef,
  LOOMWRIGHT,
  NINE_EYED,
  UNMAKER,
} from '../../tables/bosses';
import { MAW_COLOR } from '../colors';

/** The height of the eye, as a fraction of the boss's. */
export const BOSS_EYE_LINE = 0.62;

/** Corners as x, y pairs, in fractions of the body: x from its middle, y from its top. */
type Outline = readonly number[];

/** A boss being painted, in cells from the middle of its top edge. */
export interface BossPainter {
  readonly brush: Brush;
  readonly w: number;
  readonly h: number;
  readonly color: number;
  /** Lights are on while the eye is open. */
  readonly light: number;
}

/**
 * Even positions are x and scale with the width, odd ones are y and scale with the height. For a
 * body 4 wide and 3 high, 0.5, 0.32 becomes 2, 0.96.
 */
export function inCells({ w, h }: BossPainter, outline: Outline): number[] {
  return outline.map((value, i) => value * (i % 2 === 0 ? w : h));
}

/**
 * Takes its place and radius in cells, not in fractions like the outlines. The three ovals go from
 * largest to smallest, as each covers the middle of the one before.
 */
function smallEye({ brush, light }: BossPainter, x: number, y: number, r: number): void {
  brush.oval(x, y, 1.4 * r).fill(MAW_COLOR, 0.8);
  brush.oval(x, y, r).fill(light);
  brush.oval(x, y, 0.4 * r).fill(MAW_COLOR);
}

/** Dark grooves with a line of light in them. */
function veins(boss: BossPainter, lines: readonly Outline[], width: number, alpha: number): void {
  // The same path is stroked twice, and the light has to come second to lie inside the groove. A
  // width of 0.2 leaves a light line of about 0.067.
  for (const line of lines) {
    boss.brush
      .line(...inCells(boss, line))
      .stroke(MAW_COLOR, width, alpha)
      .stroke(boss.light, width / 3);
  }
}

/** What tells one boss from the next. Only the right half is given; `limbs` grow from behind the body. */
interface Features {
  /**
   * These are data and not painting code because the caller puts them down before the body, which
   * then hides their roots.
   */
  readonly limbs: readonly Outline[];
  face(boss: BossPainter): void;
}

const gateMaw: Features = {
  limbs: [[0.22, 0.2, 0.42, 0.04, 0.46, -0.2, 0.54, 0.1, 0.44, 0.4]],
  face(boss) {
    const { brush, color } = boss;
    brush.polygon(...inCells(boss, [0, 0.34, 0.36, 0.44, 0.29, 0.83, 0, 0.83])).fill(MAW_COLOR, 0.85);
    for (const x of [0.15, 0.22, 0.29]) {
      // The mouth's upper edge falls from 0.34 to 0.44 over a width of 0.36, hence the slope of 1
      // / 3.6. At x = 0.22 the gum is at about 0.40 and the tip of the tooth at 0.60.
      const gum = 0.34 + x / 3.6;
      const upper = [x - 0.035, gum - 0.02, x + 0.035, gum, x, gum + 0.2];
      // Shifted by half the spacing of 0.07, so that the lower teeth point into the gaps between
      // the upper ones.
      const lower = [x - 0.07, 0.84, x, 0.84, x - 0.035, 0.67];
      for (const tooth of [upper, lower]) brush.polygon(...inCells(boss, tooth)).fill(lighten(color, 0.75));
    }
  },
};

function organPipe(x: number): Outline {
  // The tops follow the slope of the shoulders: a pipe at x = 0.08 starts at -0.092, above the
  // body, and one at 0.44 at 0.124. The foot at 0.4 is hidden behind the body.
  const [left, right, top] = [x - 0.035, x + 0.035, 0.6 * x - 0.14];
  return [left, 0.4, left, top, right, top - 0.08, right, 0.4];
}

const choir: Features = {
  limbs: [0.08, 0.2, 0.32, 0.44].map(organPipe),
  face(boss) {
    // These x are already in cells, so the faces spread with the width while their eyes and mouths
    // keep their size.
    for (const x of [0.19 * boss.w, 0.33 * boss.w]) {
      const y = 0.55 + 0.14 * x;
      for (const side of [-0.14, 0.14]) smallEye(boss, x + side, y, 0.07);
      boss.brush.line(x, y + 0.36, x, y + 0.62).stroke(MAW_COLOR, 0.28, 0.85);
    }
  },
};

const harrower: Features = {
  limbs: [
    [0.4, 0.26, 0.6, 0.42, 0.58, 0.76, 0.46, 1.04, 0.5, 0.66, 0.4, 0.56],
    [0.12, 0.14, 0.34, -0.12, 0.32, 0.26],
    ...[0.07, 0.2, 0.31].map((x) => [x - 0.045, 0.86, x + 0.045, 0.86, x, 1.04]),
  ],
  face(boss) {
    const ribs = [0.16, 0.28, 0.4].map((y) => [0, y, 0.16 + 0.5 * y, y + 0.14]);
    veins(boss, ribs, 0.16, 0.7);
  },
};

const nineEyed: Features = {
  limbs: [
    [0.04, 0.1, 0.16, -0.12, 0.2, 0.18],
    [0.24, 0.22, 0.42, 0, 0.4, 0.3],
    [0.44, 0.3, 0.58, 0.48, 0.42, 0.56],
    [0.36, 0.56, 0.52, 0.88, 0.32, 0.84],
  ],
  face(boss) {
    // Fractions of a full turn, clockwise from the top of an ellipse. Four eyes, doubled by the
    // mirror, make nine with the large one. The first is half a gap from the middle, so the gap
    // across the mirror line matches the others.
    for (const turn of [0.043, 0.129, 0.214, 0.3]) {
      smallEye(boss, 1.6 * Math.sin(turn * TAU), 1.8 - 1.15 * Math.cos(turn * TAU), 0.16);
    }
  },
};

const loomwright: Features = {
  limbs: [
    [0.12, 0.14, 0.26, -0.2, 0.42, -0.02, 0.27, -0.08, 0.2, 0.2],
    [0.34, 0.28, 0.5, -0.04, 0.57, 0.4, 0.49, 0.12, 0.42, 0.36],
    [0.42, 0.42, 0.56, 0.56, 0.5, 1.1, 0.51, 0.64, 0.38, 0.62],
  ],
  face(boss) {
    const outer = [0.12, 0.12, 0.42, 0.32, 0.4, 0.62, 0.32, 0.86];
    // Each corner is pulled towards the eye, to 55% of its distance: a corner at 0.12, 0.12 moves
    // to about 0.066, 0.345.
    const inner = outer.map((value, i) => lerp(i % 2 === 0 ? 0 : BOSS_EYE_LINE, value, 0.55));
    const spokes = [0, 2, 4, 6].map((i) => [0, BOSS_EYE_LINE, ...outer.slice(i, i + 2)]);
    veins(boss, [...spokes, outer, inner], 0.1, 0.5);
  },
};

const unmaker: Features = {
  limbs: [
    [0, 0.06, 0.07, -0.14, 0.12, 0.14],
    [0.14, 0.16, 0.24, -0.12, 0.27, 0.22],
    [0.3, 0.26, 0.47, 0.1, 0.5, -0.14, 0.57, 0.18, 0.46, 0.48],
    [0.38, 0.6, 0.5, 0.78, 0.34, 1.06, 0.3, 0.86],
  ],
  face(boss) {
    // Each crack starts at the centre of the eye, which is painted later and covers the place
    // where they join.
    const cracks = [
      [0, BOSS_EYE_LINE, 0.07, 0.42, 0.04, 0.3, 0.11, 0.16],
      [0, BOSS_EYE_LINE, 0.16, 0.52, 0.22, 0.36, 0.3, 0.42, 0.42, 0.34],
      [0, BOSS_EYE_LINE, 0.14, 0.74, 0.24, 0.66, 0.32, 0.84],
    ];
    veins(boss, cracks, 0.2, 0.8);
  },
};

/**
 * The keys are the definition objects themselves, so a copy of a definition finds nothing here and
 * its boss gets neither limbs nor face.
 */
export const BOSS_FEATURES: ReadonlyMap<InvaderBossDef, Features> = new Map([
  [GATE_MAW, gateMaw],
  [CHOIR, choir],
  [HARROWER, harrower],
  [NINE_EYED, nineEyed],
  [LOOMWRIGHT, loomwright],
  [UNMAKER, unmaker],
]);
