/** What counts down, scores or moves after each move of the serpent. */

import { DRONE, NEAR_MISS } from '../tables/tuning';
import { hasCell, onGrid } from './cells';
import type { SnakesState } from './state';

export function tickChain(sim: SnakesState): void {
  if (sim.comboSteps === 0) return;
  sim.comboSteps--;
  if (sim.comboSteps > 0 || sim.combo === 0) return;
  sim.combo = 0;
  sim.events.push({ kind: 'comboBreak' });
}

export function tickVent(sim: SnakesState): void {
  if (sim.ventCooldown > 0) sim.ventCooldown--;
  if (sim.phaseSteps === 0) return;
  sim.phaseSteps--;
  if (sim.phaseSteps === 0) sim.events.push({ kind: 'phaseEnd' });
}

export function scoreNearMiss(sim: SnakesState, wrapped: boolean): void {
  const threats = wrapped ? 0 : sim.adjacentThreats();
  if (threats === 0) return;
  if (sim.nearMisses < NEAR_MISS.perPellet) {
    const gained = NEAR_MISS.points * threats;
    sim.nearMisses++;
    sim.addScore(gained);
    sim.events.push({ kind: 'nearmiss', ...sim.head, gained });
  }
  // At speed the warning goes on after the points have stopped.
  if (sim.interval <= NEAR_MISS.pingMs && sim.stepIndex - sim.lastPing >= NEAR_MISS.pingGapSteps) {
    sim.lastPing = sim.stepIndex;
    sim.events.push({ kind: 'ping' });
  }
}

/** A drone turns back at an obstacle, the serpent included: it never runs into the player. */
export function moveDrones(sim: SnakesState): void {
  if (sim.stepIndex % DRONE.stepsPerMove !== 0) return;
  for (const drone of sim.drones) {
    const [x, y] = [drone.x + drone.dx, drone.y + drone.dy];
    if (!onGrid({ x, y }) || sim.wallAt(x, y) || sim.debrisAt(x, y) || hasCell(sim.snake, { x, y })) {
      drone.dx = -drone.dx;
      drone.dy = -drone.dy;
    } else {
      drone.x = x;
      drone.y = y;
    }
  }
}

export function tickWormhole(sim: SnakesState): void {
  // The event drives the hum, which must stay off once the run is ending.
  if (sim.wormhole === 0 || sim.ending) return;
  sim.wormhole--;
  sim.events.push({ kind: 'wormhole', stepsLeft: sim.wormhole });
}
