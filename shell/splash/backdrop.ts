/** A soft light behind a wordmark. Its centre may be outside the card. */
export interface SplashLobe {
  readonly id: string;
  /** Fractions of the card's width and height. */
  readonly cx: number;
  readonly cy: number;
  /** In design units. */
  readonly rx: number;
  readonly ry: number;
  readonly color: string;
  /** Opacity at the centre. */
  readonly a: number;
}

export const FAMILY_LOBES: readonly SplashLobe[] = [
  { id: 'v', cx: 0.12, cy: -0.12, rx: 1100, ry: 720, color: '#8a5cff', a: 0.16 },
  { id: 'c', cx: 1.08, cy: 0.06, rx: 900, ry: 680, color: '#3ea8ff', a: 0.13 },
  { id: 'r', cx: 0.5, cy: 1.22, rx: 760, ry: 720, color: '#ff5f9a', a: 0.11 },
];

export const TITLE_LOBES: readonly SplashLobe[] = [
  { id: 'p', cx: 0.12, cy: -0.12, rx: 1100, ry: 720, color: '#9a5ad8', a: 0.13 },
  { id: 't', cx: 1.08, cy: 0.06, rx: 900, ry: 680, color: '#2fb8a8', a: 0.11 },
  { id: 'e', cx: 0.5, cy: 1.22, rx: 760, ry: 720, color: '#ffab3d', a: 0.09 },
];

export interface SplashStar {
  /** Fractions of the card's width and height. */
  readonly x: number;
  readonly y: number;
  /** In design units. */
  readonly r: number;
  readonly o: number;
  readonly tint: string;
}

const WHITE = '#ffffff';
const PALE_BLUE = '#bcd4ff';
const WARM_WHITE = '#ffe9c8';

/** The same sky at every start. */
export const BOOT_STARS: readonly SplashStar[] = makeStars(150, 1597463007);

function makeStars(count: number, seed: number): SplashStar[] {
  let s = seed;
  const draw = () => {
    s = (Math.imul(s, 1664525) + 1013904223) >>> 0;
    return s / 2 ** 32;
  };
  return Array.from({ length: count }, () => {
    const t = draw();
    return {
      tint: t < 0.14 ? PALE_BLUE : t > 0.9 ? WARM_WHITE : WHITE,
      x: draw(),
      y: draw(),
      r: 0.5 + 1.1 * draw(),
      o: 0.28 + 0.57 * draw(),
    };
  });
}
