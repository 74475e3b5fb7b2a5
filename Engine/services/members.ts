import { DataStore, Loader } from '../datalayer';
import type { CompanionInstance, PartySlot, Save } from '../types';

export interface PartyMember {
  readonly member: PartySlot;
  readonly inst: CompanionInstance;
}

/** The instance id of the player character, the same in every game. */
export const HERO = 'player_main';

const memberKey = (instanceId: string) => `instances/companions/${instanceId}` as const;

/** A copy of the stored member. Use `changeMember` to write. */
export function loadMember(instanceId: string): CompanionInstance | null {
  return Loader.load(memberKey(instanceId), 'companionInstance').data;
}

/**
 * Reads, changes and writes one member in a single step, so that no older copy overwrites what another
 * rule has just written. A member that does not load is left alone; so is one that comes back unchanged.
 */
export function changeMember(
  instanceId: string,
  change: (member: CompanionInstance) => CompanionInstance,
): void {
  const member = loadMember(instanceId);
  if (!member) return;
  const changed = change(member);
  if (changed !== member) DataStore.write(memberKey(instanceId), changed);
}

/** Everybody who has joined: in the party, in the guildhall or on a battlefield. */
export function companyOf({ party, roster = [], battlefields = {} }: Save): PartySlot[] {
  const garrisons = Object.values(battlefields).flatMap(({ units }) => Object.entries(units));
  const garrisoned = garrisons.map(([instanceId, { templateId }]) => ({ instanceId, templateId }));
  return [...party, ...roster, ...garrisoned];
}

/** The party members whose records load, the fallen included, in party order. */
export function partyMembers(save: Save): PartyMember[] {
  return save.party.flatMap((member) => {
    const inst = loadMember(member.instanceId);
    return inst ? [{ member, inst }] : [];
  });
}

export function livingMembers(save: Save): PartyMember[] {
  return partyMembers(save).filter(({ inst }) => inst.deathState === 'alive');
}

/** Without anybody alive, the party would lose every fight, and a hardcore run with it. */
export function emptyPartyRefusal(save: Save, party: Save['party']): string | null {
  if (livingMembers({ ...save, party }).length > 0) return null;
  return "The party can't go empty — someone has to hold the field.";
}
