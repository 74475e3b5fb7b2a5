/*
 * Runs abilities from a small made-up catalogue against made-up units and checks the resulting
 * units, log lines and events. Most tests go through cast, which hands back the changed caster and
 * first target; later steps must use these returned units to see the effects of earlier ones.
 * Random numbers are scripted with draws, so their order has to match the order in which the
 * effects roll. The combat event list and the random source are shared between tests and are reset
 * around each one.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { Rng } from '../rng';
import type { CombatUnit } from '../types';
import { resolveAbility, tickCooldownsAndRegen } from './abilities';
import { abilityById } from './catalogue';
import { flushCombatEvents } from './events';
import { bearing, catalogue, draws, enemy, fighter, hit, idsOf } from './fixtures';
import { resolveTargets } from './targets';

// The first table holds abilities, the second the buffs and debuffs they name by buffId. Both
// carry only the fields that a test depends on.
catalogue(
  {
    quake: { targeting: 'aoe_both', effects: [hit(30), { type: 'self_buff', buffId: 'zeal' }] },
    pact: {
      targeting: 'self',
      effects: [
        { type: 'health_cost', percent: 0.5 },
        { type: 'self_buff', buffId: 'zeal' },
        { type: 'buff', buffId: 'mantle' },
      ],
    },
    vanish: { targeting: 'self', effects: [{ type: 'buff', buffId: 'faded' }] },
    dear: { resourceCost: { mana: 30, rage: 10 }, manaCostPercent: 0.1, cooldown: 3, effects: [hit(1)] },
    mend: { targeting: 'single_ally', effects: [{ type: 'heal', flatBonus: 20 }] },
    shout: { targeting: 'all_enemies', effects: [{ type: 'threat', amount: 250 }] },
    mixed: { targeting: 'all_allies', effects: [hit(10, { effectTargeting: 'all_enemies' })] },
    flurry: {
      effects: [
        hit(1, { comboFlex: true, bonusPerComboPoint: 5 }),
        hit(1, { comboFlex: true, bonusPerComboPoint: 5 }),
        { type: 'gain_combo_point', count: 2 },
      ],
    },
    rush: {
      targeting: 'self',
      effects: [{ type: 'buff', buffId: 'zeal', comboFinisher: true, durationPerComboPoint: 2 }],
    },
    hex: { effects: [{ type: 'debuff', buffId: 'weak', chance: 0 }] },
    scare: { effects: [{ type: 'debuff', buffId: 'fear' }] },
    exile: { effects: [{ type: 'debuff', buffId: 'gone' }] },
    sheep: { effects: [{ type: 'debuff', buffId: 'lamb' }] },
    dispel: { targeting: 'single_any', effects: [{ type: 'dispel' }] },
    strip: { effects: [{ type: 'dispel_buff' }] },
    wash: { targeting: 'single_ally', effects: [{ type: 'cleanse', debuffType: 'curse' }] },
    leech: { targeting: 'single_ally', effects: [{ type: 'purify', removes: ['poison'] }] },
    hush: { effects: [{ type: 'interrupt' }] },
    lift: { effects: [{ type: 'pick_pocket', flat: 200 }] },
    judge: { effects: [{ type: 'consume_seal' }] },
    lockpick: { outOfCombatOnly: true, effects: [hit(99)] },
  },
  {
    zeal: {},
    mantle: {},
    faded: { isFaded: true },
    weak: { isDebuff: true, tags: ['curse'] },
    venom: { isDebuff: true, debuffType: 'poison' },
    fear: { ccFlags: { feared: true } },
    gone: { isDebuff: true, banished: true },
    lamb: { isDebuff: true, isPolymorph: true },
    ward: { negatesNextFear: true },
    rooted_here: { immuneToBanish: true },
    fixed_shape: { immuneToPolymorph: true },
    seal: { isSeal: true },
  },
);
// Events left by an earlier test would otherwise turn up in the next flush.
beforeEach(() => {
  flushCombatEvents();
});
afterEach(() => Rng.restore());

/**
 * The first log line is cut off, so the expectations cover only what the effects themselves wrote.
 */
const cast = (abilityId: string, caster: CombatUnit, ...targets: CombatUnit[]) => {
  const lines: string[] = [];
  const after = resolveAbility(abilityId, caster, targets, lines);
  return { ...after, target: after.targets[0], lines: lines.slice(1) };
};

describe('targeting', () => {
  // The dead member and the banished creature come first in their lists, so a rule that simply
  // took the first unit would be noticed. Aiming at the banished one falls through to x, yet
  // aoe_both and its own side's all_allies still reach it.
  const party = [fighter('dead', { alive: false }), fighter('a'), fighter('b')];
  const enemies = [bearing(enemy('far'), 'gone'), enemy('x'), enemy('y'), enemy('z')];
  const creature = enemies[1] ?? enemy('x');

  test.each([
    ['single_enemy', 'y', ['y'], ['a']],
    ['single_enemy', 'far', ['x'], ['a']],
    ['random_ally', 'b', ['x'], ['b']],
    ['all_enemies', '', ['x', 'y', 'z'], ['a', 'b']],
    ['cleave', 'z', ['x', 'y'], ['a', 'b']],
    ['single_ally', 'b', ['b'], ['far']],
    ['all_allies', '', ['a', 'b'], ['far', 'x', 'y', 'z']],
    ['single_ally_dead', 'dead', ['dead'], []],
    ['single_any', 'z', ['z'], ['z']],
    ['single_any', 'dead', ['a'], ['a']],
    ['aoe_both', '', ['a', 'b', 'far', 'x', 'y', 'z'], ['a', 'b', 'far', 'x', 'y', 'z']],
  ] as const)(
    '%s aimed at "%s" reaches %j, and from the other side %j',
    (targeting, at, forMember, forCreature) => {
      const ability = { id: 'any', name: 'Any', targeting, effects: [] };
      const reached = (caster: CombatUnit) => idsOf(resolveTargets(ability, at, caster, party, enemies));
      expect(reached(fighter('a'))).toEqual(forMember);
      expect(reached(creature)).toEqual(forCreature);
    },
  );
});

test('a caster among its own targets keeps the changes from both roles', () => {
  draws(0.5, 0.5);
  const quake = cast('quake', fighter('a'), fighter('a'), enemy('e'));
  // The hit takes the caster from 100 to 70 health and also gives it 30 threat for each unit
  // struck. Losing either role's changes would leave one of these out.
  expect(quake.caster).toMatchObject({ hp: 70, threatTable: { a: 30, e: 30 } });
  expect(quake.target).toBe(quake.caster);
  const pact = cast('pact', fighter('a', { hp: 60 }), fighter('a', { hp: 60 }));
  // Half of 60 is paid, and the two buffs that follow must not bring back the old health.
  expect(pact.caster.hp).toBe(30);
  expect(idsOf(pact.caster.buffs)).toEqual(['zeal', 'mantle']);
});

test('costs are paid from existing pools, and a cooldown of 3 is over three turns later', () => {
  draws(0.5);
  const mage = fighter('a', {
    resources: { mana: { current: 35, max: 100 }, stamina: { current: 95, max: 100 } },
  });
  const { caster } = cast('dear', mage, enemy('e'));
  // The price is 30 plus a tenth of the 100 maximum, 40 in all; the 35 available drop to 0, not
  // below. The rage cost is passed over because this unit has no such pool.
  expect(caster).toMatchObject({ resources: { mana: { current: 0 } }, cooldowns: { dear: 3 } });
  // The array only sets the number of turns, here two: the cooldown goes from 3 to 1, and stamina
  // stops at its maximum.
  const rested = [1, 2].reduce(tickCooldownsAndRegen, caster);
  expect(rested).toMatchObject({ resources: { stamina: { current: 100 } }, cooldowns: { dear: 1 } });
  expect(tickCooldownsAndRegen(rested).cooldowns).toEqual({});
});

test('a non-combat ability changes nothing and logs nothing', () => {
  const caster = fighter('a');
  const target = enemy('e');
  const lines: string[] = [];
  // The name constructor exists on every plain object, so a careless table lookup would find
  // something for it.
  for (const id of ['lockpick', 'constructor', 'unheard_of']) {
    expect(resolveAbility(id, caster, [target], lines)).toEqual({ caster, targets: [target] });
  }
  expect(abilityById('constructor')).toBeUndefined();
  expect(lines).toEqual([]);
});

test('a heal logs the health restored, and emits an event only if there was any', () => {
  // One number per heal: 0.5 misses the crit chance of 0.2, while 0.1 falls below it and turns 20
  // into 30.
  draws(0.5, 0.1);
  const healer = fighter('a', { derived: { critChanceSpell: 0.2 } });
  expect(cast('mend', healer, fighter('b')).lines).toEqual(['    ↳ heals b: +0']);
  expect(flushCombatEvents()).toEqual([]);
  const healed = cast('mend', healer, fighter('b', { hp: 40 }));
  expect(healed.lines).toEqual(['    ↳ heals b: +30 [CRIT]']);
  expect(flushCombatEvents()).toEqual([{ unitId: 'b', kind: 'heal', amount: 30, crit: true }]);
});

test('a taunt adds 10000 threat by default; fading clears all threat', () => {
  const angry = cast('shout', fighter('a', { threatTable: { e: 5 } }), enemy('e')).caster;
  // The 5 threat already there is kept and added to. Fading then sets the entry to 0 but leaves
  // the key in place.
  expect(angry.threatTable).toEqual({ e: 10005 });
  expect(cast('vanish', angry, angry).caster.threatTable).toEqual({ e: 0 });
});

test('an effect never reaches beyond the units of its ability', () => {
  // The hit asks for enemies, but the ability was given only allies, so nobody is struck and no
  // number is needed.
  draws();
  expect(cast('mixed', fighter('a'), fighter('a'), fighter('b')).lines).toEqual([]);
});

test('combo points are built once and spent once in a use', () => {
  draws(0.5, 0.5);
  // Starting from 0, the first hit builds a point and deals 1. The second spends that point for 1
  // + 5 = 6 and builds none, so the later gain of 2 ends at 2, not 3. The target drops from 100 to
  // 93.
  const rogue = fighter('a', { resources: { combo_points: { current: 0, max: 5 } } });
  const { caster, target, lines } = cast('flurry', rogue, enemy('e'));
  expect(lines).toEqual([
    '    ↳ a builds a combo point (1/5)',
    '    ↳ e: 1 physical',
    '    ↳ e: 6 physical',
    '    ↳ a gains 2 combo points (2/5)',
  ]);
  expect(target?.hp).toBe(93);
  const rushing = cast('rush', caster, caster);
  // Two points at 2 turns each give the 4 turns.
  expect(rushing.lines).toEqual(['    ↳ a gains zeal (4t)']);
  expect(rushing.caster).toMatchObject({
    buffs: [{ duration: 4 }],
    resources: { combo_points: { current: 0 } },
  });
});

test.each<[string, CombatUnit, number[], string]>([
  ['hex', enemy('e'), [0.99], 'e afflicted by weak'],
  ['scare', bearing(enemy('e'), 'ward'), [], 'e resists fear (Fear Ward consumed)'],
  ['exile', enemy('e', { tags: ['boss'] }), [], 'e resists banishment'],
  ['exile', bearing(enemy('e'), 'rooted_here'), [], 'e resists banishment'],
  ['sheep', bearing(enemy('e'), 'fixed_shape'), [], 'e is immune (shapeshift)'],
  ['dispel', bearing(enemy('e'), 'zeal'), [], 'e buff dispelled'],
  ['dispel', bearing(fighter('b'), 'fear'), [], 'b debuff dispelled (fear)'],
  ['strip', bearing(fighter('b'), 'zeal'), [], 'b buff removed'],
  ['wash', bearing(fighter('b'), 'weak'), [], 'b cleansed'],
  ['leech', bearing(fighter('b'), 'venom'), [], 'purified 1 effect(s) from b'],
  ['leech', bearing(fighter('b'), 'weak'), [], 'nothing to purify on b'],
  ['hush', enemy('e', { castQueue: [{ abilityId: 'mend', turnsRemaining: 1 }] }), [], 'e interrupted'],
  ['lift', enemy('e'), [], 'a pickpockets 200 copper from e'],
])('%s: %s', (abilityId, target, rolls, line) => {
  const { left } = draws(...rolls);
  const after = cast(abilityId, fighter('a'), target);
  expect(after.lines).toEqual([`    ↳ ${line}`]);
  // Every scripted number must have been used, so a row also fixes how many rolls its effect
  // makes.
  expect(left()).toBe(0);
  // True for the two outcomes that leave one effect on the target: the debuff that landed and the
  // curse that a poison cure cannot remove. In the other rows nothing may remain except the
  // immunity buffs listed next, which are not used up.
  const clean = line.startsWith('nothing') || line.endsWith('weak');
  const kept = ['rooted_here', 'fixed_shape'];
  const effects = [...(after.target?.buffs ?? []), ...(after.target?.debuffs ?? [])];
  expect(effects.filter(({ id }) => !kept.includes(id))).toHaveLength(clean ? 1 : 0);
  expect(after.target).toMatchObject({ castQueue: [], ccState: { feared: false } });
});
