import { type Brush, figure } from '../../../frame/draw/brush';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import type { Radial } from '../../../frame/effects/gradients';
import { ARCADE_FONT, ARCADE_PALETTE, cssColor, darken, lighten, WHITE } from '../../../frame/palette';
import { BREAKER_POWERUPS, type BreakerPowerup, type PowerupId } from '../tables/powerups';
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

const BALL_SIDE = 40;
const LIGHT_SIDE = 96;

/** Fills the current shape with a gradient whose box is the square from -0.5 to 0.5. */
function fillRadial(brush: Brush, { x = 0.5, y = 0.5, r = 0.5, stops }: Radial): void {
  brush.radial(x - 0.5, y - 0.5, r, ...stops);
}

function ball(color: number): Painting {
  return figure(1, 1, BALL_SIDE, (brush) => {
    fillRadial(brush.oval(0, 0, 0.5), sphere(lighten(color, 0.3), darken(color, 0.45)));
    brush.oval(-0.16, -0.16, 0.15).fill(WHITE, 0.85);
  });
}

/** A gradient as a sprite of its own, in a square whose corners have the radius `corner`. */
function gradient(radial: Radial, corner = 0): Painting {
  return figure(1, 1, LIGHT_SIDE, (brush) => fillRadial(brush.box(-0.5, -0.5, 1, 1, corner), radial));
}

const missile = figure(9, 36, 1, (brush) => {
  brush.polygon(0, 18, 2.5, 6, -2.5, 6).fill(FLAME_COLOR, 0.5);
  brush.polygon(0, -9, 4.5, 6, -4.5, 6).fill(MISSILE_COLOR);
});

/** A piece of a broken brick, stretched to its length and width when drawn. */
const splinter = figure(1, 1, 24, (brush) => {
  brush.polygon(-0.5, -0.5, 0.5, -0.3, 0.45, 0.35, -0.425, 0.5).fill(WHITE);
});

interface TagLook {
  readonly w: number;
  readonly h: number;
  readonly corner: number;
  readonly line: number;
  readonly font: string;
  /** The height of the coloured band at the top. */
  readonly band: number;
}

const CAPSULE: TagLook = { w: 32, h: 19, corner: 5, line: 1.5, font: '700 14px', band: 4 };
export const PILL: TagLook = { w: 40, h: 20, corner: 3, line: 1, font: '11px', band: 0 };

/** A dark tag with the glyph and the colour of a power-up. */
function tag({ glyph, color }: BreakerPowerup, { w, h, corner, line, font, band }: TagLook): Painting {
  return figure(w + 4, h + 4, 1, (brush) => {
    const body = () => brush.box(-w / 2, -h / 2, w, h, corner);
    body()
      .fill(CAPSULE_COLOR, 0.85)
      .inside(() => brush.box(-w / 2, -h / 2, w, band).fill(color, 0.35));
    const { context } = body().stroke(color, line);
    context.fillStyle = cssColor(color);
    context.font = `${font} ${ARCADE_FONT}`;
    context.textAlign = 'center';
    context.textBaseline = 'middle';
    context.fillText(glyph, 0, band / 2);
  });
}

export function paintSprites(): Pieces {
  const paintings = new Map<Piece, Painting>(SPECKS);
  paintings.set('ball', ball(ARCADE_PALETTE.gold));
  paintings.set('extra ball', ball(ARCADE_PALETTE.textBright));
  paintings.set('missile', missile);
  paintings.set('splinter', splinter);
  paintings.set('puff', gradient(PUFF));
  paintings.set('shade', gradient(SHADE, 0.5));
  paintings.set('vignette', gradient(VIGNETTE));
  for (const def of BREAKER_POWERUPS) {
    paintings.set(`capsule ${def.id}`, tag(def, CAPSULE));
    paintings.set(`pill ${def.id}`, tag(def, PILL));
  }
  return new SpriteSheet(paintings);
}
