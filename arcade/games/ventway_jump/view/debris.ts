import { retain } from '../../../frame/lists';
import { randRange, TAU } from '../../../frame/maths';
import type { Point } from '../rules/types';
import { H, PLATE } from '../tables';
import { COLORS } from './colors';
import { inWindow } from './layout';
import type { VentwayPen } from './sprites';
import { REDUCED_MOTION } from './tuning';

export interface Spray {
  readonly count: number;
  readonly color: number;
  readonly speed: number;
}

interface Flying extends Point {
  readonly vx: number;
  vy: number;
  /** Its age, and the age at which it is gone. */
  t: number;
  readonly ttl: number;
}

const PARTICLE_GRAVITY = 0.84 * H;
const SHARD = { count: 5, w: PLATE.w / 5.6, gravity: 1.1 * H, spin: 7 } as const;

function fly(pieces: Flying[], gravity: number, dt: number): void {
  for (const piece of pieces) {
    piece.t += dt;
    piece.vy += gravity * dt;
    piece.x += piece.vx * dt;
    piece.y += piece.vy * dt;
  }
  retain(pieces, ({ t, ttl }) => t < ttl);
}

/** Sparks, and the pieces of crumbled plates. They stay where they are in the shaft when the camera rises. */
export class Debris {
  private readonly parts: (Flying & { readonly color: number; readonly r: number })[] = [];
  private readonly shards: (Flying & { readonly vrot: number })[] = [];

  spawnParts({ x, y }: Point, { count, color, speed }: Spray): void {
    for (let i = 0; i < count; i++) {
      const angle = randRange(0, TAU);
      const vx = Math.cos(angle) * speed * randRange(0.3, 1);
      const vy = Math.sin(angle) * speed * randRange(0.3, 1) - 0.2 * speed;
      this.parts.push({ x, y, vx, vy, t: 0, ttl: randRange(0.35, 0.7), color, r: randRange(1, 3) });
    }
  }

  /** `y` is the top of the plate. */
  crumble({ x, y }: Point): void {
    for (let k = 0; k < SHARD.count; k++) {
      const offset = PLATE.w * ((k + 0.5) / SHARD.count - 0.5);
      this.shards.push({
        x: x + offset,
        y: y + PLATE.h / 2,
        vx: 3 * offset + randRange(-30, 30),
        vy: randRange(-0.12 * H, 0.02 * H),
        vrot: REDUCED_MOTION ? 0 : randRange(-SHARD.spin, SHARD.spin),
        t: 0,
        ttl: randRange(0.7, 1.1),
      });
    }
  }

  update(dt: number): void {
    fly(this.parts, PARTICLE_GRAVITY, dt);
    fly(this.shards, SHARD.gravity, dt);
  }

  draw(pen: VentwayPen, camY: number): void {
    for (const { x, y, vrot, t, ttl } of this.shards) {
      const [halfX, halfY] = [(Math.cos(vrot * t) * SHARD.w) / 2, (Math.sin(vrot * t) * SHARD.w) / 2];
      pen.line(x - halfX, y - camY - halfY, x + halfX, y - camY + halfY, PLATE.h, COLORS.loose, 1 - t / ttl);
    }
    for (const { x, y, r, color, t, ttl } of this.parts) {
      if (inWindow(y - camY, 8)) pen.disc(x, y - camY, r, color, 1 - t / ttl);
    }
  }
}
