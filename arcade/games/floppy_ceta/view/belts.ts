/*
 * Draws the rock belts along both edges of the lane as ridges, fills, loose rocks and speed
 * streaks. Nothing is remembered between frames: each position follows from `world.scroll` and
 * from noise with fixed seeds, so the same scroll gives the same picture. One body of code serves
 * both belts, because the sign in `outward` turns heights and depths away from the lane.
 * `drawFarBelts` gives the dim background ridges and `drawBelts` the solid foreground, so the
 * caller must paint them in that order.
 */
import type { ArcadeSize } from '../../../frame/contract';
import { hashNoise, TAU, wrap } from '../../../frame/maths';
import { darken, mixColor } from '../../../frame/palette';
import type { CetaWorld } from '../rules/sim';
import { CETA_TUNING, LANE_BOTTOM, LANE_TOP } from '../tables';
import type { CetaPalette } from './colors';
import type { CetaLayout } from './layout';
import { type CetaPen, type Ridge, ROCK_SPAN, ridgeSizes, rockOf, stoneTint } from './sprites';
import { CETA_RENDER } from './tuning';

/** `outward` is the direction from the lane into the belt. */
const BELTS = [
  { edge: LANE_TOP, outward: -1, far: 'farTop', near: 'nearTop', seed: 3 },
  { edge: LANE_BOTTOM, outward: 1, far: 'farBottom', near: 'nearBottom', seed: 11 },
] as const;
type Belt = (typeof BELTS)[number];

/** The loose rocks beyond a belt, seen in portrait, from far to near. Lengths are in field heights. */
const RUBBLE = [
  { depth: 0.13, scatter: 0.07, pitch: 0.17, r: 0.012, parallax: 0.45, shade: 0.55 },
  { depth: 0.09, scatter: 0.025, pitch: 0.11, r: 0.026, parallax: 0.7, shade: 0.55 },
  { depth: 0.06, scatter: 0.01, pitch: 0.056, r: 0.03, parallax: 1, shade: 0.35 },
] as const;
const STREAK_SPEED = 1.6;
/** The belts reach this many pixels past the screen, so that a shake shows no gap. */
const BLEED = CETA_RENDER.shakeDeath / 2;

/** Repeats a ridge across the field, with its teeth pointing from `y` in the direction `towards`. */
function drawRidge(
  pen: CetaPen,
  name: Ridge,
  size: ArcadeSize,
  scroll: number,
  y: number,
  towards: number,
  color: number,
  alpha: number,
): void {
  // The first copy starts at or beyond the bleed on the left. With a ridge 400 wide and `scroll +
  // BLEED` at 500, `wrap` leaves 100 and `left` is -100 - BLEED.
  const left = -wrap(scroll + BLEED, size.w) - BLEED;
  // `stamp` takes centres, hence the halves: three copies lie edge to edge.
  for (let repeat = 0.5; repeat < 3; repeat++) {
    pen.stamp(
      name,
      left + repeat * size.w,
      y + (towards * size.h) / 2,
      size.w,
      towards * size.h,
      color,
      alpha,
    );
  }
}

export function drawFarBelts(pen: CetaPen, world: CetaWorld, pal: CetaPalette, layout: CetaLayout): void {
  const { h } = layout;
  const scroll = world.scroll * h * CETA_RENDER.farParallax;
  const color = mixColor(pal.rockDark, pal.voidLow, 0.65);
  const size = ridgeSizes(layout).far;
  for (const { far, edge, outward } of BELTS)
    drawRidge(pen, far, size, scroll, edge * h, -outward, color, 0.6);
}

/**
 * The order is the layering: the opaque fill first, then rubble, ridge, lip and streaks. The near
 * teeth point outward over the fill, so the edge of the lane stays a straight line.
 */
export function drawBelts(pen: CetaPen, world: CetaWorld, pal: CetaPalette, layout: CetaLayout): void {
  const { w, h, screen } = layout;
  const size = ridgeSizes(layout).near;
  for (const belt of BELTS) {
    const { outward } = belt;
    const y = belt.edge * h;
    const fill = (depth: number, color: number, alpha: number) =>
      pen.rect(-BLEED, y, w + 2 * BLEED, outward * depth, color, alpha);
    fill(CETA_TUNING.beltH * h + BLEED, pal.rockDark, 1);
    if (screen.h > h) drawRubble(pen, belt, world, pal, layout);
    drawRidge(pen, belt.near, size, world.scroll * h, y, outward, pal.rock, 0.9);
    fill(2, pal.rockLip, 0.5);
    if (world.started) drawStreaks(pen, belt, world, pal, layout);
  }
}

function drawRubble(pen: CetaPen, belt: Belt, world: CetaWorld, pal: CetaPalette, { h }: CetaLayout): void {
  for (const [row, { depth, scatter, pitch, r, parallax, shade }] of RUBBLE.entries()) {
    const tint = darken(stoneTint(pal), shade);
    const scroll = world.scroll * parallax;
    // One spare slot on either side keeps rocks from popping in at the edges. With a pitch of
    // 0.17, a scroll of 1 and an aspect of 1, `k` runs from 4 to 12.
    for (let k = Math.floor(scroll / pitch) - 1; (k - 1) * pitch < scroll + world.aspect; k++) {
      // Noise hangs on `k`, so a rock keeps its shape while it crosses. Steps of 7 keep the five
      // traits of one belt's rows apart.
      const noise = (trait: number) => hashNoise(belt.seed + 7 * row + trait, k);
      const x = (k + 0.5 * noise(1)) * pitch - scroll;
      const y = belt.edge + belt.outward * (depth + scatter * noise(2));
      const side = ROCK_SPAN * r * (0.6 + 0.6 * noise(3)) * h;
      pen.stamp(rockOf(noise(4)), x * h, y * h, side, side, tint, 1, (TAU / 4) * (noise(5) - 0.5));
    }
  }
}

function drawStreaks(
  pen: CetaPen,
  belt: Belt,
  world: CetaWorld,
  pal: CetaPalette,
  { w, h }: CetaLayout,
): void {
  const { speedStreaks, speedStreakFrom } = CETA_RENDER;
  // Runs from 0 at `speedStreakFrom` to 1 at a `diff` of 1, and scales both length and opacity.
  const strength = (world.diff - speedStreakFrom) / (1 - speedStreakFrom);
  if (strength <= 0) return;
  for (let k = 0; k < speedStreaks; k++) {
    const x = wrap(hashNoise(belt.seed, k) * w - STREAK_SPEED * world.scroll * h, w);
    const depth = CETA_TUNING.beltH * (0.15 + 0.5 * hashNoise(belt.seed + 2, k));
    pen.rect(x, (belt.edge + belt.outward * depth) * h, 0.05 * w * strength, 1, pal.rockLip, 0.25 * strength);
  }
}
