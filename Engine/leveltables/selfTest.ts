import { paragonAsserts } from '../paragon';
import { type SelfTestResult, selfTest } from '../selfTest';
import { addXp, addXpToInst, allocateStat, characterParagon, newInstance } from './growth';
import {
  freePointsPerLevel,
  guaranteedStatsAtLevel,
  MAX_LEVEL,
  STAT_KEYS,
  startingStats,
  xpToNextLevel,
} from './tables';

/** Self-test against the real tables. */
export function runStatTableTests(): SelfTestResult {
  return selfTest((check) => {
    const baseline = startingStats('armsman');
    check('an armsman starts at dex 15', baseline.dex === 15);
    check(
      'every stat of a block is a number',
      STAT_KEYS.every((key) => Number.isFinite(baseline[key])),
    );
    check(
      'what the class does not gain is left to the player',
      freePointsPerLevel('armsman') === 2 &&
        freePointsPerLevel('illusionist') === 3 &&
        freePointsPerLevel('elementalist') === 2,
    );
    const second = guaranteedStatsAtLevel('armsman', 2);
    check(
      'level 2 brings the class its own gains only',
      second.dex === baseline.dex + 1 && second.con === baseline.con + 1 && second.str === baseline.str,
    );
    check(
      'the curve starts at 200 and ends at the cap',
      MAX_LEVEL === 99 && xpToNextLevel(1) === 200 && xpToNextLevel(MAX_LEVEL) === Number.POSITIVE_INFINITY,
    );

    const fresh = newInstance('odo', 'armsman');
    check('health follows con and level', fresh.maxHp === fresh.stats.raw.con * 10 + 20);
    const { inst: grown, levelUpLines } = addXpToInst(fresh, 200);
    check(
      'the first level brings points, gains and a line',
      grown.level === 2 &&
        grown.unspentStatPoints === 2 &&
        grown.stats.raw.dex === baseline.dex + 1 &&
        levelUpLines.length > 0,
    );
    check('below the cap nothing is banked', grown.paragonXp === 0);
    const placed = allocateStat(grown, 'str', 2);
    check(
      'placed points are spent',
      placed.unspentStatPoints === 0 && placed.stats.raw.str === grown.stats.raw.str + 2,
    );
    check('without points nothing can be placed', allocateStat(placed, 'str', 5) === placed);

    const capped = { ...fresh, level: MAX_LEVEL };
    const banked = addXpToInst(capped, 250_000);
    check(
      'at the cap experience is banked in silence',
      banked.inst.level === MAX_LEVEL &&
        banked.inst.xp === 0 &&
        banked.inst.paragonXp === 250_000 &&
        banked.levelUpLines.length === 0,
    );
    const paragon = addXpToInst(banked.inst, 1_000_000);
    check(
      'paragon 1 is announced and gives nothing else',
      characterParagon(paragon.inst) === 1 &&
        paragon.levelUpLines.join().includes('Paragon 1') &&
        paragon.inst.paragonXp === 1_250_000 &&
        paragon.inst.unspentStatPoints === 0 &&
        paragon.inst.maxHp === banked.inst.maxHp,
    );
    const last = addXp({ ...fresh, level: 98 }, xpToNextLevel(98) + 700);
    check(
      'what the last level leaves over is banked',
      last.level === 99 && last.xp === 0 && last.paragonXp === 700,
    );

    paragonAsserts(check);
  });
}
