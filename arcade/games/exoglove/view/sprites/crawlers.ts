/*
 * Holds the art of the crawlers, three bodies and a glove, each a paint function with its radius
 * and reach. The bodies take skin, eye and trim colours from the class table, so a change there
 * shows here. Parts are painted from back to front, and later ones hide the inner ends of earlier
 * ones. Paired parts are written once, for one side, and mirrored.
 */
import type { Brush } from '../../../../frame/draw/brush';
import { WHITE } from '../../../../frame/palette';
import { CRAWLER_CLASSES } from '../../tables/crawlers';
import { type Art, darker, INK, OUTLINE } from './sprite';

/** The radius at which the crawler is drawn on a floor. */
export const CRAWLER_SIZE = 0.32;

const SUIT = 0x35466b;
const TUSK = 0xfff4dc;
const { sephir, gob, trob } = CRAWLER_CLASSES;

/**
 * Gives the bodies one radius and reach, so that they share a scale. Their farthest coordinate is
 * the ear tip of the round one at 1.68, within the 1.9.
 */
const body = (paint: (brush: Brush) => void): Art => ({ radius: CRAWLER_SIZE, reach: 1.9, paint });

/** The bodies face the viewer; only the glove turns. */
export const CRAWLER_ART = {
  tall: body((b) => {
    b.mirrored('x', () => b.oval(0.34, 1.2, 0.26, 0.17).solid(darker(SUIT, 0.2), OUTLINE));
    b.svg('M-0.45 0 Q-0.85 0.5 -0.7 1.1 L0.7 1.1 Q0.85 0.5 0.45 0 Z').solid(SUIT, OUTLINE);
    b.svg('M-0.45 0.5 L0 0.85 L0.45 0.5').stroke(sephir.gloveColor, 0.13);
    b.svg(
      'M0 -1.5 Q0.85 -1.35 0.72 -0.45 Q0.55 0.35 0 0.45 Q-0.55 0.35 -0.72 -0.45 Q-0.85 -1.35 0 -1.5 Z',
    ).solid(sephir.skin, OUTLINE);
    // Three eyes a side, flattened to 0.68 of their width. The glints are mirrored too, so they
    // sit towards the middle of the face on both sides.
    b.mirrored('x', () => {
      for (const [x, y, r] of [
        [0.3, -0.92, 0.15],
        [0.33, -0.52, 0.21],
        [0.24, -0.12, 0.14],
      ] as const) {
        b.oval(x, y, r, 0.68 * r, -0.35).fill(sephir.eye);
        b.oval(x - 0.03, y - 0.03, 0.25 * r).fill(WHITE, 0.8);
      }
    });
  }),
  round: body((b) => {
    b.mirrored('x', () => b.oval(0.34, 1.15, 0.28, 0.16).solid(darker(gob.skin, 0.3), OUTLINE));
    b.box(-0.525, 0.345, 1.05, 0.75, 0.3).solid(SUIT, OUTLINE);
    b.svg('M-0.45 0.88 L0.45 0.88').stroke(gob.gloveColor, 0.12);
    // The ears come before the head, whose oval hides their inner ends.
    b.mirrored('x', () => {
      b.svg('M0.55 -0.6 Q1.1 -0.7 1.68 -1.05 Q1.5 -0.05 0.65 0.15 Z').solid(gob.skin, OUTLINE);
      b.svg('M0.85 -0.42 L1.38 -0.7 Q1.2 -0.2 0.85 -0.12 Z').fill(0xe08a8a, 0.7);
    });
    b.oval(0, -0.2, 0.88, 0.8).solid(gob.skin, OUTLINE);
    b.mirrored('x', () => {
      b.oval(0.36, -0.3, 0.26, 0.2, -0.35).fill(gob.eye).stroke(INK, 0.06);
      b.oval(0.33, -0.3, 0.07, 0.16).fill(INK);
    });
    b.svg('M-0.42 0.12 Q0 0.55 0.42 0.12 Z').fill(INK);
    // The teeth lie inside the dark shape of the mouth, so they have to follow it.
    b.mirrored('x', () => b.svg('M0.1 0.13 L0.18 0.3 L0.27 0.13 Z').fill(TUSK));
  }),
  broad: body((b) => {
    b.mirrored('x', () => b.box(0.19, 0.85, 0.62, 0.4, 0.14).solid(darker(SUIT, 0.2), OUTLINE));
    b.box(-1, -0.475, 2, 1.45, 0.5).solid(SUIT, OUTLINE);
    b.svg('M-0.75 0.72 L0.75 0.72').stroke(trob.gloveColor, 0.14);
    b.mirrored('x', () => b.oval(1, -0.18, 0.42, 0.48, -0.3).solid(0x8794ad, OUTLINE));
    b.box(-0.725, -1.055, 1.45, 1.35, 0.55).solid(trob.skin, OUTLINE);
    b.mirrored('x', () => {
      b.oval(0.3, -0.52, 0.14, 0.11).fill(trob.eye);
      b.svg('M0.1 -0.62 L0.52 -0.76').stroke(INK, 0.13);
    });
    b.svg('M-0.42 0 L0.42 0').stroke(INK, 0.1);
    // The fill comes after the stroke and covers its inner half, so the outline shows 0.04 wide.
    b.mirrored('x', () =>
      b.svg('M0.28 0.12 Q0.72 0.12 0.7 -0.5 Q0.52 -0.15 0.3 -0.12 Z').stroke(INK, 0.08).fill(TUSK),
    );
  }),
  /** A white fist that points to the right. */
  glove: {
    radius: 0.45 * CRAWLER_SIZE,
    reach: 1.7,
    paint(b) {
      // No class colour is used for the glove. The cuff comes first, and the fist overlaps it from
      // -0.7 to -0.45.
      b.box(-1.25, -0.75, 0.8, 1.5, 0.2).stroke(INK, 0.35).fill(0x8c8c8c);
      b.box(-0.7, -1, 1.8, 2, 0.75).stroke(INK, 0.35).fill(WHITE);
      b.mirrored('y', () => b.svg('M0.4 0.33 L1.05 0.33').stroke(INK, 0.14, 0.6));
    },
  },
} as const satisfies Record<string, Art>;
