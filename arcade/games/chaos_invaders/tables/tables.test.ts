/*
 * Pins down the rules of the tables with small worked cases: formation shapes, the place of a
 * wave, boss hit points and the choice of mutators.
 */
import { expect, test } from 'vitest';
import { GATE_MAW, scaledBossHp, UNMAKER } from './bosses';
import { buildFormation } from './formations';
import { placeOfWave } from './fronts';
import { pickMutator } from './mutators';

// Counts the cells per row from the top. 'constructor' stands for an unknown name that a plain
// object would have found.
test.each([
  ['block', [10, 10, 10, 10, 10]],
  ['wedge', [10, 8, 6, 4, 2]],
  ['twin', [8, 8, 8, 8, 8]],
  ['hollow', [10, 2, 2, 2, 10]],
  ['columns', [7, 7, 7, 7, 7]],
  ['arrow', [2, 4, 6, 8, 10]],
  ['constructor', [0, 0, 0, 0, 0]],
])('the rows of the formation "%s"', (name, counts) => {
  const cells = buildFormation(name);
  expect(counts.map((_, row) => cells.filter((cell) => cell.row === row).length)).toEqual(counts);
});

// Wave 0 is treated as wave 1; 30 is the last wave of the first lap.
test.each([
  [0, { index: 0, waveInFront: 1, cycle: 0, isBoss: false }],
  [6, { index: 1, waveInFront: 1, cycle: 0, isBoss: false }],
  [30, { index: 5, waveInFront: 5, cycle: 0, isBoss: true }],
  [31, { index: 0, waveInFront: 1, cycle: 1, isBoss: false }],
])('the place of wave %i', (wave, place) => {
  expect(placeOfWave(wave)).toMatchObject(place);
});

test('bosses grow tougher with every lap', () => {
  expect([-1, 0, 1, 2].map((cycle) => scaledBossHp(GATE_MAW, cycle))).toEqual([24, 24, 35, 46]);
  expect(scaledBossHp(UNMAKER, 2)).toBe(175);
});

// A draw of 0.999 takes the last candidate. With 'thin_ranks' excluded, that is 'slow_ordnance'.
test.each([
  ['wave 2 has none', 2, false, 0, '', 'none'],
  ['a boss has none', 5, true, 0, '', 'none'],
  ['wave 3 has one', 3, false, 0, '', 'double_time'],
  ['none comes twice in a row', 4, false, 0.999, 'thin_ranks', 'slow_ordnance'],
])('mutators: %s', (_, wave, isBoss, draw, lastId, id) => {
  expect(pickMutator(wave, isBoss, () => draw, lastId).id).toBe(id);
});
