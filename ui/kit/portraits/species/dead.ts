/*
 * Builds the portraits of the undead as lists of drawing layers. Path strings become layers
 * through the helpers from marks, and `look` gathers the layers into one portrait. The bony pieces
 * are made once as constants and shared between entries, while bodies and props are written in
 * place. The lists run from back to front: torso, props, skull, sockets, then eyes, so moving a
 * layer changes what it covers.
 */
import { around, box, disc, oval } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  crease,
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
  type Mark,
  neck,
  pairOfEyes,
  shadow,
  shoulders,
  skin,
} from '../marks';
import { FIEND_TORSO } from './rifts';

/**
 * Entries whose eye holes do not fit `sockets` use this colour directly. In `hive_husk` the holes
 * sit at y 40 and 38, and `sockets` takes a single y for both sides.
 */
const SOCKET = '#0a0a06';
/**
 * This is a bare path, not a layer, so each entry still wraps it in `skin` with its own strength.
 */
const TORSO = shoulders(76, 92, 9);

/**
 * The right half begins and ends on x 50, so its mirror image meets it without a gap. Its edge
 * reaches x 68, which puts the other side at x 32.
 */
const SKULL = skin(whole('M50 12C62 12 68 22 68 36C68 48 63 54 61 62C60 74 57 82 50 82'), 0.42);
const NECK = neck(78, 98, 10);
const CHEEKS = crease('M36 52Q42 58 42 68M64 52Q58 58 58 68', 2.3, 0.24);
const NOSE = shadow('M50 48L53.500 57L46.500 57z', 0.35);
/**
 * The zigzag is symmetric by hand: x 43 and x 57 both sit at y 72. It runs from x 41 to 59, just
 * inside the jaw, so a narrower `SKULL` would need a narrower grin.
 */
const GRIN = fangs('M41 68L43 72L45 67L47.500 73L50 67L52.500 73L55 67L57 72L59 68', 1);
/**
 * Both holes share one path, placed `aside` units either side of the centre line at x 50. With
 * `aside` 8 they land at x 42 and 58. Keep `aside` larger than `r`, or the two discs run into each
 * other.
 */
const sockets = (aside: number, y: number, r: number): Mark =>
  fill(disc(50 - aside, y, r) + disc(50 + aside, y, r), SOCKET);

/** The marks that a risen skull wears, all of them. */
const skull = (aside: number, y: number, r: number): Layer[] => [
  NECK,
  SKULL,
  sockets(aside, y, r),
  CHEEKS,
  NOSE,
  GRIN,
];

/**
 * A barer skull without nose or grin. Its holes are fixed at 8 and 42, so the entries that spread
 * it pass the same two numbers to `pairOfEyes`; change them together or the eyes leave their
 * sockets.
 */
const LOST_SOUL = [NECK, SKULL, sockets(8, 42, 4), CHEEKS];

/**
 * The dash pattern draws 2 units and then skips `gap`, so the default gives "2 3" and a gap of 2
 * gives tighter, even stitches.
 */
const stitches = (d: string, gap = 3): Mark => ({
  d,
  stroke: '#000',
  strokeOpacity: 0.4,
  width: 1.6,
  dash: `2 ${gap}`,
});

/**
 * Chain and links are grouped so that one opacity covers both. The result is a single layer and
 * goes into a list without spreading, unlike `skull`, which returns several.
 */
const chains = (d: string, links: string): Layer => ({
  opacity: 0.9,
  layers: [limbOnSkin(d, 3), limbOnSkin(links, 2.4)],
});

/**
 * Eyes close each list, because skin or sockets placed after them would cover them. Where
 * `sockets` or `skull` is used, its first two numbers are repeated in `pairOfEyes`. `satisfies`
 * checks that the values are looks and still keeps the exact key names in the type.
 */
export const dead = {
  restless_dead: look(
    skin(TORSO, 0.3),
    skin('M85 56L87.500 56L88 130L84.500 130zM78 46L86 38L94 46L90 58L82 58z', 0.28),
    ...skull(8, 40, 4.5),
    pairOfEyes(8, 40, 2.2, 1.8),
  ),
  ashen_king: look(
    skin(FIEND_TORSO, 0.3),
    skin(pair('M74 92L92 74L94 104z'), 0.28),
    ...skull(8, 44, 5),
    skin(whole('M50 4L55 18L64 6L70 26L50 30'), 0.4),
    light(disc(50, 22, 2.6)),
    light(disc(39, 22, 1.8) + disc(61, 22, 1.8)),
    pairOfEyes(8, 44, 2.8, 2.2),
  ),
  chained_horror: look(
    skin(shoulders(84, 90, 12), 0.3),
    chains(
      'M14 108C36 116 60 112 90 98M18 126C40 120 66 124 88 116',
      disc(38, 113, 4.4) + disc(64, 121, 4.4),
    ),
    skin('M84 92L94 62L98 96L90 108z', 0.28),
    neck(78, 96, 12),
    skin(whole('M50 14C68 14 74 34 72 54C70 72 62 84 50 84'), 0.42),
    skin('M28 62L72 62L71 74L29 74z', 0.35),
    fill(disc(43, 52, 3.6) + disc(57, 52, 3.6), '#0a0806'),
    pairOfEyes(7, 52, 2.2, 1.8),
  ),
  hive_husk: look(
    skin(shoulders(68, 94, 8), 0.3),
    neck(74, 100, 12),
    skin('M48 4C62 2 70 18 68 38C70 56 62 78 52 82C40 80 32 62 33 42C30 22 36 6 48 4z', 0.42),
    fill(oval(51, 64, 6, 9), '#0e0a08'),
    fill(disc(44, 40, 4.5) + disc(58, 38, 4.5), SOCKET),
    eyes(
      [
        [44, 40],
        [58, 38],
      ],
      1.8,
      1.6,
    ),
  ),
  spore_shambler: look(
    skin(TORSO, 0.3),
    NECK,
    SKULL,
    skin('M39 8L41 8L42 18L39 18zM59 2L62 2L61 15L58 15zM78 84L81 84L82 98L78 98z'),
    fill('M28 9Q40 -6 52 9zM49 4Q60 -9 73 4zM67 86Q79 70 93 86z', 'accent', 0.55),
    sockets(7, 42, 3.6),
    line('M36 26C40 32 36 36 38 44M62 58C58 64 62 68 58 74', 'accent', 1.4, 0.5),
    crease('M43 70Q50 66 57 70', 2, 0.3),
    pairOfEyes(7, 42, 2, 1.8),
  ),
  shackled_dead: look(
    skin(TORSO, 0.3),
    {
      opacity: 0.9,
      layers: [
        line('M20 108C38 122 62 122 80 108', 'accent', 2.6, 0.7),
        line(disc(30, 116, 4) + disc(70, 116, 4), 'accent', 2, 0.7),
      ],
    },
    ...LOST_SOUL,
    fill(box(34, 66, 32, 7, 2), 'accent', 0.6),
    pairOfEyes(8, 42, 2, 1.8),
  ),
  interred_cured: look(
    skin(TORSO, 0.3),
    glow({
      d: box(38, 104, 24, 16, 2),
      fill: 'accent',
      fillOpacity: 0.4,
      stroke: 'accent',
      strokeOpacity: 0.6,
      width: 1,
    }),
    crease('M42 109L58 109M42 115L54 115', 1.4, 0.5),
    ...skull(8, 40, 4.5),
    pairOfEyes(8, 40, 2.2, 1.8),
  ),
  turned_colonist: look(
    skin(TORSO, 0.3),
    skin('M84 62L87.500 62L88 130L84 130zM76 52L96 52L96 64L76 64z', 0.28),
    light(disc(40, 112, 4.5), 0.8),
    ...LOST_SOUL,
    GRIN,
    pairOfEyes(8, 42, 2, 1.8),
  ),
  hollow_marcher: look(
    skin(TORSO, 0.3),
    NECK,
    SKULL,
    sockets(7, 42, 4),
    GRIN,
    skin(whole('M50 0L52.500 10C66 12 73 22 72 38L66 36L50 33'), 0.42),
    crease('M29 36Q50 30 71 36', 2.6, 0.3),
    skin('M48 34L52 34L52.500 58L50 61L47.500 58z', 0.35),
    skin(disc(84, 104, 14), 0.35),
    skin(disc(84, 104, 4.5), 0.35),
    pairOfEyes(7, 42, 2, 1.8),
  ),
  spire_thrall: look(
    skin(TORSO, 0.3),
    crease('M30 100Q50 112 70 100', 2, 0.24),
    line('M70 94C78 98 82 104 82 110', 'accent', 1.2, 0.5),
    light(disc(82, 112, 3)),
    NECK,
    skin(whole('M50 8C68 8 76 22 74 40C72 58 64 76 50 80'), 0.42),
    crease('M32 38Q50 30 68 38', 4, 0.3),
    fill(disc(43, 46, 4) + disc(57, 46, 4), SOCKET),
    crease('M42 66L58 66', 2, 0.3),
    pairOfEyes(7, 46, 2.2, 1.8),
  ),
  hollow_legion: look(
    skin(shoulders(84, 92, 10), 0.3),
    skin(pair('M70 100C80 90 94 96 96 110L88 118C78 116 72 110 70 100z'), 0.25),
    skin('M88 20L90.500 20L91 130L87.500 130zM88 22L64 26L70 36L64 48L88 46z', 0.28),
    NECK,
    skin(whole('M50 12C66 12 72 24 70 42L66 70L56 82L50 82'), 0.42),
    skin(whole('M50 -2C54 2 55 12 54 24L50 26'), 0.35),
    crease('M31 40L69 40', 4.5, 0.4),
    skin('M47.500 30L52.500 30L52 62L48 62z', 0.35),
    pairOfEyes(7, 40, 2.4, 1.8),
  ),
  stitched_thrall: look(
    skin(shoulders(84, 90, 11), 0.3),
    stitches('M26 104L60 128M74 102L44 130'),
    neck(76, 96, 14),
    skin('M46 10C62 8 74 22 72 42C74 58 64 78 52 82C38 82 28 66 29 48C26 28 32 12 46 10z', 0.42),
    stitches('M50 14L49 34L52 56L51 78'),
    stitches('M56 30L70 32L70 54L58 52z'),
    stitches('M40 68L62 66', 2),
    eyes([[43, 42]], 3.4, 2.6),
    eyes([[58, 44]], 2.4, 2),
  ),
  graftbeast: look(
    skin(FIEND_TORSO, 0.3),
    skin(disc(80, 98, 9), 0.3),
    crease(
      Array.from({ length: 6 }, (_, i) => {
        // Six spokes at steps of 60 degrees fill the circle, so another count needs another step.
        // Their length of 8 stops one unit short of the disc of radius 9 beneath them.
        const [x, y] = around(80, 98, 8, i * 60);
        return `M80 98L${x} ${y}`;
      }).join(''),
      1.8,
      0.35,
    ),
    skin('M12 98L30 92L34 108L16 114z', 0.3),
    shadow(disc(16, 101, 1.4) + disc(28, 96, 1.4) + disc(30, 106, 1.4) + disc(19, 110, 1.4), 0.4),
    line('M44 92C44 102 50 106 52 112', 'accent', 1.4, 0.5),
    fill(box(47, 112, 10, 8, 1.5), 'accent', 0.55),
    skin('M46 12L64 14L74 32L70 56L60 78L44 82L32 66L28 40L32 22z', 0.42),
    stitches('M34 24L52 30L72 26M50 30L48 54L54 80'),
    fill(disc(43, 44, 3.6) + disc(57, 46, 3.2), '#0a0806'),
    eyes(
      [
        [43, 44],
        [57, 46],
      ],
      2,
      1.8,
    ),
  ),
} satisfies Record<string, Look>;
