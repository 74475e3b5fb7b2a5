import type { ShipInstance } from './battlefields';
import type { CompanionInstance, CompanionTemplate } from './characters';
import type { DungeonTrap, EncounterTable, EventNode, MobTemplate } from './creatures';
import type { GatheringNode, ItemTemplate, Recipe } from './items';
import type { Save } from './save';
import type { Dialogue, Faction, Quest, Speaker } from './story';
import type { ZoneTemplate } from './world';

/** What loading a record by a schema's name hands out once it has passed that schema. */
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
  trap: DungeonTrap;
  speaker: Speaker;
  shipInstance: ShipInstance;
  recipe: Recipe;
  save: Save;
}

export type LoadResult<T> =
  | { readonly ok: true; readonly data: T; readonly errors: readonly string[] }
  | { readonly ok: false; readonly data: null; readonly errors: readonly string[] };

export interface SaveOutcome {
  readonly ok: boolean;
  readonly errors: readonly string[];
}
