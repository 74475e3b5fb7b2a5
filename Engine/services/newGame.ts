import climbing from '../../Data/climbing.json';
import computing from '../../Data/computing.json';
import crafting from '../../Data/crafting.json';
import dungeons from '../../Data/dungeons.json';
import gamemodes from '../../Data/gamemodes.json';
import gathering from '../../Data/gathering.json';
import mobs from '../../Data/mobs.json';
import shop from '../../Data/shop.json';
import swimming from '../../Data/swimming.json';
import zones from '../../Data/zones.json';
import { type BuildableCompanion, buildCompanionInstance, COMPANIONS, seedCompanions } from '../companions';
import { DataStore, Loader, type RecordStore } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { ItemsData } from '../itemsdata';
import { getStatsAtLevel } from '../leveltables';
import { own } from '../own';
import { REP_SCALE } from '../reputation';
import type { GameMode, NewGameOptions, RunFlag, Save, ZoneTemplate } from '../types';
import { HERO } from './members';
import { SAMPLE_TEMPLATES } from './sampleTemplates';
import { TURN_IN_SCENES } from './turnIns';

const PLAYER_TEMPLATE = 'vuza_riruvi';
const RUN_FLAGS: readonly RunFlag[] = ['solo', 'chosenOne', 'ironman', 'turtle'];

const STARTING_STANDINGS: Readonly<Record<string, number>> = {
  rath_population: 30_000,
  rath_colonial_authority: 0,
  darkmoon_slavers: -1,
  gilders: 15_000,
  lodestone_compact: 15_000,
  galactic_senate: 0,
  alaaga: 0,
  ceta_canaashen: 0,
  liquimetal_god: 0,
  trael: 0,
  bukaga: 0,
  caelith: 0,
};

/** Stores additional templates, before those of the companions. */
export type TemplateStep = (store: RecordStore) => void;
const furtherTemplates = new Map<string, TemplateStep>();

/** Fills the record store with the content and writes the save of a new game. */
export const SyntheticGameData = {
  /** Lets modules that this one cannot import add their templates; an existing id is replaced. */
  registerTemplates(id: string, step: TemplateStep): void {
    furtherTemplates.set(id, step);
  },

  /** Safe to call repeatedly: the templates are the same each time, and the new game is rewritten. */
  seed(options: NewGameOptions = {}): void {
    writeTable('templates', SAMPLE_TEMPLATES);
    writeTable('templates/enemies', mobs.mobs);
    writeTable('templates/items', ItemsData.items);
    writeTable('templates/recipes', crafting.recipes);
    writeTable('templates/nodes', gathering.nodes);
    writeTable('templates/terminals', recordsOf(computing.terminals));
    writeTable('templates/climbs', recordsOf(climbing.obstacles));
    writeTable('templates/swims', recordsOf(swimming.obstacles));
    seedZones();
    for (const step of furtherTemplates.values()) step(DataStore);
    seedCompanions(DataStore);
    DataStore.write(`instances/companions/${HERO}`, {
      ...buildCompanionInstance(playerTemplate(options), HERO),
      unspentStatPoints: 0,
      unlockedSkills: [],
      relationship: 100,
      learnedAbilities: [],
      isPlayer: true,
    });
    DataStore.write('saves/save_slot_start', newSave(options));
  },
};

function writeTable(folder: string, table: Readonly<Record<string, unknown>>): void {
  for (const [id, record] of Object.entries(table)) DataStore.write(`${folder}/${id}`, record);
}

/** Some tables have comment entries between their records. */
const recordsOf = <T>(table: Readonly<Record<string, T>>): Record<string, T> =>
  Object.fromEntries(Object.entries(table).filter(([, record]) => isFields(record)));

function seedZones(): void {
  for (const [id, zone] of Object.entries(recordsOf(zones.zones))) {
    const shopkeepers = own(shop.shops, id)?.shopkeepers ?? {};
    const stocked = zone.zoneType === 'shop' ? { ...zone, shopkeepers } : zone;
    DataStore.write(`templates/zones/${id}`, stocked);
  }
  for (const [zoneId, factionId, itemId] of TURN_IN_SCENES) {
    const zone = Loader.load(`templates/zones/${zoneId}`, 'zone').data;
    if (!zone) continue;
    const scene = {
      dialogueId: `dlg_turnin_${factionId}`,
      requiresItems: [{ itemId, count: 5 }],
      repeatable: true,
    };
    const loreScenes = [...(zone.loreScenes ?? []), scene];
    DataStore.write(`templates/zones/${zoneId}`, { ...zone, loreScenes });
  }
  for (const [id, dungeon] of Object.entries(recordsOf(dungeons.zones))) {
    // A template for authors, not a real zone.
    if (id.startsWith('template_')) continue;
    const zone: ZoneTemplate = { id, _version: 1, ambientBuffs: [], shopInventory: [], ...dungeon };
    DataStore.write(`templates/zones/${id}`, zone);
  }
}

function playerTemplate({ chosenOne }: NewGameOptions): BuildableCompanion {
  const hero = COMPANIONS[PLAYER_TEMPLATE];
  if (!hero) throw new Error(`The companions table lacks the player character ${PLAYER_TEMPLATE}.`);
  if (!chosenOne) return hero;
  return {
    ...hero,
    classId: 'archon',
    baseStats: getStatsAtLevel(hero.raceId, 'archon', 1),
    tags: ['player', 'sephir', 'archon'],
  };
}

/** A field that the override lacks or sets to null is left alone. */
const withOverride = (kit: GameMode, override: GameMode): GameMode => ({
  startingCurrency: override.startingCurrency ?? kit.startingCurrency,
  startingInventory: override.startingInventory ?? kit.startingInventory,
});

function newSave(options: NewGameOptions): Save {
  const mode = options.mode === 'hardcore' ? 'hardcore' : 'normal';
  const overrides = RUN_FLAGS.filter((flag) => options[flag]).map((flag) => gamemodes.flagOverrides[flag]);
  const kit = overrides.reduce(withOverride, gamemodes.modes[mode]);
  return {
    saveId: 'slot_start',
    _version: 1,
    timestamp: new Date().toISOString(),
    mode,
    solo: options.solo ?? false,
    chosenOne: options.chosenOne ?? false,
    ironman: options.ironman ?? false,
    turtle: options.turtle ?? false,
    combatMode: 'full_manual',
    roster: [],
    currentZone: 'colonial_sewers',
    party: [{ instanceId: HERO, templateId: PLAYER_TEMPLATE }],
    quests: {},
    inventory: kit.startingInventory ?? [],
    currency: kit.startingCurrency ?? 0,
    reputation: STARTING_STANDINGS,
    repScale: REP_SCALE,
    talentSchools: {},
    flags: { landed: { rath: true } },
    seenTutorials: [],
    playtime: 0,
    worldTick: 0,
    schedule: [],
    shopStocks: {},
    riding: 1,
    mounts: [],
  };
}
