import { expect, test } from 'vitest';
import { own } from '../../kit/own';
import { collectionRows, creatureTooltipEntry, MOB_NAMES } from './rows';

test('rows are sorted by count, ties stay in order, and an unknown id is its own name', () => {
  const kills = { lost_beast: 2, constructor: 2, butcher_plains_beast: 5 };
  const rows = collectionRows(kills, (id) => own(MOB_NAMES, id));
  expect(rows.map(({ name }) => name)).toEqual(['Maddened Plains-Beast', 'lost beast', 'constructor']);
});

test('a tooltip says what the bestiary knows', () => {
  expect(creatureTooltipEntry('butcher_plains_beast', 'Beast').lines).toEqual(['Beast', 'Level 26']);
  expect(creatureTooltipEntry('lost', 'lost')).toMatchObject({
    kindLabel: 'Creature',
    lines: [],
    desc: null,
  });
});
