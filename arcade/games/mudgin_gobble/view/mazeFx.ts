import { retain } from '../../../frame/lists';
import { TAU } from '../../../frame/maths';
import { between, type RandomSource } from '../../../frame/random';
import type { MazeLayout } from './layout';
import type { MazePen } from './sprites';

const MAX_PUFFS = 220;
const MAX_SPLATS = 48;
/** A puff keeps `kept` of its speed over each `period` seconds. */
const DRAG = { kept: 0.9, period: 1 / 60 } as const;

interface Splat {
  x: number;
  y: number;
  /** Its age. */
  t: number;
  readonly life: number;
  readonly r: number;
  readonly color: number;
}

interface Puff extends Splat {
  vx: number;
  vy: number;
  readonly grow: number;
}

export interface PuffOptions {
  readonly count?: number;
  readonly speed?: number;
  readonly life?: number;
  readonly r?: number;
  /** By how many radii it swells over its life. */
  readonly grow?: number;
  /** Added upward speed. */
  readonly rise?: number;
}

/** Clouds of spores and marks in the mud. They are kept in tiles, so they survive a resize. */
export class MazeFx {
  readonly puffs: Puff[] = [];
  readonly splats: Splat[] = [];

  constructor(private readonly random: RandomSource = Math.random) {}

  puff(x: number, y: number, color: number, options: PuffOptions = {}): void {
    const { count = 8, speed = 1.6, life = 0.5, r = 0.07, grow = 1.8, rise = 0 } = options;
    const { random } = this;
    for (let k = 0; k < count && this.puffs.length < MAX_PUFFS; k++) {
      const angle = ((k + 0.7 * random()) / count) * TAU;
      const pace = speed * between(0.45, 1.2, random);
      this.puffs.push({
        x,
        y,
        vx: Math.cos(angle) * pace,
        vy: Math.sin(angle) * pace - rise,
        t: 0,
        life: life * between(0.7, 1.3, random),
        r: r * between(0.7, 1.4, random),
        grow,
        color,
      });
    }
  }

  splat(x: number, y: number, color: number, r = 0.16, life = 0.8): void {
    if (this.splats.length >= MAX_SPLATS) this.splats.shift();
    this.splats.push({ x, y, t: 0, life, r, color });
  }

  update(dt: number): void {
    const kept = DRAG.kept ** (dt / DRAG.period);
    // The sum over the periods in `dt`, so that a puff flies equally far at any frame rate.
    const travel = (DRAG.period * (1 - kept)) / (1 - DRAG.kept);
    for (const puff of this.puffs) {
      puff.t += dt;
      puff.x += puff.vx * travel;
      puff.y += puff.vy * travel;
      puff.vx *= kept;
      puff.vy *= kept;
    }
    for (const splat of this.splats) splat.t += dt;
    retain(this.puffs, isAlive);
    retain(this.splats, isAlive);
  }

  draw(pen: MazePen, { cell, cx, cy }: MazeLayout): void {
    for (const { x, y, t, life, r, color } of this.splats) {
      const age = t / life;
      const width = 2 * r * cell * (1 + 0.5 * age);
      pen.stamp('disc', cx(x), cy(y), width, 0.55 * width, color, 0.42 * (1 - age));
    }
    for (const { x, y, t, life, r, grow, color } of this.puffs) {
      const age = t / life;
      pen.disc(cx(x), cy(y), r * cell * (1 + grow * age), color, 0.75 * (1 - age) ** 2);
    }
  }

  clear(): void {
    this.puffs.length = 0;
    this.splats.length = 0;
  }
}

function isAlive({ t, life }: Splat): boolean {
  return t < life;
}
