/*
 * Builds the four coins from computed paths. The helpers take a radius or a size and centre their
 * shapes on 50 50, so a coin is mostly a list of calls sharing one radius: glow at the bottom,
 * then body, shadow, engraving and glint. Coordinates are rounded to keep the markup short, and
 * the accent passed to draw colours the body and glow while the engraving keeps its ink.
 */
import { around, box, disc, polygon, round } from '../../drawing/paths';
import { COIN_COLORS, COIN_INK, GLINT, TRIM_DARK } from '../palette';
import { fill, glowLayer, type IconRecord, line, shape } from '../pen';

/** The four coins share these layers; the disc grows with the coin's worth. */
const oneDecimal = (n: number): number => Math.round(n * 10) / 10;

/**
 * Starts at 0 and leaves out 360, which would double the first mark. Twelve marks stand 30 degrees
 * apart.
 */
const evenAngles = (n: number): number[] => Array.from({ length: n }, (_, i) => (i * 360) / n);

const coinDisc = (colour: string, r: number): string =>
  shape(disc(50, 50, r), `fill="${colour}" stroke="${TRIM_DARK}" stroke-opacity="0.85" stroke-width="2"`);

/** The lower rim turned away from the light: a lens between the disc's edge and the same arc mirrored. */
function coinShadow(r: number): string {
  // 0.71 is close to the sine of 45 degrees, so the ends lie on the rim, diagonally below the
  // centre. For r = 27 this gives 19.2, and the ends are near 30.8 and 69.2, both at height 69.2.
  const e = oneDecimal(r * 0.71);
  const [left, right, y] = [round(50 - e), round(50 + e), round(50 + e)];
  return shape(
    `M${left} ${y}A${r} ${r} 0 0 0 ${right} ${y}A${r} ${r} 0 0 0 ${left} ${y}z`,
    'fill="#000" fill-opacity="0.2"',
  );
}

function coinGlint(r: number): string {
  // Up and left of the centre, at 43 39.5 for r = 25. The rotation uses the same point, so the
  // ellipse tilts in place.
  const [x, y] = [oneDecimal(50 - 0.28 * r), oneDecimal(50 - 0.42 * r)];
  return (
    `<ellipse cx="${x}" cy="${y}" rx="${oneDecimal(0.42 * r)}" ry="${oneDecimal(0.24 * r)}" ` +
    `fill="${GLINT}" fill-opacity="0.33" transform="rotate(-32 ${x} ${y})"/>`
  );
}

/** Sides face up, down, left and right. */
function octagonPath(r: number): string {
  // Cosine and sine of 22.5 degrees, half the angle between two corners. For r = 29 they give 26.8
  // and 11.1, hence the coordinates 76.8, 61.1, 38.9 and 23.2. The shadow of the platinum coin has
  // these written out, so it must change with the radius.
  const [far, near] = [0.9239 * r, 0.3827 * r];
  const corners = [
    [near, -far],
    [far, -near],
    [far, near],
    [near, far],
    [-near, far],
    [-far, near],
    [-far, -near],
    [-near, -far],
  ] as const;
  return polygon(corners.map(([x, y]) => [oneDecimal(50 + x), oneDecimal(50 + y)]));
}

/** Drawn before the disc, each notch sticks out a little from its rim. */
const reedNotches = (r: number, n: number): string =>
  evenAngles(n)
    .map((angle) =>
      shape(box(47.6, round(50 - r - 2.6), 4.8, 6, 1.6), `transform="rotate(${round(angle)} 50 50)"`),
    )
    .join('');

const dotRing = (r: number, n: number): string =>
  evenAngles(n)
    .map((angle) => {
      const [x, y] = around(50, 50, r, angle);
      return fill(disc(oneDecimal(x), oneDecimal(y), 1.7), COIN_INK, 0.45);
    })
    .join('');

const mark = (d: string): string => fill(d, COIN_INK, 0.62);
const diamondMark = (s: number): string => mark(`M50 ${50 - s} ${50 + s} 50 50 ${50 + s} ${50 - s} 50z`);

/**
 * Four tips at distance a, with the inner corners offset by e on both axes. For 15 and 4.4 the
 * tips lie at 35 and 65, the corners at 45.6 and 54.4; a larger e makes the star blunter.
 */
function starMark(a: number, e: number): string {
  const [low, high] = [round(50 - e), round(50 + e)];
  const [near, far] = [round(50 - a), round(50 + a)];
  return mark(
    `M50 ${near} ${high} ${low} ${far} 50 ${high} ${high} 50 ${far} ${low} ${high} ${near} 50 ${low} ${low}z`,
  );
}

/**
 * The diagonal star is shorter: sizes 16 and 9 give tips at 16 and 11.52. Both are translucent, so
 * the overlap is darker.
 */
const eightStarMark = (a: number, e: number): string =>
  `${starMark(a, 0.55 * e)}<g transform="rotate(45 50 50)">${starMark(0.72 * a, 0.5 * e)}</g>`;

const engravedRing = (r: number): string => line(disc(50, 50, r), COIN_INK, 1.8, 0.4);
const coinGlow = (d: string, accent: string): string => glowLayer(fill(d, accent, 0.55));

/**
 * Does the same as icon in the pen, but takes the default accent from the coin colours.
 */
const coin = (
  metal: keyof typeof COIN_COLORS,
  layers: (accent: string) => readonly string[],
): IconRecord => ({
  accent: COIN_COLORS[metal],
  draw: (accent) => layers(accent).join(''),
});

/**
 * The silver notches carry no fill of their own and inherit the accent from the group around them;
 * without it they would be black.
 */
export const coins = {
  coin_copper: coin('copper', (accent) => [
    coinGlow(disc(50, 50, 25), accent),
    coinDisc(accent, 25),
    coinShadow(25),
    engravedRing(18),
    mark(disc(50, 50, 6)),
    coinGlint(25),
  ]),
  coin_silver: coin('silver', (accent) => [
    coinGlow(disc(50, 50, 26), accent),
    `<g fill="${accent}">${reedNotches(26, 14)}</g>`,
    coinDisc(accent, 26),
    coinShadow(26),
    engravedRing(19),
    diamondMark(11),
    coinGlint(26),
  ]),
  coin_gold: coin('gold', (accent) => [
    coinGlow(disc(50, 50, 27), accent),
    coinDisc(accent, 27),
    coinShadow(27),
    dotRing(21.5, 12),
    starMark(15, 4.4),
    coinGlint(27),
  ]),
  coin_platinum: coin('platinum', (accent) => [
    coinGlow(octagonPath(29), accent),
    shape(
      octagonPath(29),
      `fill="${accent}" stroke="${TRIM_DARK}" stroke-opacity="0.85" stroke-width="2" stroke-linejoin="round"`,
    ),
    shape('M23.200 50V61.100L38.900 76.800H61.100L76.800 61.100V50z', 'fill="#000" fill-opacity="0.18"'),
    line(octagonPath(22), COIN_INK, 1.7, 0.38),
    eightStarMark(16, 9),
    coinGlint(29),
  ]),
} satisfies Record<string, IconRecord>;
