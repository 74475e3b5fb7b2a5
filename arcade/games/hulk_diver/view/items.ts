/*
 * Draws the items that are near the view and not yet taken, all bobbing on the run's clock. The
 * core appears sealed while the guardian lives and as a bright orb once it is gone.
 */
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { HulkRun } from '../rules/state';
import { BEAM, BOMB } from '../tables/tuning';
import type { Camera } from './camera';
import type { HulkPen } from './sprites';

const { gold, textBright } = ARCADE_PALETTE;

export function drawItems(pen: HulkPen, camera: Camera, run: HulkRun): void {
  const time = run.elapsed;
  for (const { type, c, r, taken } of run.items) {
    const x = c + 0.5;
    const y = r + 0.5 + 0.12 * Math.sin(3 * time);
    // The margin of 2 leaves room for the glows: the core's reaches a size of 4 * 0.47 = 1.88.
    if (taken || !camera.sees(x, y, 2)) continue;
    if (type === 'hatch') drawHatch(pen, x, y, time);
    else if (type !== 'core') pen.sprite(type, x, y);
    else if (run.guardianAlive) pen.sprite('sealedCore', x, y, { rotation: 0.9 * time });
    else drawExposedCore(pen, x, y, time);
    // Comes on top of the sprite drawn above, as a lamp whose opacity swings between 0.4 and 1.
    if (type === 'bomb') pen.disc(x, y, 0.1, BOMB.color, 0.7 + 0.3 * Math.sin(8 * time));
  }
}

function drawHatch(pen: HulkPen, x: number, y: number, time: number): void {
  const light = 0.35 + 0.2 * Math.sin(4 * time);
  pen.glow(x, y, 1.3, gold, light);
  pen.sprite('hatch', x, y, { rotation: 0.7 * time });
  pen.disc(x, y, 0.16, gold, light);
}

function drawExposedCore(pen: HulkPen, x: number, y: number, time: number): void {
  const radius = 0.42 + 0.05 * Math.sin(5 * time);
  pen.glow(x, y, 4 * radius, BEAM.color, 0.5);
  pen.disc(x, y, radius + 0.2, BEAM.color, 0.18);
  pen.disc(x, y, radius, BEAM.color, 0.5);
  pen.disc(x, y, 0.5 * radius, textBright);
}
