import type { Container } from 'pixi.js';
import { Quads } from '../draw/quads';
import { drawDisc, paintSpecks } from '../draw/specks';
import { lerp, wrap } from '../maths';
import { ARCADE_PALETTE } from '../palette';

type Range = readonly [low: number, high: number];

export interface StarfieldOptions {
  readonly count: number;
  /** Number of depth bands. */
  readonly layers: number;
  readonly color: number;
  /** Ranges run from the farthest band to the nearest. */
  readonly parallax: Range;
  readonly radius: Range;
  readonly alpha: Range;
  /** The axis along which the specks scroll and wrap. */
  readonly axis: 'x' | 'y';
}

const DEFAULTS: StarfieldOptions = {
  count: 90,
  layers: 3,
  color: ARCADE_PALETTE.textBright,
  parallax: [0.18, 0.55],
  radius: [0.5, 1.7],
  alpha: [0.16, 0.5],
  axis: 'x',
};

interface Speck {
  readonly nx: number;
  readonly ny: number;
  readonly depth: number;
  readonly radius: number;
}

/** Moves a speck by what it returns: ripples, lenses, jumps. */
export type StarWarp = (x: number, y: number, depth: number) => { readonly dx: number; readonly dy: number };

/** Specks in several depths that scroll along one axis. */
export class Starfield {
  private readonly sprites = paintSpecks();
  private readonly layer = new Quads(this.sprites);
  private readonly options: StarfieldOptions;
  private specks: readonly Speck[] = [];

  constructor(options: Partial<StarfieldOptions> = {}) {
    this.options = { ...DEFAULTS, ...options };
    this.reseed();
  }

  /** The game adds it to its scene, and may tint it. */
  get view(): Container {
    return this.layer.view;
  }

  reseed(): void {
    const { count, layers, radius } = this.options;
    this.specks = Array.from({ length: count }, (_, i) => {
      const depth = layers <= 1 ? 1 : (i % layers) / (layers - 1);
      return {
        nx: Math.random(),
        ny: Math.random(),
        depth,
        radius: lerp(...radius, depth) * (0.7 + 0.6 * Math.random()),
      };
    });
  }

  draw(w: number, h: number, scroll: number, warp?: StarWarp): void {
    const { parallax, alpha, axis, color } = this.options;
    const span = axis === 'x' ? w : h;
    const wrapped = (base: number, depth: number) => wrap(base - scroll * lerp(...parallax, depth), span);
    this.layer.begin();
    for (const { nx, ny, depth, radius } of this.specks) {
      const x = axis === 'x' ? wrapped(nx * w, depth) : nx * w;
      const y = axis === 'y' ? wrapped(ny * h, depth) : ny * h;
      const offset = warp?.(x, y, depth);
      drawDisc(
        this.layer,
        this.sprites,
        x + (offset?.dx ?? 0),
        y + (offset?.dy ?? 0),
        radius,
        color,
        lerp(...alpha, depth),
      );
    }
    this.layer.end();
  }
}
