import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { AchievementToastStack } from './AchievementToasts';
import { type Entry, groupEntries, isNarrowed, type ListQuery } from './groups';
import { achievementProgress, type ProgressContext } from './progress';
import { ACHIEVEMENT_LIST, type Achievement, type Criteria } from './table';
import { achievementTooltipEntry } from './texts';

const CONTEXT: ProgressContext = {
  collections: { kills: { butcher_plains_beast: 4, unknown: 3 }, items: { copper_ore: 9, lime_dust: 0 } },
  save: {
    inventory: [
      { itemId: 'gem', qty: 2, quality: 'rare' },
      { itemId: 'gem', qty: 0, quality: 'rare' },
      { itemId: 'rock', qty: 7, quality: 'poor' },
    ],
    reputation: { gilders: 15_000, orphans: -500, senate: 30_000 },
    worldTick: 299,
    achievements: { first_blood: {}, collector_5: {} },
  },
  partyInstances: [
    { level: 50, classId: 'a', skills: { running: 10, staves: { level: 10 }, poisons: {} } },
    { level: 49, classId: 'a', skills: { running: { level: 12 } } },
    {},
  ],
  earnedPoints: 10,
};

test.each<[Criteria, string | null]>([
  [{ type: 'total_kills', threshold: 100 }, '7/100'],
  [{ type: 'unique_creatures_slain', threshold: 5 }, '2/5'],
  [{ type: 'kills_tagged', tag: 'beast', threshold: 5 }, '4/5'],
  [{ type: 'kills_of', mobId: 'constructor', threshold: 5 }, '0/5'],
  [{ type: 'zone_items_collected', zoneId: 'nowhere' }, null],
  [{ type: 'item_owned', itemId: 'gem' }, '3/1'],
  [{ type: 'items_of_quality', quality: 'poor', threshold: 9 }, '7/9'],
  [{ type: 'reputation_tier', factionId: 'gilders', tier: 'friendly' }, '15000/30000'],
  [{ type: 'reputation_tier', factionId: 'orphans', tier: 'friendly' }, '0/30000'],
  [{ type: 'reputation_tier', factionId: 'gilders', tier: 'neutral' }, null],
  [{ type: 'reputations_at_tier', tier: 'friendly', count: 3 }, '1/3'],
  [{ type: 'companion_level', threshold: 50, count: 5 }, '1/5'],
  [{ type: 'classes_recruited', threshold: 4 }, '1/4'],
  [{ type: 'skills_at_level', threshold: 1, count: 5 }, '2/5'],
  [{ type: 'days_survived', threshold: 7 }, '2/7'],
  [{ type: 'flag_set', flag: 'x' }, null],
])('progress of %j is %s', (criteria, expected) => {
  const progress = achievementProgress({ criteria }, CONTEXT);
  expect(progress && `${progress.current}/${progress.total}`).toBe(expected);
});

test('a zone counts only the items that were found, and a category only its own unlocks', () => {
  const current = (criteria: Criteria) => achievementProgress({ criteria }, CONTEXT)?.current;
  expect(current({ type: 'zone_items_collected', zoneId: 'colonial_sewers' })).toBe(1);
  expect(current({ type: 'category_complete', category: 'slayer' })).toBe(1);
});

const made = (name: string, more: Partial<Achievement> = {}): Achievement => ({
  ...{ id: name, name, description: '', category: 'slayer', points: 5, rewards: {} },
  ...more,
});

const entry = (achievement: Achievement, current: number | 'unlocked'): Entry => ({
  achievement,
  unlocked: current === 'unlocked',
  unlockedAt: undefined,
  progress: current === 'unlocked' ? null : { current, total: 10 },
});

const ENTRIES = [
  entry(made('Odd', { category: 'new' }), 0),
  entry(made('Done'), 'unlocked'),
  entry(made('Far', { points: 50 }), 0),
  entry(made('Close', { description: 'Find a RAT.' }), 9),
  entry(made('Bag', { category: 'collections' }), 0),
];
const ALL: ListQuery = { search: '', filter: 'all', sort: 'authored' };

test.each<[Partial<ListQuery>, string]>([
  [{ search: '  ' }, 'Bag | Done Far Close | Odd'],
  [{ sort: 'closest' }, 'Bag | Close Far Done | Odd'],
  [{ sort: 'points' }, 'Bag | Far Close Done | Odd'],
  [{ filter: 'unlocked' }, 'Done'],
  [{ search: ' rat ' }, 'Close'],
  [{ search: 'the hunt', filter: 'locked', sort: 'name' }, 'Close Far'],
])('the list under %j', (query, expected) => {
  const groups = groupEntries(ENTRIES, { ...ALL, ...query });
  const names = groups.map(({ entries }) => entries.map(({ achievement }) => achievement.name).join(' '));
  expect(names.join(' | ')).toBe(expected);
});

test('spaces alone are no search', () => {
  expect([' ', 'a'].map((search) => isNarrowed({ ...ALL, search }))).toEqual([false, true]);
});

test('a tooltip lists the text rewards, and an unlock date in place of the progress', () => {
  const rewards = { xp: 900, currency: 50, items: [{ itemId: 'gem', qty: 2 }], title: 'the Bold' };
  const progress = { current: 3, total: 10 };
  const lines = (unlockedAt?: string, rarity?: number) =>
    achievementTooltipEntry(made('A', { rewards }), !!unlockedAt, progress, unlockedAt, rarity).lines;
  expect(lines(undefined, 0.05)).toEqual([
    '5 points · The Hunt',
    'Progress: 3 / 10',
    'Rewards: +900 XP · +2x gem',
    'Title: the Bold',
    '<0.1% of players have this',
  ]);
  expect(lines('2040-06-15T12:00:00Z')?.[1]).toMatch(/^Unlocked .*2040/);
});

test('five unlocks are three toasts and a count of the rest', () => {
  const queue = ACHIEVEMENT_LIST.slice(0, 5).map(({ id }, key) => ({ id, key }));
  const markup = renderToStaticMarkup(<AchievementToastStack queue={queue} onDone={() => {}} />);
  expect(markup.match(/role="status"/g)).toHaveLength(3);
  expect(markup).toContain('and 2 more — see Achievements');
});
