import { round } from './paths';

/**
 * Symmetric faces: outlines are written for the right side and mirrored across x = 50. They use M, L, C, Q
 * and z, with a letter for each segment and points as "x y".
 */

const POINT = /(-?[\d.]+) (-?[\d.]+)/g;

const mirrored = (d: string): string =>
  d.replace(POINT, (_, x: string, y: string) => `${round(100 - +x)} ${y}`);

/** The outline and its mirror image: a pair of ears, horns or tusks in one shape. */
export const pair = (d: string): string => d + mirrored(d);

/** Closes the right half of an outline, written from its top on the centre line to its bottom there. */
export function whole(half: string): string {
  const segments = half.match(/[MLCQ][^MLCQ]+/g) ?? [];
  const points = segments.map((segment) => segment.match(POINT) ?? []);
  let back = '';
  for (let i = segments.length - 1; i > 0; i--) {
    const controls = points[i]?.slice(0, -1).reverse() ?? [];
    back += segments[i]?.charAt(0) + [...controls, points[i - 1]?.at(-1)].join(' ');
  }
  return `${half}${mirrored(back)}z`;
}
