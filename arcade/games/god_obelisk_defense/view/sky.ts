import { Container, Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush, type ColorStop } from '../../../frame/draw/brush';
import { haze } from '../../../frame/effects/gradients';
import { Starfield } from '../../../frame/effects/starfield';
import type { Box } from '../../../frame/field';
import { BLACK } from '../../../frame/palette';
import { between, seededRandom } from '../../../frame/random';
import type { SkyPalette } from './colors';
import { GOD_DEFENSE_VISUALS as V } from './tuning';

const NEBULA_SEED = 20942;
/** The sky is larger than the screen by what it sways. */
const SWAY = 4 * V.nebulaDriftPxPerSec;
/** The sky reaches this far under the board, so that neither its sway nor a shake bares a gap. */
const UNDERLAP = SWAY + 6;
const VIGNETTE: readonly ColorStop[] = [
  [0.5, BLACK, 0],
  [0.8, BLACK, 0.32 * V.vignetteAlpha],
  [1, BLACK, 0.95 * V.vignetteAlpha],
];

/** Nebulas under a vignette, baked as one swaying image, and drifting stars. */
export class Sky {
  readonly view = new Container();
  private readonly baked = new BakedLayer();
  /** The baked image without the part that the board covers. */
  private readonly clouds = new Graphics();
  private readonly stars: Starfield;

  constructor(private readonly mobile: boolean) {
    this.stars = new Starfield({
      count: mobile ? V.starCountMobile : V.starCount,
      axis: 'y',
      parallax: [0.1, 0.35],
      alpha: [0.12, 0.4],
    });
    this.view.addChild(this.clouds, this.stars.view);
  }

  paint(screen: ArcadeSize, board: Box, sky: SkyPalette): void {
    const [w, h] = [screen.w + 2 * SWAY, screen.h + 2 * SWAY];
    const paintShifted = (context: CanvasRenderingContext2D) => {
      context.translate(SWAY, SWAY);
      this.paintClouds(context, screen, sky);
    };
    this.baked.bake({ w, h }, paintShifted, 0.5);
    this.clouds
      .clear()
      .rect(-SWAY, -SWAY, w, h)
      .fill({ texture: this.baked.texture })
      .rect(board.x + UNDERLAP, board.y + UNDERLAP, board.w - 2 * UNDERLAP, board.h - 2 * UNDERLAP)
      .cut();
    this.stars.view.tint = sky.star;
  }

  /** In screen pixels, as the clouds are in the middle of their sway. */
  paintClouds(context: CanvasRenderingContext2D, screen: ArcadeSize, sky: SkyPalette): void {
    const [w, h] = [screen.w + 2 * SWAY, screen.h + 2 * SWAY];
    const random = seededRandom(NEBULA_SEED);
    context.translate(-SWAY, -SWAY);
    const whole = new Brush(context).box(0, 0, w, h).fill(sky.deep);
    for (let n = 0; n < (this.mobile ? V.nebulaBlobsMobile : V.nebulaBlobs); n++) {
      const [x, y, r] = [random() * w, random() * h, between(0.3, 0.75, random) * 0.6 * Math.max(w, h)];
      whole.radial(x, y, r, ...haze(n % 2 === 1 ? sky.nebulaA : sky.nebulaB).stops);
    }
    // Stretches the round vignette to the shape of the screen.
    context.scale(1, h / w);
    whole.radial(w / 2, w / 2, w / 2, ...VIGNETTE);
  }

  draw({ w, h }: ArcadeSize, t: number): void {
    this.clouds.position.set(SWAY * Math.sin(0.05 * t), (2 / 3) * SWAY * Math.cos(0.04 * t));
    this.stars.draw(w, h, t * V.starDriftPxPerSec);
  }
}
