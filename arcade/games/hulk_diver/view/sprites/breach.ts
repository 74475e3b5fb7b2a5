/*
 * Builds the painting for one breach: a rounded pane of space with a coloured haze and random
 * stars, framed by two outlines. The size comes from the breach's tile rectangle, shrunk by the
 * parallax factor, and the index varies the look.
 */
import type { Brush } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { randRange } from '../../../../frame/maths';
import { ARCADE_PALETTE } from '../../../../frame/palette';
import type { TileRect } from '../../tables/decks';
import { HULL } from '../colors';
import { sprite } from './sprite';

/** Breaches are this much smaller than the deck, and move this much slower. */
export const BREACH_PARALLAX = 0.55;

const CORNER = 0.2;
const RIM = 0.08;
const NEBULAS = [0x3a5ab8, 0x7a3aa8, 0x2a8a9a];

function scatterStars(brush: Brush, w: number, h: number): void {
  const count = Math.floor(randRange(12, 22));
  for (let i = 0; i < count; i++) {
    const radius = randRange(0.015, 0.055);
    brush
      .oval(randRange(-w / 2, w / 2), randRange(-h / 2, h / 2), radius)
      .fill(ARCADE_PALETTE.textBright, randRange(0.25, 0.85));
  }
}

/** A window onto space. */
export function breachSprite(breach: TileRect, index: number): Painting {
  const w = breach.w * BREACH_PARALLAX;
  const h = breach.h * BREACH_PARALLAX;
  // Colours repeat after three breaches and the haze changes sides with each one, so a look recurs
  // after six. The fallback only satisfies the type checker.
  const nebula = NEBULAS[index % NEBULAS.length] ?? HULL.edge;
  // A stroke is centred on its path, so half of RIM falls outside the pane on either side; the
  // sprite is enlarged by just that much.
  return sprite(w + RIM, h + RIM, (brush) => {
    const outline = (inset: number) =>
      brush.box(inset - w / 2, inset - h / 2, w - 2 * inset, h - 2 * inset, CORNER);
    outline(0)
      .fill(HULL.space)
      .inside(() => {
        brush.haze((index % 2 ? -0.3 : 0.3) * w, 0.3 * h, 0.7 * w, nebula, 0.4);
        scatterStars(brush, w, h);
      });
    // The stars have replaced the current path by now, so the outline is laid again before it is
    // stroked.
    outline(0).stroke(HULL.edge, RIM, 0.5);
    outline(RIM).stroke(HULL.seam, RIM / 2, 0.8);
  });
}
