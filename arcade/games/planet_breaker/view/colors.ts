/** The colours of one planet and its sky. */
export interface BreakerPalette {
  /** The wash of the sky. */
  readonly deep: number;
  readonly nebulaA: number;
  readonly nebulaB: number;
  readonly star: number;
  readonly body: number;
  /**
   * The far end of the core's shading, which runs from body to this towards the unlit edge.
   */
  readonly bodyDark: number;
  /** The air around the planet, and the light of the paddle. */
  readonly atmo: number;
  /** What shines through a cracked core. */
  readonly hot: number;
}

/**
 * Eight numbers in a row: the compiler can't notice two that have changed places, so calls must
 * keep the order of the interface.
 */
function palette(
  deep: number,
  nebulaA: number,
  nebulaB: number,
  star: number,
  body: number,
  bodyDark: number,
  atmo: number,
  hot: number,
): BreakerPalette {
  return { deep, nebulaA, nebulaB, star, body, bodyDark, atmo, hot };
}

/**
 * Has a name of its own because paletteFor also falls back on it.
 */
const FIRST = palette(0x080b14, 0x24365e, 0x101a30, 0xdce6ff, 0xff8a4a, 0x5e2410, 0x4a90d9, 0xffd08a);

/**
 * There are eight, taken in turn by stage, so stage 9 would begin again with the first.
 */
export const BREAKER_PALETTES: readonly BreakerPalette[] = [
  FIRST,
  palette(0x120810, 0x5a2438, 0x2a0f1c, 0xffd8dc, 0xff6a44, 0x5e1a14, 0xd96a4a, 0xffe0a0),
  palette(0x061410, 0x1e4a3a, 0x0b2620, 0xd0ffe4, 0x46e086, 0x10442c, 0x2fd07a, 0xcaffd8),
  palette(0x070f1e, 0x1d3a6e, 0x0a1a36, 0xd8ecff, 0x4ad6ff, 0x123c5e, 0x4a90d9, 0xd8f4ff),
  palette(0x120e06, 0x4a3a12, 0x241c08, 0xffeec0, 0xffc14a, 0x5e4210, 0xc8a951, 0xfff0c0),
  palette(0x0e0818, 0x3a2060, 0x180c2c, 0xe8d8ff, 0xb060ff, 0x3c1a66, 0x9b59b6, 0xecd6ff),
  palette(0x150609, 0x5e1a2a, 0x280a12, 0xffd6d6, 0xff5252, 0x5c1414, 0xff7a6a, 0xffd0d0),
  palette(0x0c0416, 0x3a1050, 0x140424, 0xf0d0ff, 0xd645b8, 0x481038, 0xd645b8, 0xffd0f4),
];

/** By the label of the planet's pattern. */
export const BREAKER_PATTERN_PALETTES: ReadonlyMap<string, BreakerPalette> = new Map([
  ['SHELL WALL', palette(0x070a12, 0x2a3c5e, 0x0e1626, 0xe0e8ff, 0xc0d0e8, 0x2e3a52, 0x6a86b8, 0xffffff)],
  ['VOID GAUNTLET', palette(0x0a0316, 0x4a0e66, 0x18042a, 0xf4d0ff, 0xd645b8, 0x400e34, 0xb445d6, 0xffd8f8)],
  ['SIEVE', palette(0x04120f, 0x14504a, 0x082622, 0xd0fff4, 0x3ce0d0, 0x0e4442, 0x2fc0b8, 0xd8fffa)],
  ['BASTION', palette(0x100a06, 0x54321a, 0x24160c, 0xffe4c8, 0xd98a3c, 0x50280e, 0xb87a3a, 0xffdca0)],
  ['CAROUSEL', palette(0x0e0a1c, 0x463066, 0x1c1236, 0xffe8d8, 0xffa64a, 0x4a2258, 0xc8a951, 0xffe8b0)],
]);

/**
 * A palette found by its label wins. Without a label, or with one that is not in the map, the
 * stage number chooses: paletteFor(9) gives FIRST, but paletteFor(9, 'SHELL WALL') gives the one
 * of that pattern.
 */
export function paletteFor(stage: number, label?: string): BreakerPalette {
  const pattern = label === undefined ? undefined : BREAKER_PATTERN_PALETTES.get(label);
  // Stages below 1 count as 1, which keeps the index from going negative. FIRST steps in where the
  // index hits no entry, as with a fraction.
  return pattern ?? BREAKER_PALETTES[(Math.max(1, stage) - 1) % BREAKER_PALETTES.length] ?? FIRST;
}
