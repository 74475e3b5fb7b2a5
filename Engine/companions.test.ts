import { expect, test } from 'vitest';
import {
  buildCompanionInstance,
  COMPANIONS,
  canEncounterCompanion,
  getAbilitiesForClass,
} from './companions';
import { UNIVERSAL_SKILLS } from './skills';

function build(id: string, changes: object = {}) {
  const template = COMPANIONS[id];
  if (!template) throw new Error(`No companion ${id}`);
  return buildCompanionInstance({ ...template, ...changes }, `${id}_1`);
}

test.each([
  {
    id: 'vuza_riruvi',
    stats: [8, 10, 9, 16, 12, 10, 11, 15],
    hp: 110,
    mp: 240,
    points: 0,
    mount: 'glimmer_courser',
  },
  { id: 'gralor', stats: [16, 10, 16, 8, 10, 12, 10, 9], hp: 200, mp: 120, points: 3, mount: 'basaltback' },
  { id: 'ondura', stats: [10, 9, 11, 10, 18, 25, 10, 10], hp: 210, mp: 150, points: 8, mount: 'basaltback' },
  { id: 'grosk', stats: [84, 83, 10, 8, 9, 9, 10, 8], hp: 1500, mp: 120, points: 207, mount: 'gruntox' },
])('$id joins as the tables say', ({ id, stats, hp, mp, points, mount }) => {
  const member = build(id);
  expect(Object.values(member.stats.raw)).toEqual(stats);
  expect(member).toMatchObject({
    maxHp: hp,
    currentHp: hp,
    maxMp: mp,
    currentMp: mp,
    unspentStatPoints: points,
  });
  expect(member.gear.mount).toBe(mount);
});

test('the hero starts with a class, the universal skills and clothes', () => {
  const hero = build('vuza_riruvi');
  expect(Object.values(hero.skills).every((entry) => typeof entry === 'object' && entry.level === 1)).toBe(
    true,
  );
  expect(Object.keys(hero.skills)).toEqual(expect.arrayContaining([...UNIVERSAL_SKILLS]));
  expect(Object.keys(hero.gear)).toHaveLength(20);
  expect(hero.gear).toMatchObject({ chest: 'rough_cloth_robe', ranged: 'photon_shooter', head: null });
  expect('accent' in hero || 'raceForm' in hero).toBe(false);
  expect([build('merq').accent, build('gralor').raceForm]).toEqual(['#a06bc4', 'warrior']);
});

test('skills of late joiners stop at 90, points and health do not', () => {
  const veteran = build('wedge', { joinLevel: 95 });
  expect(veteran.skills.running).toEqual({ level: 90, xp: 0 });
  expect(veteran.maxHp - build('wedge', { joinLevel: 1 }).maxHp).toBe(94 * 20);
  expect(veteran.unspentStatPoints % 94).toBe(0);
});

test('gear of the template wins over the mount of the race', () => {
  expect(build('wedge', { gear: { mount: null } }).gear.mount).toBeNull();
  expect(build('wedge', { raceId: 'nobody' }).gear.mount).toBeNull();
});

test('no class learns abilities by level alone', () => {
  expect([getAbilitiesForClass('illusionist', 99), getAbilitiesForClass('constructor', 99)]).toEqual([
    [],
    [],
  ]);
});

test.each([
  { joinLevel: 5, party: [3, 5], met: true },
  { joinLevel: 5, party: [3, 4], met: false },
  { joinLevel: undefined, party: [1], met: true },
])('a party of levels $party meets a companion of level $joinLevel: $met', ({ joinLevel, party, met }) => {
  expect(
    canEncounterCompanion(
      { joinLevel },
      party.map((level) => ({ level })),
    ),
  ).toBe(met);
});
