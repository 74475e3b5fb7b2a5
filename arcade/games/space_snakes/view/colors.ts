import { at } from '../../../frame/lists';
import { ARCADE_PALETTE, mixColor } from '../../../frame/palette';
import { layoutIndex, sectorLoop } from '../tables/sectors';

export interface SnakePalette {
  /** The backdrop, the shaded edges of walls and the eyes. */
  readonly deep: number;
  readonly board: number;
  readonly grid: number;
  /** The board's border. */
  readonly edge: number;
  /** The head and the energy cell. */
  readonly scaleA: number;
  /** The body goes from `scaleB` at the neck to `scaleC` at the tail. */
  readonly scaleB: number;
  readonly scaleC: number;
  readonly wall: number;
  readonly wallEdge: number;
  /** Speed lines, the wormhole and the vent. */
  readonly glow: number;
}

/** One for each layout of `SNAKE_SECTORS`, in the same order. */
export const SNAKE_PALETTES: readonly SnakePalette[] = [
  // Open Drift
  {
    deep: 0x070a16,
    board: 0x101028,
    grid: 0x2a2a4a,
    edge: 0x3a3a5e,
    scaleA: 0x9dff6a,
    scaleB: 0x1eff00,
    scaleC: 0x0f6b12,
    wall: 0x3a3a5e,
    wallEdge: 0x5c5c88,
    glow: 0x4a90d9,
  },
  // Anchor Points
  {
    deep: 0x060d18,
    board: 0x0e1630,
    grid: 0x27365c,
    edge: 0x3a4c78,
    scaleA: 0x8affc4,
    scaleB: 0x1ee08a,
    scaleC: 0x0d5a3c,
    wall: 0x35496e,
    wallEdge: 0x5e7aa8,
    glow: 0x4ad6ff,
  },
  // The Gates
  {
    deep: 0x0a0714,
    board: 0x18102c,
    grid: 0x342a56,
    edge: 0x4c3a72,
    scaleA: 0xc9a8ff,
    scaleB: 0x9b59b6,
    scaleC: 0x4a2060,
    wall: 0x4a3a72,
    wallEdge: 0x7a5ea8,
    glow: 0xb87aff,
  },
  // The Vault
  {
    deep: 0x120e06,
    board: 0x241c0a,
    grid: 0x4a3a12,
    edge: 0x6a5218,
    scaleA: 0xffe08a,
    scaleB: 0xc8a951,
    scaleC: 0x6a5218,
    wall: 0x5e4a1c,
    wallEdge: 0x9a7c34,
    glow: 0xffc14a,
  },
  // The Comb
  {
    deep: 0x050f14,
    board: 0x0c1e26,
    grid: 0x1e4050,
    edge: 0x2e5a70,
    scaleA: 0x9dfaff,
    scaleB: 0x2fd0d8,
    scaleC: 0x0e5058,
    wall: 0x2a5668,
    wallEdge: 0x4e8ca4,
    glow: 0x4adcff,
  },
  // Scatterfield
  {
    deep: 0x140806,
    board: 0x28100c,
    grid: 0x542218,
    edge: 0x743022,
    scaleA: 0xffb98a,
    scaleB: 0xff7a44,
    scaleC: 0x6e2a12,
    wall: 0x5e2c1c,
    wallEdge: 0x9a5236,
    glow: 0xff8a4a,
  },
  // Cable Run
  {
    deep: 0x04120c,
    board: 0x0a2418,
    grid: 0x184a30,
    edge: 0x246a46,
    scaleA: 0xd8ffb0,
    scaleB: 0x66e05a,
    scaleC: 0x1e5a22,
    wall: 0x1e5638,
    wallEdge: 0x3c8c5e,
    glow: 0x46e086,
  },
  // The Lattice
  {
    deep: 0x100410,
    board: 0x220a24,
    grid: 0x4a1648,
    edge: 0x6e2268,
    scaleA: 0xffb0e8,
    scaleB: 0xe04ac0,
    scaleC: 0x5e1450,
    wall: 0x561a52,
    wallEdge: 0x8e3c86,
    glow: 0xff6ad0,
  },
];

/** The same in every sector. */
export const COLORS = {
  wreckWash: 0x2a0e12,
  wreckBlink: 0xffd0d0,
  debris: 0x6b6b86,
  debrisEdge: 0x9a9ab8,
  drone: 0xff6a6a,
  droneEye: 0xffe0a0,
  crate: ARCADE_PALETTE.gold,
  delivery: 0x4adcff,
  /** Lighter than the arcade's dim text, which is hard to read over the clouds and the board. */
  dimText: mixColor(ARCADE_PALETTE.textDim, ARCADE_PALETTE.text, 0.35),
} as const;

const HEAT = { cool: 0x4a90d9, hot: 0xff5a2a } as const;
const DARKEN = { perLoop: 0.14, max: 0.42 } as const;

export function heatColor(heat: number): number {
  return mixColor(HEAT.cool, HEAT.hot, heat);
}

const darkened = new Map<number, SnakePalette>();

/** Every lap of the ladder is darker than the one before. A sector always gets the same object. */
export function sectorPalette(sector: number): SnakePalette {
  const base = at(SNAKE_PALETTES, layoutIndex(sector));
  const share = Math.min(DARKEN.max, DARKEN.perLoop * sectorLoop(sector));
  if (share === 0) return base;
  const palette = darkened.get(sector) ?? {
    ...base,
    board: mixColor(base.board, base.deep, share),
    grid: mixColor(base.grid, base.deep, share),
    wall: mixColor(base.wall, base.deep, share / 2),
  };
  darkened.set(sector, palette);
  return palette;
}
