/*
 * Checks which weapon skills a character's gear puts in hand and which abilities its skill levels
 * unlock. The gear cases look items up in a small catalog built here, while skill names, ability
 * ids and unlock levels come from the real skill table, so editing that table can break the
 * expectations. Sets are spread into arrays before they are compared, which makes the order of the
 * results part of the check.
 */
import { describe, expect, test } from 'vitest';
import type { Gear, ItemTemplate } from '../../Engine/types';
import {
  equippedWeaponSkillsOf,
  skillEntryLevel,
  skillName,
  unlockedAbilityEntries,
  usableWeaponSkillsOf,
  weaponSkillOfAbility,
} from './skills';

const item = (id: string, fields: Partial<ItemTemplate>): ItemTemplate => ({
  id,
  name: id,
  type: 'weapon',
  slot: 'mainhand',
  ...fields,
});
const items = {
  sabre: item('sabre', { weaponType: 'sword_1h' }),
  buckler: item('buckler', { type: 'armor', slot: 'offhand', tags: ['shield'] }),
  longbow: item('longbow', { weaponType: 'bow', slot: 'ranged' }),
};

// A slot may hold a bare id or a record with an itemId, and both give the same skill. Null and an
// id that the catalog lacks give none.
test.each<{ gear: Gear; skills: string[] }>([
  { gear: { mainhand: 'sabre', offhand: 'buckler' }, skills: ['one_handed_swords', 'shields'] },
  {
    gear: { mainhand: { uid: 'u1', itemId: 'sabre', sockets: 1, gems: [null] }, ranged: 'longbow' },
    skills: ['one_handed_swords', 'bows'],
  },
  { gear: { mainhand: null, ranged: 'constructor' }, skills: [] },
])('in hand: $skills', ({ gear, skills }) => {
  expect([...equippedWeaponSkillsOf({ gear }, items)]).toEqual(skills);
});

test.each<{ gear: Gear; skills: string[] }>([
  { gear: { ranged: 'longbow' }, skills: ['bows', 'unarmed'] },
  { gear: { mainhand: 'sabre' }, skills: ['one_handed_swords'] },
])('with $gear the abilities of $skills can be used', ({ gear, skills }) => {
  // The longbow alone leaves the main hand empty, so unarmed is added after bows; the sabre fills
  // that hand and keeps unarmed out.
  expect([...usableWeaponSkillsOf({ gear }, items)]).toEqual(skills);
});

describe('unlocked abilities', () => {
  test('come with the skill level that unlocks them, up to the level reached', () => {
    // Level 25 is exactly what cross_slash needs, so the limit is inclusive. The bare 9 of
    // lost_art adds nothing to the list.
    expect(
      unlockedAbilityEntries({ skills: { lost_art: 9, one_handed_swords: { level: 25, xp: 0 } } }),
    ).toEqual([
      { id: 'sword_slash', level: 1 },
      { id: 'sword_thrust', level: 10 },
      { id: 'cross_slash', level: 25 },
    ]);
  });

  test('keep the order in which shapeshifting lists its forms first', () => {
    const ids = unlockedAbilityEntries({ skills: { shapeshifting: 10 } }).map(({ id }) => id);
    expect(ids).toEqual(['avian_form', 'humanoid_form', 'aquatic_form', 'eye_peck', 'talon_slash']);
  });
});

test('an ability of a weapon skill needs that weapon; others need none', () => {
  expect(['sword_slash', 'ember', 'basic_attack'].map(weaponSkillOfAbility)).toEqual([
    'one_handed_swords',
    null,
    null,
  ]);
});

test('skills without a record keep their id as name, and entries without a level count as 1', () => {
  expect([skillName('first_aid'), skillName('toString')]).toEqual(['First Aid', 'toString']);
  expect([skillEntryLevel(40), skillEntryLevel({ xp: 3 }), skillEntryLevel(undefined)]).toEqual([40, 1, 1]);
});
