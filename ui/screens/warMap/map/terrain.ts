/** The scenery on the hexes. It is only decoration, and the same every time that a field is opened. */
import type { BattlefieldDefView } from '../../../../Engine/host/api';
import { parseKey } from '../grid';

export type Landscape = 'plains' | 'foothills' | 'underground' | 'space';

/** Two paths around the hex's centre: dark shapes, and the light lines on them. */
export interface Terrain {
  readonly shade: string;
  readonly light: string;
}

/** Relative path commands, starting at the feature's foot. */
const FEATURES = {
  peak: { shade: 'm-9 3l8 -13l4 6l2 -2l5 9z', light: 'm-9 3l8 -13l1 5l-2 3' },
  hill: { shade: 'm-9 2q8 -12 18 0z', light: 'm-9 2q4 -6 9 -6' },
  pine: { shade: 'm-5 2l3 -5h-2l4 -7l4 7h-2l3 5h-4v2h-2v-2z', light: 'm-5 2l3 -5h-2l4 -7' },
  rock: { shade: 'm-5 2l1 -4l4 -2l4 3l1 3z', light: 'm-5 2l1 -4l4 -2' },
  grass: { shade: '', light: 'm-2 2l-2 -4m4 4v-6m2 6l2 -4' },
  dune: { shade: 'm-9 1q6 -6 10 -4q2 3 8 4z', light: 'm-9 1q6 -6 10 -4' },
  masonry: { shade: 'm-7 -4h7v3h-7zm8 0h6v3h-6zm-4 4h7v3h-7z', light: 'm-7 -4h7m1 0h6m-10 4h7' },
  pillar: { shade: 'm-4 3v-2h1v-8l3 -2l3 3v7h1v2z', light: 'm-3 1v-8l3 -2' },
  crack: { shade: 'm-8 -3l5 1l2 3l5 -1l4 4l-5 -2l-5 1l-2 -4z', light: 'm-4 -1l2 4l5 -1' },
  star: { shade: '', light: 'm-2 0h4m-2 -2v4' },
  dust: { shade: '', light: 'm-4 -3h.1m7 2h.1m-5 5h.1' },
  speck: { shade: '', light: 'h.1' },
} satisfies Record<string, Terrain>;

type Feature = keyof typeof FEATURES;

/** Each hex takes one mix, so that it reads as a wood or a range instead of as noise. */
const MIXES: Readonly<Record<Landscape, readonly (readonly Feature[])[]>> = {
  foothills: [['peak', 'peak', 'rock'], ['pine'], ['hill', 'grass'], ['pine', 'hill', 'rock']],
  plains: [['dune'], ['grass', 'grass', 'rock'], ['hill', 'grass'], ['pine', 'grass'], ['peak', 'dune']],
  underground: [
    ['masonry', 'crack'],
    ['pillar', 'rock'],
    ['crack', 'rock'],
    ['masonry', 'pillar'],
  ],
  space: [['speck', 'dust'], ['star', 'speck', 'speck'], ['speck']],
};

/** Around the middle, which is left to buildings and badges; from back to front. */
const SPOTS = [
  [-7, -17],
  [9, -16],
  [-19, -4],
  [19, -3],
  [-17, 9],
  [17, 10],
  [-7, 22],
  [8, 21],
] as const;
const EMPTY_SHARE = 0.2;
const JITTER = 4;

export function landscapeOf({ domain, battlefieldType }: BattlefieldDefView): Landscape {
  if (domain === 'space') return 'space';
  if (battlefieldType === 'charnelhoard') return 'underground';
  return battlefieldType === 'warfront' ? 'foothills' : 'plains';
}

export function terrainOf(key: string, landscape: Landscape): Terrain {
  const random = randomFor(key);
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)];
  const jittered = (at: number) => (at + (random() - 0.5) * JITTER).toFixed(1);
  const mix = pick(MIXES[landscape]) ?? [];
  let shade = '';
  let light = '';
  for (const [x, y] of SPOTS) {
    const feature = pick(mix);
    if (!feature || random() < EMPTY_SHARE) continue;
    const foot = `M${jittered(x)} ${jittered(y)}`;
    shade += foot + FEATURES[feature].shade;
    light += foot + FEATURES[feature].light;
  }
  return { shade, light };
}

/** A repeatable sequence of numbers in [0, 1) for one hex. */
function randomFor(key: string): () => number {
  const { col, row } = parseKey(key);
  let draws = 0;
  return () => Math.abs(Math.sin(col * 127.1 + row * 311.7 + ++draws * 74.7) * 43758.5453) % 1;
}
