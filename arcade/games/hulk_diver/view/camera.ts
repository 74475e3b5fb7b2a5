import { clamp, lerp, type Point } from '../../../frame/maths';
import type { HulkRun } from '../rules/state';
import type { HulkLayout } from './layout';

/** Tiles of look-ahead in the direction that the diver faces. */
const LEAD = 2.4;
/** The share of a gap that is left after a sixtieth of a second. */
const LEAD_LAG = 0.94;
const FOLLOW_LAG = 0.82;

/** Keeps the view inside the map, or centres a map that is smaller than the view. */
function keepInside(corner: number, view: number, start: number, end: number): number {
  return end - start < view ? (start + end - view) / 2 : clamp(corner, start, end - view);
}

export class Camera {
  /** The world point at the field's top-left corner. */
  camX = 0;
  camY = 0;
  private camLead = 0;

  constructor(public layout: HulkLayout) {}

  centerCamera({ diver, terrain }: HulkRun, snap: boolean, dt = 0): void {
    const { w, fieldHeight, leftMargin, ts } = this.layout;
    const closed = (lag: number) => (snap ? 1 : 1 - lag ** (60 * dt));
    const [vw, vh] = [w / ts, fieldHeight / ts];
    const { x, y } = diver.center;
    this.camLead = lerp(this.camLead, LEAD * diver.facing, closed(LEAD_LAG));
    const wantedX = keepInside(x + this.camLead - vw / 2, vw, -leftMargin / ts, terrain.mapW);
    const wantedY = keepInside(y - vh / 2, vh, 0, terrain.mapH);
    this.camX = lerp(this.camX, wantedX, closed(FOLLOW_LAG));
    this.camY = lerp(this.camY, wantedY, closed(FOLLOW_LAG));
  }

  /** The edges of the whole drawing area, in tiles. */
  get left(): number {
    return this.camX;
  }

  get right(): number {
    return this.camX + this.layout.w / this.layout.ts;
  }

  get top(): number {
    return this.camY - this.layout.fieldTop / this.layout.ts;
  }

  get bottom(): number {
    return this.top + this.layout.h / this.layout.ts;
  }

  sees(x: number, y: number, margin: number): boolean {
    return (
      x > this.left - margin && x < this.right + margin && y > this.top - margin && y < this.bottom + margin
    );
  }

  toWorld({ x, y }: Point): Point {
    return { x: this.left + x / this.layout.ts, y: this.top + y / this.layout.ts };
  }

  toScreen({ x, y }: Point): Point {
    return { x: (x - this.left) * this.layout.ts, y: (y - this.top) * this.layout.ts };
  }
}
