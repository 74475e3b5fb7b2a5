/*
 * Covers traps and fleeing, both of which work on party members kept in the record store. Tests
 * script the random numbers with draws where the outcome depends on them, then check the returned
 * log lines and the stored members. Members keep their wounds and XP between calls within a test.
 */
import { afterEach, expect, test } from 'vitest';
import { draws } from '../combat/fixtures';
import { DataStore } from '../datalayer';
import { Rng } from '../rng';
import { RidingSystem } from './escape';
import { memberNow, putMember, testSave } from './testParty';
import { TrapSystem } from './traps';

// Scripted numbers must not carry over into the next test.
afterEach(() => Rng.restore());

test('everyone rolls to detect the trap, and only a miss gets a second roll', () => {
  const party = [
    putMember('blind', { level: 1 }),
    putMember('old', { level: 30 }),
    putMember('trained', { level: 1, skills: { dungeoneering: 20 } }),
  ];
  // In order: blind misses twice, old succeeds with 0.29 against 0.30, and trained misses by level
  // but succeeds with 0.19 against 0.20. A second roll for old would shift the numbers after it.
  const drawn = draws(0.5, 0.5, 0.29, 0.5, 0.19);
  const report = TrapSystem.rollDetection(TrapSystem.livingParty(testSave({ party })));
  expect(drawn.left()).toBe(0);
  // Trained succeeds too, but old comes first in the party.
  expect(report).toMatchObject({ detected: true, detectedBy: 'old', via: 'class' });
  expect(report.rolls.map(({ detected }) => detected)).toEqual([false, true, true]);
});

// A percentage costs at least 1 point: 0.2 of 4 is 0.8, which rounds down to 0 and is raised to 1.
// Flat damage has no such minimum, and without a damage spec the share is 15%, or 30 of 200.
test.each([
  { damage: { mode: 'percentMaxHp', amount: 0.2 }, maxHp: 200, hit: 40 },
  { damage: { mode: 'percentMaxHp', amount: 0.2 }, maxHp: 4, hit: 1 },
  { damage: undefined, maxHp: 200, hit: 30 },
  { damage: { mode: 'flat', amount: 12.7 }, maxHp: 200, hit: 12 },
  { damage: { mode: 'flat' }, maxHp: 200, hit: 0 },
] as const)('$damage costs $hit of $maxHp hit points', ({ damage, maxHp, hit }) => {
  expect(TrapSystem.damageFor({ maxHp }, { damage })).toBe(hit);
});

test('a trap damages every living member and downs those at 0', () => {
  const party = [
    putMember('ana', { currentHp: 10, maxHp: 200 }),
    putMember('bo', { currentHp: 90, maxHp: 200 }),
    putMember('cy', { currentHp: 0, deathState: 'downed' }),
  ];
  const lines = TrapSystem.fire(testSave({ party }), { effect: { damage: { mode: 'flat', amount: 30 } } });
  expect(lines).toEqual(['   ✗ ana takes 30 damage and is downed!', '   ✗ bo takes 30 damage. (60/200)']);
  expect(memberNow('ana')).toMatchObject({ currentHp: 0, deathState: 'downed', rezCost: 700 });
  // The first trap downed ana in the store, so bo is the only one left to pick, and the wounds add
  // up: 60 - 5 = 55.
  draws(0.99);
  const single = { type: 'damage', target: 'random', damage: { mode: 'flat', amount: 5 } } as const;
  expect(TrapSystem.fire(testSave({ party }), { effect: single })).toEqual([
    '   ✗ bo takes 5 damage. (55/200)',
  ]);
});

test('encountering a trap gives the living XP', () => {
  const party = [putMember('ana'), putMember('cy', { deathState: 'downed' })];
  expect(TrapSystem.grantEncounterXp(testSave({ party }), { xp: 100 })).toEqual([
    '   ✦ The party gains dungeoneering experience.',
    "    ✧ ana's dungeoneering skill reached 2",
  ]);
  // Still the empty skills that putMember stored, so the downed member was not trained.
  expect(memberNow('cy').skills).toEqual({});
});

// The second and third rows show the limits of 0 and 1. The last adds up as 0.801 less 0.3 for
// three levels, plus the bonus of 0.25.
test.each([
  { party: 5, enemy: 5, bonus: 0, chance: 0.801 },
  { party: 3, enemy: 12, bonus: 0, chance: 0 },
  { party: 12, enemy: 10, bonus: 0, chance: 1 },
  { party: 5, enemy: 8, bonus: 0.25, chance: 0.751 },
])('level $party escapes level $enemy with a chance of $chance', ({ party: level, enemy, bonus, chance }) => {
  // Fallen members count for the party's level, but not for riding.
  const party = [
    putMember('rider', { level: 1, skills: { riding: 1 } }),
    putMember('fallen', { level, deathState: 'downed', skills: { riding: 99 } }),
  ];
  // The enemy without a level must not upset the result, and the comparison allows for
  // floating-point error.
  expect(RidingSystem.getFleeChance(testSave({ party }), [{ level: enemy }, {}], bonus)).toBeCloseTo(
    chance,
    9,
  );
});

test('fleeing in a dungeon is on foot', () => {
  DataStore.write('templates/zones/pit', { id: 'pit', name: 'Pit', isDungeon: true });
  expect(RidingSystem.fleeSkillId(testSave({ currentZone: 'pit' }))).toBe('running');
  // Without a current zone the party counts as mounted.
  expect(RidingSystem.fleeSkillId(testSave())).toBe('riding');
});

test('members who have outgrown the enemies gain no XP from fleeing', () => {
  const party = [
    putMember('new'),
    putMember('adept', { skills: { riding: 17 } }),
    putMember('old', { skills: { riding: 20 } }),
  ];
  // Against level 10, skill 17 still earns XP and skill 20 earns none. One award can raise several
  // levels, with a line for each.
  const lines = RidingSystem.awardFleeXp(testSave({ party }), 'riding', [{ level: 10 }]);
  expect(lines).toEqual([
    '   ✦ The party gains riding experience.',
    "    ✧ new's riding skill reached 2",
    "    ✧ new's riding skill reached 3",
  ]);
  expect(memberNow('adept').skills.riding).toMatchObject({ level: 17, xp: 171 });
  // An untrained skill stays the plain number it was stored as, while adept's has become a record
  // with level and XP.
  expect(memberNow('old').skills.riding).toBe(20);
  // Only old is left, and when nobody gains, the heading line is left out too.
  const veterans = testSave({ party: party.slice(2) });
  expect(RidingSystem.awardFleeXp(veterans, 'riding', [{ level: 10 }])).toEqual([]);
});
