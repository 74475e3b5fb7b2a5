/*
 * Checks loading, miss handlers and saving through the one shared DataStore. No test clears that
 * store, so each writes under keys of its own, and what it registers or writes stays for the tests
 * after it.
 */
import { expect, test } from 'vitest';
import { DataStore, Loader, Saver } from '.';

/**
 * Has just fields without a default, so everything else in a loaded member must come from the
 * defaults table.
 */
const member = { instanceId: 'odo_1', templateId: 'odo', currentHp: 5, maxHp: 9 };

test('a loaded record has its defaults, and the stored one stays as it was', () => {
  DataStore.write('instances/companions/odo_1', { ...member, activeBuffs: ['glow'] });
  const first = Loader.load('instances/companions/odo_1', 'companionInstance');
  const second = Loader.load('instances/companions/odo_1', 'companionInstance');
  expect(first.data).toMatchObject({
    ...member,
    level: 1,
    deathState: 'alive',
    activeBuffs: ['glow'],
    skills: {},
  });
  // The default gear has one key for each distinct name in GEAR_SLOTS, so a change to that list
  // changes this number.
  expect(Object.keys(first.data?.gear ?? {})).toHaveLength(20);
  // With one shared gear object, equipping one member would equip the other too.
  expect(first.data?.gear).not.toBe(second.data?.gear);
  // Defaults exist in the loaded copy and are not written back.
  expect(DataStore.read('instances/companions/odo_1')).toEqual({ ...member, activeBuffs: ['glow'] });
});

test('a field that is there replaces its default whole', () => {
  // Defaults are not merged into nested objects, so no other slot appears beside head.
  DataStore.write('instances/companions/odo_2', { ...member, gear: { head: 'cap' } });
  expect(Loader.load('instances/companions/odo_2', 'companionInstance').data?.gear).toEqual({ head: 'cap' });
});

test('missing and invalid records are not returned', () => {
  // The cup has no quality and gets 'common', whereas the null of the lid counts as present, keeps
  // the default out and fails the schema.
  DataStore.write('test/things/cup', { id: 'cup', name: 'Cup', type: 'material', slot: 'none' });
  DataStore.write('test/things/lid', {
    id: 'lid',
    name: 'Lid',
    type: 'material',
    slot: 'none',
    quality: null,
  });
  // A stored null is still listed under the prefix but reads like a missing record, so it goes to
  // the miss handlers and ends as not found.
  DataStore.write('test/things/gone', null);
  DataStore.write('test/things/text', 'a text');
  const all = Loader.loadAll('test/things/', 'item');
  expect(all.ok).toBe(false);
  expect(all.items.map(({ id }) => id)).toEqual(['cup']);
  // Errors keep the order of the keys, each heading before its details. The null quality is
  // reported as an object, the name typeof gives it.
  expect(all.errors).toEqual([
    'Validation failed for test/things/lid:',
    '.quality: expected type string, got object',
    'File not found: test/things/gone',
    'Validation failed for test/things/text:',
    'root: expected type object, got string',
  ]);
});

test('the first miss handler that returns a record supplies it', () => {
  const asked: string[] = [];
  const handler = (name: string, record: object | null) => (key: string, schemaName: string) => {
    // Loader has no way to remove a handler, so this prefix check keeps the three from answering
    // for keys of other tests.
    if (!key.startsWith('test/missed/')) return null;
    asked.push(`${name} ${schemaName}`);
    return record;
  };
  Loader.registerMissHandler(handler('first', null));
  Loader.registerMissHandler(handler('second', { id: 'odo', name: 'Odo' }));
  Loader.registerMissHandler(handler('third', { id: 'ilse', name: 'Ilse' }));
  expect(Loader.load('test/missed/odo', 'speaker').data).toEqual({ id: 'odo', name: 'Odo', _version: 1 });
  // The third handler is not asked, since the search stops at the first record.
  expect(asked).toEqual(['first speaker', 'second speaker']);
});

test('saving keeps the previous copy and refuses what is invalid', () => {
  const save = {
    saveId: 'test_a',
    _version: 3,
    timestamp: 't',
    party: [],
    quests: {},
    inventory: [],
    playtime: 1,
  };
  expect(Saver.saveSave(save)).toEqual({ ok: true, errors: [] });
  // The first save has no earlier copy to keep.
  expect(DataStore.exists('saves/save_test_a.backup')).toBe(false);
  Saver.saveSave({ ...save, playtime: 2 });
  // The refused record must touch neither copy: below, the backup still has playtime 1 and the
  // save playtime 2.
  expect(Saver.save('saves/save_test_a', { saveId: 'bad' }, 'save')).toEqual({
    ok: false,
    errors: [
      'Pre-save validation failed for saves/save_test_a:',
      ...['_version', 'timestamp', 'party', 'quests', 'inventory'].map(
        (field) => `.${field}: required field missing`,
      ),
    ],
  });
  expect(DataStore.read('saves/save_test_a.backup')).toMatchObject({ playtime: 1 });
  expect(DataStore.read('saves/save_test_a')).toMatchObject({
    playtime: 2,
    _version: 3,
    _savedAt: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/),
  });
  // This record has no _version, and the stored one is expected to have 1.
  Saver.save('test/speaker', { id: 'odo', name: 'Odo' }, 'speaker');
  expect(DataStore.read('test/speaker')).toMatchObject({ _version: 1 });
});

test('the manifest has one entry for each save', () => {
  Saver.updateManifest('a');
  Saver.updateManifest('b', { zone: 'plains' });
  Saver.updateManifest('a', { updatedAt: 'later' });
  // The second update of 'a' changes its entry in place instead of adding one. The list is
  // compared whole, so an entry left by other code would fail here.
  expect(DataStore.read('saves/manifest')?.saves).toEqual([
    { saveId: 'a', updatedAt: 'later' },
    { saveId: 'b', zone: 'plains', updatedAt: expect.any(String) },
  ]);
});
