import type { BuildingDef } from '../../../Engine/types';
import { itemList } from './costs';

/** Only the party builds in space, so these ask for no skill. */
const station = {
  _version: 1,
  category: 'production',
  domain: 'space',
  buildable: true,
  costs: itemList({ zinc_ingot: 8, copper_ingot: 4 }),
  requires: {},
  grantsXp: { construction: 150 },
  buildTimeTicks: 40,
  hp: 300,
  defenseBonus: 0,
  revealRadius: 0,
  recruits: [],
} as const;

export const spaceStations: readonly BuildingDef[] = [
  {
    id: 'hangar_ring',
    name: 'Hangar Ring',
    icon: 'vessel',
    ...station,
    maxTier: 1,
    repairsShips: true,
    production: null,
    description:
      'Six clamps and a welding arm on a hoop of girders. It repairs any ship on the field for free.',
  },
  {
    id: 'mining_rig',
    name: 'Mining Rig',
    icon: 'ore',
    ...station,
    production: { skillId: 'mining', periodTicks: 100, mode: 'gather', asteroidFed: true, rollsPerPeriod: 2 },
    description:
      'A drill on a long tether, with no crew. It works an asteroid on a neighboring hex until the rock is spent.',
  },
];
