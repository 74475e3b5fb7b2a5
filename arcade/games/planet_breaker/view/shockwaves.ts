import { Graphics } from 'pixi.js';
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
  readonly view = new Graphics();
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
    this.waves.push({ x, y, r0, r1, color, fullLife: life, life, width });
  }

  update(dt: number): void {
    if (this.waves.length === 0) return;
    this.view.clear();
    let kept = 0;
    for (const wave of this.waves) {
      wave.life -= dt;
      if (wave.life <= 0) continue;
      this.waves[kept++] = wave;
      const left = wave.life / wave.fullLife;
      this.view.circle(wave.x, wave.y, wave.r0 + (wave.r1 - wave.r0) * (1 - left * left)).stroke({
        color: wave.color,
        alpha: left * left,
        width: wave.width * (0.4 + 0.6 * left),
      });
    }
    this.waves.length = kept;
  }

  clear(): void {
    this.waves.length = 0;
    this.view.clear();
  }
}
