import { expect, test, vi } from 'vitest';
import { memoryFiles } from '../../platform/files';
import { DataStore } from '../datalayer';
import { putMember, testSave } from '../services/testParty';
import type { Save } from '../types';
import { DeviceSaveStore } from './deviceSaveStore';
import { fileOf, launch } from './testHost';

const folder = (texts: Readonly<Record<string, string>>) =>
  memoryFiles(
    Object.fromEntries(Object.entries(texts).map(([name, text]) => [`kestrune_saves/${name}`, text])),
  );

const EMPTY_FIELD = { tiles: {}, stockpile: {}, buildQueue: [], discovered: [], log: [] };

test('a loaded game has every member and ship that it references', async () => {
  const { host, files } = await launch();
  const member = (instanceId: string) => ({ instanceId, templateId: instanceId });
  const save: Save = testSave({
    saveId: 'slot_7',
    party: [member('a'), member('gone')],
    roster: [member('b')],
    ships: [{ instanceId: 'ship_1', defId: 'd' }],
  });
  DataStore.write('saves/save_slot_7', {
    ...save,
    battlefields: { ford: { ...EMPTY_FIELD, units: { b: {}, c: {} }, shipUnits: { ship_2: {} } } },
  });
  for (const id of ['a', 'b', 'c', 'stranger']) {
    putMember(id, { currentHp: -12, rezCost: -1, level: 3 });
  }
  for (const id of ['ship_1', 'ship_2'])
    DataStore.write(`instances/ships/${id}`, { instanceId: id, defId: 'd', currentHullHp: -5 });
  await host.saves.writeSaveToDisk('slot_7');

  const file = await fileOf(files, 'slot_7');
  expect([Object.keys(file._companions), Object.keys(file._ships)]).toEqual([
    ['a', 'b', 'c'],
    ['ship_1', 'ship_2'],
  ]);
  await launch(files);
  expect(DataStore.read('saves/save_slot_7')).not.toHaveProperty('_companions');
  expect(DataStore.read('instances/companions/a')).toMatchObject({ currentHp: 0, rezCost: 0, level: 3 });
  expect(DataStore.read('instances/ships/ship_2')).toMatchObject({ currentHullHp: -5 });
});

test('saves load whatever other files are in the folder', async () => {
  const consoleError = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = (saveId: string, more: object = {}) => JSON.stringify({ ...testSave({ saveId }), ...more });
  const { api, files } = await launch(
    folder({
      'a.json': `\uFEFF${game('slot_1')}`,
      'b.json': game('slot_2', { _companions: 'none' }),
      'arcade.json': '{"scores":{}}',
      'memorials.json': '{"no":"list"}',
      'slot_3.json': '{"saveId":"slot_3","par',
      'slot_4.json.bak': game('slot_4'),
    }),
  );
  const slots = (await api.listSaveSlots()).map(({ slotId }) => slotId);
  expect(slots.toSorted()).toEqual(['slot_1', 'slot_2', 'slot_start']);
  expect(DataStore.exists('saves/companions_slot_2')).toBe(false);
  expect(await api.listMemorials()).toEqual([]);
  expect(consoleError).not.toHaveBeenCalled();

  // The damaged save may still be recoverable by hand.
  await api.init();
  await api.saveToSlot('slot_3');
  const names = await files.list('kestrune_saves');
  const kept = names.find((name) => name.startsWith('slot_3.json.')) ?? '';
  expect(await files.read(`kestrune_saves/${kept}`)).toBe('{"saveId":"slot_3","par');
  expect((await fileOf(files, 'slot_3')).saveId).toBe('slot_3');
  consoleError.mockRestore();
});

test('writes, changes and deletes of one file run in call order', async () => {
  const files = memoryFiles();
  const write = files.write;
  vi.spyOn(files, 'write').mockImplementationOnce(async (path, text) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    await write(path, text);
  });
  const store = new DeviceSaveStore(files);
  const value = { turn: 1 };
  const first = store.write('a', value);
  value.turn = 2;
  const named = (file: unknown) => ({ ...Object(file), name: 'A' });
  await Promise.all([
    first,
    store.delete('a'),
    store.change('a', named),
    store.write('a', value),
    store.change('a', named),
  ]);
  expect(await files.read('kestrune_saves/a.json')).toBe('{\n  "turn": 2,\n  "name": "A"\n}');
});

test.each(['', 'a/b', '..\\b'])('the key "%s" is not a valid file name', async (key) => {
  const store = new DeviceSaveStore(memoryFiles({ [`kestrune_saves/${key}.json`]: '1' }));
  expect(await store.read(key)).toBeNull();
  await expect(store.write(key, 1)).rejects.toThrow();
  await store.delete(key);
});
