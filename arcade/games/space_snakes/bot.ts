import { type Cell, gridDistances, UNIT_STEPS, UNREACHED, type UnitStep } from '../../frame/grid';
import { at } from '../../frame/lists';
import { cellIndex, occupancy, onGrid, stepFrom } from './rules/cells';
import type { SnakesSim } from './rules/sim';
import { COLS, MAX_FRAME_SECONDS, ROWS } from './tables/tuning';

/** Longer than any path. */
const FAR = COLS * ROWS;

function distancesFrom(start: Cell, blocked: Uint8Array): Int32Array {
  return gridDistances(COLS, ROWS, [start], (x, y) => !blocked[cellIndex({ x, y })]);
}

/** The safe direction that is nearest to the energy cell, among those that leave room to go on. */
function bestDirection(sim: SnakesSim): UnitStep | null {
  const dronesNext = sim.drones.map(({ x, y, dx, dy }) => ({ x: x + dx, y: y + dy }));
  const blocked = occupancy([...sim.walls, ...sim.debris, ...sim.snake, ...sim.drones, ...dronesNext]);
  const toFood = distancesFrom(sim.food, blocked);
  let best: UnitStep | null = null;
  let leastCost = Number.POSITIVE_INFINITY;
  // Straight on comes first and wins a tie.
  for (const step of [sim.dir, ...UNIT_STEPS.filter(({ x }) => (x === 0) !== (sim.dir.x === 0))]) {
    const target = stepFrom(sim.head, step);
    if (!onGrid(target) || sim.hazardAt(target)) continue;
    const room = distancesFrom(target, blocked).filter((steps) => steps !== UNREACHED).length;
    const path = at(toFood, cellIndex(target));
    const cost = FAR * Math.max(0, 2 * sim.length - room) + (path === UNREACHED ? FAR : path);
    if (cost < leastCost) [best, leastCost] = [step, cost];
  }
  return best;
}

/** One frame of a player who takes the shortest safe way to each energy cell, and vents when boxed in. */
export function playSnakes(sim: SnakesSim): void {
  const stepIsNear = sim.acc + 1000 * MAX_FRAME_SECONDS >= sim.interval;
  if (sim.ending || !stepIsNear || sim.turnQueue.length > 0) return;
  const direction = bestDirection(sim);
  if (direction) sim.queueTurn(direction);
  else sim.vent();
}
