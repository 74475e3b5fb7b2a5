/*
 * Builds the portraits of spirits and the medallions of gods. A spirit is a fixed look, and three
 * of them carry a colour gradient under `own`, which their layers refer to by using 'own' as the
 * fill. That key is separate from the imported `own` function, which looks up an entry by name. A
 * medallion is put together on demand from two tables with matching keys, one for the faint emblem
 * and one for the sign above it.
 */
import { disc, polygon } from '../../drawing/paths';
import { pair, whole } from '../../drawing/symmetry';
import { own } from '../../own';
import { fill, glow, type Layer, type Look, line, look, OUTLINE, pairOfEyes } from '../marks';

/** Spirits and gods carry colours of their own. */
const STAR = '#eaf4ff';

/**
 * Every speck becomes a layer of its own because each has its own opacity. In `cetan` they must
 * follow the body, whose fill would otherwise cover them.
 */
const stars = (
  ...specks: readonly (readonly [x: number, y: number, r: number, opacity: number])[]
): Layer[] => specks.map(([x, y, r, opacity]) => fill(disc(x, y, r), STAR, opacity));

/**
 * The colours are fixed, so the leaves of `tulterra_spirit` do not change with the accent.
 */
const leaf = (d: string): Layer => ({
  d,
  fill: '#4e8f7e',
  stroke: '#bfeadd',
  strokeOpacity: 0.4,
  width: 1,
});

/**
 * The flame is drawn upright and then flipped by a matrix that maps y to 130 - y: its tip at y 8
 * lands at 122, and its eyes at 62 land at 68. Edit coordinates inside that group in the unflipped
 * space. In `tulterra_spirit` the eyes stay outside the group, so its opacity of 0.72 does not dim
 * them. The rings and cracks of `planet_core` all share the centre 50, 66 and must move together.
 */
export const spirits = {
  fire_spirit: {
    own: {
      id: 'fire',
      line: [0, 1, 0, 0],
      stops: [
        [0, '#7a1c06'],
        [0.5, '#e8571a'],
        [1, '#ffcf47'],
      ],
    },
    layers: [
      {
        // A falling flame: its round end above, its tip below.
        transform: 'matrix(1 0 0 -1 0 130)',
        layers: [
          glow(
            fill(
              'M50 8C54 28 62 36 64 46C68 42 69 38 68 32C75 46 75 60 72 70C76 68 76 62 76 60C75 92 70 120 50 120C28 120 24 94 24 72C25 76 27 78 29 78C25 62 28 48 36 38C36 46 37 48 40 50C44 38 48 26 50 8z',
              'own',
            ),
          ),
          fill(
            'M50 52C54 68 66 78 65 94C64 106 58 112 50 112C42 112 36 106 35 94C34 78 46 68 50 52z',
            '#ffd66a',
            0.75,
          ),
          pairOfEyes(6, 62, 3, 3.4),
        ],
      },
    ],
  },
  cetan: {
    own: {
      id: 'cetan',
      line: [0, 0, 0, 1],
      stops: [
        [0, '#22385a'],
        [1, '#0a1220'],
      ],
    },
    layers: [
      {
        d: whole('M50 6C78 6 92 30 92 54C92 70 86 84 78 92C72 84 66 84 60 95L50 95'),
        fill: 'own',
        stroke: OUTLINE,
        strokeOpacity: 0.35,
        width: 1,
      },
      ...stars(
        [34, 30, 1.1, 0.8],
        [66, 26, 0.9, 0.7],
        [50, 20, 1, 0.75],
        [24, 48, 0.9, 0.6],
        [76, 46, 1, 0.7],
        [44, 40, 0.8, 0.6],
      ),
      ...[
        'M70 86C76 96 74 110 82 123C70 118 66 104 63 90z',
        'M59 92C66 102 63 116 68 127C58 122 56 108 54 94z',
        'M50 94C56 104 54 118 55 129C50 124 49 110 50 94z',
      ].map((tentacle) => fill(pair(tentacle), 'own')),
      pairOfEyes(20, 52, 2.6, 1.8),
    ],
  },
  tulterra_spirit: look(
    {
      glow: true,
      opacity: 0.72,
      layers: [
        leaf(whole('M50 8C80 8 96 28 96 50C96 58 92 64 86 64C76 50 64 46 50 46')),
        line('M50 10L50 46M30 16L40 46M70 16L60 46M10 40L90 40', '#0d241e', 1, 0.3),
        leaf(whole('M50 62C62 62 68 72 68 84C68 100 60 112 50 112')),
        fill('M42 98Q50 94 58 98Q50 106 42 98z', '#2a5a4c'),
        line('M42 93Q50 90 58 93', '#0d241e', 1.2, 0.25),
      ],
    },
    pairOfEyes(7, 82, 2.8, 2),
  ),
  planet_core: {
    own: {
      id: 'core',
      stops: [
        [0, '#fff0b0'],
        [0.35, '#f0791f'],
        [0.7, '#8a2408'],
        [1, '#2a0c04'],
      ],
    },
    layers: [
      { d: disc(50, 66, 46), fill: 'own', stroke: '#1a0803', strokeOpacity: 0.6, width: 1 },
      line(disc(50, 66, 30), '#ffb85a', 1, 0.18),
      line(disc(50, 66, 16), '#ffd98a', 1, 0.2),
      glow(
        line(
          'M50 66L30 34M50 66L74 40M50 66L82 74M50 66L58 106M50 66L22 84M50 66L38 100',
          'accent',
          1.4,
          0.7,
        ),
      ),
      glow(fill(disc(50, 66, 7), '#fff4cc')),
    ],
  },
} satisfies Record<string, Look>;

/** Each god's sign, as a line in the portrait box. */
export const GOD_SIGIL_PATHS: Readonly<Record<string, string>> = {
  god_cetacanaashen: 'M28 65L72 65',
  god_liquimetal: 'M34 49L66 81M66 49L34 81',
  god_trael: 'M50 43L69 78L31 78Z',
  god_bukaga: 'M33 48h34v34h-34Z',
  god_caelith: 'M50 43L63 83L29 58L71 58L37 83Z',
  god_alaaga: 'M50 43L67 74L33 74ZM50 87L33 56L67 56Z',
};

/**
 * The corners lie about 24 units from 50, 65, the centre of the medallion; the diagonal ones are
 * rounded to 17 units each way. `as const` keeps each corner a pair of numbers instead of a loose
 * array. The spokes in `god_liquimetal` repeat these corners by hand, so they need the same edits.
 */
const OCTAGON = [
  [50, 41],
  [67, 48],
  [74, 65],
  [67, 82],
  [50, 89],
  [33, 82],
  [26, 65],
  [33, 48],
] as const;

/**
 * The opacities stay between 0.13 and 0.16, so the sign drawn over an emblem remains readable.
 * Keys must be spelled as in `GOD_SIGIL_PATHS`; the string index type accepts any key, and a
 * mismatch would just leave the emblem out.
 */
const EMBLEMS: Readonly<Record<string, readonly Layer[]>> = {
  god_cetacanaashen: [
    fill(whole('M50 74C56 66 66 66 78 72C76 78 64 78 56 82C52 84 51 86 50 88'), 'accent', 0.14),
  ],
  god_liquimetal: [
    line(`${polygon(OCTAGON)}M50 41L50 89M67 48L33 82M74 65L26 65M67 82L33 48`, 'accent', 1, 0.16),
    fill(OCTAGON.map(([x, y]) => disc(x, y, 2)).join(''), 'accent', 0.16),
  ],
  god_trael: [
    fill(whole('M50 52L62 50C68 48 71 42 71 34C78 46 76 56 70 62C68 74 60 82 50 88'), 'accent', 0.14),
  ],
  god_bukaga: [fill(whole('M50 38C70 38 84 46 84 58L59 58L59 88L50 88'), 'accent', 0.14)],
  god_caelith: [
    fill(whole('M50 42C60 44 64 54 64 64C68 72 70 82 70 90Q65 94 60 89Q55 94 50 90'), 'accent', 0.13),
  ],
  god_alaaga: [
    fill('M50 32L64 58L50 98L36 58z', 'accent', 0.14),
    fill(pair('M66 62L90 44L74 82z'), 'accent', 0.14),
  ],
};

/** A disc with two rings; the six gods set their emblem and sigil into it. */
export function godMedallion(species: string): Look {
  // A species without a sign is allowed: the check below then adds no sign layers, and a missing
  // emblem likewise becomes an empty list, leaving the plain disc and rings.
  const sigil = own(GOD_SIGIL_PATHS, species);
  // The sign is drawn twice, first 7 wide and faint, then 3.2 wide and nearly solid. The wide pass
  // shows 1.9 units on either side as a soft halo, and it has to come first or it would veil the
  // sharp line.
  return look(
    fill(disc(50, 65, 46), '#000', 0.18),
    line(disc(50, 65, 46), 'accent', 1, 0.15),
    line(disc(50, 65, 30), 'accent', 1, 0.1),
    ...(own(EMBLEMS, species) ?? []),
    ...(sigil ? [line(sigil, 'accent', 7, 0.25), line(sigil, 'accent', 3.2, 0.95)] : []),
  );
}
