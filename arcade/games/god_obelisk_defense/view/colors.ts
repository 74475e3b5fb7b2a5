/*
 * Maps the ids of castes, foes and skies to the colours, sizes and shapes that the view draws
 * with. The tables are records over their id types, so a new id does not compile until it has an
 * entry here. Colours are numbers of the form 0xRRGGBB, and radii are in tiles.
 */
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { CasteId } from '../tables/castes';
import type { FoeType } from '../tables/foes';
import type { SkyId } from '../tables/maps';

export const COLORS = {
  stone: 0x5b5346,
  stoneLight: 0xb3a68f,
  stoneDark: 0x53493c,
  pulse: 0x66e0ff,
  mend: 0x4fc9a0,
  ley: 0xb98cff,
  lock: 0x7d7f90,
  /** For what has to show against a locked tower. */
  lockLight: 0xb1b2bc,
  ink: 0x05070c,
  veil: 0x05060c,
} as const;

/**
 * The matron shares `COLORS.mend`, so her shots have the colour of the texts and washes that
 * report a mended obelisk.
 */
export const CASTE_COLORS: Readonly<Record<CasteId, number>> = {
  warrior: ARCADE_PALETTE.gold,
  craftsman: ARCADE_PALETTE.blue,
  matron: COLORS.mend,
};

/**
 * Names a way of painting, not a type of foe: `riftfiend` uses 'rift' and `miniboss` uses 'elite'.
 * A shape added here also needs a painter in `BODIES`.
 */
export type FoeShape =
  'grekin' | 'orc' | 'demon' | 'hollow' | 'brood' | 'rift' | 'caller' | 'siege' | 'elite' | 'boss';

export interface FoeLook {
  readonly color: number;
  /** The radius of its body in tiles. */
  readonly r: number;
  readonly shape: FoeShape;
}

/**
 * The radius is multiplied by the tile size when drawing: on tiles of 40 pixels a grekin gets 8.8
 * and a boss 17.6. Horns, spikes and glows reach beyond it.
 */
export const FOE_LOOKS: Readonly<Record<FoeType, FoeLook>> = {
  grekin: { color: 0x76c043, r: 0.22, shape: 'grekin' },
  orc: { color: 0x9a5f3c, r: 0.3, shape: 'orc' },
  demon: { color: 0x9b59b6, r: 0.34, shape: 'demon' },
  hollow: { color: 0xb9c0c8, r: 0.26, shape: 'hollow' },
  brood: { color: 0xb03a52, r: 0.32, shape: 'brood' },
  riftfiend: { color: 0x8f7bff, r: 0.27, shape: 'rift' },
  warpcaller: { color: 0xe07ab0, r: 0.29, shape: 'caller' },
  siege: { color: 0x9aa84f, r: 0.33, shape: 'siege' },
  miniboss: { color: 0xe0872e, r: 0.38, shape: 'elite' },
  boss: { color: 0xd645b8, r: 0.44, shape: 'boss' },
};

/**
 * The ground takes its slab from `ground`, its rim, grit and boulders from `groundEdge`, its
 * paving from `path` and its crystals from `pathGlow`. Those colours are baked, so a change of
 * palette shows there only after another bake.
 */
export interface SkyPalette {
  readonly deep: number;
  readonly nebulaA: number;
  readonly nebulaB: number;
  readonly star: number;
  readonly ground: number;
  readonly groundEdge: number;
  readonly path: number;
  readonly pathGlow: number;
  readonly warp: number;
}

export const GOD_DEFENSE_SKIES: Readonly<Record<SkyId, SkyPalette>> = {
  stoneguard: {
    deep: 0x0a0c16,
    nebulaA: 0x243a5e,
    nebulaB: 0x101a30,
    star: 0xdce6ff,
    ground: 0x14142a,
    groundEdge: 0x2a2a4a,
    path: 0x2d2922,
    pathGlow: 0x4a90d9,
    warp: 0x66a0ff,
  },
  coil: {
    deep: 0x0c0716,
    nebulaA: 0x3a2060,
    nebulaB: 0x180c2c,
    star: 0xe8d8ff,
    ground: 0x171334,
    groundEdge: 0x342a58,
    path: 0x2b2436,
    pathGlow: 0x9b59b6,
    warp: 0xb060ff,
  },
  ashen: {
    deep: 0x140a06,
    nebulaA: 0x4a2a12,
    nebulaB: 0x241408,
    star: 0xffe4c8,
    ground: 0x1e1620,
    groundEdge: 0x40301e,
    path: 0x332822,
    pathGlow: 0xd9773c,
    warp: 0xff8a4a,
  },
  twin: {
    deep: 0x06120f,
    nebulaA: 0x14504a,
    nebulaB: 0x082622,
    star: 0xd0fff4,
    ground: 0x11202a,
    groundEdge: 0x24484a,
    path: 0x22302e,
    pathGlow: 0x3ce0d0,
    warp: 0x4ff0d8,
  },
};
