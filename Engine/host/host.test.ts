import { expect, test, vi } from 'vitest';
import { memoryFiles } from '../../platform/files';
import { DataStore } from '../datalayer';
import { Rng } from '../rng';
import { changeMember } from '../services/members';
import type { ApiResponse, GameAPI } from './api';
import { FALLEN, fileOf, goShopping, launch, watchedFiles } from './testHost';

test('before any game the API has 134 calls, empty panels and no playable state', async () => {
  const { api, files } = await launch();
  expect(Object.keys(api)).toHaveLength(134);

  const view = await api.getCurrentView();
  expect(view).toEqual({
    messages: [],
    state: null,
    save: null,
    partyInstances: [],
    zoneData: null,
    travelZones: [],
    travelPlanets: [],
    storyDirective: null,
    autoEat: false,
    autoDrink: false,
    combatMode: 'auto',
    manualCombat: null,
    pendingScene: null,
    negotiation: null,
    pendingEvent: null,
    pendingFork: null,
    pendingSpaceBattle: null,
    activeSlotId: 'slot_start',
  });
  expect(await api.markTutorialSeen('bag')).toEqual({ ...view, combatEvents: [], achievementsUnlocked: [] });
  expect(await api.getShopData()).toEqual({
    zoneName: '',
    sellMultiplier: 0.25,
    shopkeepers: {},
    sellList: [],
  });
  expect(await api.getCraftingData()).toEqual({ crafters: [], recipes: [], maxSkillLevel: 99 });
  expect(await api.getCampData()).toEqual({ cumTicks: 0, tier: 0, wood: [], performers: [] });
  expect((await api.getBattlefieldData()).battlefields).toEqual([]);
  expect(await api.getFleetData()).toEqual({ ships: [], crew: [] });

  // A failed load starts no game either.
  await api.loadFromSlot('slot_9');
  expect(await api.getCampData()).toMatchObject({ cumTicks: 0, wood: [] });
  expect(await api.getCurrentView()).toMatchObject({ save: null, activeSlotId: 'slot_start' });
  expect(await files.list('kestrune_saves')).toEqual([]);
});

test('actions need a running game', async () => {
  const { api } = await launch();
  // Actions reject; calls that are computed synchronously throw.
  await expect(api.runEncounter()).rejects.toThrow('No game is running.');
  await expect(api.saveToSlot('slot_1')).rejects.toThrow('No game is running.');
  expect(() => api.getRosterData()).toThrow('No game is running.');
});

test('a new game takes the first slot and leaves the others alone', async () => {
  const files = watchedFiles();
  const { api } = await launch(files);
  const begun = await api.init({ turtle: true });
  expect(begun.messages[0]).toBe('\nWelcome to Kestrune');
  expect(begun).toMatchObject({ state: 'home', combatMode: 'full_manual', activeSlotId: 'slot_start' });
  expect(begun.save).toMatchObject({ turtle: true, solo: false, mode: 'normal' });

  await api.saveToSlot('slot_2');
  files.changes.length = 0;
  const again = await api.init();
  expect(again.save?.turtle).toBe(false);
  expect(files.changes).toEqual(['delete slot_start', 'write slot_start']);
  expect((await api.listSaveSlots()).map(({ slotId }) => slotId).toSorted()).toEqual([
    'slot_2',
    'slot_start',
  ]);
});

test('the save file is written when the game auto-saves', async () => {
  const files = watchedFiles();
  const { api, host } = await launch(files);
  await api.init();
  const changesOf = async (play: (api: GameAPI) => Promise<unknown>) => {
    files.changes.length = 0;
    await play(api);
    return files.changes;
  };
  expect(await changesOf(() => api.setCombatMode('auto'))).toEqual([]);
  expect(await changesOf(() => api.getCurrentView())).toEqual([]);
  expect(await changesOf(() => api.markTutorialSeen('bag'))).toEqual(['write slot_start']);
  vi.spyOn(host.game, 'flush').mockReturnValueOnce(['   ✓ Auto-saved.', '   ✓ Auto-saved.']);
  expect(await changesOf(() => api.back())).toEqual(['write slot_start']);
  vi.spyOn(host.game, 'sweepAchievements').mockReturnValueOnce(['first_steps']);
  expect(await changesOf(() => api.back())).toEqual(['write slot_start']);
});

test('leaving the app saves the changes since the last auto-save, and an encounter as if it had not begun', async () => {
  const { api, host, files } = await launch();
  await api.init();
  await api.setAutoConsume('eat', true);
  changeMember('player_main', (hero) => ({ ...hero, xp: 5 }));
  await api.back();
  vi.spyOn(host.game, 'getCurrentState').mockReturnValue('in_combat');
  await api.setAutoConsume('drink', true);
  changeMember('player_main', (hero) => ({ ...hero, xp: 7 }));
  await host.saveBeforeLeaving();
  const { flags, _companions } = await fileOf(files, 'slot_start');
  expect([flags.autoEat, flags.autoDrink, _companions.player_main.xp]).toEqual([true, undefined, 5]);

  // Saves the game in mid-fight, which cannot be taken back.
  await api.markTutorialSeen('fight');
  changeMember('player_main', (hero) => ({ ...hero, xp: 8 }));
  await host.saveBeforeLeaving();
  const later = await fileOf(files, 'slot_start');
  expect([later.flags.autoDrink, later._companions.player_main.xp]).toEqual([true, 8]);
});

test('leaving writes nothing unless the game or a member has changed', async () => {
  const files = watchedFiles();
  const { api, host } = await launch(files);
  await api.init();
  await api.loadFromSlot('slot_start');
  files.changes.length = 0;
  await host.saveBeforeLeaving();
  expect(files.changes).toEqual([]);

  changeMember('player_main', (hero) => ({ ...hero, xp: 5 }));
  // A window that is hidden has lost the focus just before.
  void host.saveBeforeLeaving();
  await host.saveBeforeLeaving();
  expect((await fileOf(files, 'slot_start'))._companions.player_main.xp).toBe(5);
  await host.saveBeforeLeaving();
  expect(files.changes).toEqual(['write slot_start']);
});

test('a write that fails rejects the call, and the next one catches up', async () => {
  const files = memoryFiles();
  const { api, host } = await launch(files);
  await api.init();
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The device is full.'));
  await expect(api.markTutorialSeen('bag')).rejects.toThrow('The device is full.');
  vi.spyOn(host.game, 'flush').mockReturnValueOnce(['A silver ring.', '   ✓ Auto-saved.']);
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The device is full.'));
  await expect(api.back()).rejects.toThrow('The device is full.');
  expect([(await api.getCurrentView()).messages, (await api.back()).messages]).toEqual([
    ['A silver ring.'],
    [],
  ]);
  await api.markTutorialSeen('map');
  expect((await fileOf(files, 'slot_start')).seenTutorials).toEqual(['bag', 'map']);
});

/** Plays a hardcore run to its end. */
async function playUntilFallen(api: GameAPI): Promise<ApiResponse> {
  Rng.setSeed('a short life');
  let now = await api.init({ mode: 'hardcore' });
  await api.setCombatMode('auto');
  for (let tries = 0; now.state !== 'game_over' && tries < 200; tries++) {
    changeMember('player_main', (hero) => ({ ...hero, currentHp: 1 }));
    now = await api.runEncounter();
    if (now.state === 'event_pending') now = await api.resolveEventAuto();
    if (now.state === 'combat_pending') await api.engageCombat();
    if (now.state === 'combat_pending') now = await api.skipCombat();
  }
  return now;
}

test('a fallen hardcore run leaves a memorial and gives up its slot, once', async () => {
  const { api, files, host } = await launch();
  const markDead = vi.spyOn(host.net, 'markSaveDead');
  const now = await playUntilFallen(api);
  const memorial = now.save?.memorial;
  expect(now).toMatchObject({ state: 'game_over', save: { gameOver: true } });
  expect(memorial?.name).toBe('Viza Dedade');

  await Promise.all([api.back(), api.back()]);
  await api.markTutorialSeen('grief');
  expect(await api.listMemorials()).toEqual([memorial]);
  expect(await files.list('kestrune_saves')).toEqual(['memorials.json']);
  expect(await api.listSaveSlots()).toEqual([]);
  expect(markDead).toHaveBeenCalledExactlyOnceWith('slot_start', expect.objectContaining({ memorial }));
});

test('a fallen run stays fallen when the app is killed before its slot is deleted', async () => {
  const { api, files } = await launch();
  const remove = vi.spyOn(files, 'delete').mockResolvedValue();
  await playUntilFallen(api);
  remove.mockRestore();
  // Another run has ended since.
  const memorials = [FALLEN.memorial, ...(await fileOf(files, 'memorials'))];
  await files.write('kestrune_saves/memorials.json', JSON.stringify(memorials));

  const { api: later } = await launch(files);
  expect((await later.loadFromSlot('slot_start')).state).toBe('game_over');
  expect(await later.listMemorials()).toEqual(memorials);
  expect(await files.list('kestrune_saves')).toEqual(['memorials.json']);
});

test('a run whose end was saved has its memorial, even if a new game takes its slot after a kill', async () => {
  const { api, files } = await launch();
  await api.init();
  const save = { ...(await fileOf(files, 'slot_start')), gameOver: true, memorial: FALLEN.memorial };
  await files.write('kestrune_saves/slot_start.json', JSON.stringify(save));

  const { api: later } = await launch(files);
  await later.init();
  expect(await later.listMemorials()).toEqual([FALLEN.memorial]);
});

test('on a full device the memorial takes the place of the run', async () => {
  const files = memoryFiles();
  const { write } = files;
  const consoleError = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(files, 'write').mockImplementation(async (path, text) => {
    const isFull = (await files.list('kestrune_saves')).includes('slot_3.json');
    if (isFull) throw new Error('The device is full.');
    await write(path, text);
  });
  const { api } = await launch(files);
  DataStore.write('saves/save_slot_3', FALLEN);
  await api.loadFromSlot('slot_3');
  expect(await api.listMemorials()).toEqual([FALLEN.memorial]);
  consoleError.mockRestore();
});

test('a bought card stays in the save until it is in the arcade record, and gets there once', async () => {
  const { api, host, files } = await launch();
  await goShopping(api);
  const buy = (itemId: string) => api.buyItem(itemId, 1, 'Obbo');
  const cards = async () => (await fileOf(files, 'arcade')).sharks.collection;
  await Promise.all([buy('rootjaw'), buy('rootjaw')]);
  expect(await cards()).toEqual({ rootjaw: 2 });
  // Otherwise a kill would give the coin back.
  expect(await fileOf(files, 'slot_start')).toMatchObject({ currency: host.game.getSave()?.currency });

  const consoleError = vi.spyOn(console, 'error').mockImplementation(() => {});
  const write = vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The device is full.'));
  expect((await buy('rootjaw')).messages.at(-1)).toContain('Your next purchase delivers them.');
  consoleError.mockRestore();

  // The slot is saved, and left, while the cards are being written.
  const buying = buy('kiln_mako');
  await Promise.all([buying, host.saveBeforeLeaving(), api.saveToSlot('slot_2')]);
  await api.loadFromSlot('slot_start');
  expect(await cards()).toEqual({ rootjaw: 3, kiln_mako: 1 });

  // The app is closed before they are written.
  write.mockClear().mockReturnValueOnce(new Promise(() => {}));
  void buy('kiln_mako');
  await vi.waitFor(() => expect(write).toHaveBeenCalled());
  await host.saveBeforeLeaving();
  const { api: later } = await launch(files);
  await later.loadFromSlot('slot_start');
  expect(await cards()).toEqual({ rootjaw: 3, kiln_mako: 2 });
  expect((await fileOf(files, 'slot_start')).arcadeCardOutbox).toEqual([]);
});
