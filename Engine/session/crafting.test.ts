import { beforeEach, expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { TimeSystem } from '../services/clock';
import { memberNow, putItem, putMember, putQuest } from '../services/testParty';
import { skillProgress } from '../skills';
import type { Recipe, Save } from '../types';
import { craftingOperations } from './crafting';
import { testSession } from './testSession';

const SAVED = '   ✓ Auto-saved.';

beforeEach(() => {
  for (const key of DataStore.list('templates/recipes/')) DataStore.remove(key);
});

function workshop(recipe: Partial<Recipe>, more: Partial<Save> = {}) {
  putItem('bar', { name: 'Bar' });
  const record: Recipe = {
    id: 'bar',
    name: 'Bar',
    inputs: [{ itemId: 'ore', qty: 2 }],
    output: { itemId: 'bar', qty: 1 },
    ...recipe,
  };
  DataStore.write('templates/recipes/bar', record);
  const party = [putMember('ann', { skills: { metallurgy: 12 } }), putMember('bob')];
  const roster = [putMember('old', { skills: { metallurgy: 12 } })];
  const inventory = [{ itemId: 'ore', qty: 7 }];
  const session = testSession({ party, roster, inventory, ...more });
  return { session, ...craftingOperations(session) };
}

test.each([
  { asked: 10, made: 3 },
  { asked: 'all' as const, made: 3 },
  { asked: 2.9, made: 2 },
  { asked: -2, made: 1 },
])('with $asked requested, the ore allows $made', ({ asked, made }) => {
  const { session, craftItem } = workshop({});
  craftItem('bar', null, asked);
  expect(session.save).toMatchObject({
    inventory: [
      { itemId: 'ore', qty: 7 - 2 * made },
      { itemId: 'bar', qty: made },
    ],
    worldTick: made,
    storyCounters: { total_crafts: made },
    flags: { first_craft: true },
  });
});

test('a long craft passes day by day, and tells what was lost meanwhile', () => {
  const steps: number[] = [];
  TimeSystem.register('steps', (save, ticks) => {
    steps.push(ticks);
    return ticks === 50 ? { ...save, battlefieldNotices: ['The field is lost.'] } : undefined;
  });
  const { session, craftItem } = workshop({}, { inventory: [{ itemId: 'ore', qty: 500 }] });
  craftItem('bar', null, 'all');
  expect(steps).toEqual([100, 100, 50]);
  expect(session.flush()).toContain('   The field is lost.');
});

test('the best crafter does the work and gains the XP', () => {
  const { session, craftItem } = workshop({ requiredProfession: 'metallurgy', minSkillLevel: 10 });
  craftItem('bar', null, 3);
  craftItem('bar', 'bob');
  expect(session.flush()).toEqual([
    '   ✓ ann crafted 3x bar (3 crafts).  (+120 metallurgy xp)',
    SAVED,
    '   bob needs metallurgy skill 10 (has 0).',
  ]);
  expect(skillProgress(memberNow('ann'), 'metallurgy').xp).toBe(120);

  putMember('ann', { deathState: 'downed' });
  craftItem('bar', 'ann');
  craftItem('bar');
  craftItem('nothing');
  expect(session.flush()).toEqual([
    "   That crafter isn't on your roster, or is down.",
    '   Missing: 2x ore',
    '   Unknown recipe: nothing',
  ]);
});

test("crafting a quest's last item completes it and hands the items in", () => {
  const { session, craftItem } = workshop({}, { quests: { bars: { objectives: {}, completed: false } } });
  putQuest('bars', {
    name: 'Bars',
    objectives: [{ id: 'bring', type: 'collect', targetItem: 'bar', count: 2 }],
    rewards: { xp: 10, currency: 50, items: [{ itemId: 'hat', qty: 1 }] },
  });
  craftItem('bar');
  expect(session.save.quests.bars).toMatchObject({ objectives: { bring: 1 }, completed: false });
  session.flush();
  craftItem('bar', null, 2);
  expect(session.flush()).toEqual([
    '\n✅ Quest complete: Bars',
    '  Rewards: 10 XP | 50c | 1x hat',
    '   ✓ Crafted 2x bar (2 crafts).',
    SAVED,
  ]);
  expect(session.save).toMatchObject({
    currency: 50,
    quests: { bars: { completed: true } },
    inventory: [
      { itemId: 'ore', qty: 1 },
      { itemId: 'bar', qty: 1 },
      { itemId: 'hat', qty: 1 },
    ],
  });
  expect(memberNow('bob').xp).toBe(10);
});

test('a recipe may pay, and may build one ship at a time', () => {
  const { session, craftItem } = workshop({
    output: undefined,
    producesShip: 'wayfarer',
    rewards: { currency: 100, reputation: [{ factionId: 'yard', amount: -2 }] },
  });
  craftItem('bar', null, 'all');
  expect(session.flush()[0]).toBe(
    '   ✓ Crafted the Wayfarer (bare frame → fit it in the Fleet Manager), 1s, -2 yard rep.',
  );
  expect(session.save).toMatchObject({ ships: [{ defId: 'wayfarer' }], inventory: [{ qty: 5 }] });

  const unknown = workshop({ producesShip: 'ark' });
  unknown.craftItem('bar');
  expect(unknown.session.flush()).toEqual(['   No such ship "ark".']);
  expect(unknown.session.save.inventory).toEqual([{ itemId: 'ore', qty: 7 }]);
});

test('the recipe book shows what can be crafted', () => {
  const { session, renderCrafting } = workshop({ requiredProfession: 'metallurgy', minSkillLevel: 13 });
  const paid = { id: 'fee', name: 'Fee', inputs: [{ itemId: 'ore', qty: 8 }], rewards: { currency: 5 } };
  DataStore.write('templates/recipes/fee', paid);
  renderCrafting();
  expect(session.flush()).toEqual([
    '\n── Crafting ──',
    '   1. Bar                        [NEED SKILL] ',
    '      → 1x bar  |  2x ore  (metallurgy 13+)',
    '   2. Fee                        [MISSING MATS]',
    '      → 5c  |  8x ore',
  ]);
});
