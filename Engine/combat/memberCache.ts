import { DataStore } from '../datalayer';
import { loadMember } from '../services/members';
import type { CompanionInstance } from '../types';

interface CacheEntry {
  readonly member: CompanionInstance;
  /** The stored text that says the same. It is replaced as soon as anybody else writes the member. */
  readonly stored: object | undefined;
}

const cache = new Map<string, CacheEntry>();
const keyOf = (instanceId: string) => `instances/companions/${instanceId}` as const;

/**
 * A member as stored now, to learn from what it does. Fighters learn with every blow, so a record that
 * stands as it was last written here is not read and checked again.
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
