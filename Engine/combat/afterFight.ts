import type { ActiveBuff, ActiveEffect, CombatUnit } from '../types';
import { buffById } from './catalogue';
import { healthAddedBy } from './effects';

/** The buffs that stay on a member after the fight, with the time each has left. */
export function persistentBuffsFrom({ buffs }: CombatUnit): Exclude<ActiveBuff, string>[] {
  return buffs
    .map((buff) => ({ id: buff.id, remainingDuration: turnsAfterFight(buff) }))
    .filter(({ remainingDuration }) => remainingDuration > 0);
}

/**
 * A living member's health after the fight. Health added by persistent buffs is excluded, since the next
 * fight adds it again.
 */
export function healthAfterFight({ hp, buffs }: CombatUnit, storedMaxHp: number): number {
  const added = buffs
    .filter((buff) => turnsAfterFight(buff) > 0)
    .reduce((sum, buff) => sum + healthAddedBy(buff), 0);
  return Math.max(1, Math.min(storedMaxHp, hp - added));
}

function turnsAfterFight({ id, duration }: ActiveEffect): number {
  return buffById(id)?.persistsOutOfCombat && duration !== 'infinite' ? duration : 0;
}
