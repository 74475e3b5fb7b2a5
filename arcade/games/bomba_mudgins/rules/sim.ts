/*
 * Drives the siege in fixed steps. Each step moves the bodies first and the turn after them, so
 * the turn is judged on where things stand now. A turn goes from `fly`, once all is at rest, to
 * `scurry` and back to `aim`, or through `clear` into the next camp; `over` has no way out here.
 */
import type { RandomSource } from '../../../frame/random';
import { KEG_BLAST, STEP_SECONDS } from '../tables/world';
import { aimWithKeys } from './aim';
import { stepBlocks } from './blocks';
import { buildCamp } from './camp';
import { explodeAt } from './damage';
import { stepEnemies } from './enemies';
import { stepProj } from './flight';
import { resolveLaunch } from './resolve';
import { Siege } from './state';
import type { BombaKeys } from './types';
import { stepCoins, stepWaddlers } from './waddle';

const SLOW_MOTION_RATE = 0.32;
const SETTLE_SECONDS = 0.35;
const SCURRY_PAUSE = 0.75;
const CLEAR_PAUSE = 1.6;

export function startSiege(random: RandomSource = Math.random): Siege {
  const sim = new Siege(random);
  buildCamp(sim, 1);
  return sim;
}

/** One step of `STEP_SECONDS`. Its length is fixed, because how a camp collapses depends on it. */
export function stepSiege(sim: Siege, keys: BombaKeys): void {
  // A hit pause holds everything, keys and game clock included, and only its own timer runs.
  if (sim.freezeT > 0) {
    sim.freezeT -= STEP_SECONDS;
    return;
  }
  const dt = sim.slowT > 0 ? SLOW_MOTION_RATE * STEP_SECONDS : STEP_SECONDS;
  // Runs down by the full step, not by `dt`: one second of slow motion moves the game by 0.32 s.
  sim.slowT = Math.max(0, sim.slowT - STEP_SECONDS);
  sim.steps++;
  sim.t += dt;
  sim.stateT += dt;

  aimWithKeys(sim, keys, dt);
  stepBelly(sim, dt);
  // Gusts swing between 0.35 and 1 times the base wind, so they never turn it round.
  sim.windAx = sim.windBase * (sim.mod === 'gusting' ? 0.675 + 0.325 * Math.sin(0.85 * sim.t) : 1);
  // One at a time, so that a chain spreads keg by keg.
  const blast = sim.blasts.shift();
  if (blast) explodeAt(sim, blast.x, blast.y, KEG_BLAST.radius, KEG_BLAST.damage);
  stepBlocks(sim, dt);
  stepEnemies(sim, dt);
  if (sim.proj) stepProj(sim, sim.proj, dt);
  stepWaddlers(sim, dt);
  stepCoins(sim, dt);
  stepTurn(sim, dt);
  stepNotice(sim, dt);
}

function stepBelly(sim: Siege, dt: number): void {
  sim.bellyV = (sim.bellyV - 620 * sim.bellyW * dt) * Math.max(0, 1 - 7.5 * dt);
  sim.bellyW += sim.bellyV * dt;
  // Both must be small, because the wobble passes through zero at its highest speed.
  if (Math.abs(sim.bellyW) >= 0.05 || Math.abs(sim.bellyV) >= 0.5) return;
  sim.bellyW = 0;
  sim.bellyV = 0;
}

/**
 * Dead enemies may still be falling; they don't hold up the turn.
 */
function isSettled({ blasts, blocks, enemies }: Siege): boolean {
  return (
    blasts.length === 0 &&
    !blocks.some(({ falling }) => falling) &&
    !enemies.some(({ falling, dead }) => falling && !dead)
  );
}

function stepTurn(sim: Siege, dt: number): void {
  if (sim.state === 'fly' && !sim.proj) {
    // Any new movement starts the wait again, so the rest must last 0.35 s without a break.
    sim.settleT = isSettled(sim) ? sim.settleT + dt : 0;
    if (sim.settleT >= SETTLE_SECONDS) resolveLaunch(sim);
  } else if (sim.state === 'scurry' && sim.stateT >= SCURRY_PAUSE) {
    sim.enter('aim');
  } else if (sim.state === 'clear' && sim.stateT >= CLEAR_PAUSE) {
    // Cleared before the new camp is built, so that a banner announced by that camp survives.
    sim.banner = null;
    buildCamp(sim, sim.camp + 1);
    sim.enter('aim');
  }
}

function stepNotice(sim: Siege, dt: number): void {
  // Zero marks a banner without a time limit, which must stay.
  if (sim.noticeT <= 0) return;
  sim.noticeT -= dt;
  if (sim.noticeT <= 0) sim.banner = null;
}
