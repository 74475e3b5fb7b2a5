import type { FightFeature } from '../../tables/bodies';
import { flat, line, oval, type Shape, solid } from './shapes';

/** Heads are designed around the head point with this radius, and stay within `HEAD_EXTENT` of it. */
export const HEAD_RADIUS = 10;
export const HEAD_EXTENT = 24;

const ROUND_HEAD = solid('skin', oval(0, -2, HEAD_RADIUS));

/** Two glowing eyes under a frown. */
function drawEyes(): Shape[] {
  return [
    flat('dark', 'M-3 -7.4L3.4 -5.6L9 -7.4Q9.6 -2.6 6 -2.2L3.4 -3.2L0.6 -2.2Q-3.2 -2.6 -3 -7.4Z'),
    flat('accent', oval(0.4, -4.4, 1.6) + oval(6.2, -4.4, 1.6)),
  ];
}

const SEPHIR_EYES = [-8.5, -3, 2.5].map((y) => oval(0, y, 1.25) + oval(3.8, y, 1.25)).join('');

/** The shapes of each head, from back to front. */
export const HEAD_PAINTERS: Readonly<Record<FightFeature, readonly Shape[]>> = {
  sephir: [
    solid('accent', 'M-3 7Q-11 4 -20 7L-16 9.5L-19 14Q-10 10 -3 12Z'),
    solid('skin', oval(0, -3, 7.5, 12.5)),
    flat('dark', oval(2, -3, 4.6, 9.4)),
    flat('accent', SEPHIR_EYES),
    line('light', 0.9, 'M-3 -12Q-6.4 -4 -4.4 4'),
    solid('accent', 'M-6.5 6.5Q0 10 6.5 6.5L6 10.5Q0 14 -6 10.5Z'),
  ],
  ears: [
    solid('shade', 'M6 -8Q13 -11 20 -11Q16 -3 8 0Z'),
    ROUND_HEAD,
    solid('skin', 'M-5 -7Q-12 -11 -21 -10Q-16 1 -6 1Z'),
    flat('shade', 'M-7 -5Q-12 -8 -17 -8Q-13 -2 -7 -1.5Z'),
    line('accent', 1, oval(-12, 1, 1.9)),
    line('shade', 1.2, 'M-2 -12L-4 -15.5M1 -12L1 -16M4 -11.5L5.5 -14.5'),
    ...drawEyes(),
    flat('dark', 'M-2.5 1.5Q3 4 8.6 2Q6 7 2 6.2Q-1.5 5.4 -2.5 1.5Z'),
    flat('bone', 'M-1 2.2L0.4 4.6L1.6 2.9L3 5.2L4.4 3L5.6 4.8L7 2.5Z'),
    solid('light', 'M4 -2.6Q10 -2.6 14 1.4Q8 1.8 4 0.6Z'),
  ],
  tusks: [
    solid('cloth', 'M-10 -3L-14 -8L-9.5 -8.5L-11 -14L-5.5 -12L-4 -17L0 -13L4 -15.5L5 -9Z'),
    ROUND_HEAD,
    solid('shade', oval(-8, -1, 2.4, 3.2)),
    ...drawEyes(),
    solid('skin', 'M-5 2Q3 0.4 11.4 1.4Q12.6 9.6 4 10Q-5 10 -5 2Z'),
    line('dark', 1, 'M-2 3.8Q4 2.6 10.4 3.6'),
    solid('bone', 'M-2.6 4.4Q-7 0 -5 -6Q-3.6 -0.6 0.6 3.4Z'),
    solid('bone', 'M8 3.6Q12.4 0 13.6 -6.4Q16.4 1 10.8 5.4Z'),
  ],
  tendrils: [
    solid('shade', 'M2 -11Q-8 -17 -16 -11Q-12 -10 -11 -7Q-16 -6 -17 -1Q-12 -2 -8 2Z'),
    ROUND_HEAD,
    line('accent', 1.1, 'M3 -9.6Q-3 -11 -7 -6.6M-5 -3.4Q-7.4 -2.6 -8 0'),
    ...drawEyes(),
    solid('skin', 'M-4 2Q-5.6 9 -3 13Q-2.6 16 -5.4 17Q0.6 17 -0.6 11Q-1.4 7 0 2Z'),
    solid('skin', 'M5.4 1Q6 8 9 11Q11.4 14 15 12Q10.4 10.6 9.6 1Z'),
    solid('skin', 'M0.6 1Q0.6 9 3 13Q4.4 18 8.6 18Q5 15 5.2 10Q4.4 6 5 1Z'),
    flat('accent', oval(2.8, 6, 0.8) + oval(-2.6, 7, 0.8) + oval(8.2, 5.4, 0.8)),
  ],
  jaw: [
    solid('leather', 'M-2 -11Q-3 -19 -10 -18Q-17 -16 -16 -6Q-13 -13 -7 -10Z'),
    solid('accent', 'M-8 -7L-17 -2L-13 -1L-14 3L-8 -4Z'),
    ROUND_HEAD,
    solid('accent', 'M-9.6 -5.4Q0 -8 9 -7L7 -9.6Q-1 -11 -8 -8.4Z'),
    solid('skin', 'M-5 -3L-12 -5L-6 2Z'),
    ...drawEyes(),
    solid('bone', 'M-5 1L-2 3.6L0 0.4L2 3.4H5L7 0.4L8.6 3.2L12 -0.6L11.6 7.4L8 10H-1L-5 6Z'),
    flat('leather', oval(-2, 6, 0.8) + oval(3.6, 7, 0.8) + oval(9, 6, 0.8)),
  ],
  crest: [
    solid('cloth', 'M-9 2L-18 -3L-9.6 -5L-16 -13L-6 -9Z'),
    solid('accent', 'M-7.4 -8L-9 -18L-3 -12.6L0 -22L5 -10Z'),
    ROUND_HEAD,
    flat('light', oval(3.2, -3.6, 6.4, 5)),
    ...drawEyes(),
    solid('light', oval(6, 3, 6.8, 4.6)),
    flat('dark', oval(8, 0.8, 0.8) + oval(10.4, 1.2, 0.8)),
    line('dark', 0.9, 'M1.4 4Q6 5.6 11.6 4'),
    flat('bone', 'M3.4 4.6L4.4 7.2L5.4 4.9ZM8.4 4.8L9.2 7L10.2 4.4Z'),
  ],
  horn: [
    solid('shade', 'M-4 -11L-12 -12L-11 -8L-15 -5L-12 -2L-14 3L-7 6Z'),
    ROUND_HEAD,
    solid('bone', 'M-1.6 -9.6Q-1 -17 5 -22.4Q3.6 -15 6 -8.6Q2 -7.6 -1.6 -9.6Z'),
    line('leather', 0.6, 'M-0.6 -12.6L4.6 -12M0.8 -16L4 -15.4'),
    ...drawEyes(),
    solid('skin', 'M0 -1L11 -1.6Q14.6 0 13.6 4.6L11 8H0Q-3.6 4 0 -1Z'),
    solid('bone', 'M9 -1.4L12 -6L12.4 -0.8Z'),
    line('dark', 0.9, 'M1.6 4.8H12.6'),
    line('accent', 1, 'M-7 -4L-5 -1M-7.4 0L-5.4 3'),
  ],
  glut: [
    solid('shade', oval(0, 3.5, 12.5, 7.5)),
    solid('skin', oval(0, -1, 10.5, 9)),
    solid('gold', 'M-4.6 -9L-5.6 -14.6L-2 -12L0.4 -16L2.6 -12L6 -14.4L5 -9Z'),
    ...drawEyes(),
    solid('light', 'M-3 2.4Q4 0 11.4 2.2Q9 6.6 4 6.4Q-1 6.4 -3 2.4Z'),
    line('dark', 1, 'M-2 2.8Q4 4.6 10.4 2.6'),
    flat('shade', oval(-6.4, -3, 1.2) + oval(-7, 1.4, 0.9)),
    solid('accent', oval(1, 10.5, 2.2)),
  ],
  mudgin: [
    solid('shade', 'M-3 -9Q-7 -13 -5.4 -17Q-2 -15 -1 -12.4Q0.6 -16 4 -16Q3.6 -12 1.6 -9Z'),
    solid('skin', oval(0, -1, 11, 9.5)),
    flat('shade', oval(-6.4, -3.4, 1.7) + oval(-4, -6.8, 1.1) + oval(-7.4, 1.2, 1)),
    solid('eye', oval(4, -3, 4)),
    flat('dark', oval(5, -3, 1.9)),
    flat('eye', oval(5.6, -3.8, 0.6)),
    line('accent', 1.3, 'M-2 2.8Q3.4 7.6 8.4 3'),
  ],
};
