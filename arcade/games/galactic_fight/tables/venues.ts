export type SkylineMotif = 'spires' | 'rings' | 'domes' | 'crags' | 'towers' | 'trees' | 'stacks';

export interface VenueLook {
  /** The sky at the top and at the horizon. */
  readonly sky: number;
  readonly sky2: number;
  /** The two skylines. */
  readonly far: number;
  readonly near: number;
  readonly motif: SkylineMotif;
  readonly hazeColor: number;
}

const RATH: VenueLook = {
  sky: 0x1a1630,
  sky2: 0x3a2a48,
  far: 0x241d3a,
  near: 0x171227,
  motif: 'spires',
  hazeColor: 0x6a4a7a,
};

export const FIGHT_VENUES: Readonly<Record<string, VenueLook>> = {
  Rath: RATH,
  'Lodestone Station': {
    sky: 0x101a26,
    sky2: 0x1d3550,
    far: 0x18293c,
    near: 0x0e1725,
    motif: 'rings',
    hazeColor: 0x4a7ab0,
  },
  "Ceta'Canaashen": {
    sky: 0x2a1a20,
    sky2: 0x6a3a34,
    far: 0x3a2126,
    near: 0x1e1318,
    motif: 'domes',
    hazeColor: 0xc07a5a,
  },
  'Korribak Prime': {
    sky: 0x2a1216,
    sky2: 0x5e1e1c,
    far: 0x3a1618,
    near: 0x1c0d10,
    motif: 'crags',
    hazeColor: 0xd0503a,
  },
  'Meyn-Sephir': {
    sky: 0x0e1c2e,
    sky2: 0x1e4a60,
    far: 0x16304a,
    near: 0x0a1522,
    motif: 'towers',
    hazeColor: 0x5aa0d0,
  },
  Maalarssa: {
    sky: 0x121e18,
    sky2: 0x2a4a30,
    far: 0x1a2e22,
    near: 0x0d1712,
    motif: 'trees',
    hazeColor: 0x6aa060,
  },
  'Nythox Prime': {
    sky: 0x14101e,
    sky2: 0x2e2044,
    far: 0x1e172e,
    near: 0x100c18,
    motif: 'spires',
    hazeColor: 0x8060b0,
  },
  Sepulchre: {
    sky: 0x16161a,
    sky2: 0x34343c,
    far: 0x22222a,
    near: 0x0f0f13,
    motif: 'crags',
    hazeColor: 0x8a8a9a,
  },
  'Terranova Prime': {
    sky: 0x1c1a12,
    sky2: 0x4a4224,
    far: 0x2c2818,
    near: 0x14120c,
    motif: 'stacks',
    hazeColor: 0xb09a50,
  },
};

/** The backdrop of the select screen. */
export const SELECT_VENUE = 'Lodestone Station';

export function venueLook(name: string): VenueLook {
  return FIGHT_VENUES[name] ?? RATH;
}
