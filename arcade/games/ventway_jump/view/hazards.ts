import { wrap } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { VentwaySim } from '../rules/sim';
import { GNAT, H, SCRAP, SEAM, W } from '../tables';
import { COLORS } from './colors';
import { inWindow, wrapShift } from './layout';
import type { VentwayPen } from './sprites';
import { REDUCED_MOTION } from './tuning';

const { blue, red } = ARCADE_PALETTE;

const CHEVRON = { pitch: 0.09 * H, speed: 0.5 * H, drop: 7 } as const;
const ZIGZAG = { step: 22, swing: 4 } as const;
/** In radians a second. */
const WING_BEAT = 45;

export function drawDrafts(pen: VentwayPen, { drafts, camY, clock }: VentwaySim): void {
  const firstChevron = REDUCED_MOTION ? 0 : wrap(-clock * CHEVRON.speed, CHEVRON.pitch);
  for (const { x, y: worldY, w, h } of drafts) {
    const top = worldY - camY;
    if (!inWindow(top + h / 2, h / 2)) continue;
    pen.rect(x - w / 2, top, w, h, blue, 0.07);
    pen.line(x - w / 2, top, x - w / 2, top + h, 1.5, blue, 0.3);
    pen.line(x + w / 2, top, x + w / 2, top + h, 1.5, blue, 0.3);
    for (let y = top + firstChevron; y < top + h - CHEVRON.drop; y += CHEVRON.pitch) {
      pen.line(x, y, x - 0.28 * w, y + CHEVRON.drop, 2, blue, 0.4);
      pen.line(x, y, x + 0.28 * w, y + CHEVRON.drop, 2, blue, 0.4);
    }
  }
}

export function drawSeams(pen: VentwayPen, { seams, camY }: VentwaySim): void {
  for (const { y0, y1 } of seams) {
    if (y1 < camY || y0 > camY + H) continue;
    drawSeamStrip(pen, 0, y0 - camY, y1 - camY);
    drawSeamStrip(pen, W - SEAM.w, y0 - camY, y1 - camY);
  }
}

function drawSeamStrip(pen: VentwayPen, left: number, top: number, bottom: number): void {
  pen.rect(left, top, SEAM.w, bottom - top, COLORS.seam, 0.55);
  pen.rect(left, top, 1, bottom - top, red, 0.5);
  pen.rect(left + SEAM.w - 1, top, 1, bottom - top, red, 0.5);
  pen.rect(left, top, SEAM.w, 1, red, 0.5);
  pen.rect(left, bottom - 1, SEAM.w, 1, red, 0.5);
  const middle = left + SEAM.w / 2;
  for (let y = top, swing: number = ZIGZAG.swing; y < bottom; y += ZIGZAG.step, swing = -swing) {
    if (!inWindow(y, ZIGZAG.step)) continue;
    pen.line(middle - swing, y, middle + swing, Math.min(bottom, y + ZIGZAG.step), 2, red, 0.8);
  }
}

export function drawScraps(pen: VentwayPen, { scraps, camY }: VentwaySim): void {
  for (const { x, y, taken } of scraps) {
    if (taken || !inWindow(y - camY, SCRAP.radius)) continue;
    const shift = wrapShift(x, SCRAP.radius);
    pen.sprite('scrap', x, y - camY);
    if (shift) pen.sprite('scrap', x + shift, y - camY);
  }
}

export function drawGnats(pen: VentwayPen, { gnats, camY, clock }: VentwaySim): void {
  const wings = { scaleY: REDUCED_MOTION ? 1 : 1 + 0.35 * Math.sin(WING_BEAT * clock) };
  const draw = (x: number, y: number, armored: boolean) => {
    pen.sprite('gnatWings', x, y, wings);
    pen.sprite(armored ? 'armoredGnat' : 'gnat', x, y);
  };
  for (const { x, y, armored } of gnats) {
    if (!inWindow(y - camY, 2 * GNAT.radius)) continue;
    const shift = wrapShift(x, 2 * GNAT.radius);
    draw(x, y - camY, armored);
    if (shift) draw(x + shift, y - camY, armored);
  }
}
