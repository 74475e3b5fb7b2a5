/*
 * Checks the wording of item and entity tooltips by rendering their rows to static markup and
 * comparing the text row by row. Item cases run from the catalog through buildItemView to
 * ItemFacts, so a failure may come from either step. Only the rows are rendered, without the
 * positioned box, so no browser layout is needed.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { ItemTemplate } from '../../../Engine/types';
import { EntityFactRows, type TooltipEntry } from './EntityTooltip';
import { ItemFacts } from './ItemTooltip';
import { buildItemView, describeOnUse, type ItemViewOverrides } from './itemView';

/**
 * The zeros exercise different rules: a level or bonus of 0 gets no row, but a value of 0 is still
 * shown as a price.
 */
const CATALOG: Record<string, ItemTemplate> = {
  rule: {
    id: 'rule',
    name: 'The Rule',
    type: 'weapon',
    slot: 'mainhand',
    quality: 'epic',
    weaponType: 'sword_2h',
    itemLevel: 14,
    reqLevel: 0,
    minDamage: 23,
    maxDamage: 48,
    weaponSpeed: 3,
    statBonuses: { spellPower: 4, wis: 0 },
    description: 'One notch each.',
    value: 240,
  },
  buckler: {
    id: 'buckler',
    name: 'Buckler',
    type: 'armor',
    slot: 'offhand',
    armorType: 'heavy',
    tags: ['shield'],
    itemLevel: 0,
    reqLevel: 0,
    value: 0,
  },
  bolts: { id: 'bolts', name: 'Bolts', type: 'ammo', slot: 'ammo', tags: ['bolt'] },
  topaz: { id: 'topaz', name: 'Topaz', type: 'socketable', slot: 'none', statBonuses: { wis: 2, int: 0 } },
};

/** The rows of a tooltip, each as its text. */
const rows = (markup: string) =>
  markup
    .replace(/<svg.*?aria-label="(\w+)".*?<\/svg>/g, ' $1')
    .split(/<\/(?:div|p)>/)
    .map((row) => row.replace(/<\/span><span/g, '</span> | <span').replace(/<[^>]+>/g, ''))
    .map((row) => row.replaceAll('&quot;', '"'))
    .filter(Boolean);

// The whole list is compared, so an extra, missing or misplaced row fails. As a gem and as an
// item, "constructor" shows that lookups ignore inherited properties: a plain
// catalog["constructor"] would find the built-in Object function and show its name, "Object". The
// second buckler case clears the value by overriding it with undefined, and its price row
// disappears.
test.each<{ id: string; overrides?: ItemViewOverrides; expected: string[] }>([
  {
    id: 'rule',
    overrides: {
      sockets: 3,
      gems: ['topaz', 'constructor', null],
      note: 'Have: 1 / Need: 2',
      sellValue: 120,
    },
    expected: [
      'The Rule',
      'Item Level 14',
      'Main Hand | Two-Handed Sword',
      '23–48 Damage · 3.0 spd',
      '+4 Spell Power',
      '◆ Topaz +2 Wisdom, +0 Intellect',
      '◆ constructor ',
      '◇ Empty Socket',
      '"One notch each."',
      'Have: 1 / Need: 2',
      'Sell: 1 silver | 20 copper',
    ],
  },
  { id: 'buckler', expected: ['Buckler', 'Off Hand | Shield', 'Value: 0 copper'] },
  { id: 'buckler', overrides: { value: undefined, name: 'Lid' }, expected: ['Lid', 'Off Hand | Shield'] },
  { id: 'bolts', expected: ['Bolts', 'Ammo | Bolt'] },
  { id: 'iron_ore', expected: ['Iron Ore'] },
  { id: 'constructor', expected: ['Constructor'] },
])('the tooltip of $id says $expected', ({ id, overrides, expected }) => {
  // The helper joins neighbouring spans with " | " and replaces a coin's image by its label, hence
  // "Sell: 1 silver | 20 copper" for a price of 120.
  expect(rows(renderToStaticMarkup(<ItemFacts item={buildItemView(id, CATALOG, overrides)} />))).toEqual(
    expected,
  );
});

// A percent of 0 must not hide the flat range, a heal without an amount shows a question mark, and
// an effect type without wording gives undefined instead of an empty text.
test.each([
  [
    { type: 'mana', percent: 0.5, target: 'party', outOfCombatOnly: true },
    'Restores 50% of mana (Party) (Out of Combat)',
  ],
  [{ type: 'heal', percent: 0, minFlat: 20, maxFlat: 30 }, 'Restores 20–30 health'],
  [{ type: 'heal' }, 'Restores ? health'],
  [{ type: 'buff' }, 'Applies a buff'],
  [{ type: 'set_trap' }, undefined],
])('using %o reads "%s"', (onUse, text) => {
  expect(describeOnUse(onUse)).toBe(text);
});

// The first entry has no lines, so its desc is passed over for the description in its data, and
// rage 0 is dropped from the cost. The entry with its own lines keeps its desc. In the last one
// the type is not a known kind and is shown as it is, even though every plain object inherits a
// property of that name.
test.each<{ entry: TooltipEntry; expected: string[] }>([
  {
    entry: {
      type: 'ability',
      id: 'fire_bolt',
      data: { resourceCost: { mana: 25, rage: 0, stamina: 5 }, cooldown: 3, description: 'Hot.' },
      desc: 'not this one',
    },
    expected: [
      'fire bolt',
      'Ability',
      'Active ability',
      'Cost: 25 mana · 5 stamina',
      'Cooldown: 3t',
      '"Hot."',
    ],
  },
  {
    entry: { type: 'character', name: 'Viza', data: { raceId: 'sephir', classId: 'illusionist', level: 10 } },
    expected: ['Viza', 'Character', 'sephir illusionist · Lv 10'],
  },
  {
    entry: { type: 'zone', name: 'Verge', data: { regionId: 'far_side', minLevel: 2, maxLevel: 2 } },
    expected: ['Verge', 'Zone', 'Region: far side', 'Level 2'],
  },
  {
    entry: {
      name: 'Kite',
      kindLabel: 'Creature',
      lines: ['Beast'],
      desc: 'Ragged.',
      rankNote: 'Ranked #1 globally',
    },
    expected: ['Kite', 'Creature', 'Beast', '"Ragged."', 'Ranked #1 globally'],
  },
  { entry: { type: 'constructor', id: 'x' }, expected: ['x', 'constructor'] },
])('the tooltip of an entry says $expected', ({ entry, expected }) => {
  expect(rows(renderToStaticMarkup(<EntityFactRows entry={entry} />))).toEqual(expected);
});
