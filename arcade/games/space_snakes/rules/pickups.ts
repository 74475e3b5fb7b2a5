import { SNAKE_PODS } from '../tables/pods';
import { CARGO, CHAIN, DEBRIS, PACE, PELLET, POD, startBody } from '../tables/tuning';
import { sameCell } from './cells';
import { offerCargo, spawnBonus, spawnDebris, spawnFood } from './placement';
import type { SnakesState } from './state';
import type { Bonus } from './types';

/** The head has just moved onto the energy cell. */
export function eat(sim: SnakesState): void {
  sim.stepMs = Math.max(sim.floorMs, sim.stepMs - PACE.cutPerPellet);
  sim.combo = sim.comboSteps > 0 ? Math.min(CHAIN.cap, sim.combo + 1) : 1;
  sim.comboSteps = CHAIN.steps;
  const gained = Math.round((PELLET.points + sim.length - startBody.length) * sim.comboMult);
  sim.addScore(gained);
  sim.grow(1);
  sim.pelletsEaten++;
  sim.sectorPellets++;
  sim.nearMisses = 0;
  sim.events.push({ kind: 'pellet', ...sim.head, gained, combo: sim.combo });

  const isDue = ({ every }: { readonly every: number }) => sim.pelletsEaten % every === 0;
  spawnFood(sim);
  if (isDue(DEBRIS)) spawnDebris(sim);
  if (isDue(POD) && !sim.bonus) spawnBonus(sim);
  if (isDue(CARGO) && !sim.cargo && sim.sector >= CARGO.firstSector) offerCargo(sim);
}

export function takePod(sim: SnakesState, { x, y, type }: Bonus): void {
  const pod = SNAKE_PODS[type];
  const before = sim.score;
  pod.apply(sim);
  sim.bonus = null;
  sim.events.push({ kind: 'pod', x, y, type, color: pod.color, gained: sim.score - before });
}

/** Picks the crate up or delivers it, if the head is in the right cell. */
export function handleCargo(sim: SnakesState): void {
  const { cargo, head } = sim;
  if (!cargo) return;
  if (!cargo.held && sameCell(head, cargo)) {
    cargo.held = true;
    cargo.ttl = CARGO.ttl;
    sim.events.push({ kind: 'cargo', state: 'pickup', ...head, gained: 0 });
  } else if (cargo.held && sameCell(head, { x: cargo.padX, y: cargo.padY })) {
    const gained = CARGO.points + CARGO.perSector * sim.sector;
    sim.addScore(gained);
    sim.cargo = null;
    sim.events.push({ kind: 'cargo', state: 'deliver', ...head, gained });
  }
}

/** The pod and the cargo expire by the clock, not by steps. */
export function agePickups(sim: SnakesState, dt: number): void {
  const { bonus, cargo } = sim;
  if (bonus) {
    bonus.ttl -= dt;
    if (bonus.ttl <= 0) sim.bonus = null;
  }
  if (!cargo) return;
  cargo.ttl -= dt;
  if (cargo.ttl > 0) return;
  const { x, y } = cargo.held ? sim.head : cargo;
  sim.cargo = null;
  sim.events.push({ kind: 'cargo', state: 'lost', x, y, gained: 0, held: cargo.held });
}
