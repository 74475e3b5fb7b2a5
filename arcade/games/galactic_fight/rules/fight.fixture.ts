import type { RandomSource } from '../../../frame/random';
import type { FightEvent } from './events';
import { type FightIntent, NO_INTENT } from './player';
import { startMatch } from './round';
import { FightSim } from './sim';

export const DT = 1 / 120;

/** A running round at close range, against a rival that plans nothing. Draws of 0.99 keep it from reacting. */
export function duel(opponent = 4, random: RandomSource = () => 0.99): FightSim {
  const sim = new FightSim({ random });
  sim.opponent = opponent;
  startMatch(sim);
  sim.phase = 'fight';
  sim.aiDecideT = 1000;
  sim.aiBlockT = -1;
  sim.player.x = 0.5;
  sim.enemy.x = 0.562;
  sim.drainEvents();
  return sim;
}

/** Presses count for the first frame only; what is held stays held. */
export function play(sim: FightSim, seconds: number, input: Partial<FightIntent> = {}): FightEvent[] {
  const first = { ...NO_INTENT, ...input };
  const held = { ...NO_INTENT, move: first.move, block: first.block };
  for (let frame = 0; frame < Math.round(seconds / DT); frame++) sim.update(DT, frame === 0 ? first : held);
  return [...sim.drainEvents()];
}

export function ofKind<Kind extends FightEvent['kind']>(events: readonly FightEvent[], kind: Kind) {
  return events.filter((event): event is Extract<FightEvent, { kind: Kind }> => event.kind === kind);
}
