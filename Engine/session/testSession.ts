import { DataStore } from '../datalayer';
import { testSave } from '../services/testParty';
import type { Save, ZoneTemplate } from '../types';
import { bindSteps } from '.';
import { Session } from './context';

/** A session on a small save, for the tests of its subjects. `services/testParty` has records to put in. */
export function testSession(more: Partial<Save> = {}): Session {
  const session = new Session();
  session.steps = bindSteps(session);
  session.save = testSave(more);
  return session;
}

export function putZone(id: string, more: Partial<ZoneTemplate> = {}): void {
  DataStore.write(`templates/zones/${id}`, { id, name: id, ...more });
}
