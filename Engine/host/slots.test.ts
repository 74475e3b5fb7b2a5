import { expect, test, vi } from 'vitest';
import { memoryHttp } from '../../platform/http';
import { DataStore } from '../datalayer';
import { changeMember, loadMember } from '../services/members';
import { SaveManager } from '../services/saves';
import { putMember } from '../services/testParty';
import { deviceWith } from './damage.fixture';
import { fileOf, launch } from './testHost';

const levelHeroTo = (level: number) => changeMember('player_main', (hero) => ({ ...hero, level }));

test('a game is saved, named, loaded and deleted by its slot', async () => {
  const { api, files } = await launch();
  await api.init();
  levelHeroTo(7);
  const saved = await api.saveToSlot('slot_2', 'x'.repeat(50));
  expect(saved.messages).toContain('   ✓ Saved to slot "slot_2"');
  expect(saved.slots[0]).toMatchObject({
    slotId: 'slot_2',
    saveName: 'x'.repeat(50),
    playerName: 'Viza Dedade',
    playerLevel: 7,
    isActive: true,
  });
  expect(await api.deleteSaveSlot('slot_2')).toEqual({ error: 'Cannot delete the active save slot.' });

  const loaded = await api.loadFromSlot('slot_start');
  expect(loaded.activeSlotId).toBe('slot_start');
  expect(loaded.partyInstances[0]?.level).toBe(1);

  // Renaming another slot leaves its timestamp and position alone; the active slot is stored again.
  const before = await fileOf(files, 'slot_2');
  await api.renameSaveSlot('slot_2', `  ${'y'.repeat(45)} `);
  expect(await fileOf(files, 'slot_2')).toEqual({ ...before, saveName: 'y'.repeat(40) });
  const renamed = await api.renameSaveSlot('slot_start', ' Here ');
  expect(renamed.slots[0]).toMatchObject({ slotId: 'slot_start', saveName: 'Here' });
  expect((await fileOf(files, 'slot_start')).saveName).toBe('Here');
  expect((await api.renameSaveSlot('slot_9', 'Z')).error).toBe('No such save slot.');

  expect((await api.deleteSaveSlot('slot_2')).slots).toHaveLength(1);
  expect(await files.list('kestrune_saves')).toEqual(['slot_start.json']);
  const missing = await api.loadFromSlot('slot_2');
  expect(missing.messages.join()).toContain('✗ Load failed');
  expect(missing.activeSlotId).toBe('slot_start');
});

test('a slot that does not load leaves the members of the running game alone', async () => {
  const { api } = await launch();
  await api.init();
  await api.saveToSlot('slot_2');
  levelHeroTo(7);
  const stored = DataStore.read('saves/save_slot_start');
  DataStore.write('saves/save_slot_start', { ...stored, currency: -1 });
  const refused = await api.loadFromSlot('slot_start');
  expect(refused.messages.join()).toContain('✗ Load failed');
  expect(refused.partyInstances[0]?.level).toBe(7);
});

test('a hardcore run cannot be copied to another slot', async () => {
  const { api } = await launch();
  await api.init({ mode: 'hardcore' });
  const refused = await api.saveToSlot('slot_start');
  expect(refused.error).toBe('Hardcore runs cannot be saved to other slots.');
  expect(refused.slots).toHaveLength(1);
  expect(refused.state).toBe('home');
});

test('leaving a game for another slot loses nothing, and loading its own slot restores what was stored', async () => {
  const { api, host } = await launch();
  await api.init();
  await api.saveToSlot('slot_2');
  levelHeroTo(7);
  // Stores the game without writing its file.
  await api.setAutoConsume('eat', true);
  levelHeroTo(8);
  const stored = await api.loadFromSlot('slot_2');
  expect(stored).toMatchObject({ autoEat: true, partyInstances: [{ level: 7 }] });

  levelHeroTo(9);
  await api.loadFromSlot('slot_start');
  expect(await api.loadFromSlot('slot_2')).toMatchObject({ partyInstances: [{ level: 9 }] });

  await api.markTutorialSeen('bag');
  levelHeroTo(10);
  await api.back();
  vi.spyOn(host.game, 'getCurrentState').mockReturnValueOnce('in_combat');
  await api.loadFromSlot('slot_start');
  expect(await api.loadFromSlot('slot_2')).toMatchObject({ partyInstances: [{ level: 10 }] });
});

test('a run is not fought in the mode of another', async () => {
  const { api, files } = await launch();
  await api.init();
  await api.saveToSlot('slot_2');
  await api.init({ mode: 'hardcore' });
  await api.loadFromSlot('slot_2');
  await api.setCombatMode('auto');
  expect((await api.loadFromSlot('slot_start')).combatMode).toBe('full_manual');

  // Older versions saved a run's mode only once the player had changed it.
  const { combatMode: _, ...older } = await fileOf(files, 'slot_start');
  const { api: later } = await launch(
    deviceWith({ slot_start: older, slot_2: await fileOf(files, 'slot_2') }),
  );
  expect((await later.loadFromSlot('slot_2')).combatMode).toBe('auto');
  expect((await later.loadFromSlot('slot_start')).combatMode).toBe('full_manual');
});

test('what was learned at the arcade stays when the encounter that waited starts over', async () => {
  const { api, host, files } = await launch();
  await api.init();
  const key = 'saves/save_slot_start';
  const save = DataStore.read(key);
  if (save) DataStore.write(key, { ...save, roster: [putMember('bob')] });
  await api.loadFromSlot('slot_start');
  vi.spyOn(host.game, 'getCurrentState').mockReturnValue('combat_pending');
  await api.setAutoConsume('eat', true);
  await api.arcadeGamingXp('bob', 40);
  const { flags, storyCounters, _companions } = await fileOf(files, 'slot_start');
  expect(flags.autoEat).toBeUndefined();
  expect(storyCounters.arcade_runs).toBe(1);
  expect(_companions.bob.skills.gaming).toEqual({ level: 1, xp: 40 });
});

test('news of a battlefield is told in its own run, and once', async () => {
  const { api } = await launch();
  await api.init();
  await api.saveToSlot('slot_2');
  const key = 'saves/save_slot_2';
  const save = DataStore.read(key);
  if (save) DataStore.write(key, { ...save, battlefieldNotices: ['The field is lost.'] });
  const news = '   The field is lost.';
  expect((await api.loadFromSlot('slot_start')).messages).not.toContain(news);
  expect((await api.loadFromSlot('slot_2')).messages).toContain(news);
  expect((await api.loadFromSlot('slot_2')).messages).not.toContain(news);
});

test.each(['', 'a/b', 'arcade'])('"%s" is not a valid slot id', async (slotId) => {
  const { api, files } = await launch();
  await api.init();
  await expect(api.saveToSlot(slotId)).rejects.toThrow();
  expect((await api.getCurrentView()).activeSlotId).toBe('slot_start');
  expect(await files.list('kestrune_saves')).toEqual(['slot_start.json']);
});

test.each(['arcade', 'memorials', 'net_session'])(
  'the file "%s" cannot be deleted as a slot',
  async (name) => {
    const { api, files } = await launch(deviceWith({ [name]: {} }));
    expect(await api.deleteSaveSlot(name)).toEqual({ error: 'No such save slot.' });
    expect(await fileOf(files, name)).toEqual({});
  },
);

test('a save that cannot be stored touches neither slot nor file', async () => {
  const { api, files } = await launch();
  await api.init();
  await api.saveToSlot('slot_2');
  await api.loadFromSlot('slot_start');
  const before = await fileOf(files, 'slot_2');
  levelHeroTo(9);
  vi.spyOn(SaveManager, 'save').mockReturnValueOnce({ ok: false, errors: ['party is missing'] });
  const refused = await api.saveToSlot('slot_2');
  expect(refused.messages).toContain('   ✗ Save failed: party is missing');
  expect(refused.activeSlotId).toBe('slot_start');
  expect(await fileOf(files, 'slot_2')).toEqual(before);
});

test.each([
  { what: 'a new slot', slotId: 'slot_9' },
  { what: 'another slot', slotId: 'slot_2' },
  { what: 'the active slot', slotId: 'slot_start' },
])('when saving to $what fails, everything is as before', async ({ slotId }) => {
  const { api, files } = await launch();
  await api.init();
  await api.saveToSlot('slot_2', 'Other');
  await api.loadFromSlot('slot_start');
  await api.renameSaveSlot('slot_start', 'Mine');
  const before = await api.listSaveSlots();
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The device is full.'));
  await expect(api.saveToSlot(slotId, 'Copy')).rejects.toThrow('full');
  expect(await api.listSaveSlots()).toEqual(before);

  expect(await api.getCurrentView()).toMatchObject({ activeSlotId: 'slot_start', messages: [] });
  expect((await api.markTutorialSeen('bag')).messages).toEqual([]);
  expect(await fileOf(files, 'slot_start')).toMatchObject({ saveName: 'Mine', seenTutorials: ['bag'] });
  expect((await fileOf(files, 'slot_2')).seenTutorials).toEqual([]);
});

test('the seeded game in the first slot keeps its own hero', async () => {
  const first = await launch();
  await first.api.init({ chosenOne: true });
  levelHeroTo(30);
  await first.api.saveToSlot('slot_2');
  await first.api.loadFromSlot('slot_start');
  await first.api.loadFromSlot('slot_2');
  await first.api.deleteSaveSlot('slot_start');

  const { api } = await launch(first.files);
  expect(loadMember('player_main')?.level).toBe(30);
  const fresh = await api.loadFromSlot('slot_start');
  expect(fresh.partyInstances[0]).toMatchObject({ level: 1, classId: 'illusionist' });
});

test("loading gives that slot's members the skills added to their class since, and takes none", async () => {
  const { api, files } = await launch();
  await api.init();
  await api.saveToSlot('slot_2');
  await api.loadFromSlot('slot_start');
  const companions = DataStore.read('saves/companions_slot_2') ?? {};
  const [hero] = Object.values(companions);
  DataStore.write('saves/companions_slot_2', {
    player_main: {
      ...hero,
      classId: 'guardian',
      // Guardians learned swords until they became builders.
      skills: { botany: { level: 8, xp: 3 }, one_handed_swords: { level: 20, xp: 5 } },
    },
  });

  await api.loadFromSlot('slot_2');
  const { skills } = (await fileOf(files, 'slot_2'))._companions.player_main;
  expect(skills).toMatchObject({
    cultivation: { level: 8, xp: 3 },
    one_handed_swords: { level: 20, xp: 5 },
    construction: { level: 1, xp: 0 },
    gaming: { level: 1, xp: 0 },
  });
  expect(skills.botany).toBeUndefined();
});

test('an upload has the hero of its own slot, not of the running game', async () => {
  const sent: { _companions: Record<string, { level: number }> }[] = [];
  const http = memoryHttp((_url, { body = '{}' }) => {
    const { save } = JSON.parse(body);
    if (save) sent.push(save);
    return { status: 200, body: JSON.stringify({ token: 't', meta: { revision: 1 } }) };
  });
  const { api } = await launch(undefined, { fetchImpl: http, baseUrl: 'http://game' });
  await api.netLogin('Ilse', 'secret');
  await api.init();
  levelHeroTo(12);
  await api.saveToSlot('slot_2');
  await api.init();

  await api.cloudUpload('slot_2');
  await api.netSubmitSkills('slot_2');
  await api.cloudUpload();
  levelHeroTo(3);
  await api.cloudUpload('slot_start');
  expect(sent.map(({ _companions }) => _companions.player_main?.level)).toEqual([12, 12, 1, 3]);
  expect(await api.cloudUpload('slot_9')).toMatchObject({
    code: 'NO_SAVE',
    message: 'There is no save in that slot to upload.',
  });
});
