import { getSkillLevel } from '../skills';
import type { ActiveBuff, CompanionInstance, Save, ScheduledEvent } from '../types';
import { changeMember } from './members';

/** Called after ticks have passed. Returns the save if it changed it. */
export type TickHandler = (save: Save, ticks: number) => Save | undefined;
export type EventHandler = (save: Save, event: ScheduledEvent) => Save | undefined;

const TICKS_PER_DAY = 100;
const COSTS = { travelSameRegion: 10, travelCrossRegion: 100, craft: 1, encounter: 3 } as const;
const BENCH_REGEN = { fractionPerTick: 0.001 } as const;

/** Stops runaway events from stalling a tap; the rest fire on later advances. */
const MAX_EVENTS_PER_ADVANCE = 1000;

const tickHandlers = new Map<string, TickHandler>();
const eventHandlers = new Map<string, EventHandler>();

/** Game time advances only through the player's actions. Handlers are global, shared by all sessions. */
export const TimeSystem = {
  COSTS,
  BENCH_REGEN,
  TICKS_PER_DAY,

  /** Handlers run in registration order; re-registering an id keeps its position. */
  register(id: string, handler: TickHandler): void {
    tickHandlers.set(id, handler);
  },

  registerEvent(type: string, handler: EventHandler): void {
    eventHandlers.set(type, handler);
  },

  /** Advances the clock: runs the tick handlers, then fires the events that are due. */
  advanceTime(save: Save, ticks: number, _reason: string): Save {
    if (!Number.isFinite(ticks) || ticks <= 0) return save;
    let now: Save = { ...save, worldTick: (save.worldTick ?? 0) + ticks };
    for (const handler of tickHandlers.values()) now = handler(now, ticks) ?? now;
    return fireDueEvents(now);
  },

  /** Due one tick from now at the earliest, so an event never fires within the advance that scheduled it. */
  scheduleIn(save: Save, ticks: number, type: string, payload: ScheduledEvent['payload'] = {}): Save {
    const wait = Number.isFinite(ticks) ? Math.max(1, Math.floor(ticks)) : 1;
    const event: ScheduledEvent = { dueTick: (save.worldTick ?? 0) + wait, type, payload };
    return { ...save, schedule: [...(save.schedule ?? []), event] };
  },
};

/** Earliest first, ties in scheduling order. Events without a handler stay queued. */
function fireDueEvents(save: Save): Save {
  let now = save;
  for (let fired = 0; fired < MAX_EVENTS_PER_ADVANCE; fired++) {
    const schedule = now.schedule ?? [];
    let next: ScheduledEvent | undefined;
    for (const event of schedule) {
      const due = event.dueTick <= (now.worldTick ?? 0) && eventHandlers.has(event.type);
      if (due && (!next || event.dueTick < next.dueTick)) next = event;
    }
    const handler = next && eventHandlers.get(next.type);
    if (!next || !handler) break;
    now = { ...now, schedule: schedule.filter((event) => event !== next) };
    now = handler(now, next) ?? now;
  }
  return now;
}

/** Outside a fight one tick counts as one turn of a buff. */
function ageBuffs(member: CompanionInstance, ticks: number): CompanionInstance {
  if (member.activeBuffs.length === 0) return member;
  const activeBuffs = member.activeBuffs
    .map(
      (buff): Exclude<ActiveBuff, string> =>
        typeof buff === 'string'
          ? { id: buff, remainingDuration: 1 }
          : { ...buff, remainingDuration: buff.remainingDuration - ticks },
    )
    .filter((buff) => buff.remainingDuration > 0);
  return { ...member, activeBuffs };
}

/** Members at rest in the guildhall heal faster with first aid. */
export function restAtGuildhall(member: CompanionInstance, ticks: number): CompanionInstance {
  return rest(member, ticks, 1 + 0.02 * getSkillLevel(member, 'first_aid'));
}

/** Whoever waits in the guildhall or on a battlefield regains health and mana with time. */
export function rest(member: CompanionInstance, ticks: number, pace = 1): CompanionInstance {
  if (member.deathState !== 'alive') return member;
  const rested = (current = 0, max = 0) =>
    max ? Math.min(max, current + Math.ceil(max * BENCH_REGEN.fractionPerTick * pace) * ticks) : current;
  const currentHp = rested(member.currentHp, member.maxHp);
  const currentMp = rested(member.currentMp, member.maxMp);
  return currentHp === member.currentHp && currentMp === member.currentMp
    ? member
    : { ...member, currentHp, currentMp };
}

TimeSystem.register('companion_buffs', (save, ticks) => {
  for (const { instanceId } of save.party) changeMember(instanceId, (member) => ageBuffs(member, ticks));
  return undefined;
});

TimeSystem.register('bench_regen', (save, ticks) => {
  for (const { instanceId } of save.roster ?? []) {
    changeMember(instanceId, (member) => restAtGuildhall(member, ticks));
  }
  return undefined;
});
