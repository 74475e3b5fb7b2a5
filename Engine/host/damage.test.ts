import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { memoryFiles, type TextFiles } from '../../platform/files';
import { deviceWith, explore, playedSave, withValue } from './damage.fixture';
import { FALLEN, fileOf, launch } from './testHost';

const DAMAGED = '   ✗ Load failed: This save is damaged. Its file has been left as it is.';

let sound: Record<string, unknown>;
beforeAll(async () => {
  sound = await playedSave();
});
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const changed = (saveId: string, path: string, value: unknown) =>
  withValue({ ...sound, saveId }, path.split('.'), value);

const backupsOn = async (files: TextFiles) =>
  (await files.list('kestrune_saves')).filter((name) => name.includes('.damaged-'));

test.each([
  ['currentZone', 7],
  ['saveName', 7],
  ['saveId', 'arcade'],
  ['currency', -1],
  ['sceneQueue', 7],
  ['seenScenes', 7],
  ['roster', null],
  ['schedule', [null]],
  ['party.1.instanceId', undefined],
  ['battlefields.bf_chainworks.stockpile', undefined],
  ['_companions.player_main', null],
  ['_companions.player_main.level', 0],
  ['_companions.player_main.name', undefined],
  ['_companions.player_main.unlockedSkills', {}],
])('a save with %s set to %j is listed, refused and can be deleted', async (path, value) => {
  const damaged = changed('slot_2', path, value);
  const { api, files } = await launch(deviceWith({ slot_1: sound, slot_2: damaged }));
  const slots = await api.listSaveSlots();
  expect(slots.filter(({ isDamaged }) => isDamaged)).toMatchObject([
    { slotId: 'slot_2', zone: expect.any(String), saveName: expect.toBeOneOf(['Sound', null]) },
  ]);

  const { save, partyInstances } = await api.loadFromSlot('slot_1');
  expect(partyInstances).toHaveLength(2);
  const refused = await api.loadFromSlot('slot_2');
  expect(refused).toMatchObject({ messages: [DAMAGED], activeSlotId: 'slot_1', save, partyInstances });
  expect(await fileOf(files, 'slot_2')).toEqual(damaged);

  expect((await api.deleteSaveSlot('slot_2')).slots).toHaveLength(slots.length - 1);
  expect(await fileOf(files, 'slot_2')).toBeNull();
});

test.each([
  ['roster', undefined],
  ['_companions', undefined],
  ['_ships', undefined],
  ['roster.0.instanceId', 'nobody'],
  ['_companions.player_main.xp', -12],
  ['_companions.player_main.skills.running', 4],
  ['_companions.player_main.classId', 'retired_class'],
  ['_companions.player_main.gear.head', 'retired_hat'],
  ['inventory.0.itemId', 'retired_item'],
  ['sceneQueue.0.dialogueId', 'retired_scene'],
  ['currentZone', 'retired_zone'],
  ['fieldOfANewerVersion', [null]],
])('a save with %s set to %j still plays', async (path, value) => {
  const { api } = await launch(deviceWith({ slot_1: changed('slot_1', path, value) }));
  expect((await api.loadFromSlot('slot_1')).messages).toContain('   ✓ Loaded slot "slot_1"');
  await explore(api);
});

test('a damaged first slot does not pass for a new game, and is backed up before one replaces it', async () => {
  const { api, files } = await launch(deviceWith({ slot_start: changed('slot_start', 'roster', null) }));
  expect(await api.listSaveSlots()).toMatchObject([{ slotId: 'slot_start', isDamaged: true }]);
  expect(await api.loadFromSlot('slot_start')).toMatchObject({ messages: [DAMAGED], save: null });
  await api.init();
  expect(await backupsOn(files)).toHaveLength(1);
  expect((await api.listSaveSlots()).map(({ isDamaged }) => isDamaged)).toEqual([undefined]);
});

test('damaged memorials are skipped, and stay in the file', async () => {
  const memorials = [null, { name: 'Oren', playtime: 5, topSkills: 7 }];
  const { api, files } = await launch(deviceWith({ memorials, slot_3: FALLEN }));
  await api.loadFromSlot('slot_3');
  expect(await api.listMemorials()).toEqual([FALLEN.memorial, { name: 'Oren', playtime: 5 }]);
  expect(await fileOf(files, 'memorials')).toEqual([FALLEN.memorial, ...memorials]);
});

test.each([
  { how: 'fails', list: () => Promise.reject(new Error('The database is closed.')) },
  { how: 'never ends', list: () => new Promise<never>(() => {}) },
])('the game does not start when listing the saves $how', async ({ list }) => {
  vi.useFakeTimers();
  const outcome = launch({ ...memoryFiles(), list }).catch((error: unknown) => error);
  await vi.advanceTimersByTimeAsync(15_000);
  expect(await outcome).toMatchObject({ name: 'SavesUnreadableError' });
});

test('a file that could not be read is not replaced', async () => {
  const stored = {
    slot_start: { ...sound, saveId: 'slot_start' },
    arcade: { scores: { ventway: [{ score: 9 }] } },
  };
  const files = deviceWith(stored);
  const read = vi.spyOn(files, 'read').mockRejectedValue(new Error('The database is closed.'));
  const { api } = await launch(files);
  await api.submitArcadeScore('ventway', 1);
  read.mockRestore();

  expect((await api.loadFromSlot('slot_start')).messages).toEqual([
    '   ✗ Load failed: This save could not be read from the device. Restart the game to try again.',
  ]);
  await expect(api.init()).rejects.toThrow('not replaced');
  for (const [key, file] of Object.entries(stored)) expect(await fileOf(files, key)).toEqual(file);
  expect((await api.submitArcadeScore('ventway', 2)).ventway).toMatchObject([{ score: 9 }, { score: 2 }]);
});
