/*
 * Holds the colours of the view: a fixed set, and one palette for each sector. `cetaPalette` picks
 * a palette by sector index, and `mixPalette` blends two into a new one without touching either,
 * so the shared table stays as it is during a fade.
 */
import { at } from '../../../frame/lists';
import { mixColor } from '../../../frame/palette';

/** The same in every sector. */
export const CETA_COLORS = {
  body: 0x22385a,
  dark: 0x0a1220,
  star: 0xeaf4ff,
  eye: 0x6aa9e0,
  membrane: 0x4a7fc0,
  song: 0xffe9b0,
} as const;

/**
 * Colours are numbers of the form 0xRRGGBB. `mixPalette` passes each field to `mixColor`, so a
 * field that is not a colour does not belong here, and a new one has to be added there too.
 */
export interface CetaPalette {
  /** The top and the bottom of the sky. */
  readonly voidTop: number;
  readonly voidLow: number;
  readonly rock: number;
  readonly rockDark: number;
  readonly rockLip: number;
  /** The planet. */
  readonly world: number;
  readonly worldLit: number;
  readonly star: number;
  readonly accent: number;
}

/** In the order of `CETA_SECTORS`. */
// biome-ignore format: one sector a line
export const CETA_PALETTES: readonly CetaPalette[] = [
  { voidTop: 0x0b0f1e, voidLow: 0x1a1430, rock: 0x4a4438, rockDark: 0x2e2a20, rockLip: 0x6b6350, world: 0x2a3a5e, worldLit: 0x3f5a86, star: 0xe8eeff, accent: 0xc8a951 },
  { voidTop: 0x0d1220, voidLow: 0x231a38, rock: 0x554a36, rockDark: 0x332c1e, rockLip: 0x8a7a54, world: 0x33436a, worldLit: 0x5a76a8, star: 0xfff2d0, accent: 0xffd98a },
  { voidTop: 0x0a0d16, voidLow: 0x161a26, rock: 0x50505a, rockDark: 0x2c2c34, rockLip: 0x7e7e90, world: 0x28303e, worldLit: 0x3e4a60, star: 0xdfe6f2, accent: 0x9fb4d8 },
  { voidTop: 0x150a0a, voidLow: 0x2a1418, rock: 0x6a3e2c, rockDark: 0x3c2016, rockLip: 0xa86440, world: 0x4a2430, worldLit: 0x7a4050, star: 0xffd8c8, accent: 0xff8a4a },
  { voidTop: 0x080e12, voidLow: 0x122028, rock: 0x3e4a4e, rockDark: 0x1e262a, rockLip: 0x7ea0a8, world: 0x1e3038, worldLit: 0x32505c, star: 0xd0f0f8, accent: 0x4ad6c8 },
  { voidTop: 0x06120e, voidLow: 0x0f2620, rock: 0x3e5442, rockDark: 0x1e2c22, rockLip: 0x74a880, world: 0x1c4034, worldLit: 0x2f6a54, star: 0xd8ffe8, accent: 0x46e086 },
  { voidTop: 0x120e06, voidLow: 0x281e0c, rock: 0x6e6244, rockDark: 0x3e3620, rockLip: 0xb8a464, world: 0x453820, worldLit: 0x6e5c34, star: 0xffeec0, accent: 0xffc14a },
  { voidTop: 0x05060c, voidLow: 0x0c0a18, rock: 0x2e2c3a, rockDark: 0x16151e, rockLip: 0x585470, world: 0x161426, worldLit: 0x2a2444, star: 0xc8c0e8, accent: 0xb060ff },
];

/**
 * Indexes past the table start again: with eight palettes, index 9 gives the second one. The index
 * must not be negative, since `%` keeps the sign.
 */
export function cetaPalette(sectorIndex: number): CetaPalette {
  return at(CETA_PALETTES, sectorIndex % CETA_PALETTES.length);
}

/**
 * At a `t` between 0 and 1 each field lies between those of `a` and `b`, all by the same share.
 */
export function mixPalette(a: CetaPalette, b: CetaPalette, t: number): CetaPalette {
  const mix = (field: keyof CetaPalette) => mixColor(a[field], b[field], t);
  return {
    voidTop: mix('voidTop'),
    voidLow: mix('voidLow'),
    rock: mix('rock'),
    rockDark: mix('rockDark'),
    rockLip: mix('rockLip'),
    world: mix('world'),
    worldLit: mix('worldLit'),
    star: mix('star'),
    accent: mix('accent'),
  };
}
