import { afterEach, expect, test } from 'vitest';
import { Rng } from '../rng';
import type { CombatUnit, ItemTemplate, PlayerAction, StepResult, TurnOptions } from '../types';
import { bearing, catalogue, draws, enemy, fighter, hit, idsOf } from './fixtures';
import { stepTurn } from './turn';

catalogue(
  {
    smite: { name: 'Smite', cooldown: 3, resourceCost: { rage: 20 }, effects: [hit(10)] },
    doom: { name: 'Doom', castTime: 2, resourceCost: { mana: 30 }, effects: [hit(60)] },
    shot: { name: 'Aimed Shot', tags: ['ranged'], effects: [hit(5)] },
    taunt: { effects: [{ type: 'threat' }] },
    ember_totem: {
      targeting: 'self',
      removesTotemGroup: 'totem',
      effects: [{ type: 'buff', buffId: 'ember' }],
    },
  },
  {
    stun: { ccFlags: { stunned: true }, duration: 1 },
    poison: { tickDamage: { damageType: 'bio', flat: 50 } },
    leeching: { tickDamage: { damageType: 'bio', flat: 20 }, tickDrain: true },
    haste: { doubleAction: true },
    hidden: { isStealth: true },
    ember: { totemGroup: 'totem' },
    tide: { totemGroup: 'totem' },
  },
);
afterEach(() => Rng.restore());

const MANUAL: TurnOptions = { mode: 'full_manual' };
const fight = (party: CombatUnit[], enemies: CombatUnit[], turn = 0) => ({ party, enemies, turn });
const idle = { abilities: [] };
const spoken = ({ stepLogs }: StepResult) => stepLogs.filter((line) => /^ {2}\S/.test(line));

test('in manual mode members wait for orders while everybody else acts, the fastest first', () => {
  Rng.setSeed('order');
  const party = [
    fighter('a'),
    fighter('pet', { isPet: true, spd: 5 }),
    fighter('guard', { aiControlled: true }),
  ];
  const step = stepTurn(fight(party, [enemy('e', { spd: 5 })]), [], MANUAL);
  expect(spoken(step)).toEqual(['  pet → basic attack', '  e → basic attack', '  guard → basic attack']);
  expect(spoken(stepTurn(fight([fighter('a')], [enemy('e')]), []))).toHaveLength(2);
});

test('whoever taunts last is attacked, however often somebody else has taunted', () => {
  Rng.setSeed('taunt');
  const guard = fighter('guard', { ...idle, threatTable: { e: 30_500 } });
  const step = stepTurn(fight([guard, fighter('a')], [enemy('e')]), [{ actorId: 'a', abilityId: 'taunt' }]);
  expect(step.party).toMatchObject([{ hp: 100 }, { hp: 90 }]);
});

test('an invalid order is refused with its reason and costs the turn', () => {
  const rage = { resources: { rage: { current: 5, max: 100 } } };
  const cases: [string, Partial<CombatUnit>, string | undefined][] = [
    ['smite', { ...rage, cooldowns: { smite: 2 } }, 'Smite is on cooldown (2 more turns)'],
    ['smite', { cooldowns: { smite: 1 } }, 'Smite is on cooldown (1 more turn)'],
    ['smite', rage, 'Smite costs 20 rage — only 5 left'],
    ['shot', {}, 'Aimed Shot needs a ranged weapon with ammo'],
    ['unheard_of', {}, undefined],
  ];
  for (const [abilityId, changes, reason] of cases) {
    const step = stepTurn(fight([fighter('a', changes)], [enemy('e', idle)]), [{ actorId: 'a', abilityId }]);
    expect(spoken(step)).toEqual(reason ? [`  a: ${reason} — action skipped`] : []);
  }
});

test('a cast of two turns resolves on the third and is paid for then; a stun delays it', () => {
  Rng.setSeed('cast');
  const mana = { resources: { mana: { current: 30, max: 30 } } };
  let state = stepTurn(fight([fighter('a', mana)], [enemy('e', idle)]), [
    { actorId: 'a', abilityId: 'doom' },
  ]);
  expect(spoken(state)).toEqual(['  a begins casting doom']);
  const stunned = stepTurn({ ...state, party: state.party.map((unit) => bearing(unit, 'stun')) });
  expect(spoken(stunned)).toEqual(['  a is stunned']);
  state = stepTurn(stunned);
  expect(state.party[0]?.resources.mana?.current).toBe(30);
  state = stepTurn(state);
  expect(spoken(state)).toEqual(['  a → doom']);
  expect(state.party[0]?.resources.mana?.current).toBe(0);
  expect(state.enemies[0]?.hp).toBe(40);
});

test.each<[PlayerAction, string[]]>([
  [{ actorId: 'a', cancel: true }, ['  a cancels their cast']],
  [{ actorId: 'a', abilityId: 'basic_attack' }, ['  a cancels their cast', '  a → basic attack']],
])('the order %j ends a cast', (order, lines) => {
  const caster = fighter('a', { castQueue: [{ abilityId: 'doom', turnsRemaining: 0 }] });
  const step = stepTurn(fight([caster], [enemy('e', idle)]), [order], MANUAL);
  expect(spoken(step)).toEqual(lines);
  expect(step.party[0]?.castQueue).toEqual([]);
});

test('with two actions the AI picks the second; attacking breaks stealth', () => {
  Rng.setSeed('twice');
  const rogue = bearing(fighter('a', { rangedReady: true }), 'haste', 'hidden');
  const step = stepTurn(fight([rogue], [enemy('e', idle)]), [{ actorId: 'a', abilityId: 'shot' }], MANUAL);
  expect(spoken(step)).toEqual(['  a → shot', '  a leaves stealth', '  a → basic attack']);
  expect(step.enemies[0]?.hp).toBe(85);
});

test('a totem clears its group on both sides', () => {
  const step = stepTurn(fight([bearing(fighter('a'), 'tide')], [bearing(enemy('e', idle), 'tide')]), [
    { actorId: 'a', abilityId: 'ember_totem' },
  ]);
  expect([...step.party, ...step.enemies].map(({ buffs }) => idsOf(buffs))).toEqual([['ember'], []]);
});

test('stolen life comes back after the ticks, unless the thief is dead', () => {
  const laid = (sourceId: string) => ({
    debuffs: bearing(enemy('e'), 'leeching').debuffs.map((effect) => ({ ...effect, sourceId })),
  });
  const party = [fighter('a', { hp: 95, ...idle }), fighter('b', { hp: 0, alive: false })];
  const step = stepTurn(
    fight(party, [enemy('x', { ...idle, ...laid('a') }), enemy('y', { ...idle, ...laid('b') })]),
  );
  expect(step.stepLogs.slice(1)).toEqual([
    '    ↳ x takes 20 bio (leeching)',
    '    ↳ y takes 20 bio (leeching)',
    '    ↳ a drains 5 life',
  ]);
});

test.each<[string, CombatUnit[], CombatUnit[], StepResult['outcome'], string | undefined]>([
  [
    'a tick can win',
    [fighter('a', idle)],
    [bearing(enemy('e', { hp: 50, ...idle }), 'poison')],
    'victory',
    '\n🏆 VICTORY',
  ],
  [
    'falling together is a defeat',
    [bearing(fighter('a', { hp: 1, ...idle }), 'poison')],
    [bearing(enemy('e', { hp: 1, ...idle }), 'poison')],
    'defeat',
    '\n💀 DEFEAT',
  ],
  [
    'a pet cannot win alone',
    [fighter('a', { hp: 0, alive: false }), fighter('pet', { isPet: true })],
    [enemy('e', idle)],
    'defeat',
    '\n💀 DEFEAT',
  ],
  ['an empty side is beaten', [fighter('a')], [], 'victory', '\n🏆 VICTORY'],
  ['two empty sides are a defeat', [], [], 'defeat', '\n💀 DEFEAT'],
  ['a fight goes on', [fighter('a', idle)], [enemy('e', idle)], null, undefined],
])('%s', (_name, party, enemies, outcome, line) => {
  const step = stepTurn(fight(party, enemies));
  expect(step.outcome).toBe(outcome);
  expect(step.stepLogs[step.stepLogs.length - 1]).toBe(line ?? '\n── T1');
});

test('potions roll separately for each target and never overheal', () => {
  const potion = (onUse: ItemTemplate['onUse']): PlayerAction => ({
    actorId: 'a',
    type: 'use_item',
    itemId: 'brew',
    itemDef: { id: 'brew', name: 'Brew', type: 'consumable', slot: 'none', onUse },
  });
  const party = [
    fighter('a', { hp: 10, ...idle, resources: { mana: { current: 5, max: 40 } } }),
    fighter('b', { hp: 90, ...idle }),
    fighter('c', idle),
  ];
  const lines = (action: PlayerAction) => spoken(stepTurn(fight(party, [enemy('e', idle)]), [action]));
  const { left } = draws(0, 0.99, 0.5);
  expect(lines(potion({ type: 'heal', target: 'party', minFlat: 20, maxFlat: 40 }))).toEqual([
    '  a uses Brew: +20 HP to a',
    '  a uses Brew: +10 HP to b',
  ]);
  expect(left()).toBe(0);
  expect(lines(potion({ type: 'heal', percent: 0.25 }))).toEqual(['  a uses Brew: +25 HP to a']);
  expect(lines(potion({ type: 'mana', percent: 0.5 }))).toEqual(['  a uses Brew: +20 mana']);
  expect(lines(potion({ type: 'weapon_buff', buffId: 'haste' }))).toEqual(['  a uses Brew']);
  expect(lines(potion(null))).toEqual([]);
});
