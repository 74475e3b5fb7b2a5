import type { ArcadeSize } from '../../../frame/contract';
import { clamp } from '../../../frame/maths';
import { BREAKER_TUNING as T } from '../tables/tuning';

/** The inner and outer radius of a ring. */
export interface RingBand {
  readonly rIn: number;
  readonly rOut: number;
}

export interface BreakerLayout {
  /** The centre of the planet. */
  readonly cx: number;
  readonly cy: number;
  /** The outer edge of the outermost ring. */
  readonly maxR: number;
  readonly coreR: number;
  /** The line on which the paddle's centre slides. */
  readonly paddleY: number;
  /** One for each ring, innermost first. */
  readonly bands: readonly RingBand[];
  readonly thickness: number;
  /** The marching step of shots, too short to skip a ring. */
  readonly rayStep: number;
}

/** Where planet and paddle are. A thumb needs room under the paddle, and a smaller planet above it. */
export function planetLayout({ w, h }: ArcadeSize, mobile: boolean, ringCount: number): BreakerLayout {
  const paddleY = h - (mobile ? T.paddleBottomGapMobile : T.paddleBottomGap);
  const cx = w / 2;
  const cy = T.hudH + (paddleY - T.hudH) * (mobile ? T.planetCenterFracMobile : T.planetCenterFrac);
  const maxR = Math.max(
    mobile ? T.planetMinRadiusMobile : T.planetMinRadius,
    Math.min(
      cx - T.planetEdgePad,
      cy - T.hudH - T.planetTopPad,
      paddleY - (mobile ? T.planetPaddleGapMobile : T.planetPaddleGap) - cy,
    ),
  );
  const coreR = Math.max(T.coreRadiusMin, T.coreRadiusFrac * maxR);
  const inner = coreR + T.coreRingGap;
  const pitch = (maxR - inner) / Math.max(1, ringCount);
  const thickness = Math.min(T.ringThicknessMax, pitch * T.ringThicknessFrac);
  return {
    cx,
    cy,
    maxR,
    coreR,
    paddleY,
    bands: Array.from({ length: ringCount }, (_, i) => {
      const rOut = inner + pitch * (i + 1);
      return { rIn: rOut - thickness, rOut };
    }),
    thickness,
    rayStep: clamp(T.rayStepThicknessFrac * thickness, T.rayStepMin, T.rayStepMax),
  };
}
