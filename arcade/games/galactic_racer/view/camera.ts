import { clamp } from '../../../frame/maths';
import type { CarState } from '../rules/car';
import { RIBBON } from './tuning';

export interface Projection {
  readonly x: number;
  readonly y: number;
  /** 1 at the player's car. */
  readonly scale: number;
  readonly depth: number;
  readonly visible: boolean;
}

const BEHIND_CAMERA: Projection = { x: 0, y: 0, scale: 0, depth: 0, visible: false };
const FOG = { max: 0.92, curve: 1.6 };

export function fogAt(depth: number): number {
  return FOG.max * clamp(depth / RIBBON.drawDist, 0, 1) ** FOG.curve;
}

/** The alpha with which a thing fades into the road's fog. */
export function vis(depth: number): number {
  return 1 - fogAt(depth);
}

/** Sits behind the player's car and looks along its heading. */
export class ChaseCamera {
  w = 1;
  h = 1;
  /** A fraction of the height. */
  private horizon = 0;
  private focalW = 1;
  private projK0 = 1;
  private projK = 1;
  private shakeX = 0;
  private shakeY = 0;
  private camX = 0;
  private camY = 0;
  private camC = 1;
  private camS = 0;

  /** The ground under the car is then at `shipY` of the height, where the road spans `roadWidth` of the width. */
  resize(w: number, h: number, horizon: number, shipY: number, roadWidth: number, halfWidth: number): void {
    this.w = w;
    this.h = h;
    this.horizon = horizon;
    this.focalW = (roadWidth * 0.5 * RIBBON.zNear) / halfWidth;
    this.projK0 = (shipY - horizon) * RIBBON.zNear;
    this.projK = this.projK0;
  }

  /** Raises the camera by a fraction of its height. */
  lift(a: number): void {
    this.projK = this.projK0 * (1 + a);
  }

  shake(x: number, y: number): void {
    this.shakeX = x;
    this.shakeY = y;
  }

  follow(car: CarState): void {
    this.camC = Math.cos(car.heading);
    this.camS = Math.sin(car.heading);
    this.camX = car.x - RIBBON.zNear * this.camC;
    this.camY = car.y - RIBBON.zNear * this.camS;
  }

  get heading(): number {
    return Math.atan2(this.camS, this.camC);
  }

  get horizonY(): number {
    return this.horizon * this.h;
  }

  depthOf(x: number, y: number): number {
    return (x - this.camX) * this.camC + (y - this.camY) * this.camS;
  }

  /** How far a world point is to the right of the camera's axis. */
  lateralOf(x: number, y: number): number {
    return (y - this.camY) * this.camC - (x - this.camX) * this.camS;
  }

  screenX(lateral: number, depth: number): number {
    return (0.5 + (lateral * this.focalW) / depth) * this.w + this.shakeX;
  }

  groundY(depth: number): number {
    return (this.horizon + this.projK / depth) * this.h + this.shakeY;
  }

  /** Pixels per world unit on the ground: `kx` sideways, `kz` in depth. */
  groundScale(depth: number): { kx: number; kz: number } {
    return { kx: (this.w * this.focalW) / depth, kz: (this.projK * this.h) / depth ** 2 };
  }

  /** Pixels per world unit of height. */
  heightScale(depth: number): number {
    return (this.w * this.focalW * RIBBON.heightStretch) / depth;
  }

  projectPoint(x: number, y: number): Projection {
    const depth = this.depthOf(x, y);
    if (depth <= 1) return BEHIND_CAMERA;
    return {
      x: this.screenX(this.lateralOf(x, y), depth),
      y: this.groundY(depth),
      scale: RIBBON.zNear / depth,
      depth,
      visible: depth < RIBBON.drawDist,
    };
  }
}
