import { DataStore } from '../datalayer';
import { testSave } from '../services/testParty';
import type { Save, ZoneTemplate } from '../types';
import { bindInternals } from '.';
import { Session } from './context';

/**
 * A session on a small save, for the tests of its subjects. `services/testParty` has records to put in.
 * Achievements are left out: what a test does on the way may be one.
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
