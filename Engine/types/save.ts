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
  readonly saveId: string;
  readonly _version: number;
  readonly timestamp: string;
  readonly mode?: 'normal' | 'ironman' | 'hardcore';
  readonly solo?: boolean;
  readonly chosenOne?: boolean;
  readonly ironman?: boolean;
  readonly turtle?: boolean;
  readonly roster?: readonly PartySlot[];
  readonly currentZone?: string;
  readonly party: readonly PartySlot[];
  readonly quests: Readonly<Record<string, QuestState>>;
  readonly inventory: readonly InventoryEntry[];
  readonly currency?: number;
  readonly reputation?: Readonly<Record<string, number>>;
  readonly repScale?: number;
  readonly talentSchools?: Readonly<Record<string, number>>;
  readonly flags?: SaveFlags;
  readonly seenTutorials?: readonly string[];
  readonly playtime?: number;
  readonly worldTick?: number;
  readonly schedule?: readonly ScheduledEvent[];
  readonly shopStocks?: Readonly<Record<string, number>>;
  readonly riding?: number;
  readonly mounts?: readonly string[];
  readonly combatMode?: CombatMode;
  readonly saveName?: string | null;
  readonly walkouts?: readonly string[];
  readonly storyCounters?: Readonly<Record<string, number>>;
  readonly achievements?: Readonly<Record<string, { readonly unlockedAt: string }>>;
  readonly collections?: {
    readonly kills?: Readonly<Record<string, number>>;
    readonly items?: Readonly<Record<string, number>>;
  };
  readonly activeTraps?: readonly ActiveTrap[];
  readonly camp?: { readonly cumTicks?: number; readonly lastTendTick?: number };
  readonly arcadeCardOutbox?: readonly { readonly itemId: string; readonly qty: number }[];
  readonly ships?: readonly FleetEntry[];
  readonly battlefields?: Readonly<Record<string, BattlefieldState>>;
  readonly battlefieldsMustered?: Readonly<Record<string, true>>;
  readonly battlefieldNotices?: readonly string[];
  readonly dungeonsCleared?: readonly string[];
  readonly zonesVisited?: readonly string[];
  readonly planetsVisited?: readonly string[];
  readonly sceneQueue?: readonly SceneQueueEntry[];
  readonly seenScenes?: readonly string[];
  readonly gameOver?: boolean;
  readonly memorial?: Memorial;
  readonly wipedOut?: boolean;
  readonly wipeTimestamp?: string;
  readonly _wipeNote?: string;
  readonly _savedAt?: string;
}
