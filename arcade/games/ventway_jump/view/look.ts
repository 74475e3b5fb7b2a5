import { motionScale } from '../../../frame/motion';
import { H, W } from '../tables';

export const COLORS = {
  shaft: 0x0f1626,
  girder: 0x1a2438,
  far: 0x131b2c,
  machinery: 0x1f2c45,
  wallBox: 0x0a1120,
  steel: 0x5a6b7a,
  highlight: 0x8aa0b2,
  loose: 0x6b5a3a,
  moving: 0x3a6b6b,
  spent: 0x4a4a52,
  magnet: 0x8a5ad0,
  magnetPlate: 0x2a2440,
  hinged: 0x6a7f5a,
  grilleCold: 0x3a5a72,
  grilleHot: 0x9fe8ff,
  coldPlate: 0x22303f,
  hotPlate: 0x1d3c4c,
  gnat: 0xff5a4a,
  gnatEdge: 0x7a1a12,
  gnatEye: 0x2a0a08,
  armor: 0xb8c2cc,
  armorEdge: 0x5a6470,
  scrap: 0xd8c070,
  scrapEdge: 0x6b5a2a,
  seam: 0x3a1420,
  droneLight: 0x2f5f86,
  grilleLight: 0x2a6a80,
} as const;

export const REDUCED_MOTION = motionScale() < 1;

/** Whether a y of the window is visible, give or take `margin`. */
export function inWindow(y: number, margin: number): boolean {
  return y > -margin && y < H + margin;
}

/** How far away the second image of something within `margin` of a wall is; 0 when it needs none. */
export function wrapShift(x: number, margin: number): number {
  if (x < margin) return W;
  return x > W - margin ? -W : 0;
}
