/*
 * Describes the records that make up the game world: zones, quests, dialogues, speakers, factions,
 * encounter tables, traps and event nodes. The top-level schemas are open, so a record may carry
 * more fields than are listed, but a listed field must still have the right type. References such
 * as `encounterTableId` or `factionId` are checked as plain strings; whether the target exists is
 * not asked here. The index registers the schemas under the keys of `worldSchemas`.
 */
import {
  _version,
  array,
  boolean,
  id,
  integerFrom,
  name,
  numberFrom,
  object,
  objects,
  oneWordOf,
  open,
  orNull,
  someObjects,
  string,
  strings,
} from '../schema';

/**
 * The two party levels are checked separately, each from 1 up, and are not compared with each
 * other.
 */
const zone = open(
  {
    id,
    name,
    _version,
    zoneType: string,
    regionId: string,
    encounterTableId: string,
    lore: string,
    factionId: orNull(string),
    shopkeepers: object,
    minPartyLevel: integerFrom(1),
    maxPartyLevel: integerFrom(1),
    ambientBuffs: strings,
    shopInventory: array,
    sellMultiplier: numberFrom(0),
    requiresReputation: objects,
    loreScenes: objects,
    tags: strings,
    forcedOnly: boolean,
    forcedEncounterQueue: array,
  },
  ['id', 'name'],
);

/**
 * There must be at least one objective. `rewards` must be present too, but an empty object is
 * enough.
 */
const quest = open(
  {
    id,
    name,
    _version,
    description: string,
    objectives: someObjects,
    rewards: object,
    zoneId: string,
    type: string,
    onOffer: string,
    onComplete: string,
    approach: string,
    prerequisites: strings,
    tags: strings,
    autoAssign: boolean,
    factionId: orNull(string),
    requiresReputation: objects,
    onStage: objects,
  },
  ['id', 'name', 'objectives', 'rewards'],
);

/**
 * Dialogues have no `name`, so unlike most records here they are identified by `id` alone.
 */
const dialogue = open(
  {
    id,
    _version,
    channel: oneWordOf(['personal_log', 'commune', 'encounter']),
    tags: strings,
    nodes: someObjects,
  },
  ['id', 'nodes'],
);

const speaker = open({ id, name, _version, accent: string, silhouette: string, rune: string }, [
  'id',
  'name',
]);

const faction = open(
  { id, name, _version, description: string, territory: strings, hostileEnemies: strings, tags: strings },
  ['id', 'name'],
);

/**
 * `slots` must be present but may be an empty list, while `combatPool` needs at least one entry
 * with both an enemy and a weight. A weight of 0 is accepted, a negative one is not.
 */
const encounterTable = open(
  {
    id,
    _version,
    slots: objects,
    combatPool: {
      type: 'array',
      minItems: 1,
      items: open({ enemyId: string, weight: numberFrom(0) }, ['enemyId', 'weight']),
    },
    exclusiveGroups: { type: 'array', items: strings },
    recruitPool: strings,
  },
  ['id', 'slots', 'combatPool'],
);

const trap = open(
  {
    id,
    name,
    _version,
    xp: numberFrom(0),
    detectText: string,
    triggerText: string,
    effect: object,
    tags: strings,
  },
  ['id', 'name'],
);

/**
 * `difficulty` is a whole number from 1 to 5, so 0, 6 and 2.5 are all refused.
 */
const eventNode = open(
  {
    id,
    name,
    _version,
    minSkillLevel: integerFrom(0),
    difficulty: integerFrom(1, 5),
    rounds: integerFrom(1),
    rolls: integerFrom(1),
    xp: numberFrom(0),
    drops: objects,
    currency: orNull(object),
    onFailDamage: orNull(object),
    failDamage: orNull(object),
    lockout: boolean,
    approachText: string,
    successText: string,
    failText: string,
    standBackText: string,
    tags: strings,
  },
  ['id', 'name'],
);

export const worldSchemas = { zone, quest, dialogue, speaker, faction, encounterTable, trap, eventNode };
