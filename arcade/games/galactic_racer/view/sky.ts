import { lerp, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE, lighten, mixColor } from '../../../frame/palette';
import type { RacerState } from '../rules/state';
import type { RacerVenue } from '../tables/circuitSpec';
import type { ChaseCamera } from './camera';
import { RACER_COLORS, scaleColor } from './colors';
import type { Shapes } from './shapes';
import { type SkyPreset, skyFor } from './skies';

/** The backdrop reaches this far beyond the screen, for the screen shake. */
export const BLEED = 12;

const STAR_COUNT = 70;
const AURORA = { curtains: 3, columns: 26, green: 0x60ffd0 };
/** The latitude and half the thickness of each belt, in radii of the planet. */
const CLOUD_BELTS = [
  [-0.5, 0.06],
  [-0.16, 0.1],
  [0.2, 0.05],
  [0.5, 0.09],
] as const;
const GIRDERS = 9;
const VOID = RACER_COLORS.void;

/** How far the sky has moved sideways: a full turn of the car scrolls it by two screens. */
export function skyScroll(camera: ChaseCamera): number {
  return (camera.heading * camera.w) / Math.PI;
}

/** Brings an x onto the sky, which is two screens wide and centred on the screen. */
export function wrapX(x: number, w: number): number {
  return wrap(x, 2 * w) - 0.5 * w;
}

/** Everything above the horizon. */
export class Sky {
  /** The y of the screen's upper edge: negative when the screen is taller than the field. */
  top = 0;
  /** What the sky has scrolled, summed over laps so that slower layers do not jump where the heading wraps. */
  scroll = 0;
  private lastScroll = 0;
  private readonly stars = Array.from({ length: STAR_COUNT }, () => ({
    nx: Math.random(),
    ny: Math.random(),
    r: 0.6 + 1.3 * Math.random(),
  }));
  private preset: SkyPreset = skyFor('');

  constructor(
    private readonly on: Shapes,
    private readonly camera: ChaseCamera,
  ) {}

  adopt(venue: RacerVenue): void {
    this.preset = skyFor(venue.planet);
    this.scroll = this.lastScroll = 0;
  }

  draw(sim: RacerState): void {
    const { w, horizonY } = this.camera;
    const { venue, raceT } = sim;
    const scroll = skyScroll(this.camera);
    this.scroll += wrap(scroll - this.lastScroll + w, 2 * w) - w;
    this.lastScroll = scroll;

    const top = this.top - BLEED;
    const dusk = mixColor(VOID, venue.planetB, this.preset.ceiling ? 0.6 : 0.5);
    this.on.gradient(-BLEED, top, w + 2 * BLEED, horizonY - top, [VOID, 1], [dusk, 1]);
    this.drawStars(sim);
    if (this.preset.aurora > 0) this.drawAurora(venue, raceT);
    if (this.preset.bodyR > 0) this.drawPlanet(venue);
    if (this.preset.ceiling) this.drawCeiling(venue);
  }

  /** At speed the stars stretch into streaks. Those fade toward the top, where they would cross the HUD. */
  private drawStars({ speedF, boosting }: RacerState): void {
    const { w, h, horizonY } = this.camera;
    const streak = Math.max(0, speedF - 0.5) * 22 * (boosting ? 1.8 : 1);
    let left = Math.round(STAR_COUNT * this.preset.stars);
    for (const { nx, ny, r } of this.stars) {
      if (left-- <= 0) return;
      const x = wrapX(nx * 2 * w - this.scroll, w);
      const y = lerp(this.top, horizonY - 0.02 * h, ny);
      if (x < -30 || x > w + 30) continue;
      if (streak > 1)
        this.on.rect(x - streak / 2, y - r / 2, streak + r, r, ARCADE_PALETTE.textBright, 0.5 * ny);
      else this.on.disc(x, y, r, ARCADE_PALETTE.textBright, 0.5);
    }
  }

  private drawAurora({ accent }: RacerVenue, t: number): void {
    const { on } = this;
    const { w, h, horizonY } = this.camera;
    const step = (w + 2 * BLEED) / AURORA.columns;
    const alpha = 0.22 * this.preset.aurora;
    for (let k = 0; k < AURORA.curtains; k++) {
      const color = mixColor(accent, AURORA.green, k / AURORA.curtains);
      const amplitude = h * (0.05 + 0.018 * k);
      const base = horizonY - h * (0.06 + 0.05 * k);
      const crestAt = (x: number) => {
        const u = (3 * (x + 0.3 * this.scroll)) / w + 1.7 * k;
        return base - amplitude * (0.5 * Math.sin(u + 0.35 * t) + 0.25 * Math.sin(2.3 * u - 0.2 * t));
      };
      for (let x = -BLEED; x < w + BLEED; x += step) {
        on.vertex(x, crestAt(x), color, alpha);
        on.vertex(x + step, crestAt(x + step), color, alpha);
        on.vertex(x + step, base + amplitude, color, 0);
        on.vertex(x, base + amplitude, color, 0);
      }
    }
  }

  private drawPlanet({ planetA, planetB, accent }: RacerVenue): void {
    const { on, scroll } = this;
    const { w, h, horizonY } = this.camera;
    const { bodyR, ring, moons } = this.preset;
    const x = wrapX(1.3 * w - 0.4 * scroll, w);
    const y = horizonY - h * (0.09 + 0.35 * bodyR);
    const r = h * bodyR;
    const ringColor = lighten(planetB, 0.4);
    on.glow(x, y, 1.7 * r, 1.7 * r, accent, 0.3);
    if (ring > 0) on.halfRing(x, y, 2.05 * r, -0.4 * r, 1.5 * r, -0.26 * r, ringColor, 0.45);
    on.sphere(x, y, r, scaleColor(planetB, 1.9), scaleColor(planetA, 0.4));
    for (const [latitude, thickness] of CLOUD_BELTS) {
      const half = r * Math.sqrt(1 - (Math.abs(latitude) + thickness) ** 2);
      on.ellipse(x, y + latitude * r, half, thickness * r, VOID, 0.22, 0.08);
    }
    if (ring > 0) on.halfRing(x, y, 2.05 * r, 0.4 * r, 1.5 * r, 0.26 * r, ringColor, 0.6);
    for (let moon = 0; moon < moons; moon++) {
      const moonX = wrapX(w * (0.35 + 0.5 * moon) - 0.55 * scroll, w);
      on.sphere(moonX, horizonY - h * (0.2 + 0.06 * moon), 0.018 * h, ringColor, planetB);
    }
  }

  private drawCeiling({ planetB, accent }: RacerVenue): void {
    const { on, top } = this;
    const { w, h, horizonY } = this.camera;
    const steel = scaleColor(planetB, 1.35);
    for (let i = 0; i < GIRDERS; i++) {
      const x = wrapX((2 * w * i) / GIRDERS - 0.5 * this.scroll, w);
      const footX = lerp(x, w / 2, 0.55);
      const fade = Math.min(1, 5 * (1 - Math.abs(x - w / 2) / w));
      on.line(x, top, footX, horizonY, 2, steel, 0.75 * fade);
      for (const along of [0.25, 0.5, 0.72]) {
        const [lampX, lampY] = [lerp(x, footX, along), lerp(top, horizonY, along)];
        on.glow(lampX, lampY, 14 * (1 - along), 14 * (1 - along), accent, 0.35 * fade);
        on.disc(lampX, lampY, 3.2 * (1 - along), accent, 0.7 * fade);
      }
    }
    for (const along of [0.1, 0.4, 0.62, 0.8]) {
      const thickness = Math.max(2, 0.012 * h) * (1.1 - along);
      on.rect(-BLEED, lerp(top, horizonY, along), w + 2 * BLEED, thickness, steel, 0.45);
    }
  }
}
