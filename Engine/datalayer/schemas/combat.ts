/*
 * Builds the rules that combat records must meet: abilities, buffs, classes, traits, creatures and
 * the smaller parts they use. Shared pieces such as `trigger` and `damageType` come first, because
 * the constants below read them while the module loads. The finished schemas leave through
 * `combatSchemas`; the index merges that with the other groups and gives each schema its key as
 * `$id`. Schemas made with `closed` refuse unlisted fields, while those made with `open` let them
 * pass.
 */
import { ARMOR_TIER_NAMES, DAMAGE_TYPES, ENEMY_TYPES, RESOURCE_KINDS, STAT_KEYS } from '../../types';
import {
  _version,
  array,
  boolean,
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

const trigger = oneWordOf(['always', 'on_hit', 'on_crit_heal', 'on_being_hit']);
const damageType = oneWordOf(DAMAGE_TYPES);
/**
 * Either a string or an object will do; a bare number such as 2 fits neither alternative and
 * fails.
 */
const scaling: Schema = { oneOf: [string, { type: 'object', additionalProperties: number }] };

const resourceCost = closed(each(RESOURCE_KINDS, numberFrom(0)));

/**
 * The five named stats must be present, and other STAT_KEYS may be left out. A stat of 0 passes,
 * -1 does not.
 */
const statBlock = closed(each(STAT_KEYS, numberFrom(0)), ['str', 'dex', 'con', 'int', 'spi']);

/**
 * Only `type` is required, so one shape serves every kind of effect. `chance` is a fraction: 0.25
 * passes, 25 is refused.
 */
const effectEntry = open(
  {
    type: oneWordOf(['damage', 'heal', 'buff', 'debuff', 'resource', 'cc', 'stat_mod', 'proc']),
    damageType,
    scaling,
    multiplier: numberFrom(0),
    usesWeapon: oneWordOf(['melee', 'ranged', 'none']),
    flatBonus: number,
    comboMultiplier: numberFrom(0),
    buffId: string,
    chance: numberFrom(0, 1),
    gains: object,
    stat: string,
    source: string,
    flat: number,
    trigger,
  },
  ['type'],
);

/**
 * `effects` needs at least one entry, but here an entry only has to be an object; its inner form
 * is described by `effectEntry`, which is registered under its own name.
 */
const ability = open(
  {
    id,
    name,
    _version,
    resourceCost: object,
    cooldown: integerFrom(0),
    castTime: integerFrom(0),
    targeting: oneWordOf([
      'self',
      'single_enemy',
      'single_ally',
      'all_enemies',
      'all_allies',
      'random_enemy',
      'random_ally',
      'lowest_hp_enemy',
      'lowest_hp_ally',
    ]),
    threatModifier: numberFrom(0),
    requiresComboPoints: boolean,
    passive: boolean,
    trigger,
    tags: strings,
    description: string,
    effects: someObjects,
  },
  ['id', 'name', 'targeting', 'effects'],
);

const tickSpec = closed({ damageType, flat: number, scaling, multiplier: numberFrom(0) });

/**
 * Closed, so a new buff field must be listed here before a record can carry it. `duration` is a
 * whole number from 1 up or the word 'infinite'; 0 fits neither.
 */
const buff = closed(
  {
    id,
    name,
    _version,
    duration: { oneOf: [integerFrom(1), oneWordOf(['infinite'])] },
    modifiers: object,
    ccFlags: object,
    tickDamage: tickSpec,
    tickHeal: tickSpec,
    stacks: boolean,
    maxStacks: integerFrom(1),
    charges: integerFrom(1),
    persistsOutOfCombat: boolean,
    tags: strings,
    description: string,
  },
  ['id', 'name', 'duration'],
);

const characterClass = open(
  {
    id,
    name,
    _version,
    armorTier: oneWordOf(ARMOR_TIER_NAMES),
    coreStats: { type: 'array', minItems: 1, maxItems: 3, items: oneWordOf(STAT_KEYS) },
    guaranteedLevelUp: object,
    resources: { type: 'array', minItems: 1, items: oneWordOf(RESOURCE_KINDS) },
    primaryResource: string,
    skills: strings,
    passiveHooks: strings,
    startingAbilities: strings,
    startingBaseline: object,
    description: string,
  },
  ['id', 'name', 'armorTier', 'coreStats', 'guaranteedLevelUp', 'resources', 'startingBaseline'],
);

const trait = closed(
  {
    id,
    name,
    _version,
    type: oneWordOf(['positive', 'negative', 'neutral']),
    effects: someObjects,
    tags: strings,
    description: string,
  },
  ['id', 'name', 'effects'],
);

const enemy = open(
  {
    id,
    name,
    _version,
    type: oneWordOf(ENEMY_TYPES),
    baseStats: object,
    abilities: strings,
    aiProfile: string,
    loot: array,
    xpValue: numberFrom(0),
    currencyDrop: orNull(object),
    factionId: orNull(string),
    killReputation: objects,
    noFlee: boolean,
    tags: strings,
    description: string,
  },
  ['id', 'name', 'baseStats', 'aiProfile', 'abilities'],
);

export const combatSchemas = {
  resourceCost,
  statBlock,
  effectEntry,
  ability,
  buff,
  class: characterClass,
  trait,
  enemy,
};
