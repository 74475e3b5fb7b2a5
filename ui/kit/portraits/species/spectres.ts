import { disc, oval } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  eyes,
  fill,
  type Group,
  glow,
  type Layer,
  type Look,
  light,
  limb,
  line,
  look,
  type Mark,
  orb,
  pairOfEyes,
  rim,
  skin,
} from '../marks';

/** A body one can see through. Its eyes stay outside, at full strength. */
const spectre = (opacity: number, ...layers: readonly Layer[]): Group => ({ layers, glow: true, opacity });

/** Ghosts are edged in their own light, not in gold. */
const ghost = (d: string): Mark => ({ d, fill: 'skin', stroke: 'accent', strokeOpacity: 0.4, width: 1 });
const hollow = (d: string, opacity = 1): Mark => fill(d, '#0e0a14', opacity);
const FACE = whole('M50 18C62 20 67 32 66 46C64 62 57 70 50 73');

const CRESTS = skin(
  'M50 18L50 -8C58 0 60 10 58 20zM38 22C30 12 30 0 36 -6C42 4 46 12 46 20zM62 22C70 12 70 0 64 -6C58 4 54 12 54 20z',
);
const BELL = 'M50 10C70 10 80 30 78 54C77 70 84 78 80 90C70 84 60 90 50 90';
const tentacles = (d: string): Mark => limb(d, 3);

export const spectres = {
  seamsinger: look(
    spectre(
      0.82,
      CRESTS,
      tentacles(
        'M34 86C28 98 38 106 30 118M44 88C42 102 50 110 44 122M56 88C58 102 50 110 56 122M66 86C72 98 62 106 70 116',
      ),
      skin(whole(BELL), 0.4),
      rim(BELL, 0.25, 1.4),
      line('M23 62Q50 72 77 62M22 70Q50 80 78 70', 'accent', 1.8, 0.45),
    ),
    eyes(
      [
        [50, 26],
        [50, 38],
        [50, 50],
      ],
      3,
      3,
    ),
    pairOfEyes(10, 42, 2.2, 2.2),
  ),
  haze_terror: look(
    spectre(
      0.9,
      ghost(pair('M70 44C84 30 96 34 99 46C92 50 96 60 90 66C84 62 78 66 72 64z')),
      ghost(whole('M50 8C70 8 80 26 78 50C78 76 84 96 80 118Q72 106 66 118Q58 108 50 120')),
    ),
    eyes(
      [
        [40, 40],
        [60, 40],
        [50, 52],
      ],
      3.4,
      2.6,
    ),
    fill('M38 64C44 60 56 60 62 64C62 78 56 86 50 86C44 86 38 78 38 64z', '#120c18'),
  ),
  the_worn_hollow: look(
    spectre(0.88, ghost(whole('M50 4C70 8 78 28 76 50C78 66 92 80 96 130L50 130')), hollow(FACE)),
    pairOfEyes(6, 40, 3, 2.2),
  ),
  spire_echo: look(
    spectre(
      0.72,
      ghost(
        'M50 6C72 8 82 26 80 50C80 78 86 98 82 122L74 108L66 124L58 106L48 122L40 108L32 126L26 106L16 118C20 92 16 72 20 48C22 24 32 6 50 6z',
      ),
      fill(oval(46, 42, 6, 8), '#0e1622', 0.5),
      fill(oval(64, 68, 5, 8), '#0e1622', 0.42),
      fill(oval(36, 76, 6, 9), '#0e1622', 0.35),
    ),
    eyes(
      [
        [40, 32],
        [60, 38],
        [50, 56],
        [34, 50],
        [66, 54],
      ],
      2.4,
      2,
    ),
  ),
  void_song_echo: look(
    spectre(
      0.82,
      CRESTS,
      tentacles('M36 84C28 98 40 108 32 120M50 88C46 100 56 110 50 124M64 84C72 98 60 108 68 120'),
      skin(whole('M50 10C68 10 76 28 76 48C76 62 70 68 74 84C66 80 58 88 50 88'), 0.4),
      line('M24 66Q50 78 76 66', 'accent', 1.8, 0.45),
    ),
    eyes(
      [
        [50, 24],
        [50, 36],
        [50, 48],
      ],
      2.8,
      2.8,
    ),
    eyes(
      [
        [41, 40],
        [59, 40],
        [45, 54],
        [55, 54],
      ],
      2,
      2,
    ),
  ),
  ashen_wraith: look(
    spectre(
      0.78,
      ghost(
        'M50 2C70 10 76 28 74 48C80 66 94 84 92 126L82 112L74 128L64 110L54 126L44 110L34 128L26 112L12 124C10 86 20 66 26 48C24 28 30 10 50 2z',
      ),
      hollow(FACE),
      line('M34 54Q50 62 66 52', 'accent', 2, 0.5),
    ),
    pairOfEyes(6, 38, 2.8, 2.2),
  ),
  ward_wraith: look(
    spectre(
      0.72,
      fill(oval(50, 56, 46, 54), 'accent', 0.12),
      ghost('M44 4C66 4 76 22 74 46C80 70 88 90 86 130L14 130C12 96 18 72 24 50C20 26 26 6 44 4z'),
      hollow('M46 18C58 18 64 30 62 46C60 60 54 70 46 72C38 66 33 54 33 42C33 28 38 18 46 18z'),
    ),
    eyes(
      [
        [42, 38],
        [54, 38],
      ],
      2.8,
      2.2,
    ),
  ),
  thinning_wraith: look(
    spectre(
      0.76,
      ghost(pair('M53 12C58 2 70 4 76 18C82 40 84 80 88 130L54 130C56 100 52 50 53 12z')),
      hollow(pair('M55 26C60 18 68 22 69 36C70 52 64 62 56 64C54 52 54 38 55 26z')),
      light('M49 10L51 10L51.500 126L48.500 126z', 0.7),
    ),
    pairOfEyes(10, 38, 2.6, 2.2),
  ),
} satisfies Record<string, Look>;

/** Lights that drift: an orb, and what it trails. */
const trail = (d: string, opacity = 0.4): Mark => line(d, 'accent', 2, opacity);
const twinkle = (x: number, y: number, r: number, opacity: number): Mark =>
  fill(
    `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}z`,
    '#fff',
    opacity,
  );

export const wisps = {
  glamour_wisp: look(
    glow(
      ...orb(50, 40, 20, 11),
      trail('M38 54C30 66 42 74 34 88M62 54C70 66 58 74 66 88'),
      trail('M50 58C46 70 54 78 50 92', 0.5),
    ),
    twinkle(22, 22, 5, 0.7),
    twinkle(78, 18, 4, 0.6),
    twinkle(82, 56, 5, 0.6),
    twinkle(18, 62, 4, 0.5),
    pairOfEyes(5, 38, 2.8, 2.6),
  ),
  mire_anomaly: look(
    glow(...orb(50, 50, 16, 8), trail('M42 62C34 70 46 76 38 86M58 62C66 70 54 76 62 86')),
    pairOfEyes(4, 48, 2, 1.8),
  ),
  glint_anomaly: look(
    glow(
      fill(disc(50, 48, 18), 'accent', 0.18),
      fill('M50 22L66 48L50 74L34 48z', 'accent', 0.5),
      fill('M50 34L58 48L50 62L42 48z', '#fff', 0.4),
      trail('M42 70C36 78 46 84 40 92M58 70C64 78 54 84 60 92'),
    ),
    pairOfEyes(5, 46, 2.4, 2),
  ),
  blight_wisp: look(
    glow(...orb(50, 46, 14, 7), trail('M44 58C34 68 48 76 40 90M56 58C66 68 52 76 60 90')),
    fill(
      disc(24, 30, 2.4) + disc(74, 26, 2) + disc(80, 52, 2.6) + disc(20, 58, 2) + disc(66, 70, 1.8),
      'accent',
      0.5,
    ),
    pairOfEyes(4, 44, 2.2, 1.8),
  ),
  rot_anomaly: look(
    fill(oval(50, 118, 40, 9), '#1a1408'),
    glow(...orb(50, 52, 14, 7), trail('M44 64C34 80 48 94 38 116M56 64C66 80 52 94 62 116')),
    fill(disc(30, 117, 3) + disc(72, 119, 2.2), 'accent', 0.45),
    pairOfEyes(4, 50, 2.4, 2),
  ),
  tainted_ware: look(
    glow(line('M42 50C30 40 34 20 50 20C66 20 70 40 58 50', 'accent', 2.4, 0.6)),
    skin(whole('M50 50L57 50L58 55C63 58 63 74 58 82L50 82'), 0.4),
    skin(whole('M50 46L60 47L60 52L50 52'), 0.35),
    light('M50 58L58 68L50 78L42 68z', 0.5),
    eyes([[50, 68]], 3, 2.4),
    pairOfEyes(6, 34, 2, 1.8),
  ),
} satisfies Record<string, Look>;
