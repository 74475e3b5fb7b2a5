import { afterEach, expect, test } from 'vitest';
import { Rng } from '../rng';
import { memberNow, putItem, putMember } from '../services/testParty';
import type { CompanionInstance, ItemUseEffect, Save } from '../types';
import { bagOperations } from './bag';
import { STATES } from './context';
import { testSession } from './testSession';

afterEach(() => Rng.restore());

const pools = (currentHp: number, maxHp: number, more: Partial<CompanionInstance> = {}) => ({
  currentHp,
  maxHp,
  currentMp: 10,
  maxMp: 40,
  ...more,
});

/** A party of three, the last of them down, with two of the item in the bag. */
function withItem(onUse: ItemUseEffect, more: Partial<Save> = {}) {
  putItem('vial', { name: 'Vial', type: 'consumable', onUse });
  const party = [
    putMember('ann', pools(30, 40, { maxMp: 0, currentMp: 0 })),
    putMember('bob', pools(50, 200)),
    putMember('cid', pools(0, 100, { deathState: 'downed' })),
  ];
  const session = testSession({ party, inventory: [{ itemId: 'vial', qty: 2 }], ...more });
  const { useItem } = bagOperations(session);
  const left = () => session.save.inventory[0]?.qty ?? 0;
  return { session, useItem, left };
}

test.each<{ effect: ItemUseEffect; target?: string; lines: string[]; left: number }>([
  {
    // The most hurt by share, not by missing points.
    effect: { type: 'heal', flat: 30 },
    lines: ['   Used Vial: restored 30 HP to bob.'],
    left: 1,
  },
  {
    effect: { type: 'heal', flat: 30 },
    target: 'ann',
    lines: ['   Used Vial: restored 10 HP to ann.'],
    left: 1,
  },
  {
    effect: { type: 'heal', target: 'party', percent: 0.5 },
    lines: ['   Used Vial: restored 10 HP to ann.', '   Used Vial: restored 100 HP to bob.'],
    left: 1,
  },
  {
    // 0.5 of the way from 10 to 19.
    effect: { type: 'heal', minFlat: 10, maxFlat: 19 },
    lines: ['   Used Vial: restored 15 HP to bob.'],
    left: 1,
  },
  {
    effect: { type: 'mana', percent: 0.25 },
    target: 'ann',
    lines: ['   Used Vial: restored 10 mana to bob.'],
    left: 1,
  },
  {
    effect: { type: 'heal', flat: 0 },
    target: 'ann',
    lines: ['   Vial: ann is already at full health.'],
    left: 2,
  },
  {
    effect: { type: 'heal', flat: 0 },
    target: 'cid',
    lines: ['   Vial: everyone is already at full health.'],
    left: 2,
  },
  { effect: { type: 'mana' }, target: 'bob', lines: ["   Vial: bob doesn't need mana."], left: 2 },
  { effect: { type: 'mana' }, lines: ['   Vial: no one needs mana.'], left: 2 },
  { effect: { type: 'currency', amount: 10203 }, lines: ['   Opened Vial: +1g 2s 3c'], left: 1 },
  { effect: { type: 'buff', buffId: 'no_such' }, lines: ['   Vial has no effect.'], left: 2 },
  { effect: { type: 'polish' }, lines: [], left: 2 },
])('$effect for $target', ({ effect, target, lines, left: expected }) => {
  Rng.override(() => 0.5);
  const { session, useItem, left } = withItem(effect);
  useItem('vial', target);
  expect(session.flush()).toEqual(lines);
  expect(left()).toBe(expected);
});

test('a buff is refreshed, and replaces others of its family', () => {
  const { session, useItem } = withItem({ type: 'buff', buffId: 'elixir_str_weak_buff' });
  putMember('ann', {
    activeBuffs: [
      'campfire_warmth_1',
      'elixir_dex_weak_buff',
      { id: 'elixir_str_weak_buff', remainingDuration: 1 },
    ],
  });
  useItem('vial');
  expect(memberNow('ann').activeBuffs).toEqual([
    'campfire_warmth_1',
    { id: 'elixir_str_weak_buff', remainingDuration: 100 },
  ]);
  expect(session.flush()).toEqual(['   ann uses Vial. (Weak Elixir of Strength, 100 ticks)']);
});

test('effects that a fight would overwrite are deferred; before the fight potions act at once', () => {
  const { session, useItem, left } = withItem({ type: 'heal', flat: 5 });
  session.state = STATES.IN_COMBAT;
  useItem('vial', 'bob');
  useItem('vial', 'bob');
  expect(session.flush()).toEqual(Array(2).fill('   ⏳ Queued for after this encounter: use Vial.'));
  expect(left()).toBe(2);

  session.state = STATES.COMBAT_PENDING;
  useItem('vial', 'bob');
  session.state = STATES.HOME;
  session.internals.runDeferredActions();
  expect(memberNow('bob').currentHp).toBe(60);
  expect(session.flush().at(-1)).toBe("   You don't have that.");
});

test('the bag is listed in its order', () => {
  const { session } = withItem({ type: 'heal' }, { currency: 100 });
  bagOperations(session).renderBag();
  expect(session.flush()).toEqual(['\n── Bag ──', '   Currency: 1s', '   1. vial                       ×2']);
});
