/*
 * Makes the gravity field visible: a grid that bends towards the wells, and the wells themselves
 * with halo, rings and swirling core. The grid takes its shape from accelSnap, which also drives
 * the hum, and the wells are drawn from the court's current list. Everything is worked out anew
 * from the court on each call, and nothing is kept between frames.
 */
import { lerp, TAU } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import type { Court } from '../rules/court';
import type { Point, WellNow } from '../rules/types';
import { accelSnap, fadeAt } from '../rules/wells';
import { COLORS, intensityOf, WELL_COLORS } from './colors';
import { type CourtPen, drawStroke, ROUND_SIDE } from './sprites';

const GRID = { columns: 13, rows: 6, points: 16, sag: 0.15 } as const;
/** From the innermost outward. */
const RING_ALPHAS = [0.26, 0.18, 0.11];
const SWIRLS = 3;

/** How far the pull of the wells displaces something at a place: up to `most` heights. */
export function leanAt(court: Court, x: number, y: number, fade: number, most: number): Point {
  // Below a pull of 1.6 heights the divisor is fixed, so the lean grows in proportion: 0.8 heights
  // of pull give half of `most`. Beyond that the divisor is the pull itself, which caps the length
  // at `most` heights but keeps the direction. The fixed part also avoids a division by zero where
  // there is no pull.
  const pull = accelSnap(court, x, y, fade);
  const scale = (most * court.h) / Math.max(1.6 * court.h, Math.sqrt(pull.x ** 2 + pull.y ** 2));
  return { x: pull.x * scale, y: pull.y * scale };
}

/** The grid sags into the wells, and straightens as their pull fades. */
export function drawGrid(pen: CourtPen, court: Court): void {
  const { w, courtTop, courtBot } = court;
  // Counting from 1 leaves out the borders, which gives 12 upright lines and 5 level ones.
  for (let column = 1; column < GRID.columns; column++) {
    const x = (column * w) / GRID.columns;
    drawGridLine(pen, court, { x, y: courtTop }, { x, y: courtBot }, 0.55);
  }
  for (let row = 1; row < GRID.rows; row++) {
    const y = lerp(courtTop, courtBot, row / GRID.rows);
    drawGridLine(pen, court, { x: 0, y }, { x: w, y }, 0.42);
  }
}

function drawGridLine(pen: CourtPen, court: Court, from: Point, to: Point, alpha: number): void {
  const fade = fadeAt(court.sinceHit);
  let [lastX, lastY] = [0, 0];
  for (let i = 0; i < GRID.points; i++) {
    const restX = lerp(from.x, to.x, i / (GRID.points - 1));
    const restY = lerp(from.y, to.y, i / (GRID.points - 1));
    const lean = leanAt(court, restX, restY, fade, GRID.sag);
    const [x, y] = [restX + lean.x, restY + lean.y];
    // The first point has nothing to join to and only sets the start, so 16 points make 15
    // strokes.
    if (i > 0) drawStroke(pen, lastX, lastY, x, y, 1, COLORS.grid, alpha);
    [lastX, lastY] = [x, y];
  }
}

export function drawWells(pen: CourtPen, court: Court): void {
  // A pulsing well can sink to almost nothing; it is skipped until it has strength again.
  const wells = court.wellsNow.filter(({ str }) => Math.abs(str) >= 0.02);
  const breath = 1 + 0.06 * Math.sin(3 * court.t);
  // All fields first, so that no halo veils the core of a neighbour.
  for (const well of wells) drawField(pen, court, well, breath);
  for (const well of wells) drawCore(pen, court, well, breath);
}

function colorsOf(court: Court, { base }: WellNow) {
  // Attractor or repulsor goes by the sign of `base`, while sizes and opacity follow the magnitude
  // of `str`.
  const colors = base < 0 ? WELL_COLORS.repulsor : WELL_COLORS.attractor;
  return { ...colors, mixed: mixColor(colors.halo, colors.ring, 0.7 * intensityOf(court)) };
}

function drawField(pen: CourtPen, court: Court, well: WellNow, breath: number): void {
  const { x, y } = well;
  const { halo, mixed } = colorsOf(court, well);
  const [strength, intensity] = [Math.abs(well.str), intensityOf(court)];
  const spacing = 0.75 * court.dRef * breath;
  // The halo's side is twice the radius of the outermost ring, so the two end together and a
  // further ring would widen both.
  const side = 2 * RING_ALPHAS.length * spacing;
  pen.stamp('halo', x, y, side, side, halo, (0.22 + 0.1 * intensity) * strength);
  for (const [i, alpha] of RING_ALPHAS.entries()) {
    pen.ring(
      x,
      y,
      (i + 1) * spacing,
      i === 0 ? 1.6 : 1.1,
      mixed,
      alpha * (0.75 + 0.45 * intensity) * strength,
    );
  }
}

function drawCore(pen: CourtPen, court: Court, well: WellNow, breath: number): void {
  const { x, y } = well;
  const { r, t } = court;
  const { halo, ring, core, mixed } = colorsOf(court, well);
  const strength = Math.abs(well.str);
  // The sign reverses the spin and, through the negative height below, mirrors the swirl, so its
  // arms still fit the direction in which it turns.
  const turn = well.base < 0 ? 1 : -1;
  pen.glow(x, y, 4.5 * r * strength, halo, 0.8);
  // The layers start a third of a turn apart. The outer ones are larger, fainter and faster, at
  // 1.1, 1.35 and 1.6 radians per second.
  for (let i = 0; i < SWIRLS; i++) {
    const side = ROUND_SIDE * r * (2 + 1.15 * i) * breath;
    const angle = turn * t * (1.1 + 0.25 * i) + (TAU * i) / SWIRLS;
    pen.stamp('swirl', x, y, side, turn * side, i === 0 ? ring : mixed, (0.9 - 0.14 * i) * strength, angle);
  }
  const side = ROUND_SIDE * 1.1 * r * strength;
  pen.stamp('core', x, y, side, side, core, 0.92);
  pen.stamp('coreRim', x, y, side, side, ring, 0.85);
}
