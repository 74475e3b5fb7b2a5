import { Container, Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { paintScanlines } from '../../../frame/effects/scanlines';
import { easeToward } from '../../../frame/maths';
import { cetaVignetteFill, VIGNETTE_CLEAR } from './gradients';
import { CETA_RENDER } from './tuning';

const DIM_RATE = 2;
const DIM_SNAP = 0.02;

/** The vignette, which a dim sector darkens, and the scanlines of a large screen. */
export class Overlay {
  readonly view = new Container();
  private readonly vignette = this.view.addChild(new Graphics({ alpha: CETA_RENDER.vignetteAlpha }));
  private readonly scanlines: Graphics | null;
  private dim = 0;

  constructor(mobile: boolean) {
    this.scanlines = mobile ? null : this.view.addChild(new Graphics());
  }

  resize(screen: ArcadeSize): void {
    const { w, h } = screen;
    // The clear middle is cut out: it would cost a fifth of a screen of overdraw.
    this.vignette
      .clear()
      .rect(0, 0, w, h)
      .fill(cetaVignetteFill())
      .ellipse(w / 2, h / 2, VIGNETTE_CLEAR * w, VIGNETTE_CLEAR * h)
      .cut();
    if (this.scanlines)
      paintScanlines(this.scanlines, screen, CETA_RENDER.scanlineAlpha, CETA_RENDER.scanlineGapPx);
  }

  update(dt: number, dim: number): void {
    this.dim = Math.abs(dim - this.dim) < DIM_SNAP ? dim : easeToward(this.dim, dim, DIM_RATE, dt);
    this.vignette.alpha = CETA_RENDER.vignetteAlpha + CETA_RENDER.vignetteDimBoost * this.dim;
  }
}
