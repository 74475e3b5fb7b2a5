import { Container, Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { Starfield } from '../../../frame/effects/starfield';
import { mixColor } from '../../../frame/palette';
import { gradientFill, haze, sphere, VIGNETTE } from './gradients';
import type { BreakerPalette } from './palettes';
import { BREAKER_VIEW_TUNING as V } from './tuning';

const FULL_TURN = 2 * Math.PI;

/** What lies behind the planet: a wash, slowly turning nebulas and moons, and drifting stars. */
export class Sky {
  readonly view = new Container();
  private readonly wash = new Graphics();
  private readonly nebula = new Graphics();
  private readonly stars: Starfield;
  private scroll = 0;

  constructor(private readonly touch: boolean) {
    this.stars = new Starfield({
      count: touch ? V.starCountMobile : V.starCount,
      layers: 3,
      color: 0xffffff,
      parallax: [0.1, 0.4],
      radius: [0.5, 1.7],
      alpha: [0.14, 0.55],
      axis: 'y',
    });
    this.view.addChild(this.wash, this.nebula, this.stars.view);
  }

  paint({ w, h }: ArcadeSize, { deep, nebulaA, nebulaB, star, atmo }: BreakerPalette): void {
    this.wash.clear().rect(0, 0, w, h).fill(deep);
    this.stars.view.tint = star;
    this.nebula.clear().position.set(w / 2, h / 2);
    const reach = Math.hypot(w, h) / 2;

    const blobs = this.touch ? V.nebulaBlobsMobile : V.nebulaBlobs;
    for (let k = 0; k < blobs; k++) {
      const angle = (k / blobs) * FULL_TURN + Math.random() * 0.8;
      const d = reach * (0.15 + 0.6 * Math.random());
      const r = reach * (0.35 + 0.45 * Math.random());
      const fill = gradientFill(haze(k % 2 === 0 ? nebulaA : nebulaB));
      this.nebula.circle(Math.cos(angle) * d, Math.sin(angle) * d, r).fill({ fill, alpha: 0.85 });
    }

    const moons = this.touch ? V.moonCountMobile : V.moonCount;
    for (let k = 0; k < moons; k++) {
      const angle = (k / moons) * FULL_TURN + 0.7;
      const d = reach * (0.78 + 0.18 * Math.random());
      const r = 5 + 6 * Math.random();
      const [x, y] = [Math.cos(angle) * d, Math.sin(angle) * d];
      const body = gradientFill(sphere(mixColor(atmo, 0xffffff, 0.2), deep));
      this.nebula.circle(x, y, 3.5 * r).fill({ fill: gradientFill(haze(atmo, 0.13)), alpha: 0.5 });
      this.nebula.circle(x, y, r).fill({ fill: body, alpha: 0.75 });
    }
  }

  update(dt: number): void {
    this.scroll += V.starDriftPxPerSec * dt;
    this.nebula.rotation += V.nebulaSpinRadPerSec * dt;
  }

  draw({ w, h }: ArcadeSize): void {
    this.stars.draw(w, h, this.scroll);
  }
}

/** The glass in front of everything: dark corners, and the lines of an old screen where there is room. */
export function paintGlass(glass: Graphics, { w, h }: ArcadeSize, touch: boolean): void {
  glass
    .clear()
    .rect(0, 0, w, h)
    .fill({ fill: gradientFill(VIGNETTE), alpha: V.vignetteAlpha });
  if (touch) return;
  for (let y = 0; y < h; y += V.scanlineGapPx) glass.rect(0, y, w, 1);
  glass.fill({ color: 0x000000, alpha: V.scanlineAlpha });
}
