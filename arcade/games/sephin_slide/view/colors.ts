/**
 * Colours that are the same in every sea, as 0xRRGGBB numbers. Those that differ from sea to sea
 * are read from the run's level instead.
 */
export const SEPHIN = {
  body: 0x4a90d9,
  darkTrim: 0x2f6bb0,
  lightTrim: 0x74b0ec,
  belly: 0xe4eefc,
  beak: 0xffb347,
  beakTip: 0xff6f9a,
  eyeWhite: 0xf6faff,
  pupil: 0x16223e,
} as const;

export const GEM_COLORS = {
  small: { body: 0xffe66a, facet: 0xfff6c0 },
  big: { body: 0xfff0a0, facet: 0xfffce0 },
  outline: 0xc79a2a,
} as const;

export const HEAT = 0xff6a2a;
export const SMOKE = 0x888888;
export const STING = 0xff5566;
export const SCORCH = 0xffa03a;
export const JET_CORE = 0xfff0c0;
export const AURORA_GREEN = 0x7cf0c0;
