import { expect, test, vi } from 'vitest';
import { memoryHttp } from '../../platform/http';
import { DataStore } from '../datalayer';
import { newInstance } from '../leveltables';
import { loadMember } from '../services/members';
import { testSave } from '../services/testParty';
import { FALLEN, fileOf, launch } from './testHost';

/** A game whose server responds to every download with this save and to every merge with this record. */
async function launchWith({ save, arcade }: { save?: unknown; arcade?: unknown }) {
  const body = JSON.stringify({ token: 't', meta: { revision: 7, saveName: 'Far' }, save, arcade });
  const http = memoryHttp(() => ({ status: 200, body }));
  const game = await launch(undefined, { fetchImpl: http, baseUrl: 'http://game' });
  await game.api.netLogin('Ilse', 'secret');
  return game;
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
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The device is full.'));
  expect(await knownAfterUpload()).toEqual({});
  expect(await knownAfterUpload()).toEqual({ slot_start: 7 });
});

test('the memorial of a fallen run does not replace a game', async () => {
  const { api, files } = await launchWith({ save: FALLEN });
  expect(await api.cloudDownload('slot_3')).toMatchObject({ code: 'FALLEN' });
  expect(await fileOf(files, 'slot_3')).toBeNull();
});

test.each([{ scores: {} }, { scores: -1, sharks: {} }, { scores: { ventway: [null] }, sharks: {} }])(
  'the merge %j leaves the arcade record as it was',
  async (arcade) => {
    const { api, files } = await launchWith({ arcade });
    await api.submitArcadeScore('ventway', 10);
    const before = await fileOf(files, 'arcade');
    expect(await api.cloudSyncArcade()).toMatchObject({
      code: 'BAD_MERGE',
      message: 'The server returned an unusable merge.',
    });
    expect(await fileOf(files, 'arcade')).toEqual(before);
  },
);

test('a merge replaces the boards that it holds, and what it omits stays', async () => {
  const { api } = await launchWith({ arcade: { scores: { slagline: [{ score: 9 }] }, sharks: {} } });
  await api.submitArcadeScore('ventway', 10);
  await api.submitArcadeScore('slagline', 5);
  await api.submitArcadeStat('ventway', 'height', 3);
  expect(await api.cloudSyncArcade()).toMatchObject({ ok: true });
  expect(await api.listArcadeScores()).toMatchObject({ ventway: [{ score: 10 }], slagline: [{ score: 9 }] });
  expect(await api.getArcadeStats('ventway')).toEqual({ height: 3 });
});
