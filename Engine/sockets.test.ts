import { expect, test } from 'vitest';
import { DataStore } from './datalayer';
import { gearGems, gearItemId, Sockets } from './sockets';
import type { Save } from './types';

const save: Save = { saveId: 'a', _version: 1, timestamp: '', party: [], quests: {}, inventory: [] };

/** Returns the numbers in order and counts the draws. */
function drawing(...numbers: number[]) {
  const draw = () => numbers[draw.taken++] ?? 1;
  draw.taken = 0;
  return draw;
}

test.each([
  { numbers: [0.5], sockets: 0, taken: 1 },
  { numbers: [0.1, 0.19, 0.2], sockets: 2, taken: 3 },
  { numbers: [0, 0, 0, 0, 0, 0, 0], sockets: 6, taken: 6 },
])('the draws $numbers make $sockets sockets', ({ numbers, sockets, taken }) => {
  const draw = drawing(...numbers);
  expect([Sockets.rollSocketCount(draw), draw.taken]).toEqual([sockets, taken]);
});

test('each piece of equipment rolls for itself; those without sockets stack', () => {
  DataStore.write('templates/items/test_cap', { id: 'test_cap', name: 'Cap', type: 'armor', slot: 'head' });
  const { inventory } = Sockets.grantItem(save, 'test_cap', 4, drawing(0.9, 0.1, 0.9, 0.9, 0.1, 0.1, 0.9));
  expect(inventory).toEqual([
    { itemId: 'test_cap', qty: 2 },
    {
      itemId: 'test_cap',
      qty: 1,
      uid: expect.stringMatching(/^it_[a-z0-9]+_[a-z0-9]{1,6}$/),
      sockets: 1,
      gems: [null],
    },
    { itemId: 'test_cap', qty: 1, uid: expect.any(String), sockets: 2, gems: [null, null] },
  ]);
});

test('everything else is one stack and costs no draw, an unknown item too', () => {
  DataStore.write('templates/items/test_dart', { id: 'test_dart', name: 'Dart', type: 'ammo', slot: 'ammo' });
  const draw = drawing();
  const held = Sockets.grantItem(Sockets.grantItem(save, 'test_dart', 40, draw), 'test_unknown', 2, draw);
  expect(held.inventory).toEqual([
    { itemId: 'test_dart', qty: 40 },
    { itemId: 'test_unknown', qty: 2 },
  ]);
  expect(draw.taken).toBe(0);
});

test('a slot is read in both forms', () => {
  const worn = { itemId: 'cap', uid: 'it_1', sockets: 3, gems: ['ruby', null, 'ruby'] };
  expect(['rope', worn, {}, null, undefined].map(gearItemId)).toEqual(['rope', 'cap', null, null, null]);
  expect(['rope', worn, null].map(gearGems)).toEqual([[], ['ruby', 'ruby'], []]);
  const items = { ruby: { statBonuses: { str: 2, armor: 1 } } };
  expect(Sockets.gemStatBonuses([...worn.gems, 'constructor'], items)).toEqual({ str: 4, armor: 2 });
});
