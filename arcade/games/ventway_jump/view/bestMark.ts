/*
 * Marks the best score as a line across the shaft and flashes when `celebrate` is called.
 * `celebrate` sets the pulse to 1, `update` runs it down to 0 in 1.1 seconds, and `draw` derives
 * the colour, the glow and the two sparks from what is left.
 */
import type { Field } from '../../../frame/field';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import type { VentwaySim } from '../rules/sim';
import { HEIGHT_UNIT, W } from '../tables';
import { inWindow } from './layout';
import type { VentwayPen } from './sprites';

const { gold, goldDim } = ARCADE_PALETTE;

const DASH = { length: 8, pitch: 14 } as const;
const PULSE = { seconds: 1.1, reach: 0.9 * W } as const;

/** The dashed line at the height of the best score, and its label. */
export class BestMark {
  readonly label = new Label({ size: 11, color: goldDim, anchorX: 1, anchorY: 1 }).set('BEST');
  private pulse = 0;

  constructor(private readonly field: Field) {}

  celebrate(): void {
    // Calling this during a pulse starts it again from full.
    this.pulse = 1;
  }

  update(dt: number): void {
    this.pulse = Math.max(0, this.pulse - dt / PULSE.seconds);
  }

  /** A best score of 0 has no line. */
  draw(pen: VentwayPen, { climbBaseY, camY, dx }: VentwaySim, best: number): void {
    const { label, field, pulse } = this;
    // Each point is 25.6 units of climb: a best of 10 with the camera at -352 lies at 96.
    const y = climbBaseY - best * HEIGHT_UNIT - camY;
    // Set on each draw, because the label is kept between frames and would stay on screen after
    // its line had left.
    label.visible = best > 0 && inWindow(y, 0);
    if (!label.visible) return;
    label.position.set(field.toScreenX(W) - 6, field.toScreenY(y) - 2);
    for (let x = 0; x < W; x += DASH.pitch) {
      pen.rect(x, y - 1, DASH.length, 2, pulse > 0 ? gold : goldDim, 0.75 + 0.25 * pulse);
    }
    if (pulse === 0) return;
    // At a pulse of 0.5 the glow is 7 thick and the sparks are 180 to either side of the drone.
    const [thickness, spread] = [4 + 6 * pulse, (1 - pulse) * PULSE.reach];
    pen.rect(0, y - thickness / 2, W, thickness, gold, 0.12 * pulse);
    pen.disc(dx - spread, y, 3 + 5 * pulse, gold, 0.7 * pulse);
    pen.disc(dx + spread, y, 3 + 5 * pulse, gold, 0.7 * pulse);
  }
}
