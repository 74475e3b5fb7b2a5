/*
 * Draws the lines of the board afresh from the state of the run and keeps nothing between calls.
 * `drawBoard` starts with the grid, adds speed lines and heat bands once the run is hot enough,
 * and ends with the border, which changes its look while a wormhole is open. Nothing here calls
 * `begin` or `end` on the pen, so that is left to the caller.
 */
import { drawOutline } from '../../../frame/draw/outline';
import { wrap } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { SnakesSim } from '../rules/sim';
import { COLS, ROWS, WORMHOLE } from '../tables/tuning';
import { heatColor } from './colors';
import type { BoardLayout } from './layout';
import type { BoardScene } from './scene';
import type { SnakesPen } from './sprites';

/** Lengths are in cells. */
const SPEED_LINES = { fromHeat: 0.18, dash: 0.9, period: 2.4, pace: 1.6 } as const;
const HEAT_FRAME = { fromHeat: 0.02, bands: 7 } as const;
const PORTAL_TICK = { outside: 0.3, inside: 0.25 } as const;

/** The lines of the board: its grid, the signs of speed, and its border. */
export function drawBoard(pen: SnakesPen, scene: BoardScene, sim: SnakesSim, scroll: number): void {
  drawGrid(pen, scene);
  if (sim.heat > SPEED_LINES.fromHeat && !sim.ending) drawSpeedLines(pen, scene, sim, scroll);
  if (sim.heat > HEAT_FRAME.fromHeat) drawHeatFrame(pen, scene.geometry, sim.heat);
  if (sim.wormhole > 0) drawWormholeBorder(pen, scene, sim);
  else drawFrame(pen, scene.geometry, 0, 1, scene.palette.edge, 1);
}

function drawGrid(pen: SnakesPen, { geometry, palette }: BoardScene): void {
  const { cell, ox, oy, width, height } = geometry;
  // Both loops start at 1 because the border marks the outer edges, which leaves 23 upright lines
  // and 15 level ones.
  for (let x = 1; x < COLS; x++) pen.rect(ox + x * cell, oy, 1, height, palette.grid, 0.5);
  for (let y = 1; y < ROWS; y++) pen.rect(ox, oy + y * cell, width, 1, palette.grid, 0.5);
}

/** Dashes that run against the direction of travel. */
function drawSpeedLines(pen: SnakesPen, scene: BoardScene, { dir, heat }: SnakesSim, scroll: number): void {
  const { cell, ox, oy, width, height } = scene.geometry;
  const { glow } = scene.palette;
  const { fromHeat, dash, pace } = SPEED_LINES;
  // Runs from 0.05 at the threshold to 0.21 at full heat, so the lines fade in softly.
  const alpha = 0.05 + (0.16 * (heat - fromHeat)) / (1 - fromHeat);
  const sideways = dir.x !== 0;
  const [span, lanes] = sideways ? [width, ROWS] : [height, COLS];
  const period = SPEED_LINES.period * cell;
  // One of `dir.x` and `dir.y` is 0, so their sum is the sign of travel, and the minus turns the
  // dashes the other way. Starting a period early lets a dash slide in over the near edge. Heading
  // right with 10-pixel cells, the period is 24, and a scroll of 5 puts the first dash at 16 - 24
  // = -8.
  for (let start = wrap(-(dir.x + dir.y) * pace * scroll, period) - period; start < span; start += period) {
    const from = Math.max(0, start);
    const length = Math.min(span, start + dash * cell) - from;
    // A dash that lies wholly before the edge has no length left: from -16, 9 pixels long, it
    // comes out at -7.
    if (length <= 0) continue;
    for (let lane = 0; lane < lanes; lane++) {
      if (sideways) pen.rect(ox + from, scene.cy(lane), length, 1, glow, alpha);
      else pen.rect(scene.cx(lane), oy + from, 1, length, glow, alpha);
    }
  }
}

function drawHeatFrame(pen: SnakesPen, geometry: BoardLayout, heat: number): void {
  const { bands } = HEAT_FRAME;
  // The pitch is larger than the thickness at every cell size, so the bands never overlap and
  // their alphas don't add up.
  const [pitch, thickness] = [Math.max(2, 0.22 * geometry.cell), Math.max(1, 0.18 * geometry.cell)];
  for (let i = 0; i < bands; i++) {
    // The bands fade inwards by the square: at full heat the outermost has an alpha of 0.22 and
    // the fourth about 0.07.
    drawFrame(pen, geometry, i * pitch, thickness, heatColor(heat), (1 - i / bands) ** 2 * 0.22 * heat);
  }
}

function drawWormholeBorder(pen: SnakesPen, scene: BoardScene, { wormhole, t }: SnakesSim): void {
  const { cell, ox, oy, width, height } = scene.geometry;
  const { glow } = scene.palette;
  // In the last 10 steps the border thickens and blinks between red and the glow colour.
  const closing = wormhole <= WORMHOLE.warningSteps;
  const color = closing && Math.sin(34 * t) > 0 ? ARCADE_PALETTE.red : glow;
  drawFrame(pen, scene.geometry, 0, closing ? 3 : 2, color, 1);

  const [outside, inside] = [PORTAL_TICK.outside * cell, PORTAL_TICK.inside * cell];
  // The alpha swings between 0.05 and 0.45, so the ticks pulse but never vanish.
  const [thickness, alpha] = [Math.max(1, 0.12 * cell), 0.25 + 0.2 * Math.sin(5 * t)];
  for (let column = 0; column < COLS; column++) {
    const x = scene.cx(column);
    pen.line(x, oy - outside, x, oy + inside, thickness, glow, alpha);
    pen.line(x, oy + height + outside, x, oy + height - inside, thickness, glow, alpha);
  }
  for (let row = 0; row < ROWS; row++) {
    const y = scene.cy(row);
    pen.line(ox - outside, y, ox + inside, y, thickness, glow, alpha);
    pen.line(ox + width + outside, y, ox + width - inside, y, thickness, glow, alpha);
  }
}

/** It lies inside the board, which on a phone may reach the edges of the screen. */
function drawFrame(
  pen: SnakesPen,
  { ox, oy, width, height }: BoardLayout,
  inset: number,
  thickness: number,
  color: number,
  alpha: number,
): void {
  // The inset counts on both sides, so the width and height lose it twice.
  drawOutline(pen, ox + inset, oy + inset, width - 2 * inset, height - 2 * inset, thickness, color, alpha);
}
