import { expect, test, vi } from 'vitest';
import { fieldSave, putFieldDef } from '../battlefields/testField';
import { DataStore } from '../datalayer';
import { SyntheticGameData } from '../services/newGame';
import { memberNow, putMember, testSave } from '../services/testParty';
import type { Save } from '../types';
import { createSession } from '.';
import { testSession } from './testSession';

test('a new game opens with its story and resumes from any slot', () => {
  SyntheticGameData.seed({ turtle: true });
  const game = createSession();
  expect([game.getSave(), game.getCurrentState(), game.getCombatMode()]).toEqual([
    null,
    'home',
    'full_manual',
  ]);
  expect(game.init('nowhere')).toBe(false);
  expect(game.flush()).toEqual(['ERROR loading save: File not found: saves/save_nowhere']);

  expect(game.init()).toBe(true);
  expect(game.flush().slice(0, 2)).toEqual([
    '\nWelcome to Kestrune',
    'Save loaded: slot "slot_start" | Zone: colonial_sewers | Party: 1',
  ]);
  expect(Object.keys(game.getSave()?.quests ?? {})).toContain('q_under_rath');

  game.manualSave('slot_2', '');
  game.setSaveName('  Deep  ');
  game.markTutorialSeen(['bag', '', 'map', 'bag']);
  expect(DataStore.read('saves/save_slot_2')).toMatchObject({
    saveName: 'Deep',
    saveId: 'slot_2',
    seenTutorials: ['bag', 'map'],
  });
  expect(game.manualLoad('slot_3')).toBe(false);
  expect(game.manualLoad('slot_start')).toBe(true);
  expect(game.flush()).toEqual([
    '   ✓ Saved to slot "slot_2"',
    '   ✗ Load failed: File not found: saves/save_slot_3',
    '   ✓ Loaded slot "slot_start"',
  ]);
  expect(game.getSave()?.saveName).toBeUndefined();
});

test('games of older versions are brought up to date', () => {
  const piece = { itemId: 'dull_egg-layer', uid: 'a', qty: 1 as const, sockets: 1, gems: [null] };
  const elder = putMember('elder', {
    raceId: 'sephir',
    skills: { botany: { level: 4, xp: 0 }, cultivation: { level: 2, xp: 0 } },
    gear: { head: null },
  });
  putMember('farmer', { skills: { botany: 3 }, gear: { mount: null } });
  putFieldDef();
  const { battlefields } = fieldSave({}, { guard: null });
  putMember('guard', { classId: 'guardian' });
  const old = {
    ...testSave({ party: [elder], roster: [{ instanceId: 'farmer', templateId: 'farmer' }], battlefields }),
    saveId: 'old',
    currentZone: 'colonial_sewers',
    repScale: 10,
    inventory: [{ itemId: 'dull_egg_layer', qty: 2 }, piece, { itemId: 'dull_egg-layer', qty: 3 }],
    sceneQueue: [{ dialogueId: 'dlg_cut', nodeId: 'n1' }],
  };
  DataStore.write('saves/save_old', old);
  const game = createSession();
  const renamed = [
    { itemId: 'dull_egg_layer', qty: 5 },
    { ...piece, itemId: 'dull_egg_layer' },
  ];
  // The menu opens a game with `manualLoad`.
  game.manualLoad('old');
  expect(game.getSave()?.inventory).toEqual(renamed);
  game.init('old');
  // A scene that no longer exists does not block the opening.
  expect(game.getPendingScene()?.dialogueId).toBe('dlg_under_rath_intro');
  expect(game.getSave()?.inventory).toEqual(renamed);
  expect(memberNow('elder').skills).toMatchObject({
    cultivation: { level: 2 },
    climbing: { level: 1, xp: 0 },
  });
  expect(memberNow('elder').skills).not.toHaveProperty('botany');
  expect(memberNow('elder').gear).toMatchObject({ mount: expect.any(String), pet: null });
  expect(memberNow('farmer')).toMatchObject({ skills: { cultivation: 3 }, gear: { mount: null } });
  expect(memberNow('guard').skills).toMatchObject({ construction: { level: 1, xp: 0 } });
});

/** A stored game of an older version, with the story told up to the toll gate. */
function resumeOld(more: Partial<Save>) {
  SyntheticGameData.seed();
  const told = ['q_under_rath', 'q_collection_routes', 'q_through_their_eyes', 'q_the_toll'];
  const quests = Object.fromEntries(told.map((id) => [id, { objectives: {}, completed: true }]));
  DataStore.write('saves/save_old', {
    ...testSave({ party: [putMember('player_main')] }),
    saveId: 'old',
    currentZone: 'colonial_sewers',
    repScale: 10,
    ...more,
    quests: { ...quests, ...more.quests },
  });
  const game = createSession();
  game.init('old');
  return game;
}

type Game = ReturnType<typeof createSession>;

/** The scene that waits on arrival. */
function meetIn(game: Game, zoneId: string): string | undefined {
  game.selectZone('colonial_sewers');
  game.selectZone(zoneId);
  return game.getPendingScene()?.dialogueId;
}

function answer(game: Game, choice: number): void {
  while (game.getPendingScene()?.choices.length === 0) game.advanceScene();
  game.chooseSceneOption(choice);
  while (game.getPendingScene()) game.advanceScene();
}

test('a party that an older version shut out of the story is asked once more, and has a way back', () => {
  const game = resumeOld({
    flags: { darkmoon_betrayed: true },
    seenScenes: ['dlg_darkmoon_betrayal', 'dlg_lore_old_stones'],
    reputation: { darkmoon_slavers: 25_000, ceta_canaashen: -45_000 },
  });
  expect(meetIn(game, 'east_rathian_grasslands')).toBe('dlg_darkmoon_betrayal');
  answer(game, 1);
  game.manualSave();
  game.manualLoad('old');
  expect(meetIn(game, 'east_rathian_grasslands')).toBeUndefined();
  expect(meetIn(game, 'old_stones')).toBe('dlg_darkmoon_on_loan');
  answer(game, 0);
  expect(game.getSave()?.reputation).toMatchObject({ darkmoon_slavers: -5000, ceta_canaashen: -15_000 });
  expect(meetIn(game, 'old_stones')).toBeUndefined();
  expect(meetIn(game, 'east_rathian_grasslands')).toBeUndefined();
  expect(game.selectZone('tally_house')).toBe(true);
});

test('a party that a talk has shut out again is struck from the book for good', () => {
  const game = resumeOld({
    seenScenes: ['dlg_darkmoon_betrayal'],
    reputation: { darkmoon_slavers: 4, ceta_canaashen: -15_000 },
  });
  expect(meetIn(game, 'east_rathian_grasslands')).toBe('dlg_darkmoon_betrayal');
  answer(game, 0);
  expect(game.getSave()?.reputation).toMatchObject({ darkmoon_slavers: -5000 });
  expect(game.selectZone('tally_house')).toBe(true);
});

const open = { objectives: {}, completed: false };

test.each([
  { merq: 'was sent away', save: { flags: { merq_dismissed: true } }, hunted: false },
  { merq: 'was sworn to', save: { quests: { q_shes_alive: open } }, hunted: false },
  { merq: 'is still at large', save: {}, hunted: true },
])('a lost fight against Merq, who $merq, does not hold up the story', ({ save, hunted }) => {
  const game = resumeOld({ ...save, quests: { q_kill_merq: open, ...save.quests } });
  expect(Object.hasOwn(game.getSave()?.quests ?? {}, 'q_kill_merq')).toBe(hunted);
  expect(game.getSave()?.flags?.merq_fought ?? false).toBe(hunted);
});

test('play time accumulates across saves', () => {
  vi.useFakeTimers();
  const session = testSession({ playtime: 100 });
  session.internals.store();
  const before = session.save.playtime ?? 0;
  vi.advanceTimersByTime(61_500);
  session.internals.store();
  expect(session.save.playtime).toBe(before + 61);
  vi.useRealTimers();
});

test('what was queued runs once, after the encounter', () => {
  const session = testSession();
  const { deferUntilAfterEncounter, runDeferredActions } = session.internals;
  const stoke = () => {
    session.printLine('stoked');
    deferUntilAfterEncounter('stoke the campfire', stoke);
  };
  runDeferredActions();
  deferUntilAfterEncounter('stoke the campfire', stoke);
  deferUntilAfterEncounter('stoke the campfire', stoke);
  deferUntilAfterEncounter('stoke the campfire', () => session.printLine('forced'), true);
  session.flush();
  runDeferredActions();
  expect(session.flush()).toEqual([
    '\n── Queued actions ──',
    'stoked',
    '   ⏳ Queued for after this encounter: stoke the campfire.',
    'forced',
  ]);
  expect(session.deferred).toHaveLength(1);
});

test('a fallen party wakes poorer and plays on', () => {
  const session = testSession({
    currency: 400,
    party: [putMember('ann', { deathState: 'downed', currentHp: 0 })],
  });
  expect(session.internals.checkPartyWipe('Killed by a rat.')).toBe(false);
  expect(session.flush()).toEqual(['\n💀 Party wipe! Lost 1s on wipe']);
  expect(session.save.currency).toBe(300);
  expect(memberNow('ann').deathState).toBe('alive');
});
