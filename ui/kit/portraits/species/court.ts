/*
 * Builds the looks of the fae court from shared torsos, collars, a neck and a head, which are made
 * once and placed into the layer lists of several courtiers. The position in a list decides what
 * covers what: torso and neck come before the head, masks and brows after it, and the eyes last.
 * Colours are named by role, so one head can serve courtiers with different palettes.
 */
import { box, disc, oval } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  crease,
  fill,
  glow,
  type Layer,
  type Look,
  light,
  line,
  look,
  type Mark,
  neck,
  type OwnPaint,
  orb,
  pairOfEyes,
  shoulders,
  skin,
} from '../marks';

/** The fae court: slender heads over collars, with faces painted in light. */
const COURTIER_TORSO = skin(shoulders(60, 92, 7), 0.32);
const NOBLE_TORSO = skin(shoulders(66, 94, 8), 0.32);
/**
 * Reaches from y 70 to 98, so it runs up behind a chin at 74 and down over a neckline at 92 or 94.
 * The overlap leaves no gap, provided that it comes after the torso and before the head.
 */
const NECK = neck(70, 98, 11);
/**
 * Only the right half is written, from the crown at y 16 to the chin at 74. Both ends must stay on
 * x 50, where the mirrored half joins.
 */
const HEAD = skin(whole('M50 16C62 16 67 28 67 42C67 58 59 70 50 74'), 0.42);

/**
 * The inner edge starts at x 52 and the neck ends at x 55.5, so the collar goes before NECK to
 * have that edge covered.
 */
const POINTED_COLLAR = skin(pair('M52 96L62 88L84 66L82 100L58 110z'), 0.25);
const COLLAR = skin(pair('M52 94C62 90 72 86 76 78C80 92 74 104 54 108z'), 0.25);
const brow = (d: string, width = 2.6): Mark => line(d, 'accent', width, 0.5);
/**
 * Belongs after the head and before the eyes, which it would otherwise tint.
 */
const mask = (d: string, fillOpacity = 0.32): Mark => ({
  d,
  fill: 'accent',
  fillOpacity,
  stroke: 'accent',
  strokeOpacity: 0.52,
  width: 1,
});
const MOUTH = crease('M45 62Q50 64 55 62', 1.6, 0.28);
const crown = (d: string): Layer => skin(whole(d), 0.35);

/**
 * The gradient runs from y 1, the foot of the painted shape, to y 0, so the flame is orange below
 * and yellow at its tip.
 */
const FLAME: OwnPaint = {
  id: 'host',
  line: [0, 1, 0, 0],
  stops: [
    [0, '#e8571a'],
    [1, '#ffcf47'],
  ],
};

/**
 * `the_hollow_host` is written as an object because `look` takes layers only and has no place for
 * a gradient of its own. Its flame is the layer that uses it, through the paint `own`.
 */
export const court = {
  briar_courtier: look(
    COURTIER_TORSO,
    POINTED_COLLAR,
    NECK,
    skin(pair('M60 24C64 16 72 12 78 4C80 18 74 28 66 34z'), 0.25),
    skin(whole('M50 16C60 16 66 28 66 42C66 56 58 68 50 74'), 0.42),
    brow('M35 38Q42 31 47 36M65 38Q58 31 53 36', 3),
    glow(line('M41 58Q50 66 59 58', 'accent', 1.8, 0.4)),
    pairOfEyes(7, 42, 3, 2.2),
  ),
  thistle_dandy: look(
    COURTIER_TORSO,
    COLLAR,
    NECK,
    HEAD,
    skin(box(49, 4, 2, 14)),
    fill(oval(50, 4, 4, 6), 'accent', 0.5),
    brow('M35 37Q42 32 47 36M53 36Q60 31 66 35C72 38 76 34 75 29'),
    pairOfEyes(7, 42, 2.8, 2),
  ),
  court_herald_fae: look(
    COURTIER_TORSO,
    skin(whole('M50 100L62 100L60 124L50 130'), 0.3),
    light('M50 106L55 112L50 118L45 112z', 0.8),
    skin('M72 104C84 96 90 84 90 70L98 62L100 82C98 98 88 110 76 112z', 0.3),
    NECK,
    skin(whole('M50 2L53 18L50 20')),
    HEAD,
    brow('M35 37Q42 32 47 36M65 37Q58 32 53 36'),
    pairOfEyes(7, 42, 2.8, 2),
  ),
  masque_dancer: look(
    skin(shoulders(56, 92, 7), 0.32),
    line(
      'M30 36C16 50 26 66 12 82C8 92 16 100 10 112M70 36C84 50 74 66 88 82C92 92 84 100 90 112',
      'accent',
      2.2,
      0.5,
    ),
    NECK,
    HEAD,
    mask('M50 36C56 31 66 31 74 34C70 44 62 48 54 46Q50 42 46 46C38 48 30 44 26 34C34 31 44 31 50 36z', 0.35),
    pairOfEyes(7, 40, 2.6, 2),
  ),
  pale_marquess: look(
    NOBLE_TORSO,
    skin(pair('M51 98C62 92 82 88 92 74C98 94 84 110 54 112z'), 0.25),
    NECK,
    HEAD,
    crown('M50 4L53 12L58 7L61 20L50 18'),
    mask('M33 37Q50 33 67 37L66 46Q50 42 34 46z', 0.3),
    MOUTH,
    pairOfEyes(7, 41, 2.6, 1.9),
  ),
  veiled_chamberlain: look(
    skin(shoulders(68, 92, 8), 0.32),
    skin('M86 28L88.500 28L89 130L85.500 130z', 0.28),
    glow(...orb(87, 22, 7, 4.5)),
    NECK,
    skin(whole('M50 12C66 12 74 28 73 46C72 62 62 76 50 80'), 0.42),
    crease(
      'M28 34Q50 24 72 34M27 58Q50 50 73 58M32 68Q50 62 68 68M42 14Q36 44 42 78M58 14Q64 44 58 78',
      1.6,
      0.14,
    ),
    light(oval(50, 48, 18, 6), 0.35),
    pairOfEyes(7, 48, 2.2, 1.8),
  ),
  the_hollow_host: {
    own: FLAME,
    layers: [
      skin(shoulders(68, 92, 8), 0.32),
      POINTED_COLLAR,
      NECK,
      skin(whole('M50 12C64 12 70 26 69 42C68 60 60 72 50 78'), 0.42),
      crease('M38 18L42 28L36 34M62 20L60 30L66 38M34 54L40 60M64 56L60 66', 1.3, 0.24),
      glow(
        fill(
          'M50 24C52 32 62 38 62 50C62 62 56 70 50 70C44 70 38 62 38 52C38 46 41 44 42 38C45 40 46 42 47 43C49 36 48 30 50 24z',
          'own',
        ),
      ),
      pairOfEyes(7, 42, 3.2, 2.6),
    ],
  },
  the_masque_arbiter: look(
    NOBLE_TORSO,
    COLLAR,
    skin('M86 68L88.500 68L89 130L85 130zM80 60L87 70L94 60L90 56L84 56z', 0.28),
    light(disc(87, 54, 4)),
    NECK,
    HEAD,
    crown('M50 -1L53 10L61 1L62 12L69 8L65 22L50 19'),
    mask('M50 37C58 31 68 31 72 35C70 45 62 48 55 46L50 50L45 46C38 48 30 45 28 35C32 31 42 31 50 37z', 0.35),
    MOUTH,
    pairOfEyes(7, 41, 2.8, 2.1),
  ),
} satisfies Record<string, Look>;
