import type { GatheringNode, ItemDrop } from '../../../Engine/types';

type Drops = readonly (readonly [itemId: string, chance: number])[];

const titled = (id: string) =>
  id.replace(/(^|_)([a-z])/g, (_, gap, letter) => (gap ? ' ' : '') + letter.toUpperCase());

function node(
  id: string,
  profession: string,
  [minSkillLevel, xp, rolls]: readonly [level: number, xp: number, rolls: number],
  drops: Drops,
  tags: readonly string[],
  name = titled(id),
): GatheringNode {
  return {
    id,
    name,
    _version: 1,
    requiredProfession: profession,
    minSkillLevel,
    xp,
    rolls,
    drops: drops.map(([itemId, chance]): ItemDrop => ({ itemId, qty: 1, chance })),
    tags,
  };
}

/** Each gives one thing that a class's own quest asks for. */
const questNodes = (
  [
    ['fisherman_node_1', 'Firstshoal Fishing-Water', 'fishing', 25, 'fisher_firstshoal_catch', 'fisherman'],
    ['zoologist_node_1', 'Fauna Range', 'husbandry', 25, 'zoo_mountain_specimen', 'zoologist'],
    ['trapper_node_1', 'Trap-Line', 'trapping', 25, 'trap_prime_pelt', 'trapper'],
    ['farmer_node_1', 'Grain Field', 'cultivation', 25, 'farm_rath_grain', 'farmer'],
    ['herbalist_node_1', 'Bittergreen Patch', 'herbalism', 25, 'herb_bittergreen', 'herbalist'],
    ['miner_node_2', 'Voidmetal Seam', 'mining', 40, 'miner_voidmetal', 'miner'],
  ] as const
).map(([id, name, profession, xp, itemId, classId]) =>
  node(id, profession, [1, xp, 1], [[itemId, 1]], ['class_quest', classId], name),
);

/** What a rock gives besides ore. Each may hold its own stones. */
const ROCKS = {
  slate: { gravel: 0.3, extra: [], gems: ['emerald', 'amethyst'] },
  limestone: { gravel: 0.1, extra: [['lime_dust', 0.2]], gems: ['garnet'] },
  sandstone: { gravel: 0.3, extra: [], gems: ['topaz', 'sunstone', 'turquoise'] },
  igneous: { gravel: 0.3, extra: [], gems: ['tourmaline', 'citrine'] },
  sillica: { gravel: 0.3, extra: [['sillica_sand', 0.1]], gems: ['opal'] },
  granite: { gravel: 0.3, extra: [], gems: ['jade'] },
} as const;

const ALL_ROCKS = ['slate', 'limestone', 'sandstone', 'igneous', 'sillica', 'granite'] as const;

/** Where each ore runs, and the grade of stones and salts that come with it. */
const ORES = {
  zinc: { rocks: ALL_ROCKS, level: 1, xp: 80, gems: 'flawed', salts: 'weak_volatile_salts' },
  copper: { rocks: ALL_ROCKS, level: 1, xp: 100, gems: 'flawed', salts: 'weak_volatile_salts' },
  tin: { rocks: ALL_ROCKS, level: 1, xp: 120, gems: 'flawed', salts: 'weak_volatile_salts' },
  iron: { rocks: ['limestone', 'granite'], level: 10, xp: 300, gems: 'common', salts: 'volatile_salts' },
  arsenic: {
    rocks: ['slate', 'sandstone', 'granite'],
    level: 15,
    xp: 300,
    gems: 'common',
    salts: 'volatile_salts',
  },
  silver: { rocks: ['limestone'], level: 20, xp: 600, gems: 'fine', salts: 'volatile_salts' },
  gold: { rocks: ['slate'], level: 25, xp: 900, gems: 'fine', salts: 'volatile_salts' },
  coal: { rocks: ['granite'], level: 30, xp: 1200, gems: 'superior', salts: 'strong_volatile_salts' },
} as const;

const veins = Object.entries(ORES).flatMap(([metal, { rocks, level, xp, gems, salts }]) =>
  rocks.map((rock) =>
    node(
      `${rock}_${metal}_vein`,
      'mining',
      [level, xp, 4],
      [
        [metal === 'coal' ? 'coal' : `${metal}_ore`, 0.75],
        [`${rock}_rock`, 0.1],
        [`${rock}_gravel`, ROCKS[rock].gravel],
        ...ROCKS[rock].extra,
        ...ROCKS[rock].gems.map((gem) => [`uncut_${gems}_${gem}`, 0.01] as const),
        [salts, 0.01],
      ],
      ['mining', 'ore', metal],
    ),
  ),
);

const FIBER_GRADES = { rough: [1, 80, 4], regular: [13, 320, 4], fine: [25, 640, 4] } as const;
const TERRAIN_HERBS = {
  underground: 'moonroot',
  grassland: 'shineleaf',
  desert: 'sunpetal',
  mountain: 'heavens_trace',
  forest: 'brittlefern',
} as const;

const fiberPatches = (
  [
    ['underground', 'rough'],
    ['underground', 'fine'],
    ['grassland', 'rough'],
    ['desert', 'rough'],
    ['desert', 'regular'],
    ['mountain', 'regular'],
    ['forest', 'rough'],
  ] as const
).map(([terrain, grade]) =>
  node(
    `${terrain}_${grade}_fiber_patch`,
    'herbalism',
    FIBER_GRADES[grade],
    [
      [`${grade}_fibers`, 0.75],
      [`${grade}_reed`, 0.3],
      [TERRAIN_HERBS[terrain], 0.1],
      ...(grade === 'fine' ? ([['glowmoss', 0.1]] as const) : []),
    ],
    ['herbalism', 'fiber', terrain],
  ),
);

const softwood = (saplings: number): Drops => [
  ['softwood_log', 0.75],
  ['flimsy_branches', 0.3],
  ['softwood_leaves', 0.2],
  ['softwood_sapling', saplings],
];

const woods = [
  node('softwood_stand', 'woodcutting', [1, 80, 4], softwood(0.1), ['woodcutting', 'wood', 'softwood']),
  node('ancient_softwood', 'woodcutting', [1, 120, 6], softwood(0.2), [
    'woodcutting',
    'wood',
    'softwood',
    'ancient',
  ]),
];

const NEXT_GRADE = { dull: 'lean', lean: 'shimmering' } as const;

/** Five waters: the grade names the main catch, and some hold a second kind. */
const waters = (
  [
    ['dull', 'sewer_pool', 'flesh_eater', 'dull_crustacean'],
    ['lean', 'sewer_pool', 'flesh_eater', 'lean_crustacean'],
    ['dull', 'river', 'egg_layer', 'dull_livebearer'],
    ['dull', 'oasis', 'livebearer', undefined],
    ['lean', 'mountain_stream', 'egg_layer', undefined],
  ] as const
).map(([grade, water, fish, sideCatch]) =>
  node(
    `${grade}_${water}`,
    'fishing',
    grade === 'dull' ? [1, 80, 4] : [13, 320, 4],
    [
      [`${grade}_${fish}`, 0.6],
      [`${NEXT_GRADE[grade]}_${fish}`, 0.15],
      ...(sideCatch ? ([[sideCatch, 0.25]] as const) : []),
      [`trophy_${fish}`, 0.01],
      [`rare_rath_${fish}`, 0.02],
    ],
    ['fishing', 'fish', water],
  ),
);

const SITES = {
  rath_sewer_midden: {
    name: 'Rath Sewer Midden',
    word: 'sewer',
    levels: [1, 1, 10],
    finds: [
      'cracked_tally_tablet',
      'corroded_rathian_coin',
      'goblin_trade_token',
      'tarnished_colonial_sigil',
    ],
  },
  grassland_barrow: {
    name: 'Grassland Barrow Mound',
    word: 'grassland',
    levels: [5, 5, 14],
    finds: [
      'barrow_flint_arrowhead',
      'grassland_burial_beads',
      'weathered_boundary_stone',
      'rune_etched_shard',
    ],
  },
} as const;

const digSites = Object.entries(SITES).flatMap(([site, { name, word, levels, finds }]) => {
  const [common, usual, scarce, rare] = finds;
  const drops: Drops = [
    [common, 0.6],
    [usual, 0.3],
    [scarce, 0.12],
    [rare, 0.04],
  ];
  const tags = ['archaeology', 'dig_site', word];
  return [
    node(`poor_${site}`, 'archaeology', [levels[0], 40, 2], drops, [...tags, 'poor'], `Poor ${name}`),
    node(site, 'archaeology', [levels[1], 80, 4], drops, tags, name),
    node(`rich_${site}`, 'archaeology', [levels[2], 120, 6], drops, [...tags, 'rich'], `Rich ${name}`),
  ];
});

/** Every spot where the party can gather, by id. */
export const nodes: Readonly<Record<string, GatheringNode>> = Object.fromEntries(
  [...questNodes, ...veins, ...fiberPatches, ...woods, ...waters, ...digSites].map((spot) => [spot.id, spot]),
);
