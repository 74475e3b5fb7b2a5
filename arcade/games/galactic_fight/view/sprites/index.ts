import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { WHITE } from '../../../../frame/palette';
import { BODY_RIGS, type FightFeature } from '../../tables/bodies';
import { FIGHT_ROSTER, type FighterSpec } from '../../tables/fighters';
import { HEAD_EXTENT, HEAD_PAINTERS, HEAD_RADIUS } from './heads';
import { PROP_EXTENT, PROPS, type Prop } from './props';
import { paintShapes } from './shapes';
import { TORSO_EXTENT, TORSO_UNITS, torsoShapes } from './torsos';

export type BodyPart = 'head' | 'torso';
export type SpriteName = Prop | `${FightFeature}.${BodyPart}${'' | '.flash'}`;
export type FightSprites = SpriteSheet<SpriteName | Speck>;
export type FightPen = Pen<SpriteName>;

/** The thickness of a fighter's outline, as a share of its height. */
export const OUTLINE = 0.014;

/** The side of a body part's square sprite, as a share of the body's height. */
export function partSize(feature: FightFeature, part: BodyPart): number {
  return part === 'head'
    ? (2 * HEAD_EXTENT * BODY_RIGS[feature].headR) / HEAD_RADIUS
    : (2 * TORSO_EXTENT) / TORSO_UNITS;
}

/** The design, from -`extent` to `extent`, fills whole pixels: a stamp stretches the entire sprite. */
function squareFigure(pixels: number, extent: number, paint: (brush: Brush) => void): Painting {
  return figure(2 * extent, 2 * extent, Math.ceil(pixels) / (2 * extent), paint);
}

/** A body part, and its white silhouette for the flash of a hit. */
function partPaintings(spec: FighterSpec, part: BodyPart, bodyHeight: number): [SpriteName, Painting][] {
  const { feature } = spec;
  const size = partSize(feature, part);
  const pixels = size * bodyHeight * spec.scale;
  const extent = part === 'head' ? HEAD_EXTENT : TORSO_EXTENT;
  const shapes = part === 'head' ? HEAD_PAINTERS[feature] : torsoShapes(feature);
  const paint = (brush: Brush) => paintShapes(brush, shapes, spec, (OUTLINE * 2 * extent) / size);
  const silhouette = (brush: Brush) => {
    paint(brush);
    brush.context.globalCompositeOperation = 'source-atop';
    brush.box(-extent, -extent, 2 * extent, 2 * extent).fill(WHITE);
  };
  return [
    [`${feature}.${part}`, squareFigure(pixels, extent, paint)],
    [`${feature}.${part}.flash`, squareFigure(pixels, extent, silhouette)],
  ];
}

/** Everything that moves, painted for fighters of scale 1 that are `bodyHeight` pixels tall. */
export function paintSprites(bodyHeight: number): FightSprites {
  const paintings = new Map<SpriteName | Speck, Painting>(SPECKS);
  for (const [name, size, paint] of PROPS) {
    paintings.set(name, squareFigure(size * bodyHeight, PROP_EXTENT, paint));
  }
  for (const part of ['head', 'torso'] as const) {
    for (const spec of FIGHT_ROSTER) {
      for (const [name, painting] of partPaintings(spec, part, bodyHeight)) paintings.set(name, painting);
    }
  }
  return new SpriteSheet(paintings);
}
