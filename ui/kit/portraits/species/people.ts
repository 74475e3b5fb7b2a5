/*
 * Builds the portraits of the peoples, plus one default portrait exported on its own. A head is
 * usually stored as its right half and used twice: mirrored into a full face, and unmirrored as
 * the line of light along its edge. Ears, hair and shoulders that should look tucked behind the
 * face are listed before it; muzzles, trunks, tusks and eyes come after it. Two goblin-like
 * entries go through a shared function that takes the body layers and the ear path, so a change to
 * their face alters both.
 */
import { disc, oval } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  bone,
  crease,
  eyes,
  feature,
  fill,
  type Layer,
  type Look,
  light,
  limb,
  line,
  look,
  neck,
  OUTLINE,
  PORTRAIT_HAIR,
  PORTRAIT_NOSE,
  pairOfEyes,
  rim,
  shadow,
  shoulders,
  skin,
} from '../marks';

// Heads are drawn as their right half, from the crown to the chin.
const TROB = 'M50 8C64 8 73 19 73 36C73 54 66 70 50 76';
/**
 * The crown starts as low as y 34, which leaves the space above for a small figure with its neck
 * and shoulders far down. The edge reaches x 67, and both ear shapes begin at x 64 or 65, so the
 * head drawn after them hides their roots.
 */
const LOW_GOBLIN = 'M50 34C62 34 67 43 67 54C67 68 60 80 50 82';
/**
 * The edge reaches x 84, so the face spans 68 units. That width is what lets the eyes stand 18
 * units from the centre; a narrower head would push them towards the rim.
 */
const WARRIOR = 'M50 2L62 5C77 12 84 30 84 50C84 70 78 84 68 92C62 97 56 98 50 98';
/**
 * The chin lies at y 97 and the trunk is called with a bottom of 93, so the curl ends within the
 * face. Shortening this head would let the trunk hang over the chin.
 */
const CRAFTSMAN = 'M50 4C70 4 82 20 82 46C82 72 70 90 50 97';
/**
 * Here the trunk is longer than the head: it is called with a bottom of 109 while the chin is at y
 * 99, so its curl hangs about 10 units below the face, over the shoulders.
 */
const MATRON = 'M50 4C74 4 85 22 85 48C85 76 72 94 50 99';
/**
 * The straight lines out to 82, 44 and back form a point on the side of the head. It belongs to
 * the outline itself, so the rim light follows it and no separate ear layer is needed.
 */
const KORRIBAK = 'M50 6C64 6 73 18 74 36L82 44L74 52C72 66 62 76 50 79';
/**
 * The crown is at y 16 and the hair behind it starts at y 4. Since the hair is painted first and
 * is wider, it shows as a 12 unit cap above the head and a margin beside it. Listing the face
 * earlier would bury it under the hair.
 */
const SUROK = 'M50 16C62 16 68 27 68 41C68 57 60 70 50 73';
/**
 * The ears start at x 64, close to this edge at x 66. If the head is made narrower, the ear path
 * has to move inwards as well, or a gap opens between them.
 */
const SYLVARI = 'M50 16C61 16 66 27 66 41C66 57 58 70 50 75';
/**
 * The ears are ovals centred on x 77 and x 23, right by the edge of this outline at 77, 48. The
 * head is painted over them, so roughly their outer halves remain visible.
 */
const PRIMOK = 'M50 2C58 6 62 14 70 22C76 28 76 38 77 48C80 62 72 78 50 81';
/**
 * The round ears are discs of radius 11 centred at y 16 and painted before the head, so what
 * remains of them is the part that sticks out past this curve.
 */
const URSI = 'M50 2C72 2 84 20 84 48C84 78 68 98 50 98';
const SAUN = 'M50 4C62 4 67 18 67 38C67 58 60 74 50 80';
/**
 * The outline is narrow above and heavy below: x 70 at y 32, but x 82 at y 64. The mouth and the
 * folds under it rely on that lower width.
 */
const GLUT = 'M50 8C62 8 68 18 70 32C72 44 82 50 82 64C82 80 66 88 50 88';

/** The trunk hangs from between the eyes and ends in a curl. */
const trunk = (top: number, bottom: number): string =>
  `M44 ${top}C46 ${top - 4} 54 ${top - 4} 56 ${top}C59 ${top + 14} 59 ${bottom - 16} 57 ${bottom - 6}` +
  `C56 ${bottom} 46 ${bottom + 1} 43 ${bottom - 4}C46 ${bottom - 4} 48 ${bottom - 7} 47 ${bottom - 12}C43 ${bottom - 20} 41 ${top + 14} 44 ${top}z`;

/** Gobs and grekins are cousins; only the neck, the ears and the skin tell them apart. */
const goblin = (body: readonly Layer[], ears: string): Look =>
  look(
    ...body,
    skin(pair(ears), 0.3),
    skin(whole(LOW_GOBLIN), 0.4),
    feature(
      'M49 51C53 57 63 59 68 67C71 73 70 79 67 83C66 77 63 74 58 74C51 75 45 72 45 67C45 62 48 58 49 51z',
      0.2,
      0.5,
    ),
    rim(LOW_GOBLIN, 0.2, 1.3),
    pairOfEyes(6, 53, 3.6, 2.1),
  );

/**
 * This has to come after the muzzle in `ursi`, which spans y 54 to 85 and would otherwise cover
 * it.
 */
const BEAR_NOSE = fill(oval(50, 64, 6.5, 4.5), PORTRAIT_NOSE);

/**
 * Most lists end with the eyes; `disciple_alaaga` has none and ends with a lit diamond on the
 * brow. The nostrils of `glut` are turned by -14 and 14 degrees about their own centres, so they
 * tilt without moving and stay mirror images. Its necklace spreads the result of `line` to add a
 * dash pattern. `mudgin` is lopsided on purpose of its path, not mirrored, and its accent line
 * repeats the first two curves of the head, so both must be edited together.
 */
export const people = {
  trob: look(
    skin(shoulders(88, 87, 14), 0.32),
    neck(70, 92, 18),
    skin(pair('M70 34C80 31 90 26 96 18C96 36 86 52 69 57z'), 0.3),
    skin(whole(TROB), 0.4),
    crease('M32 38Q50 26 68 38', 4, 0.25),
    rim(TROB, 0.2, 1.4),
    bone(pair('M57 67C66 69 74 60 76 43C82 58 76 76 62 76z')),
    pairOfEyes(8, 41, 4.2, 2.2),
  ),
  gob: goblin(
    [skin(shoulders(56, 98, 6), 0.32), neck(76, 104, 9)],
    'M64 50C71 42 82 37 94 33C93 41 90 46 84 49L90 53C83 61 74 66 65 65z',
  ),
  dizozuv_warrior: look(
    skin(shoulders(100, 82, 24), 0.3),
    skin(pair('M78 50C86 50 92 54 96 60C92 66 86 69 78 68z'), 0.25),
    skin(whole(WARRIOR), 0.42),
    rim(WARRIOR, 0.18, 1.4),
    crease('M22 48Q36 40 50 50Q64 40 78 48', 4.5, 0.28),
    skin(whole('M50 12L55 44L59 74L50 78'), 0.4),
    skin(whole('M50 1C54 5 56 11 56 18L50 18'), 0.3),
    bone(pair('M60 88C68 88 74 80 73 68C82 78 80 94 66 97z')),
    pairOfEyes(18, 56, 3.2, 2.1),
  ),
  dizozuv_craftsman: look(
    skin(shoulders(100, 84, 24), 0.3),
    skin(pair('M66 44C78 34 97 36 100 54C101 72 88 86 74 86C68 80 66 60 66 44z'), 0.22),
    skin(whole(CRAFTSMAN), 0.42),
    rim(CRAFTSMAN, 0.18, 1.4),
    feature(trunk(50, 93), 0.18, 0.6),
    bone(pair('M61 84C67 84 71 79 69 72C75 77 74 88 66 91z')),
    pairOfEyes(16, 56, 3.2, 2.1),
  ),
  dizozuv_matron: look(
    skin(shoulders(100, 86, 24), 0.3),
    skin(pair('M66 40C80 28 99 32 100 54C101 76 88 92 72 90C68 82 66 60 66 40z'), 0.22),
    skin(whole(MATRON), 0.42),
    rim(MATRON, 0.18, 1.4),
    feature(trunk(46, 109), 0.16, 0.6),
    pairOfEyes(16, 56, 3.2, 2.1),
  ),
  korribak: look(
    skin(shoulders(88, 87, 14), 0.32),
    neck(70, 92, 18),
    skin(whole(KORRIBAK), 0.4),
    rim(KORRIBAK, 0.18, 1.4),
    feature(whole('M50 14L57 26L50 40'), 0.18, 0.5),
    crease('M29 34L45 41M71 34L55 41', 3.8, 0.3),
    feature(
      pair('M63 62C70 66 72 80 68 92C66 100 68 104 71 106C62 107 60 98 61 88C62 76 60 70 57 66z'),
      0.18,
      0.5,
    ),
    feature(
      pair('M56 62C63 68 63 82 61 96C60 105 61 109 64 112C55 112 53 102 54 90C55 78 54 70 51 66z'),
      0.18,
      0.5,
    ),
    feature(whole('M50 58C55 62 56 74 55 90C54 104 53 112 50 117'), 0.18, 0.5),
    pairOfEyes(9, 43, 3.2, 2.1),
  ),
  surok: look(
    neck(64, 90, 13),
    skin(shoulders(68, 80, 9), 0.32),
    fill(whole('M50 4C68 4 75 18 74 42L50 42'), PORTRAIT_HAIR),
    fill(
      pair(
        'M62 14C74 20 76 36 73 50C70 62 80 72 78 88C76 100 82 108 78 120C68 116 68 104 69 94C70 80 62 72 64 56z',
      ),
      PORTRAIT_HAIR,
    ),
    skin(whole(SUROK), 0.4),
    rim(SUROK, 0.2, 1.3),
    pairOfEyes(7, 42, 3, 2.2),
  ),
  sylvari: look(
    skin(shoulders(64, 84, 9), 0.32),
    skin(pair('M64 36C70 32 76 28 80 21C82 34 76 48 64 54z'), 0.3),
    neck(66, 92, 12),
    skin(whole(SYLVARI), 0.42),
    rim(SYLVARI, 0.2, 1.3),
    fill('M50 24L53 27L50 30L47 27z', 'accent', 0.85),
    pairOfEyes(8, 43, 3.2, 2),
  ),
  primok: look(
    skin(shoulders(96, 90, 22), 0.3),
    neck(72, 96, 22),
    skin(oval(23, 45, 5.5, 7.5) + oval(77, 45, 5.5, 7.5)),
    skin(whole(PRIMOK), 0.4),
    rim(PRIMOK, 0.16, 1.4),
    crease('M29 34Q38 28 47 34M53 34Q62 28 71 34', 4.5, 0.32),
    crease('M46 54L44 59M54 54L56 59', 1.3, 0.18),
    crease('M34 69Q50 62 66 69', 1.6, 0.26),
    pairOfEyes(7, 39, 2.9, 1.9),
  ),
  ursi: look(
    skin(shoulders(100, 82, 24), 0.3),
    skin(disc(28, 16, 11) + disc(72, 16, 11), 0.3),
    skin(whole(URSI), 0.42),
    rim(URSI, 0.16, 1.4),
    feature(whole('M50 54C62 54 67 62 67 70C67 80 58 85 50 85'), 0.14, 0.6),
    BEAR_NOSE,
    crease('M50 69L50 75M44 78Q50 81 56 78', 1.2, 0.22),
    light('M50 32L54 36.500L50 41L46 36.500z', 0.85),
    pairOfEyes(11, 50, 3.2, 2.1),
  ),
  phiffin: look(
    neck(80, 106, 8),
    skin(shoulders(44, 100, 5), 0.3),
    limb('M44 44C42 34 36 24 40 13M56 44C58 34 64 24 60 13', 2),
    skin(disc(40, 13, 2.5) + disc(60, 13, 2.5)),
    skin(whole('M50 44C64 42 78 50 78 64C78 78 64 86 50 86'), 0.4),
    skin(disc(34, 46, 10) + disc(66, 46, 10), 0.35),
    crease('M29 68Q50 82 71 68', 2, 0.25),
    pairOfEyes(16, 46, 4, 4),
  ),
  saun: look(
    neck(70, 104, 11),
    skin(shoulders(52, 96, 7), 0.32),
    skin(whole(SAUN), 0.42),
    rim(SAUN, 0.18, 1.3),
    pairOfEyes(7, 40, 3.4, 2.6),
  ),
  hronga: look(
    neck(70, 98, 16),
    skin(shoulders(72, 92, 10), 0.3),
    skin(disc(33, 22, 6.5) + disc(67, 22, 6.5), 0.3),
    skin(whole('M50 8C66 8 74 20 74 40C74 62 64 78 50 78'), 0.42),
    feature(whole('M50 46C59 46 63 52 63 60C63 68 57 72 50 72'), 0.12, 0.6),
    fill(oval(50, 52, 4, 3), PORTRAIT_NOSE),
    crease('M40 58L24 55M40 62L25 65M60 58L76 55M60 62L75 65', 1, 0.2),
    pairOfEyes(9, 40, 3, 2.4),
  ),
  nythox: look(
    neck(64, 104, 9),
    skin(shoulders(84, 96, 8), 0.3),
    skin('M13 102L17 88L23 99zM77 99L83 88L87 102z'),
    limb('M44 28C38 22 34 14 28 14M56 28C62 22 66 14 72 14', 1.8),
    skin(whole('M50 22L59 22L67 36L65 54L56 72L50 72'), 0.4),
    skin(pair('M55 68C62 68 64 76 55 83C57 78 56 74 51 72z')),
    eyes(
      [
        [43, 42],
        [57, 42],
        [46, 50],
        [54, 50],
        [50, 57],
      ],
      2.2,
      1.7,
    ),
  ),
  disciple_alaaga: look(
    neck(74, 100, 18),
    skin(shoulders(92, 94, 12), 0.35),
    skin(pair('M74 100C82 92 96 96 98 110C99 118 96 124 90 124C80 122 74 112 74 100z'), 0.25),
    skin('M50 8L62 12L70 28L68 52L60 74L50 82L38 74L30 50L33 22z', 0.42),
    crease('M60 16L56 28L62 36', 1, 0.2),
    crease('M38 60L44 66L42 74', 1, 0.16),
    light('M50 34L54 39L50 44L46 39z', 0.7),
  ),
  orc: look(
    neck(64, 96, 20),
    skin(shoulders(88, 88, 14), 0.32),
    skin(pair('M70 34C76 34 82 32 86 30C84 42 78 50 70 52z'), 0.3),
    skin(whole('M50 8C66 8 73 18 73 32L74 56L66 70L50 72'), 0.4),
    crease('M31 36Q50 28 69 36', 4, 0.28),
    bone('M34 71L37 64L40 71L43 64L46 71L49 64L52 71L55 64L58 71L61 64L64 71z'),
    pairOfEyes(9, 40, 3, 2),
  ),
  grekin: goblin([neck(76, 104, 9), skin(shoulders(56, 98, 6), 0.32)], 'M65 50L79 43L66 64z'),
  glut: look(
    skin(shoulders(100, 84, 26), 0.3),
    skin(whole(GLUT), 0.42),
    rim(GLUT, 0.18, 1.4),
    { layers: [shadow(oval(44, 56, 2.8, 1.3), 0.3)], transform: 'rotate(-14 44 56)' },
    { layers: [shadow(oval(56, 56, 2.8, 1.3), 0.3)], transform: 'rotate(14 56 56)' },
    crease('M34 66Q50 73 66 66', 2.2, 0.28),
    crease('M30 75Q50 84 70 75', 2, 0.2),
    crease('M36 83Q50 89 64 83', 2, 0.14),
    crease('M30 40Q37 36 44 41M56 41Q63 36 70 40', 3, 0.3),
    { ...line('M26 108Q50 122 74 108', OUTLINE, 2.4, 0.45), dash: '3.2 2.2' },
    { d: disc(50, 117, 5), fill: OUTLINE, fillOpacity: 0.35, stroke: OUTLINE, strokeOpacity: 0.6, width: 1 },
    pairOfEyes(12, 47, 3.2, 1.8),
  ),
  mudgin: look(
    skin('M46 76L56 78C68 88 75 106 76 130L26 130C27 106 32 88 46 76z', 0.3),
    skin('M48 27C64 26 77 38 78 54C79 70 66 82 50 82C34 83 22 72 22 56C21 40 32 28 48 27z', 0.42),
    { ...line('M48 27C64 26 77 38 78 54C79 70 66 82 50 82', 'accent', 1.3, 0.18), reach: 0.93 },
    skin(disc(35, 31, 4.5) + disc(62, 27, 3.2) + disc(71, 41, 2.6)),
    shadow(disc(40, 42, 1.6) + disc(63, 64, 1.4) + disc(33, 60, 1.2), 0.13),
    crease(disc(68, 56, 3.6), 1.2, 0.18),
    crease('M34 70C42 66 48 74 56 70C60 68 64 69 67 72', 2.2, 0.28),
    bone('M53 71L59 70L57 78z'),
    eyes([[49, 52]], 7.5, 5.5),
  ),
} satisfies Record<string, Look>;

/**
 * The edge reaches x 70 at y 36, and the ear ovals are centred at x 71 and 29 behind it. The six
 * eyes stand 9 units either side of the centre in rows at y 26, 36 and 46, so the head must stay
 * wide enough over that whole stretch.
 */
const DEFAULT_HEAD = 'M50 4C64 4 70 18 70 36C70 54 62 70 50 80';

/** The sephir, and everybody who has no look of their own. */
export const sephir: Look = look(
  skin(shoulders(72, 90, 7), 0.35),
  neck(76, 92, 14),
  skin(oval(29, 43, 4.5, 6.5) + oval(71, 43, 4.5, 6.5)),
  skin(whole(DEFAULT_HEAD), 0.45),
  rim(DEFAULT_HEAD, 0.22, 1.4),
  eyes([
    [41, 26],
    [59, 26],
    [41, 36],
    [59, 36],
    [41, 46],
    [59, 46],
  ]),
);
