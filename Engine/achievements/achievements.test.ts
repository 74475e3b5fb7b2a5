/*
 * Checks meetsCriteria against a table of criteria and also runs the module's own self-test. Two
 * members, ann and bob, are registered first and form the company for rows that bring none of
 * their own. Each row then goes through meetsCriteria with its save, if it has one, and a function
 * that returns the company. Many rows come in pairs on either side of a threshold, so an
 * off-by-one comparison fails one of the two.
 */
import { expect, test } from 'vitest';
import { newInstance } from '../leveltables';
import { memberNow, putMember } from '../services/testParty';
import { SKILL_DEFS } from '../skills';
import type { AchievementCriteria, CompanionInstance, Save } from '../types';
import { CRITERIA_TYPES, meetsCriteria, runAchievementTests } from '.';

test('the achievements self-test passes', () => {
  // Comparing the failed results with an empty list makes a failing run print which checks failed,
  // not just that one did.
  expect(runAchievementTests().results.filter(({ ok }) => !ok)).toEqual([]);
  // CRITERIA_TYPES is the key list of the rule table, so adding or removing a rule means changing
  // this number too.
  expect(CRITERIA_TYPES).toHaveLength(42);
});

const skillIds = Object.keys(SKILL_DEFS);
// Ann's best skill is gaming and bob's is riding, both at 30. Together they have two skills at 30
// though neither has both, which the skills_at_level rows rely on.
putMember('ann', { level: 12, skills: { gaming: 30, riding: { level: 9, xp: 0 } }, gear: { head: 'hat' } });
putMember('bob', { level: 5, raceId: 'sephir', paragonXp: 1_000_000, skills: { riding: 30 } });
const company = [memberNow('ann'), memberNow('bob')];
/**
 * The later spreads win over ann's fields, so the adept ends up with each known skill at exactly
 * 50: threshold 50 is met and 51 is not.
 */
const adept: CompanionInstance = {
  ...memberNow('ann'),
  ...newInstance('adept', 'armsman'),
  skills: Object.fromEntries(skillIds.map((id) => [id, 50])),
};
/**
 * Only the xp differs between the two recruits used below: level 10 with 0 xp counts as level 0,
 * while 5 xp lets the 10 stand.
 */
const recruit = (xp: number): CompanionInstance => ({
  ...memberNow('ann'),
  generic: true,
  skills: { gaming: { level: 10, xp } },
});

test.each<{
  criterion: AchievementCriteria;
  save?: Partial<Save>;
  company?: CompanionInstance[];
  met: boolean;
}>([
  { criterion: { type: 'character_level', threshold: 12 }, met: true },
  { criterion: { type: 'character_level', threshold: 13 }, met: false },
  { criterion: { type: 'companion_level', threshold: 5, count: 2 }, met: true },
  { criterion: { type: 'companion_level', threshold: 6, count: 2 }, met: false },
  { criterion: { type: 'skill_level', threshold: 30 }, met: true },
  { criterion: { type: 'skill_level', skillId: 'climbing', threshold: 1 }, met: false },
  { criterion: { type: 'skill_level', skillId: 'gaming', threshold: 10 }, company: [recruit(0)], met: false },
  { criterion: { type: 'skill_level', skillId: 'gaming', threshold: 10 }, company: [recruit(5)], met: true },
  // The best of each skill may belong to different people.
  { criterion: { type: 'skills_at_level', threshold: 30, count: 2 }, met: true },
  { criterion: { type: 'skills_at_level', threshold: 30, count: 3 }, met: false },
  { criterion: { type: 'all_skills_at_level', threshold: 50 }, company: [adept], met: true },
  { criterion: { type: 'all_skills_at_level', threshold: 51 }, company: [adept], met: false },
  { criterion: { type: 'races_recruited', threshold: 2 }, met: false },
  { criterion: { type: 'paragon_level', threshold: 1 }, met: true },
  { criterion: { type: 'equipped_slots_filled', threshold: 2 }, met: false },
  {
    criterion: { type: 'kills_tagged', tag: 'beast', threshold: 7 },
    save: { collections: { kills: { colonial_sewer_rat: 3, tunnel_roach: 4, unheard_of: 9 } } },
    met: true,
  },
  {
    criterion: { type: 'kills_tagged', tag: 'beast', threshold: 8 },
    save: { collections: { kills: { colonial_sewer_rat: 3, tunnel_roach: 4, unheard_of: 9 } } },
    met: false,
  },
  {
    criterion: { type: 'reputations_at_tier', tier: 'honored', threshold: 2 },
    save: { reputation: { a: 90_000, b: 89_999 } },
    met: false,
  },
  { criterion: { type: 'reputation_tier', factionId: 'a', tier: 'friendliest' }, met: false },
  { criterion: { type: 'item_owned', itemId: 'twig' }, met: false },
  {
    criterion: { type: 'items_of_quality', quality: 'common', threshold: 3 },
    save: { inventory: [{ itemId: 'grilled_rat_meat', qty: 3 }] },
    met: true,
  },
  { criterion: { type: 'quests_tagged', tag: 'unheard_of' }, met: false },
])('$criterion met: $met', ({ criterion, save, company: people = company, met }) => {
  // The function returns the same array on each call, and rows without a save pass undefined,
  // which meetsCriteria turns into an empty save.
  expect(meetsCriteria(criterion, { save, instances: () => people })).toBe(met);
});
