/*
 * Pins down the sentences that players read about their submissions and standings, and checks that
 * sparse answers from the server do not leak into the page. The content functions are called
 * directly with small views, and their React nodes are rendered to static markup, so neither a
 * browser nor a server is needed.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { BoardRows } from '../../kit/online';
import { achievementContent, type BoardContent, collectionContent, skillContent } from './boards';
import { receiptNote } from './texts';

// The first receipt omits what was improved and the second omits the mode and what was found, so
// between them the defaults on both sides are exercised, as are the singular and plural forms.
test.each([
  {
    receipt: {
      mode: 'hardcore',
      skillsFound: 9,
      countsFound: 4,
      modifiers: ['solo', 'turtle'],
      otherFindings: 1,
    },
    note: 'Submitted to Hardcore: 9 skills, 4 collection entries, 0 achievement points (solo, turtle). Nothing beat your existing bests. 1 unrelated save warning ignored.',
  },
  {
    receipt: { improved: ['running'], countsImproved: 2 },
    note: 'Submitted: 0 skills, 0 collection entries, 0 achievement points. 1 skill, 2 collection records and 0 achievement boards improved.',
  },
])('the note for the receipt $receipt', ({ receipt, note }) => {
  expect(receiptNote(receipt)).toBe(note);
});

/**
 * Removes the tags so that the bold rank can be compared as part of a plain sentence.
 */
const plain = (markup: string) => markup.replace(/<[^>]+>/g, '');

// The title uses `%#`, the index of the case, because a printed content object would be
// unreadable. A null standing renders as an empty string.
test.each<[BoardContent, string]>([
  [skillContent({ me: { rank: 2, level: 42, paragon: 3 }, total: 7 }, []), 'You are #2 of 7 at level 42 ✦3.'],
  [
    skillContent({ me: { rank: null, level: 4 }, maxRanked: 100 }, []),
    'You are at level 4, outside the top 100.',
  ],
  [skillContent({ me: {} }, []), 'You have not posted this skill yet — submit your save.'],
  [skillContent({}, []), 'Sign in under Settings ▸ Account to appear here.'],
  [collectionContent({ me: { count: 5 }, maxRanked: 9 }, 'item'), 'You have 5 collected, outside the top 9.'],
  [collectionContent({ me: { count: 0 } }, 'kill'), 'You have none of these yet.'],
  [achievementContent({ me: { points: 15 } }), 'You have 15 points here.'],
  [achievementContent({ me: {} }), 'Submit your save to join this board.'],
  [achievementContent({ me: null }), ''],
])('standing %#', ({ standing }, expected) => {
  expect(plain(renderToStaticMarkup(standing))).toBe(expected);
});

test('a board with nothing but its required fields shows no "undefined"', () => {
  // Holds a score field for each kind of board, so one view fits all three. With a rank but no
  // figures, `me` takes the ranked branch, where the missing numbers would appear.
  const view = { entries: [{ player: 'A', level: 1, count: 1, points: 1 }], me: { rank: 1 } };
  for (const content of [skillContent(view, []), collectionContent(view, 'kill'), achievementContent(view)]) {
    const page = [<BoardRows key="rows" {...content} reportContext="" />, content.footnote];
    // A template string prints a missing value as a word, so searching the rendered text finds it
    // wherever it slipped in.
    expect(renderToStaticMarkup(page) + renderToStaticMarkup(content.standing)).not.toMatch(/undefined|NaN/);
  }
});
