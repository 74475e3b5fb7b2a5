/*
 * Holds the colours of the fronts and derives dimmer sets of them for later laps. The sets are
 * worked out once, when the module loads: dimmed runs over the base list for lap 0 up to
 * LAST_DIMMER_LAP, and the results are kept in PALETTES_BY_LAP. After that frontPalette only looks
 * a palette up, so it is cheap to call and mixes no colours itself.
 */
import { at } from '../../../frame/lists';
import { clamp, wrap } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';

export interface InvaderPalette {
  /** The colour that things darken toward. */
  readonly deep: number;
  readonly haze: number;
  /**
   * The base values run from 0.028 to 0.045, and the dimmest lap raises the largest to 0.045 ×
   * 1.45, about 0.065.
   */
  readonly hazeAlpha: number;
  readonly starNear: number;
  readonly starFar: number;
  /** A whole chunk, and one at its last hit point. */
  readonly bunkerFull: number;
  readonly bunkerLow: number;
  readonly cannon: number;
  readonly cannonTrim: number;
  readonly shot: number;
  /** The ground. */
  readonly line: number;
}

/** In the order of the fronts. */
export const INVADER_PALETTES: readonly InvaderPalette[] = [
  {
    deep: 0x0e0e1a,
    haze: 0x9b59b6,
    hazeAlpha: 0.03,
    starNear: 0xe8e8f8,
    starFar: 0x8890b8,
    bunkerFull: 0x1eff00,
    bunkerLow: 0x1c5c18,
    cannon: 0x4a90d9,
    cannonTrim: 0x9fd0ff,
    shot: 0xe8e8f8,
    line: 0x2a2a4a,
  },
  {
    deep: 0x140a06,
    haze: 0xff7a44,
    hazeAlpha: 0.035,
    starNear: 0xffd8c0,
    starFar: 0xa8724c,
    bunkerFull: 0xffc14a,
    bunkerLow: 0x6a4a10,
    cannon: 0x4adcff,
    cannonTrim: 0xc8f4ff,
    shot: 0xfff0d0,
    line: 0x4a2a18,
  },
  {
    deep: 0x0a1010,
    haze: 0xd8cfae,
    hazeAlpha: 0.028,
    starNear: 0xf0f0e0,
    starFar: 0x7a8878,
    bunkerFull: 0xd8cfae,
    bunkerLow: 0x5a5442,
    cannon: 0x8affc4,
    cannonTrim: 0xd8ffe8,
    shot: 0xffffff,
    line: 0x2c3a34,
  },
  {
    deep: 0x050f16,
    haze: 0x4adcff,
    hazeAlpha: 0.032,
    starNear: 0xd0f4ff,
    starFar: 0x5a86a0,
    bunkerFull: 0x9dfaff,
    bunkerLow: 0x1e5058,
    cannon: 0xffc14a,
    cannonTrim: 0xffe8b0,
    shot: 0xffffff,
    line: 0x1e3c4a,
  },
  {
    deep: 0x120416,
    haze: 0xff6ad0,
    hazeAlpha: 0.045,
    starNear: 0xffd0f4,
    starFar: 0x9a5a96,
    bunkerFull: 0xff8ae0,
    bunkerLow: 0x5e1450,
    cannon: 0x7bd44a,
    cannonTrim: 0xd8ffb0,
    shot: 0xffe8ff,
    line: 0x3a1440,
  },
  {
    deep: 0x08060a,
    haze: 0xff3366,
    hazeAlpha: 0.03,
    starNear: 0xc8c0d0,
    starFar: 0x5a4a5e,
    bunkerFull: 0x8a8aa8,
    bunkerLow: 0x30303e,
    cannon: 0xff4444,
    cannonTrim: 0xffb0b0,
    shot: 0xffd0d0,
    line: 0x241c28,
  },
];

/**
 * Laps 0, 1, 2 and 3 are dimmed by 0, 0.15, 0.3 and 0.45.
 */
const DIMMING_PER_LAP = 0.15;
const LAST_DIMMER_LAP = 3;

/**
 * Returns a copy in which the bunkers, cannon and shots keep their colours, so they do not fade
 * with the backdrop. The ground moves less than the stars: at 0.45 it goes 0.27 of the way to
 * `deep`.
 */
function dimmed(palette: InvaderPalette, dimming: number): InvaderPalette {
  const { deep, starNear, starFar, line, hazeAlpha } = palette;
  return {
    ...palette,
    starNear: mixColor(starNear, deep, dimming),
    starFar: mixColor(starFar, deep, dimming),
    line: mixColor(line, deep, 0.6 * dimming),
    hazeAlpha: hazeAlpha * (1 + dimming),
  };
}

/**
 * One more entry than LAST_DIMMER_LAP, since lap 0 counts too. This runs on load, so it has to
 * stay below the constants it reads.
 */
const PALETTES_BY_LAP = Array.from({ length: LAST_DIMMER_LAP + 1 }, (_, cycle) =>
  INVADER_PALETTES.map((palette) => dimmed(palette, DIMMING_PER_LAP * cycle)),
);

/** On later laps the stars are dimmer and the haze is thicker. */
export function frontPalette(index: number, cycle: number): InvaderPalette {
  // Laps past the last dimmer one reuse its palettes, so lap 7 looks like lap 3, while the front
  // wraps around: index 6 is the first of the six again.
  return at(at(PALETTES_BY_LAP, clamp(cycle, 0, LAST_DIMMER_LAP)), wrap(index, INVADER_PALETTES.length));
}

/** Pupils and mouths. */
export const MAW_COLOR = 0x1a0010;
