/*
 * Collects one painting per sprite name in a map that starts out with the shared specks, then
 * hands the map to a sprite sheet made for the board's scale. Names with numbers are built from
 * the gem's index in `GEMS`, a glint frame or a crust stage, so code that draws with a `JewelsPen`
 * must form the same strings. Shapes are laid out around the sprite's centre, and the side given
 * to `add` has to leave room for strokes that reach past them.
 */
import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, paintResolution, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { BLACK, WHITE } from '../../../../frame/palette';
import { GEMS } from '../../tables/gems';
import { JEWEL_COLORS, JEWEL_GEM_RADIUS as R, SPECIAL_COLORS } from '../../tables/looks';
import { drawCrust, drawSlag } from './board';
import { drawClearFlash, drawGem, drawGlint, drawNova } from './gems';

type SpriteName =
  | `${'gem' | 'flash' | 'crust'} ${number}`
  | `glint ${number} ${number}`
  | 'nova'
  | 'novaFlash'
  | 'slag'
  | 'lance'
  | 'arrowhead'
  | 'bombRing'
  | 'ring'
  | 'shadow'
  | 'selection'
  | 'cursor'
  | 'hint';

export type JewelsPen = Pen<SpriteName>;

/** Crust is painted at each of these many steps of damage, and whole. */
export const CRUST_STAGES = 4;
export const GLINT_FRAMES = 10;
/** The arrowhead of a line gem at its longest. */
export const ARROWHEAD = { length: 0.39 * R, width: 14 } as const;

/** Painted for one scale of the board, so that the sprites are sharp at it. */
export function paintSprites(scale: number): SpriteSheet<SpriteName | Speck> {
  const { accent, select, cursor, hint } = JEWEL_COLORS;
  // A new map, so the additions below leave the shared `SPECKS` as it is.
  const paintings = new Map<SpriteName | Speck, Painting>(SPECKS);
  const add = (name: SpriteName, side: number, paint: (brush: Brush) => void) =>
    paintings.set(name, figure(side, side, 1, paint));

  for (const [type, gem] of GEMS.entries()) {
    add(`gem ${type}`, 56, (brush) => drawGem(brush, gem));
    add(`flash ${type}`, 68, (brush) => drawClearFlash(brush, gem));
    for (let frame = 0; frame < GLINT_FRAMES; frame++) {
      // Samples the middle of a frame: with 10 frames the progress runs from 0.05 to 0.95 and
      // skips both ends.
      add(`glint ${type} ${frame}`, 48, (brush) => drawGlint(brush, gem.shape, (frame + 0.5) / GLINT_FRAMES));
    }
  }
  add('nova', 56, drawNova);
  add('novaFlash', 68, (brush) => drawClearFlash(brush, { shape: 'spark', color: SPECIAL_COLORS.nova }));

  // The bound is inclusive, so 4 stages give five sprites, painted at 0, 0.25, 0.5, 0.75 and 1.
  for (let stage = 0; stage <= CRUST_STAGES; stage++) {
    add(`crust ${stage}`, 62, (brush) => drawCrust(brush, stage / CRUST_STAGES));
  }
  add('slag', 62, drawSlag);

  add('lance', 52, (brush) =>
    brush
      .box(-1.05 * R, -2.5, 2.1 * R, 5, 2.5)
      .stroke(BLACK, 2.5, 0.4)
      .fill(accent, 0.85),
  );
  add('arrowhead', 18, (brush) => {
    const [x, y] = [ARROWHEAD.length / 2, ARROWHEAD.width / 2];
    brush.polygon(-x, -y, x, 0, -x, y).stroke(BLACK, 2, 0.4).fill(accent);
  });
  // The wider dark stroke goes down first: 4.5 under 3 leaves a rim of 0.75 on both sides.
  add('bombRing', 36, (brush) =>
    brush
      .oval(0, 0, 0.6 * R)
      .stroke(BLACK, 4.5, 0.45)
      .stroke(accent, 3),
  );
  add('ring', 32, (brush) => brush.oval(0, 0, 0.6 * R).stroke(WHITE, 1.5));

  add('shadow', 64, (brush) => {
    // Stacks 18 boxes with half sides from 30 down to 13. The rim gets one faint layer and the
    // middle gets 18, about 73% in sum, which makes the soft edge.
    for (let half = 30; half > 12; half--) brush.box(-half, -half, 2 * half, 2 * half, 12).fill(WHITE, 0.07);
  });
  add('selection', 66, (brush) => brush.box(-30, -30, 60, 60).fill(select, 0.12).stroke(select, 3));
  add('cursor', 58, (brush) => brush.box(-27, -27, 54, 54).stroke(cursor, 2, 0.8));
  add('hint', 62, (brush) => brush.box(-28, -28, 56, 56, 8).stroke(hint, 3));
  return new SpriteSheet(paintings, scale * paintResolution());
}
