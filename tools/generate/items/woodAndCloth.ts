import type { Craft } from './craft';

export const carpentry: Craft[] = [
  { id: 'softwood_plank', level: 1, from: '1 softwood_log', how: 'Saw along the grain.' },
  {
    id: 'short_softwood_handle',
    level: 1,
    from: '1 softwood_plank',
    makes: 2,
    how: 'Split the plank and round both halves.',
  },
  {
    id: 'long_softwood_handle',
    level: 1,
    from: '2 softwood_plank',
    how: 'Join two planks and shave them to one pole.',
  },
  {
    id: 'softwood_rod',
    level: 1,
    from: '1 softwood_plank',
    makes: 2,
    how: 'Rip the plank in two and plane off the corners.',
  },
  { id: 'hardwood_plank', level: 13, from: '1 hardwood_log', how: 'Sharpen the saw first, and after.' },
  {
    id: 'short_hardwood_handle',
    level: 13,
    from: '1 hardwood_plank',
    makes: 2,
    how: 'Split the plank and round both halves.',
  },
  { id: 'elderwood_plank', level: 49, from: '1 elderwood_log', how: 'Two people, one saw, no hurry.' },
  {
    id: 'short_elderwood_handle',
    level: 49,
    from: '1 elderwood_plank',
    makes: 2,
    how: 'Split the plank and round both halves.',
  },
].map((piece) => ({ ...piece, profession: 'carpentry', kind: 'material' }));

export const tanning: Craft[] = [
  { id: 'thin_leather', level: 1, from: '2 thin_hide' },
  { id: 'thin_scalemail', level: 1, from: '2 thin_scales' },
  { id: 'light_leather', level: 13, from: '2 light_hide' },
  { id: 'regular_leather', level: 25, from: '2 regular_hide' },
  { id: 'iron_leather', level: 61, from: '2 iron_hide' },
].map((skin) => ({
  ...skin,
  profession: 'tanning',
  kind: 'material',
  how: 'Scrape, soak, wait, and apologize to the neighbors.',
}));

export const spinning: Craft[] = [
  { id: 'rough_cloth', level: 1, from: '2 rough_fibers' },
  { id: 'standard_cloth', level: 13, from: '2 regular_fibers' },
].map((cloth) => ({
  ...cloth,
  profession: 'spinning',
  kind: 'material',
  how: 'Spin it, then weave it before it unspins.',
}));

export const paddings: Craft[] = [
  { id: 'rough_padding', level: 1, from: '2 rough_cloth' },
  { id: 'standard_padding', level: 13, from: '2 standard_cloth' },
].map((padding) => ({
  ...padding,
  profession: 'tailoring',
  kind: 'material',
  how: 'Quilt two layers so that the inside stays inside.',
}));

/** How much leather, cloth or padding a garment takes, by the part of the body. */
const CUTS = { head: 4, chest: 8, hands: 3, waist: 3, legs: 6, feet: 3 } as const;

function sewn(
  profession: string,
  level: number,
  stuff: string,
  thread: string,
  pieces: Readonly<Record<string, keyof typeof CUTS>>,
): Craft[] {
  return Object.entries(pieces).map(([id, part]) => ({
    id,
    profession,
    kind: 'armor',
    level,
    hard: part === 'chest' || part === 'legs',
    from: `${CUTS[part]} ${stuff} + 2 ${thread}`,
    how: 'Measure the wearer, not the last one.',
  }));
}

export const leatherArmor: Craft[] = [
  ...sewn('leatherworking', 1, 'thin_leather', 'rough_fibers', {
    thin_leather_cap: 'head',
    thin_leather_jerkin: 'chest',
    thin_leather_gloves: 'hands',
    thin_leather_pants: 'legs',
    thin_leather_boots: 'feet',
  }),
  ...sewn('leatherworking', 25, 'regular_leather', 'fine_fibers', {
    regular_leather_jerkin: 'chest',
    regular_leather_pants: 'legs',
    regular_leather_boots: 'feet',
  }),
  ...sewn('leatherworking', 61, 'iron_leather', 'elderweave_fibers', {
    iron_leather_jerkin: 'chest',
    iron_leather_pants: 'legs',
    iron_leather_boots: 'feet',
  }),
  ...sewn('leatherworking', 1, 'thin_scalemail', 'thin_leather', {
    thin_scale_helm: 'head',
    thin_scale_vest: 'chest',
    thin_scale_girdle: 'waist',
    thin_scale_leggings: 'legs',
    thin_scale_boots: 'feet',
  }),
];

export const clothing: Craft[] = [
  ...sewn('tailoring', 1, 'rough_cloth', 'rough_fibers', {
    rough_cloth_hood: 'head',
    rough_cloth_robe: 'chest',
    rough_cloth_gloves: 'hands',
    rough_cloth_trousers: 'legs',
    rough_cloth_shoes: 'feet',
  }),
  ...sewn('tailoring', 13, 'standard_cloth', 'regular_fibers', { standard_cloth_robe: 'chest' }),
  ...sewn('tailoring', 1, 'rough_padding', 'rough_fibers', {
    rough_padded_cap: 'head',
    rough_padded_gambeson: 'chest',
    rough_padded_boots: 'feet',
  }),
  ...sewn('tailoring', 13, 'standard_padding', 'regular_fibers', { standard_padded_gambeson: 'chest' }),
];
