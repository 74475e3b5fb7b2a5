import type { PartyMemberView } from '../../Engine/host/api';

/**
 * A member's health and mana as a fight would begin with them. The record holds what is the member's
 * own; what gear and buffs bring comes on top, and comes filled.
 */
export function poolsOf(member: Partial<PartyMemberView>) {
  const { deathState = 'alive', sheet } = member;
  const { maxHp = member.maxHp ?? 0, maxMp = member.maxMp ?? 0 } = sheet?.derived ?? {};
  const filled = (max: number, own = max, current = own) =>
    deathState === 'alive' ? Math.max(0, current + max - own) : current;
  return {
    currentHp: filled(maxHp, member.maxHp, member.currentHp),
    maxHp,
    currentMp: filled(maxMp, member.maxMp, member.currentMp),
    maxMp,
  };
}
