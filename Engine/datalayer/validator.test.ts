/*
 * Checks the validator from two sides: records that must pass without a message, and records that
 * must fail with an exact list of messages. The first two tables go through `validateNamed` and so
 * test the named schemas along with the checking code; the last group hands small schemas to
 * `validate` directly. A change to a schema or to the wording of a message therefore shows up
 * here.
 */
import { describe, expect, test } from 'vitest';
import { Validator } from './validator';

/**
 * The base records are spread into the rows below, so that a row shows just what it changes.
 * Altering one of them alters every row built on it.
 */
const ability = { id: 'test_ability', name: 'Test', targeting: 'self', effects: [{ type: 'buff' }] };
const item = { id: 'rope', name: 'Rope', type: 'material', slot: 'none' };
/**
 * Rows add the abilities that complete the card. The trigger `attack` with the effect `pierce`
 * passes as a `sharkCard`, while `entry` with `pierce` does not.
 */
const card = { attack: 10, defense: 20, attribute: 'water' };
/**
 * A duration of 3 or `infinite` passes; 0 and `forever` both fail the same oneOf.
 */
const buff = { id: 'glow', name: 'Glow', duration: 3 };
const characterClass = {
  id: 'diver',
  name: 'Diver',
  armorTier: 'light',
  coreStats: ['str', 'dex', 'con', 'spd'],
  guaranteedLevelUp: {},
  resources: ['mana'],
  startingBaseline: {},
};

// These rows cover optional fields, nulls and alternative forms. The enemy's extra field `odd`
// passes, whereas the next table refuses unknown fields on an item: whether a kind is closed is up
// to its schema.
test.each([
  ['ability', ability],
  [
    'ability',
    { ...ability, passive: true, trigger: 'always', effects: [{ type: 'stat_mod', multiplier: 0.25 }] },
  ],
  [
    'enemy',
    {
      id: 'crab',
      name: 'Crab',
      baseStats: {},
      aiProfile: 'aggressive',
      abilities: [],
      currencyDrop: null,
      odd: 1,
    },
  ],
  ['buff', buff],
  ['buff', { ...buff, duration: 'infinite' }],
  ['class', characterClass],
  ['item', { ...item, statBonuses: { psychicResistance: 2 }, sharkCard: null, weaponType: null }],
  [
    'item',
    { ...item, sharkCard: { ...card, abilities: [{ text: '', trigger: 'attack', effect: 'pierce' }] } },
  ],
  [
    'save',
    { saveId: 'a', _version: 1, timestamp: '', party: [], quests: {}, inventory: [], mode: 'ironman' },
  ],
  ['effectEntry', { type: 'damage', scaling: { ap: 1 } }],
])('a valid record of kind %s passes', (kind, record) => {
  expect(Validator.validateNamed(record, kind)).toEqual({ valid: true, errors: [] });
});

// After the kind and the record, a row lists its messages as rest elements, so rows can differ in
// length. The type argument keeps them tuples that the callback can take apart.
test.each<[kind: string, record: unknown, ...messages: string[]]>([
  [
    'ability',
    { id: 'a' },
    '.name: required field missing',
    '.targeting: required field missing',
    '.effects: required field missing',
  ],
  [
    'ability',
    { ...ability, targeting: 'invalid_target' },
    '.targeting: value "invalid_target" not in enum [self, single_enemy, single_ally, all_enemies, all_allies, random_enemy, random_ally, lowest_hp_enemy, lowest_hp_ally]',
  ],
  ['ability', { ...ability, id: 'Bad ID!' }, '.id: string does not match pattern ^[a-z0-9_]+$'],
  ['ability', { ...ability, cooldown: -1 }, '.cooldown: -1 below minimum 0'],
  [
    'ability',
    { ...ability, cooldown: 0.5, name: '' },
    '.name: string too short (min 1)',
    '.cooldown: expected type integer, got number',
  ],
  ['ability', { ...ability, targeting: 7 }, '.targeting: expected type string, got number'],
  [
    'ability',
    { ...ability, effects: ['x', {}, null] },
    '.effects[0]: expected type object, got string',
    '.effects[2]: expected type object, got object',
  ],
  ['ability', null, 'root: expected type object, got object'],
  ['ability', [], 'root: expected type object, got array'],
  ['buff', { ...buff, duration: 0 }, '.duration: failed oneOf constraint'],
  [
    'buff',
    { ...buff, duration: 'forever', tickHeal: { flat: 'x' } },
    '.duration: failed oneOf constraint',
    '.tickHeal.flat: expected type number, got string',
  ],
  ['class', { ...characterClass, coreStats: [] }, '.coreStats: array too short (min 1)'],
  ['item', { ...item, statBonuses: { luck: 1 } }, '.statBonuses.luck: additional property not allowed'],
  [
    'item',
    { ...item, armor: 5, constructor: 1 },
    '.armor: additional property not allowed',
    '.constructor: additional property not allowed',
  ],
  ['item', { ...item, weaponType: 3 }, '.weaponType: expected type string,null, got number'],
  [
    'item',
    { ...item, sharkCard: { ...card, abilities: [{ text: '', trigger: 'entry', effect: 'pierce' }] } },
    '.sharkCard: failed oneOf constraint',
  ],
  [
    'companionInstance',
    { instanceId: 'a', templateId: 'b', relationship: 101 },
    '.relationship: 101 above maximum 100',
  ],
  [
    'encounterTable',
    { id: 'a', slots: [], combatPool: [{ enemyId: 'crab' }] },
    '.combatPool[0].weight: required field missing',
  ],
  ['nothing', {}, 'No schema found: nothing'],
  ['constructor', {}, 'No schema found: constructor'],
])('an invalid %s is refused with every reason', (kind, record, ...errors) => {
  // The whole list is compared, so an extra, lost or reordered message fails as well. A null is
  // reported as "got object" because the message uses `typeof`, and the kind `constructor` has no
  // schema because inherited members do not count.
  expect(Validator.validateNamed(record, kind)).toEqual({ valid: false, errors });
});

describe('a custom schema', () => {
  test('prefixes its messages with the given path', () => {
    expect(Validator.validate('ab', { type: 'string', minLength: 3 }, '.rune')).toEqual([
      '.rune: string too short (min 3)',
    ]);
    // Without a `type` the length is still checked, since the kind of check follows the value. The
    // message begins with a bare colon because only the type and oneOf messages put `root` in
    // place of an empty path.
    expect(Validator.validate('ab', { minLength: 3 })).toEqual([': string too short (min 3)']);
  });

  test('rejects values that only look like numbers', () => {
    // `as const` keeps the type as the literal `number`; a plain string would not fit the schema's
    // type names.
    const number = { type: 'number' } as const;
    expect(Validator.validate(Number.POSITIVE_INFINITY, number)).toEqual([]);
    // NaN is a number to `typeof`, hence a message that names the same type twice.
    expect(Validator.validate(Number.NaN, number)).toEqual(['root: expected type number, got number']);
  });
});
