import { expect, test } from 'vitest';
import { memoryFiles, type TextFiles } from '../../platform/files';
import { DataStore } from '../datalayer';
import { Rng } from '../rng';
import type { GameAPI } from './api';
import { FALLEN, launch } from './testHost';

/** A sequence of actions that touches every file. Seen tutorials mark how far a game got. */
const EVENING: readonly ((api: GameAPI) => Promise<unknown>)[] = [
  (api) => api.init(),
  (api) => api.markTutorialSeen('a'),
  (api) => api.submitArcadeScore('ventway', 10),
  (api) => api.saveToSlot('slot_2', 'Deep'),
  (api) => api.markTutorialSeen('b'),
  (api) => api.getSharksState(),
  (api) => api.loadFromSlot('slot_start'),
  (api) => api.renameSaveSlot('slot_2', 'Deeper'),
  (api) => api.markTutorialSeen('c'),
  (api) => api.submitArcadeScore('ventway', 20),
  (api) => {
    DataStore.write('saves/save_slot_3', FALLEN);
    return api.loadFromSlot('slot_3');
  },
  (api) => api.loadFromSlot('slot_2'),
  (api) => api.init(),
  (api) => api.deleteSaveSlot('slot_2'),
];

/**
 * Plays that many actions on a device that dies at file change number `life`, and counts those that
 * completed.
 */
async function playEvening(steps: number, life = Number.POSITIVE_INFINITY) {
  const kept = memoryFiles();
  let changes = 0;
  let die = () => {};
  const death = new Promise<void>((resolve) => {
    die = resolve;
  });
  const mortal =
    <Args extends readonly unknown[]>(change: (...args: Args) => Promise<void>) =>
    (...args: Args): Promise<void> => {
      if (changes++ < life) return change(...args);
      die();
      return new Promise(() => {});
    };
  const files: TextFiles = { ...kept, write: mortal(kept.write), delete: mortal(kept.delete) };
  Rng.setSeed('evening');
  const { api } = await launch(files);
  let answered = 0;
  const play = async () => {
    for (const step of EVENING.slice(0, steps)) {
      await step(api);
      answered++;
    }
  };
  await Promise.race([play(), death]);
  return { files: kept, answered, changes };
}

/** The state after a relaunch, found by loading every slot. */
async function reopen(files: TextFiles): Promise<Record<string, string>> {
  const { api } = await launch(files);
  const found: Record<string, string> = {};
  for (const { slotId, saveName } of await api.listSaveSlots()) {
    const { save, partyInstances, messages } = await api.loadFromSlot(slotId);
    expect(messages).toContain(`   ✓ Loaded slot "${slotId}"`);
    const isThere = (await api.listSaveSlots()).some((slot) => slot.slotId === slotId);
    if (isThere) found[slotId] = [saveName, save?.seenTutorials, partyInstances[0]?.classId].join();
  }
  found.memorials = (await api.listMemorials()).map(({ name }) => name).join();
  found.scores = (await api.listArcadeScores()).ventway?.map(({ score }) => score).join() ?? '';
  return found;
}

test('whenever the app is killed, every file is as before the last call or as after it', async () => {
  const states: Record<string, string>[] = [];
  for (let steps = 0; steps <= EVENING.length; steps++) {
    states.push(await reopen((await playEvening(steps)).files));
  }
  expect(states[10]).toEqual({
    slot_start: ',a,c,illusionist',
    slot_2: 'Deeper,a,b,illusionist',
    memorials: '',
    scores: '20,10',
  });
  expect(states.at(-1)).toMatchObject({ memorials: 'Ilse', slot_start: ',,illusionist' });

  const { changes } = await playEvening(EVENING.length);
  for (let life = 0; life < changes; life++) {
    const { files, answered } = await playEvening(EVENING.length, life);
    const found = await reopen(files);
    const [before = {}, after = {}] = states.slice(answered);
    for (const name of new Set([before, after, found].flatMap(Object.keys))) {
      expect([before[name], after[name]], `${name} after change ${life}`).toContain(found[name]);
    }
  }
});
