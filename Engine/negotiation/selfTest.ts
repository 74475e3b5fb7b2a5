/*
 * Checks the parley rules with fixed dice and hand-made creatures, so that each outcome is known
 * beforehand. The run goes from single reaction rolls to whole groups, then to their standing,
 * temper and speech, and ends with the odds and the draw that settles a parley. One exported
 * function runs the checks and returns their result; the other turns such a result into text and
 * runs nothing.
 */
import type { NumberSource } from '../rng';
import { type SelfTestResult, selfTest, selfTestReport } from '../selfTest';
import type { MobTemplate, Register } from '../types';
import {
  groupReactionMod,
  groupRegister,
  groupStanding,
  isNegotiable,
  narrate,
  parleyChance,
  resolveParley,
  rollGroupReaction,
  rollReaction,
  skillsForRegister,
} from './parley';

/** A random source that cycles through the given dice. */
function dice(...faces: readonly number[]): NumberSource {
  // The count lives in the closure, so successive calls walk through the faces and wrap round.
  // Taking off half a face lands in the middle of a sixth: face 3 gives 2.5 / 6, about 0.417, and
  // floor(6x) + 1 leads back to 3.
  let thrown = 0;
  return () => ((faces[thrown++ % faces.length] ?? 1) - 0.5) / 6;
}

const speaker = (more: Partial<MobTemplate> = {}) => ({ sapient: true, factionId: 'slavers', ...more });

export function runNegotiationTests(): SelfTestResult {
  return selfTest((check) => {
    // Builds new dice on each call, so two calls with the same faces inside one check see the same
    // throw.
    const roll = (d1: number, d2: number, standing = 0, mod = 0) => rollReaction(standing, mod, dice(d1, d2));
    check('double six lets the party pass', roll(6, 6).total === 12 && roll(6, 6).band === 'friendly');
    check('double one means a fight', roll(1, 1).total === 2 && roll(1, 1).band === 'combat');
    check('seven leaves room to talk', roll(3, 4).band === 'parley');
    check('an enemy must throw three more', roll(5, 5, -40_000).total === 7);
    check('a bad name and a bad temper each cost one', roll(6, 6, -10_000, -1).total === 10);
    check('a good name brings two', roll(3, 4, 30_000).band === 'friendly');
    check('fame beyond that brings nothing', roll(3, 4, 420_000).total === 7);

    const reaction = rollGroupReaction([speaker(), speaker()], { slavers: -1000 }, dice(6, 6));
    check('a thinking group reacts', reaction?.total === 11 && reaction.band === 'friendly');
    check('and tells whose it is, once', reaction?.factionIds.join() === 'slavers');
    check('a beast in the group ends all talk', !isNegotiable([speaker(), { sapient: false }], {}));
    // The limit itself still talks: -60,001 is refused here, and the next check accepts -60,000.
    check('those who attack on sight do not talk', !isNegotiable([speaker()], { slavers: -60_001 }));
    check('enemies still do', isNegotiable([speaker()], { slavers: -60_000 }));

    const mixed = [speaker({ factionId: 'a', reactionMod: -1 }), speaker({ factionId: 'b', reactionMod: 2 })];
    check('the worst standing counts', groupStanding(mixed, { a: -10_000, b: -40_000 }) === -40_000);
    check(
      'who has no faction bears no grudge',
      groupStanding([speaker({ factionId: null })], { a: -5 }) === 0,
    );
    check('tempers add up', groupReactionMod(mixed) === 1);

    const register = (...all: (Register | undefined)[]) =>
      groupRegister(all.map((one) => speaker({ register: one })));
    check('one way of speech is kept', register('crude', 'crude') === 'crude');
    check('two make it neutral', register('crude', 'fancy') === 'neutral');
    check('silence is neutral', register('crude', undefined) === 'neutral' && register() === 'neutral');
    check(
      'neutral ground takes either skill',
      skillsForRegister('neutral').join() === 'streetwise,etiquette',
    );

    // Rounded to six places so that floating-point noise cannot upset the exact comparisons below.
    const odds = (cha: number, skillLevel: number, standing: number) =>
      Number(parleyChance({ cha, skillLevel }, standing).toFixed(6));
    check('a novice has two chances in five', odds(10, 1, 0) === 0.395);
    check('a bad name costs a tenth', odds(8, 1, -1) === 0.215);
    check('nobody is certain', odds(14, 20, -1) === 0.95);
    check('nobody is hopeless', odds(0, 0, -40_000) === 0.05);
    // A draw equal to the chance fails: 0.49 wins against 0.5, and 0.5 loses.
    check('one draw settles it', resolveParley(0.5, () => 0.49) && !resolveParley(0.5, () => 0.5));
    check(
      'either line may be told',
      narrate('crude', 'hostile', () => 0) !== narrate('crude', 'hostile', () => 0.5),
    );
  });
}

export const reportNegotiationTests = (result: SelfTestResult): string =>
  selfTestReport('NEGOTIATION TESTS', result);
