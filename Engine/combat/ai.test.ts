/*
 * Checks which ability and target the AI settles on, using a small catalogue made for the purpose.
 * One table plays the profiles through set situations; another gives a fighter a single ability
 * and asks whether it can be used at all. Both go through chosen, which turns the choice into a
 * short text. The last table covers the mapping of profile names.
 */
import { expect, test } from 'vitest';
import type { CombatUnit } from '../types';
import { chooseAction } from './ai';
import { bearing, catalogue, enemy, fighter, hit } from './fixtures';
import { normalizeAiProfile } from './profiles';

// Abilities come first, then the buffs their effects name by id. Values that compete lie far
// apart, which makes a preference visible: 5 against 50 for poke and smash, 20 against 90 for the
// two heals. The dragon buff gives the draconic form that breath requires.
catalogue(
  {
    poke: { effects: [hit(5)] },
    smash: { cooldown: 2, effects: [hit(50)] },
    sweep: { targeting: 'all_enemies', effects: [hit(30)] },
    decay: { effects: [{ type: 'debuff', buffId: 'rotting' }] },
    small_heal: { targeting: 'single_ally', effects: [{ type: 'heal', flatBonus: 20 }] },
    big_heal: { targeting: 'single_ally', effects: [{ type: 'heal', flatBonus: 90 }] },
    brace: { targeting: 'self', effects: [{ type: 'buff', buffId: 'guarded' }] },
    cheer: { targeting: 'all_allies', effects: [{ type: 'buff', buffId: 'cheered' }] },
    taunt: { cooldown: 3, effects: [{ type: 'threat' }] },
    wash: { targeting: 'single_ally', effects: [{ type: 'cleanse', debuffType: 'curse' }] },
    bind: { effects: [{ type: 'debuff', buffId: 'bound' }] },
    strip: { effects: [{ type: 'dispel_buff' }] },
    hush: { effects: [{ type: 'interrupt' }] },
    bear: { targeting: 'self', isShapeshiftControl: true, effects: [{ type: 'shapeshift', buffId: 'bear' }] },
    dragon: {
      targeting: 'self',
      isShapeshiftControl: true,
      effects: [{ type: 'shapeshift', buffId: 'dragon' }],
    },
    breath: { requiresForm: 'draconic', effects: [hit(1)] },
    finish: { requiresTargetHpBelow: 0.2, effects: [hit(500)] },
    opener: { requiresOpener: true, effects: [hit(400)] },
    late: { requiresMinCombatTurn: 3, effects: [hit(300)] },
    spell: { resourceCost: { mana: 10 }, effects: [hit(600)] },
    shot: { tags: ['ranged'], effects: [hit(600)] },
    sneak: { requiresCondition: 'in_stealth', effects: [hit(600)] },
    jab: { effects: [hit(5)] },
    cross_slash: { effects: [hit(5)] },
    banish_undead: { requiresTargetTag: ['undead'], effects: [hit(600)] },
  },
  {
    rotting: { tickDamage: { flat: 9 } },
    guarded: { modifiers: { armor: 100 } },
    cheered: { modifiers: { attackPower: 5 } },
    cursed: { isDebuff: true, tags: ['curse'] },
    bound: { ccFlags: { rooted: true } },
    frozen: { isDebuff: true, preventsActions: true },
    hidden: { isStealth: true },
    bear: { isShapeshift: true, formId: 'ursine' },
    dragon: { isShapeshift: true, formId: 'draconic' },
  },
);

/**
 * The fighter joins its own side at the front, so it can choose itself as target. Turn 2, the
 * default, rules out both opener and late.
 */
const chosen = (unit: CombatUnit, allies: CombatUnit[], enemies: CombatUnit[], turn = 2) => {
  const choice = chooseAction(unit, [unit, ...allies], enemies, { turn });
  return choice && `${choice.abilityId} at ${choice.targetId}`;
};
/**
 * One unfinished cast is enough to make an enemy worth interrupting.
 */
const casting = [{ abilityId: 'poke', turnsRemaining: 1 }];
/**
 * Each foe stands out differently: y has the least health, z the most, and x lies between. A wrong
 * preference therefore shows up as another letter.
 */
const foes = [enemy('x', { hp: 80 }), enemy('y', { hp: 30 }), enemy('z', { maxHp: 200, hp: 200 })];
/**
 * As the fighter's own table this draws an enemy to z; as an ally's it shows attention lost, 50
 * against the fighter's 9.
 */
const threat = { threatTable: { z: 50 } };

// Columns: title, profile, abilities, changes to the fighter, allies, enemies and the expected
// text. The threat on z moves an enemy but not a party member of the same profile, and an ally is
// healed at 49 health but not at 50. The sweep wins over the smash because three foes at 30 make
// 90 against 50.
test.each<[string, string, string[], Partial<CombatUnit>, CombatUnit[], CombatUnit[], string | null]>([
  ['hunts the wounded', 'aggressor', ['poke', 'smash'], threat, [], foes, 'smash at y'],
  ['goes by threat as an enemy', 'aggressor', ['poke'], { ...threat, isEnemy: true }, [], foes, 'poke at z'],
  ['counts everybody a sweep reaches', 'aggressor', ['smash', 'sweep'], {}, [], foes, 'sweep at y'],
  ['never heals', 'aggressor', ['big_heal', 'poke'], {}, [fighter('b', { hp: 1 })], foes, 'poke at y'],
  ['keeps to the weaker of equal threats', 'balanced', ['poke'], {}, [], foes, 'poke at y'],
  [
    'heals the badly hurt',
    'balanced',
    ['poke', 'small_heal'],
    {},
    [fighter('b', { hp: 49 })],
    foes,
    'small_heal at b',
  ],
  ['leaves a scratch', 'balanced', ['poke', 'small_heal'], {}, [fighter('b', { hp: 50 })], foes, 'poke at y'],
  ['wastes no great heal', 'balanced', ['big_heal', 'small_heal'], { hp: 75 }, [], foes, 'small_heal at a'],
  ['sets up what is missing', 'balanced', ['poke', 'brace'], {}, [], foes, 'brace at a'],
  [
    'rots only the fresh',
    'balanced',
    ['poke', 'decay'],
    {},
    [],
    [bearing(enemy('x'), 'rotting')],
    'poke at x',
  ],
  [
    'taunts back lost attention',
    'protector',
    ['poke', 'taunt'],
    { threatTable: { z: 9 } },
    [fighter('b', threat)],
    foes,
    'taunt at z',
  ],
  ['guards before it cheers', 'protector', ['cheer', 'brace'], {}, [], foes, 'brace at a'],
  [
    'cleanses what it can',
    'support',
    ['wash', 'cheer'],
    {},
    [bearing(fighter('b'), 'bound'), bearing(fighter('c'), 'cursed')],
    foes,
    'wash at c',
  ],
  [
    'interrupts before all',
    'controller',
    ['bind', 'hush'],
    {},
    [],
    [...foes, enemy('c', { castQueue: casting })],
    'hush at c',
  ],
  ['binds the strongest that is free', 'controller', ['poke', 'bind'], {}, [], foes, 'bind at z'],
  [
    'strips when all are bound',
    'controller',
    ['bind', 'strip'],
    {},
    [],
    [bearing(enemy('x'), 'bound', 'guarded')],
    'strip at x',
  ],
  ['saves its strength', 'conserver', ['smash', 'poke'], {}, [], foes, 'poke at y'],
  [
    'spends it on a boss',
    'conserver',
    ['smash', 'poke'],
    {},
    [],
    [enemy('x', { tags: ['boss'] })],
    'smash at x',
  ],
  ['takes the better form first', 'support', ['poke', 'bear', 'dragon'], { hp: 1 }, [], foes, 'dragon at a'],
  [
    'cannot see the hidden',
    'balanced',
    ['poke', 'cheer'],
    {},
    [],
    [bearing(enemy('x'), 'hidden')],
    'cheer at a',
  ],
  ['has nothing to do', 'balanced', ['poke'], {}, [], [bearing(enemy('x'), 'hidden')], null],
])('%s: %s', (_what, aiProfile, abilities, changes, allies, enemies, expected) => {
  // The row's changes are spread last, so they win over the fields set here. A null choice passes
  // through chosen unchanged.
  expect(chosen(fighter('a', { aiProfile, abilities, ...changes }), allies, enemies)).toBe(expected);
});

test('a fighter disabled by a buff or a debuff chooses nothing', () => {
  // The freeze prevents actions, so the choice ends before abilities or foes are examined.
  expect(chosen(bearing(fighter('a'), 'frozen'), [], foes)).toBeNull();
});

// Rows for one ability change the condition under test: opener passes in turn 1 and fails in 2,
// and spell costs 10 mana and passes with exactly 10. The definitions of jab and cross_slash are
// identical, so their opposite results with the sword rest on their ids.
test.each<[string, Partial<CombatUnit>, number, boolean]>([
  ['finish', {}, 2, false],
  ['opener', {}, 1, true],
  ['opener', {}, 2, false],
  ['late', {}, 2, false],
  ['late', {}, 3, true],
  ['spell', {}, 2, false],
  ['spell', { resources: { mana: { current: 10, max: 10 } } }, 2, true],
  ['shot', {}, 2, false],
  ['shot', { rangedReady: true }, 2, true],
  ['sneak', {}, 2, false],
  ['sneak', { buffs: bearing(fighter('a'), 'hidden').buffs }, 2, true],
  ['banish_undead', {}, 2, false],
  ['breath', {}, 2, false],
  ['breath', { buffs: bearing(fighter('a'), 'dragon').buffs }, 2, true],
  ['smash', { buffs: bearing(fighter('a'), 'dragon').buffs }, 2, false],
  ['smash', { cooldowns: { smash: 1 } }, 2, false],
  ['basic_attack', {}, 2, true],
  ['basic_attack', { shieldEquipped: true }, 2, false],
  ['jab', {}, 2, true],
  ['jab', { gear: { mainhand: 'zinc_sword' } }, 2, false],
  ['cross_slash', {}, 2, false],
  ['cross_slash', { gear: { mainhand: 'zinc_sword' } }, 2, true],
])('%s with %j in turn %i: %s', (abilityId, changes, turn, usable) => {
  const unit = fighter('a', { abilities: [abilityId], ...changes });
  // With a single ability, null means that it was ruled out; the target does not matter here.
  expect(chosen(unit, [], foes, turn) !== null).toBe(usable);
});

// Unknown names fall back to balanced. The name constructor is inherited by ordinary objects, so a
// lookup that accepted inherited keys would find something that is no profile.
test.each([
  ['aggressive', 'aggressor'],
  ['neutral', 'balanced'],
  ['constructor', 'balanced'],
  ['support', 'support'],
  [undefined, 'balanced'],
])('the profile %s plays as %s', (id, profile) => {
  expect(normalizeAiProfile(id)).toBe(profile);
});
