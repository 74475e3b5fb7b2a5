/*
 * Holds the colours of the game as 0xRRGGBB numbers: one fixed set, and one set for floors that
 * shifts with depth. floorPalette picks the two neighbouring palettes for a floor number and mixes
 * them part by part.
 */
import { mixColor } from '../../../frame/palette';
import { FLOORS_PER_TIER } from './depth';

export const EXO_COLORS = {
  floor: 0x0b0f18,
  grid: 0x131b2a,
  wallEdge: 0x2f3d55,
  seam: 0x2de0c8,
  exit: 0x35e0ff,
  exitDim: 0x1b4a5c,
  door: 0xff9a3c,
  keycard: 0xffb35c,
  treasure: 0x35e0ff,
  cell: 0xbfff3a,
  food: 0xe8f4f0,
  foodStripe: 0x2de0c8,
  boltHeavy: 0xffc23a,
  eBolt: 0xff5a72,
  daemon: 0xff2a2a,
  boss: 0x55663e,
  reticle: 0x35e0ff,
  dark: 0x05070c,
  mod: 0xd07aff,
  shield: 0x6ad9ff,
  scorch: 0x060a11,
  veteran: 0xffd166,
  heal: 0x3adf7c,
  frost: 0x9fe8ff,
} as const;

export interface FloorPalette {
  readonly floor: number;
  readonly grid: number;
  readonly wall: number;
  readonly wallEdge: number;
  readonly seam: number;
}

/** Slate, rust, moss and maroon: the colours of floors 1, 6, 11 and 16. */
export const FLOOR_PALETTES = [
  { floor: 0x0b0f18, grid: 0x131b2a, wall: 0x1c2634, wallEdge: 0x2f3d55, seam: 0x2de0c8 },
  { floor: 0x120d0c, grid: 0x241a15, wall: 0x33231a, wallEdge: 0x5c4030, seam: 0xff9a3c },
  { floor: 0x081310, grid: 0x0f2620, wall: 0x14332b, wallEdge: 0x2b5c4c, seam: 0x3affb0 },
  { floor: 0x100609, grid: 0x1e0c12, wall: 0x2a1218, wallEdge: 0x54202c, seam: 0xff4d5e },
] as const satisfies readonly FloorPalette[];

/** The floors between two palettes blend them; the last one holds for ever. */
export function floorPalette(floor: number): FloorPalette {
  // Counted in palettes: floor 3 gives 0.4, which is 40% of the way from the first palette to the
  // second. Floors below 1 count as floor 1.
  const depth = Math.max(0, (floor - 1) / FLOORS_PER_TIER);
  const index = Math.floor(depth);
  const deepest = FLOOR_PALETTES[3];
  const from = FLOOR_PALETTES[index] ?? deepest;
  // From floor 16 on there is no next palette, so both ends are the deepest one and the blend
  // changes nothing.
  const to = FLOOR_PALETTES[index + 1] ?? deepest;
  const blend = (part: keyof FloorPalette) => mixColor(from[part], to[part], depth - index);
  return {
    floor: blend('floor'),
    grid: blend('grid'),
    wall: blend('wall'),
    wallEdge: blend('wallEdge'),
    seam: blend('seam'),
  };
}
