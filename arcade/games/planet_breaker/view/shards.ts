import type { Pen } from '../../../frame/draw/pen';
import { retain } from '../../../frame/lists';
import { TAU } from '../../../frame/maths';
import { BLACK, mixColor, WHITE } from '../../../frame/palette';
import type { Piece } from './sprites';
import { BREAKER_VIEW_TUNING as V } from './tuning';

export interface ShardOptions {
  /** Of size and speed. */
  readonly scale?: number;
  readonly speed?: number;
  /** Width of the fan in radians. */
  readonly spread?: number;
  /** How strongly the planet pulls them back. */
  readonly gravity?: number;
}

interface Shard {
  x: number;
  y: number;
  vx: number;
  vy: number;
  rot: number;
  life: number;
  readonly spin: number;
  readonly fullLife: number;
  readonly length: number;
  readonly width: number;
  readonly gravity: number;
  readonly color: number;
}

const MAX_SHARDS = 140;

/** Pieces of rock that fly away from a point and fall back onto the planet. */
export class ShardBurst {
  private readonly shards: Shard[] = [];

  /** Throws them from (x, y), away from (ox, oy). Past the cap the rest is left out. */
  burst(
    x: number,
    y: number,
    ox: number,
    oy: number,
    color: number,
    count: number,
    { scale = 1, speed = 1, spread = 1.9, gravity = 1 }: ShardOptions = {},
  ): void {
    const away = Math.atan2(y - oy, x - ox);
    for (let i = 0; i < count && this.shards.length < MAX_SHARDS; i++) {
      const angle = away + (Math.random() - 0.5) * spread;
      const velocity = V.shardSpeed * (0.6 + 0.8 * Math.random()) * scale * speed;
      const fullLife = V.shardLifeSec * (0.7 + 0.6 * Math.random());
      this.shards.push({
        x,
        y,
        vx: Math.cos(angle) * velocity,
        vy: Math.sin(angle) * velocity,
        rot: Math.random() * TAU,
        spin: (Math.random() - 0.5) * 2 * V.shardSpinRadPerSec,
        life: fullLife,
        fullLife,
        length: (5 + 5 * Math.random()) * scale,
        width: (2.5 + 2.5 * Math.random()) * scale,
        gravity,
        color: mixColor(color, Math.random() < 0.5 ? WHITE : BLACK, 0.28 * Math.random()),
      });
    }
  }

  /** The planet at (cx, cy) pulls them. */
  update(dt: number, cx: number, cy: number): void {
    retain(this.shards, (shard) => {
      shard.life -= dt;
      const [dx, dy] = [cx - shard.x, cy - shard.y];
      const pull = (V.shardGravity * shard.gravity * dt) / Math.max(1, Math.hypot(dx, dy));
      shard.vx += dx * pull;
      shard.vy += dy * pull;
      shard.x += shard.vx * dt;
      shard.y += shard.vy * dt;
      shard.rot += shard.spin * dt;
      return shard.life > 0;
    });
  }

  draw(pen: Pen<Piece>): void {
    for (const { x, y, length, width, color, rot, life, fullLife } of this.shards) {
      pen.stamp('splinter', x, y, length, width, color, Math.min(1, (1.6 * life) / fullLife), rot);
    }
  }

  clear(): void {
    this.shards.length = 0;
  }
}
