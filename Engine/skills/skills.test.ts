import { expect, test } from 'vitest';
import type { SkillMap } from '../types';
import {
  addSkillXp,
  grantSkill,
  normSkill,
  PROFESSION_SKILLS,
  professionsOf,
  runSkillTests,
  SKILL_MAX_LEVEL,
  skillProgress,
  skillXpToNext,
  startingSkills,
  UNIVERSAL_SKILLS,
  WEAPON_SKILLS,
} from '.';

test('the skills self-test passes', () => {
  expect(runSkillTests().results.filter(({ ok }) => !ok)).toEqual([]);
});

test('the tables hold 17 weapon skills and 35 professions', () => {
  expect([WEAPON_SKILLS.length, PROFESSION_SKILLS.length]).toEqual([17, 35]);
});

test.each([
  { level: 1, cost: 100 },
  { level: 98, cost: 485_100 },
  { level: 99, cost: Number.POSITIVE_INFINITY },
])('level $level costs $cost', ({ level, cost }) => {
  expect(skillXpToNext(level)).toBe(cost);
});

test.each([
  { given: 'nothing', amount: 0, entry: { level: 98, xp: 10 }, after: { level: 98, xp: 10 }, ups: [] },
  { given: 'a loss', amount: -5, entry: 40, after: 40, ups: [] },
  { given: 'a little', amount: 5, entry: 40, after: { level: 40, xp: 5 }, ups: [] },
  { given: 'two levels', amount: 400, entry: undefined, after: { level: 3, xp: 0 }, ups: [2, 3] },
  {
    given: 'more than the last level costs',
    amount: 485_100 + 900,
    entry: { level: 98, xp: 0 },
    after: { level: 99, xp: 0, paragonXp: 900 },
    ups: [99],
  },
  {
    given: 'two paragon levels',
    amount: 2_100_000,
    entry: { level: 99, xp: 0 },
    after: { level: 99, xp: 0, paragonXp: 2_100_000 },
    ups: [1, 2],
  },
])('a skill is given $given', ({ amount, entry, after, ups }) => {
  const skills: SkillMap = entry === undefined ? {} : { mining: entry };
  const character = { name: 'Odo', skills };
  const { inst, levelUps } = addSkillXp(character, 'mining', amount);
  expect(inst).toEqual({ name: 'Odo', skills: { mining: after } });
  expect(levelUps.map(({ level }) => level)).toEqual(ups);
});

test('progress through a level, and for a skill never learned', () => {
  const character = { skills: { mining: { level: 1, xp: 25 }, old: 2 } };
  expect(skillProgress(character, 'mining')).toMatchObject({
    level: 1,
    xp: 25,
    xpToNext: 100,
    pct: 25,
    paragon: 0,
  });
  expect(skillProgress(character, 'old')).toMatchObject({ level: 2, xp: 0, xpToNext: 300, pct: 0 });
  expect(skillProgress(character, 'fishing')).toEqual({
    level: 0,
    xp: 0,
    xpToNext: 0,
    pct: 0,
    paragon: 0,
    paragonInto: 0,
    paragonCycle: 1_000_000,
  });
});

test('whoever joins later starts higher, but has never played at the arcade', () => {
  expect(startingSkills('miner', 40)).toMatchObject({
    mining: { level: 40, xp: 0 },
    riding: { level: 40, xp: 0 },
    gaming: { level: 1, xp: 0 },
  });
});

test('an unknown class starts with the universal skills', () => {
  expect(Object.keys(startingSkills('constructor'))).toEqual([...UNIVERSAL_SKILLS]);
});

test('granting leaves a skill that is known as it is, and ignores an unknown one', () => {
  const miner = { skills: { mining: { level: SKILL_MAX_LEVEL, xp: 0 } } };
  expect(grantSkill(grantSkill(miner, 'mining'), 'mining')).toEqual({ ...miner, unlockedSkills: ['mining'] });
  expect(grantSkill(miner, 'toString')).toBe(miner);
  expect(professionsOf(grantSkill(miner, 'pyromancy'))).toEqual(['mining']);
  expect(normSkill(grantSkill(miner, 'pyromancy').skills.mining).level).toBe(99);
});
