import { expect, test } from 'vitest';
import { TimeSystem } from './clock';
import { memberNow, putMember, testSave } from './testParty';

const advance = (save: ReturnType<typeof testSave>, ticks: number) =>
  TimeSystem.advanceTime(save, ticks, 'test');

test('due events fire in tick order, ties in scheduling order', () => {
  const fired: unknown[] = [];
  TimeSystem.registerEvent('bell', (save, event) => {
    fired.push(event.payload.n);
    return TimeSystem.scheduleIn(save, 0, 'bell', { n: 'echo' });
  });
  let save = testSave({ worldTick: 100 });
  for (const [ticks, n] of [
    [20, 'late'],
    [10, 'first'],
    [10, 'second'],
    [250, 'waits'],
  ] as const) {
    save = TimeSystem.scheduleIn(save, ticks, 'bell', { n });
  }
  save = TimeSystem.scheduleIn(save, 0.5, 'nobody_knows_me');
  save = advance(save, 30);
  expect(fired).toEqual(['first', 'second', 'late']);
  expect(save.schedule?.map(({ type, dueTick }) => [type, dueTick])).toEqual([
    ['bell', 350],
    ['nobody_knows_me', 101],
    ['bell', 131],
    ['bell', 131],
    ['bell', 131],
  ]);
});

test.each([0, -3, Number.NaN])('%s ticks pass no time', (ticks) => {
  const save = testSave({ worldTick: 7 });
  expect(advance(save, ticks)).toBe(save);
});

test('buffs of the party run out with time, those of the guildhall wait', () => {
  const activeBuffs = [{ id: 'warmth', remainingDuration: 5 }, 'draught'];
  const save = testSave({
    party: [putMember('ana', { activeBuffs })],
    roster: [putMember('bo', { activeBuffs })],
  });
  advance(save, 3);
  expect(memberNow('ana').activeBuffs).toEqual([
    { id: 'warmth', remainingDuration: 2 },
    { id: 'draught', remainingDuration: 1 },
  ]);
  advance(save, 3);
  expect(memberNow('ana').activeBuffs).toEqual([]);
  expect(memberNow('bo').activeBuffs).toEqual(activeBuffs);
});

test.each([
  { who: 'a rested member', more: { maxHp: 200, currentHp: 50 }, hp: 150 },
  { who: 'one with first aid', more: { maxHp: 1500, currentHp: 50, skills: { first_aid: 50 } }, hp: 350 },
  { who: 'one nearly well', more: { maxHp: 200, currentHp: 190 }, hp: 200 },
  { who: 'one who is down', more: { maxHp: 200, currentHp: 0, deathState: 'downed' as const }, hp: 0 },
])('$who in the guildhall has $hp hit points after a day', ({ more, hp }) => {
  advance(testSave({ party: [putMember('on_the_road', more)], roster: [putMember('at_rest', more)] }), 100);
  expect(memberNow('at_rest').currentHp).toBe(hp);
  expect(memberNow('on_the_road').currentHp).toBe(more.currentHp);
});
