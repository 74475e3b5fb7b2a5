import { Container, Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { canvasFill, type Radial } from '../../../frame/effects/gradients';
import { paintScanlines } from '../../../frame/effects/scanlines';
import { easeToward } from '../../../frame/maths';
import { BLACK } from '../../../frame/palette';
import { CETA_RENDER } from './look';

const DIM_RATE = 2;
const DIM_SNAP = 0.02;
const VIGNETTE_SIDE = 256;
const VIGNETTE: Radial = {
  key: 'vignette',
  stops: [
    [0.5, BLACK, 0],
    [0.8, BLACK, 0.35],
    [1, BLACK, 1],
  ],
};

/** The vignette, which a dim sector darkens, and the scanlines of a large screen. */
export class Overlay {
  readonly view = new Container();
  private readonly vignette = this.view.addChild(new BakedLayer({ alpha: CETA_RENDER.vignetteAlpha }));
  private readonly scanlines: Graphics | null;
  private dim = 0;

  constructor(mobile: boolean) {
    // Baked, because the renderer's own radial fill lies on its last colour and would not be clear inside.
    this.vignette.bake(
      { w: VIGNETTE_SIDE, h: VIGNETTE_SIDE },
      (on) => {
        on.fillStyle = canvasFill(on, VIGNETTE_SIDE, VIGNETTE);
        on.fillRect(0, 0, VIGNETTE_SIDE, VIGNETTE_SIDE);
      },
      1,
    );
    this.scanlines = mobile ? null : this.view.addChild(new Graphics());
  }

  resize(screen: ArcadeSize): void {
    this.vignette.setSize(screen.w, screen.h);
    if (this.scanlines)
      paintScanlines(this.scanlines, screen, CETA_RENDER.scanlineAlpha, CETA_RENDER.scanlineGapPx);
  }

  update(dt: number, dim: number): void {
    this.dim = Math.abs(dim - this.dim) < DIM_SNAP ? dim : easeToward(this.dim, dim, DIM_RATE, dt);
    this.vignette.alpha = CETA_RENDER.vignetteAlpha + CETA_RENDER.vignetteDimBoost * this.dim;
  }
}
