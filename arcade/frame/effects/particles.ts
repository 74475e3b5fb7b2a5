import type { Container } from 'pixi.js';
import { Quads } from '../draw/quads';
import { paintSpecks } from '../draw/specks';
import { retain } from '../lists';
import { TAU } from '../maths';

export interface BurstOptions {
  readonly count?: number;
  readonly color?: number;
  /** Pixels per second; each particle takes 0.6 to 1.4 of it. */
  readonly speed?: number;
  /** Seconds; each particle takes 0.7 to 1.3 of it. */
  readonly life?: number;
  readonly size?: number;
  /** Middle of the fan in radians; absent for every direction. */
  readonly angle?: number;
  /** Width of the fan in radians. */
  readonly spread?: number;
  /** Added to the downward speed every second. */
  readonly gravity?: number;
  readonly shape?: 'square' | 'shard';
  readonly spin?: number;
}

interface Particle {
  x: number;
  y: number;
  vx: number;
  vy: number;
  life: number;
  fullLife: number;
  color: number;
  size: number;
  gravity: number;
  shape: 'square' | 'shard';
  rotation: number;
  spin: number;
}

/** Bursts of fading squares and spinning shards, all in one layer. */
export class ParticleEmitter {
  private readonly specks = paintSpecks();
  private readonly layer = new Quads(this.specks);
  private readonly live: Particle[] = [];

  constructor(
    container: Container,
    private readonly cap = 400,
  ) {
    container.addChild(this.layer.view);
  }

  /** Particles beyond the cap are left out; they show from the next `update` on. */
  burst(x: number, y: number, options: BurstOptions = {}): void {
    const { count = 10, color = 0xffffff, speed = 120, life = 0.4, size = 3, angle } = options;
    const { spread = TAU, gravity = 0, shape = 'square', spin = 0 } = options;
    for (let i = 0; i < count && this.live.length < this.cap; i++) {
      const heading = angle === undefined ? Math.random() * TAU : angle + (Math.random() - 0.5) * spread;
      const pace = speed * (0.6 + 0.8 * Math.random());
      const fullLife = life * (0.7 + 0.6 * Math.random());
      this.live.push({
        x,
        y,
        vx: Math.cos(heading) * pace,
        vy: Math.sin(heading) * pace,
        life: fullLife,
        fullLife,
        color,
        size,
        gravity,
        shape,
        rotation: Math.random() * TAU,
        spin: spin * (2 * Math.random() - 1) * 2,
      });
    }
  }

  update(dt: number): void {
    this.layer.begin();
    retain(this.live, (particle) => {
      particle.life -= dt;
      if (particle.life <= 0) return false;
      particle.vy += particle.gravity * dt;
      particle.x += particle.vx * dt;
      particle.y += particle.vy * dt;
      if (particle.shape === 'shard') particle.rotation += particle.spin * dt;
      this.draw(particle);
      return true;
    });
    this.layer.end();
  }

  private draw({ x, y, size, color, shape, rotation, life, fullLife }: Particle): void {
    const alpha = Math.min(1, (1.4 * life) / fullLife);
    if (shape === 'square') {
      this.layer.rect(x, y, size, size, color, alpha);
    } else {
      // From 0.6 of its size behind the point to its whole size before it.
      this.layer.spin(this.specks.of('shard'), x, y, 1.6 * size, size, color, alpha, rotation, 0.6 / 1.6);
    }
  }

  clear(): void {
    this.live.length = 0;
    this.layer.begin();
    this.layer.end();
  }

  destroy(): void {
    this.clear();
    this.layer.destroy();
  }
}
