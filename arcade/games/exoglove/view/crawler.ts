/*
 * Draws the crawler, the bolts of both sides, the punch, the overcharge shock and the aiming mark.
 * The crawler is drawn from a pose and a class alone, so it can be shown without a run, while
 * bolts, punch and shock read the run directly. The punch and the shock turn their timers into the
 * share of time left, from 1 down to 0, and derive both size and fade from it. Once a timer is at
 * or below 0, its effect is skipped.
 */
import { lerp, type Point } from '../../../frame/maths';
import { WHITE } from '../../../frame/palette';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import type { CrawlerClass } from '../tables/crawlers';
import { EXO_TUNING as T, TRAIL_SECONDS } from '../tables/tuning';
import { PUNCH_HALF_ANGLE } from './sprites/shapes';
import type { TilePen } from './tilePen';

/** The crawler and what it fires. */

export interface CrawlerPose extends Point {
  /**
   * The body's radius in tiles; arm, glove, glows and bobbing all scale with it.
   */
  readonly size: number;
  readonly aim: number;
  /** The walk clock in seconds. */
  readonly clock: number;
  /** These three run from 0 to 1. */
  readonly moving: number;
  readonly punch: number;
  readonly heat: number;
}

export function drawCrawler(pen: TilePen, cls: CrawlerClass, pose: CrawlerPose): void {
  const { x, size, aim, clock, moving, punch, heat } = pose;
  // Two fixed rhythms are blended: one whose frequency followed the speed would jump with every change of it.
  const stride = Math.sin(11.2 * clock);
  const y = pose.y + size * lerp(0.035 * Math.sin(2.2 * clock), 0.125 * stride, moving);
  // Half a sine wave: 0 at both ends of the punch and 1 in the middle. The glove thus goes out
  // from 1.45 to 2.3 body sizes and comes back within one run of `punch`.
  const thrust = Math.sin(Math.PI * punch);
  const reach = size * lerp(1.45, 2.3, thrust);
  const gloveX = x + reach * Math.cos(aim);
  const gloveY = y + reach * Math.sin(aim);
  const gloveR = size * cls.gloveScale * (1 + 0.25 * thrust);

  // Uses the pose's own y, not the bobbing one, so the light on the floor stays steady while the
  // body moves.
  pen.glow(x, pose.y, 2.8 * size, cls.gloveColor, 0.24);
  // The arm goes under the body and the glove, which hide its two ends.
  pen.line(x, y + 0.3 * size, gloveX, gloveY, 0.24 * size, cls.skin);
  pen.sprite(cls.body, x, y, size, WHITE, 1, 0.14 * moving * Math.cos(11.2 * clock));
  pen.glow(gloveX, gloveY, 4 * gloveR, cls.gloveColor, 0.9 * Math.max(heat, thrust));
  pen.sprite('glove', gloveX, gloveY, gloveR, cls.gloveColor, 1, aim);
}

export function drawBolts(pen: TilePen, { bolts, eBolts }: ExoRun): void {
  for (const { x, y, vx, vy, radius, color } of bolts) {
    // The tail is worked out from the current velocity and not from past positions, so it is
    // straight even just after a turn.
    pen.line(x - vx * TRAIL_SECONDS, y - vy * TRAIL_SECONDS, x, y, 1.7 * radius, color, 0.35);
    pen.glow(x, y, 3.2 * radius, color, 0.7);
    pen.disc(x, y, radius, color);
    pen.disc(x, y, 0.5 * radius, WHITE);
  }
  for (const { x, y } of eBolts) {
    pen.glow(x, y, 0.36, C.eBolt, 0.8);
    pen.disc(x, y, 0.107, C.eBolt);
  }
}

export function drawPunchArc(pen: TilePen, { px, py, punchVisT, punchAngle, cls }: ExoRun): void {
  if (punchVisT <= 0) return;
  const left = punchVisT / T.punchVis;
  const { scale } = pen;
  pen.sprite('wedge', px, py, T.punchRange, cls.gloveColor, 0.6 * left, punchAngle);
  // The rim sweeps outwards as time runs out, from 0.6 of the range to all of it. The arc is drawn
  // through `quads`, which takes pixels, hence the factor `scale`.
  const r = T.punchRange * lerp(1, 0.6, left) * scale;
  pen.quads.arc(
    px * scale,
    py * scale,
    r,
    punchAngle - PUNCH_HALF_ANGLE,
    punchAngle + PUNCH_HALF_ANGLE,
    2,
    WHITE,
    0.3 + 0.7 * left,
  );
}

export function drawShockRing(pen: TilePen, { shockT, shockX, shockY, shockR }: ExoRun): void {
  if (shockT <= 0) return;
  const left = shockT / T.overchargeShock;
  for (let i = 0; i < 3; i++) {
    // Three rings spread together, the inner ones thinner and fainter. With shockR at 4 and half
    // the time left, their radii are 2, 1.68 and 1.36.
    const r = shockR * (1 - left) * (1 - 0.16 * i);
    pen.wideRing(shockX, shockY, r, pen.pixels(5 - 1.5 * i), C.cell, left * (1 - 0.25 * i));
  }
}

export function drawReticle(pen: TilePen, { x, y }: Point, heat: number): void {
  // Sized in pixels, from 7 when cold to 11 at full heat, so the tile size does not change it.
  const r = pen.pixels(7 + 4 * heat);
  pen.ring(x, y, r, C.reticle, 0.85);
  for (const side of [-1, 1])
    pen.line(x + side * r, y, x + side * (r + pen.pixels(4)), y, pen.pixels(1.5), C.reticle, 0.85);
}
