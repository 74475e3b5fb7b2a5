/*
 * Prepares the small pictures that are then drawn over and over as sprites, and gathers them in
 * one sheet under typed names. Each picture is a size with a paint function for a 2D canvas, made
 * by a helper where several pictures share a look. paintPieces starts from the shared specks and
 * adds the pieces of this game, with a capsule and a pill for each power-up in the table. The
 * drawing code asks for them by the same names, and the Piece type keeps both sides in step.
 */
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { canvasFill, type Radial } from '../../../frame/effects/gradients';
import { ARCADE_FONT, ARCADE_PALETTE, cssColor, mixColor } from '../../../frame/palette';
import { BREAKER_POWERUPS, type BreakerPowerup, type PowerupId } from '../tables';
import { PUFF, SHADE, sphere, VIGNETTE } from './gradients';
import { CAPSULE_COLOR, FLAME_COLOR, MISSILE_COLOR } from './tuning';

/** What moves every frame, painted once. */
export type Piece =
  | Speck
  | 'splinter'
  | 'ball'
  | 'extra ball'
  | 'missile'
  | 'puff'
  | 'shade'
  | 'vignette'
  | `capsule ${PowerupId}`
  | `pill ${PowerupId}`;
export type Pieces = SpriteSheet<Piece>;

export const CAPSULE = { w: 32, h: 19 } as const;
export const PILL = { w: 40, h: 20 } as const;
/** Room around a capsule or a pill for its outline. */
export const RIM = 2;
/** A missile reaches this far over and under its point, with its flame. */
export const MISSILE = { w: 9, above: 9, base: 6, below: 18 } as const;

/**
 * More than the 12 or 16 pixels that the tuned radii of 6 and 8 give, so such a ball is scaled
 * down and not up.
 */
const BALL_SIDE = 40;
const LIGHT_SIDE = 96;

function ball(color: number): Painting {
  return {
    w: BALL_SIDE,
    h: BALL_SIDE,
    paint(on) {
      const r = BALL_SIDE / 2;
      const light = sphere(mixColor(color, 0xffffff, 0.3), mixColor(color, 0x000000, 0.45));
      on.fillStyle = canvasFill(on, BALL_SIDE, light);
      on.beginPath();
      // 7 radians is more than a full turn, which the canvas draws as a whole circle.
      on.arc(r, r, r, 0, 7);
      on.fill();
      on.fillStyle = cssColor(0xffffff, 0.85);
      on.beginPath();
      // The highlight, up and to the left. Its far edge is about 0.75 r from the middle (0.32 * √2
      // + 0.3), so it stays within the ball.
      on.arc(r - 0.32 * r, r - 0.32 * r, 0.3 * r, 0, 7);
      on.fill();
    },
  };
}

/**
 * tip and base are measured downward from the missile's point, so a negative tip points up. The
 * fill closes the third side by itself.
 */
function triangle(on: CanvasRenderingContext2D, color: string, w: number, tip: number, base: number): void {
  const middle = MISSILE.w / 2;
  on.fillStyle = color;
  on.beginPath();
  on.moveTo(middle, MISSILE.above + tip);
  on.lineTo(middle + w / 2, MISSILE.above + base);
  on.lineTo(middle - w / 2, MISSILE.above + base);
  on.fill();
}

/** A light or a shadow as a sprite of its own, in a square or in the disc within it. */
function light(radial: Radial, round = false): Painting {
  return {
    w: LIGHT_SIDE,
    h: LIGHT_SIDE,
    paint(on) {
      on.fillStyle = canvasFill(on, LIGHT_SIDE, radial);
      on.beginPath();
      // SHADE is still half opaque at its last stop and would darken the corners of a square, so
      // it is cut to the disc. The vignette needs its corners.
      if (round) on.arc(LIGHT_SIDE / 2, LIGHT_SIDE / 2, LIGHT_SIDE / 2, 0, 7);
      else on.rect(0, 0, LIGHT_SIDE, LIGHT_SIDE);
      on.fill();
    },
  };
}

const missile: Painting = {
  w: MISSILE.w,
  h: MISSILE.above + MISSILE.below,
  paint(on) {
    // Both triangles stand on the line at 6: the flame points down to 18, the body up to -9. With
    // the 9 above added that spans 0 to 27, the whole height of the picture.
    triangle(on, cssColor(FLAME_COLOR, 0.5), 5, MISSILE.below, MISSILE.base);
    triangle(on, cssColor(MISSILE_COLOR), MISSILE.w, -MISSILE.above, MISSILE.base);
  },
};

/** A piece of a broken brick, stretched to its length and width when drawn. */
const splinter: Painting = {
  w: 24,
  h: 16,
  paint(on) {
    // White, because a tint multiplies and can so turn it into any colour.
    on.fillStyle = '#fff';
    on.beginPath();
    on.moveTo(0, 0);
    on.lineTo(24, 3.2);
    on.lineTo(22.8, 13.6);
    on.lineTo(1.8, 16);
    on.fill();
  },
};

/** A dark tag with the sign and the colour of a power-up. */
function tag(
  { glyph, color }: BreakerPowerup,
  { w, h }: { readonly w: number; readonly h: number },
  look: { readonly corner: number; readonly line: number; readonly font: string; readonly band: number },
): Painting {
  // Half of the outline lies outside the path, 0.75 pixels for a capsule. Without the rim the edge
  // of the picture would cut it off.
  return {
    w: w + 2 * RIM,
    h: h + 2 * RIM,
    paint(on) {
      on.translate(RIM, RIM);
      on.beginPath();
      on.roundRect(0, 0, w, h, look.corner);
      on.fillStyle = cssColor(CAPSULE_COLOR, 0.85);
      on.fill();
      // The clip keeps the coloured band inside the rounded corners. It must be lifted before the
      // stroke, or the outer half of the outline would be lost. fillRect leaves the current path
      // alone, so the stroke still follows the rounded rectangle.
      on.save();
      on.clip();
      on.fillStyle = cssColor(color, 0.35);
      on.fillRect(0, 0, w, look.band);
      on.restore();
      on.lineWidth = look.line;
      on.strokeStyle = cssColor(color);
      on.stroke();
      on.fillStyle = cssColor(color);
      on.font = `${look.font} ${ARCADE_FONT}`;
      on.textAlign = 'center';
      on.textBaseline = 'middle';
      // Centred in the space under the band: at 11.5 for a capsule, and at 10 for a pill, which
      // has no band.
      on.fillText(glyph, w / 2, (h + look.band) / 2);
    },
  };
}

export function paintPieces(): Pieces {
  // A new map, so the additions below leave SPECKS as it is.
  const paintings = new Map<Piece, Painting>(SPECKS);
  paintings.set('ball', ball(ARCADE_PALETTE.gold));
  paintings.set('extra ball', ball(ARCADE_PALETTE.textBright));
  paintings.set('missile', missile);
  paintings.set('splinter', splinter);
  paintings.set('puff', light(PUFF));
  paintings.set('shade', light(SHADE, true));
  paintings.set('vignette', light(VIGNETTE));
  for (const def of BREAKER_POWERUPS) {
    const capsule = { corner: 5, line: 1.5, font: '700 14px', band: 4 };
    paintings.set(`capsule ${def.id}`, tag(def, CAPSULE, capsule));
    paintings.set(`pill ${def.id}`, tag(def, PILL, { corner: 3, line: 1, font: '11px', band: 0 }));
  }
  return new SpriteSheet(paintings);
}
