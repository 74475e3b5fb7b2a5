/*
 * Runs the encounter self-test on seeded game data, then checks blocked zones and recruiting from
 * a garrison. Both tests that need records seed them first.
 */
import { expect, test } from 'vitest';
import { fieldSave, putFieldDef, stateOf } from '../battlefields/testField';
import { DataStore, Loader } from '../datalayer';
import { Rng } from '../rng';
import { SyntheticGameData } from '../services/newGame';
import { memberNow, putMember } from '../services/testParty';
import { eligibleRecruits, encounterBlockReason, runEncounterTests, zoneAllowsEncounters } from '.';

test('the encounters self-test passes', () => {
  SyntheticGameData.seed();
  // A fixed seed repeats the same draws on each run, so checks over hundreds of rolls cannot pass
  // or fail by chance.
  Rng.setSeed('sewers');
  const { results } = runEncounterTests(DataStore, Loader);
  expect(results.filter(({ ok }) => !ok)).toEqual([]);
});

test('zones without encounters give the reason', () => {
  expect(encounterBlockReason('lore', 'The Old Stones')).toBe(
    '\n📖 The Old Stones — a quiet place. Whatever it had to say, it says on arrival.',
  );
  // An undefined zone type counts as one that allows encounters.
  expect([
    zoneAllowsEncounters('shop'),
    zoneAllowsEncounters('combat'),
    zoneAllowsEncounters(undefined),
  ]).toEqual([false, true, true]);
});

test('a companion who is garrisoned on a battlefield is not met again', () => {
  SyntheticGameData.seed();
  putFieldDef();
  const save = fieldSave();
  const units = { p: { templateId: 'pozzo', tileKey: null } };
  const garrisoned = { ...save, battlefields: { meadow: { ...stateOf(save), units } } };
  // Level 99 rules out the join level as the reason for an empty result.
  const party = [{ ...memberNow(putMember('ann').instanceId), level: 99 }];
  // The two saves differ only in the garrison, so that alone explains the different answers.
  const met = [save, garrisoned].map((one) =>
    eligibleRecruits({ recruitPool: ['pozzo'] }, one, party, Loader),
  );
  expect(met).toEqual([['pozzo'], []]);
});
