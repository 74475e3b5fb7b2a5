import { Container, Graphics } from 'pixi.js';
import { WHITE } from '../../../frame/palette';
import { type CetaPalette, cetaPalette } from './colors';
import type { CetaLayout } from './layout';
import { Sphere } from './sphere';

/** `x` is in field widths, `y` and `r` in field heights. */
const PLANET = { x: 0.74, y: 1.32, r: 0.62 } as const;

export class Planet {
  readonly view = new Container();
  private readonly sphere = new Sphere();
  /** Rim and highlight, in white for a tint. */
  private readonly light = new Graphics();
  private pal = cetaPalette(0);
  private r = 0;

  constructor() {
    this.view.addChild(this.sphere.view, this.light);
    this.fadeTo(this.pal);
  }

  resize({ w, h, top }: CetaLayout): void {
    const r = PLANET.r * h;
    this.r = r;
    this.view.position.set(PLANET.x * w, top + PLANET.y * h);
    this.sphere.view.scale.set(r);
    this.light.clear().circle(0, 0, r).stroke({ color: WHITE, width: 2, alpha: 0.3 });
    this.light.ellipse(0, -0.55 * r, 0.66 * r, 0.1 * r).fill({ color: WHITE, alpha: 0.1 });
  }

  fadeTo(palette: CetaPalette): void {
    this.sphere.paint(this.pal, palette);
    this.pal = palette;
  }

  /** `shown` is the palette at this `progress` of the fade. */
  draw(shown: CetaPalette, progress: number): void {
    this.sphere.fade(progress);
    this.light.tint = shown.worldLit;
  }

  /** The range of x that the planet hides all the way from one y of the screen to another; it may be empty. */
  hiddenBetween(top: number, bottom: number): readonly [left: number, right: number] {
    const { x, y } = this.view;
    const farthest = Math.max(y - top, bottom - y);
    // The disc is drawn as a polygon, which stays a little inside the circle.
    const half = Math.sqrt(Math.max(0, (this.r - 1) ** 2 - farthest ** 2));
    return [x - half, x + half];
  }
}
