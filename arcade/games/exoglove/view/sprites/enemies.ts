/*
 * Paints the enemies as vector figures in units of their own radius, around an origin at their
 * centre. `art` takes that radius from the rules' table, so a sprite is sharpest at the size its
 * enemy has there. The pieces of a figure are painted in order, later ones over earlier ones.
 * `TilePen` spreads this table into one map with the other sprite tables, so a name used in two of
 * them would lose one drawing.
 */
import type { Brush } from '../../../../frame/draw/brush';
import { WHITE } from '../../../../frame/palette';
import type { EnemyKindId } from '../../rules/bodies';
import { ENEMY_KINDS } from '../../rules/foes/enemyKinds';
import { EXO_COLORS } from '../../tables/colors';
import { type Art, INK, OUTLINE } from './sprite';

/**
 * Each enemy is two sprites that face right: a white body, tinted when drawn, and marks in their own colours.
 * At a few pixels only the silhouette tells them apart, so every kind has its own.
 */

const RED_EYE = 0xff3040;
/**
 * A grey, so that after tinting the tick's spikes come out darker than its white body.
 */
const SHADED = 0xb4b4b4;
const BOLD_OUTLINE = 0.3;

/**
 * A reach of 2.3 gives a square 4.6 radii wide, and all paint must fit inside it. The rat's tail
 * comes closest: it ends at x -2.15, and half its stroke takes it to -2.26.
 */
const art = (kind: EnemyKindId, paint: (brush: Brush) => void): Art => ({
  radius: ENEMY_KINDS[kind].r,
  reach: 2.3,
  paint,
});

export const ENEMY_ART = {
  rat: art('rat', (b) => {
    // The tail starts at x -0.8 and the body reaches back to -1.05, so painting the body
    // afterwards hides the joint.
    b.svg('M-0.8 0 Q-1.4 0.6 -1.7 0.05 Q-1.9 -0.3 -2.15 -0.15').stroke(WHITE, 0.22);
    b.svg('M1.4 0 Q0.5 -0.85 -0.35 -0.8 Q-1.05 -0.7 -1.05 0 Q-1.05 0.7 -0.35 0.8 Q0.5 0.85 1.4 0 Z').solid(
      WHITE,
      BOLD_OUTLINE,
    );
    b.mirrored('y', () => b.oval(0.2, 0.78, 0.4).solid(WHITE, 0.2));
  }),
  ratMarks: art('rat', (b) => {
    b.oval(-0.35, 0, 0.5, 0.25).fill(WHITE, 0.3);
    b.mirrored('y', () => {
      b.oval(0.2, 0.8, 0.22).fill(0xf09ab8);
      b.oval(0.78, 0.26, 0.19).fill(RED_EYE);
    });
  }),
  crawler: art('crawler', (b) => {
    // The legs come first, because their inner ends lie within the body and must be covered by it.
    b.mirrored('y', () =>
      b.svg('M0.3 0.5 L0.6 1.3 M-0.3 0.6 L-0.35 1.45 M-0.9 0.5 L-1.35 1.25').stroke(WHITE, 0.26),
    );
    b.oval(-0.4, 0, 1.05, 0.82).solid(WHITE, BOLD_OUTLINE);
    b.oval(0.7, 0, 0.58).solid(WHITE, 0.2);
  }),
  crawlerMarks: art('crawler', (b) => {
    b.svg('M-0.05 -0.6 Q-0.3 0 -0.05 0.6 M-0.6 -0.6 Q-0.85 0 -0.6 0.6').stroke(0xffb060, 0.24, 0.85);
    b.oval(0.78, 0, 0.32).fill(EXO_COLORS.seam);
  }),
  hulk: art('hulk', (b) => {
    b.mirrored('y', () => b.oval(0.55, 0.92, 0.52, 0.4, -0.3).solid(WHITE, OUTLINE));
    b.box(-0.925, -1, 1.65, 2, 0.75).solid(WHITE, OUTLINE);
  }),
  hulkMarks: art('hulk', (b) => {
    for (const [x, y, r] of [
      [-0.45, -0.45, 0.24],
      [-0.5, 0.3, 0.18],
      [-0.05, 0.62, 0.15],
      [0.1, -0.66, 0.13],
    ] as const) {
      b.oval(x, y, r).fill(0xdcf0a0, 0.7);
    }
    b.oval(0.3, 0, 0.27, 0.38).fill(INK).stroke(0xdcf0a0, 0.08, 0.8);
  }),
  sentry: art('sentry', (b) => {
    b.oval(0, 0, 1.1).fill(INK, 0.7).stroke(WHITE, 0.22);
    b.svg('M1.55 0 L0 0.8 L-0.9 0 L0 -0.8 Z').solid(WHITE, 0.2);
  }),
  tick: art('tick', (b) => {
    // The spikes start at 0.6, inside the body's radius of 1, so only the part from 1 to 1.75
    // shows.
    b.around(8, () => b.svg('M0.6 -0.28 L1.75 0 L0.6 0.28 Z').fill(SHADED));
    b.oval(0, 0, 1).solid(WHITE, BOLD_OUTLINE);
  }),
  /** It faces the viewer, and only leans. */
  snatcher: art('snatcher', (b) => {
    b.svg('M-0.5 -0.3 L-1.15 1.2 L-0.4 0.85 L0 1.3 L0.4 0.85 L1.15 1.2 L0.5 -0.3 Z').solid(
      WHITE,
      BOLD_OUTLINE,
    );
    b.svg('M0.15 -1.75 Q0.95 -0.8 0.75 -0.25 Q0 0.45 -0.75 -0.25 Q-0.9 -1 0.15 -1.75 Z').solid(WHITE, 0.2);
  }),
  snatcherMarks: art('snatcher', (b) => {
    b.oval(0, -0.5, 0.58, 0.4).fill(INK);
    // Mirrored in x, unlike the other marks, because this figure faces the viewer and its eyes sit
    // side by side.
    b.mirrored('x', () => b.oval(0.27, -0.5, 0.19).fill(0xffe85c));
  }),
  borer: art('borer', (b) => {
    b.around(3, () => b.svg('M0.2 -0.7 Q1.6 -0.9 1.75 0.45 Q1.15 -0.15 0.6 0.35 Z').solid(WHITE, 0.2));
    b.oval(0, 0, 0.85).solid(WHITE, 0.2);
  }),
  /** The earth that a burrower throws up. */
  mound: {
    radius: 0.5,
    reach: 1.35,
    // No enemy kind stands behind this sprite, so it sets its own radius and reach instead of
    // using `art`.
    paint(b) {
      b.oval(0, 0, 1).fill(0x2e2115, 0.9);
      b.around(7, () => b.oval(0.88, 0, 0.3, 0.22, 1).solid(0x6b4c2a, 0.08));
      b.around(3, () => b.svg('M0 0 L0.3 0.12 L0.55 -0.05').stroke(INK, 0.1));
    },
  },
} as const satisfies Record<string, Art>;
