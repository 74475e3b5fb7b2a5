import { memoryFiles } from '../../platform/files';
import { ensureState } from '../battlefields/arrival';
import { buildCompanionInstance, COMPANIONS } from '../companions';
import { DataStore } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { Rng } from '../rng';
import { TimeSystem } from '../services/clock';
import { grantShip } from '../ships';
import type { GameAPI } from './api';
import { SAVE_FOLDER } from './deviceSaveStore';
import { fileOf, launch } from './testHost';

export type Path = readonly string[];

/** The path of every value inside a JSON value. Of many alike, such as tiles, only the first two count. */
export function pathsIn(value: unknown): Path[] {
  if (typeof value !== 'object' || value === null) return [];
  const entries = Object.entries(value);
  const areAlike = Array.isArray(value) || entries.every(([, inner]) => isFields(inner) || inner === null);
  return (areAlike && entries.length > 4 ? entries.slice(0, 2) : entries).flatMap(([key, inner]) => [
    [key],
    ...pathsIn(inner).map((path) => [key, ...path]),
  ]);
}

/** A copy with another value at the path; undefined removes the key. */
export function withValue(whole: unknown, [key, ...rest]: Path, value: unknown): unknown {
  if (key === undefined) return value;
  const copy = Array.isArray(whole) ? [...whole] : { ...Object(whole) };
  copy[key] = withValue(copy[key], rest, value);
  return Array.isArray(copy) ? copy.filter((element) => element !== undefined) : copy;
}

/** A device with these JSON files, by key. */
export const deviceWith = (files: Readonly<Record<string, unknown>>) =>
  memoryFiles(
    Object.fromEntries(
      Object.entries(files).map(([key, value]) => [`${SAVE_FOLDER}/${key}.json`, JSON.stringify(value)]),
    ),
  );

/** Explores, and settles whatever turns up. */
export async function explore(api: GameAPI): Promise<readonly string[]> {
  const lines: string[] = [];
  let now = await api.runEncounter();
  for (let step = 0; step < 20; step++) {
    lines.push(...now.messages);
    if (now.pendingScene) now = await api.advanceScene();
    else if (now.state === 'event_pending') now = await api.resolveEventAuto();
    else if (now.state === 'negotiation_pending') now = await api.attackFromNegotiation();
    else if (now.state === 'combat_pending') now = await api.engageCombat();
    else if (now.state === 'in_combat') now = await api.skipCombat();
    else break;
  }
  return lines;
}

/** The file of a played game in `slot_1`, with a companion, a bench, a ship and a garrisoned battlefield. */
export async function playedSave(): Promise<Record<string, unknown>> {
  Rng.setSeed('a sound save');
  const { api, files } = await launch();
  await api.init();
  const sceneQueue = DataStore.read('saves/save_slot_start')?.sceneQueue;
  for (let round = 0; round < 6; round++) await explore(api);
  await api.saveToSlot('slot_1', 'Sound');

  const members = Object.values(COMPANIONS)
    .slice(1, 4)
    .map((template) => {
      DataStore.write(`instances/companions/${template.id}`, buildCompanionInstance(template, template.id));
      return { instanceId: template.id, templateId: template.id };
    });
  const played = DataStore.read('saves/save_slot_1');
  if (!played) throw new Error('The game was not saved.');
  const { save } = grantShip(ensureState(played, 'bf_chainworks'), 'driftrunner');
  DataStore.write('saves/save_slot_1', {
    ...TimeSystem.scheduleIn(save, 3, 'trap_ready', { uid: 'snare' }),
    party: [...save.party, ...members.slice(0, 1)],
    roster: members.slice(1),
    sceneQueue,
  });
  await api.loadFromSlot('slot_1');
  await api.bfDeploy('bf_chainworks', members[2]?.instanceId ?? '');
  await api.saveToSlot('slot_1', 'Sound');
  return fileOf(files, 'slot_1');
}
