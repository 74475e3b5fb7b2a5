/*
 * Keeps rings as plain records that `update` ages and `draw` turns into shapes from the life they
 * have left, so `draw` belongs between the layer's `begin` and `end`.
 */
import type { Quads } from '../draw/quads';
import { expire } from '../lists';

interface Shockwave {
  readonly x: number;
  readonly y: number;
  readonly r0: number;
  readonly r1: number;
  readonly color: number;
  readonly fullLife: number;
  readonly width: number;
  life: number;
}

/** Rings of light that widen and fade. */
export class ShockwaveRings {
  private readonly waves: Shockwave[] = [];

  add(x: number, y: number, r0: number, r1: number, color: number, life = 0.42, width = 2.5): void {
    this.waves.push({ x, y, r0, r1, color, fullLife: life, life, width });
  }

  update(dt: number): void {
    expire(this.waves, dt);
  }

  draw(layer: Quads): void {
    for (const { x, y, r0, r1, color, life, fullLife, width } of this.waves) {
      // Falls from 1 to 0. At 0.5 the radius has covered 75% of its way, with 0.7 of the width and
      // an alpha of 0.25.
      const left = life / fullLife;
      const r = r0 + (r1 - r0) * (1 - left * left);
      layer.ring(x, y, r, width * (0.4 + 0.6 * left), color, left * left);
    }
  }

  clear(): void {
    this.waves.length = 0;
  }
}
