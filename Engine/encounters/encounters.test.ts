import { expect, test } from 'vitest';
import { DataStore, Loader } from '../datalayer';
import { Rng } from '../rng';
import { SyntheticGameData } from '../services/newGame';
import { encounterBlockReason, runEncounterTests, zoneAllowsEncounters } from '.';

test('the encounters self-test passes', () => {
  SyntheticGameData.seed();
  Rng.setSeed('sewers');
  const { results } = runEncounterTests(DataStore, Loader);
  expect(results.filter(({ ok }) => !ok)).toEqual([]);
});

test('zones without encounters give the reason', () => {
  expect(encounterBlockReason('lore', 'The Old Stones')).toBe(
    '\n📖 The Old Stones — a quiet place. Whatever it had to say, it says on arrival.',
  );
  expect([
    zoneAllowsEncounters('shop'),
    zoneAllowsEncounters('combat'),
    zoneAllowsEncounters(undefined),
  ]).toEqual([false, true, true]);
});
