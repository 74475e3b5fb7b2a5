/*
 * Pure functions from the floor number, counted from 1, to the difficulty there. Floors come in
 * tiers of five that end with a boss, and the curves run straight until a limit from the tuning
 * table stops them.
 */
import { EXO_TUNING as T } from './tuning';

/** How the game changes with the floor number. */

export type FloorKind = 'normal' | 'boss' | 'shop';

export const FLOORS_PER_TIER = 5;
const SECOND_SNATCHER_FLOOR = 12;

export function floorKind(floor: number): FloorKind {
  if (floor % FLOORS_PER_TIER === 0) return 'boss';
  // Floor 6 is the first shop; floor 1 has the same remainder but stays normal.
  return floor % FLOORS_PER_TIER === 1 && floor > 1 ? 'shop' : 'normal';
}

export function bossTier(floor: number): number {
  return Math.ceil(floor / FLOORS_PER_TIER);
}

export function hullDrainPerSecond(floor: number): number {
  return T.drainBase + T.drainPerFloor * floor;
}

export function baseLightRadius(floor: number): number {
  // Floor 4 gives 8.5 tiles, and the minimum of 3.5 is reached on floor 14.
  return Math.max(T.fogMin, T.fogStart - T.fogPerFloor * (floor - T.fogFrom + 1));
}

export function veteranChance(floor: number): number {
  if (floor < T.snatchFromFloor) return 0;
  // From 4% on floor 3 to the cap of 22% on floor 18.
  return Math.min(T.vetChanceMax, T.vetChanceBase + T.vetChancePerFloor * (floor - T.snatchFromFloor));
}

export function spawnInterval(floor: number): number {
  // Reaches its minimum on floor 13.
  return Math.max(T.spawnIntervalMin, T.spawnIntervalBase - T.spawnIntervalPerFloor * floor);
}

export function enemySpeedFactor(floor: number): number {
  return Math.min(T.enemySpeedMax, 1 + T.enemySpeedPerFloor * (floor - 1));
}

export function snatcherSlots(floor: number): 0 | 1 | 2 {
  if (floor < T.snatchFromFloor) return 0;
  return floor < SECOND_SNATCHER_FLOOR ? 1 : 2;
}
