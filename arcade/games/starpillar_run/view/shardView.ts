import { easeToward, lerp } from '../../../frame/maths';
import { mixColor, WHITE } from '../../../frame/palette';
import type { StarpillarRun } from '../rules/sim';
import { COLORS } from './colors';
import type { Scene } from './scene';
import { AURA_SIDE, BODY_SIDE } from './sprites';

const TRAIL_INTERVAL = 0.018;
const SQUASH_RELAX_RATE = 14;

interface TrailSample {
  readonly x: number;
  readonly y: number;
  readonly rot: number;
  readonly sx: number;
  readonly sy: number;
}

/** The shard with its squash, and the trail that lengthens, brightens and warms with the flow. */
export class ShardView {
  private sx = 1;
  private sy = 1;
  private readonly trail: TrailSample[] = [];
  private trailAcc = 0;

  squash(sx: number, sy: number): void {
    this.sx = sx;
    this.sy = sy;
  }

  update(dt: number, run: StarpillarRun): void {
    if (run.started) this.sampleTrail(dt, run);
    this.sx = easeToward(this.sx, 1, SQUASH_RELAX_RATE, dt);
    this.sy = easeToward(this.sy, 1, SQUASH_RELAX_RATE, dt);
  }

  drawTrail({ pen, run, metrics }: Scene): void {
    if (run.shard.dead) return;
    const { flowK, camX } = run;
    const color = mixColor(COLORS.shardGlow, COLORS.warmTrail, flowK);
    const side = 0.92 * BODY_SIDE * metrics.r;
    for (const [i, { x, y, rot, sx, sy }] of this.trail.entries()) {
      const alpha = ((i + 1) / this.trail.length) ** 2 * (0.16 + 0.24 * flowK);
      pen.stamp('square', x - camX, y, side * sx, side * sy, color, alpha, rot);
    }
  }

  drawShard({ pen, run, metrics }: Scene): void {
    if (run.shattered) return;
    const { py, rot, dead } = run.shard;
    const [sx, sy] = this.scaleAt(rot);
    const stamp = (name: 'aura' | 'body' | 'square', radii: number, color: number, alpha: number) =>
      pen.stamp(name, metrics.fixedX, py, radii * metrics.r * sx, radii * metrics.r * sy, color, alpha, rot);
    if (dead) {
      stamp('square', 1.6 * BODY_SIDE, WHITE, 0.3);
      stamp('square', BODY_SIDE, WHITE, 1);
    } else {
      stamp('aura', AURA_SIDE, COLORS.shardGlow, 2 * (0.22 + 0.2 * run.flowK));
      stamp('body', BODY_SIDE, WHITE, 1);
    }
  }

  /** The squash along the shard's own axes: after a quarter turn they are swapped, or a landing would stretch it. */
  private scaleAt(rot: number): readonly [sx: number, sy: number] {
    return Math.abs(Math.sin(rot)) > Math.SQRT1_2 ? [this.sy, this.sx] : [this.sx, this.sy];
  }

  /** A sample that was due between two frames is placed between them, so the spacing is even at any frame rate. */
  private sampleTrail(dt: number, { shard, metrics, flowK }: StarpillarRun): void {
    const { px, py, prevPy, rot } = shard;
    const [sx, sy] = this.scaleAt(rot);
    this.trailAcc += dt;
    while (this.trailAcc >= TRAIL_INTERVAL) {
      this.trailAcc -= TRAIL_INTERVAL;
      const x = px - metrics.speed(px) * this.trailAcc;
      this.trail.push({ x, y: lerp(py, prevPy, this.trailAcc / dt), rot, sx, sy });
    }
    while (this.trail.length > 5 + Math.round(11 * flowK)) this.trail.shift();
  }
}
