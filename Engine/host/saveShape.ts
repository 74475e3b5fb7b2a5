import { Loader } from '../datalayer';
import { Validator } from '../datalayer/validator';
import {
  type ActiveTrap,
  type BattlefieldState,
  type BattlefieldTile,
  type BuildOrder,
  type CompanionInstance,
  type ConstructionJob,
  type GearItem,
  type ItemInstance,
  type Memorial,
  type PartySlot,
  type QuestState,
  type Save,
  type ScheduledEvent,
  SHIP_CLASSES,
  type ShipInstance,
  type SkillEntry,
  type StatBlock,
} from '../types';
import {
  anything,
  either,
  flag,
  listOf,
  mapOf,
  number,
  numbersByName,
  oneOf,
  orNull,
  record,
  type Shape,
  text,
  texts,
} from './shape';

// Ids are only checked to be text: a save that names content which no longer exists still loads.

const textOrNull = orNull(text);
const stack = record({ itemId: text, qty: number }, ['itemId', 'qty']);
const socketed = { itemId: text, uid: text, sockets: number, gems: listOf(textOrNull) };
const SOCKETED_FIELDS = ['itemId', 'uid', 'sockets', 'gems'] as const;
const gearItem: Shape<GearItem> = either(text, record(socketed, SOCKETED_FIELDS));
const bagEntry = either(
  record({ itemId: text, qty: number, uid: oneOf(undefined), sockets: oneOf(undefined) }, ['itemId', 'qty']),
  record<ItemInstance>({ ...socketed, qty: oneOf(1) }, [...SOCKETED_FIELDS, 'qty']),
);

const statBlock = record<StatBlock>({
  str: number,
  dex: number,
  con: number,
  int: number,
  spi: number,
  wis: number,
  spd: number,
  cha: number,
});
const skill = record<SkillEntry>({ level: number, xp: number, paragonXp: number }, ['level']);
const timedBuff = record({ id: text, remainingDuration: number }, ['id']);

const member = record<CompanionInstance>(
  {
    instanceId: text,
    templateId: text,
    _version: number,
    name: text,
    customName: text,
    raceId: textOrNull,
    raceForm: oneOf('warrior', 'craftsman', 'matron'),
    accent: text,
    classId: text,
    level: number,
    xp: number,
    paragonXp: number,
    unspentStatPoints: number,
    stats: record({ raw: statBlock }, ['raw']),
    skills: mapOf(either(skill, number)),
    unlockedSkills: texts,
    currentHp: number,
    maxHp: number,
    currentMp: number,
    maxMp: number,
    deathState: oneOf('alive', 'downed', 'dead'),
    permadead: flag,
    downedAt: textOrNull,
    rezCost: number,
    learnedAbilities: texts,
    acquiredTraits: texts,
    activeBuffs: listOf(either(text, timedBuff)),
    relationship: number,
    gear: mapOf(orNull(gearItem)),
    enchants: mapOf(text),
    aiProfile: text,
    activePetId: textOrNull,
    isPlayer: flag,
    generic: flag,
  },
  ['name', 'raceId', 'classId', 'currentHp', 'maxHp', 'currentMp', 'maxMp'],
);

const ship = record<ShipInstance>(
  {
    instanceId: text,
    defId: text,
    _version: number,
    name: text,
    line: text,
    shipClass: oneOf(...SHIP_CLASSES),
    gear: mapOf(orNull(either(text, record({ itemId: text }, ['itemId'])))),
    pilotInstanceId: textOrNull,
    navigatorInstanceId: textOrNull,
    currentHullHp: number,
    currentShieldHp: number,
    disabled: flag,
  },
  ['instanceId', 'defId'],
);

const constructionJob = record<ConstructionJob>(
  { buildingId: text, builderInstanceId: text, completesAtTick: number, toTier: number },
  ['buildingId', 'completesAtTick'],
);

const tile = record<BattlefieldTile>(
  {
    control: oneOf('neutral', 'player', 'enemy'),
    buildingId: textOrNull,
    buildingHp: orNull(number),
    buildingTier: number,
    underConstruction: orNull(constructionJob),
    enemyPop: orNull(numbersByName),
    fortBonus: number,
    asteroidNodeId: textOrNull,
  },
  ['control'],
);

const order = { id: text, tileKey: text, builderInstanceId: text };
const ORDER_FIELDS = ['id', 'tileKey', 'kind'] as const;
const buildOrder: Shape<BuildOrder> = either(
  record({ ...order, kind: oneOf('build'), buildingId: text }, [...ORDER_FIELDS, 'buildingId']),
  record({ ...order, kind: oneOf('upgrade') }, ORDER_FIELDS),
);

const battlefield = record<BattlefieldState>(
  {
    initialized: oneOf(true),
    cleared: flag,
    tiles: mapOf(tile),
    units: mapOf(record({ templateId: text, tileKey: textOrNull })),
    shipUnits: mapOf(record({ defId: text, tileKey: textOrNull })),
    stockpile: numbersByName,
    buildQueue: listOf(buildOrder),
    queueSeq: number,
    discovered: texts,
    waveCount: number,
    lastProductionTick: number,
    nextWaveTick: number,
    log: texts,
  },
  ['tiles', 'units', 'shipUnits', 'stockpile', 'buildQueue', 'discovered', 'log'],
);

export const memorialShape = record<Memorial>(
  {
    name: text,
    classId: text,
    level: number,
    mode: text,
    solo: flag,
    chosenOne: flag,
    ironman: flag,
    turtle: flag,
    zone: text,
    worldTick: number,
    playtime: number,
    timestamp: text,
    cause: text,
    companionsLost: texts,
    topSkills: listOf(record({ id: text, name: text, level: number }, ['id'])),
    slotId: text,
  },
  ['name', 'playtime'],
);

const partySlot = record<PartySlot>({ instanceId: text, templateId: text }, ['instanceId']);

const quest = record<QuestState>(
  {
    objectives: mapOf(either(number, oneOf(true))),
    completed: flag,
    assignedTick: number,
    assignedAt: text,
    completedAt: text,
  },
  ['objectives'],
);

const scheduledEvent = record<ScheduledEvent>({ dueTick: number, type: text, payload: mapOf(anything) }, [
  'type',
  'payload',
]);

const trap = record<ActiveTrap>(
  { uid: text, trapId: text, name: text, zoneId: text, zoneName: text, setTick: number, ready: flag },
  ['uid', 'trapId'],
);

const save = record<Save>({
  saveId: text,
  _version: number,
  timestamp: text,
  mode: oneOf('normal', 'ironman', 'hardcore'),
  solo: flag,
  chosenOne: flag,
  ironman: flag,
  turtle: flag,
  roster: listOf(partySlot),
  currentZone: text,
  party: listOf(partySlot),
  quests: mapOf(quest),
  inventory: listOf(bagEntry),
  currency: number,
  reputation: numbersByName,
  repScale: number,
  talentSchools: numbersByName,
  flags: mapOf(anything),
  seenTutorials: texts,
  playtime: number,
  worldTick: number,
  schedule: listOf(scheduledEvent),
  shopStocks: numbersByName,
  riding: number,
  mounts: texts,
  combatMode: oneOf('auto', 'streamlined', 'full_manual'),
  saveName: textOrNull,
  walkouts: texts,
  storyCounters: numbersByName,
  achievements: mapOf(record({ unlockedAt: text })),
  collections: record({ kills: numbersByName, items: numbersByName }),
  activeTraps: listOf(trap),
  camp: record({ cumTicks: number, lastTendTick: number }),
  arcadeCardOutbox: listOf(stack),
  ships: listOf(record({ instanceId: text, defId: text }, ['instanceId'])),
  battlefields: mapOf(battlefield),
  battlefieldsMustered: mapOf(oneOf(true)),
  battlefieldNotices: texts,
  dungeonsCleared: texts,
  zonesVisited: texts,
  planetsVisited: texts,
  sceneQueue: listOf(record({ dialogueId: text, nodeId: text })),
  seenScenes: texts,
  gameOver: flag,
  memorial: memorialShape,
  wipedOut: flag,
  wipeTimestamp: text,
  _wipeNote: text,
  _savedAt: text,
});

/** The schema adds the required fields and the ranges of numbers. */
const passesSchema = (value: unknown, schemaName: string): boolean =>
  Validator.validateNamed(Loader.applyDefaults(value, schemaName), schemaName).valid;

export const isSoundSave = (value: unknown): value is Save => save.fits(value) && passesSchema(value, 'save');

export const isSoundMember = (value: unknown): value is CompanionInstance =>
  member.fits(value) && passesSchema(value, 'companionInstance');

export const isSoundShip = ship.fits;
