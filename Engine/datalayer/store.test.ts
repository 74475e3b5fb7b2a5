/*
 * Pins down what callers of the record store may rely on: values go in and come out as JSON
 * copies, keys keep their order, and changes are counted per prefix. Each test starts with a new
 * store, because keys and counters left by one test would alter the lists and counts of the next.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { RecordStore } from './store';

let store: RecordStore;
beforeEach(() => {
  store = new RecordStore();
});

test('records share nothing with what was written or read', () => {
  const ferry = { name: 'Ferry', crew: ['Odo'] };
  store.write('test/ferry', ferry);
  ferry.crew.push('Ilse');
  const read = store.read('test/ferry');
  expect(read).toEqual({ name: 'Ferry', crew: ['Odo'] });
  expect(store.read('test/ferry')).not.toBe(read);
});

test('values are stored as JSON would hold them', () => {
  const record = {
    gone: undefined,
    endless: Number.POSITIVE_INFINITY,
    zero: -0,
    list: [undefined, 1],
    at: new Date(0),
  };
  store.write('test/odd', record);
  // `toStrictEqual` is needed here, as `toEqual` would not tell a dropped `gone` from an undefined
  // one. Endless and the undefined list element become null, -0 becomes 0 and the date becomes its
  // ISO string.
  expect(store.read('test/odd')).toStrictEqual(JSON.parse(JSON.stringify(record)));
  // `JSON.stringify(undefined)` gives no text, so `write` throws before it touches the map.
  expect(() => store.write('test/nothing', undefined)).toThrow();
  expect(store.exists('test/nothing')).toBe(false);
});

test('a stored null exists, and reads as null', () => {
  store.write('test/null', null);
  expect([store.exists('test/null'), store.read('test/null'), store.list('test/')]).toEqual([
    true,
    null,
    ['test/null'],
  ]);
  expect([store.remove('test/null'), store.remove('test/null')]).toEqual([true, false]);
});

test('keys keep the order in which they were first stored', () => {
  for (const key of ['a/1', 'a/2', 'b/1', 'a/3', 'a/1']) store.write(key, 0);
  expect(store.list('a/')).toEqual(['a/1', 'a/2', 'a/3']);
  // Writing `a/1` again above kept its place; removing it gives the place up, so the next write
  // appends it.
  store.remove('a/1');
  store.write('a/1', 0);
  expect(store.list('a/')).toEqual(['a/2', 'a/3', 'a/1']);
  expect(store.dump()).toEqual({ 'a/1': 0, 'a/2': 0, 'a/3': 0, 'b/1': 0 });
});

describe('changes under a prefix', () => {
  test('are counted from the first call on', () => {
    store.write('zones/early', {});
    // This call starts the counter, which is why `zones/early` is not in it.
    expect(store.version('zones/')).toBe(0);
    store.write('zones/plains', {});
    store.write('zones/plains', {});
    store.write('items/rope', {});
    expect(store.version('zones/')).toBe(2);
    // Only the removal of `zones/plains` and the copy of `zones/early` change anything, which
    // takes the count from 2 to 4.
    store.remove('zones/nowhere');
    store.remove('zones/plains');
    store.copy('zones/early', 'zones/late');
    store.copy('zones/nowhere', 'zones/late');
    expect(store.version('zones/')).toBe(4);
  });

  test('the empty prefix counts every change', () => {
    expect(store.version()).toBe(0);
    store.write('zones/plains', {});
    store.write('items/rope', {});
    expect(store.version('')).toBe(2);
  });
});
