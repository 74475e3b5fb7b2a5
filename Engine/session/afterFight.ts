import { healthAfterFight, persistentBuffsFrom } from '../combat';
import { DeathHandler } from '../services/death';
import { changeMember } from '../services/members';
import type { CombatUnit, Save } from '../types';

/**
 * Writes the fighters back to their member records; true when one fell in this fight. Skips members who were
 * already down (they may have been revived meanwhile) and survivors who died from a clock event after the
 * fight ended.
 */
export function storeFightResults(
  save: Save,
  party: readonly CombatUnit[],
  fallenBefore: ReadonlySet<string>,
): boolean {
  let somebodyFell = false;
  for (const unit of party) {
    if (unit.isPet || fallenBefore.has(unit.id)) continue;
    changeMember(unit.id, (member) => {
      if (member.deathState !== 'alive') return member;
      if (unit.alive) {
        return {
          ...member,
          currentHp: healthAfterFight(unit, member.maxHp),
          currentMp: Math.min(member.maxMp, unit.resources.mana?.current ?? member.currentMp),
          activeBuffs: persistentBuffsFrom(unit),
        };
      }
      somebodyFell = true;
      return { ...DeathHandler.handleDeath(member, save), currentHp: 0, currentMp: 0 };
    });
  }
  return somebodyFell;
}
