import { seededRandom } from '../../../frame/random';
import { LATE_QUEUE, type MudginKind } from '../tables/mudgins';
import { STEP_SECONDS } from '../tables/world';
import { fire } from './aim';
import { newEnemy } from './camp';
import { startSiege, stepSiege } from './sim';
import type { Siege } from './state';
import type { Block, BombaEvent, BombaKeys, Enemy, Mudgin } from './types';

export const NO_KEYS: BombaKeys = { turn: 0, charge: false };

/** A calm camp 3 of just these bodies. Without enemies, a grekin far out of reach keeps it from being cleared. */
export function campOf(blocks: Block[] = [], enemies: Enemy[] = [newEnemy('grekin', 1400, 500)]): Siege {
  return Object.assign(startSiege(seededRandom(1)), { camp: 3, blocks, enemies });
}

export function run(sim: Siege, seconds: number, keys = NO_KEYS): readonly BombaEvent[] {
  for (let i = 0; i < Math.round(seconds / STEP_SECONDS); i++) stepSiege(sim, keys);
  return sim.events.drain();
}

/** Launches a Mudgin of a kind and puts it at a chosen point of its flight. */
export function launch(sim: Siege, kind: MudginKind, flight: Pick<Mudgin, 'x' | 'y' | 'vx' | 'vy'>): Mudgin {
  sim.queueIdx = LATE_QUEUE.indexOf(kind);
  fire(sim);
  if (!sim.proj) throw new Error('Nothing was launched.');
  return Object.assign(sim.proj, flight);
}

export function finishLaunch(sim: Siege): readonly BombaEvent[] {
  while (sim.state === 'fly') stepSiege(sim, NO_KEYS);
  return sim.events.drain();
}

/** A whole turn whose Mudgin leaves the field without touching anything. */
export function miss(sim: Siege): void {
  launch(sim, 'mudgin', { x: -55, y: 100, vx: -500, vy: 0 });
  finishLaunch(sim);
}
