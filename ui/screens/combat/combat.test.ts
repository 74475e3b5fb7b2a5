import { expect, test } from 'vitest';
import type { CombatEvent, ItemTemplate } from '../../../Engine/types';
import { abilitiesOf } from './abilities';
import { balancedColumns } from './columns';
import { floatsFrom, joinFloats } from './floats';
import { parleyOdds } from './Negotiation';

test.each([
  { count: 0, cap: 5, columns: 1 },
  { count: 6, cap: 5, columns: 3 },
  { count: 7, cap: 5, columns: 4 },
  { count: 9, cap: 5, columns: 5 },
  { count: 11, cap: 5, columns: 4 },
  { count: 3, cap: 2, columns: 2 },
])('$count cards use $columns columns where $cap fit', ({ count, cap, columns }) => {
  expect(balancedColumns(count, cap)).toBe(columns);
});

const hits = (unitId: string, count: number): CombatEvent[] =>
  Array.from({ length: count }, (_, place) => ({ unitId, kind: 'damage', amount: place }));

test('the hits of one response fan out over each unit, and only the newest are kept', () => {
  const floats = floatsFrom([...hits('rat', 2), { unitId: 'ann', kind: 'dodge' }, ...hits('rat', 3)], 7);
  expect(floats.map(({ uid, jitter, delay }) => [uid, jitter, delay])).toEqual([
    [7, 0, 0],
    [8, 30, 55],
    [9, 0, 0],
    [10, -15, 110],
    [11, 15, 165],
    [12, -30, 220],
  ]);

  const rising = joinFloats(floatsFrom(hits('rat', 20), 1), floatsFrom(hits('rat', 30), 21));
  expect(rising).toHaveLength(40);
  expect(rising.slice(-24).map(({ amount }) => amount)).toEqual(
    hits('', 30)
      .slice(-24)
      .map(({ amount }) => amount),
  );
});

test('floats that show together are in different rows or a number apart', () => {
  const floats = floatsFrom(hits('rat', 12), 1);
  const covered = floats.filter((one) =>
    floats.some(
      (next) =>
        next.uid > one.uid &&
        next.row === one.row &&
        Math.abs(next.jitter - one.jitter) < 45 &&
        next.delay - one.delay < 720,
    ),
  );
  expect(covered).toEqual([]);
});

test.each([
  [0.75, 'Strong'],
  [0.55, 'Favorable'],
  [0.35, 'Even'],
  [0.2, 'Longshot'],
  [0.19, 'Desperate'],
])('a parley chance of %d is called %s', (chance, word) => {
  expect(parleyOdds(chance)).toBe(word);
});

const bow: ItemTemplate = { id: 'test_bow', name: 'Bow', type: 'weapon', slot: 'ranged', weaponType: 'bow' };
const gear = { ranged: 'test_bow' };
const ready = { rangedReady: true, activeForm: null, gear, cooldowns: {}, resources: {} };

test.each([
  { when: 'between fights', acting: undefined, offered: ['bow_shot', 'ursine_form'] },
  { when: 'with arrows', acting: ready, offered: ['bow_shot', 'ursine_form'] },
  { when: 'out of arrows', acting: { ...ready, rangedReady: false }, offered: ['ursine_form'] },
  { when: 'as a bear', acting: { ...ready, activeForm: 'ursine' }, offered: ['ursine_form', 'ursine_maul'] },
  { when: 'without the bow', acting: { ...ready, gear: {} }, offered: ['ursine_form'] },
])('$when a member can order $offered', ({ acting, offered }) => {
  const skills = { bows: { level: 1, xp: 0 }, shapeshifting: { level: 99, xp: 0 } };
  // In a fight only the gear counts that it was begun with.
  const ids = abilitiesOf({ skills, gear: acting ? {} : gear }, acting, { test_bow: bow }).map(
    ({ ability }) => ability.id,
  );
  expect(ids.filter((id) => ['bow_shot', 'ursine_form', 'ursine_maul'].includes(id))).toEqual(offered);
});

test.each([
  { when: 'with an arrow left', acting: ready, offered: ['bow_shot'] },
  { when: 'out of arrows', acting: { ...ready, rangedReady: false }, offered: ['basic_attack'] },
  {
    when: 'while the shot cools down',
    acting: { ...ready, cooldowns: { bow_shot: 1 } },
    offered: ['basic_attack', 'bow_shot'],
  },
])('a member who can use nothing else strikes with bare hands: $when', ({ acting, offered }) => {
  const archer = { skills: { bows: { level: 1, xp: 0 } } };
  const ids = abilitiesOf(archer, acting, { test_bow: bow }).map(({ ability }) => ability.id);
  expect(ids).toEqual(offered);
});
