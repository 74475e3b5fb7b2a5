import type { Cell } from '../../../frame/grid';
import { drawWeighted } from '../../../frame/random';
import { POD_TYPES, SNAKE_PODS } from '../tables/pods';
import { CARGO, CHAIN, DEBRIS, DRONE, launchLane, POD } from '../tables/tuning';
import { cellIndex, closeDeadEnds, distance, hasCell, sameCell } from './cells';
import type { SnakesState } from './state';

/** A test for the cells that the serpent could enter but not leave again, with `rock` on the board too. */
function deadEnds({ walls, debris }: SnakesState, rock?: Cell): (cell: Cell) => boolean {
  const closed = closeDeadEnds([...walls, ...debris, ...(rock ? [rock] : [])]);
  return (cell) => closed[cellIndex(cell)] === 1;
}

/**
 * The longer the chain, the farther away the next energy cell. It never expires, so it takes a dead end only
 * when nothing else is free. A board without room for it is won.
 */
export function spawnFood(sim: SnakesState): void {
  const keepAway = Math.min(CHAIN.maxKeepAway, CHAIN.keepAway * sim.combo);
  const isNear = (cell: Cell) => distance(cell, sim.head) < keepAway;
  const isDeadEnd = deadEnds(sim);
  const food =
    sim.randFreeCell((cell) => isNear(cell) || isDeadEnd(cell)) ??
    sim.randFreeCell(isDeadEnd) ??
    sim.randFreeCell(isNear) ??
    sim.randFreeCell();
  if (food) sim.food = food;
  else sim.endRun('won');
}

export function spawnBonus(sim: SnakesState): void {
  const eligible = POD_TYPES.filter((type) => SNAKE_PODS[type].eligible(sim));
  const type = drawWeighted(eligible, (one) => SNAKE_PODS[one].weight, sim.rng);
  const cell = sim.randFreeCell(deadEnds(sim));
  if (!type || !cell) return;
  sim.bonus = { ...cell, type, ttl: POD.ttl };
  sim.events.push({ kind: 'podDrop' });
}

export function spawnDebris(sim: SnakesState): void {
  if (sim.debris.length >= DEBRIS.max) return;
  const rock = sim.randFreeCell((cell) => distance(cell, sim.head) <= DEBRIS.clearance);
  if (!rock || sim.pickups.some(deadEnds(sim, rock))) return;
  sim.debris = [...sim.debris, rock];
  sim.events.push({ kind: 'debris', ...rock });
}

export function spawnDrone(sim: SnakesState): void {
  const start = sim.randFreeCell(
    (cell) => hasCell(launchLane, cell) || distance(cell, sim.head) <= DRONE.clearance,
  );
  if (!start) return;
  const horizontal = sim.rng() < 0.5;
  const sign = sim.rng() < 0.5 ? -1 : 1;
  sim.drones.push({ ...start, dx: horizontal ? sign : 0, dy: horizontal ? 0 : sign });
}

export function offerCargo(sim: SnakesState): void {
  const isDeadEnd = deadEnds(sim);
  const crate = sim.randFreeCell(isDeadEnd);
  if (!crate) return;
  const isNear = (cell: Cell) => distance(cell, crate) < CARGO.haul;
  const pad = sim.randFreeCell((cell) => isNear(cell) || isDeadEnd(cell)) ?? sim.randFreeCell(isDeadEnd);
  if (!pad || sameCell(pad, crate)) return;
  sim.cargo = { ...crate, padX: pad.x, padY: pad.y, held: false, ttl: CARGO.ttl };
  sim.events.push({ kind: 'cargo', state: 'offer', ...crate, gained: 0 });
}
