import { Container, Graphics, Rectangle, Sprite } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { haze } from '../../../frame/effects/gradients';
import { Starfield } from '../../../frame/effects/starfield';
import { TAU } from '../../../frame/maths';
import { lighten, WHITE } from '../../../frame/palette';
import type { BreakerPalette } from './colors';
import { gradientFill, sphere } from './gradients';
import type { Pieces } from './sprites';
import { BREAKER_VIEW_TUNING as V } from './tuning';

const EDGE = 8;
/** In this time the clouds at the edge of a screen move by half a pixel. */
const REPAINT_SEC = 0.1;

/** What is behind the planet: a wash, slowly turning nebulas and moons, and drifting stars. */
export class Sky {
  readonly view = new Container();
  /** Layers as large as the screen, cached as one texture that is repainted only now and then. */
  private readonly backdrop = new Container();
  private readonly wash = new Graphics();
  /** Turns around the middle of the screen. */
  private readonly nebula = new Graphics();
  private readonly stars: Starfield;
  /** Darkens the corners of the sky; what is played with stays bright to the edge. */
  private readonly vignette: Sprite;
  private scroll = 0;
  private repaintIn = 0;

  constructor(
    pieces: Pieces,
    private readonly touch: boolean,
  ) {
    this.vignette = new Sprite({ texture: pieces.of('vignette'), alpha: V.vignetteAlpha });
    this.stars = new Starfield({
      count: touch ? V.starCountMobile : V.starCount,
      layers: 3,
      color: WHITE,
      parallax: [0.1, 0.4],
      radius: [0.5, 1.7],
      alpha: [0.14, 0.55],
      axis: 'y',
    });
    this.backdrop.addChild(this.wash, this.nebula, this.vignette);
    this.backdrop.cacheAsTexture({ resolution: 1, antialias: false });
    this.view.addChild(this.backdrop, this.stars.view);
  }

  paint({ w, h }: ArcadeSize, { deep, nebulaA, nebulaB, star, atmo }: BreakerPalette): void {
    this.wash.clear().rect(0, 0, w, h).fill(deep);
    this.stars.view.tint = star;
    // The soft edge of the texture is outside the screen.
    this.vignette.position.set(-EDGE, -EDGE);
    this.vignette.setSize(w + 2 * EDGE, h + 2 * EDGE);
    this.nebula.clear().position.set(w / 2, h / 2);
    this.backdrop.boundsArea = new Rectangle(0, 0, w, h);
    this.repaintIn = 0;
    const reach = Math.hypot(w, h) / 2;

    const blobs = this.touch ? V.nebulaBlobsMobile : V.nebulaBlobs;
    for (let k = 0; k < blobs; k++) {
      const angle = (k / blobs) * TAU + Math.random() * 0.8;
      const d = reach * (0.15 + 0.6 * Math.random());
      const r = reach * (0.35 + 0.45 * Math.random());
      const fill = gradientFill(haze(k % 2 === 0 ? nebulaA : nebulaB));
      this.nebula.circle(Math.cos(angle) * d, Math.sin(angle) * d, r).fill({ fill, alpha: 0.85 });
    }

    const moons = this.touch ? V.moonCountMobile : V.moonCount;
    for (let k = 0; k < moons; k++) {
      const angle = (k / moons) * TAU + 0.7;
      const d = reach * (0.78 + 0.18 * Math.random());
      const r = 5 + 6 * Math.random();
      const [x, y] = [Math.cos(angle) * d, Math.sin(angle) * d];
      const body = gradientFill(sphere(lighten(atmo, 0.2), deep));
      this.nebula.circle(x, y, 3.5 * r).fill({ fill: gradientFill(haze(atmo, 0.13)), alpha: 0.5 });
      this.nebula.circle(x, y, r).fill({ fill: body, alpha: 0.75 });
    }
  }

  update(dt: number): void {
    this.scroll += V.starDriftPxPerSec * dt;
    this.nebula.rotation += V.nebulaSpinRadPerSec * dt;
    this.repaintIn -= dt;
  }

  draw({ w, h }: ArcadeSize): void {
    if (this.repaintIn <= 0) {
      this.repaintIn = REPAINT_SEC;
      this.backdrop.updateCacheTexture();
    }
    this.stars.draw(w, h, this.scroll);
  }
}
