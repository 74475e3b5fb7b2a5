/*
 * Checks the updates of a save by comparing the values they return. The tests share one starting
 * save, which works because the updates build new objects and leave their argument alone. Only the
 * quest test writes to the DataStore, as completeQuest loads its template from there.
 */
import { expect, test } from 'vitest';
import type { Save } from '../types';
import { DataStore, Modifiers } from '.';

const save: Save = { saveId: 'a', _version: 1, timestamp: '', party: [], quests: {}, inventory: [] };

// The sum is limited, not the amount: 25 + 99,999 = 100,024 stays, while 100,024 - 999,999 =
// -899,975 is raised to -420,000. Halves round upwards, 2.5 to 3 and -2.5 to -2.
test.each([
  { old: undefined, amount: 25, standing: 25 },
  { old: 25, amount: 99_999, standing: 100_024 },
  { old: 100_024, amount: -999_999, standing: -420_000 },
  { old: 0, amount: 2.5, standing: 3 },
  { old: 0, amount: -2.5, standing: -2 },
])('a standing of $old changed by $amount becomes $standing', ({ old, amount, standing }) => {
  const before = old === undefined ? save : { ...save, reputation: { rath: old } };
  const after = Modifiers.addReputation(before, 'rath', amount);
  expect(after.reputation).toEqual({ rath: standing });
  // The flag marks any first change of standing, a loss as well as a gain.
  expect(after.flags).toEqual({ first_reputation: true });
});

test('completing a quest fills its objectives', () => {
  // The second objective has no count and so needs 1.
  const objectives = [
    { id: 'kill', type: 'kill', count: 3 },
    { id: 'talk', type: 'story' },
  ];
  DataStore.write('templates/quests/test_hunt', { id: 'test_hunt', name: 'Hunt', objectives, rewards: {} });
  const marked = Modifiers.completeObjective(save, 'test_hunt', 'kill');
  expect(marked.quests.test_hunt).toEqual({ objectives: { kill: true }, completed: false });
  // The mark true counts as 1, which is below 3, so kill rises to 3; talk has no entry, counts as
  // 0 and rises to 1.
  expect(Modifiers.completeQuest(marked, 'test_hunt').quests.test_hunt).toEqual({
    objectives: { kill: 3, talk: 1 },
    completed: true,
    completedAt: expect.any(String),
  });
  // No template exists for this quest, so it is completed with its objectives as they are.
  const unknown = { ...save, quests: { lost: { objectives: { a: 2 }, completed: false } } };
  expect(Modifiers.completeQuest(unknown, 'lost').quests.lost).toMatchObject({
    objectives: { a: 2 },
    completed: true,
  });
});

test('items stack, but never onto a piece with sockets', () => {
  const cap = { itemId: 'cap', uid: 'it_1', sockets: 2, gems: [null, 'ruby'] };
  const held = Modifiers.addItemInstance({ ...save, inventory: [{ itemId: 'rope', qty: 1 }] }, cap);
  // The cap in the inventory has a uid, so the first call starts a new stack of 1 and the second
  // brings that to 4.
  const fuller = Modifiers.addToInventory(Modifiers.addToInventory(held, 'cap'), 'cap', 3);
  expect(fuller.inventory).toEqual([
    { itemId: 'rope', qty: 1 },
    { ...cap, qty: 1 },
    { itemId: 'cap', qty: 4 },
  ]);
  // The additions went into new arrays, so the earlier save still has two entries.
  expect(held.inventory).toHaveLength(2);
});

test('flags hold any value and are removed whole', () => {
  const flagged = Modifiers.setFlag(Modifiers.setFlag(save, 'met'), 'route', { zone: 'plains' });
  expect(flagged.flags).toEqual({ met: true, route: { zone: 'plains' } });
  expect(Modifiers.clearFlag(flagged, 'route').flags).toEqual({ met: true });
});

test('a codex flag fires once', () => {
  // A flag holding 0 counts as not set and becomes true, 'yes' counts as set and stays, and the
  // empty name is skipped.
  const fired = Modifiers.codexFire({ ...save, flags: { met_gob: 0, met_trob: 'yes' } }, [
    'met_gob',
    '',
    'met_trob',
  ]);
  expect(fired.flags).toEqual({ met_gob: true, met_trob: 'yes' });
  // Getting the same object back lets a caller see by identity that nothing fired.
  expect(Modifiers.codexFire(fired, ['met_gob', 'met_trob'])).toBe(fired);
  expect(Modifiers.codexFire(fired, '')).toBe(fired);
});
