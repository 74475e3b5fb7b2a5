/** The camp's furniture and its light: slicks, wind flag, campfire and moon. */

import type { Box } from '../../../frame/field';
import { clamp } from '../../../frame/maths';
import { MAX_WIND } from '../tables/camps';
import { GROUND_Y } from '../tables/world';
import { EMBER, FLAME } from './colors';
import type { Scene } from './scene';

const POLE = { x: 328, w: 4, h: 88 } as const;

/** In portrait it rises into the free sky. */
export function drawMoon({ sim, pen }: Scene, visible: Box): void {
  if (sim.mod !== 'dark') pen.sprite('moon', 850, 115 + 0.75 * visible.y);
}

export function drawSlicks({ sim, pen }: Scene): void {
  for (const { x0, x1 } of sim.slicks) pen.sprite('slick', (x0 + x1) / 2, GROUND_Y);
}

export function drawWindFlag({ sim: { windAx, t }, pen }: Scene): void {
  if (windAx === 0) return;
  const [x, top] = [POLE.x + POLE.w / 2, GROUND_Y - POLE.h];
  const reach = Math.sign(windAx) * ((Math.abs(windAx) / MAX_WIND) * 46 + 14);
  const droop = 4 * Math.sin(6 * t) - 1;
  pen.stamp(
    'shard',
    x + reach / 2,
    top + 9 + droop / 2,
    Math.hypot(reach, droop),
    14,
    0xb04030,
    0.9,
    Math.atan2(droop, reach),
  );
  pen.rect(POLE.x, top, POLE.w, POLE.h, 0x4a3a28);
  pen.disc(x, top, 3, 0x6a5a3a);
}

export function drawCampfire({ sim: { fireX, windAx, t }, pen }: Scene): void {
  const lean = clamp(windAx / MAX_WIND, -1, 1);
  const footY = GROUND_Y - 8;
  pen.stamp('light', fireX, GROUND_Y, 160, 32, EMBER, 0.2);
  pen.glow(fireX, footY - 8, 52, EMBER, 0.4);
  pen.sprite('logs', fireX, GROUND_Y);
  // From the tallest to the brightest, which belongs in front.
  for (const k of [2, 1, 0]) {
    const phase = t * (5.5 + 1.7 * k) + 2.1 * k;
    const height = (20 + 7 * k) * (0.72 + 0.45 * Math.abs(Math.sin(phase)));
    const tip = 0.45 * lean * height + 2.5 * Math.sin(1.3 * phase);
    const [color, alpha] = [k === 0 ? FLAME : EMBER, 0.7 + 0.1 * k];
    const x = fireX + 5 * (k - 1) + tip / 2;
    pen.stamp('flame', x, footY - height / 2, 15 - 2.2 * k, height, color, alpha, Math.atan2(tip, height));
  }
  pen.stamp('light', fireX, footY, 34, 12, FLAME, 0.6);
}

/** The light of the campfire in a moonless night. */
export function drawFirelight({ sim: { mod, fireX, t }, pen }: Scene): void {
  if (mod !== 'dark') return;
  const reach = 1.36 * (1 + 0.05 * Math.sin(7 * t));
  pen.stamp('light', fireX, 476, 660 * reach, 400 * reach, EMBER, 0.3);
}
