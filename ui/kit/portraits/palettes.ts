/*
 * Holds the colours of portraits: a body and a shade for the skin of each people and creature, and
 * an accent for the eyes of creatures and spirits. The creature table carries skin and accent side
 * by side and is split at load into the exported maps, so a new creature needs one row here and no
 * second entry elsewhere in these tables. The two lookups accept any species name and end in a
 * fixed fallback, so a caller gets a colour even for a name that is in no table.
 */
import { own } from '../own';

/**
 * Both entries are plain strings, so a swapped pair would still compile: the body comes first,
 * then its shade. For `sephir_greyskin` the body, #3a4152, turns up as a gradient stop in the
 * rendered portrait.
 */
type Colours = readonly [body: string, shade: string];

/** Skin colours of the people who talk, trade and join the party. */
const PEOPLE = {
  sephir: ['#2f3a58', '#1c223a'],
  sephir_greyskin: ['#3a4152', '#20242e'],
  trob: ['#3b4a3f', '#1e2620'],
  gob: ['#43473a', '#232519'],
  dizozuv_warrior: ['#5b5346', '#2d2922'],
  dizozuv_craftsman: ['#5a5348', '#2e2a22'],
  dizozuv_matron: ['#5f5952', '#302c26'],
  korribak: ['#7a2b28', '#3a1414'],
  surok: ['#c69a70', '#9a7048'],
  sylvari: ['#d0c4b4', '#a1907c'],
  primok: ['#4a4038', '#241f1a'],
  ursi: ['#5f5346', '#332a20'],
  phiffin: ['#4c7461', '#22392e'],
  saun: ['#dfe0e6', '#b3b4c0'],
  hronga: ['#6b5240', '#3a2a1e'],
  nythox: ['#2a2833', '#111015'],
  disciple_alaaga: ['#8a857c', '#4a4640'],
  orc: ['#6a8a44', '#33471f'],
  grekin: ['#4a6a38', '#233318'],
  glut: ['#7d4663', '#3f2233'],
  mudgin: ['#5c434e', '#2d2026'],
} as const satisfies Record<string, Colours>;

/** Creatures: skin, its shade, and their eye colour. */
const CREATURES: Readonly<Record<string, readonly [body: string, shade: string, accent?: string]>> = {
  sewer_rat: ['#5a5048', '#2e2820', '#d05555'],
  tunnel_roach: ['#4a3626', '#241810', '#9aa84a'],
  sewer_mutant: ['#6b6a54', '#332f22', '#9fd06a'],
  scrawny_bovine: ['#6b5744', '#342a1e', '#d8a94a'],
  carrion_kite: ['#57503f', '#2a2619', '#e8c93e'],
  false_dragon: ['#4e5c3a', '#26301c', '#a8d05a'],
  cani: ['#a8834a', '#5a4322'],
  loader_mech: ['#4c5560', '#252b33', '#e8a13e'],
  seamsinger: ['#3a3550', '#191627', '#9fe8ff'],
  void_drone: ['#45403a', '#221f1a', '#e06a3a'],
  corsair_interceptor: ['#524a40', '#282219', '#ff7a4d'],
  raider_gunship: ['#4e463c', '#242019', '#e85a2a'],
  marauder_frigate: ['#584636', '#2a2016', '#ff5a2a'],
  corsair_lancer: ['#504438', '#26201a', '#ff8a3a'],
  claimjumper_skiff: ['#5c5240', '#2c2818', '#f0a83a'],
  wreckring_battery: ['#4a443e', '#232019', '#ff6a3a'],
  assembler_wasp: ['#5a5348', '#2c2822', '#ffb03a'],
  assembler_welder: ['#565046', '#282420', '#ff9a2a'],
  foundry_tender: ['#524b42', '#26221c', '#ff7a1a'],
  the_assembler: ['#585044', '#2a2620', '#ffce4a'],
  bower_sentinel: ['#3a5a34', '#1c2c18', '#9fe07a'],
  thorn_hound: ['#3e5836', '#1e2c18', '#a8e060'],
  bramble_knight: ['#365434', '#1a2818', '#8fe088'],
  hedge_colossus: ['#33502e', '#182614', '#7ad07a'],
  winnowing_effigy: ['#3c5838', '#1e2c1a', '#c0e060'],
  glamour_wisp: ['#7a6a3a', '#3a3018', '#ffe9a0'],
  toothed_bloom: ['#7a3a52', '#3a1a28', '#ff6a9a'],
  wood_fetch: ['#5a5e44', '#2a2e1e', '#c8d89a'],
  haze_terror: ['#4a4458', '#22202e', '#c0a8e8'],
  the_worn_hollow: ['#443e50', '#201c28', '#a890c8'],
  swiftway_strangler: ['#4a5e38', '#243018', '#c0e070'],
  blightroot_shambler: ['#463a4e', '#221828', '#b070d0'],
  spire_echo: ['#4a5a6e', '#232c38', '#9fd0ff'],
  leviathan_calf: ['#2a4a64', '#0e2436', '#6fc0e8'],
  void_song_echo: ['#3a2a58', '#180f2a', '#b070ff'],
  warpspawn: ['#4a2a54', '#22102a', '#d060ff'],
  voidseam_spawn: ['#42285a', '#1e0e30', '#c060f0'],
  the_riftwound_maw: ['#502a54', '#26102a', '#e050d0'],
  the_devouring_seam: ['#3a2452', '#180e2a', '#d840e0'],
  riftling: ['#3e3242', '#1e1622', '#c85aff'],
  chaos_corsair: ['#463a4c', '#221828', '#d05aff'],
  warp_lance: ['#42364a', '#201626', '#e060e0'],
  riven_gunship: ['#3e3446', '#1c1622', '#c060ff'],
  the_riven_dreadnought: ['#4a3a52', '#221828', '#e050e0'],
  chaos_swarmling: ['#4a2846', '#221024', '#d060ff'],
  devouring_spawn: ['#4a2848', '#201026', '#c85aff'],
  maw_reaver: ['#4e2a44', '#241022', '#d05aff'],
  lesser_riftfiend: ['#482a4c', '#201028', '#c060ff'],
  manifest_spawn: ['#442850', '#1e0e2a', '#d840e0'],
  maw_breaker: ['#502c48', '#261024', '#b84aff'],
  warp_render: ['#4a2a50', '#22102a', '#e060e0'],
  root_ravager: ['#522a46', '#261022', '#d040e0'],
  rift_behemoth: ['#4c2c4e', '#221128', '#c04aff'],
  the_unsealed: ['#502a50', '#24102a', '#e050d0'],
  the_devouring_warlord: ['#562c4c', '#281226', '#e84ad0'],
  the_regard: ['#3a1e40', '#180a20', '#ff50c0'],
  restless_dead: ['#6a6a54', '#333326', '#9fd0a0'],
  ashen_king: ['#6e6448', '#332e20', '#e0c060'],
  ashen_wraith: ['#4a4458', '#22202e', '#c0a8e8'],
  ward_wraith: ['#42385a', '#1e1830', '#b070ff'],
  thinning_wraith: ['#44465c', '#20222e', '#a8b0e8'],
  unworld_horror: ['#3e2a54', '#1a1030', '#d060ff'],
  carrion_jackal: ['#5a5240', '#2c2818', '#d8c88a'],
  bound_tomb_guardian: ['#5a5346', '#2c2820', '#e0c060'],
  sigil_engine: ['#463a52', '#20182a', '#d060ff'],
  chained_horror: ['#4a3e4a', '#221a26', '#b060d0'],
  void_swarmling: ['#3e3242', '#1e1622', '#c060f0'],
  sigil_lance: ['#42364a', '#201626', '#e050d0'],
  mire_anomaly: ['#3a4a3e', '#1a241e', '#8fd0a0'],
  glint_anomaly: ['#3e4048', '#1c1e26', '#b0e0d0'],
  blight_wisp: ['#443a4e', '#201828', '#c070d0'],
  rot_anomaly: ['#4a4030', '#241e14', '#c0d060'],
  tainted_ware: ['#3e3a4e', '#1c1828', '#d060ff'],
  the_mire_bloom: ['#3e4a34', '#1c2418', '#a0e060'],
  the_hollow_brood: ['#4a4038', '#241e18', '#c060a0'],
  hive_husk: ['#66664e', '#323222', '#a0d090'],
  spore_shambler: ['#5a604a', '#2a2e1e', '#b0e070'],
  shackled_dead: ['#64604e', '#302c22', '#c8b060'],
  interred_cured: ['#6a6450', '#332e22', '#e0b850'],
  turned_colonist: ['#66604c', '#322c20', '#d8c060'],
  hollow_marcher: ['#5e5a4a', '#2c2a20', '#c0c090'],
  spire_thrall: ['#605c54', '#2e2a24', '#c8d0e0'],
  hollow_legion: ['#5a584a', '#2a2820', '#d0c070'],
  stitched_thrall: ['#5a4a4a', '#2a2020', '#c05050'],
  briar_courtier: ['#c8b0a0', '#8a7060', '#ffd08a'],
  thistle_dandy: ['#b0a8c0', '#786c88', '#d0a0e0'],
  court_herald_fae: ['#c0b090', '#867858', '#ffe0a0'],
  masque_dancer: ['#c0a8b8', '#847082', '#ff9ac0'],
  pale_marquess: ['#d0c8d8', '#948ca4', '#e0d0ff'],
  veiled_chamberlain: ['#a8a0b0', '#706878', '#c0b0e0'],
  the_hollow_host: ['#d0b090', '#987050', '#ffcf6a'],
  the_masque_arbiter: ['#c0a0c0', '#806080', '#e090ff'],
  the_winnower: ['#c8b070', '#8a7040', '#ffd060'],
  shell_horror: ['#4a3a5a', '#1e1428', '#40e0d0'],
  graftbeast: ['#4e4642', '#241e1a', '#c8b060'],
  terrorshell: ['#5a5048', '#2a2420', '#8fe0d0'],
  the_dreadhulk: ['#4c5560', '#252b33', '#8fd0ff'],
};

/**
 * Read once and split twice below, so the skin map and the accent map can't disagree on a
 * creature's name. Each entry is a name with its row, and a row may stop after two colours, as
 * that of `cani` does.
 */
const entries = Object.entries(CREATURES);

/**
 * Cuts each creature's row to its first two colours: `sewer_rat` keeps #5a5048 and #2e2820, and
 * its #d05555 is left to the accent map. Creatures are spread after the people and would replace a
 * person of the same name, so names must differ between the two tables. The tests pin the number
 * of keys, so adding a species means changing that number too.
 */
export const speciesPalettes: Readonly<Record<string, Colours>> = {
  ...PEOPLE,
  ...Object.fromEntries(entries.map(([species, [body, shade]]) => [species, [body, shade] as const])),
};

/**
 * A row without a third colour gives an empty list, which flatMap drops, so `cani` has no key here
 * rather than a key that holds undefined. The double brackets are needed because flatMap removes
 * one level: what remains is the pair of name and accent that Object.fromEntries expects.
 */
export const mobAccents: Readonly<Record<string, string>> = Object.fromEntries(
  entries.flatMap(([species, [, , accent]]) => (accent ? [[species, accent]] : [])),
);

/**
 * These names have no row in the skin tables. For `cetan`, skinOf therefore falls through to the
 * grey default, while mobAccent finds #8fd0ff here. The tests demand a look for each of these
 * keys.
 */
export const spiritAccents: Readonly<Record<string, string>> = {
  fire_spirit: '#ff8a3a',
  cetan: '#8fd0ff',
  tulterra_spirit: '#a8f0d8',
  planet_core: '#ff8a3a',
};

/** Creatures without a colour of their own have red eyes. */
const MOB_ACCENT = '#d05555';

/** The player character's own skin, and that of anybody unknown. */
export const skinOf = (species: string): Colours => own(speciesPalettes, species) ?? PEOPLE.sephir_greyskin;

/**
 * Tries creatures, then spirits, then the default: `sewer_rat` ends at the first map, `cetan` at
 * the second, and `cani` or a person such as `korribak` at the third. A made-up name gets the same
 * red, so a caller that must tell known from unknown has to check the maps first.
 */
export const mobAccent = (species: string): string =>
  own(mobAccents, species) ?? own(spiritAccents, species) ?? MOB_ACCENT;
