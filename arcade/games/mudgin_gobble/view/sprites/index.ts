import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { clamp } from '../../../../frame/maths';
import { ARCADE_PALETTE, BLACK, darken, lighten, WHITE } from '../../../../frame/palette';
import { GLUT_ROSTER, type GlutId } from '../../tables/roster';
import { MUDGIN_COLORS } from '../colors';
import { paintGlut, paintQueasyGlut, paintReelingGlut } from './gluts';
import { type MudginView, paintMudgin, paintSquashedMudgin } from './mudgin';

type SpriteName =
  | `mudgin-${MudginView}-${number}`
  | GlutId
  | 'squashed'
  | 'life'
  | 'queasy'
  | 'queasyPale'
  | 'reeling'
  | 'brows'
  | 'frown'
  | 'dot'
  | 'sparkle'
  | 'grub'
  | 'stem'
  | 'cap'
  | 'pie'
  | 'door';

export type MazePen = Pen<SpriteName>;

const MUDGIN_VIEWS: readonly MudginView[] = ['side', 'up', 'down'];
/** The Mudgin's mouth opens in this many frames. */
const GAPES = 6;
/** Pixels per tile of a spare life, whatever the size of the maze. */
const LIFE_UNIT = 19;
const { gold, goldDim, purple } = ARCADE_PALETTE;

export function mudginSprite(view: MudginView, gape: number): SpriteName {
  return `mudgin-${view}-${clamp(Math.round(gape * GAPES), 1, GAPES)}`;
}

export function paintSprites(cell: number): SpriteSheet<SpriteName | Speck> {
  const paintings = new Map<SpriteName | Speck, Painting>(SPECKS);
  const add = (name: SpriteName, side: number, paint: (brush: Brush) => void, unit = cell) =>
    paintings.set(name, figure(side, side, unit, paint));

  for (const view of MUDGIN_VIEWS) {
    for (let frame = 1; frame <= GAPES; frame++) {
      add(`mudgin-${view}-${frame}`, 1.2, (brush) => paintMudgin(brush, view, frame / GAPES));
    }
  }
  add('squashed', 1.2, paintSquashedMudgin);
  add('life', 1.2, (brush) => paintMudgin(brush, 'side', 0.35), LIFE_UNIT);

  for (const { id, sash } of GLUT_ROSTER) add(id, 1.44, (brush) => paintGlut(brush, sash));
  add('queasy', 1.2, (brush) => paintQueasyGlut(brush, MUDGIN_COLORS.queasy));
  add('queasyPale', 1.2, (brush) => paintQueasyGlut(brush, MUDGIN_COLORS.queasyPale));
  add('reeling', 1.2, paintReelingGlut);
  add('brows', 0.6, (brush) =>
    brush.mirrored('x', () => brush.line(0.04, 0.03, 0.23, -0.03).stroke(MUDGIN_COLORS.fleshDim, 0.065)),
  );
  add('frown', 0.4, (brush) =>
    brush.svg('M -0.11 0.03 Q 0 -0.06 0.11 0.03').stroke(MUDGIN_COLORS.mouthDark, 0.05),
  );
  // Eyes and feet are a few pixels wide: shrinking the large disc to that would leave them ragged.
  add('dot', 0.3, (brush) => brush.oval(0, 0, 0.15).fill(WHITE));
  add('sparkle', 0.3, (brush) =>
    brush.around(4, () => brush.polygon(-0.045, 0, 0, -0.15, 0.045, 0).fill(gold)),
  );

  add('grub', 0.5, paintGrub);
  add('stem', 0.4, (brush) => brush.box(-0.09, -0.15, 0.18, 0.3, 0.06).shade(MUDGIN_COLORS.capStem));
  add('cap', 0.8, paintCap);
  add('pie', 0.9, paintPie);
  add('door', 1, paintDoor);
  return new SpriteSheet(paintings);
}

function paintDoor(brush: Brush): void {
  brush.box(-0.47, -0.15, 0.94, 0.3, 0.06).shade(goldDim);
  for (const x of [-0.3, -0.1, 0.1, 0.3])
    brush.line(x, -0.24, x, 0.24).stroke(BLACK, 0.12, 0.5).stroke(gold, 0.06);
}

function paintGrub(brush: Brush): void {
  const { grub, mudDark } = MUDGIN_COLORS;
  brush.oval(-0.12, 0.035, 0.045).shade(grub, 0.25);
  brush.oval(-0.045, 0, 0.06).shade(grub, 0.2);
  brush.oval(0.06, 0.01, 0.08).shade(grub, 0.15);
  brush.oval(0.09, 0, 0.016).fill(mudDark);
}

function paintCap(brush: Brush): void {
  brush
    .svg('M -0.32 0.1 Q -0.3 -0.2 0 -0.2 Q 0.3 -0.2 0.32 0.1 Q 0 0.2 -0.32 0.1 Z')
    .stroke(lighten(purple, 0.4), 0.04)
    .shade(purple);
  brush.oval(-0.12, -0.03, 0.065, 0.05).fill(MUDGIN_COLORS.capStem);
  brush.oval(0.12, 0, 0.05, 0.04).fill(MUDGIN_COLORS.capStem);
}

function paintPie(brush: Brush): void {
  brush.around(12, () => brush.oval(0.31, 0, 0.075).fill(lighten(gold, 0.2)));
  brush.oval(0, 0, 0.32).shade(gold, 0.2);
  brush
    .oval(0, 0, 0.23)
    .fill(darken(MUDGIN_COLORS.pieCrust, 0.35))
    .inside(() => brush.around(4, () => brush.line(-0.3, -0.17, 0.17, 0.3).stroke(gold, 0.06)));
}
