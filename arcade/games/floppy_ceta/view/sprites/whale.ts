/** The whale's parts, each painted around its pivot. The unit is the whale's radius, and x points forward. */

import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { ARCADE_PALETTE, mixColor } from '../../../../frame/palette';
import { CETA_COLORS } from '../colors';

export type WhalePart = 'body' | 'tail' | 'fringe' | 'freckles' | 'membranes' | 'calf';

const { body, dark, star, eye, membrane } = CETA_COLORS;
const BACK = mixColor(body, membrane, 0.7);
/**
 * Symmetric about the x axis. The fluke tips are at x = -1, and the notch between them reaches x =
 * -0.75, halfway to its control point.
 */
const TAIL_OUTLINE = 'M0.3 0 Q-0.7 -0.9 -1 -1.1 Q-0.5 0 -1 1.1 Q-0.7 0.9 0.3 0 Z';
/**
 * Each row is x, y, radius and opacity.
 */
const FRECKLES = [
  [-0.9, -0.35, 0.09, 0.9],
  [-0.2, -0.5, 0.07, 0.7],
  [-1.4, -0.05, 0.07, 0.6],
  [-0.75, 0.25, 0.05, 0.5],
] as const;

function paintBody(brush: Brush, outline: number): void {
  // Spans x from -2.2 to 1.4. It is traced twice: first to fill and clip the markings, last to
  // stroke the outline over them.
  const shape = () => brush.oval(-0.4, 0, 1.8, 1);
  shape()
    .gradient([0, BACK], [0.6, body])
    .inside(() => {
      // Reaches down to y = 1.05, past the body's edge at 1, so it relies on the clipping.
      brush.oval(-0.5, 0.55, 1.6, 0.5).fill(dark, 0.6);
      for (const y of [0.5, 0.72])
        brush.svg(`M1.2 ${y - 0.1} Q0 ${y + 0.2} -1.5 ${y}`).stroke(eye, 0.05, 0.35);
      brush.svg('M-1.6 -0.5 Q-0.4 -1.05 0.7 -0.6').stroke(star, 0.1, 0.25);
    });
  brush.svg('M1.35 0.14 Q0.8 0.38 0.35 0.16').stroke(dark, 0.09);
  brush.svg('M0 0.25 Q-0.2 0.85 -0.85 0.85 Q-0.5 0.55 -0.5 0.2 Z').fill(BACK);
  // The socket shares its centre with EYE in WhaleView, whose ball of radius 0.16 leaves a dark
  // rim of 0.08. Move both together.
  brush.oval(0.75, -0.25, 0.24).fill(dark, 0.55);
  shape().stroke(ARCADE_PALETTE.goldDim, outline);
}

function paintFringe(brush: Brush): void {
  for (let k = 0; k < 4; k++) {
    brush
      .svg(`M0 ${0.1 + 0.18 * k} Q${0.1 + 0.06 * k} ${0.5 + 0.22 * k} ${-0.2 - 0.1 * k} ${0.9 + 0.16 * k}`)
      .stroke(membrane, 0.17, 0.6)
      .stroke(dark, 0.1);
  }
}

function paintMembranes(brush: Brush, outline: number): void {
  for (const side of [-1, 1]) {
    // The outer edge is kept apart so that the fill can close it with a return curve while the
    // stroke follows the edge alone.
    const edge = `M0.3 ${0.3 * side} Q-0.6 ${2.1 * side} -2 ${1.1 * side}`;
    brush.svg(`${edge} Q-0.9 ${0.7 * side} 0.3 ${0.3 * side}`).fill(membrane, 0.5);
    brush.svg(edge).stroke(star, outline, 0.45);
  }
}

function paintFreckles(brush: Brush): void {
  for (const [x, y, r, alpha] of FRECKLES) brush.oval(x, y, r).fill(star, alpha);
}

function paintCalf(brush: Brush): void {
  // The tail tips at -2.8 fit the sprite's half width of 3, which Sky also uses as its wrapping
  // margin.
  brush.polygon(-1.6, 0, -2.8, -0.8, -2.5, 0, -2.8, 0.8).fill(BACK, 0.4);
  brush.oval(0, 0, 1.8, 1).gradient([0, BACK, 0.6], [1, body, 0.5]);
  brush.oval(0.8, -0.2, 0.16).fill(eye, 0.8);
}

/** `radius` is in pixels. */
export function whalePaintings(radius: number): readonly (readonly [WhalePart, Painting])[] {
  // One pixel in whale radii, which keeps the body's outline 1.5 pixels wide at any size. The
  // membranes' edge instead stays at 0.06 radii once the radius exceeds about 17 pixels.
  const pixel = 1 / radius;
  return [
    ['body', figure(4.8, 2.4, radius, (brush) => paintBody(brush, 1.5 * pixel))],
    [
      'tail',
      figure(2.4, 2.6, radius, (brush) =>
        brush
          .svg(TAIL_OUTLINE)
          .fill(mixColor(body, BACK, 0.5))
          .stroke(ARCADE_PALETTE.goldDim, pixel),
      ),
    ],
    ['fringe', figure(1.4, 3.2, radius, paintFringe)],
    ['freckles', figure(3.2, 1.4, radius, paintFreckles)],
    ['membranes', figure(4.4, 3.4, radius, (brush) => paintMembranes(brush, Math.max(pixel, 0.06)))],
    ['calf', figure(6, 2.2, radius, paintCalf)],
  ];
}
