import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { InventoryRowView } from '../../../Engine/host/api';
import { launch } from '../../../Engine/host/testHost';
import type { Buff } from '../../../Engine/types';
import { type ActiveEffect, EffectRow } from './Effects';
import { buffEffectLines, buffModifierText } from './effectText';
import { pools } from './Figures';
import { candidatesFor } from './gearSlots';
import { type SheetSkill, skillTooltipEntry } from './skillText';
import { pagesSwiped } from './swipe';

test.each([
  { across: -61, along: 0, pages: 1 },
  { across: 61, along: -40, pages: -1 },
  { across: -60, along: 0, pages: 0 },
  { across: -90, along: 60, pages: 0 },
])('a swipe of $across across and $along along turns $pages pages', ({ across, along, pages }) => {
  const from = { clientX: 200, clientY: 300 };
  expect(pagesSwiped(from, { clientX: 200 + across, clientY: 300 + along })).toBe(pages);
});

test.each([
  ['attackPower', 10, '+10 AP'],
  ['str', -2, '-2 STR'],
  ['dodgeChance', 0.05, '+5% Dodge'],
  ['hitChancePenalty', 0.1, '-10% Hit'],
  ['damageTakenMultiplier', 0.8, '+20% less Dmg Taken'],
  ['damageTakenMultiplier', 1.25, '+25% more Dmg Taken'],
  ['damageTakenMultiplier', 1, '0% more Dmg Taken'],
  ['intervene', true, 'Intercepts Next Hit'],
  ['intervene', false, undefined],
  ['intervene', 1, undefined],
  ['constructor', 1, undefined],
])('%s of %s reads "%s"', (key, amount, text) => {
  expect(buffModifierText(key, amount)).toBe(text);
});

const scorched: Buff = {
  id: 'scorched',
  name: 'Scorched',
  duration: 3,
  ccFlags: { stunned: true, rooted: false },
  modifiers: { armor: -8 },
  tickDamage: { damageType: 'pyro', flat: 4 },
  fleeBonus: 0,
};
const aura: Buff = {
  id: 'aura',
  name: 'Aura',
  duration: 'infinite',
  tickHeal: { flat: 2 },
  isBlessing: true,
};

test('a buff says what it does, in a fixed order', () => {
  expect(buffEffectLines(scorched)).toEqual(['Stunned', '-8 Armor', 'Pyro DoT: 4+ /turn']);
  expect(buffEffectLines(aura)).toEqual(['HoT: 2+ HP/turn', 'Blessing']);
});

test.each<{ entry: ActiveEffect; kind: string; text: string }>([
  {
    entry: { id: 'scorched', remainingDuration: 3, stacks: 2 },
    kind: 'debuff',
    text: 'Scorched ×2|3t|Stunned · -8 Armor · Pyro DoT: 4+ /turn',
  },
  { entry: { id: 'aura', remainingDuration: 99 }, kind: 'buff', text: 'Aura|∞|HoT: 2+ HP/turn · Blessing' },
  { entry: 'aura', kind: 'buff', text: 'Aura|∞|HoT: 2+ HP/turn · Blessing' },
  { entry: 'lost_art', kind: 'buff', text: 'Lost Art|?' },
])('the effect $entry shows as $text', ({ entry, kind, text }) => {
  const markup = renderToStaticMarkup(<EffectRow entry={entry} buffCatalog={{ scorched, aura }} />);
  expect(markup).toContain(`data-kind="${kind}"`);
  const parts = markup.split('</span>').map((part) => part.replace(/<[^>]+>/g, ''));
  expect(parts.filter(Boolean).join('|')).toBe(text);
});

test('a slot is offered what fits it, unless this member may not wear it', () => {
  const row = (itemId: string, fields: Partial<InventoryRowView>): InventoryRowView =>
    ({ itemId, qty: 1, slot: 'head', ...fields }) as InventoryRowView;
  const check = (instanceId: string, ok: boolean) =>
    ok
      ? { instanceId, name: instanceId, ok }
      : { instanceId, name: instanceId, ok, reason: 'armor too heavy' as const };
  const bag = [
    row('hood', { equippableBy: [check('biggs', true), check('wedge', false)] }),
    row('helm', { equippableBy: [check('biggs', false)] }),
    row('boots', { slot: 'feet' }),
    row('spent', { qty: 0 }),
    row('lamp', {}),
  ];
  expect(candidatesFor('head', 'biggs', bag).map(({ itemId }) => itemId)).toEqual(['hood', 'lamp']);
});

test('a hero in gear that adds mana is full when rested', async () => {
  const { api } = await launch();
  const { partyInstances } = await api.init({});
  const [hero] = partyInstances;
  if (!hero) throw new Error('Nobody set out.');
  expect(pools(hero)).toEqual([
    { label: 'Health', value: '110 / 110' },
    { label: 'Mana', value: '240 / 240' },
  ]);
});

const skill: SheetSkill = {
  level: 12,
  xp: 1250,
  xpToNext: 3000,
  atMax: false,
  name: 'Staves',
  category: 'combat',
  paragon: 0,
  paragonInto: 0,
  paragonCycle: 1_000_000,
};
const mastered = { ...skill, level: 99, atMax: true, xpToNext: null };

test.each([
  { now: skill, lines: ['Level 12 of 99', '1,250 / 3,000 xp to 13'] },
  { now: mastered, lines: ['Level 99 — maxed'] },
  {
    now: { ...mastered, paragon: 2, paragonInto: 250_000 },
    lines: ['Level 99 — maxed', 'Paragon ✦2 · 250,000 / 1,000,000 into the next'],
  },
])('the tooltip of a skill says $lines', ({ now, lines }) => {
  const entry = skillTooltipEntry('staves', now, 99, 1_000_000, 12);
  expect(entry.lines).toEqual(lines);
  expect(entry.rankNote).toBe("Ranked #12 globally — your roster's best Staves");
});
