import type { BuildingDef, BuildingProduction } from '../../../Engine/types';
import { type Costs, itemList } from './costs';

/** Item id to what one worker makes in a period, and the skill level from which on. */
type Outputs = Readonly<Record<string, readonly [qtyPerWorker: number, minSkill: number]>>;

interface Work {
  readonly id: string;
  readonly name: string;
  readonly icon: string;
  readonly costs: Costs;
  readonly level: number;
  readonly xp: number;
  readonly ticks: number;
  readonly skillId: string;
  readonly periodTicks: number;
  readonly inputs?: Costs;
  readonly outputs: Outputs;
  /** The classes that sign on here. */
  readonly workers?: readonly string[];
  readonly description: string;
}

const WORKERS_BONUS = 12000;

/**
 * Works close the loop from forest and vein to wall. The first of each kind cost only what a carpenter
 * and a smith can make by hand; what comes later is built from what the earlier ones yield.
 * Silver, gold, titanium and finer planks are left to the player's own crafters, and ore and crops come slowly:
 * days cost nothing, so a field that soon earned back its workers' bonus would mint coin.
 * Yields are rounded for each worker and period: of less than one, the next tier may bring no more. Of two goods that
 * a beginner makes one each, the second is 0.99, so that they do not round up at the same tiers.
 */
const works: readonly Work[] = [
  {
    id: 'sawmill',
    name: 'Sawmill',
    icon: 'wood',
    costs: { softwood_plank: 12, zinc_nail: 16 },
    level: 1,
    xp: 150,
    ticks: 40,
    skillId: 'woodcutting',
    periodTicks: 100,
    outputs: { softwood_plank: [1, 1], softwood_beam: [0.99, 1], hardwood_beam: [1, 13] },
    workers: ['woodcutter'],
    description: 'Logs go in on one side and arguments about the cut come out on the other.',
  },
  {
    id: 'quarry',
    name: 'Quarry',
    icon: 'stone',
    costs: { softwood_plank: 14, zinc_nail: 18 },
    level: 1,
    xp: 150,
    ticks: 50,
    skillId: 'masonry',
    periodTicks: 100,
    outputs: { granite_block: [2, 1], limestone_block: [1, 5], sandstone_block: [1, 9] },
    workers: ['builder'],
    description: 'A hole that gets more useful the deeper it is. Builders sign on for the stone.',
  },
  {
    id: 'field_mine',
    name: 'Field Mine',
    icon: 'ore',
    costs: { softwood_beam: 4, softwood_plank: 8, zinc_nail: 14 },
    level: 1,
    xp: 150,
    ticks: 60,
    skillId: 'mining',
    periodTicks: 1000,
    outputs: {
      zinc_ore: [1, 1],
      copper_ore: [0.99, 1],
      tin_ore: [0.5, 10],
      iron_ore: [0.34, 20],
      coal: [0.34, 20],
    },
    workers: ['miner'],
    description: 'One shaft, two props and a bell. The bell has its own rope, and nobody hangs a coat on it.',
  },
  {
    id: 'nail_forge',
    name: 'Nail Forge',
    icon: 'fastener',
    costs: { softwood_beam: 4, softwood_plank: 6, zinc_nail: 12 },
    level: 1,
    xp: 150,
    ticks: 60,
    skillId: 'fabrication',
    periodTicks: 25,
    inputs: { zinc_ore: 2, copper_ore: 2 },
    outputs: { zinc_nail: [8, 1], copper_nail: [4, 5], brass_nail: [4, 9] },
    description: 'Ore from the stockpile, nails into it. The smiths count in dozens and stop at dark.',
  },
  {
    id: 'walled_farm',
    name: 'Walled Farm',
    icon: 'crop',
    costs: { softwood_plank: 10, zinc_nail: 10 },
    level: 1,
    xp: 150,
    ticks: 40,
    skillId: 'cultivation',
    periodTicks: 400,
    outputs: {
      shineleaf: [1, 1],
      rough_fibers: [0.99, 1],
      moonroot: [0.5, 10],
      regular_fibers: [0.5, 13],
    },
    workers: ['farmer'],
    description: 'Herbs on the shady side, fiber on the other. The wall keeps the herd out of both.',
  },
  {
    id: 'stockyard',
    name: 'Stockyard',
    icon: 'mount',
    costs: { softwood_beam: 4, softwood_plank: 8, zinc_nail: 12 },
    level: 5,
    xp: 200,
    ticks: 60,
    skillId: 'husbandry',
    periodTicks: 400,
    outputs: { raw_bovine_meat: [1, 1], raw_fowl_meat: [0.99, 1], raw_reptile_meat: [1, 10] },
    description: 'Meat for the garrison and for whoever passes. The animals are numbered, not named.',
  },
  {
    id: 'herb_shed',
    name: 'Herb Shed',
    icon: 'medical',
    costs: { hardwood_plank: 6, softwood_plank: 8, copper_nail: 16 },
    level: 10,
    xp: 400,
    ticks: 80,
    skillId: 'herbalism',
    periodTicks: 100,
    inputs: { shineleaf: 16 },
    outputs: { cheap_healing_stimulant: [2, 1] },
    workers: ['herbalist', 'summoner'],
    description:
      'Leaves dry under the roof and are boiled down below it. The label says what it does, roughly.',
  },
  {
    id: 'bronze_foundry',
    name: 'Bronze Foundry',
    icon: 'ingot',
    costs: { hardwood_beam: 6, hardwood_plank: 6, brass_nail: 18 },
    level: 20,
    xp: 720,
    ticks: 120,
    skillId: 'metallurgy',
    periodTicks: 25,
    inputs: { copper_ore: 3, tin_ore: 1 },
    outputs: { bronze_nail: [8, 13] },
    description: 'Copper and tin go into the pot in the old measure. Miners who know metal work the bellows.',
  },
  {
    id: 'timber_yard',
    name: 'Timber Yard',
    icon: 'wood',
    costs: { granite_block: 4, hardwood_beam: 8, bronze_nail: 18 },
    level: 30,
    xp: 1020,
    ticks: 150,
    skillId: 'carpentry',
    periodTicks: 400,
    outputs: {
      ironwood_beam: [1, 25],
      elderwood_beam: [0.8, 49],
      titanwood_beam: [0.4, 61],
    },
    description: 'Wood that blunts a saw is left to season here, then cut by people who own several saws.',
  },
  {
    id: 'steelworks',
    name: 'Steelworks',
    icon: 'campfire',
    costs: { granite_block: 10, hardwood_beam: 8, bronze_nail: 24 },
    level: 40,
    xp: 1320,
    ticks: 200,
    skillId: 'metallurgy',
    periodTicks: 50,
    inputs: { iron_ore: 6, coal: 1 },
    outputs: { bloomery_iron_nail: [4, 25], steel_nail: [4, 33] },
    description: 'The furnace has not gone out since it was lit. Two people are paid to see to that.',
  },
];

function productionOf({ skillId, periodTicks, inputs, outputs }: Work): BuildingProduction {
  return {
    skillId,
    periodTicks,
    mode: inputs ? 'craft' : 'gather',
    workerXpPerPeriod: periodTicks,
    ...(inputs && { inputs: itemList(inputs) }),
    outputs: Object.entries(outputs).map(([itemId, [qtyPerWorker, minSkill]]) => ({
      itemId,
      qtyPerWorker,
      minSkill,
    })),
  };
}

export const producingWorks: readonly BuildingDef[] = works.map((work) => ({
  id: work.id,
  _version: 1,
  name: work.name,
  category: 'production',
  icon: work.icon,
  buildable: true,
  costs: itemList(work.costs),
  requires: { construction: work.level },
  grantsXp: { construction: work.xp },
  buildTimeTicks: work.ticks,
  hp: 300,
  defenseBonus: 0,
  revealRadius: 0,
  production: productionOf(work),
  recruits: (work.workers ?? []).map((classId) => ({
    classId,
    cost: { currency: WORKERS_BONUS },
    timeTicks: 0,
    minTier: 1,
  })),
  description: work.description,
}));
