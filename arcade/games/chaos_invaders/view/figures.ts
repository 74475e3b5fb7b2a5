/*
 * Describes the cannon, escort, rift, drops and distant ridge as figures measured in cells.
 * Building a figure paints nothing yet; its `paint` runs later, when toPainting's result is used.
 * Figures that take a palette keep its colours, so a change of palette needs new ones, while the
 * escort is a single constant. Except for the ridge, they go through centred and share its bounds.
 */
import { hashNoise } from '../../../frame/maths';
import { ARCADE_PALETTE, mixColor } from '../../../frame/palette';
import { ESCORT_COLOR, EYE_COLOR, INVADER_POWERUPS, type PowerupId } from '../tables/kinds';
import { type Brush, box, type Figure } from './brush';
import { BLACK, type InvaderPalette, MAW_COLOR, WHITE } from './palettes';

/** A figure in cells, around its centre. */
function centred(paint: (brush: Brush) => void): Figure {
  // Shapes have to fit in this box, rims included: 0.6 to either side and 0.5 up and down.
  return { bounds: { x: -0.6, y: -0.5, w: 1.2, h: 1 }, unit: 1, paint };
}

export function cannonFigure({ cannon, cannonTrim }: InvaderPalette): Figure {
  return centred((brush) => {
    brush.stroke([-0.4, 0.24, 0.4, 0.24], 0.18, mixColor(cannon, BLACK, 0.6));
    for (const x of [-0.38, -0.13, 0.13, 0.38]) brush.disc(x, 0.25, 0.05, cannon);
    // The barrel comes before the two bodies that cover its foot: it reaches down to -0.08, and
    // the hull begins at -0.12.
    brush.body(box(-0.09, -0.38, 0.18, 0.3), cannon, 0.03);
    brush.rect(-0.12, -0.42, 0.24, 0.07, cannonTrim);
    brush.body([-0.17, -0.22, 0.17, -0.22, 0.27, -0.1, -0.27, -0.1], cannon, 0.03);
    brush.body([-0.42, -0.12, 0.42, -0.12, 0.5, 0.02, 0.5, 0.18, -0.5, 0.18, -0.5, 0.02], cannon, 0.03);
    brush.rect(-0.42, -0.12, 0.84, 0.06, cannonTrim);
  });
}

export const ESCORT_FIGURE = centred((brush) => {
  brush.body([0, -0.3, 0.3, 0.2, -0.3, 0.2], ESCORT_COLOR);
  brush.disc(0, 0.02, 0.12, MAW_COLOR);
  brush.disc(0, 0.02, 0.08, EYE_COLOR);
});

export function riftFigure({ haze }: InvaderPalette): Figure {
  const streak = [-0.5, 0, -0.1, -0.25, 0.2, 0.1, 0.5, -0.15];
  return centred((brush) => {
    // The same streak twice, a thin white core over a wide band of haze.
    brush.stroke(streak, 0.13, haze);
    brush.stroke(streak, 0.04, WHITE, 0.8);
    brush.disc(0, 0, 0.16, ARCADE_PALETTE.purple);
    brush.ring(0, 0, 0.16, 0.03, WHITE, 0.7);
  });
}

/** The half-width of a drop's diamond, the size of its icon and the icon's line width, in cells. */
const DROP = 0.32;
/**
 * About 0.134, which keeps the icons inside the diamond, where |x| + |y| is at most 0.32. The
 * widest reach is that of the nova's corners, at about 0.247.
 */
const ICON = 0.42 * DROP;
const ICON_LINE = 0.06;
const INK = ARCADE_PALETTE.bg;

const DROP_ICONS: Readonly<Record<PowerupId, (brush: Brush) => void>> = {
  twin(brush) {
    for (const x of [-ICON / 2, ICON / 2]) brush.stroke([x, -ICON, x, ICON], ICON_LINE, INK);
  },
  pierce: (brush) => brush.fill([0, -1.2 * ICON, ICON, 0.8 * ICON, -ICON, 0.8 * ICON], INK),
  shield: (brush) => brush.ring(0, 0, ICON, ICON_LINE, INK),
  patch(brush) {
    brush.stroke([-ICON, 0, ICON, 0], ICON_LINE, INK);
    brush.stroke([0, -ICON, 0, ICON], ICON_LINE, INK);
  },
  nova(brush) {
    // The length of an arm along each axis, so a diagonal arm measures 1.3 × ICON from the centre.
    const reach = 1.3 * ICON * Math.SQRT1_2;
    for (const y of [-reach, reach]) brush.stroke([-reach, y, reach, -y], ICON_LINE, INK);
  },
};

export function dropFigure(id: PowerupId): Figure {
  // The first corner is repeated because a stroke, unlike a fill, does not close the path by
  // itself.
  const diamond = [0, -DROP, DROP, 0, 0, DROP, -DROP, 0, 0, -DROP];
  return centred((brush) => {
    brush.fill(diamond, INVADER_POWERUPS[id].color, 0.9);
    brush.stroke(diamond, 0.055, WHITE, 0.8);
    DROP_ICONS[id](brush);
  });
}

/** In cells. */
export const RIDGE_WIDTH = 15;
const RIDGE_HEIGHT = 2.6;
const RIDGE_PEAKS = 22;

/** Two ranges of distant crags, other ones on every front. Its ends meet, so it can be repeated. */
export function ridgeFigure(front: number, { line, deep }: InvaderPalette): Figure {
  const range = (height: number) => {
    // There is one point more than RIDGE_PEAKS, and the last takes the noise of the first.
    // RIDGE_PEAKS must also stay even, or the two ends would differ in their base height and leave
    // a step at the seam.
    const crest = Array.from({ length: RIDGE_PEAKS + 1 }, (_, i) => {
      // For noise from 0 to 1, even points rise 0.2 to 0.75 of the height and odd ones 0.45 to 1,
      // so the crest stays within the bounds. Squaring makes tall crags rarer.
      const rise = (i % 2 === 0 ? 0.2 : 0.45) + 0.55 * hashNoise(i % RIDGE_PEAKS, front + height) ** 2;
      return [(RIDGE_WIDTH * i) / RIDGE_PEAKS, -height * rise];
    });
    return [0, 0, ...crest.flat(), RIDGE_WIDTH, 0];
  };
  return {
    bounds: { x: 0, y: -RIDGE_HEIGHT, w: RIDGE_WIDTH, h: RIDGE_HEIGHT },
    unit: 1,
    paint(brush) {
      // The tall range goes first, and the lower one, closer to `deep`, covers its foot.
      brush.fill(range(RIDGE_HEIGHT), mixColor(line, deep, 0.55));
      brush.fill(range(RIDGE_HEIGHT / 2), mixColor(line, deep, 0.8));
    },
  };
}
