import { Graphics } from 'pixi.js';
import { clamp, easeToward } from '../../../frame/maths';
import { ARCADE_PALETTE, lighten } from '../../../frame/palette';
import { BREAKER_TUNING } from '../tables/tuning';
import { PADDLE_COLOR, BREAKER_VIEW_TUNING as V } from './tuning';

const { gold } = ARCADE_PALETTE;
const H = BREAKER_TUNING.paddleH;
/** Where the ticks are, as parts of the way from the middle to an end. */
const TICKS = [-0.75, -0.4, 0.4, 0.75];

/** The paddle leans into its movement. */
export class PaddleView {
  readonly view = new Graphics();
  private tilt = 0;
  private lastX: number | null = null;
  private paintedW = 0;
  private paintedLight = -1;

  update(dt: number, x: number): void {
    const speed = dt > 0 ? (x - (this.lastX ?? x)) / dt : 0;
    this.lastX = x;
    const lean = clamp(speed * V.paddleTiltPerPxPerSec, -V.paddleTiltMaxRad, V.paddleTiltMaxRad);
    this.tilt = easeToward(this.tilt, lean, V.paddleTiltLerp, dt);
  }

  draw(x: number, y: number, w: number, light: number): void {
    this.view.position.set(x, y);
    this.view.rotation = this.tilt;
    // The width creeps towards its target without end; nobody sees a tenth of a pixel.
    if (Math.abs(w - this.paintedW) > 0.1 || light !== this.paintedLight) this.paint(w, light);
  }

  private paint(w: number, light: number): void {
    this.paintedW = w;
    this.paintedLight = light;
    this.view
      .clear()
      .roundRect(-w / 2, -H / 2, w, H, H / 2)
      .fill(PADDLE_COLOR)
      .roundRect(-w / 2 + 1.5, -H / 2 + 1.5, w - 3, H / 2 - 1, 3)
      .fill({ color: lighten(light, 0.35), alpha: 0.9 })
      .roundRect(-w / 2, -H / 2, w, H, H / 2)
      .stroke({ color: gold, width: 1.5, alpha: 0.9 });
    for (const part of TICKS) {
      const x = part * (w / 2 - 4);
      this.view.rect(x - 0.5, H / 2 - 4, 1, 2.5).fill({ color: gold, alpha: 0.35 + 0.4 * Math.abs(part) });
    }
  }
}
