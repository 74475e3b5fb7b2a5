/*
 * Builds the records that service tests run on. Members, items and quests go into the record store
 * under the paths the services read, while a save holds only slots that point to members by
 * instance id. After a service has changed a member, memberNow reads the current state.
 */
import { DataStore } from '../datalayer';
import { newInstance } from '../leveltables';
import type { CompanionInstance, ItemTemplate, PartySlot, Quest, Save } from '../types';
import { loadMember } from './members';

/** Test helpers: a member in the store, and a save that references it. */
export function putMember(instanceId: string, more: Partial<CompanionInstance> = {}): PartySlot {
  // The empty skills replace any that newInstance gives, and the caller's fields come last so that
  // they win.
  const member = { ...newInstance(instanceId, 'armsman', { name: instanceId }), skills: {}, ...more };
  DataStore.write(`instances/companions/${instanceId}`, member);
  return { instanceId, templateId: instanceId };
}

export function memberNow(instanceId: string): CompanionInstance {
  const member = loadMember(instanceId);
  // Throwing spares the callers a null check.
  if (!member) throw new Error(`No member ${instanceId}`);
  return member;
}

/**
 * No repScale is set, so SaveManager converts any standings given here from the older scale unless
 * the test sets it.
 */
export const testSave = (more: Partial<Save> = {}): Save => ({
  saveId: 'test',
  _version: 1,
  timestamp: '2040-01-01T00:00:00.000Z',
  party: [],
  quests: {},
  inventory: [],
  currency: 0,
  ...more,
});

export function putItem(id: string, more: Partial<ItemTemplate> = {}): void {
  const item: ItemTemplate = { id, name: id, type: 'material', slot: 'none', value: 100, ...more };
  DataStore.write(`templates/items/${id}`, item);
}

export function putQuest(id: string, more: Partial<Quest>): void {
  DataStore.write(`templates/quests/${id}`, { id, name: id, objectives: [], rewards: {}, ...more });
}
