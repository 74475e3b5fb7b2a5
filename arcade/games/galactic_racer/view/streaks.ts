/*
 * Draws the gusts of wind and the rays of speed as lines over the view. Nothing is stored between
 * frames: each line's position follows from its index and `raceT`, so the same state gives the
 * same picture. Both functions return early when the effect is too weak to see.
 */
import { clamp, lerp, TAU } from '../../../frame/maths';
import type { RacerState } from '../rules/state';
import type { ChaseCamera } from './camera';
import { RACER_COLORS } from './colors';
import type { Shapes } from './shapes';

export const SPEED_RAYS = {
  from: 0.7,
  rays: 28,
  inner: 0.4,
  outer: 1,
  len: 0.1,
  rate: 1.7,
  boostMult: 1.9,
} as const;

const WIND = { streaks: 14, color: 0xf0f4c8 };

/** Streaks that cross the screen the way the car is pushed, and fade where the road is. */
export function drawWind(on: Shapes, { w, h }: ChaseCamera, { gustPull, raceT }: RacerState): void {
  const strength = Math.abs(gustPull);
  if (strength <= 0.02) return;
  const direction = Math.sign(gustPull);
  const length = direction * w * (0.05 + 0.06 * strength);
  for (let i = 0; i < WIND.streaks; i++) {
    const phase = (1.4 * raceT + 0.61 * i) % 1;
    // Runs from -0.6 to 0.6 along the wind, so a streak starts and ends a tenth of the width
    // beyond the screen and its restart is out of sight.
    const fromCentre = direction * 1.2 * (phase - 0.5);
    const x = w * (0.5 + fromCentre);
    const y = h * (0.12 + 0.74 * ((0.137 * i) % 1));
    // 0 in the middle of the screen and about 0.86 at 0.3 of the width from it.
    const fade = 1 - Math.exp(-2 * (fromCentre / 0.3) ** 2);
    const alpha = 0.05 + 0.22 * strength * fade * Math.sin(Math.PI * phase);
    on.line(x, y, x + length, y + 0.005 * h, 1.5, WIND.color, alpha);
  }
}

/** Rays that stream outward from the vanishing point. */
export function drawSpeed(on: Shapes, camera: ChaseCamera, { speedF, boosting, raceT }: RacerState): void {
  const { from, rays, inner, outer, len, rate, boostMult } = SPEED_RAYS;
  const pace = clamp((speedF - from) / (1 - from), 0, 1);
  // Boosting shows rays even at low speed: at least 0.55 * 1.9 = 1.045.
  const strength = boosting ? Math.max(pace, 0.55) * boostMult : pace;
  if (strength <= 0.01) return;
  const color = boosting ? RACER_COLORS.boost : RACER_COLORS.ray;
  const [x, y] = [camera.w / 2, camera.horizonY];
  for (let i = 0; i < rays; i++) {
    const angle = (TAU * i) / rays + 0.61 * i;
    const dx = (Math.cos(angle) * camera.w) / 2;
    const dy = Math.sin(angle) * 0.7 * camera.h;
    const phase = (rate * raceT + 0.37 * i) % 1;
    const start = lerp(inner, outer, phase);
    const end = start + len * strength * (0.4 + phase);
    // Grows with the phase, so a ray that restarts near the centre is invisible at first.
    const alpha = Math.min(0.4, (0.06 + 0.2 * strength) * phase);
    on.line(x + dx * start, y + dy * start, x + dx * end, y + dy * end, 2, color, alpha);
  }
}
