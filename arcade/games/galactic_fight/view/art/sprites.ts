import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { TAU } from '../../../../frame/maths';
import { ARCADE_PALETTE, cssColor, mixColor } from '../../../../frame/palette';
import { BODY_RIGS, type FightFeature } from '../../tables/bodies';
import { FIGHT_ROSTER, type FighterSpec } from '../../tables/fighters';
import { HEAD_EXTENT, HEAD_PAINTERS, HEAD_RADIUS } from './heads';
import { BLACK, OUTLINE_COLOR, paintShapes, type Shape } from './shapes';
import { TORSO_EXTENT, TORSO_UNITS, torsoShapes } from './torsos';

export type BodyPart = 'head' | 'torso';
type PartSprite = `${FightFeature}.${BodyPart}${'' | '.flash'}`;
type Prop = 'limb' | 'fist' | 'foot' | 'ring' | 'parryArc' | 'guardArc' | 'crate' | 'bracedCrate' | 'padlock';
export type FightSprites = SpriteSheet<Speck | Prop | PartSprite>;

/** The thickness of a fighter's outline, as a share of its height. */
export const OUTLINE = 0.014;
/** The share of its sprite that a ring's diameter, a limb's thickness or a crate's side takes. */
export const PROP_FILL = 0.8;

/** The side of a body part's square sprite, as a share of the body's height. */
export function partSize(feature: FightFeature, part: BodyPart): number {
  return part === 'head'
    ? (2 * HEAD_EXTENT * BODY_RIGS[feature].headR) / HEAD_RADIUS
    : (2 * TORSO_EXTENT) / TORSO_UNITS;
}

/** A square sprite painted around its centre, in coordinates that run from -`extent` to `extent`. */
function centred(side: number, extent: number, paint: Painting['paint']): Painting {
  const size = Math.ceil(side);
  return {
    w: size,
    h: size,
    paint(on) {
      on.translate(size / 2, size / 2);
      on.scale(size / (2 * extent), size / (2 * extent));
      on.lineCap = 'round';
      on.lineJoin = 'round';
      paint(on);
    },
  };
}

/** A body part, and its white silhouette for the flash of a hit. */
function partPaintings(spec: FighterSpec, part: BodyPart, bodyHeight: number): [PartSprite, Painting][] {
  const { feature } = spec;
  const size = partSize(feature, part);
  const side = size * bodyHeight * spec.scale;
  const extent = part === 'head' ? HEAD_EXTENT : TORSO_EXTENT;
  const shapes: readonly Shape[] = part === 'head' ? HEAD_PAINTERS[feature] : torsoShapes(feature);
  const paint: Painting['paint'] = (on) => paintShapes(on, shapes, spec, (OUTLINE * 2 * extent) / size);
  const silhouette: Painting['paint'] = (on) => {
    paint(on);
    on.globalCompositeOperation = 'source-atop';
    on.fillStyle = '#fff';
    on.fillRect(-extent, -extent, 2 * extent, 2 * extent);
  };
  return [
    [`${feature}.${part}`, centred(side, extent, paint)],
    [`${feature}.${part}.flash`, centred(side, extent, silhouette)],
  ];
}

/** Props are designed from -10 to 10. */
const PROP_EXTENT = 10;
const PROP_RADIUS = PROP_EXTENT * PROP_FILL;
const GUARD_SPAN = 0.42 * Math.PI;

function stroke(on: CanvasRenderingContext2D, path: string, color: number, width: number, alpha = 1): void {
  on.strokeStyle = cssColor(color, alpha);
  on.lineWidth = width;
  on.stroke(new Path2D(path));
}

/** White with a dark outline and creases, so that a tint colours it. */
function tintable(outline: string, creases: string): Painting['paint'] {
  return (on) => {
    stroke(on, outline, OUTLINE_COLOR, 3);
    on.fillStyle = '#fff';
    on.fill(new Path2D(outline));
    stroke(on, creases, BLACK, 1.1, 0.45);
  };
}

function arc(halfSpan: number, width: number): Painting['paint'] {
  return (on) => {
    on.strokeStyle = '#fff';
    on.lineWidth = width;
    on.beginPath();
    on.arc(0, 0, PROP_RADIUS, -halfSpan, halfSpan);
    on.stroke();
  };
}

const CRATE = 'M-8 -8H8V8H-8Z';

function paintCrate(on: CanvasRenderingContext2D): void {
  const { gold } = ARCADE_PALETTE;
  on.fillStyle = cssColor(mixColor(gold, BLACK, 0.35));
  on.fill(new Path2D(CRATE));
  stroke(on, 'M-4 -8V8M0 -8V8M4 -8V8', BLACK, 0.4, 0.4);
  stroke(on, 'M-6.4 7L7 -6.4', BLACK, 2.6, 0.3);
  stroke(on, 'M-7 7L7 -7M-7 -7H7V7H-7Z', mixColor(gold, BLACK, 0.18), 2);
  stroke(on, CRATE, gold, 0.8);
  stroke(on, 'M-6.6 -6.6h0.1M6.6 -6.6h0.1M-6.6 6.6h0.1M6.6 6.6h0.1', BLACK, 0.9, 0.6);
}

function paintBracedCrate(on: CanvasRenderingContext2D): void {
  const { panel2, border2, blue, textBright } = ARCADE_PALETTE;
  on.fillStyle = cssColor(panel2);
  on.fill(new Path2D(CRATE));
  stroke(on, 'M-7 -7L7 7M7 -7L-7 7', border2, 1.4);
  stroke(on, 'M-8 -3.2H8M-8 3.2H8', blue, 1.8);
  stroke(on, CRATE, blue, 0.9);
  stroke(on, 'M-5.6 -3.2h0.1M0 -3.2h0.1M5.6 -3.2h0.1M-5.6 3.2h0.1M0 3.2h0.1M5.6 3.2h0.1', textBright, 0.8);
}

function paintPadlock(on: CanvasRenderingContext2D): void {
  stroke(on, 'M-4 -1V-4a4 4 0 0 1 8 0V-1', 0xffffff, 2);
  on.fillStyle = '#fff';
  on.fill(new Path2D('M-5 -1H5q1.6 0 1.6 1.6V7.4q0 1.6 -1.6 1.6H-5q-1.6 0 -1.6 -1.6V0.6q0 -1.6 1.6 -1.6Z'));
  stroke(on, 'M0 2.6V5.4', BLACK, 1.8, 0.7);
}

/** Clear edges above and below keep a slanted limb smooth where the renderer does not antialias. */
function paintLimb(on: CanvasRenderingContext2D): void {
  on.fillStyle = '#fff';
  on.fillRect(-PROP_EXTENT, -PROP_RADIUS, 2 * PROP_EXTENT, 2 * PROP_RADIUS);
}

const FIST = 'M-7 -3Q-6 -8 1 -8Q8 -8 8 -2V3Q8 8 1 8Q-7 8 -7 3Z';
const FOOT = 'M-7 -7H0L1 -2Q8 -1 8 4H-8Z';

/** Each prop with its side as a share of the body's height. */
const PROPS: readonly (readonly [Prop, number, Painting['paint']])[] = [
  ['limb', 0.14, paintLimb],
  ['fist', 0.28, tintable(FIST, 'M3.6 -3.4H8M3.6 0.6H8M-2 3.6H4.6')],
  ['foot', 0.26, tintable(FOOT, 'M-8 2.4H8')],
  ['ring', 1.4, arc(TAU / 2, 0.3)],
  ['parryArc', 0.9, arc(GUARD_SPAN, 1.2)],
  ['guardArc', 0.9, arc(GUARD_SPAN, 0.8)],
  ['crate', 0.6, paintCrate],
  ['bracedCrate', 0.6, paintBracedCrate],
  ['padlock', 0.5, paintPadlock],
];

/** Everything that moves, painted for fighters of scale 1 that are `bodyHeight` pixels tall. */
export function paintSprites(bodyHeight: number): FightSprites {
  const paintings = new Map<Speck | Prop | PartSprite, Painting>(SPECKS);
  for (const [name, side, paint] of PROPS)
    paintings.set(name, centred(side * bodyHeight, PROP_EXTENT, paint));
  for (const part of ['head', 'torso'] as const) {
    for (const spec of FIGHT_ROSTER) {
      for (const [name, painting] of partPaintings(spec, part, bodyHeight)) paintings.set(name, painting);
    }
  }
  return new SpriteSheet(paintings);
}
