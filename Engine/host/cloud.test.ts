import { expect, test, vi } from 'vitest';
import { memoryHttp } from '../../platform/http';
import { DataStore } from '../datalayer';
import { newInstance } from '../leveltables';
import { changeMember, loadMember } from '../services/members';
import { testSave } from '../services/testParty';
import type { GameAPI } from './api';
import { FALLEN, fileOf, goShopping, launch } from './testHost';

/** A game whose server responds to every download with this save and to every merge with this record. */
async function launchWith({ save, arcade }: { save?: unknown; arcade?: unknown }) {
  const body = JSON.stringify({ token: 't', meta: { revision: 7, saveName: 'Far' }, save, arcade });
  const server = vi.fn(memoryHttp(() => ({ status: 200, body })));
  const game = await launch(undefined, { fetchImpl: server, baseUrl: 'http://game' });
  await game.api.netLogin('Ilse', 'secret');
  return { ...game, server };
}

test('a downloaded game goes into its slot with its own hero', async () => {
  const hero = { ...newInstance('player_main', 'armsman', { name: 'From afar' }), currentHp: -5 };
  const save = {
    ...testSave({ saveId: 'slot_2', party: [{ instanceId: 'player_main', templateId: 'hero' }] }),
    _companions: { player_main: hero },
  };
  const { api, files } = await launchWith({ save });
  await api.init();
  expect(await api.cloudDownload('slot_2')).toMatchObject({ ok: true, meta: { saveName: 'Far' } });
  expect(await fileOf(files, 'slot_2')).toEqual(save);
  expect(DataStore.read('saves/companions_slot_2')?.player_main?.currentHp).toBe(0);
  expect(loadMember('player_main')?.name).toBe('Viza Dedade');
  expect((await api.loadFromSlot('slot_2')).partyInstances[0]?.name).toBe('From afar');
});

test.each([
  { slot: 'slot_2', save: null },
  { slot: 'slot_2', save: testSave({ saveId: '' }) },
  { slot: 'slot_2', save: testSave({ saveId: '../x' }) },
  { slot: 'slot_2', save: testSave({ saveId: 'slot_1' }) },
  { slot: 'a/b', save: testSave({ saveId: 'slot_2' }) },
  { slot: 'slot_2', save: testSave({ saveId: 'arcade' }) },
  { slot: 'memorials', save: testSave({ saveId: 'slot_2' }) },
  { slot: 'slot_2', save: testSave({ saveId: 'slot_2', currency: -1 }) },
])('a copy in $slot with the save id $save.saveId is rejected', async ({ slot, save }) => {
  const { api, files } = await launchWith({ save });
  const before = await files.list('kestrune_saves');
  expect(await api.cloudDownload(slot)).toEqual({
    ok: false,
    code: 'CORRUPT',
    message: 'That cloud save could not be read.',
    offline: false,
  });
  expect(await files.list('kestrune_saves')).toEqual(before);
  expect((await api.listSaveSlots()).map(({ slotId }) => slotId)).toEqual(['slot_start']);
});

test('a state that only the cloud holds is not replaced by the older one on a full device', async () => {
  const { api, files } = await launchWith({});
  await api.init();
  const knownAfterUpload = async () => {
    expect(await api.cloudUpload()).toMatchObject({ ok: true });
    return (await fileOf(files, 'net_session')).cloudRevisions;
  };
  expect(await knownAfterUpload()).toEqual({ slot_start: 7 });
  await api.setAutoConsume('eat', true);
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The device is full.'));
  expect(await knownAfterUpload()).toEqual({});
});

test('a downloaded game is played, even if the one before it had cards that a full device could not take', async () => {
  const { api, files } = await launchWith({ save: testSave({ saveId: 'slot_start', saveName: 'Far' }) });
  await goShopping(api);
  const full = new Error('The device is full.');
  const write = vi.spyOn(files, 'write').mockRejectedValueOnce(full);
  await api.buyItem('sluice_hammerhead', 1, 'Obbo');
  write.mockRejectedValueOnce(full);
  await expect(api.cloudDownload('slot_start')).rejects.toThrow();
  expect(await api.cloudDownload('slot_start')).toMatchObject({ ok: true });
  await api.loadFromSlot('slot_start');
  expect(await fileOf(files, 'slot_start')).toMatchObject({ saveName: 'Far' });
  expect((await api.getSharksState()).collection.sluice_hammerhead).toBe(1);
});

test('a downloaded game is played, even if cards are being delivered while it arrives', async () => {
  const { api, files } = await launchWith({ save: testSave({ saveId: 'slot_start', saveName: 'Far' }) });
  await goShopping(api);
  let purchase: Promise<unknown> | undefined;
  const { write } = files;
  vi.spyOn(files, 'write').mockImplementation(async (path, text) => {
    // The copy is on the device, and about to be put into its slot.
    if (path.includes('net_session')) purchase ??= api.buyItem('sluice_hammerhead', 1, 'Obbo');
    await write(path, text);
  });
  expect(await api.cloudDownload('slot_start')).toMatchObject({ ok: true });
  await api.loadFromSlot('slot_start');
  await purchase;
  expect(await fileOf(files, 'slot_start')).toMatchObject({ saveName: 'Far' });
});

test.each([
  { what: 'an upload', path: '/cloud-saves/slot_start', send: (api: GameAPI) => api.cloudUpload() },
  { what: 'a submission', path: '/saves/progress', send: (api: GameAPI) => api.netSubmitSkills() },
])(
  '$what saves the running game first, as leaving does, and sends what was saved',
  async ({ path, send }) => {
    const { api, host, files, server } = await launchWith({});
    const sent = async () => {
      await send(api);
      const call = server.mock.calls.findLast(([url]) => url.endsWith(path));
      return JSON.parse(call?.[1]?.body ?? '').save;
    };
    await goShopping(api);
    await api.buyItem('zinc_ore', 5, 'Obbo');
    changeMember('player_main', (hero) => ({ ...hero, xp: 5 }));
    await api.back();
    vi.spyOn(host.game, 'getCurrentState').mockReturnValue('in_combat');
    changeMember('player_main', (hero) => ({ ...hero, xp: 7 }));
    const save = await sent();
    expect(save.inventory).toContainEqual({ itemId: 'zinc_ore', qty: 5 });
    expect(save.currency).toBeLessThan(5000);
    expect(save._companions.player_main.xp).toBe(5);
    expect(await fileOf(files, 'slot_start')).toEqual(save);

    // Stores the game in memory during the fight.
    await api.setAutoConsume('eat', true);
    expect((await sent()).flags.autoEat).toBeUndefined();
  },
);

test('the memorial of a fallen run does not replace a game', async () => {
  const { api, files } = await launchWith({ save: FALLEN });
  expect(await api.cloudDownload('slot_3')).toMatchObject({ code: 'FALLEN' });
  expect(await fileOf(files, 'slot_3')).toBeNull();
});

test.each(['slot_start', 'net_session'])(
  'a hero stays fallen whose own copy was being downloaded, even if %s was already being written',
  async (name) => {
    const save = testSave({ saveId: 'slot_start', mode: 'hardcore' });
    const { api, host, files } = await launchWith({ save });
    await api.init({ mode: 'hardcore' });
    const ended = { ...save, gameOver: true, memorial: FALLEN.memorial };
    let end: Promise<unknown> | undefined;
    const { write } = files;
    vi.spyOn(files, 'write').mockImplementation(async (path, text) => {
      if (!end && path.includes(name)) {
        vi.spyOn(host.game, 'getSave').mockReturnValue(ended);
        end = api.back();
      }
      await write(path, text);
    });
    expect(await api.cloudDownload('slot_start')).toMatchObject({ code: 'SLOT_CHANGED' });
    await end;
    expect(await api.listSaveSlots()).toEqual([]);
    expect(await fileOf(files, 'slot_start')).toBeNull();
  },
);

test.each([
  { scores: {} },
  { scores: -1, sharks: {} },
  { scores: { ventway: [null] }, sharks: {} },
  { scores: {}, sharks: { collection: { titan: -1 } } },
])('the merge %j leaves the arcade record as it was', async (arcade) => {
  const { api, files } = await launchWith({ arcade });
  await api.submitArcadeScore('ventway', 10);
  const before = await fileOf(files, 'arcade');
  expect(await api.cloudSyncArcade()).toMatchObject({
    code: 'BAD_MERGE',
    message: 'The server returned an unusable merge.',
  });
  expect(await fileOf(files, 'arcade')).toEqual(before);
});

test('a merge adds to what the device holds, and takes nothing away', async () => {
  const { api } = await launchWith({
    arcade: {
      scores: { slagline: [{ score: 9 }, { score: 5 }], ventway: [] },
      sharks: { collection: { tidenip: 1, titan: 1 }, deck: [], starterGranted: false },
      stats: { ventway: { height: 1, depth: 2 } },
    },
  });
  const { deck, collection } = await api.getSharksState();
  await api.submitArcadeScore('ventway', 10);
  await api.submitArcadeScore('slagline', 5);
  await api.submitArcadeStat('ventway', 'height', 3);
  expect(await api.cloudSyncArcade()).toMatchObject({ ok: true });
  expect(await api.listArcadeScores()).toMatchObject({
    ventway: [{ score: 10 }],
    slagline: [{ score: 9 }, { score: 5 }],
  });
  expect(await api.getArcadeStats('ventway')).toEqual({ height: 3, depth: 2 });
  expect(await api.getSharksState()).toEqual({
    deck,
    collection: { ...collection, titan: 1 },
    starterGranted: true,
  });
});

test('a merge doubles neither the boards of renamed games nor the starters', async () => {
  const sharks = await (await launch()).api.getSharksState();
  const { api } = await launchWith({
    // Uploaded by an older version, and by a device that had not opened the card game.
    arcade: {
      scores: { snake: [{ score: 7 }, { score: 9 }] },
      sharks: { ...sharks, deck: [], starterGranted: false },
    },
  });
  await api.submitArcadeScore('space_snakes', 5);
  for (let syncs = 0; syncs < 2; syncs++) await api.cloudSyncArcade();
  expect(await api.listArcadeScores()).toMatchObject({
    space_snakes: [{ score: 9 }, { score: 7 }, { score: 5 }],
  });
  expect(await api.getSharksState()).toEqual(sharks);
});

test('a record that cannot be read is not replaced by a merge', async () => {
  const { api, files } = await launchWith({ arcade: { scores: {}, sharks: {} } });
  await api.submitArcadeScore('ventway', 10);
  vi.spyOn(files, 'read').mockRejectedValueOnce(new Error('The database is closed.'));
  expect(await api.cloudSyncArcade()).toMatchObject({ code: 'UNREAD' });
  expect(await api.listArcadeScores()).toMatchObject({ ventway: [{ score: 10 }] });
});
