import { around, disc, oval, polygon } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  bone,
  eyes,
  fangs,
  fill,
  glow,
  type Layer,
  type Look,
  light,
  limbOnSkin,
  line,
  look,
  pairOfEyes,
  seamAlong,
  seamDown,
  skin,
} from '../marks';

const teethAround = (x: number, y: number, r: number, depth: number, count: number): Layer =>
  bone(
    Array.from({ length: count }, (_, i) => {
      const at = (i * 360) / count;
      const half = 130 / count;
      return polygon([around(x, y, r, at - half), around(x, y, r - depth, at), around(x, y, r, at + half)]);
    }).join(''),
  );

/** Seams that run out from the middle, one for each angle. */
const radiating = (x: number, y: number, inner: number, outer: number, angles: readonly number[]): string =>
  angles
    .map((angle, i) => {
      const [[x1, y1], [x2, y2], [x3, y3]] = [
        around(x, y, inner, angle),
        around(x, y, (inner + outer) / 2, angle + (i % 2 === 0 ? 7 : -7)),
        around(x, y, outer, angle),
      ];
      return `M${x1} ${y1}L${x2} ${y2}L${x3} ${y3}`;
    })
    .join('');

const SEVEN = [0, 52, 103, 155, 206, 257, 309];
const plane = (d: string, fillOpacity: number): Layer => ({ ...skin(d, 0.35), fillOpacity });

/** What comes through the seams: masses without limbs, made of maws and eyes. */
export const riftMasses = {
  warpspawn: look(
    skin(
      'M48 4L58 22L78 8L74 32L98 36L78 52L94 76L70 74L66 98L50 82L32 100L30 76L6 82L22 56L2 40L26 34L22 10L42 22z',
      0.38,
    ),
    seamAlong('M52 8L46 22L54 32L48 40', 2.4, 0.6),
    fill('M30 58L42 54L50 60L60 54L72 58L62 74L50 78L38 74z', '#12081a'),
    line('M30 58L38 62L44 57L50 64L57 57L63 62L72 58', 'accent', 1.6, 0.7),
    eyes(
      [
        [38, 34],
        [60, 32],
        [50, 46],
      ],
      3,
      2.4,
    ),
  ),
  voidseam_spawn: look(
    skin(pair('M58 28L82 6L74 44zM54 88L64 84L66 112z'), 0.28),
    skin(whole('M50 4C58 22 76 40 76 62C76 82 64 94 50 94'), 0.4),
    seamDown(12, 56, 2, 0.6),
    fill('M40 64Q50 60 60 64Q58 78 50 80Q42 78 40 64z', '#12081a'),
    pairOfEyes(7, 38, 2.8, 2.4),
  ),
  the_riftwound_maw: look(
    skin('M50 4L78 12L96 36L94 66L80 92L50 100L18 92L4 62L10 24z', 0.38),
    fill(whole('M50 8C58 20 66 36 66 54C66 74 58 88 50 96'), '#0e0616'),
    bone(pair('M61 24L52 32L65 36zM66 48L54 54L66 60zM65 70L53 76L61 84z')),
    seamDown(14, 92, 3, 0.7),
    eyes(
      [
        [26, 34],
        [74, 34],
        [30, 66],
        [70, 66],
      ],
      2.6,
      2.2,
    ),
  ),
  the_devouring_seam: look(
    skin('M30 4L70 6L96 30L94 70L72 96L28 94L4 68L8 28z', 0.38),
    seamAlong(radiating(50, 50, 27, 44, SEVEN), 2, 0.6),
    fill(disc(50, 50, 26), '#0c0614'),
    glow(line(disc(50, 50, 22), 'accent', 1.4, 0.5)),
    teethAround(50, 50, 26, 12, 8),
    eyes([[50, 50]], 5, 4),
  ),
  the_regard: look(
    skin('M48 2L78 8L88 30L98 52L86 70L74 94L46 98L14 86L2 60L10 34L18 10z', 0.38),
    seamAlong(radiating(50, 50, 28, 44, SEVEN), 1.6, 0.35),
    glow({
      d: 'M24 50Q50 14 76 50Q50 86 24 50z',
      fill: '#0c0614',
      stroke: 'accent',
      strokeOpacity: 0.8,
      width: 2,
    }),
    light(disc(50, 50, 13), 0.85),
    fill(disc(50, 50, 6.5), '#fff', 0.9),
    fill(oval(50, 50, 1.8, 11), '#0c0614'),
    eyes(
      [
        [26, 28],
        [74, 28],
        [24, 72],
        [76, 72],
      ],
      2.2,
      1.8,
    ),
  ),
  unworld_horror: look(
    plane('M14 14L62 4L74 52L22 64z', 1),
    plane('M44 20L94 30L82 78L36 66z', 0.85),
    plane('M20 50L68 46L76 92L30 100z', 0.7),
    seamAlong('M22 18L40 34L34 48L52 60M88 34L70 44L76 58L60 70M36 94L46 80L40 72', 2, 0.6),
    eyes(
      [
        [38, 36],
        [64, 44],
        [48, 64],
      ],
      2.8,
      2.2,
    ),
  ),
} satisfies Record<string, Look>;

// The fiends: a demon's head, horns and a maw over a torso, each greater than the last.
export const FIEND_TORSO = whole('M50 76L62 78C80 84 92 100 96 130L50 130');
const WIDE_TORSO = whole('M50 84L70 86C88 90 98 106 100 130L50 130');
const FIEND_HEAD = 'M50 16C64 16 73 26 73 42C72 58 64 72 50 82';
const sideSpikes = skin(pair('M78 94L97 80L90 108z'));
const shoulderHorns = skin(pair('M76 94C82 82 92 76 98 74C98 90 94 100 86 106z'));
const UPRIGHT_HORNS = skin(pair('M58 22C58 10 64 2 72 -2C74 10 74 22 68 32z'));

const maw = (half: string): Layer => fill(whole(half), '#12081a');
const MAW = 'M50 56C56 54 62 55 65 57C64 68 58 76 50 77';
const MAW_FANGS = fangs('M36 58L40 65L44.500 57L50 66L55.500 57L60 65L64 58', 1.4);
const diamond = (y: number, size: number, opacity = 0.7): Layer =>
  light(`M50 ${y - size}L${50 + size * 0.8} ${y}L50 ${y + size}L${50 - size * 0.8} ${y}z`, opacity);
const heavyBrow = (y: number, width: number): Layer => ({
  d: `M30 ${y - 4}Q40 ${y - 6} 48 ${y + 1}M70 ${y - 4}Q60 ${y - 6} 52 ${y + 1}`,
  stroke: '#000',
  strokeOpacity: 0.32,
  width,
});

/** The lesser fiends share a body; `arms` is what they carry at the shoulders. */
const lesser = (arms: Layer): Layer[] => [
  skin(FIEND_TORSO, 0.3),
  arms,
  UPRIGHT_HORNS,
  skin(whole(FIEND_HEAD), 0.4),
  maw(MAW),
  MAW_FANGS,
];

export const fiends = {
  chaos_swarmling: look(
    skin(whole('M50 96L60 96C70 98 75 110 76 130L50 130'), 0.3),
    { d: 'M30 106L18 94M70 106L82 94', stroke: 'skin', width: 3 },
    skin(pair('M56 46L66 30L66 52z')),
    skin(whole('M50 42C60 42 67 50 67 60C67 76 59 90 50 99'), 0.4),
    maw('M50 68C54 67 57 68 59 69C58 77 54 82 50 83'),
    fangs('M42 69L45 74L47.500 69L50 75L52.500 69L55 74L58 69', 1),
    pairOfEyes(5, 60, 2.6, 2),
  ),
  devouring_spawn: look(
    skin(whole('M50 84L62 86C76 92 86 106 88 130L50 130'), 0.3),
    { d: 'M24 104L10 90M76 104L90 90', stroke: 'skin', width: 3 },
    skin(pair('M60 32L72 14L72 40z')),
    skin(whole('M50 28C66 28 76 40 76 56C76 76 64 90 50 90'), 0.4),
    maw('M50 58C60 56 68 57 72 60C70 76 60 86 50 86'),
    fangs('M29 61L35 70L40 60L45 71L50 60L55 71L60 60L65 70L71 61', 1.6),
    seamDown(42, 56, 1.8, 0.6),
    pairOfEyes(7, 50, 2.4, 1.8),
  ),
  maw_reaver: look(
    skin(FIEND_TORSO, 0.3),
    sideSpikes,
    skin(pair('M60 26C74 24 88 14 94 -4C100 18 88 40 70 42z')),
    skin(whole('M50 18C62 18 72 26 72 40C72 56 68 74 50 84'), 0.4),
    seamDown(22, 36, 2, 0.6),
    maw('M50 56C57 54 63 55 66 57C65 70 58 80 50 80'),
    fangs('M35 58L40 66L44.500 57L50 67L55.500 57L60 66L65 58', 1.6),
    pairOfEyes(8, 44, 3.2, 2.4),
  ),
  lesser_riftfiend: look(...lesser(shoulderHorns), seamDown(22, 38, 2, 0.6), pairOfEyes(8, 46, 3, 2.3)),
  manifest_spawn: look(
    {
      opacity: 0.94,
      layers: [
        {
          ...skin(whole('M50 78L60 80C78 86 90 102 92 130L50 130')),
          stroke: 'accent',
          strokeOpacity: 0.2,
          width: 1,
        },
        sideSpikes,
        skin(pair('M60 24C66 14 78 8 86 8C84 22 78 34 70 38z')),
        skin(whole('M50 14C66 14 74 28 72 46C70 64 60 78 50 84'), 0.4),
        maw('M50 60C56 59 61 60 63 62C61 72 56 76 50 76'),
      ],
    },
    seamAlong('M62 18L54 34L58 48L46 62L40 80', 2.4, 0.6),
    pairOfEyes(8, 46, 3, 2.4),
  ),
  maw_breaker: look(
    skin(WIDE_TORSO, 0.3),
    sideSpikes,
    skin(pair('M74 36C90 32 98 44 94 58C92 66 84 68 80 62C88 60 88 48 76 50z')),
    skin(whole('M50 16C70 16 80 30 80 46C80 68 68 86 50 88'), 0.42),
    heavyBrow(40, 4),
    seamDown(20, 34, 2, 0.6),
    maw('M50 60C60 58 68 59 71 62C68 76 60 84 50 84'),
    fangs('M30 62L35 70L40 61L45 71L50 61L55 71L60 61L65 70L70 62', 1.6),
    pairOfEyes(10, 48, 3.2, 2.2),
  ),
  warp_render: look(
    ...lesser(skin(pair('M81 110L79 92L71 77L79 84L80 64L86 81L92 66L92 85L99 78L96 94L93 110z'), 0.25)),
    seamAlong('M96 60L90 72L95 80L88 96', 2.4, 0.6),
    pairOfEyes(8, 46, 3, 2.3),
  ),
  root_ravager: look(
    skin(WIDE_TORSO, 0.3),
    skin(pair('M70 90L76 70L82 94zM84 96L96 78L97 108z')),
    skin(pair('M62 24C66 8 78 -4 90 -8C90 14 84 32 72 40zM53 22L60 4L63 24z')),
    skin(whole('M50 16C68 16 78 28 78 46C78 66 66 86 50 90'), 0.42),
    heavyBrow(40, 4),
    seamDown(22, 36, 2, 0.6),
    maw('M50 60C59 58 66 59 69 62C67 76 59 84 50 84'),
    fangs('M32 62L37 70L41.500 61L45.500 71L50 61L54.500 71L58.500 61L63 70L68 62', 1.6),
    pairOfEyes(10, 48, 3.4, 2.4),
  ),
  rift_behemoth: look(
    skin(WIDE_TORSO, 0.3),
    skin(pair('M70 22C84 16 96 2 100 -14C108 16 98 44 78 48z')),
    skin(whole('M50 8C70 8 82 22 82 44C82 71 70 92 50 92'), 0.42),
    seamDown(13, 30, 2.4, 0.6),
    maw('M50 50C64 47 74 49 78 53C76 74 64 88 50 88'),
    fangs('M23 53L29 63L35 52L42 64L50 52L58 64L65 52L71 63L77 53', 1.6),
    bone('M30 76L33 66L38 82zM42 86L46 72L50 87zM50 87L54 72L58 86zM62 82L67 66L70 76z', 0.9),
    pairOfEyes(12, 38, 3, 2.2),
  ),
  the_unsealed: look(
    skin(WIDE_TORSO, 0.3),
    {
      opacity: 0.9,
      layers: [
        limbOnSkin('M26 90C22 100 30 106 24 114M74 90C78 100 70 106 76 114', 3),
        limbOnSkin(disc(24, 119, 5) + disc(76, 119, 5), 2.4),
      ],
    },
    skin(pair('M62 22C70 6 84 -2 98 -4C98 20 86 36 72 40z')),
    skin(whole('M50 14C68 14 78 28 78 46C78 68 66 88 50 90'), 0.42),
    diamond(40, 9, 0.5),
    maw('M50 62C58 60 65 61 68 63C66 76 58 84 50 84'),
    fangs('M33 64L38 71L42 63L46 72L50 63L54 72L58 63L62 71L67 64', 1.6),
    eyes(
      [
        [40, 48],
        [60, 48],
        [50, 40],
      ],
      2.8,
      2.2,
    ),
  ),
  the_devouring_warlord: look(
    skin(WIDE_TORSO, 0.3),
    skin(pair('M68 90L74 68L81 94zM84 96L97 74L98 108z')),
    skin(pair('M54 20L62 -2L66 22zM66 24C74 10 86 2 94 0C92 18 86 32 76 40z')),
    skin('M44 20L50 -8L56 20z'),
    skin(whole('M50 16C70 16 80 30 80 48C80 70 68 88 50 92'), 0.42),
    heavyBrow(42, 4.5),
    diamond(57, 5),
    maw('M50 66C60 63 67 65 70 67C67 80 59 86 50 86'),
    pairOfEyes(10, 50, 3.6, 2.6),
  ),
} satisfies Record<string, Look>;
