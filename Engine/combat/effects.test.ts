import { afterEach, beforeEach, expect, test } from 'vitest';
import { Rng } from '../rng';
import type { CombatUnit } from '../types';
import { healthAfterFight, persistentBuffsFrom } from './afterFight';
import { applyEffect, endShapeshift, removeEffects } from './effects';
import { flushCombatEvents } from './events';
import { bearing, catalogue, enemy, fighter, idsOf } from './fixtures';
import { expireEffects, tickEffects } from './ticks';

catalogue(
  {},
  {
    poison: { tickDamage: { damageType: 'bio', flat: 4, scaling: 'sp', multiplier: 0.5 }, tickDrain: true },
    ramp: { tickDamage: { damageType: 'pyro', flat: 10 }, rampingTickDamage: true },
    mending: { tickHeal: { flat: 12 }, tickRage: 10 },
    gone: { banished: true, isDebuff: true, duration: 2 },
    stun: { ccFlags: { stunned: true }, duration: 1 },
    edge: { isWeaponBuff: true },
    oil: { isWeaponBuff: true },
    hex: { isCurse: true, isDebuff: true },
    jinx: { isCurse: true, isDebuff: true },
    bulk: { maxHpBonus: 50, persistsOutOfCombat: true, duration: 5 },
    frail: { maxHpMultiplier: 0.5, isDebuff: true, duration: 1 },
    bear: { isShapeshift: true, formId: 'ursine', maxHpMultiplier: 1.5, grantsResources: ['rage'] },
    cat: { isShapeshift: true, formId: 'feline', duration: 'infinite' },
    ward: { absorbShield: 40, charges: 3 },
    hidden: { isStealth: true },
    lit: { blocksStealth: true, isDebuff: true },
  },
);

beforeEach(() => {
  flushCombatEvents();
});
afterEach(() => Rng.restore());

const turns = (unit: CombatUnit, count: number) => {
  const amounts: number[] = [];
  let bearer = unit;
  for (let turn = 0; turn < count; turn++) {
    const { unit: ticked } = tickEffects(bearer);
    amounts.push(bearer.hp - ticked.hp);
    bearer = expireEffects(ticked);
  }
  return { bearer, amounts };
};

test('a three-turn poison ticks three times, scaled by its caster at application', () => {
  const caster = fighter('a', { derived: { spellPower: 10 } });
  const poisoned = applyEffect(enemy('e'), 'poison', 'a', undefined, caster);
  expect(tickEffects(poisoned)).toMatchObject({
    lines: ['    ↳ e takes 9 bio (poison)'],
    drains: [{ sourceId: 'a', amount: 9 }],
  });
  expect(turns(poisoned, 4).amounts).toEqual([9, 9, 9, 0]);
});

test('a ramping effect deals half, all and one and a half of its tick', () => {
  expect(turns(bearing(enemy('e'), 'ramp'), 3).amounts).toEqual([5, 10, 15]);
});

test('a lethal tick stops the remaining effects from ticking', () => {
  const dying = bearing(enemy('e', { hp: 3 }), 'poison', 'ramp');
  const { unit, lines } = tickEffects(dying);
  expect(unit).toMatchObject({ hp: 0, alive: false });
  expect(lines).toEqual(['    ↳ e takes 4 bio (poison)', '    ✗ e dies']);
});

test('a heal over time logs its full tick, and banished units are not ticked', () => {
  const rage = { rage: { current: 95, max: 100 } };
  const healing = tickEffects(bearing(fighter('a', { resources: rage }), 'mending'));
  expect(healing.lines).toEqual(['    ↳ a heals 12 (mending)', '    ↳ a gains 5 rage (mending)']);
  expect(flushCombatEvents()).toEqual([{ unitId: 'a', kind: 'heal', amount: 12 }]);

  const away = turns(bearing(enemy('e'), 'ramp', 'gone'), 3);
  expect(away.amounts).toEqual([0, 0, 15]);
});

test('reapplying an effect only refreshes it', () => {
  const worn = bearing(fighter('a'), 'ward');
  const used = {
    ...worn,
    buffs: worn.buffs.map((buff) => ({ ...buff, duration: 1, charges: 1, absorbShield: 9 })),
  };
  expect(bearing(used, 'ward').buffs).toMatchObject([{ duration: 3, charges: 3, absorbShield: 9 }]);
});

test('of each family one buff stays, and of each caster one curse', () => {
  expect(idsOf(bearing(fighter('a'), 'edge', 'oil').buffs)).toEqual(['oil']);
  const cursedBy = (first: string, second: string) => {
    const hexed = applyEffect(fighter('a'), 'hex', first, 3, fighter(first));
    return idsOf(applyEffect(hexed, 'jinx', second, 3, fighter(second)).debuffs);
  };
  expect(cursedBy('witch', 'witch')).toEqual(['jinx']);
  expect(cursedBy('witch', 'warlock')).toEqual(['hex', 'jinx']);
  expect(idsOf(bearing(fighter('a'), 'hidden', 'lit').buffs)).toEqual([]);
});

test('control ends with the debuff that caused it', () => {
  const stunned = bearing(enemy('e'), 'stun');
  expect(stunned.ccState.stunned).toBe(true);
  expect(expireEffects(stunned).ccState.stunned).toBe(false);
});

test('a form raises health and grants rage, and the next form removes both', () => {
  const bear = bearing(fighter('a', { hp: 40 }), 'bear');
  expect(bear).toMatchObject({ hp: 90, maxHp: 150, resources: { rage: { current: 0, max: 100 } } });
  expect(endShapeshift(bear)).toMatchObject({ hp: 90, maxHp: 100, resources: {}, buffs: [] });
  // Neither taking it again nor changing to and fro heals.
  expect(bearing(bear, 'bear')).toMatchObject({ hp: 90, maxHp: 150 });
  expect(bearing(bear, 'cat', 'bear')).toMatchObject({ hp: 90, maxHp: 150 });
  expect(bearing(fighter('a'), 'bear', 'cat', 'bear')).toMatchObject({ hp: 150, maxHp: 150 });
  const cat = bearing(bear, 'cat');
  expect(cat).toMatchObject({ maxHp: 100, resources: {}, buffs: [{ formId: 'feline' }] });
  expect(idsOf(turns(cat, 40).bearer.buffs)).toEqual(['cat']);
});

test.each<[string, (unit: CombatUnit) => CombatUnit]>([
  ['running out', (unit) => turns(unit, 5).bearer],
  ['being taken off', (unit) => removeEffects(unit, () => true)],
])('health that an effect added or took is given back by %s', (_way, leave) => {
  expect(leave(bearing(fighter('a'), 'bulk'))).toMatchObject({ hp: 100, maxHp: 100 });
  expect(leave(bearing(fighter('a'), 'frail'))).toMatchObject({ hp: 50, maxHp: 100 });
});

test('a buff that outlasts the fight does not carry its health bonus along', () => {
  const after = bearing(fighter('a', { hp: 70 }), 'bulk', 'ward');
  expect(persistentBuffsFrom(after)).toEqual([{ id: 'bulk', remainingDuration: 5 }]);
  expect(after.hp).toBe(120);
  expect(healthAfterFight(after, 100)).toBe(70);
  expect(healthAfterFight({ ...after, hp: 20 }, 100)).toBe(1);
  expect(healthAfterFight({ ...after, hp: 170 }, 100)).toBe(100);
});
