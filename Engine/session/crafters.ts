import { loadMember } from '../services/members';
import { getSkillLevel } from '../skills';
import type { CompanionInstance, Save } from '../types';

export interface Crafter {
  readonly member: CompanionInstance;
  readonly level: number;
}

/**
 * Picks the crafter: the requested member, else the most skilled. The party is preferred to the guildhall,
 * and downed members are excluded.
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
