import { type Brush, figure } from '../../../frame/draw/brush';
import type { Pen } from '../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { WHITE } from '../../../frame/palette';
import { GEM_COLORS } from './colors';

/** The half-height of a gem, in world units. */
export const GEM_SIZE = { small: 0.024, big: 0.042 } as const;
/** A gem's sprite is this much larger than the gem, for its outline. */
export const GEM_MARGIN = 1.2;

/** Painted from -1 to 1 on both axes, at `size` world units from the centre to an edge. */
function shape<Name extends string>(name: Name, size: number, paint: (brush: Brush) => void) {
  return { name, size, paint };
}

function gem<Kind extends 'small' | 'big'>(kind: Kind) {
  const { body, facet } = GEM_COLORS[kind];
  const r = 1 / GEM_MARGIN;
  const diamond = [0, -r, r, 0, 0, r, -r, 0];
  return shape(`${kind}Gem`, GEM_SIZE[kind] * GEM_MARGIN, (brush) => {
    brush.polygon(...diamond).fill(body);
    brush.polygon(0, -r, r, 0, 0, 0).fill(facet, 0.9);
    brush.polygon(0, r, -r, 0, 0, 0).fill(GEM_COLORS.outline, 0.4);
    brush.polygon(...diamond).stroke(GEM_COLORS.outline, 0.003 / GEM_SIZE[kind]);
  });
}

/** All but the gems are white, and get their colour and proportions when they are drawn. */
const SHAPES = [
  gem('small'),
  gem('big'),
  shape('oval', 0.05, (brush) => brush.oval(0, 0, 1).fill(WHITE)),
  shape('ball', 0.05, (brush) => brush.oval(0, 0, 1).gradient([0.45, WHITE], [1, 0xb4bcd0])),
  shape('pool', 0.115, (brush) => brush.oval(0, 0, 1).fill(WHITE)),
  shape('tooth', 0.03, (brush) => brush.polygon(0, -1, 1, 1, -1, 1).fill(WHITE)),
  shape('toothFace', 0.03, (brush) => brush.polygon(0, -1, 0, 1, -1, 1).fill(WHITE)),
  shape('jet', 0.06, (brush) => brush.polygon(-0.55, -1, 0.55, -1, 1, 1, -1, 1).fill(WHITE)),
  // Both fade towards their top.
  shape('shaft', 0.15, (brush) => {
    brush.polygon(-0.4, -1, 0.4, -1, 1, 1, -1, 1).gradient([0, WHITE, 0], [0.7, WHITE]);
  }),
  shape('veil', 0.08, (brush) => brush.box(-1, -1, 2, 2).gradient([0, WHITE, 0], [1, WHITE])),
  shape('bubble', 0.012, (brush) => {
    brush.oval(0, 0, 0.85).stroke(WHITE, 0.3);
    brush.oval(-0.3, -0.3, 0.28).fill(WHITE, 0.8);
  }),
] as const;

type SpriteName = (typeof SHAPES)[number]['name'];
export type SlideSheet = SpriteSheet<SpriteName | Speck>;
export type SlidePen = Pen<SpriteName>;

/** `unit` is the pixels of one world unit. */
export function paintSprites(unit: number): SlideSheet {
  const paintings = new Map<SpriteName | Speck, Painting>(SPECKS);
  for (const { name, size, paint } of SHAPES)
    paintings.set(name, figure(2, 2, Math.ceil(size * unit), paint));
  return new SpriteSheet(paintings);
}
