/*
 * Paints the backdrop in front of the sky: a glow on the horizon, two ridges, the banded ground
 * and the drifting specks. `adopt` turns a venue into a list of ridge heights and a sky preset,
 * and `draw` works from those two until the next venue. Shapes are queued from back to front,
 * since later ones cover earlier ones. Movement comes only from the scroll, the progress and the
 * race time passed in, so nothing is advanced from frame to frame.
 */
import { lerp, TAU, wrap } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import { cyclic } from '../rules/cyclic';
import type { RacerState } from '../rules/state';
import type { RacerVenue } from '../tables/circuitSpec';
import type { ChaseCamera } from './camera';
import { RACER_COLORS, scaleColor } from './colors';
import type { Shapes } from './shapes';
import { type SkyPreset, skyFor } from './skies';
import { BLEED, wrapX } from './sky';

/** `par` is the share of the sky's scroll that a ridge follows, `amp` a fraction of the field's height. */
export const RIDGE_SHAPE = { peaks: 24, parFar: 0.22, ampFar: 0.075, parNear: 0.46, ampNear: 0.045 } as const;

/**
 * With `band` 18, `bands` 96 reaches a depth of 1728 at most, but the loop in `drawGround` can
 * stop well before that.
 */
export const GROUND_BANDS = {
  band: 18,
  bands: 96,
  fade: 270,
  bright: 0.6,
  rule: 0.62,
  ruleMax: 3,
  haze: 0.05,
} as const;

/** The width of a whole ridge, in screens. */
const RIDGE_SPAN = 1.7;

/** The same venue always has the same skyline. */
function ridgeFor(name: string): number[] {
  // The remainder is taken at each character, so the sum stays a small exact integer however long
  // the name is.
  const hash = [...name].reduce((sum, char) => (31 * sum + char.charCodeAt(0)) % 9973, 0);
  const phase = (TAU * hash) / 9973;
  return Array.from({ length: RIDGE_SHAPE.peaks }, (_, i) => {
    // The waves below run 3, 7 and 13 whole times round the circle, so the last peak joins the
    // first without a jump.
    const a = (TAU * i) / RIDGE_SHAPE.peaks;
    const swell = 0.3 * Math.sin(3 * a + phase);
    const crags = 0.2 * Math.sin(7 * a + 2.3 * phase) + 0.12 * Math.sin(13 * a + 0.7 * phase);
    // The waves can pull the sum down to 0.46 - 0.62 = -0.16, which would put a peak below the
    // horizon; the floor keeps a low ridge there.
    return Math.max(0.05, 0.46 + swell + crags);
  });
}

/** The ridges on the horizon, the ground beside the road, and what drifts through the air above it. */
export class Terrain {
  private ridge: readonly number[] = [];
  private preset: SkyPreset = skyFor('');

  constructor(
    private readonly on: Shapes,
    private readonly camera: ChaseCamera,
  ) {}

  /**
   * Call this before the first `draw`: with an empty ridge the step is infinite, and `drawRidge`
   * draws nothing.
   */
  adopt(venue: RacerVenue): void {
    this.ridge = ridgeFor(venue.name);
    this.preset = skyFor(venue.planet);
  }

  /** `scroll` and `top` are those of the sky. */
  draw({ venue, progress, raceT }: RacerState, scroll: number, top: number): void {
    const { w, h, horizonY } = this.camera;
    const { planetA, planetB, accent } = venue;
    const { parFar, ampFar, parNear, ampNear } = RIDGE_SHAPE;
    const glow = 0.12 + 0.4 * this.preset.glow;
    this.on.gradient(-BLEED, horizonY - 0.16 * h, w + 2 * BLEED, 0.16 * h, [accent, 0], [accent, glow]);
    this.drawRidge(scroll * parFar, ampFar, mixColor(planetB, RACER_COLORS.void, 0.45));
    this.drawRidge(scroll * parNear, ampNear, mixColor(planetA, RACER_COLORS.void, 0.7));
    this.drawGround(venue, progress);
    this.drawSpecks(scroll, top, raceT);
  }

  /**
   * Draws one quad per pair of neighbouring peaks, from the left bleed to the right one. The peaks
   * repeat after 1.7 screens: at a width of 480 a step is 34 px.
   */
  private drawRidge(scroll: number, amplitude: number, color: number): void {
    const { on, ridge } = this;
    const { w, h, horizonY } = this.camera;
    const step = (RIDGE_SPAN * w) / ridge.length;
    // `i` is negative when the scroll is less than the bleed and passes 23 further on, so the
    // heights are read through `cyclic`.
    for (let i = Math.floor((scroll - BLEED) / step); i * step - scroll < w + BLEED; i++) {
      const x = i * step - scroll;
      on.vertex(x, horizonY - cyclic(ridge, i) * h * amplitude, color, 1);
      on.vertex(x + step, horizonY - cyclic(ridge, i + 1) * h * amplitude, color, 1);
      on.vertex(x + step, horizonY, color, 1);
      on.vertex(x, horizonY, color, 1);
    }
  }

  /** Bands that come toward the player with the distance driven. */
  private drawGround({ planetA, planetB }: RacerVenue, progress: number): void {
    const { on, camera } = this;
    const { band, bands, fade, bright, rule, ruleMax, haze } = GROUND_BANDS;
    const width = camera.w + 2 * BLEED;
    const near = scaleColor(planetA, bright);
    const far = mixColor(planetA, planetB, 0.6);
    let bottom = camera.h + BLEED;
    for (let i = 1; i <= bands; i++) {
      // At a progress of 20 the depths are 16, 34, 52 and so on. When the progress reaches 36 the
      // first is 18 again, just where the second band had arrived, so the pattern moves on without
      // a jump.
      const depth = band * i - wrap(progress, band);
      const y = camera.groundY(depth);
      // The band is still below the lower edge, so a farther one has to fill from there.
      if (y >= bottom) continue;
      // Beyond the fade all bands have the far colour, so those thinner than 0.6 px can be left to
      // the one rectangle after the loop.
      if (y <= camera.horizonY || (depth > fade && bottom - y < 0.6)) break;
      const color = mixColor(near, far, Math.min(1, depth / fade));
      on.rect(-BLEED, y, width, bottom - y, color);
      // A darker line along the far edge of the band: 1.6 px on a band of 10 px, and never more
      // than 3 px.
      on.rect(-BLEED, y, width, Math.min(ruleMax, 0.16 * (bottom - y)), scaleColor(color, rule));
      bottom = y;
    }
    on.rect(-BLEED, camera.horizonY, width, bottom - camera.horizonY, far);
    on.gradient(-BLEED, camera.horizonY, width, 2 * haze * camera.h, [far, 1], [far, 0]);
  }

  /**
   * Each speck is worked out from its index and the time alone, so no positions are stored.
   */
  private drawSpecks(scroll: number, top: number, t: number): void {
    const { w, h } = this.camera;
    const { drift, driftCol } = this.preset;
    for (let i = 0; i < drift; i++) {
      const seed = 12.9898 * i;
      // From 0.35 up to 1.35; a nearer speck is larger, brighter and faster.
      const nearness = 0.35 + wrap(Math.sin(1.7 * seed) * 1000, 1);
      const x = wrapX(2 * w * ((Math.sin(seed) * 43758.5453) % 1) - 0.9 * scroll + 6 * t * nearness, w);
      if (x < -BLEED || x > w + BLEED) continue;
      // The fall runs to 1.1 times the way from `top` to `h`, so a speck leaves at the bottom
      // before it starts again at the top.
      const y = lerp(top, h, wrap((16 * t * nearness + 37 * i) / h, 1.1));
      this.on.disc(x, y, 0.8 + 1.3 * nearness, driftCol, 0.13 + 0.1 * nearness);
    }
  }
}
