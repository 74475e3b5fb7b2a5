/*
 * Pins how rewards shrink once a learner outgrows the content. The plain fade comes first, then
 * its effect on whole rewards and losses, then the paragon rules for learners at the level cap.
 * The checks go through a callback, so other suites can run them too. Expected values sit on the
 * edges of the bands, where a shift by one level would show.
 */
import type { Check } from '../selfTest';
import {
  applyOutgrown,
  MIN_TOP_CREDIT,
  outgrownDeadLevel,
  outgrownMult,
  paragonAwareMult,
  paragonReach,
} from './fade';

const tracks = ['skill', 'character', 'reputation'] as const;

/** Assertions about the fade, shared by the self-tests of the rules that use it. */
export function progressionAsserts(check: Check): void {
  const factor = (learner: number) => outgrownMult(learner, 10, 'skill');
  check('a learner below the content earns in full', factor(3) === 1);
  check('a learner on its level earns in full', factor(10) === 1);
  check('three levels above still earn in full', factor(13) === 1);
  // 14 - 10 - 3 leaves one level beyond the grace, so a seventh is gone. The expectation repeats
  // the arithmetic of the code, which lets exact equality hold for a fraction.
  check('the fourth level above begins the fade', factor(14) === 1 - 1 / 7);
  check('the fade is a straight ramp', factor(17) === 1 - 4 / 7);
  check('ten levels above earn nothing', factor(20) === 0);
  check('nothing comes back further up', factor(99) === 0);
  check(
    'all tracks fade alike',
    [3, 14, 17, 20].every((learner) =>
      tracks.every((track) => outgrownMult(learner, 10, track) === factor(learner)),
    ),
  );
  check(
    'content of level 6 is dead at 16',
    tracks.every((track) => outgrownDeadLevel(6, track) === 16),
  );
  check(
    'content of level 0 is dead at 10',
    tracks.every((track) => outgrownDeadLevel(0, track) === 10),
  );
  // At 15 the learner is six levels beyond the grace and keeps 1/7; at 16 the seventh level ends
  // it.
  check(
    'it pays up to the level before',
    outgrownMult(15, 6, 'skill') > 0 && outgrownMult(16, 6, 'skill') === 0,
  );

  // Four levels into the fade leave 3/7 of 100, about 42.86, and the fraction is dropped.
  check('a faded reward is cut to a whole number', applyOutgrown(100, 17, 10, 'character') === 42);
  // The size is cut before the sign returns, so a loss ends at -42 and not at -43.
  check('a faded loss stays a loss', applyOutgrown(-100, 17, 10, 'reputation') === -42);
  // A seventh of 1 would be cut to 0; the minimum of 1 applies to the size, so it holds for losses
  // too.
  check(
    'a live reward never rounds away',
    applyOutgrown(1, 19, 10, 'skill') === 1 && applyOutgrown(-1, 19, 10, 'reputation') === -1,
  );
  check('an outgrown reward is nothing', applyOutgrown(500, 20, 10, 'character') === 0);
  check('no reward stays none', applyOutgrown(0, 17, 10, 'character') === 0);
  check(
    'a level that is no number counts as full credit',
    outgrownMult(Number.NaN, 10, 'skill') === 1 && applyOutgrown(7, Number.NaN, Number.NaN, 'skill') === 7,
  );

  // A learner at the cap of 99, the condition for paragon to count at all.
  const capped = (paragon: number, level: number, elite = false) =>
    paragonAwareMult({ level: 99, paragon }, { level, elite, levelCap: 99 });
  check(
    'paragon means nothing below the cap',
    paragonAwareMult({ level: 40, paragon: 100 }, { level: 20, levelCap: 99 }) ===
      outgrownMult(40, 20, 'skill') &&
      paragonAwareMult({ level: 40, paragon: 100 }, { level: 35, levelCap: 99 }) ===
        outgrownMult(40, 35, 'skill'),
  );
  check(
    'without paragon the plain band holds',
    capped(0, 96) === 1 && capped(0, 89) === 0 && capped(0, 90) > 0,
  );
  check(
    'the reach grows to nine levels at paragon 100',
    paragonReach(0) === 0 && paragonReach(50) === 4.5 && paragonReach(100) === 9 && paragonReach(1000) === 9,
  );
  // Reach 9 makes the learner count as 108. Level 98 is then seven levels beyond the grace and
  // pays nothing, while level 99 is six beyond and keeps 1/7, more than the minimum.
  check(
    'at paragon 100 only content at the cap pays',
    capped(100, 98) === 0 && capped(100, 99) === Math.max(1 - 6 / 7, MIN_TOP_CREDIT),
  );
  // Reach 4.5 gives 103.5, so level 94 lies 6.5 into the fade and level 93 lies 7.5, past its end.
  check('at paragon 50 content five levels down still pays', capped(50, 94) > 0 && capped(50, 93) === 0);
  check('from paragon 1,000 on a plain foe at the cap pays nothing', capped(1000, 99) === 0);
  check('an elite there pays as before', capped(1000, 99, true) === capped(100, 99, true));
  check(
    'below paragon 1,000 elites pay like any other',
    [0, 50, 999].every((paragon) => capped(paragon, 99) === capped(paragon, 99, true)),
  );
  check('an elite at the cap pays a tenth at any depth', capped(1_000_000, 99, true) >= MIN_TOP_CREDIT);
  check(
    'a paragon that is no number above 0 reaches nowhere',
    paragonReach(Number.NaN) === 0 && paragonReach(-5) === 0,
  );
}
