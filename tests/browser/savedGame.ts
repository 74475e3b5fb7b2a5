import type { Page } from 'playwright-core';
import { DataStore } from '../../Engine/datalayer';
import { SAVE_FOLDER } from '../../Engine/host/deviceSaveStore';
import { forgetSlot } from '../../Engine/host/gameHost';
import { launch } from '../../Engine/host/testHost';
import type { CompanionInstance, Save } from '../../Engine/types';
import { memoryFiles } from '../../platform/files';

export interface SavedGame {
  readonly save: Partial<Save>;
  /** The hero's companions, in the party or the guildhall. */
  readonly members?: readonly CompanionInstance[];
}

/** The files of a device on which this game was played and left. */
export async function savedGame({ save, members = [] }: SavedGame): Promise<Record<string, string>> {
  const files = memoryFiles();
  const { api } = await launch(files);
  await api.init({});
  await api.saveToSlot('slot_1', 'Journey');
  for (const member of members) DataStore.write(`instances/companions/${member.instanceId}`, member);
  const key = 'saves/save_slot_1';
  const started = DataStore.read(key);
  // Otherwise loading would bring back the hero as he was saved.
  forgetSlot('slot_1');
  DataStore.write(key, { ...started, sceneQueue: [], ...save });
  await api.loadFromSlot('slot_1');
  await api.saveToSlot('slot_1', 'Journey');

  const names = await files.list(SAVE_FOLDER);
  const texts = names.map(async (name) => {
    const path = `${SAVE_FOLDER}/${name}`;
    return [path, (await files.read(path)) ?? ''] as const;
  });
  return Object.fromEntries(await Promise.all(texts));
}

/** Writes the files to the device. A game that is already open finds them after a reload. */
export async function putFiles(page: Page, files: Readonly<Record<string, string>>): Promise<void> {
  await page.evaluate(
    (texts) =>
      new Promise<void>((resolve, reject) => {
        const opening = indexedDB.open('kestrune');
        opening.onupgradeneeded = () => opening.result.createObjectStore('files');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const writing = opening.result.transaction('files', 'readwrite');
          for (const [path, text] of Object.entries(texts)) writing.objectStore('files').put(text, path);
          writing.oncomplete = () => {
            opening.result.close();
            resolve();
          };
        };
      }),
    files,
  );
}
