/*
 * Holds a small set of linked sample records and writes them into the store the caller passes in.
 * The records refer to each other by id: a companion names its class, abilities and traits, a
 * class its starting abilities, and the save its member, zone and item. Templates take their id
 * from their key in the tables here, while the companion instance and the save carry their own.
 * The links are plain text, so renaming an id means changing each mention of it.
 */
import type { RecordStore } from './store';

/** Sample records for the data layer's self-test; the game never shows them. */
const ABILITIES = {
  ability_alpha: {
    name: 'Alpha Strike',
    resourceCost: { rage: 10 },
    cooldown: 0,
    castTime: 0,
    targeting: 'single_enemy',
    threatModifier: 1,
    effects: [{ type: 'damage', damageType: 'physical', scaling: 'ap', multiplier: 1.1 }],
    tags: ['physical', 'melee'],
    description: 'A basic physical strike.',
  },
  ability_beta: {
    name: 'Beta Bolt',
    resourceCost: { mana: 15 },
    cooldown: 2,
    castTime: 1,
    targeting: 'single_enemy',
    threatModifier: 1,
    effects: [{ type: 'damage', damageType: 'pyro', scaling: 'sp', multiplier: 1.2, flatBonus: 10 }],
    tags: ['pyro', 'spell'],
    description: 'A basic pyro bolt.',
  },
  ability_gamma: {
    name: 'Gamma Guard',
    resourceCost: {},
    cooldown: 6,
    castTime: 0,
    targeting: 'self',
    threatModifier: 0,
    effects: [{ type: 'buff', buffId: 'buff_shield_alpha' }],
    tags: ['defensive'],
    description: 'Apply a damage absorbing shield.',
  },
  ability_passive_test: {
    name: 'Passive Test',
    passive: true,
    trigger: 'always',
    resourceCost: {},
    cooldown: 0,
    castTime: 0,
    targeting: 'self',
    effects: [{ type: 'stat_mod', stat: 'spellPower', source: 'spi', multiplier: 0.25 }],
    tags: ['passive'],
    description: 'Test passive: 25% spi → spellPower.',
  },
};

/**
 * ability_gamma applies buff_shield_alpha by this id. buff_dot_alpha covers the other case, a buff
 * that deals damage each turn and stacks, up to its maxStacks of 3; no sample ability applies it.
 */
const BUFFS = {
  buff_shield_alpha: {
    name: 'Shield Alpha',
    duration: 3,
    modifiers: { damageTakenMultiplier: 0.7 },
    ccFlags: {},
    stacks: false,
    tags: ['defensive'],
    description: 'Reduces damage taken.',
  },
  buff_dot_alpha: {
    name: 'Burning Alpha',
    duration: 4,
    tickDamage: { damageType: 'pyro', flat: 5, scaling: 'sp', multiplier: 0.05 },
    modifiers: {},
    ccFlags: {},
    stacks: true,
    maxStacks: 3,
    tags: ['pyro', 'dot'],
    description: 'Deals pyro damage each turn.',
  },
};

/**
 * The two classes differ in their resource: one uses stamina and has a baseMana of 0, the other
 * uses mana and has 80. Contributions may be negative. Neither lists skills, so the Loader fills
 * in an empty list.
 */
const CLASSES = {
  class_alpha: {
    name: 'Alpha Class',
    baseHp: 50,
    baseMana: 0,
    resources: ['stamina'],
    primaryResource: 'stamina',
    statContribution: { str: 2, dex: 1, con: 2, int: -1, spi: -1 },
    passiveHooks: ['rage_on_hit'],
    startingAbilities: ['ability_alpha'],
    description: 'A synthetic class for testing.',
  },
  class_beta: {
    name: 'Beta Class',
    baseHp: 20,
    baseMana: 80,
    resources: ['mana'],
    primaryResource: 'mana',
    statContribution: { str: -1, dex: 0, con: -1, int: 3, spi: 2 },
    passiveHooks: [],
    startingAbilities: ['ability_beta'],
    description: 'A synthetic class for testing.',
  },
};

/**
 * The pair covers a companion with a trait and one without, each with a different class. Fields
 * left out here, such as joinDialogue and unlockQuest, get their defaults when the Loader reads
 * the record.
 */
const COMPANIONS = {
  companion_unit_01: {
    name: 'Unit-01',
    raceId: 'sephir',
    classId: 'class_alpha',
    baseStats: { str: 20, dex: 18, con: 20, int: 10, spi: 12 },
    abilities: ['ability_alpha', 'ability_gamma'],
    traits: ['trait_stubborn'],
    aiProfile: 'aggressive',
    lore: 'A synthetic companion for testing.',
    tags: ['test'],
  },
  companion_unit_02: {
    name: 'Unit-02',
    raceId: 'sephir',
    classId: 'class_beta',
    baseStats: { str: 12, dex: 15, con: 14, int: 22, spi: 18 },
    abilities: ['ability_beta'],
    traits: [],
    aiProfile: 'aggressive',
    lore: 'A synthetic mage companion for testing.',
    tags: ['test'],
  },
};

/**
 * Written to the store as it stands, so unlike the template tables it needs its ids and _version
 * spelled out. templateId must be a key of COMPANIONS. The member is at full health, and its maxMp
 * of 0 agrees with the baseMana of class_alpha. Gear and skills are left to the defaults.
 */
const INSTANCE = {
  instanceId: 'instance_unit_01',
  templateId: 'companion_unit_01',
  _version: 1,
  xp: 0,
  level: 1,
  currentHp: 260,
  maxHp: 260,
  currentMp: 0,
  maxMp: 0,
  deathState: 'alive',
  permadead: false,
  downedAt: null,
  rezCost: 0,
  learnedAbilities: [],
  acquiredTraits: [],
  activeBuffs: [],
  relationship: 10,
};

/**
 * One item that is worn and one that is not, whose slot is therefore 'none'. The sword has no
 * minDamage, maxDamage or weaponType, which load as null. The sample save holds the sword, so its
 * key must stay the same there.
 */
const ITEMS = {
  item_test_sword: {
    name: 'Test Sword',
    type: 'weapon',
    slot: 'mainhand',
    statBonuses: { attackPower: 20 },
    value: 10,
    quality: 'common',
    tags: ['test', 'weapon'],
    description: 'A synthetic weapon for testing.',
  },
  item_test_scrap: {
    name: 'Test Scrap',
    type: 'material',
    slot: 'none',
    statBonuses: {},
    value: 1,
    quality: 'poor',
    tags: ['test', 'material'],
    description: 'Worthless test scrap.',
  },
};

/**
 * Effect values are fractions: the 0.1 of trait_stubborn is the 10% of its description, and -0.01
 * takes away one hundredth. companion_unit_01 has trait_stubborn; no sample companion has
 * trait_nervous.
 */
const TRAITS = {
  trait_stubborn: {
    name: 'Stubborn',
    effects: [{ type: 'resist_cc', value: 0.1 }],
    tags: ['personality'],
    description: 'Resists CC effects 10% more often.',
  },
  trait_nervous: {
    name: 'Nervous',
    type: 'negative',
    effects: [{ type: 'stat_mod', stat: 'critChanceMelee', value: -0.01 }],
    tags: ['personality'],
    description: 'Slightly reduced crit chance under pressure.',
  },
};

/**
 * The sample save names this zone as its currentZone. The fields for forced encounters are left
 * out and load as false and an empty list.
 */
const ZONES = {
  zone_test_plains: {
    name: 'Test Plains',
    encounterTableId: 'encounter_test_plains',
    minPartyLevel: 1,
    maxPartyLevel: 10,
    ambientBuffs: [],
    tags: ['test', 'outdoor'],
    lore: 'Featureless synthetic plains for testing.',
  },
};

/**
 * The family is the middle part of the store key, so 'abilities' with ability_alpha gives
 * templates/abilities/ability_alpha. Loading a whole family by prefix depends on this form.
 */
function writeSamples(store: RecordStore, family: string, records: Readonly<Record<string, object>>): void {
  for (const [id, record] of Object.entries(records)) {
    // The record is spread last, so a sample that had its own id or _version would override the
    // values given here; none of the tables does so now.
    store.write(`templates/${family}/${id}`, { id, _version: 1, ...record });
  }
}

/**
 * Writes what a party member is made of, from abilities up to a companion, and then one member
 * built on companion_unit_01.
 */
export function seedSampleCharacters(store: RecordStore): void {
  writeSamples(store, 'abilities', ABILITIES);
  writeSamples(store, 'buffs', BUFFS);
  writeSamples(store, 'classes', CLASSES);
  writeSamples(store, 'companions', COMPANIONS);
  // The key ends in the member's instanceId, which the party of the sample save repeats; the three
  // must change together.
  store.write('instances/companions/instance_unit_01', INSTANCE);
}

/**
 * Writes the templates that belong to no single character. Traits are among them although
 * companions refer to them, so a complete set of linked samples needs seedSampleCharacters as
 * well.
 */
export function seedSampleWorld(store: RecordStore): void {
  writeSamples(store, 'items', ITEMS);
  writeSamples(store, 'traits', TRAITS);
  writeSamples(store, 'zones', ZONES);
}

/**
 * Writes a save from the start of a game: one quest with nothing done, no currency, and standings
 * and talents at 0.
 */
export function seedSampleSave(store: RecordStore): void {
  // The key is 'saves/save_' followed by the saveId. The timestamp is the time of seeding, so it
  // differs from run to run and cannot be compared with a fixed value. The party entry holds just
  // the two ids; the member's health, level and buffs are in its own record under
  // instances/companions.
  store.write('saves/save_slot_01', {
    saveId: 'slot_01',
    _version: 1,
    timestamp: new Date().toISOString(),
    mode: 'normal',
    currentZone: 'zone_test_plains',
    party: [{ instanceId: 'instance_unit_01', templateId: 'companion_unit_01' }],
    quests: { quest_test_01: { objectives: { obj_kill_grunts: 0 }, completed: false } },
    inventory: [{ itemId: 'item_test_sword', qty: 1 }],
    currency: 0,
    reputation: { faction_test: 0 },
    talentSchools: { school_fire: 0 },
    flags: { tutorial_complete: false },
    playtime: 0,
    shopStocks: {},
    riding: 1,
    mounts: [],
  });
}
