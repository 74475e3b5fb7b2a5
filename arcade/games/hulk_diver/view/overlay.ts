/*
 * Paints the strip behind the HUD, the low-energy vignette, the fade between decks and the
 * crosshair. It works straight from the run and the layout and keeps nothing between calls.
 */
import { drawOutline } from '../../../frame/draw/outline';
import type { Quads } from '../../../frame/draw/quads';
import type { Point } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK } from '../../../frame/palette';
import type { HulkRun } from '../rules/state';
import { BEAM, BOMB, DESCENT, ENERGY } from '../tables/tuning';
import { HUD_HEIGHT } from './hud';
import type { HulkLayout } from './layout';

const VIGNETTE_BANDS = 6;

/** What lies between the world and the HUD, in pixels. */
export function drawOverlay(layer: Quads, run: HulkRun, layout: HulkLayout): void {
  // Left out when the field starts higher up, where the strip would cover part of it.
  if (layout.fieldTop >= HUD_HEIGHT) layer.rect(0, 0, layout.w, HUD_HEIGHT, ARCADE_PALETTE.bg, 0.72);
  if (run.energy > 0 && run.energy <= ENERGY.low && !run.won) drawVignette(layer, run, layout);
  // While `transition` runs down to 0 the cover rises from 0 to 1; after that `fadeIn` running
  // down takes it back to 0.
  const cover = run.transition > 0 ? 1 - run.transition / DESCENT.fadeOut : run.fadeIn / DESCENT.fadeIn;
  if (cover > 0) layer.rect(0, 0, layout.w, layout.h, BLACK, cover);
}

/** Red frames that pulse at low energy, strongest at the edge of the screen. */
function drawVignette(layer: Quads, { energy, elapsed }: HulkRun, { w, h }: HulkLayout): void {
  const { red } = ARCADE_PALETTE;
  const [strength, rate] = energy === 1 ? [1, 7] : [0.55, 4];
  // Swings between 0.1 and 1, faster on the last cell.
  const pulse = 0.55 + 0.45 * Math.sin(rate * elapsed);
  const band = Math.round((0.16 * Math.min(w, h)) / VIGNETTE_BANDS);
  for (let i = 0; i < VIGNETTE_BANDS; i++) {
    // The outermost band peaks at 0.05 and the innermost at a sixth of that.
    const alpha = 0.05 * (1 - i / VIGNETTE_BANDS) * strength * (0.45 + 0.55 * pulse);
    const inset = i * band;
    drawOutline(layer, inset, inset, w - 2 * inset, h - 2 * inset, band, red, alpha);
  }
}

/** Its colour tells what firing would do: a beam, a bomb or nothing. */
export function drawCrosshair(layer: Quads, { diver, hasBomb }: HulkRun, { x, y }: Point): void {
  const rolledColor = hasBomb ? BOMB.color : ARCADE_PALETTE.textDim;
  const color = diver.rolled ? rolledColor : BEAM.color;
  layer.ring(x, y, 7, 1.5, color, 0.9);
  layer.ring(x, y, 0.75, 1.5, color);
  // Each pass draws one side tick and one upright tick, which makes four around the ring.
  for (const offset of [-11, 11]) {
    layer.rect(x + offset - 1.5, y - 3, 3, 6, color, 0.8);
    layer.rect(x - 3, y + offset - 1.5, 6, 3, color, 0.8);
  }
}
