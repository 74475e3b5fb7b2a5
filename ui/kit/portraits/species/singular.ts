import { oval } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import {
  eyes,
  fill,
  glow,
  type Look,
  light,
  limb,
  line,
  look,
  OUTLINE,
  type OwnPaint,
  pairOfEyes,
  skin,
} from '../marks';

const WHALE: OwnPaint = {
  id: 'levi',
  line: [0, 0, 0, 1],
  stops: [
    [0, '#2a5a7a'],
    [1, '#0a1c2c'],
  ],
};
const GRAIN: OwnPaint = {
  id: 'winn',
  line: [0, 1, 0, 0],
  stops: [
    [0, '#8a5a10'],
    [0.5, '#e8a51a'],
    [1, '#ffe07a'],
  ],
};
const NACRE: OwnPaint = {
  id: 'shell',
  line: [0, 0, 1, 1],
  stops: [
    [0, '#40e0d0'],
    [0.5, '#c050ff'],
    [1, '#ff5090'],
  ],
};
const RIBS: OwnPaint = {
  id: 'terror',
  line: [0, 0, 1, 1],
  stops: [
    [0, '#3aa090'],
    [0.5, '#a050c0'],
    [1, '#c07040'],
  ],
};
const SHELL_RIBS =
  'M50 8C30 22 20 44 18 64M50 8C42 26 40 46 40 67M50 8C58 26 60 46 60 67M50 8C70 22 80 44 82 64';
const DEEP = '#0a1622';

/** Grains overlap down the ear, each row narrower than the one above. */
const EAR = pair('M50 30C58 32 66 40 67 50C62 52 66 60 63 66C58 68 61 76 57 82C54 86 52 92 50 98z');

export const singular = {
  leviathan_calf: {
    own: WHALE,
    layers: [
      {
        d: whole('M50 6C64 6 76 20 82 38C92 48 95 66 86 78C76 90 62 94 50 94'),
        fill: 'own',
        stroke: OUTLINE,
        strokeOpacity: 0.4,
        width: 1,
      },
      line('M44 14Q50 18 56 14', DEEP, 2.4),
      line('M12 70C22 56 36 64 50 64C64 64 78 56 88 70', DEEP, 2),
      line(
        'M26 70L28 80M34 70L35 84M42 71L42.500 87M50 71L50 88M58 71L57.500 87M66 70L65 84M74 70L72 80',
        DEEP,
        1.4,
      ),
      pairOfEyes(20, 48, 2.4, 2),
    ],
  },
  the_hollow_brood: look(
    skin(pair('M56 72L68 46L70 78z'), 0.28),
    skin('M45 70L50 40L55 70z', 0.28),
    skin(whole('M50 66C72 66 90 82 98 130L50 130'), 0.4),
    limb('M22 108C14 102 10 106 4 98M78 108C86 102 90 106 96 98', 3.4),
    fill(
      oval(50, 104, 10, 8) +
        oval(24, 110, 6, 5) +
        oval(76, 110, 6, 5) +
        oval(36, 122, 6, 4.5) +
        oval(66, 122, 6, 4.5),
      '#100a0e',
    ),
    light(oval(50, 105, 5, 3.6), 0.8),
    eyes(
      [
        [40, 76],
        [60, 76],
        [50, 82],
      ],
      2.4,
      2,
    ),
  ),
  the_winnower: {
    own: GRAIN,
    layers: [
      line(
        'M50 6L50 30M50 8C34 12 20 18 10 28C6 32 10 38 14 34M50 8C66 12 80 18 90 28C94 32 90 38 86 34',
        'accent',
        2.6,
        0.3,
      ),
      glow(fill(EAR, 'own')),
      fill('M34 50Q50 44 66 50L65 59Q50 55 35 59z', '#1a1206', 0.5),
      pairOfEyes(6, 54, 3, 2.4),
    ],
  },
  shell_horror: {
    own: NACRE,
    layers: [
      skin('M50 2L64 30L98 34L74 60L84 98L50 82L16 98L26 60L2 34L36 30z', 0.42),
      {
        opacity: 0.55,
        layers: [
          fill('M50 8L62 34L58 72L50 78L42 72L38 34z', 'own'),
          { opacity: 0.7, layers: [fill('M64 34L92 37L72 58L78 88L62 74z', 'own')] },
          { opacity: 0.7, layers: [fill('M36 34L8 37L28 58L22 88L38 74z', 'own')] },
        ],
      },
      glow(line('M50 22L50 90M30 58L70 58', 'accent', 1.8, 0.6)),
      eyes(
        [
          [42, 50],
          [58, 50],
          [50, 68],
        ],
        2.6,
        2.2,
      ),
    ],
  },
  terrorshell: {
    own: RIBS,
    layers: [
      fill(whole('M50 62L84 62C80 84 68 98 50 98'), '#0e1a16'),
      skin(whole('M50 74C58 74 62 80 61 86C60 92 55 95 50 95'), 0.3),
      fill('M44 89Q50 92 56 89Q55 96 50 97Q45 96 44 89z', '#0d241e'),
      skin(whole('M50 6C78 6 96 30 96 58C84 66 66 68 50 68'), 0.42),
      line(SHELL_RIBS, '#0d241e', 0.8, 0.6),
      { opacity: 0.4, layers: [line(SHELL_RIBS, 'own', 3)] },
      glow(line('M8 54C24 62 40 64 48 64M92 54C76 62 60 64 52 64', 'accent', 1.6, 0.6)),
      pairOfEyes(3, 84, 2.4, 2),
    ],
  },
} satisfies Record<string, Look>;
