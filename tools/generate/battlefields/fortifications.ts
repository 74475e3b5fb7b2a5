import type { BuildingDef } from '../../../Engine/types';
import { type Costs, itemList } from './costs';

export const commandPost: BuildingDef = {
  id: 'command_post',
  _version: 1,
  name: 'Command Post',
  category: 'hq',
  icon: 'banner',
  buildable: false,
  costs: [],
  requires: {},
  grantsXp: {},
  buildTimeTicks: 0,
  hp: 1200,
  defenseBonus: 0.25,
  revealRadius: 1,
  production: null,
  recruits: [],
  description: 'A tent, a map table and a flag. While the flag stands, there is an expedition.',
};

interface Wall {
  readonly id: string;
  readonly name: string;
  readonly icon: string;
  readonly costs: Costs;
  /** The construction level that it takes, and the experience that it gives. */
  readonly level: number;
  readonly xp: number;
  readonly ticks: number;
  readonly hp: number;
  readonly defense: number;
  readonly reveal?: number;
  readonly description: string;
}

const walls: readonly Wall[] = [
  {
    id: 'stake_line',
    name: 'Stake Line',
    icon: 'palisade',
    costs: { softwood_beam: 6, softwood_plank: 4, zinc_nail: 12 },
    level: 1,
    xp: 150,
    ticks: 40,
    hp: 250,
    defense: 0.08,
    description: 'Sharpened posts at chest height. They stop nobody who is patient.',
  },
  {
    id: 'palisade_wall',
    name: 'Palisade Wall',
    icon: 'palisade',
    costs: { hardwood_beam: 8, softwood_plank: 6, copper_nail: 20 },
    level: 10,
    xp: 400,
    ticks: 60,
    hp: 450,
    defense: 0.15,
    description:
      'A closed row of trunks with a plank to stand on. The gate is the weak spot, so it has none.',
  },
  {
    id: 'timber_rampart',
    name: 'Timber Rampart',
    icon: 'rampart',
    costs: { hardwood_beam: 8, hardwood_plank: 8, brass_nail: 20 },
    level: 20,
    xp: 600,
    ticks: 100,
    hp: 700,
    defense: 0.22,
    description: 'Two walls of timber with the ditch packed between them.',
  },
  {
    id: 'stone_rampart',
    name: 'Stone Rampart',
    icon: 'rampart',
    costs: { granite_block: 8, hardwood_beam: 4, bronze_nail: 16 },
    level: 30,
    xp: 900,
    ticks: 150,
    hp: 950,
    defense: 0.3,
    description: 'Granite to the shoulder, timber above. Fire has to climb first.',
  },
  {
    id: 'bastion_wall',
    name: 'Bastion Wall',
    icon: 'rampart',
    costs: { limestone_block: 10, ironwood_beam: 6, silver_nail: 20 },
    level: 40,
    xp: 1200,
    ticks: 200,
    hp: 1300,
    defense: 0.36,
    description: 'The corners stand forward, so every stretch of wall can be seen from another.',
  },
  {
    id: 'redoubt',
    name: 'Redoubt',
    icon: 'fortress',
    costs: { sandstone_block: 10, ironwood_beam: 8, gold_nail: 24 },
    level: 50,
    xp: 1500,
    ticks: 250,
    hp: 1700,
    defense: 0.42,
    description: 'Closed on all sides and stocked for a month. Nobody plans to use the month.',
  },
  {
    id: 'curtain_wall',
    name: 'Curtain Wall',
    icon: 'rampart',
    costs: { granite_block: 12, limestone_block: 6, elderwood_beam: 8, steel_nail: 28 },
    level: 65,
    xp: 1900,
    ticks: 320,
    hp: 2200,
    defense: 0.48,
    description: 'Wide enough on top for two people to pass with full hands.',
  },
  {
    id: 'citadel_wall',
    name: 'Citadel Wall',
    icon: 'fortress',
    costs: { sandstone_block: 14, elderwood_beam: 10, titanium_nail: 32 },
    level: 80,
    xp: 2300,
    ticks: 400,
    hp: 2800,
    defense: 0.52,
    description: 'A wall behind a wall. The space between them is measured for stones to fall in.',
  },
  {
    id: 'fortress_wall',
    name: 'Fortress Wall',
    icon: 'fortress',
    costs: { limestone_block: 12, sandstone_block: 8, titanwood_beam: 10, titansteel_nail: 36 },
    level: 90,
    xp: 2800,
    ticks: 500,
    hp: 3500,
    defense: 0.55,
    description: 'The masons signed it on the inside, where the names will last.',
  },
  {
    id: 'watchtower',
    name: 'Watchtower',
    icon: 'tower',
    costs: { hardwood_beam: 6, softwood_plank: 8, copper_nail: 24 },
    level: 10,
    xp: 600,
    ticks: 100,
    hp: 500,
    defense: 0.1,
    reveal: 2,
    description: 'Forty rungs up, the next two fields lie open. The lookout gets a chair and a bell.',
  },
];

export const fortifications: readonly BuildingDef[] = walls.map((wall) => ({
  id: wall.id,
  _version: 1,
  name: wall.name,
  category: 'fortification',
  icon: wall.icon,
  buildable: true,
  costs: itemList(wall.costs),
  requires: { construction: wall.level },
  grantsXp: { construction: wall.xp },
  buildTimeTicks: wall.ticks,
  hp: wall.hp,
  defenseBonus: wall.defense,
  revealRadius: wall.reveal ?? 0,
  production: null,
  recruits: [],
  description: wall.description,
}));
