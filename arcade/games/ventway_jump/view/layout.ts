import { H, W } from '../tables';

/** Whether a y of the window is visible, give or take `margin`. */
export function inWindow(y: number, margin: number): boolean {
  return y > -margin && y < H + margin;
}

/** How far away the second image of something within `margin` of a wall is; 0 when it needs none. */
export function wrapShift(x: number, margin: number): number {
  if (x < margin) return W;
  return x > W - margin ? -W : 0;
}
