import { expect, test } from 'vitest';
import { DeathHandler } from './death';
import { memberNow, putMember, putQuest, testSave } from './testParty';

test('the fallen of a normal game can be revived, at the price set when they fell', () => {
  putMember('ana', { level: 5 });
  const save = testSave({ currency: 1499 });
  const down = DeathHandler.handleDeath(memberNow('ana'), save);
  expect(down).toMatchObject({ deathState: 'downed', rezCost: 1500, permadead: false });
  expect(DeathHandler.rezForGold(down, save)).toEqual({ ok: false, error: 'Need 15s.' });
  const result = DeathHandler.rezForGold({ ...down, level: 9 }, { ...save, currency: 1600 });
  expect(result).toMatchObject({
    ok: true,
    save: { currency: 100 },
    inst: { deathState: 'alive', rezCost: 0 },
  });
  expect(result.ok && result.inst.currentHp).toBe(down.maxHp);
});

test('a hardcore death is final', () => {
  const member = memberNow(putMember('ana').instanceId);
  const save = testSave({
    mode: 'hardcore',
    currency: 1e6,
    party: [{ instanceId: 'ana', templateId: 'ana' }],
  });
  const dead = DeathHandler.handleDeath(member, save);
  expect(dead).toMatchObject({ deathState: 'dead', permadead: true });
  expect(DeathHandler.rezForGold(dead, save)).toEqual({ ok: false, error: 'Cannot rez in hardcore.' });
  expect(DeathHandler.rezForGold(member, testSave())).toEqual({ ok: false, error: 'Not downed.' });
  expect(DeathHandler.handleWipe(save)).toMatchObject({ wipedOut: true, currency: 1e6 });
});

test.each([
  { level: 1, maxHp: 150, hp: 150 },
  { level: 5, maxHp: 100, hp: 60 },
  { level: 7, maxHp: 100, hp: 39 },
  { level: 30, maxHp: 3, hp: 1 },
])('after a wipe a member of level $level wakes with $hp of $maxHp hit points', ({ level, maxHp, hp }) => {
  const party = [putMember('ana', { level, maxHp, currentHp: 0, deathState: 'downed' })];
  expect(DeathHandler.isWipe(testSave({ party }))).toBe(true);
  const save = DeathHandler.handleWipe(testSave({ party, currency: 1003 }));
  expect(save).toMatchObject({ currency: 753, _wipeNote: 'Lost 2s 50c on wipe' });
  expect(memberNow('ana')).toMatchObject({ deathState: 'alive', currentHp: hp, rezCost: 0 });
});

test('a wipe resets only the objectives that require no wipe', () => {
  const objective = { type: 'kill', count: 5 } as const;
  putQuest('siege', {
    objectives: [
      { ...objective, id: 'hold', resetOnWipe: true },
      { ...objective, id: 'held', resetOnWipe: true },
      { ...objective, id: 'scout' },
    ],
  });
  const siege = { completed: false, objectives: { hold: 3, held: 5, scout: 3 } };
  const { quests } = DeathHandler.handleWipe(testSave({ quests: { siege } }));
  expect(quests.siege?.objectives).toEqual({ hold: 0, held: 5, scout: 3 });
});

test('a member without a record counts as alive', () => {
  const party = [putMember('ana', { deathState: 'downed' }), { instanceId: 'lost', templateId: 'lost' }];
  expect(DeathHandler.isWipe(testSave({ party }))).toBe(false);
});
