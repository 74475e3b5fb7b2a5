import { expect, test } from 'vitest';
import { localStore } from '../../../platform/storage';
import { addToCodexSet, codexSetKey, mergeCodexSets, readCodexSet } from './codexSets';

test('a game saved into another slot takes along what its player has seen', () => {
  for (const id of ['a', 'b']) addToCodexSet('seen', 'old', id);
  for (const id of ['b', 'c']) addToCodexSet('seen', 'new', id);
  mergeCodexSets('old', 'new');
  expect([...readCodexSet('seen', 'new')]).toEqual(['b', 'c', 'a']);
  expect([...readCodexSet('seen', 'old')]).toEqual(['a', 'b']);
});

test.each(['7', '{"a":1}', '["broken', null])('a saved value of %s is read as an empty set', (text) => {
  if (text !== null) localStore.write(codexSetKey('tut', ''), text);
  expect(codexSetKey('tut', '')).toBe('codex_tut_default');
  expect([...readCodexSet('tut', undefined)]).toEqual([]);
});
