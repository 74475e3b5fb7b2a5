export interface SkyPreset {
  /** The share of the stars that is shown. */
  readonly stars: number;
  /** The radius of the planet as a fraction of the field's height; 0 for none. */
  readonly bodyR: number;
  readonly ring: number;
  readonly moons: number;
  /** A roof of girders in place of a sky. */
  readonly ceiling: boolean;
  readonly aurora: number;
  /** The strength of the light along the horizon. */
  readonly glow: number;
  /** The number of specks that fall through the air. */
  readonly drift: number;
  readonly driftCol: number;
}

export const SKY_DEFAULTS: SkyPreset = {
  stars: 1,
  bodyR: 0.07,
  ring: 0,
  moons: 1,
  ceiling: false,
  aurora: 0,
  glow: 0.1,
  drift: 0,
  driftCol: 0xffffff,
};

export const PLANET_SKIES: Readonly<Record<string, Partial<SkyPreset>>> = {
  Rath: { bodyR: 0.075, glow: 0.14 },
  'Korribak Prime': { stars: 0.35, bodyR: 0.1, moons: 0, glow: 0.5, drift: 34, driftCol: 0xffb060 },
  'Lodestone Station': { stars: 0, bodyR: 0, moons: 0, ceiling: true, glow: 0.22 },
  "Ceta'Canaashen": {
    stars: 1.5,
    bodyR: 0.055,
    moons: 2,
    aurora: 1,
    glow: 0.08,
    drift: 22,
    driftCol: 0xdff2ff,
  },
  Maalarssa: { stars: 0.45, bodyR: 0.09, glow: 0.3, drift: 40, driftCol: 0xc8e8a8 },
  'Terranova Prime': { stars: 1.2, bodyR: 0.14, ring: 1, glow: 0.06 },
};

export function skyFor(planet: string): SkyPreset {
  return { ...SKY_DEFAULTS, ...PLANET_SKIES[planet] };
}
