import { expect, test } from 'vitest';
import { TimeSystem } from '../services/clock';
import { memberNow, putItem, putMember } from '../services/testParty';
import type { Save } from '../types';
import { campOperations } from './camp';
import { STATES } from './context';
import { testSession } from './testSession';

function camp(firemaking: number, logs: number, more: Partial<Save> = {}) {
  putItem('log', { name: 'Log', tags: ['wood'] });
  const skills = { firemaking, first_aid: 50, performing: 33 };
  const ann = putMember('ann', { skills, maxHp: 500, currentHp: 100 });
  const inventory = logs > 0 ? [{ itemId: 'log', qty: logs }] : [];
  const session = testSession({ party: [ann, putMember('bob')], inventory, worldTick: 1000, ...more });
  return { session, ...campOperations(session) };
}
const warm = (cumTicks: number) => ({ camp: { cumTicks, lastTendTick: 1000 } });

test('the first logs warm and heal', () => {
  const { session, tendFire, getCampData } = camp(1, 3);
  tendFire('log');
  expect(session.flush()).toEqual([
    '   🔥 The party tends the fire (2x Log). Camp time: 0.25 days — Campfire Warmth I. (+40 firemaking xp)',
    '   ✓ Auto-saved.',
  ]);
  expect(memberNow('ann')).toMatchObject({
    currentHp: 125,
    activeBuffs: [{ id: 'campfire_warmth_1', remainingDuration: 25 }],
    skills: { firemaking: { xp: 40 } },
  });
  expect(getCampData()).toMatchObject({
    cumTicks: 25,
    tier: 1,
    logsNeeded: 3,
    nextPlan: null,
    wood: [{ itemId: 'log', name: 'Log', qty: 1 }],
    performers: [{ name: 'ann', performingLevel: 33 }],
  });
  tendFire('log');
  expect(session.flush()).toEqual(['   Need 3x Log to keep the fire fed (have 1).']);
});

test.each([
  { firemaking: 80, plan: 'maxPlan', expected: { tier: 5, fuel: 179, tends: 40, ticks: 1000 } },
  { firemaking: 20, plan: 'maxPlan', expected: { tier: 2, fuel: 29, tends: 10, ticks: 250 } },
  { firemaking: 20, plan: 'nextPlan', expected: { tier: 1, fuel: 2, tends: 1, ticks: 25 } },
] as const)('with firemaking $firemaking the $plan is $expected', ({ firemaking, plan, expected }) => {
  expect(camp(firemaking, 0).getCampData()[plan]).toEqual(expected);
});

test('a fire burns out after as long as it was tended', () => {
  const kept = (worldTick: number) => camp(20, 0, { ...warm(250), worldTick }).getCampData().cumTicks;
  expect([kept(1250), kept(1251)]).toEqual([250, 0]);
});

test('stoking stops where the wood or the skill ends', () => {
  const { session, tendFireUntil } = camp(20, 9);
  tendFireUntil('log', 'max');
  expect(session.flush()).toEqual([
    '   🔥 The party keeps the fire fed for 0.75 days (3 tends, 8x Log). Camp time: 0.75 days — Campfire Warmth I. (+120 firemaking xp)',
    '   The fuel ran out short of Campfire Warmth II.',
    '   ✓ Auto-saved.',
  ]);
  tendFireUntil('log');
  const hot = camp(19, 9, warm(25));
  hot.tendFireUntil('log', 'max');
  expect([...session.flush(), ...hot.session.flush()]).toEqual([
    '   Not enough Log to get the fire going (have 1).',
    "   The fire is already as hot as the party's firemaking can hold it.",
  ]);
});

test('a performance buffs everybody, deferred during a fight', () => {
  const { session, performAtCamp } = camp(1, 0);
  session.state = STATES.IN_COMBAT;
  performAtCamp('ann');
  expect(session.flush()).toEqual(['   ⏳ Queued for after this encounter: perform for the party.']);
  session.state = STATES.HOME;
  session.internals.runDeferredActions();
  expect(session.flush().slice(1)).toEqual([
    '   🎶 ann performs for the party — Inspired Performance II. (+60 performing xp)',
    '   ✓ Auto-saved.',
  ]);
  expect(memberNow('bob').activeBuffs).toEqual([{ id: 'inspired_performance_2', remainingDuration: 200 }]);
  session.save = TimeSystem.advanceTime(session.save, 5, 'test');
  performAtCamp('ann');
  expect(memberNow('bob').activeBuffs).toEqual([{ id: 'inspired_performance_2', remainingDuration: 200 }]);
  performAtCamp('bob');
  expect(session.flush().at(-1)).toBe("   bob doesn't know performing.");
});
