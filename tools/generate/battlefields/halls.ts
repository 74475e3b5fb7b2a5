import classesTable from '../../../Data/classes.json';
import skillsTable from '../../../Data/skills.json';
import type { BuildingDef } from '../../../Engine/types';
import { type Costs, itemList } from './costs';

interface CostGroup {
  readonly costs: Costs;
  readonly level: number;
  readonly xp: number;
  readonly ticks: number;
  readonly hp: number;
  /** What every recruit is paid for signing, in copper. */
  readonly bonus: number;
}

/** Halls that drill harder arts cost more and pay more. */
const GROUPS = {
  A: {
    costs: { softwood_beam: 4, softwood_plank: 6, zinc_nail: 14 },
    level: 1,
    xp: 150,
    ticks: 60,
    hp: 400,
    bonus: 16500,
  },
  B: {
    costs: { hardwood_beam: 6, softwood_plank: 8, copper_nail: 20 },
    level: 10,
    xp: 420,
    ticks: 100,
    hp: 500,
    bonus: 30000,
  },
  C: {
    costs: { hardwood_beam: 8, hardwood_plank: 8, brass_nail: 22 },
    level: 20,
    xp: 720,
    ticks: 140,
    hp: 600,
    bonus: 45000,
  },
  D: {
    costs: { granite_block: 8, hardwood_beam: 6, bronze_nail: 20 },
    level: 30,
    xp: 1020,
    ticks: 180,
    hp: 700,
    bonus: 60000,
  },
  E: {
    costs: { limestone_block: 10, ironwood_beam: 6, silver_nail: 22 },
    level: 40,
    xp: 1320,
    ticks: 220,
    hp: 800,
    bonus: 75000,
  },
  F: {
    costs: { sandstone_block: 10, ironwood_beam: 8, gold_nail: 24 },
    level: 50,
    xp: 1620,
    ticks: 260,
    hp: 900,
    bonus: 90000,
  },
} as const satisfies Record<string, CostGroup>;

/** Id, name, cost group, icon, the skill drilled, and the classes mustered from each tier on. */
type Hall = readonly [string, string, keyof typeof GROUPS, string, string, Readonly<Record<string, number>>];

const halls: readonly Hall[] = [
  [
    'blades_hall',
    'Blades Hall',
    'A',
    'sword',
    'one_handed_swords',
    { swordsman: 1, guardsman: 1, knight: 2, noble: 2, lord: 3, spellsword: 4, battlemage: 5 },
  ],
  ['arms_yard', 'Arms Yard', 'A', 'mace', 'one_handed_maces', { maceman: 1, axeman: 1, pikeman: 2 }],
  [
    'shooting_range',
    'Shooting Range',
    'B',
    'bow',
    'bows',
    { archer: 1, crossbowman: 1, marksman: 2, ranger: 2, sharpshooter: 3, cannoneer: 4 },
  ],
  ['training_pit', 'Training Pit', 'A', 'person', 'unarmed', { barbarian: 1, monk: 2 }],
  ['bulwark', 'The Bulwark', 'B', 'shield', 'protection', { guardian: 1, warrior: 1 }],
  ['duelists_hall', "Duelist's Hall", 'C', 'dagger', 'dueling', { duelist: 1, pirate: 2 }],
  ['berserker_lodge', 'Berserker Lodge', 'C', 'axe', 'berserking', { berserker: 1, ragefiend: 3 }],
  ['acrobats_loft', "Acrobats' Loft", 'C', 'person', 'acrobatics', { acrobat: 1, trickster: 2 }],
  [
    'rogues_den',
    "Rogues' Den",
    'C',
    'dagger',
    'subtlety',
    { thief: 1, burglar: 1, rogue: 2, locksmith: 2, nightblade: 3, assassin: 3 },
  ],
  ['command_post_tent', 'Command Tent', 'C', 'banner', 'morale', { manager: 1 }],
  [
    'hall_of_justice',
    'Hall of Justice',
    'E',
    'shield',
    'justice',
    { justicar: 1, paladin: 2, sun_knight: 3, abolisher: 4 },
  ],
  [
    'pyromancers_hall',
    "Pyromancer's Hall",
    'D',
    'staff',
    'pyromancy',
    { pyromancer: 1, elementalist: 2, mage: 3, sorcerer: 4 },
  ],
  ['cryomancers_hall', "Cryomancer's Hall", 'D', 'staff', 'cryomancy', { cryomancer: 1 }],
  ['geomancers_hall', "Geomancer's Hall", 'D', 'staff', 'geomancy', { geomancer: 1 }],
  ['hydromancers_hall', "Hydromancer's Hall", 'D', 'staff', 'hydromancy', { hydromancer: 1 }],
  ['energetics_hall', 'Energetics Hall', 'D', 'bolt', 'energetics', { energetecist: 1 }],
  ['seers_sanctum', "Seer's Sanctum", 'D', 'staff', 'divination', { seer: 1 }],
  [
    'illusionists_sanctum',
    "Illusionist's Sanctum",
    'E',
    'wand',
    'manipulation',
    { 'con-artist': 1, illusionist: 2 },
  ],
  ['biomancers_grove', "Biomancer's Grove", 'E', 'herb', 'biomancy', { biomancer: 1 }],
  ['spirit_lodge', 'Spirit Lodge', 'E', 'staff', 'spiritcalling', { shaman: 1, spiritcaller: 2 }],
  [
    'restoration_ward',
    'Restoration Ward',
    'D',
    'medical',
    'restoration',
    { healer: 1, nurse: 1, cleric: 2, doctor: 2, priest: 3, matron: 4 },
  ],
  ['astromancers_spire', "Astromancer's Spire", 'F', 'staff', 'astromancy', { astromancer: 1 }],
  ['shapeshifters_glade', "Shapeshifter's Glade", 'F', 'pet', 'shapeshifting', { druid: 1, shapeshifter: 2 }],
  ['beast_pen', 'Beast Pen', 'F', 'pet', 'zoology', { zoologist: 1 }],
];

const listed = new Intl.ListFormat('en-US');

function description(name: string, skillId: string, classIds: readonly string[]): string {
  const skill = skillsTable.skills[skillId]?.name.toLowerCase();
  const classes = classIds.map((id) => classesTable.classes[id]?.name.toLowerCase() ?? id);
  return (
    `${name} drills ${skill} and musters its classes as the walls are raised: ${listed.format(classes)}. ` +
    'Upgrading it with finer materials lifts its output and fields higher-tier recruits.'
  );
}

export const recruitingHalls: readonly BuildingDef[] = halls.map(
  ([id, name, group, icon, skillId, classes]) => {
    const { costs, level, xp, ticks, hp, bonus } = GROUPS[group];
    return {
      id,
      _version: 1,
      name,
      category: 'recruitment',
      icon,
      buildable: true,
      costs: itemList(costs),
      requires: { construction: level },
      grantsXp: { construction: xp },
      buildTimeTicks: ticks,
      hp,
      defenseBonus: 0.05,
      revealRadius: 0,
      production: { skillId, periodTicks: 10, mode: 'train', workerXpPerPeriod: 12 },
      recruits: Object.entries(classes).map(([classId, minTier]) => ({
        classId,
        cost: { currency: bonus },
        timeTicks: 0,
        minTier,
      })),
      description: description(name, skillId, Object.keys(classes)),
    };
  },
);
