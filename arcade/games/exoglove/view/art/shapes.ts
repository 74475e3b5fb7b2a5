import type { Brush } from '../../../../frame/draw/brush';
import { cssColor, WHITE } from '../../../../frame/palette';
import { EXO_TUNING } from '../../tables/tuning';
import type { Art } from './art';

/** The drawn punch is a little narrower than the one that hits. */
export const PUNCH_HALF_ANGLE = 0.8 * EXO_TUNING.punchArc;

function radialFill({ context }: Brush, stops: readonly (readonly [offset: number, alpha: number])[]): void {
  const gradient = context.createRadialGradient(0, 0, 0, 0, 0, 1);
  for (const [offset, alpha] of stops) gradient.addColorStop(offset, cssColor(WHITE, alpha));
  context.fillStyle = gradient;
}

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
  /** Solid except for a soft round hole. */
  hole: {
    radius: 3,
    reach: 1,
    paint(b) {
      radialFill(b, [
        [0.78, 0],
        [0.9, 0.55],
        [1, 1],
      ]);
      b.context.fillRect(-1, -1, 2, 2);
    },
  },
  wedge: {
    radius: EXO_TUNING.punchRange,
    reach: 1.05,
    paint(b) {
      radialFill(b, [
        [0.15, 0],
        [1, 1],
      ]);
      b.context.beginPath();
      b.context.moveTo(0, 0);
      b.context.arc(0, 0, 1, -PUNCH_HALF_ANGLE, PUNCH_HALF_ANGLE);
      b.context.fill();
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
