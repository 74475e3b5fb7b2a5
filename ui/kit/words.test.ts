import { expect, test } from 'vitest';
import { formatPlaytime, formatSlotDate, saveSlotLabel } from './saveSlots';
import { titleCaseId } from './words';

test.each([
  ['ceta_canaashen', 'Ceta Canaashen'],
  ['con-artist', 'Con-Artist'],
  ['sword_1h', 'Sword 1h'],
  [undefined, ''],
])('the id %s is written %s', (id, name) => {
  expect(titleCaseId(id)).toBe(name);
});

test.each([
  [{ saveName: '  ', playerName: 'Vuza', playerLevel: 12 }, 'Vuza — lv12'],
  [{ saveName: ' Alpha ', playerName: 'Vuza' }, 'Alpha'],
  [{ playerName: 'Vuza', playerLevel: null }, 'Vuza'],
  [undefined, 'Unnamed save'],
])('the save %o is called %s', (slot, label) => {
  expect(saveSlotLabel(slot)).toBe(label);
});

test.each([
  [59, '59s'],
  [60, '1m 0s'],
  [3599, '59m 59s'],
  [3661, '1h 1m'],
])('%i seconds of play read %s', (seconds, text) => {
  expect(formatPlaytime(seconds)).toBe(text);
});

test('a save without a readable date shows a dash', () => {
  expect([formatSlotDate(null), formatSlotDate('yesterday')]).toEqual(['—', '—']);
});
