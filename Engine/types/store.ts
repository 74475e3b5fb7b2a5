/*
 * Ties the names and keys by which records are found to their types. SchemaRecords goes by schema
 * name; StoredAt goes by store key, which FamilyOf matches against the prefixes in StoredRecords.
 * The two result types report failure as a value with messages. All of this is erased at compile
 * time, so nothing here checks the data itself.
 */
import type { Ability, Buff } from './abilities';
import type { ShipInstance } from './battlefields';
import type { CharacterClass, CompanionInstance, CompanionTemplate, Trait } from './characters';
import type { DungeonTrap, EncounterTable, EventNode, MobTemplate, PlayerTrap } from './creatures';
import type { GatheringNode, ItemTemplate, Recipe } from './items';
import type { Save } from './save';
import type { Dialogue, Faction, Quest, Speaker } from './story';
import type { ZoneTemplate } from './world';

/** The record type for each schema name, once validated. */
export interface SchemaRecords {
  companionInstance: CompanionInstance;
  item: ItemTemplate;
  zone: ZoneTemplate;
  quest: Quest;
  enemy: MobTemplate;
  companion: CompanionTemplate;
  faction: Faction;
  dialogue: Dialogue;
  encounterTable: EncounterTable;
  eventNode: EventNode;
  node: GatheringNode;
  /** The player's snares pass the same schema and have extra fields. */
  trap: DungeonTrap & Partial<PlayerTrap>;
  speaker: Speaker;
  shipInstance: ShipInstance;
  recipe: Recipe;
  save: Save;
  ability: Ability;
  buff: Buff;
  class: CharacterClass;
  trait: Trait;
}

/**
 * Holds only ids and times; anything else about a slot has to be read from its Save.
 */
export interface SaveManifest {
  readonly saves: readonly { readonly saveId: string; readonly updatedAt: string }[];
}

/** The record type for each store key prefix. */
interface StoredRecords {
  'templates/companions/': CompanionTemplate;
  'templates/enemies/': MobTemplate;
  'templates/traps/': DungeonTrap;
  'templates/playertraps/': PlayerTrap;
  'templates/terminals/': EventNode;
  'templates/climbs/': EventNode;
  'templates/swims/': EventNode;
  'templates/items/': ItemTemplate;
  'templates/zones/': ZoneTemplate;
  'templates/encounter_tables/': EncounterTable;
  'templates/quests/': Quest;
  'templates/dialogues/': Dialogue;
  'templates/speakers/': Speaker;
  'templates/factions/': Faction;
  'templates/recipes/': Recipe;
  'templates/nodes/': GatheringNode;
  'instances/companions/': CompanionInstance;
  'instances/ships/': ShipInstance;
  'saves/save_': Save;
  'saves/companions_': Readonly<Record<string, CompanionInstance>>;
  'saves/ships_': Readonly<Record<string, ShipInstance>>;
  'saves/manifest': SaveManifest;
}

/**
 * Tests the key against every prefix, then joins the results; misses are never and drop out of the
 * union. `templates/items/${string}` thus gives ItemTemplate, and 'saves/manifest' matches because
 * the trailing string may be empty. No prefix may begin another, or a key would match both and get
 * a union of two records. A plain string matches none.
 */
type FamilyOf<Key extends string> = {
  [Prefix in keyof StoredRecords]: Key extends `${Prefix}${string}` ? StoredRecords[Prefix] : never;
}[keyof StoredRecords];

/** The record type for a template-literal key; `unknown` for a plain string. */
export type StoredAt<Key extends string> = [FamilyOf<Key>] extends [never] ? unknown : FamilyOf<Key>;

/**
 * Testing `ok` narrows `data` to T or to null. `errors` is there in both cases, so a successful
 * load can still carry messages.
 */
export type LoadResult<T> =
  | { readonly ok: true; readonly data: T; readonly errors: readonly string[] }
  | { readonly ok: false; readonly data: null; readonly errors: readonly string[] };

/**
 * `ok` is a plain boolean here, so testing it narrows nothing.
 */
export interface SaveOutcome {
  readonly ok: boolean;
  readonly errors: readonly string[];
}
