import type { ComponentProps } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { Quest } from '../../../Engine/types';
import { CodexReader } from './CodexReader';
import { QuestJournal } from './QuestJournal';
import { encyclopediaSections } from './readerSections';

/** The visible text, one line for each element that has any. */
const words = (markup: string) =>
  markup
    .split(/<[^>]*>/)
    .map((line) => line.trim())
    .filter(Boolean);

const HIDES: Quest = {
  id: 'hides',
  name: 'Hides',
  zoneId: 'rat_den',
  objectives: [{ id: 'hide', type: 'collect', count: 4, description: 'Bring 4 hides.' }],
  rewards: { xp: 1200, items: [{ itemId: 'boots', qty: 1 }] },
};

function journal(props: Partial<ComponentProps<typeof QuestJournal>>) {
  return renderToStaticMarkup(
    <QuestJournal questCatalog={{ hides: HIDES }} storyDirective={null} {...props} />,
  );
}

test('a quest shows how far it has come; one that is done is full', () => {
  const objectives = { hide: 3 };
  const open = journal({ quests: { hides: { completed: false, assignedTick: 0, objectives } } });
  expect(words(open)).toEqual(
    expect.arrayContaining([
      'Active (1)',
      'rat den',
      '☐',
      '3/4',
      'Rewards: 1,200 XP · 1 item',
      'Accepted Day 0.00',
    ]),
  );
  expect(open).toContain('--v:75%');
  const done = journal({ quests: { hides: { completed: true, objectives } } });
  expect(words(done)).toEqual(expect.arrayContaining(['Completed (1)', 'Complete', '☑', '4/4']));
  expect(done).not.toContain('--v:');
});

test('a quest that the game no longer knows keeps its place and its name', () => {
  const quests = { old_favor: { completed: false, objectives: { rat: 1 } } };
  expect(words(journal({ quests }))).toEqual(['Active (1)', '▾', 'old favor']);
});

test.each([
  { step: { approach: 'Ask the drovers.' }, text: 'Ask the drovers.' },
  { step: { sameRegion: true }, text: 'Make for the Gate.' },
  { step: { planetName: 'Rath' }, text: 'Book passage to Rath, and make for the Gate.' },
  { step: {}, text: 'Book passage to the Gate, and make for the Gate.' },
  { step: { blocked: 'level' as const, blockText: 'Too early.' }, text: 'Too early.' },
])('the next step of the story reads "$text"', ({ step, text }) => {
  const storyDirective = {
    questId: 'toll',
    name: 'The Toll',
    zoneId: 'gate',
    zoneName: 'the Gate',
    zoneType: 'combat',
    planetId: 'rath',
    planetName: null,
    sameRegion: false,
    minLevel: 1,
    where: 'the Gate',
    blocked: null,
    blockText: '',
    approach: null,
    ...step,
  };
  expect(words(journal({ storyDirective }))).toContain(text);
});

test('locked entries only count, and read ones are no longer new', () => {
  const entry = (order: number, unlock?: string) => ({
    category: 'people',
    order,
    title: `Entry ${order}`,
    body: '',
    ...(unlock && { unlock }),
  });
  const catalog = {
    categories: [
      { id: 'people', label: 'People' },
      { id: 'places', label: 'Places' },
    ],
    entries: { b: entry(2, 'met_b'), a: entry(1), c: entry(3, 'met_c'), d: entry(4, 'constructor') },
  };
  const shown = (flags: Record<string, boolean>, ...seen: string[]) =>
    encyclopediaSections(catalog, flags, new Set(seen));
  const list = (sections: ReturnType<typeof shown>) =>
    words(renderToStaticMarkup(<CodexReader sections={sections} empty="Nothing." />));

  const [people] = shown({ met_b: true, met_c: false }, 'a');
  expect(people?.items.map(({ id, isNew }) => [id, isNew])).toEqual([
    ['a', false],
    ['b', true],
  ]);
  expect(list(shown({ met_b: true }, 'a'))).toEqual(['People', '1 NEW', '2 / 4', 'Places', '0']);
  expect(list(shown({ met_b: true, met_c: true, constructor: true }, 'a', 'b', 'c', 'd'))).toEqual([
    'People',
    '4',
    'Places',
    '0',
  ]);
});
