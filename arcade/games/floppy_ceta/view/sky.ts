import { Container, Graphics } from 'pixi.js';
import { Starfield } from '../../../frame/effects/starfield';
import { randRange, TAU, wrap } from '../../../frame/maths';
import type { CetaWorld } from '../rules/world';
import { cetaHazeFill, cetaSphereFill } from './gradients';
import type { CetaLayout } from './layout';
import { CETA_RENDER, type CetaPalette, cetaPalette, mixPalette } from './look';
import type { CetaPen } from './sprites';

const PLANET = { x: 0.74, y: 1.32, r: 0.62, halo: 1.14 } as const;
const CALF_PARALLAX = 0.22;

function buildPlanet(planet: Graphics, { world, worldLit }: CetaPalette, { w, h, top }: CetaLayout): void {
  const r = PLANET.r * h;
  planet.clear().position.set(PLANET.x * w, top + PLANET.y * h);
  // Only the ring of the halo shows, so the rest is not filled.
  planet
    .circle(0, 0, PLANET.halo * r)
    .fill({ fill: cetaHazeFill(worldLit) })
    .circle(0, 0, r)
    .cut();
  planet
    .circle(0, 0, r)
    .fill({ fill: cetaSphereFill(worldLit, world), alpha: 0.62 })
    .stroke({ color: worldLit, width: 2, alpha: 0.3 });
  planet.ellipse(0, -0.55 * r, 0.66 * r, 0.1 * r).fill({ color: worldLit, alpha: 0.1 });
}

/** What lies behind the lane, over the whole screen, and the palette as it fades from sector to sector. */
export class Sky {
  readonly view = new Container();
  pal = cetaPalette(0);
  private palFrom = this.pal;
  private palTo = this.pal;
  private palT = 1;
  /** Two planets cross-fade, because a gradient for every mixed colour would fill the cache. */
  private planet = new Graphics();
  private oldPlanet = new Graphics();
  private oldPlanetPal = this.pal;
  private readonly stars: Starfield;
  private readonly calves;

  constructor(
    private readonly bands: CetaPen,
    private readonly distance: CetaPen,
    mobile: boolean,
  ) {
    const { starCount, starCountMobile, nurseryCount, nurseryCountMobile } = CETA_RENDER;
    this.stars = new Starfield({
      count: mobile ? starCountMobile : starCount,
      layers: 4,
      parallax: [0.1, 0.6],
    });
    this.calves = Array.from({ length: mobile ? nurseryCountMobile : nurseryCount }, () => ({
      nx: Math.random(),
      ny: randRange(0.2, 0.8),
      r: randRange(0.008, 0.016),
      phase: randRange(0, TAU),
    }));
    this.view.addChild(bands.view, this.oldPlanet, this.planet, this.stars.view, distance.view);
  }

  resize(layout: CetaLayout): void {
    buildPlanet(this.planet, this.palTo, layout);
    buildPlanet(this.oldPlanet, this.oldPlanetPal, layout);
    this.distance.view.y = layout.top;
  }

  fadeTo(palette: CetaPalette, layout: CetaLayout): void {
    [this.planet, this.oldPlanet] = [this.oldPlanet, this.planet];
    this.oldPlanetPal = this.palTo;
    this.palFrom = this.pal;
    this.palTo = palette;
    this.palT = 0;
    this.planet.visible = true;
    buildPlanet(this.planet, palette, layout);
  }

  update(dt: number): void {
    if (this.palT >= 1) return;
    this.palT = Math.min(1, this.palT + dt / CETA_RENDER.paletteFadeSec);
    this.pal = mixPalette(this.palFrom, this.palTo, this.palT);
  }

  draw(world: CetaWorld, layout: CetaLayout): void {
    const { pal, palT } = this;
    const { screen, h } = layout;
    this.bands.bands(0, 0, screen.w, screen.h, pal.voidTop, pal.voidLow, CETA_RENDER.bands);
    this.planet.alpha = palT;
    this.oldPlanet.alpha = 1 - palT;
    this.oldPlanet.visible = palT < 1;
    this.stars.view.tint = pal.star;
    this.stars.draw(screen.w, screen.h, world.scroll * h);
    if (world.sector.nursery) this.drawNursery(world, layout);
  }

  private drawNursery({ scroll, swim, r: whaleR }: CetaWorld, { w, h }: CetaLayout): void {
    for (const { nx, ny, r, phase } of this.calves) {
      const margin = 3 * r * h;
      const x = wrap(nx * w - scroll * h * CALF_PARALLAX, w + 2 * margin) - margin;
      const y = (ny + 0.02 * Math.sin(0.3 * swim + phase)) * h;
      this.distance.sprite('calf', x, y, { scaleX: r / whaleR, alpha: this.palT });
    }
  }
}
