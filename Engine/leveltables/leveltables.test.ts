import { expect, test } from 'vitest';
import {
  addXpToInst,
  allocateStat,
  buildResources,
  freePointsPerLevel,
  getStatsAtLevel,
  newInstance,
  runStatTableTests,
  statGainsBetween,
  XP_TABLE,
} from '.';

const armsman = newInstance('odo', 'armsman', { name: 'Odo' });

test('the level tables self-test passes', () => {
  expect(runStatTableTests().results.filter(({ ok }) => !ok)).toEqual([]);
});

test('reaching the level cap costs 32,340,000', () => {
  expect(XP_TABLE.slice(0, 98).reduce((sum, cost) => sum + cost, 0)).toBe(32_340_000);
});

test('several level-ups at once are logged in order', () => {
  expect(addXpToInst(armsman, 800).levelUpLines).toEqual([
    '  ✦ Odo reached level 2!',
    '    ✧ 2 stat points to allocate',
    '  ✦ Odo reached level 3!',
    '    ✧ 2 stat points to allocate',
  ]);
  const capped = { ...armsman, level: 99, paragonXp: 999_999 };
  expect(addXpToInst(capped, 1_100_001).levelUpLines).toEqual([
    '  ✦ Odo reached Paragon 1!',
    '  ✦ Odo reached Paragon 2!',
  ]);
});

test.each([
  { fate: 'living', state: {}, gained: true },
  { fate: 'downed', state: { deathState: 'downed' as const }, gained: false },
  { fate: 'lost for good', state: { permadead: true }, gained: false },
])('a level fills the pools of the $fate by what the maxima rose: $gained', ({ state, gained }) => {
  const hurt = { ...armsman, ...state, currentHp: 7, currentMp: 3 };
  const { inst } = addXpToInst(hurt, 200);
  const rise = inst.maxHp - hurt.maxHp;
  expect(rise).toBe(30);
  expect([inst.currentHp, inst.currentMp]).toEqual(gained ? [7 + rise, 3] : [7, 3]);
});

test('a stat can be raised by no more than the points left', () => {
  const rich = { ...armsman, unspentStatPoints: 3, currentHp: 5 };
  const raised = allocateStat(rich, 'con', 10);
  expect(raised).toMatchObject({ unspentStatPoints: 0, maxHp: rich.maxHp + 30, currentHp: 5 });
  expect(allocateStat(rich, 'luck')).toBe(rich);
  expect(allocateStat(rich, 'con', -1)).toBe(rich);
});

test('a race changes a new character, never the stats of a class', () => {
  const plain = getStatsAtLevel(null, 'armsman', 1);
  expect(getStatsAtLevel('dizozuv', 'armsman', 1)).toEqual(plain);
  expect(newInstance('a', 'armsman', { raceId: 'dizozuv' }).stats.raw).not.toEqual(plain);
  expect(statGainsBetween(null, 'armsman', 1, 11)).toMatchObject({ dex: 10, con: 10, str: 0 });
});

test('an unknown class has no stats, only mana, and builds no character', () => {
  expect(getStatsAtLevel(null, 'constructor', 5).con).toBe(0);
  expect(freePointsPerLevel('constructor')).toBe(5);
  expect(buildResources('constructor', 30)).toEqual({ mana: { current: 30, max: 30 } });
  expect(() => newInstance('a', 'constructor')).toThrow('Unknown class: constructor');
});

test('a class brings its resources into a fight in its own order', () => {
  expect(Object.entries(buildResources('abolisher', 90))).toEqual([
    ['stamina', { current: 100, max: 100 }],
    ['mana', { current: 90, max: 90 }],
    ['rage', { current: 0, max: 100 }],
  ]);
});
