import { DataStore } from '../datalayer';
import { testSave } from '../services/testParty';
import type { Save, ZoneTemplate } from '../types';
import { bindInternals } from '.';
import { Session } from './context';

/**
 * A test session on a small save; `services/testParty` has helpers to add records. Achievements are disabled,
 * since a test could unlock one by accident.
 */
export function testSession(more: Partial<Save> = {}): Session {
  const session = new Session();
  session.internals = { ...bindInternals(session), unlockAchievements: () => undefined };
  session.save = testSave(more);
  return session;
}

export function putZone(id: string, more: Partial<ZoneTemplate> = {}): void {
  DataStore.write(`templates/zones/${id}`, { id, name: id, ...more });
}
