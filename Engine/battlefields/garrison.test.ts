import { beforeEach, expect, test } from 'vitest';
import { changeMember } from '../services/members';
import { memberNow, putMember } from '../services/testParty';
import type { Save } from '../types';
import type { FieldCommandResult } from './field';
import * as garrison from './garrison';
import { recruitGeneric } from './recruits';
import { fieldSave, newsOf, putFieldDef, stateOf } from './testField';
import { instancePower } from './units';

beforeEach(() => {
  putFieldDef({ tilePopMax: 2 });
});

const errorOf = (result: FieldCommandResult) => (result.ok ? null : result.error);

function done(result: FieldCommandResult): Save {
  if (!result.ok) throw new Error(result.error);
  return result.save;
}

test('a deployed member goes to the first tile with room, and is recalled to the guildhall', () => {
  const leader = putMember('eve');
  const party = [leader, putMember('cid')];
  const roster = [putMember('dot', { deathState: 'downed' })];
  let save = fieldSave({}, { ann: '0,0' }, { party, roster });
  save = done(garrison.deployUnit(save, 'meadow', 'dot'));
  save = done(garrison.deployUnit(save, 'meadow', 'cid'));
  expect(save).toMatchObject({ party: [leader], roster: [] });
  expect(errorOf(garrison.deployUnit(save, 'meadow', 'eve'))).toContain("The party can't go empty");
  const withDead = { ...save, party: [leader, putMember('fay', { deathState: 'dead' })] };
  expect(errorOf(garrison.deployUnit(withDead, 'meadow', 'eve'))).toContain("The party can't go empty");
  expect(stateOf(save).units).toMatchObject({ dot: { tileKey: '0,0' }, cid: { tileKey: null } });
  save = done(garrison.recallUnit(save, 'meadow', 'cid'));
  expect(save.roster).toEqual([{ instanceId: 'cid', templateId: 'cid' }]);
  expect(newsOf(save).slice(1)).toEqual([
    'dot deployed to Meadow (0,0).',
    'cid deployed to Meadow (reserve).',
    'cid recalled from Meadow to the guildhall.',
  ]);
});

test('a unit can claim only an adjacent tile', () => {
  const save = fieldSave({ '1,1': { control: 'enemy' } }, { ann: '0,0', bob: null });
  const station = (id: string, key: string) => garrison.stationUnit(save, 'meadow', id, key);
  expect(errorOf(station('ann', '2,2'))).toBe('Units can only claim ground adjacent to their tile.');
  expect(errorOf(station('bob', '0,1'))).toBe('Units can only claim ground adjacent to their tile.');
  expect(errorOf(station('ann', '1,1'))).toBe('That ground is held by the enemy — attack it instead.');
  expect(errorOf(station('ann', '9,9'))).toBe('No such tile.');
  const claimed = done(station('ann', '0,1'));
  expect(stateOf(claimed)).toMatchObject({
    tiles: { '0,1': { control: 'player' } },
    units: { ann: { tileKey: '0,1' } },
  });
  const full = done(station('bob', '0,0'));
  expect(errorOf(garrison.stationUnit(full, 'meadow', 'ann', '0,0'))).toBe(
    'Tile is at its population limit (2).',
  );
});

test('a whole garrison moves, up to the capacity of the target', () => {
  const save = fieldSave({}, { ann: '0,0', bob: '0,0', cid: '0,1', dot: '0,0' });
  const result = garrison.stationAllUnits(save, 'meadow', '0,0', '0,1');
  expect(result).toMatchObject({ ok: true, moved: 1, left: 2 });
  expect(newsOf(result.save).at(-1)).toBe('1 unit advanced 0,0 → 0,1 (2 left behind — 0,1 is full).');
  expect(stateOf(result.save).units).toMatchObject({ ann: { tileKey: '0,1' }, bob: { tileKey: '0,0' } });
  expect(errorOf(garrison.stationAllUnits(result.save, 'meadow', '0,0', '0,1'))).toBe(
    '0,1 is at its population limit (2).',
  );
});

test('recruits can be renamed and dismissed, companions cannot', () => {
  const recruit = recruitGeneric('swordsman', 'trob', 10);
  const id = recruit?.instanceId ?? '';
  const base = fieldSave({}, { ann: '0,0' });
  const units = { ...stateOf(base).units, [id]: { templateId: 'generic_swordsman', tileKey: '0,0' } };
  const save = { ...base, battlefields: { meadow: { ...stateOf(base), units } } };
  expect(errorOf(garrison.renameGenericUnit(save, 'ann', 'Ann'))).toBe(
    'Only generic recruits can be renamed.',
  );
  expect(errorOf(garrison.renameGenericUnit(save, id, '   '))).toBe('A name is required.');
  done(garrison.renameGenericUnit(save, id, ` ${'x'.repeat(45)}`));
  expect(memberNow(id).name).toBe('x'.repeat(40));
  expect(errorOf(garrison.dismissUnit(save, 'meadow', 'ann'))).toBe(
    'Only generic recruits can be dismissed.',
  );
  changeMember(id, (member) => ({ ...member, gear: { ...member.gear, head: 'tin_cap' } }));
  const left = done(garrison.dismissUnit(save, 'meadow', id));
  expect(stateOf(left).units).toEqual({ ann: { templateId: 'ann', tileKey: '0,0' } });
  expect(left.inventory).toEqual([{ itemId: 'tin_cap', qty: 1 }]);
  expect(() => memberNow(id)).toThrow();
});

test('power scales with health down to a tenth, and downed units have none', () => {
  const at = (currentHp: number, more = {}) => {
    putMember('ann', { currentHp, maxHp: 100, ...more });
    return instancePower(memberNow('ann'));
  };
  expect(at(25) / at(100)).toBeCloseTo(0.5);
  expect(at(2)).toBe(at(10));
  expect(at(200)).toBe(at(100));
  expect(at(100, { deathState: 'downed' })).toBe(0);
});
