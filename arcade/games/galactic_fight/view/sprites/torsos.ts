/*
 * Turns the proportions of a fighter's rig into the list of shapes that make up its torso.
 * `torsoShapes` scales the rig to design units, builds the trunk and perhaps a belly, and appends
 * the outfit drawn for that feature. Outfits know only the half width and half length, with y
 * downward and the front at positive x. The list is in painting order, so whatever comes later
 * covers what came before.
 */
import { BODY_RIGS, type FightFeature } from '../../tables/bodies';
import { flat, line, oval, type Shape, solid } from './shapes';

/**
 * Torsos are designed in hundredths of the body's height around the point halfway between hip and
 * shoulder, and stay within `TORSO_EXTENT` of it.
 */
export const TORSO_UNITS = 100;
/**
 * Together with `TORSO_UNITS` this sets the size of the sprite: 2 * 32 / 100 is 0.64 of the body's
 * height. A larger extent makes every torso sprite larger.
 */
export const TORSO_EXTENT = 32;

/** `w` is half the torso's width and `l` half its length. */
type Outfit = (w: number, l: number) => readonly Shape[];

/**
 * The strap runs from l - 5 to l - 1.4, and the buckle sits on its middle line at l - 3.2, towards
 * the front.
 */
function belt(w: number, l: number, ink: 'leather' | 'accent' | 'metal'): Shape[] {
  return [solid(ink, `M${-w} ${l - 5}H${w}v3.6H${-w}Z`), solid('gold', oval(w / 3, l - 3.2, 1.9))];
}

/**
 * Hangs from l - 2 to a point at l + 10. Its upper edge lies under the belt, so it has to come
 * before the belt in an outfit.
 */
function loincloth(w: number, l: number): Shape {
  return solid(
    'cloth',
    `M${-w} ${l - 2}H${w}l1 7l${-w / 2 - 1} -1l${-w / 2} 6l${-w / 2} -6l${-w / 2 - 1} 1Z`,
  );
}

function strap(w: number, l: number): Shape {
  return line('leather', 3.4, `M${-w + 1} ${-l + 1}L${w - 2} ${l - 6}`);
}

const OUTFITS: Readonly<Record<FightFeature, Outfit>> = {
  sephir: (w, l) => [
    solid('shade', `M${-w} ${l - 2}H${w}l2 9L0 ${l + 3}L${-w - 4} ${l + 11}Z`),
    line('accent', 1.3, `M${-w + 2} ${-l + 3}L2 0L${w} ${-l + 3}M2 0V${l - 5}`),
    ...belt(w, l, 'accent'),
  ],
  ears: (w, l) => [
    loincloth(w, l),
    strap(w, l),
    ...belt(w, l, 'leather'),
    solid('leather', oval(-w - 1, l - 1, 3.2, 4)),
  ],
  // The light patch is shifted forward by as much as it is narrowed, so it ends at the front edge:
  // with w = 15 it spans -9 to 15.
  tusks: (w, l) => [
    flat('light', oval(3, 3, w - 3, l - 6)),
    loincloth(w, l),
    ...belt(w, l, 'leather'),
    solid('cloth', `M${-w - 6} ${-l + 7}l2 -5l-3 -3l5 -1l1 -5l5 3L2 ${-l - 2}L-4 ${-l + 8}l-3 -2l-3 4Z`),
  ],
  tendrils: (w, l) => [
    solid('shade', `M${-w} ${l - 2}H${w}l1 11l-5 -4l-4 8l-4 -8l-6 5Z`),
    line('accent', 1.1, `M${-w + 2} -3L1 0L${w - 1} -3M${-w + 2} 2L1 5L${w - 1} 2`),
    ...belt(w, l, 'metal'),
  ],
  jaw: (w, l) => [
    loincloth(w, l),
    strap(w, l),
    ...belt(w, l, 'leather'),
    solid('bone', `M${-w - 3} ${-l + 1}l-6 -7l9 3Z`),
    solid('metal', `M${-w - 6} ${-l + 7}q-1 -12 11 -10l1 7Z`),
  ],
  crest: (w, l) => [
    solid('skin', `M${-w + 2} ${l - 3}q-15 5 -16 -13q-5 5 -3 12q4 10 19 6Z`),
    flat('light', oval(3.4, -3, w - 4, l - 6)),
    line('accent', 1.4, `M${-w + 1} -7l4 2M${-w + 1} -2l4 2M${-w + 1.6} 3l4 2`),
    ...belt(w, l, 'leather'),
  ],
  horn: (w, l) => [
    loincloth(w, l),
    solid('light', `M-4 -6H${w}l-1 5H-3ZM-3 1H${w - 1}l-1 5H-2Z`),
    ...belt(w, l, 'metal'),
    solid('bone', `M${-w - 2} ${-l}l-8 -8l12 3ZM${-w - 3} ${-l + 8}l-10 -2l9 -5Z`),
    solid('accent', `M${-w - 5} ${-l + 10}q-2 -16 12 -14l1 10Z`),
  ],
  // Drawn in fixed coordinates, ignoring `w` and `l`, so a change to this body's rig does not move
  // its outfit.
  glut: () => [
    flat('light', oval(8, 2, 13)),
    line('shade', 1.1, 'M0 -6Q9 -2 19 -6M10 6q1.4 1.6 3 0'),
    solid('accent', 'M-18.6 8Q2 17 22.6 8L19.6 13.4Q2 22 -15.6 13.4Z'),
  ],
  mudgin: (w, l) => [
    flat('light', oval(2.6, 4, w - 3.4, l - 3)),
    flat('shade', oval(-5, 3, 1.6) + oval(-3.6, 8.4, 1.1)),
    line('accent', 1.8, `M${-w + 1} ${l}Q0 ${l + 3.4} ${w - 1} ${l}`),
  ],
};

/** The trunk, wider at the shoulders than at the hips, with its belly and what the fighter wears. */
export function torsoShapes(feature: FightFeature): Shape[] {
  const { torsoW, shoulder, hip, belly } = BODY_RIGS[feature];
  // For example, a `torsoW` of 0.3 with shoulder at 0.8 and hip at 0.5 gives w = 15 and l = 15,
  // and a chest 19.5 to each side.
  const w = (TORSO_UNITS * torsoW) / 2;
  const l = (TORSO_UNITS * (shoulder - hip)) / 2;
  const chest = 1.3 * w;
  // The trunk rises 6 units above the shoulder line, and its lower edge sags to l + 4 in the
  // middle, which fills the gap between the hips.
  const trunk = `M${-w} ${l}Q${-w} 2 ${-chest} ${-l + 4}Q${-chest} ${-l - 6} 0 ${-l - 6}Q${chest} ${-l - 6} ${chest} ${-l + 4}Q${w} 2 ${w} ${l}Q0 ${l + 8} ${-w} ${l}Z`;
  // `belly` is a radius, so unlike `torsoW` it is not halved.
  const paunch = TORSO_UNITS * belly;
  // A belly narrower than the trunk would only add a ring to it.
  const bulge = paunch > w ? [solid('skin', oval(2, 0, paunch, 0.92 * paunch))] : [];
  return [solid('skin', trunk), ...bulge, ...OUTFITS[feature](w, l)];
}
