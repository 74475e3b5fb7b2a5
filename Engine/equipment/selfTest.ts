/*
 * Tests the armor rules against the real class table. Each row of WORN becomes one check of
 * canWearArmor, and two more checks cover items with and without a list of classes. The rows
 * include older tier names as well as an unknown armor and an unknown class, which must both be
 * refused.
 */
import { type SelfTestResult, selfTest, selfTestReport } from '../selfTest';
import { canWearArmor, itemAllowedForClass } from './armor';

/** Class, armor, and whether the class may wear it. */
const WORN: readonly (readonly [classId: string, armorType: string, allowed: boolean])[] = [
  ['armsman', 'heavy', true],
  ['armsman', 'medium', true],
  ['armsman', 'clothing', true],
  ['illusionist', 'clothing', true],
  ['illusionist', 'light', false],
  ['elementalist', 'heavy', false],
  ['assassin', 'clothing', true],
  ['assassin', 'medium', false],
  ['survivalist', 'light', true],
  ['survivalist', 'heavy', false],
  ['illusionist', 'cloth', true],
  ['assassin', 'plate', false],
  ['armsman', 'mail', true],
  ['armsman', 'cardboard', false],
  ['nobody', 'clothing', false],
];

/** Self-test against the real classes. */
export function runClassTests(): SelfTestResult {
  return selfTest((check) => {
    // Adding or removing a row changes the number of checks, and with it the total that the report
    // shows.
    for (const [classId, armorType, allowed] of WORN) {
      const label = `${classId} ${allowed ? 'may' : 'may not'} wear ${armorType}`;
      check(label, canWearArmor(classId, armorType) === allowed);
    }
    const sash = { allowedClasses: ['armsman'] };
    check(
      'a list of classes admits those alone',
      itemAllowedForClass(sash, 'armsman') && !itemAllowedForClass(sash, 'assassin'),
    );
    // An empty list means the same as no list, so even the unknown class 'x' is admitted.
    check(
      'without one everybody may',
      itemAllowedForClass({}, 'assassin') && itemAllowedForClass({ allowedClasses: [] }, 'x'),
    );
  });
}

export function reportClassTests(result: SelfTestResult): string {
  return selfTestReport('CLASS / ARMOR TESTS', result);
}
