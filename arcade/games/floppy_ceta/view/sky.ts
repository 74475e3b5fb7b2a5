/*
 * Paints the backdrop back to front: colour bands, planet, stars, then the calves of nursery
 * sectors. fadeTo starts a palette change, update advances the mix, and draw uses the resulting
 * pal and palT, so update has to run first for a frame to show the new colours.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { Starfield } from '../../../frame/effects/starfield';
import { randRange, TAU, wrap } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import type { CetaWorld } from '../rules/sim';
import { type CetaPalette, cetaPalette, mixPalette } from './colors';
import type { CetaLayout } from './layout';
import { Planet } from './planet';
import type { CetaPen } from './sprites';
import { CETA_RENDER } from './tuning';

const CALF_PARALLAX = 0.22;
/** Each band is drawn in this many strips, which follow the planet's curve more closely. */
const BAND_STRIPS = 6;

/** What lies behind the lane, over the whole screen, and the palette as it fades from sector to sector. */
export class Sky {
  readonly view = new Container();
  pal = cetaPalette(0);
  private palFrom = this.pal;
  private palTo = this.pal;
  private palT = 1;
  private readonly planet = new Planet();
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
    // nx and ny are fractions of the field and r is in field heights, so a resize needs no new
    // calves.
    this.calves = Array.from({ length: mobile ? nurseryCountMobile : nurseryCount }, () => ({
      nx: Math.random(),
      ny: randRange(0.2, 0.8),
      r: randRange(0.008, 0.016),
      phase: randRange(0, TAU),
    }));
    this.view.addChild(bands.view, this.planet.view, this.stars.view, distance.view);
  }

  resize(layout: CetaLayout): void {
    this.planet.resize(layout);
    this.distance.view.y = layout.top;
  }

  fadeTo(palette: CetaPalette): void {
    // Starting from the current mix rather than the last target keeps colours from jumping when
    // one fade interrupts another.
    this.palFrom = this.pal;
    this.palTo = palette;
    this.palT = 0;
    this.planet.fadeTo(palette);
  }

  update(dt: number): void {
    if (this.palT >= 1) return;
    this.palT = Math.min(1, this.palT + dt / CETA_RENDER.paletteFadeSec);
    this.pal = mixPalette(this.palFrom, this.palTo, this.palT);
  }

  draw(world: CetaWorld, layout: CetaLayout): void {
    const { pal, palT } = this;
    const { screen, h } = layout;
    this.drawBands(screen);
    this.planet.draw(pal, palT);
    this.stars.view.tint = pal.star;
    this.stars.draw(screen.w, screen.h, world.scroll * h);
    if (world.sector.nursery) this.drawNursery(world, layout);
  }

  /** They leave out what the planet hides, which in portrait is a third of the screen. */
  private drawBands({ w, h }: ArcadeSize): void {
    const count = CETA_RENDER.bands;
    const strips = count * BAND_STRIPS;
    for (let k = 0; k < strips; k++) {
      // A strip's bottom and the next strip's top come from the same rounded value, so no gap or
      // overlap appears between them.
      const [top, bottom] = [Math.round((h * k) / strips), Math.round((h * (k + 1)) / strips)];
      // Strips of one band share a colour. With 8 bands, strips 0 to 5 mix at 0 and strips 42 to
      // 47 at 1; a single band would divide by zero.
      const color = mixColor(this.pal.voidTop, this.pal.voidLow, Math.floor(k / BAND_STRIPS) / (count - 1));
      const [left, right] = this.planet.hiddenBetween(top, bottom);
      this.bands.rect(0, top, left, bottom - top, color);
      if (right < w) this.bands.rect(right, top, w - right, bottom - top, color);
    }
  }

  private drawNursery({ scroll, swim, r: whaleR }: CetaWorld, { w, h }: CetaLayout): void {
    for (const { nx, ny, r, phase } of this.calves) {
      // The calf is painted 6 radii wide, so this is half its width: it wraps from edge to edge
      // while fully out of sight.
      const margin = 3 * r * h;
      const x = wrap(nx * w - scroll * h * CALF_PARALLAX, w + 2 * margin) - margin;
      const y = (ny + 0.02 * Math.sin(0.3 * swim + phase)) * h;
      // palT restarts at 0 with each fade, so the calves appear together with the sector's
      // colours.
      this.distance.sprite('calf', x, y, { scaleX: r / whaleR, alpha: this.palT });
    }
  }
}
