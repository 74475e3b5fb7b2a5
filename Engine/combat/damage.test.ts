import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { Rng } from '../rng';
import type { Ability, CombatUnit, EffectEntry } from '../types';
import { computeDamage } from './damage';
import { flushCombatEvents } from './events';
import { bearing, catalogue, draws, enemy, fighter, hit, idsOf } from './fixtures';
import { applyHit } from './hit';

catalogue(
  {
    thorny: { passive: true, trigger: 'on_hit', effects: [{ type: 'proc', buffId: 'zeal', chance: 0.5 }] },
  },
  {
    shield_30: { absorbShield: 30 },
    shield_80: { absorbShield: 80 },
    gone: { banished: true, isDebuff: true },
    untouchable: { invulnerable: true },
    shell: { modifiers: { armor: 1500 } },
    coat: { modifiers: { pyroResistance: 600 } },
    sharpened: { modifiers: { flatDamage: 7 } },
    exposed: { isDebuff: true, modifiers: { damageTakenMultiplier: 1.5 } },
    trance: { ccFlags: { stunned: true }, removedOnDamage: true },
    spikes: {
      onHitRetaliation: { flat: 200, damageType: 'bio' },
      retaliationLabel: 'spikes prick',
      charges: 1,
    },
    stinging: { debuffOnHit: { buffId: 'exposed' } },
    seal: { procOnHit: { flat: 5 } },
    nimble: { modifiers: { dodgeChance: 0.9 } },
    zeal: {},
  },
);

beforeEach(() => {
  flushCombatEvents();
});
afterEach(() => Rng.restore());

describe('the amount of a hit', () => {
  const pyro = hit(100, { damageType: 'pyro' });
  const cases: [string, EffectEntry, CombatUnit, CombatUnit, number, number][] = [
    ['armor of 1500 halves', hit(101), fighter('a'), bearing(enemy('e'), 'shell'), 0.5, 50],
    ['a resistance of 600 halves', pyro, fighter('a'), bearing(enemy('e'), 'coat'), 0.5, 50],
    [
      'penetration of 1 ignores armor',
      hit(100),
      fighter('a', { derived: { penetration: 1 } }),
      bearing(enemy('e'), 'shell'),
      0.5,
      100,
    ],
    [
      'a critical hit doubles before it is floored',
      hit(10.5),
      fighter('a', { derived: { critChanceMelee: 0.6 } }),
      enemy('e'),
      0.5,
      21,
    ],
    ['it is never less than 1', hit(0.2), fighter('a'), enemy('e'), 0.5, 1],
    [
      'whoever uses no weapon still sharpens it',
      hit(10, { usesWeapon: 'none' }),
      bearing(fighter('a'), 'sharpened'),
      enemy('e'),
      0.5,
      17,
    ],
    [
      'map and key scale on totals, powers and skills',
      hit(0, { scaling: { str: 2, ap: 1, guns: 3 } }),
      fighter('a', {
        stats: { raw: { str: 4 }, derived: fighter('a', { derived: { attackPower: 5 } }).stats.derived },
        skills: { guns: 2 },
      }),
      enemy('e'),
      0.5,
      19,
    ],
    ['weaknesses multiply', hit(10), fighter('a'), bearing(enemy('e'), 'exposed'), 0.5, 15],
  ];
  test.each(cases)('%s', (_name, effect, attacker, target, draw, damage) => {
    const left = draws(draw);
    expect(computeDamage(effect, attacker, target).damage).toBe(damage);
    expect(left.left()).toBe(0);
  });
});

describe('what a hit does', () => {
  const ability: Ability = { id: 'blow', name: 'Blow', targeting: 'single_enemy', effects: [] };
  const strike = (caster: CombatUnit, target: CombatUnit, effect = hit(50)) => {
    const lines: string[] = [];
    const { caster: after, target: struck } = applyHit(effect, ability, caster, target, lines);
    return { caster: after, target: struck, lines };
  };

  test.each([
    ['gone', '    ↳ e is banished (out of reach)!'],
    ['untouchable', '    ↳ e is invulnerable!'],
  ])('a target that is %s takes no damage, and nothing is rolled', (buff, line) => {
    draws();
    const target = bearing(enemy('e'), buff);
    const after = strike(fighter('a'), target);
    expect(after.lines).toEqual([line]);
    expect(after.target).toBe(target);
  });

  test('a shield absorbs what it can and breaks; a stronger one stops the hit', () => {
    draws(0.5, 0.5);
    const broken = strike(fighter('a'), bearing(enemy('e'), 'shield_30'));
    expect(broken.lines).toEqual(['    ↳ e: shield absorbs 30 [broken]', '    ↳ e: 20 physical']);
    expect(broken.target).toMatchObject({ hp: 80, buffs: [], damageReceivedThisTurn: 20 });
    flushCombatEvents();

    const held = strike(fighter('a'), bearing(enemy('e'), 'shield_80'));
    expect(held.target).toMatchObject({ hp: 100, buffs: [{ absorbShield: 30 }] });
    expect(flushCombatEvents()).toEqual([]);
  });

  test('dodge is capped at 75%, and a dodged finisher still spends its points', () => {
    const points = { resources: { combo_points: { current: 4, max: 5 } } };
    const finisher = hit(10, { comboFinisher: true, bonusPerComboPoint: 10 });
    draws(0.5, 0.74, 0.5, 0.76);
    const dodged = strike(fighter('a', points), bearing(enemy('e'), 'nimble'), finisher);
    expect(dodged.target.hp).toBe(100);
    expect(dodged.caster.resources.combo_points?.current).toBe(0);
    expect(flushCombatEvents()).toEqual([{ unitId: 'e', kind: 'dodge' }]);
    expect(strike(fighter('a', points), bearing(enemy('e'), 'nimble'), finisher).target.hp).toBe(50);
  });

  test('damage wakes the target and builds rage and threat; each passive rolls once', () => {
    draws(0.5, 0.5);
    const rage = { rage: { current: 95, max: 100 } };
    const caster = fighter('a', { resources: rage, abilities: ['thorny'] });
    const { caster: after, target } = strike(caster, bearing(enemy('e', { resources: rage }), 'trance'));
    expect(target).toMatchObject({
      debuffs: [],
      ccState: { stunned: false },
      resources: { rage: { current: 100 } },
    });
    expect(after).toMatchObject({ resources: { rage: { current: 100 } }, threatTable: { e: 50 } });
    expect(idsOf(after.buffs)).toEqual(['zeal']);
  });

  test('retaliation kills without a log line and uses up charges; the attacker still gets the on-hit debuff', () => {
    draws(0.5);
    const { caster, target, lines } = strike(fighter('a'), bearing(enemy('e'), 'spikes', 'stinging'));
    expect(caster).toMatchObject({ hp: 0, alive: false });
    expect(idsOf(caster.debuffs)).toEqual(['exposed']);
    expect(idsOf(target.buffs)).toEqual(['stinging']);
    expect(lines).toEqual([
      '    ↳ e: 50 physical',
      '    ↳ e: spikes prick a for 200 bio',
      '    ↳ a afflicted by exposed',
    ]);
  });

  test('a seal can land the killing blow, and the soul is captured once', () => {
    draws(0.5);
    const target = enemy('e', { hp: 53 });
    const after = strike(bearing(fighter('a'), 'seal'), target, hit(50, { drainSoul: true }));
    expect(after.lines).toEqual([
      '    ↳ e: 50 physical',
      '    ✗ e dies',
      "    ↳ a's seal procs: 5 holy",
      '    ↳ a captures a Soul Shard!',
    ]);
    expect(after.target).toMatchObject({ hp: 0, alive: false });
    expect(after.caster.soulShardsGained).toBe(1);
  });
});
