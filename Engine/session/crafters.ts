import { loadMember } from '../services/members';
import { getSkillLevel } from '../skills';
import type { CompanionInstance, Save } from '../types';

export interface Crafter {
  readonly member: CompanionInstance;
  readonly level: number;
}

/**
 * Who does a piece of work: the one who was asked for, else whoever is best at it. The party comes
 * before the guildhall, and nobody who is down works.
 */
export function chooseCrafter(save: Save, skillId: string, instanceId?: string | null): Crafter | null {
  const crafters = [...save.party, ...(save.roster ?? [])].flatMap((slot) => {
    const member = loadMember(slot.instanceId);
    return member?.deathState === 'alive' ? [{ member, level: getSkillLevel(member, skillId) }] : [];
  });
  if (instanceId) return crafters.find(({ member }) => member.instanceId === instanceId) ?? null;
  return crafters.reduce<Crafter | null>(
    (best, crafter) => (best && best.level >= crafter.level ? best : crafter),
    null,
  );
}
