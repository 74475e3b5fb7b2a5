import { WHITE } from '../../../../frame/palette';
import { EXO_TUNING } from '../../tables/tuning';
import type { Art } from './sprite';

/** The drawn punch is a little narrower than the one that hits. */
export const PUNCH_HALF_ANGLE = 0.8 * EXO_TUNING.punchArc;

const disc = (radius: number): Art => ({ radius, reach: 1.15, paint: (b) => b.oval(0, 0, 1).fill(WHITE) });
const ring = (radius: number, width: number): Art => ({
  radius,
  reach: 1.15,
  paint: (b) => b.oval(0, 0, 1).stroke(WHITE, width),
});

/** White shapes that take their colour when drawn. Discs and rings come in sizes, to keep their edges smooth. */
export const SHAPE_ART = {
  dot: disc(0.12),
  coin: disc(0.45),
  plate: disc(2),
  ring: ring(0.45, 0.13),
  hoop: ring(2, 0.04),
  wedge: {
    radius: EXO_TUNING.punchRange,
    reach: 1.05,
    paint(b) {
      b.arc(0, 0, 1, -PUNCH_HALF_ANGLE, PUNCH_HALF_ANGLE).context.lineTo(0, 0);
      b.radial(0, 0, 1, [0.15, WHITE, 0], [1, WHITE, 1]);
    },
  },
  scorch: {
    radius: 0.6,
    reach: 1.3,
    paint(b) {
      b.around(7, () => b.svg('M0 -0.4 Q0.9 -0.35 1.25 0.05 Q0.7 0.2 0 0.5 Z').fill(WHITE, 0.6));
      b.oval(0, 0, 0.85).fill(WHITE);
    },
  },
} as const satisfies Record<string, Art>;
