/*
 * Draws ships as lists of layers from back to front, with the eyes at the end so that nothing
 * covers them. Hulls, weapons and engine lights that several ships share are built once at the
 * top; a plain ship and its rift-touched counterpart combine the same parts with different marks.
 * Some parts are finished marks, some are arrays to be spread into a list, and some are bare path
 * strings that still need a paint.
 */
import { around, box, disc, oval } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  crease,
  eyes,
  fill,
  type Group,
  glow,
  type Layer,
  type Look,
  light,
  line,
  look,
  pairOfEyes,
  rivets,
  seamAlong,
  seamDown,
  shadow,
  skin,
  turned,
} from '../marks';

/** Ships from above, nose up; the eyes are their cockpit lights. */
const engine = (y: number, rx: number, ry: number, ...across: readonly number[]): Group =>
  light((across.length > 0 ? across : [50]).map((x) => oval(x, y, rx, ry)).join(''), 0.85);

/** Where the rift has touched a hull. */
const riftRing = (x: number, y: number, r = 5): Layer => line(disc(x, y, r), 'accent', 1.4, 0.35);

/**
 * A bare path string, which each user wraps in `skin`. The stern lies at y 82, so engine lights
 * centred at 84 overlap it.
 */
const DART = whole('M50 6C58 20 64 40 62 60L58 82L50 82');
/**
 * `wing` is the left wing alone and unpainted, so that a ship can choose its counterpart:
 * `corsair_interceptor` mirrors it, while `chaos_corsair` appends a right wing with a notch
 * between x 74 and 82.
 */
const INTERCEPTOR = {
  prongs: skin(pair('M53 26L56 2L59 28z'), 0.28),
  wing: 'M42 40L4 66L10 78L42 70z',
  hull: skin(whole('M50 12C58 22 62 40 61 62L57 84L50 84'), 0.42),
};
/**
 * Spread this after the guns, since the hull has to cover their inner ends. The second shape is a
 * plate on the bow and must stay on top of the first.
 */
const GUNSHIP = [skin(whole('M50 16L68 16L82 50L68 88L50 88'), 0.42), skin(whole('M50 18L62 34L50 34'), 0.3)];
/**
 * Each row gives one barrel per side, from x 4 to 30 and from 70 to 96, mirrored about x 50. Rows
 * 38, 52 and 66 make six barrels in a single path. Near y 50 the hull spans x 18 to 82, so about
 * 14 units stick out on either side.
 */
const guns = (...rows: readonly number[]): Layer =>
  skin(rows.map((y) => box(4, y, 26, 4, 1) + box(70, y, 26, 4, 1)).join(''), 0.28);
/**
 * Written out in full instead of mirrored, because the two sides differ: the left plate starts at
 * y 46 and the right one at 56.
 */
const FRIGATE = [
  skin('M34 2L37 2L38 26L33 26zM64 8L67 8L68 28L63 28z', 0.28),
  skin('M40 16L62 18L80 34L86 58L74 84L46 90L20 76L16 36z', 0.42),
  skin('M20 52L34 46L38 62L24 70zM66 62L80 56L76 74L64 78z', 0.28),
];
const FRIGATE_ENGINES = engine(90, 6, 3, 38, 62);
/**
 * Goes before the hull, which starts at y 30 and so hides the lance's lower end at 36.
 */
const LANCE = skin(whole('M50 2L53 36L50 36'), 0.28);
const LANCER_HULL = skin(whole('M50 30C57 34 60 46 59 62L55 82L50 82'), 0.42);
/**
 * Sits at x 50, the default when no positions are given. It suits a stern at y 82, which
 * `sigil_lance` keeps in its own hull too.
 */
const LANCER_ENGINE = engine(84, 5, 2.6);
/**
 * Keeps just the spots, [42, 44] and [58, 44]; the radii given here are dropped. Each user adds a
 * third eye at [50, 56] and sets the size anew, 3.6 or 3.4 wide.
 */
const TUSKERS = pairOfEyes(8, 44, 3.6, 2.6).eyes;

export const craft = {
  void_drone: look(
    skin(pair('M58 44L84 72L80 80L58 74z'), 0.3),
    skin(DART, 0.42),
    crease('M50 50L50 78M40 60L60 60', 1.6, 0.26),
    engine(84, 6, 3.4),
    eyes([[50, 42]], 5, 3.4),
  ),
  corsair_interceptor: look(
    INTERCEPTOR.prongs,
    skin(pair(INTERCEPTOR.wing), 0.3),
    INTERCEPTOR.hull,
    crease('M50 54L50 80', 1.6, 0.26),
    engine(86, 6, 3),
    eyes([[50, 44]], 4.6, 3),
  ),
  raider_gunship: look(
    guns(38, 52, 66),
    ...GUNSHIP,
    crease('M26 62L74 62', 1.6, 0.26),
    rivets([34, 74], [66, 74]),
    engine(89, 6, 3, 38, 62),
    pairOfEyes(10, 46, 4, 2.6),
  ),
  marauder_frigate: look(
    ...FRIGATE,
    rivets([26, 34], [74, 40], [50, 80]),
    crease('M56 22L52 34L60 40L56 48', 1.6, 0.3),
    FRIGATE_ENGINES,
    eyes([...TUSKERS, [50, 56]], 3.6, 2.6),
  ),
  corsair_lancer: look(
    LANCE,
    light(disc(50, 4, 2.4)),
    skin(pair('M58 52L82 64L80 74L57 72z'), 0.3),
    LANCER_HULL,
    LANCER_ENGINE,
    eyes([[50, 42]], 3.8, 2.8),
  ),
  claimjumper_skiff: look(
    skin(pair('M64 50L88 70L82 80L62 74z'), 0.3),
    skin(whole('M50 30L66 36L68 56L58 84L50 86'), 0.42),
    skin(disc(50, 20, 16), 0.42),
    crease(
      Array.from({ length: 8 }, (_, i) => {
        // Eight spokes, 45 degrees apart, run from radius 6 to 14. That leaves 2 units free around
        // the hub light of radius 4 and 2 inside the rim at 16.
        const [[x1, y1], [x2, y2]] = [around(50, 20, 6, i * 45), around(50, 20, 14, i * 45)];
        return `M${x1} ${y1}L${x2} ${y2}`;
      }).join(''),
      1.8,
      0.4,
    ),
    light(disc(50, 20, 4)),
    engine(87, 6, 3),
    pairOfEyes(8, 52, 3.4, 2.4),
  ),
  wreckring_battery: look(
    ...[-12, 12].map((lean) => {
      // Leans of -12 and 12 put the barrels at x 36.8 and 63.2, equally far from the centre.
      const x = 50 + lean * 1.1;
      // Barrel and muzzle light turn together about y 34, a point that the block drawn next
      // covers, so the muzzles swing outwards while the feet stay hidden.
      return turned(lean, x, 34, skin(box(x - 4, 4, 8, 34, 2), 0.3), light(oval(x, 5, 3.6, 2.2)));
    }),
    skin(box(30, 26, 40, 34, 6), 0.42),
    skin('M18 54L34 44L54 50L76 46L90 62L84 84L62 92L32 90L12 76z', 0.4),
    shadow(oval(32, 68, 7, 5) + oval(70, 74, 5, 4), 0.28),
    crease('M54 54L50 66L58 74L54 86', 1.6, 0.3),
    eyes([[50, 42]], 3.6, 2.6),
  ),
  riftling: look(
    skin('M40 48L12 66L18 80L42 72zM60 40L90 74L84 82L59 74z', 0.3),
    skin(DART, 0.42),
    seamAlong('M50 50L48 62L52 70L50 80', 2, 0.6),
    light(oval(50, 84, 5, 3), 0.8),
    eyes([[50, 40]], 4.4, 3),
  ),
  chaos_corsair: look(
    INTERCEPTOR.prongs,
    skin(`${INTERCEPTOR.wing}M58 40L74 50L74 58L82 56L96 66L90 78L58 70z`, 0.3),
    INTERCEPTOR.hull,
    seamAlong('M50 52L47 62L53 70L50 80', 2, 0.6),
    riftRing(74, 66),
    engine(86, 6, 3),
    eyes([[50, 44]], 4.4, 3),
  ),
  warp_lance: look(
    LANCE,
    seamDown(6, 32, 1.4, 0.6),
    light(disc(50, 4, 3.4)),
    skin(pair('M58 48L86 56L74 62L84 76L57 70z'), 0.3),
    LANCER_HULL,
    LANCER_ENGINE,
    light('M47 86L53 86L50 122z', 0.5),
    eyes([[50, 42]], 3.6, 2.8),
  ),
  riven_gunship: look(
    guns(40, 54, 68),
    ...GUNSHIP,
    riftRing(34, 70),
    riftRing(66, 62, 6),
    seamAlong('M50 36L46 50L54 62L48 74L50 86', 2, 0.6),
    engine(89, 6, 3, 38, 62),
    pairOfEyes(10, 44, 3.6, 2.4),
  ),
  the_riven_dreadnought: look(
    ...FRIGATE,
    riftRing(30, 38),
    riftRing(70, 46, 6),
    seamAlong('M54 20L48 34L56 48L46 66L52 86', 2.4, 0.6),
    FRIGATE_ENGINES,
    eyes([...TUSKERS, [50, 56]], 3.4, 2.6),
  ),
  void_swarmling: look(
    skin(pair('M57 50L78 64L74 72L56 66z'), 0.3),
    skin(whole('M50 30C57 38 60 46 60 52C60 62 55 70 50 74'), 0.42),
    seamDown(54, 72, 1.6, 0.6),
    light(oval(50, 76, 4.4, 2.6), 0.8),
    eyes([[50, 48]], 3.4, 2.4),
  ),
  sigil_lance: look(
    skin(whole('M50 18L51.500 18L52 36L50 36')),
    glow(fill('M50 2L57 11L50 20L43 11z', 'accent', 0.6), fill(disc(50, 11, 2), '#eaf4ff')),
    skin(pair('M58 56L78 66L76 74L57 72z'), 0.3),
    skin(whole('M50 32C57 36 60 48 59 62L55 82L50 82'), 0.42),
    LANCER_ENGINE,
    eyes([[50, 44]], 3.4, 2.6),
  ),
  the_dreadhulk: look(
    skin('M30 4L33 4L34 30L29 30zM67 4L70 4L71 30L66 30z', 0.28),
    skin(pair('M70 44L98 48L98 78L70 84z'), 0.3),
    skin(whole('M50 10L60 14L70 34L80 42L80 80L68 88L64 100L50 102'), 0.42),
    crease('M28 72L72 72M38 26L62 26', 1.8, 0.28),
    crease('M5 58L18 57M5 68L18 69M95 58L82 57M95 68L82 69', 2.4, 0.45),
    engine(101, 5, 3, 36, 50, 64),
    eyes(
      [
        [42, 48],
        [58, 48],
        [50, 58],
      ],
      3.2,
      2.4,
    ),
  ),
} satisfies Record<string, Look>;
