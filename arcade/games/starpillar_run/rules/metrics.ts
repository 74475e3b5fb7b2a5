import type { ArcadeSize } from '../../../frame/contract';
import { clamp } from '../../../frame/maths';
import { RULES } from '../tables';

/** In field widths. */
const FULL_DIFFICULTY_AT = 20;

/** Every length and speed of a run, in pixels of its field. Some grow with the distance `px`. */
export class Metrics implements ArcadeSize {
  readonly w: number;
  readonly h: number;
  readonly floorY: number;
  readonly ceilY: number;
  /** Where in the field the shard is drawn. */
  readonly fixedX: number;
  /** Half the shard's side. */
  readonly r: number;
  readonly gravity: number;
  readonly jumpVel: number;
  /** What a released leap keeps of its speed: enough to clear a spike with a fifth to spare. */
  readonly jumpCutVel: number;
  readonly maxRise: number;
  readonly airtime: number;
  readonly padAirtime: number;
  /** A beat lasts a little longer than a full leap, at any speed. */
  readonly beatSeconds: number;
  readonly spikeW: number;
  readonly spikeH: number;
  readonly scoreUnit: number;

  constructor({ w, h }: ArcadeSize) {
    this.w = w;
    this.h = h;
    this.floorY = 0.8 * h;
    this.ceilY = 0.2 * h;
    this.fixedX = 0.3 * w;
    this.r = Math.max(9, 0.032 * h);
    this.gravity = 3.4 * h;
    this.jumpVel = 1.42 * h;
    this.maxRise = this.jumpVel ** 2 / (2 * this.gravity);
    this.airtime = (2 * this.jumpVel) / this.gravity;
    this.padAirtime = 2 * Math.sqrt((2 * RULES.launchHeight * this.maxRise) / this.gravity);
    this.beatSeconds = 1.12 * this.airtime;
    this.spikeW = 0.1 * h;
    this.spikeH = 0.16 * h;
    this.scoreUnit = 0.6 * w;
    const overSpike = 1.2 * (this.r + RULES.spikeHitHeight * this.spikeH);
    this.jumpCutVel = Math.max(0.74 * this.jumpVel, this.speedToRise(overSpike));
  }

  railY(ceil: boolean): number {
    return ceil ? this.ceilY : this.floorY;
  }

  /** The y of a point that is `height` away from a rail, towards the other one. */
  offRail(ceil: boolean, height: number): number {
    return ceil ? this.ceilY + height : this.floorY - height;
  }

  /** The inverse of `offRail`; negative inside the rail. */
  heightOf(ceil: boolean, y: number): number {
    return ceil ? y - this.ceilY : this.floorY - y;
  }

  speedToRise(height: number): number {
    return Math.sqrt(2 * this.gravity * Math.max(0, height));
  }

  /** The difficulty, from 0 to 1. */
  diff(px: number): number {
    return Math.min(1, px / (FULL_DIFFICULTY_AT * this.w));
  }

  /** The overdrive: it begins at full difficulty and is 1 at sixteen times that distance. */
  over(px: number): number {
    return clamp(Math.log2(px / (FULL_DIFFICULTY_AT * this.w)) / 4, 0, 1);
  }

  speed(px: number): number {
    return this.w * (0.5 + 0.34 * this.diff(px) + 0.13 * this.over(px));
  }

  jumpDist(px: number): number {
    return this.speed(px) * this.airtime;
  }

  /** The unit of the course's rhythm. */
  beatLen(px: number): number {
    return this.speed(px) * this.beatSeconds;
  }
}
