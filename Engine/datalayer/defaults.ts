/*
 * Completes stored records with values for the fields they leave out. One shared table holds the
 * defaults for each schema name, and withDefaults adds the missing ones to a shallow copy, so the
 * record passed in keeps its own set of fields. Each default goes through copyOf on its way,
 * because a later push into one record's list would otherwise change the table and so other
 * records.
 */
import { GEAR_SLOTS } from '../types';

/** Default values for fields that a stored record lacks, by schema name. */
const DEFAULTS: Readonly<Record<string, Readonly<Record<string, unknown>>>> = {
  ability: {
    _version: 1,
    resourceCost: {},
    cooldown: 0,
    castTime: 0,
    threatModifier: 1,
    requiresComboPoints: false,
    passive: false,
    tags: [],
    effects: [],
  },
  buff: { _version: 1, modifiers: {}, ccFlags: {}, stacks: false, tags: [] },
  class: { _version: 1, skills: [], passiveHooks: [], startingAbilities: [], description: '' },
  companion: {
    _version: 1,
    abilities: [],
    traits: [],
    tags: [],
    joinDialogue: [],
    unlockQuest: null,
    unlockRepFaction: null,
    unlockRepRequired: null,
  },
  companionInstance: {
    _version: 1,
    xp: 0,
    level: 1,
    paragonXp: 0,
    unspentStatPoints: 0,
    deathState: 'alive',
    permadead: false,
    downedAt: null,
    rezCost: 0,
    learnedAbilities: [],
    acquiredTraits: [],
    activeBuffs: [],
    relationship: 0,
    skills: {},
    gear: Object.fromEntries(GEAR_SLOTS.map((slot) => [slot, null])),
  },
  enemy: { _version: 1, type: 'humanoid', loot: [], xpValue: 0, tags: [], currencyDrop: null },
  item: {
    _version: 1,
    statBonuses: {},
    onUse: null,
    itemLevel: null,
    minDamage: null,
    maxDamage: null,
    weaponType: null,
    allowedClasses: [],
    unlockRepFaction: null,
    unlockRepRequired: null,
    value: 0,
    quality: 'common',
    tags: [],
  },
  zone: {
    _version: 1,
    minPartyLevel: 1,
    maxPartyLevel: 60,
    ambientBuffs: [],
    tags: [],
    forcedOnly: false,
    forcedEncounterQueue: [],
  },
  quest: { _version: 1, prerequisites: [], tags: [], autoAssign: false },
  dialogue: { _version: 1, channel: 'personal_log', tags: [] },
  speaker: { _version: 1 },
  faction: { _version: 1, description: '', territory: [], hostileEnemies: [], tags: [] },
  encounterTable: { _version: 1, exclusiveGroups: [], recruitPool: [] },
  trait: { _version: 1, tags: [] },
};

/** The defaults are at most one level deep. */
function copyOf(value: unknown): unknown {
  // Arrays need a branch of their own, as an object spread would turn [] into {}.
  if (Array.isArray(value)) return [...value];
  // typeof null is 'object', so without the null test a default such as downedAt: null would
  // become {}.
  return typeof value === 'object' && value !== null ? { ...value } : value;
}

/**
 * Fills in the schema's defaults, one level deep. A field that is present, even as null, is unchanged.
 * Default arrays and objects are copied for each record.
 */
export function withDefaults(record: object, schemaName: string): object {
  // The own-property test keeps a name such as 'constructor' from finding a member of
  // Object.prototype. An unknown name gives undefined, over which the loop below runs zero times.
  const defaults = Object.hasOwn(DEFAULTS, schemaName) ? DEFAULTS[schemaName] : undefined;
  const whole: Record<string, unknown> = { ...record };
  for (const field in defaults) {
    // Presence decides, not value: { gear: { head: 'cap' } } keeps its single slot and gets no
    // others.
    if (!Object.hasOwn(whole, field)) whole[field] = copyOf(defaults[field]);
  }
  return whole;
}
