/*
 * Paints the cannon, the escort, the rift, the drops and the ridge on the horizon, and provides
 * the shaded body style that the demons and bosses share. The small things are painted in cells
 * around the centre of a common frame, with later shapes covering earlier ones. The ridge has a
 * frame of its own and is built to be laid end to end.
 */
import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { hashNoise } from '../../../../frame/maths';
import { ARCADE_PALETTE, darken, lighten, mixColor, WHITE } from '../../../../frame/palette';
import { ESCORT_COLOR, EYE_COLOR, INVADER_POWERUPS, type PowerupId } from '../../tables/kinds';
import { type InvaderPalette, MAW_COLOR } from '../colors';

/** Paints the brush's current shape lit from above, with a bright rim. */
export function body(shape: Brush, color: number, rim = 0.04): void {
  // The rim goes on after the fill, which would otherwise cover its inner half. Its width is in
  // the units of the brush, so it grows with the sprite.
  shape.shade(color, 0.22).stroke(lighten(color, 0.35), rim, 0.6);
}

/**
 * Leaves 0.6 cells to each side and 0.5 above and below the centre; a figure has to fit into that,
 * rim included.
 */
function smallFigure(cell: number, paint: (brush: Brush) => void): Painting {
  return figure(1.2, 1, cell, paint);
}

export function cannonFigure(cell: number, { cannon, cannonTrim }: InvaderPalette): Painting {
  return smallFigure(cell, (brush) => {
    // Built from the bottom layer up: track and wheels, barrel and muzzle, turret, then the hull,
    // which overlaps the track and the foot of the turret.
    brush.line(-0.4, 0.24, 0.4, 0.24).stroke(darken(cannon, 0.6), 0.18);
    for (const x of [-0.38, -0.13, 0.13, 0.38]) brush.oval(x, 0.25, 0.05).fill(cannon);
    body(brush.box(-0.09, -0.38, 0.18, 0.3), cannon, 0.03);
    brush.box(-0.12, -0.42, 0.24, 0.07).fill(cannonTrim);
    body(brush.polygon(-0.17, -0.22, 0.17, -0.22, 0.27, -0.1, -0.27, -0.1), cannon, 0.03);
    body(
      brush.polygon(-0.42, -0.12, 0.42, -0.12, 0.5, 0.02, 0.5, 0.18, -0.5, 0.18, -0.5, 0.02),
      cannon,
      0.03,
    );
    brush.box(-0.42, -0.12, 0.84, 0.06).fill(cannonTrim);
  });
}

export function escortFigure(cell: number): Painting {
  return smallFigure(cell, (brush) => {
    body(brush.polygon(0, -0.3, 0.3, 0.2, -0.3, 0.2), ESCORT_COLOR);
    brush.oval(0, 0.02, 0.12).fill(MAW_COLOR);
    brush.oval(0, 0.02, 0.08).fill(EYE_COLOR);
  });
}

export function riftFigure(cell: number, { haze }: InvaderPalette): Painting {
  return smallFigure(cell, (brush) => {
    // One path stroked twice: a broad line in the haze colour, then a thin white core inside it.
    brush.line(-0.5, 0, -0.1, -0.25, 0.2, 0.1, 0.5, -0.15).stroke(haze, 0.13).stroke(WHITE, 0.04, 0.8);
    brush.oval(0, 0, 0.16).fill(ARCADE_PALETTE.purple).stroke(WHITE, 0.03, 0.7);
  });
}

/** The half-width of a drop's diamond, the size of its icon and the icon's line width, in cells. */
const DROP = 0.32;
const ICON = 0.42 * DROP;
const ICON_LINE = 0.06;
const INK = ARCADE_PALETTE.bg;
/**
 * One leg of a diagonal ray, so that the ray itself is 1.3 icon sizes long: the size is 0.1344,
 * the leg about 0.124 and the ray about 0.175.
 */
const NOVA_RAY = 1.3 * ICON * Math.SQRT1_2;

const DROP_ICONS: Readonly<Record<PowerupId, (brush: Brush) => void>> = {
  twin: (brush) =>
    brush.mirrored('x', () => brush.line(ICON / 2, -ICON, ICON / 2, ICON).stroke(INK, ICON_LINE)),
  pierce: (brush) => brush.polygon(0, -1.2 * ICON, ICON, 0.8 * ICON, -ICON, 0.8 * ICON).fill(INK),
  shield: (brush) => brush.oval(0, 0, ICON).stroke(INK, ICON_LINE),
  // Four quarter turns of one arm make a plus; nova does the same with a diagonal arm and gets a
  // cross.
  patch: (brush) => brush.around(4, () => brush.line(0, 0, ICON, 0).stroke(INK, ICON_LINE)),
  nova: (brush) => brush.around(4, () => brush.line(0, 0, NOVA_RAY, NOVA_RAY).stroke(INK, ICON_LINE)),
};

export function dropFigure(cell: number, id: PowerupId): Painting {
  return smallFigure(cell, (brush) => {
    const { color } = INVADER_POWERUPS[id];
    brush.polygon(0, -DROP, DROP, 0, 0, DROP, -DROP, 0).fill(color, 0.9).stroke(WHITE, 0.055, 0.8);
    DROP_ICONS[id](brush);
  });
}

/** In cells. */
export const RIDGE = { w: 15, h: 2.6 } as const;
/**
 * Must stay even. Low and high points alternate, and the last point has to be of the same kind as
 * the first for the ends to meet.
 */
const RIDGE_PEAKS = 22;

/** Two ranges of distant crags, other ones on every front. Its ends meet, so it can be repeated. */
export function ridgeFigure(cell: number, front: number, { line, deep }: InvaderPalette): Painting {
  const range = (height: number) => {
    const crest = Array.from({ length: RIDGE_PEAKS + 1 }, (_, i) => {
      // The remainder gives point 22 the noise of point 0, which closes the seam. The height is
      // part of the seed, so the two ranges get different crags.
      const rise = (i % 2 === 0 ? 0.2 : 0.45) + 0.55 * hashNoise(i % RIDGE_PEAKS, front + height) ** 2;
      return [(RIDGE.w * i) / RIDGE_PEAKS, -height * rise];
    });
    return [0, 0, ...crest.flat(), RIDGE.w, 0];
  };
  return figure(RIDGE.w, RIDGE.h, cell, (brush) => {
    // Moves the origin to the lower left corner, so crests rise towards negative y.
    brush.context.translate(-RIDGE.w / 2, RIDGE.h / 2);
    brush.polygon(...range(RIDGE.h)).fill(mixColor(line, deep, 0.55));
    // The lower range comes second, to stand in front of the taller one.
    brush.polygon(...range(RIDGE.h / 2)).fill(mixColor(line, deep, 0.8));
  });
}
