/*
 * Checks the criteria and the scoring against small made-up saves and against the real achievement
 * and zone tables. runAchievementTests first works through CASES, then checks zone completion, how
 * often the company is asked for, and the point totals. Each check is reported under its label,
 * and the collected result is returned to the caller.
 */
import { type SelfTestResult, selfTest } from '../selfTest';
import type { AchievementCriteria, CompanionInstance, Save } from '../types';
import { isKnownCriteriaType, meetsCriteria } from './criteria';
import { evaluateAll } from './evaluate';
import { achievementDefs, earnedPoints, maxPoints, pointsOf, ZONE_ITEMS } from './table';

type Case = readonly [label: string, criterion: AchievementCriteria, save: Partial<Save>, met: boolean];

/**
 * Two kinds with 6 and 4 kills make 10 in total, so tenKills is just met, elevenKills is one
 * short, and the number of different kinds is 2.
 */
const KILLS: Partial<Save> = { collections: { kills: { a: 6, b: 4 } } };
const tenKills: AchievementCriteria = { type: 'total_kills', threshold: 10 };
const elevenKills: AchievementCriteria = { type: 'total_kills', threshold: 11 };
/**
 * The first zone in the table stands in for the rest. It is undefined when the table is empty, and
 * the zone checks are then skipped.
 */
const poolOfZone = Object.entries(ZONE_ITEMS).map(([zoneId, pool]) => ({ zoneId, pool }))[0];

/**
 * These cases run with an empty company, so they must not depend on members. In the survival cases
 * 1000 ticks are exactly 10 days, while 999 are 9.99 and fall short, as the measure is not
 * rounded.
 */
const CASES: readonly Case[] = [
  ['an empty game has killed nothing', { type: 'total_kills', threshold: 1 }, {}, false],
  ['a threshold is a floor', tenKills, KILLS, true],
  ['one short of it is not enough', elevenKills, KILLS, false],
  ['kinds of creature are counted apart', { type: 'unique_creatures_slain', threshold: 2 }, KILLS, true],
  ['an unknown type is never met', { type: 'luck' }, KILLS, false],
  ['"all" needs every part', { type: 'all', of: [tenKills, elevenKills] }, KILLS, false],
  ['"all" of nothing is not met', { type: 'all', of: [] }, KILLS, false],
  ['"any" takes one part', { type: 'any', of: [elevenKills, tenKills] }, KILLS, true],
  ['"any" of nothing is not met', { type: 'any', of: [] }, KILLS, false],
  ['parts nest', { type: 'all', of: [{ type: 'any', of: [tenKills] }] }, KILLS, true],
  ['hardcore is a mode', { type: 'mode_flag', flag: 'hardcore' }, { mode: 'hardcore' }, true],
  ['a normal game is not hardcore', { type: 'mode_flag', flag: 'hardcore' }, { mode: 'normal' }, false],
  ['ironman is a flag of the run', { type: 'mode_flag', flag: 'ironman' }, { ironman: true }, true],
  ['ten days are a thousand ticks', { type: 'days_survived', threshold: 10 }, { worldTick: 1000 }, true],
  ['and not one less', { type: 'days_survived', threshold: 10 }, { worldTick: 999 }, false],
  ['a zone without a list is never complete', { type: 'zone_items_collected', zoneId: 'nowhere' }, {}, false],
];

/** Self-test against the real table. */
export function runAchievementTests(): SelfTestResult {
  return selfTest((check) => {
    const nobody = () => [];
    for (const [label, criterion, save, met] of CASES) {
      check(label, meetsCriteria(criterion, { save, instances: nobody }) === met);
    }
    check('a missing criterion is not met', !meetsCriteria(undefined, { instances: nobody }));

    if (poolOfZone) {
      const { zoneId, pool } = poolOfZone;
      // One of each item is enough, because the zone rule asks for a count above 0.
      const holding = (itemIds: readonly string[]): Partial<Save> => ({
        collections: { items: Object.fromEntries(itemIds.map((itemId) => [itemId, 1])) },
      });
      const complete = (save: Partial<Save>) =>
        meetsCriteria({ type: 'zone_items_collected', zoneId }, { save, instances: nobody });
      check('a zone is complete with its whole list', complete(holding(pool)));
      // Dropping the first item also works for a list of one: the collection is then empty and the
      // zone still incomplete.
      check('and not with one item missing', !complete(holding(pool.slice(1))));
    }

    let asked = 0;
    const counting = (): CompanionInstance[] => {
      // Counts the calls, so the next checks can tell whether a rule asked for the company.
      // Gathering the members may be costly, hence rules about the save alone must not ask.
      asked += 1;
      return [];
    };
    meetsCriteria(tenKills, { save: KILLS, instances: counting });
    check('criteria about deeds load nobody', asked === 0);
    meetsCriteria({ type: 'character_level', threshold: 1 }, { save: KILLS, instances: counting });
    // The total includes the call before, so 1 means that the kill rule asked zero times and the
    // level rule once.
    check('criteria about people ask for them once', asked === 1);

    check(
      'every achievement asks for something known',
      achievementDefs.every(({ criteria }) => isKnownCriteriaType(criteria.type)),
    );
    check(
      'the most a game can earn is the sum of all points',
      maxPoints === achievementDefs.reduce((sum, def) => sum + pointsOf(def), 0),
    );
    check('an empty game has earned nothing', earnedPoints({}) === 0);

    const unlockedAt = '2040-01-01T00:00:00.000Z';
    // Claims each real achievement plus one id that is not in the table. Points are summed by
    // walking the table, so the extra id adds nothing and the total equals maxPoints.
    const claims = Object.fromEntries(
      [...achievementDefs.map(({ id }) => id), 'made_up'].map((id) => [id, { unlockedAt }]),
    );
    check('what is no achievement earns nothing', earnedPoints({ achievements: claims }) === maxPoints);
    // evaluateAll replaces the claimed achievements with those it has found itself, starting from
    // none. As the save holds nothing else, no criterion is met and the score is 0.
    const { points, pointsByCategory } = evaluateAll({ achievements: claims }, nobody);
    check('claims alone score nothing', points === 0);
    const byCategory = Object.values(pointsByCategory).reduce((sum, part) => sum + part, 0);
    check('the categories add up', byCategory === points);
  });
}
