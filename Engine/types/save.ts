import type { BattlefieldState, FleetEntry } from './battlefields';
import type { InventoryEntry } from './items';
import type { CombatMode } from './vocabulary';

export interface PartySlot {
  readonly instanceId: string;
  readonly templateId: string;
}

export interface QuestState {
  /** A count, or true for an objective that is simply done. */
  readonly objectives: Readonly<Record<string, number | true>>;
  readonly completed: boolean;
  readonly assignedTick?: number;
  /** Used by older saves instead: a localised date and time. */
  readonly assignedAt?: string;
  readonly completedAt?: string;
}

export interface ScheduledEvent {
  readonly dueTick: number;
  readonly type: string;
  readonly payload: Readonly<Record<string, unknown>>;
}

export interface ActiveTrap {
  readonly uid: string;
  readonly trapId: string;
  readonly name: string;
  readonly zoneId: string;
  readonly zoneName: string;
  readonly setTick: number;
  readonly ready: boolean;
}

/** The record of a hardcore run that has ended. */
export interface Memorial {
  readonly name: string;
  readonly classId: string;
  readonly level: number;
  readonly mode: string;
  readonly solo: boolean;
  readonly chosenOne: boolean;
  readonly ironman: boolean;
  readonly turtle: boolean;
  readonly zone: string;
  readonly worldTick: number;
  readonly playtime: number;
  readonly timestamp: string;
  readonly cause: string;
  readonly companionsLost: readonly string[];
  readonly topSkills: readonly { readonly id: string; readonly name: string; readonly level: number }[];
  readonly slotId: string;
}

export interface SceneQueueEntry {
  readonly dialogueId: string;
  readonly nodeId: string;
}

/** Flags are set by rules and by scenes, so readers must check their type. */
export type SaveFlags = Readonly<Record<string, unknown>>;

/**
 * One running game. Every operation replaces it with a changed copy.
 * Party members live outside it, under `instances/companions/`.
 */
export interface Save {
  /** The slot's id. */
  readonly saveId: string;
  readonly _version: number;
  readonly timestamp: string;
  /** The player's name for the slot. */
  readonly saveName?: string | null;
  /** In seconds. */
  readonly playtime?: number;

  // How the run was started.
  readonly mode?: 'normal' | 'ironman' | 'hardcore';
  /** Companions wait in the guildhall until the hero has mastered all skills. */
  readonly solo?: boolean;
  /** The hero is an archon. */
  readonly chosenOne?: boolean;
  /** All shops are closed. */
  readonly ironman?: boolean;
  /** Every fight is played by hand. */
  readonly turtle?: boolean;
  readonly combatMode?: CombatMode;

  readonly party: readonly PartySlot[];
  /** The guildhall: everybody who is not in the party. */
  readonly roster?: readonly PartySlot[];
  /** Template ids of companions who have left for good. */
  readonly walkouts?: readonly string[];

  readonly inventory: readonly InventoryEntry[];
  /** In copper. */
  readonly currency?: number;
  /** Units left in a shop, by `zone_keeper_item`. */
  readonly shopStocks?: Readonly<Record<string, number>>;
  /** Cards bought for the arcade, until the host has delivered them. */
  readonly arcadeCardOutbox?: readonly { readonly itemId: string; readonly qty: number }[];
  readonly ships?: readonly FleetEntry[];

  readonly currentZone?: string;
  readonly zonesVisited?: readonly string[];
  readonly planetsVisited?: readonly string[];
  readonly dungeonsCleared?: readonly string[];

  /** The world's clock: 100 ticks are a day. */
  readonly worldTick?: number;
  readonly schedule?: readonly ScheduledEvent[];
  /** How long the fire has been tended, and when last. */
  readonly camp?: { readonly cumTicks?: number; readonly lastTendTick?: number };
  readonly activeTraps?: readonly ActiveTrap[];

  readonly quests: Readonly<Record<string, QuestState>>;
  /** Set by rules, scenes and the codex. */
  readonly flags?: SaveFlags;
  /** The standing with each faction. */
  readonly reputation?: Readonly<Record<string, number>>;
  /** The scale of the standings; older saves have smaller ones. */
  readonly repScale?: number;
  readonly sceneQueue?: readonly SceneQueueEntry[];
  readonly seenScenes?: readonly string[];
  readonly seenTutorials?: readonly string[];

  /** Tallies for achievements, such as parleys won. */
  readonly storyCounters?: Readonly<Record<string, number>>;
  readonly achievements?: Readonly<Record<string, { readonly unlockedAt: string }>>;
  /** How many of each creature were killed and of each item were found. */
  readonly collections?: {
    readonly kills?: Readonly<Record<string, number>>;
    readonly items?: Readonly<Record<string, number>>;
  };

  readonly battlefields?: Readonly<Record<string, BattlefieldState>>;
  /** Fields whose first garrison has been given out. */
  readonly battlefieldsMustered?: Readonly<Record<string, true>>;
  /** News from the fields that the log has yet to print. */
  readonly battlefieldNotices?: readonly string[];

  /** A hardcore run that has ended. */
  readonly gameOver?: boolean;
  readonly memorial?: Memorial;
  /** A hardcore party that has fallen. */
  readonly wipedOut?: boolean;
  readonly wipeTimestamp?: string;
  /** What a fallen party lost, until the log has printed it. */
  readonly _wipeNote?: string;
  /** When it was last stored. */
  readonly _savedAt?: string;

  /** Part of the record, but nothing in the game adds to them. */
  readonly talentSchools?: Readonly<Record<string, number>>;
  readonly riding?: number;
  readonly mounts?: readonly string[];
}
