/*
 * Builds the outlines of skyline pieces as strings of SVG path data and paints nothing itself.
 * Each motif takes a width, a height and a seed, and joins closed subpaths from the small helpers
 * into one `body` and one `lights` string. Helpers take heights as positive distances above the
 * ground and negate them, because y grows downward in a path. Variation comes from `hashNoise` on
 * the seed, and several motifs ask for the same value more than once, so equal arguments must give
 * equal noise.
 */
import { hashNoise } from '../../../../frame/maths';
import type { SkylineMotif } from '../../tables/venues';
import { oval } from './shapes';

/**
 * One building, rock or tree as SVG path data, with the middle of its base at the origin: its silhouette,
 * and the windows, lamps or veins that shine in it.
 */
interface SkylinePiece {
  readonly body: string;
  readonly lights: string;
}

/**
 * `w` and `h` set the scale and are not strict bounds: the mast of `towers` ends at 1.32 * h, and
 * the side tower of `domes` reaches past w / 2.
 */
type Motif = (w: number, h: number, seed: number) => SkylinePiece;

/**
 * `base` is the height of the lower edge above the ground: box(0, 10, 4, 6) gives M-2 -10v-6h4v6Z,
 * which spans 10 to 16 above it.
 */
function box(centre: number, base: number, w: number, h: number): string {
  return `M${centre - w / 2} ${-base}v${-h}h${w}v${h}Z`;
}

/**
 * Takes half the width, where `box` takes the whole.
 */
function triangle(centre: number, base: number, halfWidth: number, h: number): string {
  return `M${centre - halfWidth} ${-base}l${halfWidth} ${-h}l${halfWidth} ${h}Z`;
}

function joined(count: number, part: (index: number) => string): string {
  return Array.from({ length: count }, (_, index) => part(index)).join('');
}

/** A grid of windows over the middle of a wall, about half of them lit. */
function windows(centre: number, w: number, h: number, columns: number, seed: number): string {
  const rows = 6;
  // The index runs along a row before it climbs. With 3 columns, index 4 is the middle column of
  // the second row, so its base is at 2 / 7 of `h`.
  return joined(columns * rows, (index) => {
    if (hashNoise(seed, index) < 0.5) return '';
    const x = centre + (((index % columns) + 0.5) / columns - 0.5) * w;
    return box(x, (h * (Math.floor(index / columns) + 1)) / (rows + 1), (0.4 * w) / columns, 0.05 * h);
  });
}

export const SKYLINE_MOTIFS: Readonly<Record<SkylineMotif, Motif>> = {
  spires: (w, h, seed) => ({
    body:
      `M${-w / 2} 0L${-0.28 * w} ${-0.72 * h}L0 ${-h}L${0.28 * w} ${-0.72 * h}L${w / 2} 0Z` +
      triangle(0, 0.9 * h, 0.04 * w, 0.36 * h) +
      joined(2, (side) => triangle((side - 0.5) * 0.6 * w, 0.4 * h, 0.07 * w, 0.52 * h)),
    lights: windows(0, 0.36 * w, 0.74 * h, 3, seed),
  }),

  rings(w, h, seed) {
    const [outer, inner, hub] = [0.5 * w, 0.34 * w, 0.78 * h];
    // Seven lamps follow the half ring at 0.42 * w, midway between its inner and outer radius.
    // Index 3 gives an angle of π / 2, the top of the arch.
    const lamp = (index: number) => {
      const angle = (Math.PI * (index + 0.5)) / 7;
      return oval(0.42 * w * Math.cos(angle), -hub - 0.42 * w * Math.sin(angle), 0.018 * w);
    };
    return {
      body:
        `M${-outer} ${-hub}a${outer} ${outer} 0 0 1 ${2 * outer} 0H${inner}a${inner} ${inner} 0 0 0 ${-2 * inner} 0Z` +
        box(0, 0, 0.12 * w, hub) +
        box(0, hub - 0.03 * h, w, 0.04 * h) +
        box(0, hub, 0.03 * w, 0.62 * w) +
        triangle(0, 0, 0.26 * w, 0.24 * h),
      lights: joined(7, lamp) + windows(0, 0.1 * w, 0.7 * h, 1, seed),
    };
  },

  // The dome is a half circle, so its height follows `w` and not `h`. Its spike starts at 0.46 * w
  // above the slab, a little under the top at 0.5 * w, and so stays joined to it.
  domes: (w, h, seed) => ({
    body:
      box(0, 0, w, 0.08 * h) +
      `M${-w / 2} ${-0.08 * h}a${w / 2} ${w / 2} 0 0 1 ${w} 0Z` +
      triangle(0, 0.08 * h + 0.46 * w, 0.04 * w, 0.3 * h) +
      box(0.52 * w, 0, 0.07 * w, 0.7 * h) +
      triangle(0.52 * w, 0.7 * h, 0.07 * w, 0.16 * h),
    lights: joined(5, (index) =>
      hashNoise(seed, index) < 0.3
        ? ''
        : oval((index - 2) * 0.16 * w, -0.08 * h - 0.14 * w, 0.025 * w, 0.05 * w),
    ),
  }),

  crags(w, h, seed) {
    // The sine is zero at k = 0 and practically zero at k = 5, which brings both ends of the ridge
    // down to the ground.
    const peak = (k: number) => h * (0.45 + 0.55 * hashNoise(seed, 7.3 * k)) * Math.sin((Math.PI * k) / 5);
    // The dip before peak `k`, at 0.8 of the lower neighbour. For k = 3 it lies at 0.01 * w,
    // between the peaks at -0.1 * w and 0.1 * w.
    const notch = (k: number) => `L${w * ((k - 0.45) / 5 - 0.5)} ${-0.8 * Math.min(peak(k), peak(k - 1))}`;
    return {
      body: `M${-w / 2} 0${joined(5, (k) => `${notch(k + 1)}L${w * ((k + 1) / 5 - 0.5)} ${-peak(k + 1)}`)}Z`,
      lights: `M${-0.1 * w} ${-0.8 * peak(2)}l${0.06 * w} ${0.3 * peak(2)}l${-0.05 * w} ${0.4 * peak(2)}l${0.02 * w} ${-0.4 * peak(2)}Z`,
    };
  },

  // The roof starts one unit below the top of the wall, so that the two overlap without a seam.
  towers: (w, h, seed) => ({
    body:
      box(0, 0, 0.36 * w, h) +
      triangle(0, h - 1, 0.36 * w, 0.16 * h) +
      box(0, 1.1 * h, 0.015 * w, 0.22 * h) +
      box(0, 0.58 * h, 0.48 * w, 0.03 * h) +
      box(0.1 * w, 0, 0.8 * w, 0.2 * h),
    lights: windows(0, 0.3 * w, h, 3, seed),
  }),

  // Each tier is 0.26 * h tall and starts 0.2 * h above the last, so they overlap. The offsets 11
  // and 23 keep the noise of the lights apart from that of the tiers.
  trees: (w, h, seed) => ({
    body:
      box(0, 0, 0.1 * w, 0.8 * h) +
      triangle(0, 0, 0.16 * w, 0.2 * h) +
      joined(3, (k) =>
        triangle(0, (0.55 + 0.2 * k) * h, w * (0.5 - 0.11 * k) * (0.8 + 0.4 * hashNoise(seed, k)), 0.26 * h),
      ),
    lights: joined(5, (index) =>
      oval(
        (hashNoise(seed, 11 + index) - 0.5) * 0.8 * w,
        -(0.2 + 0.34 * hashNoise(seed, 23 + index)) * h,
        0.014 * h,
      ),
    ),
  }),

  stacks(w, h, seed) {
    // Called again for the cap and the light of a stack, which must land on the same height.
    const top = (k: number) => h * (0.55 + 0.45 * hashNoise(seed, 3.1 * k));
    const x = (k: number) => (k - 1) * 0.3 * w;
    return {
      body:
        box(0, 0.3 * h, 0.7 * w, 0.04 * h) +
        joined(3, (k) => box(x(k), 0, 0.22 * w, top(k)) + box(x(k), top(k) - 1, 0.286 * w, 0.05 * h)),
      lights: joined(3, (k) => box(x(k), top(k) - 0.1 * h, 0.22 * w, 0.02 * h)),
    };
  },
};
