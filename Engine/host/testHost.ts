import { memoryFiles, type TextFiles } from '../../platform/files';
import { DataStore } from '../datalayer';
import { testSave } from '../services/testParty';
import type { Memorial, Save } from '../types';
import type { GameAPI } from './api';
import { DeviceSaveStore, SAVE_FOLDER } from './deviceSaveStore';
import { gameApi } from './gameApi';
import { GameHost } from './gameHost';
import type { NetOptions } from './net';

/** Launches the game for a test on a device with these files, clearing all earlier state. */
export async function launch(files: TextFiles = memoryFiles(), options: NetOptions = { fetchImpl: null }) {
  for (const key of [...DataStore.list('saves/'), ...DataStore.list('instances/')]) DataStore.remove(key);
  const host = new GameHost(new DeviceSaveStore(files), options);
  host.initEngine();
  await host.loadSaves();
  return { host, api: gameApi(host), files };
}

/** Begins a game with 5,000 copper at Obbo's, who sells goods and arcade cards. */
export async function goShopping(api: GameAPI): Promise<void> {
  await api.init();
  const save = DataStore.read('saves/save_slot_start');
  DataStore.write('saves/save_slot_start', { ...save, currentZone: 'obbos_sundry', currency: 5000 });
  await api.loadFromSlot('slot_start');
}

/** What a save file holds, by its key. */
export async function fileOf(files: TextFiles, key: string) {
  const text = await files.read(`${SAVE_FOLDER}/${key}.json`);
  return text === null ? null : JSON.parse(text);
}

/** Files that log which of them were changed. */
export function watchedFiles(files = memoryFiles()): TextFiles & { readonly changes: string[] } {
  const changes: string[] = [];
  const note = (what: string, path: string) =>
    changes.push(`${what} ${path.slice(SAVE_FOLDER.length + 1).replace('.json', '')}`);
  return {
    ...files,
    changes,
    write(path, text) {
      note('write', path);
      return files.write(path, text);
    },
    delete(path) {
      note('delete', path);
      return files.delete(path);
    },
  };
}

const memorial: Memorial = {
  name: 'Ilse',
  classId: 'armsman',
  level: 9,
  mode: 'hardcore',
  solo: false,
  chosenOne: false,
  ironman: false,
  turtle: false,
  zone: 'colonial_sewers',
  worldTick: 900,
  playtime: 3600,
  timestamp: '2040-01-01T00:00:00.000Z',
  cause: 'a rat',
  companionsLost: [],
  topSkills: [],
  slotId: 'slot_3',
};
/** A hardcore run that has ended, in the slot `slot_3`. */
export const FALLEN: Save = testSave({ saveId: 'slot_3', mode: 'hardcore', gameOver: true, memorial });
