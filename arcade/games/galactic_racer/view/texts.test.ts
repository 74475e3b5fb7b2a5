/*
 * Checks the texts that depend on rounding or on the state of the race: lap times, the rivals'
 * figures and the banner.
 */
import { expect, test } from 'vitest';
import { RacerSim } from '../rules/sim';
import { bannerText, formatLapTime, rivalTierText } from './texts';

// The last two cases round up into the next digit: 59.97 s must carry into the minutes and not
// read 0:60.0.
test.each([
  [75.34, '1:15.3'],
  [5.2, '0:05.2'],
  [9.97, '0:10.0'],
  [59.97, '1:00.0'],
])('a lap of %f s is written %s', (seconds, text) => {
  expect(formatLapTime(seconds)).toBe(text);
});

// Cycles count from zero, so 2 is the third cup.
test('from the third cup on the rivals are described by their figures', () => {
  expect(rivalTierText(2)).toBe('94% of their top speed on the straights, 93% of the grip in a corner.');
});

// Each case overrides only the named fields of a fresh sim.
test.each([
  [{ phase: 'countdown', phaseT: 0.3 }, 'GO!'],
  [{ phase: 'results', finishPos: 3 }, 'FINISH — 3rd!'],
  [{ phase: 'results', finishPos: 4 }, 'FINISH — 4th!  Out of the running.'],
  [{ phase: 'podium', cupRank: 4 }, 'CUP COMPLETE'],
  [{ phase: 'over', power: -3, explodeFx: true }, 'MACHINE DESTROYED'],
  [{ phase: 'over', power: 0, explodeFx: false }, ''],
])('the banner for %o is "%s"', (state, text) => {
  expect(bannerText(Object.assign(new RacerSim(), state))).toBe(text);
});
