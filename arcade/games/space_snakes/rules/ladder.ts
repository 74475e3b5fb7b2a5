import { RIGHT } from '../../../frame/grid';
import { sectorDrones, sectorWalls } from '../tables/sectors';
import { BRAKE, PACE, SECTOR_CLEAR, startBody } from '../tables/tuning';
import { spawnDrone, spawnFood } from './placement';
import type { SnakesState } from './state';

/** Renews the serpent and the board. Score, speed and an open wormhole carry over. */
export function loadSector(sim: SnakesState, sector: number): void {
  sim.snake = [...startBody];
  sim.dir = RIGHT;
  sim.turnQueue = [];
  sim.growthDebt = 0;

  sim.sector = sector;
  sim.walls = sectorWalls(sector);
  sim.debris = [];
  sim.bonus = null;
  sim.cargo = null;
  sim.drones = [];

  sim.sectorPellets = 0;
  sim.braking = 0;
  sim.phaseSteps = 0;
  sim.ventCooldown = 0;
  sim.combo = 0;
  sim.comboSteps = 0;
  sim.nearMisses = 0;
  sim.graces = BRAKE.graces;

  for (let i = 0; i < sectorDrones(sector); i++) spawnDrone(sim);
  spawnFood(sim);
}

export function clearSector(sim: SnakesState): void {
  const { sector, length: segments } = sim;
  const gained = SECTOR_CLEAR.perSector * sector + SECTOR_CLEAR.perSegment * segments;
  sim.addScore(gained);
  sim.events.push({ kind: 'sector', sector, gained, segments });
  sim.sectorBannerT = SECTOR_CLEAR.bannerSeconds;
  sim.slower(PACE.sectorRelief);
  loadSector(sim, sector + 1);
}
