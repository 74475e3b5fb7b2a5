import { clamp, countDown } from '../../../../arcade/frame/maths';
import { between } from '../../../../arcade/frame/random';
import { SHIP, SPACE_EVENT_GAP, SPACE_SCROLL_SPEED, SPACE_SHIELD_DELAY, SPACE_SHIELD_REGEN } from '../tables';
import { rollEvent } from './crewChecks';
import { endRun } from './damage';
import { spawnVoidstones, stepCanisters, stepRocks } from './drifters';
import { isAlive, type SpaceBattleSim } from './state';
import type { Controls } from './types';
import { startWave, stepBullets, stepUnits } from './units';
import { fireWeapons, moveShots, resolveShots, resolveTorpedoes } from './weapons';

/** One frame of a flight. */
export function stepBattle(sim: SpaceBattleSim, controls: Controls, dt: number): void {
  sim.time += dt;
  if (sim.ending) {
    sim.ending.left -= dt;
    if (sim.ending.left <= 0) finishReport(sim);
    return;
  }
  if (controls.togglePause) sim.menu = !sim.menu;
  if (!sim.menu) fly(sim, controls, dt);
  else if (controls.breakOff) {
    sim.menu = false;
    endRun(sim, 'retreat');
  }
}

/** Victory is declared before anything moves, so a ship that dies with the last unit has lost. */
function fly(sim: SpaceBattleSim, controls: Controls, dt: number): void {
  steer(sim, controls, dt);
  const inWave = sim.enemies.some(isAlive);
  if (!inWave) travel(sim, dt);
  spawnVoidstones(sim);
  if (sim.waveIdx === sim.waves.length - 1 && !sim.enemies.some(isAlive)) {
    endRun(sim, 'victory');
    return;
  }
  runTimers(sim, dt);
  fireWeapons(sim, controls, dt);
  moveShots(sim, dt);
  stepUnits(sim, dt);
  resolveShots(sim);
  resolveTorpedoes(sim);
  stepBullets(sim, dt);
  stepRocks(sim, inWave, dt);
  stepCanisters(sim, dt);
}

function steer(sim: SpaceBattleSim, { dx, dy }: Controls, dt: number): void {
  const share = dx !== 0 && dy !== 0 ? Math.SQRT1_2 : 1;
  const distance = share * sim.moveSpeed * dt;
  sim.px = clamp(sim.px + dx * distance, SHIP.sideMargin, sim.w - SHIP.sideMargin);
  sim.py = clamp(sim.py + dy * distance, SHIP.topY * sim.h, sim.h - SHIP.bottomMargin);
  sim.thrust = share * (Math.abs(dx) + Math.abs(dy));
}

function travel(sim: SpaceBattleSim, dt: number): void {
  sim.scroll += SPACE_SCROLL_SPEED * dt;
  const gate = sim.waveGates[sim.waveIdx + 1];
  if (gate !== undefined && sim.scroll >= gate) startWave(sim);
}

function runTimers(sim: SpaceBattleSim, dt: number): void {
  sim.sinceHit += dt;
  if (sim.sinceHit > SPACE_SHIELD_DELAY) {
    sim.shield = Math.min(sim.maxShield, sim.shield + SPACE_SHIELD_REGEN * sim.maxShield * dt);
  }
  sim.scatterT = countDown(sim.scatterT, dt);
  sim.rapidT = countDown(sim.rapidT, dt);
  sim.coolantT = countDown(sim.coolantT, dt);
  sim.dimT = countDown(sim.dimT, dt);
  if (sim.time < sim.eventAt) return;
  sim.eventAt = sim.time + between(SPACE_EVENT_GAP.min, SPACE_EVENT_GAP.max, sim.random);
  rollEvent(sim);
}

/** Reports a flight that is decided, once. */
export function finishReport(sim: SpaceBattleSim): void {
  if (!sim.ending || sim.reported) return;
  const { outcome } = sim.ending;
  sim.reported = true;
  const report = {
    hullLostFrac: clamp((sim.startHull - sim.hull) / sim.maxHull, 0, 1),
    kills: Object.fromEntries(sim.kills),
    drops: Object.fromEntries(sim.drops),
    bonusCurrency: sim.bonusCurrency,
  };
  sim.events.push({ type: 'report', outcome, report });
}
