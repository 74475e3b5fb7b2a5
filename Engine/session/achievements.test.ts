import { expect, test, vi } from 'vitest';
import { memberNow, putMember } from '../services/testParty';
import type { AchievementDef } from '../types';
import { bindInternals } from '.';
import { achievementOperations } from './achievements';
import { testSession } from './testSession';

const defs = vi.hoisted(() => {
  const def = (id: string, more: Partial<AchievementDef>): AchievementDef => ({
    id,
    name: id,
    description: 'Do it.',
    category: 'test',
    points: 5,
    criteria: { type: 'none' },
    rewards: {},
    ...more,
  });
  return [
    def('collector', { points: 0, criteria: { type: 'achievements_unlocked', threshold: 2 } }),
    def('hunter', { criteria: { type: 'total_kills', threshold: 3 }, rewards: { xp: 200, title: 'Hunter' } }),
    // Reached only through the XP reward of the previous one.
    def('grown', { criteria: { type: 'character_level', threshold: 2 }, rewards: { currency: 250 } }),
    def('far_off', { criteria: { type: 'total_kills', threshold: 99 } }),
  ];
});
vi.mock('../../Data/achievements.json', () => ({
  default: { achievements: Object.fromEntries(defs.map((def) => [def.id, def])) },
}));

test('one achievement can unlock the next, and each pays once', () => {
  const session = testSession({ party: [putMember('ann')], roster: [putMember('bob')] });
  session.internals = bindInternals(session);
  const { sweepAchievements } = achievementOperations(session);
  expect(sweepAchievements()).toEqual([]);

  const rat = { id: 'rat_1', templateId: 'rat' };
  session.internals.recordCollections(
    [rat, rat, { id: 'stray', templateId: null }],
    [
      { itemId: 'twig', qty: 2 },
      { itemId: 'copper_coin_pouch', qty: 1 },
    ],
  );
  expect(session.save.collections).toEqual({ kills: { rat: 2, stray: 1 }, items: { twig: 2 } });
  expect(sweepAchievements()).toEqual(['hunter', 'grown', 'collector']);
  const lines = session.flush();
  expect(lines.filter((line) => !line.includes('stat point'))).toEqual([
    '\n🏆 Achievement Unlocked: hunter  (5 pts)',
    '   "Do it."',
    '     ✦ ann reached level 2!',
    '   ✦ Reward: +200 XP (each member)',
    '   ✦ Title earned: "Hunter" — set it on the Leaderboards tab.',
    '\n🏆 Achievement Unlocked: grown  (5 pts)',
    '   "Do it."',
    '   ✦ Reward: +2s 50c',
    '\n🏆 Achievement Unlocked: collector',
    '   "Do it."',
  ]);
  expect([memberNow('bob').xp, session.save.currency]).toEqual([0, 250]);
  expect(sweepAchievements()).toEqual([]);
  expect(session.flush()).toEqual([]);
});
