/*
 * Draws the full-screen signs of speed and stress, straight from the run's state on each call.
 * Nothing is kept between frames: the streaks are placed at random every time, which makes them
 * flicker.
 */
import { clamp, randRange } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { HEAT } from './colors';
import type { Projection } from './projection';
import type { SlidePen } from './sprites';

const STREAKS_FROM = 0.7;
/** Stress ratios. */
const VIGNETTE_FROM = 0.15;
const WARNING_FROM = 0.6;

export function drawSpeedStreaks(pen: SlidePen, { run, area }: Projection): void {
  if (run.workLevel <= STREAKS_FROM || run.dyingT > 0) return;
  const overspeed = run.over > 0;
  // Work levels from 0.7 to 1.15 map to 0 to 1. At 0.925 without overspeed the strength is 0.5 *
  // 0.7 = 0.35 at a motion scale of 1, which gives 8 streaks.
  const strength =
    clamp((run.workLevel - STREAKS_FROM) / 0.45, 0, 1) * (overspeed ? 1 : 0.7) * run.motionScale;
  const color = overspeed ? ARCADE_PALETTE.gold : run.lvl.sea.sheen;
  const thickness = Math.max(1, 0.0025 * run.field.h);
  for (let i = 0; i < 6 + Math.round(5 * strength); i++) {
    const length = area.w * randRange(0.05, 0.17) * strength;
    const x = run.facing > 0 ? 0 : area.w - length;
    pen.rect(x, Math.random() * area.h, length, thickness, color, 0.06 + 0.14 * strength);
  }
}

export function drawVignette(pen: SlidePen, { run, area }: Projection): void {
  const { stressRatio, lvl, field } = run;
  if (stressRatio <= VIGNETTE_FROM) return;
  const color = lvl.sea.standPenalty === 'burn' ? HEAT : lvl.sea.groundDark;
  // The three bars overlap at the bottom edge, so the tint deepens towards it in steps.
  for (let k = 0; k < 3; k++) {
    const height = area.h * 0.05 * (k + 1);
    pen.rect(0, area.h - height, area.w, height, color, 0.13 * (stressRatio - VIGNETTE_FROM));
  }
  if (stressRatio <= WARNING_FROM) return;
  pen.rect(0, 0, area.w, 0.012 * field.h, color, 0.35 + 0.15 * Math.sin(18 * run.t));
}
