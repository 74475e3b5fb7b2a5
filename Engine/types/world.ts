import type { InventoryEntry, ItemQty, Shopkeeper } from './items';
import type { ItemCount, ReputationRequirement } from './story';
import type { ItemQuality } from './vocabulary';

export interface Planet {
  readonly id: string;
  readonly name: string;
  readonly firstArrivalZoneId?: string;
  readonly arrivalZoneId: string;
  readonly minPartyLevel?: number;
  readonly requiresFlag?: string;
  readonly lockText?: string;
}

export interface ZoneLoreScene {
  readonly dialogueId: string;
  readonly requiresFlag?: string;
  readonly requiresCompanion?: string;
  readonly requiresItems?: readonly ItemCount[];
  readonly repeatable?: boolean;
}

export interface DungeonStep {
  readonly type: string;
  readonly speaker?: string;
  readonly lines?: readonly string[];
  readonly enemyIds?: readonly {
    readonly enemyId: string;
    readonly count?: number;
    readonly level?: number;
  }[];
  readonly introDialogue?: readonly string[];
  readonly midDialogue?: {
    readonly triggerHpPct?: number;
    readonly lines?: readonly string[];
    readonly fired?: boolean;
  };
  readonly outroDialogue?: readonly string[];
  readonly guaranteedLoot?: readonly ItemQty[];
  readonly questFlags?: readonly string[];
  readonly trapId?: string;
  readonly nodeId?: string;
  readonly blocking?: boolean;
  readonly nextEncounters?: readonly string[];
  readonly forkLabels?: readonly string[];
}

/** A place that the party can be in: of `Data/zones.json`, a battlefield or a dungeon. */
export interface ZoneTemplate {
  readonly id: string;
  readonly name: string;
  /** The planet. Travel to another one costs a fare. */
  readonly regionId?: string;
  /** "combat", "shop", "lore" or "battlefield"; the last three roll no encounters. */
  readonly zoneType?: string;
  /** The party's standing with it sets the prices. */
  readonly factionId?: string | null;
  readonly _version?: number;
  /** In `Data/encounters.json`. */
  readonly encounterTableId?: string;
  /** The levels that the zone is meant for. A weaker party is not offered the journey. */
  readonly minPartyLevel?: number;
  readonly maxPartyLevel?: number;
  /** Filled in from `Data/shop.json`, by the keeper's name. */
  readonly shopkeepers?: Readonly<Record<string, Shopkeeper>>;
  /** The share of an item's value that the keepers pay. */
  readonly sellMultiplier?: number;
  /** The standings without which nobody gets in. */
  readonly requiresReputation?: readonly ReputationRequirement[];
  readonly tags?: readonly string[];
  /** The codex flag that the first visit sets. */
  readonly codexUnlock?: string;
  /** Scenes that begin here once their conditions are met. */
  readonly loreScenes?: readonly ZoneLoreScene[];
  readonly lore?: string;
  readonly isDungeon?: boolean;
  /** Nothing is met but the steps of the queue. */
  readonly forcedOnly?: boolean;
  readonly forcedEncounterQueue?: readonly DungeonStep[];
  /** Part of the record, but no rule reads them. */
  readonly ambientBuffs?: readonly string[];
  readonly shopInventory?: readonly unknown[];
}

/** A dungeon's own fields; its key is the zone id. */
export type DungeonRecord = Omit<ZoneTemplate, 'id'>;

export interface GameMode {
  readonly startingCurrency?: number | null;
  readonly startingInventory?: readonly InventoryEntry[] | null;
}

export type RunFlag = 'solo' | 'chosenOne' | 'ironman' | 'turtle';

export interface NewGameOptions {
  readonly mode?: 'normal' | 'hardcore';
  readonly solo?: boolean;
  readonly chosenOne?: boolean;
  readonly ironman?: boolean;
  readonly turtle?: boolean;
}

export interface AchievementCriteria {
  readonly type: string;
  readonly mobId?: string;
  readonly tag?: string;
  readonly counter?: string;
  readonly factionId?: string;
  readonly tier?: string;
  readonly flag?: string;
  readonly questId?: string;
  readonly skillId?: string;
  readonly zoneId?: string;
  readonly quality?: ItemQuality;
  readonly dungeonId?: string;
  readonly itemId?: string;
  readonly category?: string;
  readonly of?: readonly AchievementCriteria[];
  readonly threshold?: number;
  readonly count?: number;
}

export interface AchievementDef {
  readonly id: string;
  readonly name: string;
  readonly description: string;
  readonly category: string;
  readonly points: number;
  readonly criteria: AchievementCriteria;
  readonly rewards: {
    /** Experience for every party member. */
    readonly xp?: number;
    readonly currency?: number;
    readonly items?: readonly ItemQty[];
    /** Displayed through the online account; not part of the save. */
    readonly title?: string;
  };
}

export interface CodexCategory {
  readonly id: string;
  readonly label: string;
}

export interface HelpPage {
  readonly category: string;
  readonly order: number;
  readonly title: string;
  readonly trigger?: string;
  readonly body: string;
}

export interface EncyclopediaEntry {
  readonly category: string;
  readonly order: number;
  readonly unlock?: string;
  readonly title: string;
  readonly body: string;
}
