import type { Craft } from './craft';
import { METALS, type Metal } from './metals';
import { fabricated, ingot, weapon } from './metalwork';

/** Metals beyond the first books: builders ask for their nails, jewelers for their wire. */
const LATER_METALS: readonly Metal[] = [
  'silver',
  'gold',
  'black_bronze',
  'vibro_bronze',
  'electro_bronze',
  'bloomery_iron',
  'steel',
  'carbonized_steel',
  'pattern_welded_steel',
  'crucible_steel',
  'industrial_steel',
  'titanium',
  'alpha_beta_titanium',
  'titanium_ceramic',
  'vibro_titanium',
  'titansteel',
  'vibro_titansteel',
  'electro_titansteel',
  'metametal',
  'vibro_metametal',
  'electro_metametal',
];

/** Every metal that a building can ask for, up to the last tier of the costliest wall. */
const NAILS: readonly Metal[] = [
  'bronze',
  'white_bronze',
  ...LATER_METALS.filter((metal) => metal !== 'electro_metametal'),
];

/** The ingots of this metal take more ore than any party can pay for, so its nails are charged when they are done. */
const chargedNails: Craft = {
  id: 'electro_titanium_nail',
  profession: 'fabrication',
  kind: 'material',
  level: METALS.electro_titanium.level,
  from: '8 vibro_titanium_nail + 1 strong_volatile_salts',
  makes: 8,
  how: 'Lay eight nails in the salts, and stand where the rug is.',
};

const SOCKET_WIRES: readonly Metal[] = [
  'bronze',
  'bloomery_iron',
  'carbonized_steel',
  'industrial_steel',
  'alpha_beta_titanium',
  'electro_metametal',
];

const WOODS = { softwood: 1, hardwood: 13, ironwood: 25, elderwood: 49, titanwood: 61 };

const timber: Craft[] = [
  ...(['ironwood', 'titanwood'] as const).map((wood) => ({
    id: `${wood}_plank`,
    profession: 'carpentry',
    level: WOODS[wood],
    from: `1 ${wood}_log`,
    how: 'Change the blade, saw a hand further, change the blade.',
  })),
  // Beams train builders: raising the small buildings alone would never qualify them for the great ones.
  ...Object.entries(WOODS).map(([wood, level]) => ({
    id: `${wood}_beam`,
    profession: 'construction',
    level,
    from: `2 ${wood}_log`,
    how: 'Square two logs and peg them into one.',
  })),
].map((piece) => ({ ...piece, kind: 'material' }));

const blocks: Craft[] = Object.entries({ granite: 1, limestone: 5, sandstone: 9 }).map(([stone, level]) => ({
  id: `${stone}_block`,
  profession: 'masonry',
  kind: 'material',
  level,
  from: `1 ${stone}_rock + 3 ${stone}_gravel`,
  how: 'Dress the rock, bed it on gravel, and check the corner.',
}));

/** The uncut stones of each grade. What garnets leave in the mortar is sold as ruby. */
const GRADES = {
  flawed: {
    level: 1,
    stones: 'garnet citrine jade amethyst topaz opal sunstone emerald tourmaline turquoise',
  },
  common: { level: 13, stones: 'garnet jade amethyst topaz sunstone emerald turquoise' },
  fine: { level: 25, stones: 'garnet amethyst emerald' },
  superior: { level: 37, stones: 'jade' },
};

const gemDust: Craft[] = [
  ...Object.entries(GRADES).flatMap(([grade, { level, stones }]) =>
    stones.split(' ').map((stone) => ({
      id: `crushed_${grade}_${stone === 'garnet' ? 'ruby' : stone}`,
      level,
      from: `1 uncut_${grade}_${stone}`,
      how: 'Cover the mortar, or the best of it leaves.',
    })),
  ),
  // No vein holds better stones than these, so the last grades are sifted out of the one before.
  {
    id: 'crushed_masterwork_jade',
    level: 49,
    from: '4 crushed_superior_jade',
    how: 'Sift four measures until one is left.',
  },
  {
    id: 'crushed_perfect_jade',
    level: 73,
    from: '4 crushed_masterwork_jade',
    how: 'Sift again, and hold your breath.',
  },
].map((dust) => ({ ...dust, profession: 'jewelcrafting', kind: 'gem' }));

const snares: Craft[] = [
  {
    id: 'simple_snare',
    level: 1,
    from: '1 copper_wire + 1 softwood_rod',
    how: 'A loop, a peg, and a path something uses.',
  },
  {
    id: 'spring_trap',
    level: 9,
    from: '2 brass_sheet + 1 zinc_mechanism + 2 zinc_fastener',
    how: 'Set it with a stick, not with your foot.',
  },
  {
    id: 'hunters_cage',
    level: 17,
    from: '8 softwood_rod + 1 copper_mechanism + 4 copper_fastener',
    how: 'Hang the door so that it falls by its own weight.',
  },
].map((snare) => ({ ...snare, profession: 'trapping', kind: 'snare' }));

const enchants: Craft[] = [
  { id: 'enchant_keen_edge', level: 1, from: '1 crushed_flawed_topaz + 1 copper_wire' },
  { id: 'enchant_double_stitch', level: 1, from: '1 crushed_flawed_jade + 2 rough_fibers' },
  { id: 'enchant_sure_grip', level: 1, from: '1 crushed_flawed_sunstone + 1 thin_leather' },
  { id: 'enchant_low_hum', level: 1, from: '1 crushed_flawed_amethyst + 2 copper_wire' },
  { id: 'enchant_cold_ember', level: 1, from: '1 crushed_flawed_ruby + 2 shineleaf' },
  { id: 'enchant_quiet_room', level: 1, from: '1 crushed_flawed_opal + 2 moonroot' },
  { id: 'enchant_long_breath', level: 13, from: '1 crushed_common_jade + 2 regular_fibers' },
  { id: 'enchant_soul_knot', level: 25, from: '1 crushed_fine_amethyst + 3 soul_shard' },
].map((charm) => ({
  ...charm,
  profession: 'enchanting',
  kind: 'enchant',
  how: 'Rub the dust in while the words are still warm.',
}));

const implants: Craft[] = [
  { id: 'implant_steady_wrist', level: 1, from: '1 copper_mechanism + 2 copper_wire' },
  { id: 'implant_spare_rib', level: 5, from: '2 brass_plate + 4 brass_fastener' },
  { id: 'implant_tally_chip', level: 9, from: '1 brass_mechanism + 4 brass_wire + 1 crushed_flawed_citrine' },
  { id: 'implant_drain_lung', level: 13, from: '2 bronze_tube + 1 bronze_mechanism + 1 glowmoss' },
  { id: 'implant_loader_spine', level: 17, from: '3 white_bronze_mechanism + 4 white_bronze_wire' },
  { id: 'implant_pilots_nerve', level: 25, from: '4 white_bronze_wire + 2 crushed_fine_emerald' },
].map((part) => ({
  ...part,
  profession: 'cybernetics',
  kind: 'implant',
  how: 'Boil everything, then ask the patient to sit.',
}));

const frigateParts: Craft[] = Object.entries({
  hull: '12 industrial_steel_ingot + 40 industrial_steel_nail',
  shields: '4 industrial_steel_ingot + 8 industrial_steel_wire + 2 crushed_common_jade',
  engine: '6 industrial_steel_ingot + 4 white_bronze_mechanism + 4 bronze_tube',
  primary_weapon: '4 industrial_steel_ingot + 2 white_bronze_mechanism + 4 bronze_tube',
  secondary_weapon: '6 industrial_steel_ingot + 2 white_bronze_mechanism + 6 bronze_tube',
  tertiary_weapon: '8 industrial_steel_ingot + 3 white_bronze_mechanism + 2 volatile_salts',
}).map(([slot, from]) => ({
  id: `industrial_steel_frigate_${slot}`,
  profession: 'engineering',
  kind: 'ship',
  level: 49,
  hard: true,
  from,
  how: 'Build it in the yard, since it will not leave by the workshop door.',
}));

/** What builders, jewelers, trappers, surgeons and shipwrights make. */
export const workshop: readonly Craft[] = [
  ...LATER_METALS.map(ingot),
  ...NAILS.flatMap((metal) => fabricated(metal, ['nail'])),
  chargedNails,
  ...SOCKET_WIRES.flatMap((metal) => fabricated(metal, ['wire'])),
  ...timber,
  ...blocks,
  ...gemDust,
  weapon('zinc', 'mace'),
  ...snares,
  ...enchants,
  ...implants,
  ...frigateParts,
];
