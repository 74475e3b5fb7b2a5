import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { Spellbook, type SpellbookProps } from './Spellbook';
import { scalingText } from './spellText';

test.each<{ effect: Parameters<typeof scalingText>[0]; text: string | undefined }>([
  { effect: { type: 'damage', scaling: 'ap', multiplier: 0.85 }, text: '⚔ 0.85× AP' },
  { effect: { type: 'damage', scaling: { int: 1.35 }, flatBonus: 59 }, text: '⚔ 1.35× INT + 59' },
  {
    effect: { type: 'heal', usesWeapon: 'none', scaling: { restoration: 0.5 }, flat: 4 },
    text: '✚ 0.5× Restoration + 4',
  },
  { effect: { type: 'damage', usesWeapon: 'melee' }, text: '⚔ melee weapon' },
  { effect: { type: 'damage', flat: 0 }, text: undefined },
])('$effect reads "$text"', ({ effect, text }) => {
  const scaling = scalingText(effect);
  expect(scaling && `${scaling.icon} ${scaling.text}`).toBe(text);
});

const sabre = {
  id: 'sabre',
  name: 'Sabre',
  type: 'weapon',
  slot: 'mainhand',
  weaponType: 'sword_1h',
} as const;
const itemCatalog = { sabre };

/** The page as a player reads it: the cards, how many cells there are, and the text between the arrows. */
function book(member: Omit<SpellbookProps['member'], 'name' | 'classId' | 'level'>) {
  const who = { name: 'Wedge', classId: 'miner', level: 4, ...member };
  const markup = renderToStaticMarkup(<Spellbook member={who} itemCatalog={itemCatalog} />);
  const text = (html: string | undefined) =>
    (html ?? '').replace(/<\/(?:h4|span|p)>/g, ' ').replace(/<[^>]+>/g, '');
  const cells = markup.split(/<li\b/).slice(1);
  return {
    cells: cells.length,
    cards: cells
      .map((cell) =>
        text(`<li${cell.split('</li>')[0]}`)
          .replace(/\s+/g, ' ')
          .trim(),
      )
      .filter(Boolean),
    hints: [...markup.matchAll(/title="([^"]+)"/g)].map(([, title]) => title),
    page: text(markup.split('class="pager"')[1]?.split('</button>')[1]?.split('<button')[0]),
  };
}

test('a weapon unlocks its abilities, and an empty hand those of the fist', () => {
  const skills = { one_handed_swords: 1, unarmed: 1 };
  expect(book({ skills, gear: { mainhand: 'sabre' } })).toEqual({
    cells: 24,
    cards: [
      '✦ Slash physical melee Lv 1 ⚔ melee weapon + 0.3× AP + 0.3× STR + 0.2× One-Handed Swords',
      '🔒 Strike needs Unarmed physical melee Lv 1 ⚔ melee weapon + 0.3× AP + 0.3× STR + 0.2× Unarmed',
    ],
    hints: ['Requires Unarmed equipped'],
    page: '2 spells',
  });
  expect(book({ skills, gear: {} }).hints).toEqual(['Requires One-Handed Swords equipped']);
});

test('a passive ability shows neither tags nor costs', () => {
  expect(book({ skills: { morale: 30 } }).cards.find((card) => card.startsWith('◈'))).toBe(
    '◈ Fearless Passive Lv 30',
  );
});

test.each<{ skills: Readonly<Record<string, number>>; page: string; cards: number }>([
  { skills: {}, page: '0 spells', cards: 0 },
  { skills: { dueling: 99, berserking: 19 }, page: '24 spells', cards: 24 },
  { skills: { dueling: 99, berserking: 99 }, page: '1 / 2', cards: 24 },
])('with $skills the book says "$page"', ({ skills, page, cards }) => {
  const shown = book({ skills });
  expect([shown.page, shown.cards.length, shown.cells]).toEqual([page, cards, 24]);
});
