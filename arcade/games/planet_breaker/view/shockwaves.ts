/*
 * Keeps a list of expanding rings and draws them as short straight quads. A ring enters through
 * add, loses life in update until it is dropped, and draw derives its radius, width and opacity
 * from the share of life left.
 */
import type { Quads } from '../../../frame/draw/quads';
import { retain } from '../../../frame/lists';
import type { Pieces } from './pieces';
import { BREAKER_VIEW_TUNING as V } from './tuning';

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

  add(
    x: number,
    y: number,
    r0: number,
    r1: number,
    color: number,
    life: number = V.shockwaveLifeSec,
    width: number = V.shockwaveWidth,
  ): void {
    // Both lives start equal, and must be above zero because draw divides by fullLife.
    this.waves.push({ x, y, r0, r1, color, fullLife: life, life, width });
  }

  update(dt: number): void {
    retain(this.waves, (wave) => {
      wave.life -= dt;
      return wave.life > 0;
    });
  }

  /** A ring is drawn in stretches short enough to look round. */
  draw(layer: Quads, pieces: Pieces): void {
    for (const { x, y, r0, r1, color, life, fullLife, width } of this.waves) {
      const left = life / fullLife;
      // Widens fast, then slows: from 10 to 50, the radius is already 40 at half life.
      const r = r0 + (r1 - r0) * (1 - left * left);
      // A radius of 40 gives 22 stretches, each about 11.4 long, so that they meet end to end.
      const stretches = Math.ceil(12 + r / 4);
      const step = (2 * Math.PI) / stretches;
      for (let i = 0; i < stretches; i++) {
        const angle = i * step;
        layer.spin(
          pieces.white,
          x + Math.cos(angle) * r,
          y + Math.sin(angle) * r,
          r * step,
          width * (0.4 + 0.6 * left),
          color,
          left * left,
          angle + Math.PI / 2,
        );
      }
    }
  }

  clear(): void {
    this.waves.length = 0;
  }
}
