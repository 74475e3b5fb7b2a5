import { DataStore } from '../datalayer';
import { loadMember } from '../services/members';
import type { CompanionInstance } from '../types';

interface CacheEntry {
  readonly member: CompanionInstance;
  /** The store entry that `member` came from. Any other write to the member replaces it. */
  readonly stored: object | undefined;
}

const cache = new Map<string, CacheEntry>();
const keyOf = (instanceId: string) => `instances/companions/${instanceId}` as const;

/**
 * The member as currently stored. Fighters gain XP on every hit, so a record that is unchanged since it was
 * written here is not parsed and validated again.
 */
export function cachedMember(instanceId: string): CompanionInstance | null {
  const last = cache.get(instanceId);
  const unchanged = last?.stored !== undefined && last.stored === DataStore.stored(keyOf(instanceId));
  return unchanged ? last.member : loadMember(instanceId);
}

export function storeCachedMember(member: CompanionInstance): void {
  const key = keyOf(member.instanceId);
  DataStore.write(key, member);
  cache.set(member.instanceId, { member, stored: DataStore.stored(key) });
}
