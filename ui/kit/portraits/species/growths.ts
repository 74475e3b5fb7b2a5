/*
 * Builds the portraits of plant creatures from the same kind of layer lists. Foliage comes from
 * discs, wrinkles are replaced by faint vein lines, and a flower head is made by turning one petal
 * around a shared centre. Skin shapes are laid down first, leaves and veins over them, and the
 * eyes go on last so that nothing hides them.
 */
import { around, disc, oval, polygon } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  bone,
  crease,
  eyes,
  fill,
  glow,
  type Layer,
  type Look,
  limb,
  limbOnSkin,
  line,
  look,
  neck,
  orb,
  pairOfEyes,
  shoulders,
  skin,
  turned,
} from '../marks';

/** Plant folk wear balls of leaves, and veins where others have wrinkles. */
const leaves = (...balls: readonly (readonly [x: number, y: number, r: number])[]): Layer[] =>
  balls.map(([x, y, r]) => skin(disc(x, y, r)));
/**
 * Width and strength are fixed here so that veins stay fainter than the brows, which call `crease`
 * directly with widths of 3 and more.
 */
const veins = (d: string): Layer => crease(d, 1.4, 0.17);

/**
 * Petals, mouth and teeth of `toothed_bloom` are placed from this centre. The eyes repeat y 44 as
 * a plain number, and the stem and the petal height are plain numbers too, so moving the flower
 * means changing those as well.
 */
const FLOWER = { x: 50, y: 44 };
/**
 * The upright petal spans y 0 to 40, ending 4 units above the centre, and is then turned about
 * that centre. It is passed straight to `map`, which also supplies an index; a second parameter
 * added here would silently receive it.
 */
const petal = (degrees: number): Layer =>
  turned(degrees, FLOWER.x, FLOWER.y, skin(oval(FLOWER.x, 20, 13, 20), 0.32));

/**
 * This outline already covers both sides, for example x 73 and x 27 at y 56, so it must not go
 * through `whole`. It is drawn with `limb` like the hanging vines, at 5 against their 4, which
 * makes the head look woven from the same growth.
 */
const STRANGLED = 'M50 30C66 28 74 42 73 56C72 72 62 82 50 82C38 82 28 72 27 56C26 42 34 28 50 30z';

/**
 * In `toothed_bloom` the petals stand at 0, 60 and 120 degrees to either side, leaving the place
 * at 180 free for the stem. The dark mouth has radius 16 and covers the petals' inner ends. Eight
 * teeth stand on its rim, 45 degrees apart: the second has its base at 32 and 58 degrees and its
 * tip at 45, with radius 8.5. `wood_fetch` has one eye at x 59, and its mirror place at x 41 holds
 * a dark hollow instead.
 */
export const growths = {
  bower_sentinel: look(
    skin(shoulders(80, 90, 9), 0.3),
    ...leaves([20, 100, 10], [35, 93, 9], [65, 93, 9], [80, 100, 10]),
    skin(whole('M50 14C62 22 70 36 68 52C66 68 58 80 50 86'), 0.42),
    ...leaves([38, 18, 10], [62, 18, 10], [50, 10, 11]),
    veins('M50 28L50 82M50 52L38 60M50 52L62 60M50 64L41 71M50 64L59 71'),
    crease('M34 37Q42 33 47 39M66 37Q58 33 53 39', 3, 0.28),
    pairOfEyes(7, 44, 3.4, 2.2),
  ),
  bramble_knight: look(
    skin('M84 40L86 40L87 130L83 130zM86 58L95 50L87 66zM83 78L74 70L83 86zM85 26L90 42L80 42z', 0.28),
    skin(shoulders(80, 88, 10), 0.3),
    skin(pair('M70 96L80 78L82 102z'), 0.28),
    skin(whole('M50 12L62 18L67 34L66 60L57 80L50 84'), 0.42),
    ...leaves([41, 12, 7], [59, 12, 7], [50, 7, 8]),
    crease('M36 32L64 32', 3.4, 0.3),
    crease('M50 44L50 78', 1.4, 0.2),
    pairOfEyes(6, 38, 3, 1.8),
  ),
  hedge_colossus: look(
    skin(shoulders(100, 86, 24), 0.3),
    ...leaves([10, 100, 14], [28, 92, 13], [72, 92, 13], [90, 100, 14]),
    skin(whole('M50 2C74 2 88 22 88 50C88 76 74 94 50 94'), 0.42),
    ...leaves([30, 10, 12], [70, 10, 12], [50, 6, 14]),
    veins('M50 22L50 90M50 66L32 78M50 66L68 78M24 30L34 40M76 30L66 40'),
    crease('M24 44Q38 36 48 45M76 44Q62 36 52 45', 4.5, 0.3),
    pairOfEyes(14, 52, 3.6, 2.6),
  ),
  winnowing_effigy: look(
    skin(shoulders(72, 92, 8), 0.3),
    neck(72, 96, 12),
    skin(disc(38, 14, 6) + disc(62, 14, 6) + disc(50, 8, 7), 0.3),
    skin(whole('M50 12C62 12 68 24 68 42C68 60 62 74 50 78'), 0.42),
    crease('M50 18L50 74', 1.4, 0.22),
    crease('M33 38L29 46M67 38L71 46M29 40L34 45M71 40L66 45', 1.4, 0.26),
    pairOfEyes(8, 42, 3.2, 2.6),
  ),
  toothed_bloom: look(
    skin(whole('M50 70L53 70L54 130L50 130')),
    skin(
      'M53 112C62 98 76 96 88 100C82 112 68 118 53 118zM47 106C38 92 24 90 12 94C18 106 32 112 47 112z',
      0.25,
    ),
    ...[0, 60, -60, 120, -120].map(petal),
    fill(disc(FLOWER.x, FLOWER.y, 16), '#1a0a12'),
    bone(
      Array.from({ length: 8 }, (_, i) =>
        polygon([
          around(FLOWER.x, FLOWER.y, 16, i * 45 - 13),
          around(FLOWER.x, FLOWER.y, 8.5, i * 45),
          around(FLOWER.x, FLOWER.y, 16, i * 45 + 13),
        ]),
      ).join(''),
    ),
    pairOfEyes(5, 44, 2.6, 2.4),
  ),
  wood_fetch: look(
    skin(shoulders(76, 90, 9), 0.3),
    neck(72, 94, 14),
    skin('M36 6L46 12L54 4L64 10L70 30L68 58L58 80L48 84L36 72L30 46L32 20z', 0.42),
    crease(
      'M44 14C40 28 42 44 40 66M56 10C60 24 62 30 62 50C62 62 58 70 56 78M50 48C48 60 52 68 50 80',
      1.3,
      0.18,
    ),
    crease(oval(47, 62, 3, 4.4), 1.4, 0.24),
    fill(oval(41, 37, 5.4, 6.4), '#0a0806'),
    fill(disc(41, 38, 1.4), 'accent', 0.4),
    eyes([[59, 37]], 3.4, 2.6),
  ),
  swiftway_strangler: look(
    limb('M14 0C10 24 24 40 16 62C12 78 20 88 16 104', 4),
    limb('M32 0C26 16 38 26 30 44C24 60 34 84 28 118', 4),
    limb('M52 0C46 12 56 20 50 30C46 60 54 90 48 126', 4),
    limb('M70 0C76 18 64 28 70 46C78 66 66 88 72 116', 4),
    limb('M88 0C92 26 78 42 86 64C90 80 80 88 86 106', 4),
    limb(STRANGLED, 5),
    fill(oval(16, 64, 4, 6) + oval(30, 92, 4, 6) + oval(70, 96, 4, 6) + oval(86, 62, 4, 6), 'accent', 0.55),
    pairOfEyes(6, 54, 3.2, 2.8),
  ),
  blightroot_shambler: look(
    skin(shoulders(92, 88, 16), 0.3),
    limbOnSkin('M20 98C8 106 20 114 10 128M80 98C92 106 80 114 90 128', 4),
    skin('M50 8C70 6 82 22 82 44C82 66 70 88 48 88C28 88 16 68 18 44C20 22 34 8 50 8z', 0.42),
    crease(disc(34, 26, 6) + disc(68, 66, 5), 2, 0.26),
    crease('M56 10L60 22L54 30L58 36', 1.6, 0.26),
    crease('M34 72Q50 62 64 70', 2.4, 0.3),
    eyes(
      [
        [40, 46],
        [62, 44],
      ],
      3.2,
      2.4,
    ),
  ),
  the_mire_bloom: look(
    skin(whole('M50 70L53 70L55 130L50 130')),
    line('M52 108C64 104 70 116 84 110M48 114C36 110 30 122 16 116', 'accent', 2, 0.4),
    skin(pair('M54 72C70 74 88 60 92 36C78 38 62 48 54 72z'), 0.4),
    skin(whole('M50 4C72 10 82 30 74 52C68 66 60 72 50 74'), 0.42),
    glow(...orb(50, 50, 16, 9), line('M40 40L60 60M60 40L40 60M50 34L50 66M34 50L66 50', 'accent', 1.4, 0.7)),
    pairOfEyes(6, 50, 2.6, 2.2),
  ),
} satisfies Record<string, Look>;
