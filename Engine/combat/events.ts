import type { CombatEvent } from '../types';

let queue: CombatEvent[] = [];

export function pushCombatEvent(event: CombatEvent): void {
  queue.push(event);
}

/** Everything that happened since the last call, in order. One queue serves the whole engine. */
export function flushCombatEvents(): CombatEvent[] {
  const events = queue;
  queue = [];
  return events;
}
