import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { tag } from '../../../Engine/logtags';
import { emojiToIcons } from './emojiIcons';
import type { EntityEntry } from './entities';
import { buildEntityIndex } from './entityIndex';
import { logLineClass } from './lineClass';
import { storyOf } from './story';
import { tokenizeLogLine } from './tokens';
import { headlinePlace } from './useHeadline';

test.each([
  ['── T3', 'log-divider'],
  ['\n── Encounter Results ──', 'log-divider'],
  ['Welcome back.', 'log-header'],
  ['   ✗ DEFEAT was near', 'log-error'],
  ['   ✓ Auto-saved.', 'log-success'],
  ['The miner saved a crit for later', 'log-success'],
  ['   Outcome:   VICTORY', 'log-victory'],
  ['💀 Game over', 'log-defeat'],
  ['   XP gained: +86', 'log-reward'],
  ['   Loot:      2x hide', 'log-reward'],
  ['A White flag', 'log-combat'],
  ['   A CRIT is no crit', 'log-combat'],
  ['⚡ Encounter: Sable', 'log-event'],
  ['victory tastes of dust', 'log-default'],
  ['   ', 'log-default'],
  ['', 'log-empty'],
])('the line "%s" is %s', (line, name) => {
  expect(logLineClass(line)).toBe(name);
});

const entry = (type: string, id: string, name: string): EntityEntry => ({ type, id, name, data: {} });
const index = buildEntityIndex([
  entry('item', 'iron_ore', 'Iron Ore'),
  entry('item', 'ember', 'Ember'),
  entry('ability', 'fire_bolt', 'Fire Bolt'),
  entry('ability', 'other_fire_bolt', 'fire bolt'),
  entry('ability', 'storm', 'Fire Bolt Storm'),
  entry('ability', 'ember', 'Living Ember'),
  entry('ability', 'basic_attack', ''),
  entry('zone', 'verge', 'The Verge'),
]);

/** The line with its entities in brackets, as type:id|raw. */
const linked = (line: string) =>
  tokenizeLogLine(line, index)
    .map((token) =>
      token.kind === 'text' ? token.text : `[${token.entry.type}:${token.entry.id}|${token.raw}]`,
    )
    .join('');

test.each([
  [`   Loot:  2x ${tag('item', 'iron_ore')}, more`, '   Loot:  2x [item:iron_ore|iron_ore], more'],
  [tag('ITEM', 'Iron_Ore'), '[item:iron_ore|Iron_Ore]'],
  [tag('ITEM', 'constructor'), '[ITEM:constructor|constructor]'],
  [tag('class', 'con-artist'), tag('class', 'con-artist')],
  ['cast Fire Bolt Storm now', 'cast [ability:storm|Fire Bolt Storm] now'],
  ['Fire Bolt Bolt', '[ability:fire_bolt|Fire Bolt] Bolt'],
  ['(Fire, BOLT!) again', '([ability:fire_bolt|Fire, BOLT]!) again'],
  [`Fire ${tag('item', 'ember')} Bolt`, 'Fire [item:ember|ember] Bolt'],
  ["Fire Bolt's edge", "Fire Bolt's edge"],
  ['a basic_attack lands', 'a [ability:basic_attack|basic_attack] lands'],
  ['an ember near the verge', 'an ember near the verge'],
  ['İÉ Fire Bolt é', 'İÉ [ability:fire_bolt|Fire Bolt] é'],
])('"%s" links as "%s"', (line, expected) => {
  expect(linked(line)).toBe(expected);
});

test('a line without an index is text, and an empty one keeps its height', () => {
  expect(tokenizeLogLine('Fire Bolt')).toEqual([{ kind: 'text', text: 'Fire Bolt' }]);
  expect(tokenizeLogLine('', index)).toEqual([{ kind: 'text', text: ' ' }]);
});

test.each([
  ['\u{1F6E1}\uFE0F Guarded \u{1F480}', '(shield) Guarded (skull)'],
  ['\u2764\uFE0F only a heart', '\u2764\uFE0F only a heart'],
  ['\u26A1\u2764\uFE0F both', '(bolt)\u2764 both'],
])('"%s" is rendered as "%s"', (text, rendered) => {
  const markup = renderToStaticMarkup(emojiToIcons(text, 't0'));
  expect(markup.replace(/<svg class="game-icon gi-name-(\w+) log-icon".*?<\/svg>/g, '($1)')).toBe(rendered);
});

test.each([
  {
    lines: ['\n── T4', '   A hits B', '\n🏆 VICTORY', '\n── Encounter Results ──', '   Turns:     4'],
    place: 2,
  },
  { lines: ['\n🏆 VICTORY', '\n🏆 Achievement Unlocked: Still Here  (5 pts)', '   ✓ Auto-saved.'], place: 0 },
  { lines: ['   ✓ Quest complete', '\n📜 Quest: The Sump Routes', '   ✓ Auto-saved.'], place: 1 },
  { lines: ['   🎲 Success (67%).', '   The console takes the code.', '   Currency:  +96c'], place: 0 },
  { lines: ['\n🏆 VICTORY', '   ☠ Dead at The Chainworks: Ann.', '   ✓ Auto-saved.'], place: 1 },
  { lines: ['\n── T4', '   A hits B'], place: -1 }, // the fight itself is visible
  { lines: ['\n⚡ Encounter: Tunnel Roach', '   Flee chance: 80%'], place: -1 }, // announced on the screen itself
  { lines: [], place: -1 },
])('the headline of $lines is at $place', ({ lines, place }) => {
  const before = ['\n📜 Quest: What came before', '   ✓ Auto-saved.'];
  expect(headlinePlace([...before, ...lines], lines.length)).toBe(place < 0 ? -1 : before.length + place);
});

test.each([
  {
    lines: ['\n⚡ Generating', '\n📜 The Door:', '  "It closes."', '  "It locks."', '   ✓ Auto-saved.'],
    story: ['\n📜 The Door:', '  "It closes."', '  "It locks."', '   ✓ Auto-saved.'],
  },
  { lines: ['   A hits B', '  "The desk is quiet."'], story: ['  "The desk is quiet."'] },
  { lines: ['\n📜 Quest: The Sump Routes', '  Walk them.'], story: [] },
  { lines: [], story: [] },
])('the story of $lines is $story', ({ lines, story }) => {
  expect(storyOf(['\n📜 What came before:', '  "It is over."', ...lines], lines.length)).toEqual(story);
});
