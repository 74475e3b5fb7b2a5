/*
 * Checks the data layer from outside: what the store holds after start-up, how the self-test comes
 * out and how patches are applied. No test calls the seeding itself; importing the data layer is
 * what fills the store, and the tests in this file share that store. The expected counts and lists
 * follow the seeded data and the self-test's checks, so they must change along with those.
 */
import { expect, test } from 'vitest';
import mobs from '../../Data/mobs.json';
import { DataStore, Loader, Patcher, TestSuite } from '.';

test('importing the data layer seeds the store in order', () => {
  const abilities = Loader.loadAll('templates/abilities/', 'ability');
  expect(abilities).toMatchObject({ ok: true, errors: [] });
  expect(abilities.items.map(({ id }) => id)).toEqual([
    'ability_alpha',
    'ability_beta',
    'ability_gamma',
    'ability_passive_test',
  ]);
  expect(DataStore.list('templates/companions/').slice(0, 3)).toEqual([
    'templates/companions/companion_unit_01',
    'templates/companions/companion_unit_02',
    'templates/companions/grosk',
  ]);
  // Holds only while the creature table is the sole source of records under this prefix.
  expect(DataStore.list('templates/enemies/')).toHaveLength(Object.keys(mobs.mobs).length);
  const save = Loader.load('saves/save_slot_01', 'save').data;
  // Follows the save's first party member to its own record. If either load fails, the optional
  // chains give undefined and the comparison with 260 fails without an exception.
  const member = Loader.load(`instances/companions/${save?.party[0]?.instanceId}`, 'companionInstance');
  expect(member.data?.maxHp).toBe(260);
});

test('the data layer self-test passes, except for the two sample records that no table has', () => {
  const result = TestSuite.run();
  const failed = result.results.filter(({ ok }) => !ok).map(({ label }) => label);
  expect(result.total).toBe(76);
  // The missing creature costs two checks. The missing encounter table costs six, one in the
  // loader group and five in the world group, so 76 - 8 = 68 pass.
  expect(failed).toEqual([
    'Loader: a creature loads',
    'Loader: a creature has loot',
    'Loader: an encounter table loads',
    'Encounter table has a combat pool',
    'Encounter table has two creatures in it',
    'Encounter table has slots',
    'Encounter table has exclusive groups',
    'Encounter table has a recruit pool',
  ]);
  const lines = TestSuite.report(result).split('\n');
  expect(lines.slice(0, 5)).toEqual([
    '',
    '='.repeat(60),
    'DATA LAYER TEST RESULTS: 68/76 passed',
    '='.repeat(60),
    '  ✓ Validator: a whole ability passes',
  ]);
  expect(lines.slice(-3)).toEqual(['', '  8 test(s) FAILED', '='.repeat(60)]);
});

test('a patch is applied whole or not at all', () => {
  const patch = {
    fromVersion: 7,
    toVersion: 8,
    ops: [
      { _op: 'set' as const, path: 'home.zone', value: 'plains' },
      { _op: 'append' as const, path: 'home.seen', value: ['a', 'b'] },
      { _op: 'set' as const, path: 'name.first', value: 'Odo' },
    ],
  };
  expect(Patcher.applyPatch({ _version: 7 }, patch)).toMatchObject({
    ok: true,
    data: { _version: 8, home: { zone: 'plains', seen: ['a', 'b'] }, name: { first: 'Odo' } },
  });
  // Here `name` is a string, so the third operation cannot set `name.first`, although the two
  // before it could be carried out.
  const named = { _version: 7, name: 'Odo' };
  expect(Patcher.applyPatch(named, patch)).toEqual({
    ok: false,
    data: named,
    errors: ['Patch op failed (set): name is no record'],
  });
  // Needed besides the check above: had the patch changed `named` in place, the result could still
  // equal it.
  expect(named).toEqual({ _version: 7, name: 'Odo' });
  expect(Patcher.applyPatch({ _version: 3 }, patch).errors).toEqual([
    'Version mismatch: data is v3, patch expects v7',
  ]);
  // A bad patch throws on registration, whereas a failed application returns its errors.
  expect(() => Patcher.registerPatch({ fromVersion: 0, toVersion: 1, ops: [] })).toThrow('Invalid patch');
});
