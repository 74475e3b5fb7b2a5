/*
 * Builds the rules for items, gathering nodes and recipes, including the card that an item may
 * carry. The card's parts are put together from the inside out: `cardAbility` makes one closed
 * alternative per kind of ability, `sharkCard` offers these as a choice, and `item` accepts such a
 * card or null. Items are closed down to their stat lists, so a misspelled field is refused, while
 * nodes and recipes are open and let extra fields through. The index picks the schemas up from
 * `itemSchemas` and registers them by key.
 */
import {
  ARMOR_TIER_NAMES,
  DAMAGE_TYPES,
  ELEMENTS,
  GEAR_SLOTS,
  ITEM_QUALITIES,
  ITEM_TYPES,
  SHIP_CLASSES,
  SHIP_PART_SLOTS,
  STAT_KEYS,
  WEAPON_TYPES,
} from '../../types';
import {
  _version,
  closed,
  each,
  id,
  integerFrom,
  name,
  number,
  numberFrom,
  object,
  objects,
  oneWordOf,
  open,
  orNull,
  type Schema,
  someObjects,
  string,
  strings,
} from '../schema';

const attribute = oneWordOf(['water', 'fire', 'nature', 'order', 'chaos']);
const side = oneWordOf(['self', 'opponent']);
const cardStat = oneWordOf(['attack', 'defense']);

/**
 * Makes the schema of one kind of card ability. Whatever is passed in `fields` is both allowed and
 * required, while `optional` is allowed only. With 'entry', ['buffSelf'] and the fields amount and
 * stat, a record needs text, trigger, effect, amount and stat, and is refused if it also has a
 * side.
 */
function cardAbility(
  trigger: string,
  effects: readonly string[],
  fields: Readonly<Record<string, Schema>> = {},
  optional: Readonly<Record<string, Schema>> = {},
): Schema {
  return closed(
    { text: string, trigger: oneWordOf([trigger]), effect: oneWordOf(effects), ...fields, ...optional },
    ['text', 'trigger', 'effect', ...Object.keys(fields)],
  );
}

/**
 * No two ability alternatives share both trigger and effect, so an ability can match one at most.
 * A 'pierce' with an amount fails altogether, because its only candidate is closed and lists no
 * amount. A new effect needs an alternative here.
 */
const sharkCard = closed(
  {
    attack: numberFrom(0, 999),
    defense: numberFrom(0, 999),
    attribute,
    evoCost: integerFrom(0, 3),
    body: oneWordOf(['pup', 'finned', 'maw', 'titan', 'eternal']),
    abilities: {
      type: 'array',
      items: {
        oneOf: [
          cardAbility('entry', ['dealLp', 'healLp', 'drawCard'], { amount: number, side }),
          cardAbility('entry', ['buffSelf'], { amount: number, stat: cardStat }),
          cardAbility('entry', ['destroyWeakest'], { side }),
          cardAbility('attack', ['pierce']),
          cardAbility('attack', ['burnOnKill'], { amount: number }),
          cardAbility('attacked', ['retaliate'], { amount: number }),
          cardAbility(
            'static',
            ['aura'],
            { amount: number, stat: cardStat, side },
            { attribute, scope: oneWordOf(['others', 'all']) },
          ),
        ],
      },
    },
  },
  ['attack', 'defense', 'attribute'],
);

/**
 * `slot` is required, so an item without a gear slot has to say 'none'. Fields wrapped in `orNull`
 * may be null or absent; null gets past the word lists because `enum` is checked on strings only.
 * The stat bonuses have no minimum, so -5 is a valid bonus, and an element adds a field made of
 * its name plus 'Resistance'.
 */
const item = closed(
  {
    id,
    name,
    _version,
    type: oneWordOf(ITEM_TYPES),
    slot: oneWordOf([...GEAR_SLOTS, 'none']),
    armorType: orNull(oneWordOf([...ARMOR_TIER_NAMES, 'cloth', 'leather', 'mail', 'plate'])),
    itemLevel: orNull(integerFrom(1)),
    reqLevel: orNull(integerFrom(1)),
    minDamage: orNull(numberFrom(0)),
    maxDamage: orNull(numberFrom(0)),
    weaponSpeed: orNull(numberFrom(0)),
    weaponType: orNull(oneWordOf(WEAPON_TYPES)),
    damageType: orNull(oneWordOf(DAMAGE_TYPES)),
    statBonuses: closed(
      each(
        [
          ...STAT_KEYS,
          'attackPower',
          'penetrationRating',
          'spellPower',
          'armor',
          'meleeCrit',
          'spellCrit',
          'critRating',
          'defenseRating',
          ...ELEMENTS.map((element) => `${element}Resistance`),
        ],
        number,
      ),
    ),
    // An invalid card gives one error for the whole card, not one per field.
    sharkCard: { oneOf: [sharkCard, { type: 'null' }] },
    onUse: orNull(object),
    allowedClasses: strings,
    unlockRepFaction: orNull(string),
    unlockRepRequired: orNull(number),
    value: numberFrom(0),
    quality: oneWordOf(ITEM_QUALITIES),
    tags: strings,
    description: string,
    shipClass: orNull(oneWordOf(SHIP_CLASSES)),
    shipSlot: orNull(oneWordOf(SHIP_PART_SLOTS)),
    shipStats: closed(
      each(['hullHp', 'shieldHp', 'firepower', 'fireRate', 'speed', 'cargo', 'sensorRange'], number),
    ),
  },
  ['id', 'name', 'type', 'slot'],
);

/**
 * At least one drop is required. `rolls` starts at 1, whereas the skill fields may be 0.
 */
const node = open(
  {
    id,
    name,
    _version,
    requiredProfession: orNull(string),
    minSkillLevel: integerFrom(0),
    skillGain: integerFrom(0),
    rolls: integerFrom(1),
    drops: someObjects,
    tags: strings,
  },
  ['id', 'name', 'drops'],
);

/**
 * Only the inputs must be there, with at least one entry; `output` and `rewards` may both be
 * absent.
 */
const recipe = open(
  {
    id,
    name,
    _version,
    requiredProfession: orNull(string),
    minSkillLevel: integerFrom(0),
    skillGain: integerFrom(0),
    skillGainTiers: objects,
    inputs: someObjects,
    output: object,
    rewards: object,
    tags: strings,
    description: string,
  },
  ['id', 'name', 'inputs'],
);

export const itemSchemas = { item, node, recipe };
