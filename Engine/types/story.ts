/*
 * Types scenes, quests and factions as plain data. A Dialogue is a graph whose nodes and choices
 * name the next node by id; a choice can be gated by a ChoiceRequirement, and both nodes and
 * choices carry effects. Quests name scenes to play at their stages, and effects in turn assign
 * and complete quests, so the two refer to each other. These links are bare strings, so the
 * compiler will not notice one that leads nowhere.
 */
import type { ReputationChange } from './creatures';
import type { ItemQty } from './items';

export interface Speaker {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly accent?: string;
  readonly silhouette?: string;
  readonly rune?: string;
}

export interface Faction {
  readonly id: string;
  readonly _version?: number;
  readonly name: string;
  readonly description?: string;
  readonly territory?: readonly string[];
  readonly tags?: readonly string[];
  readonly hostileEnemies?: readonly string[];
  /**
   * One-sided as far as the type goes: listing a faction here does not put this one in the other's
   * list.
   */
  readonly opposes?: readonly string[];
}

export interface ItemCount {
  readonly itemId: string;
  /** 1 when absent. */
  readonly count?: number;
}

/**
 * Used by the 'setReputation' effect, whereas ReputationRequirement is a condition. The bounds
 * have different names and are all optional, so a variable of one type is accepted as the other
 * and its bounds are silently lost.
 */
export interface ReputationBound {
  readonly factionId: string;
  readonly atLeast?: number;
  readonly atMost?: number;
}

/** A standing that must lie within inclusive bounds; a missing bound is open. */
export interface ReputationRequirement {
  readonly factionId: string;
  readonly min?: number;
  /**
   * 0 is a real bound, so test for undefined. With `max: 0`, a truthiness test would take the
   * ceiling as open and let a standing of 500 through.
   */
  readonly max?: number;
}

export interface ChoiceRequirement {
  readonly flag?: string;
  /** What the flag must equal; true when absent. */
  readonly value?: unknown;
  /** Who must not be dead or gone. */
  readonly companionId?: string;
  /**
   * `min` and `max` say nothing without this id, yet the type accepts them alone.
   */
  readonly factionId?: string;
  readonly min?: number;
  readonly max?: number;
  readonly items?: readonly ItemCount[];
}

/**
 * Each `type` value occurs once, so a switch on it narrows to a single member, and a switch that
 * ends in a never check stops compiling when a member is added.
 */
export type DialogueEffect =
  | { readonly type: 'setFlag'; readonly flag: string; readonly value?: unknown }
  | { readonly type: 'assignQuest'; readonly questId: string }
  | { readonly type: 'completeQuest'; readonly questId: string }
  | { readonly type: 'giveReward'; readonly currency?: number; readonly items?: readonly ItemCountOrQty[] }
  | {
      /**
       * Can be written in two ways, as a list in `changes` or as one `factionId` with its
       * `amount`. Since all are optional, the type also admits both or neither.
       */
      readonly type: 'adjustReputation';
      readonly changes?: readonly ReputationChange[];
      readonly factionId?: string;
      readonly amount?: number;
    }
  | { readonly type: 'setReputation'; readonly changes?: readonly ReputationBound[] }
  | {
      /**
       * `items` counts with `count` but `rewardItems` with `qty`. An entry in `items` written with
       * `qty: 5` has no `count` and so stands for 1.
       */
      readonly type: 'turnIn';
      readonly items?: readonly ItemCount[];
      readonly all?: boolean;
      readonly reputation?: readonly ReputationChange[];
      readonly currency?: number;
      readonly rewardItems?: readonly ItemCountOrQty[];
    }
  | { readonly type: 'queueScene'; readonly dialogueId: string; readonly force?: boolean }
  | { readonly type: 'grantShip'; readonly shipId: string }
  | { readonly type: 'startCombat'; readonly enemyId: string }
  | { readonly type: 'travel'; readonly zoneId: string }
  | { readonly type: 'recruitCompanion'; readonly companionId: string };

/** Rewards in scenes may leave the quantity out: 1. */
export interface ItemCountOrQty {
  readonly itemId: string;
  readonly qty?: number;
}

export interface DialogueChoice {
  readonly label: string;
  readonly requires?: ChoiceRequirement;
  readonly effects?: readonly DialogueEffect[];
  readonly next?: string | null;
}

export interface DialogueNode {
  readonly id: string;
  readonly speaker?: string;
  readonly text?: string;
  readonly hint?: string;
  readonly effects?: readonly DialogueEffect[];
  /**
   * May stand beside `choices`; the type sets no order between the two. Null and a missing field
   * both name no next node.
   */
  readonly next?: string | null;
  readonly choices?: readonly DialogueChoice[];
}

export interface Dialogue {
  readonly id: string;
  readonly _version?: number;
  readonly channel?: 'encounter' | 'personal_log' | 'commune';
  readonly tags?: readonly string[];
  /** The first node starts the scene. */
  readonly nodes: readonly DialogueNode[];
}

/**
 * States only the goal; progress is kept in the save's QuestState. The target fields are not tied
 * to `type`, so a 'kill' objective without any target still compiles.
 */
export interface QuestObjective {
  readonly id: string;
  readonly type: 'collect' | 'kill' | 'story';
  readonly targetItem?: string;
  readonly targetId?: string;
  readonly targetTags?: readonly string[];
  readonly count: number;
  readonly description?: string;
  readonly requiresObjective?: string;
  readonly triggersEncounter?: Readonly<Record<string, unknown>>;
  readonly resetOnWipe?: boolean;
}

export interface QuestRewards {
  readonly xp?: number;
  readonly currency?: number;
  /**
   * Unlike rewards in scenes, these must give a `qty`.
   */
  readonly items?: readonly ItemQty[];
  readonly reputation?: readonly ReputationChange[];
}

/** Counts the fights won in the quest's zone and brings its boss. */
export interface StoryScript {
  readonly counter?: string;
  readonly bossAt?: number;
  readonly bossRetryAt?: number;
  readonly bossId?: string;
  readonly bossScene?: string;
  readonly victoryScene?: string;
  readonly rezScene?: string;
  readonly bossRezScene?: string;
  readonly attemptedFlag?: string;
}

export interface Quest {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly type?: string;
  readonly description?: string;
  readonly objectives: readonly QuestObjective[];
  /**
   * Required, but each of its fields is optional, so a quest without rewards has an empty object.
   */
  readonly rewards: QuestRewards;
  readonly prerequisites?: readonly string[];
  readonly zoneId?: string;
  readonly approach?: string;
  readonly factionId?: string | null;
  readonly autoAssign?: boolean;
  readonly requiresPartyClass?: string;
  readonly requirements?: { readonly minPartyLevel?: number };
  readonly requiresReputation?: readonly ReputationRequirement[];
  readonly onOffer?: string;
  /**
   * The type does not promise that entries are sorted by `at` or that each `at` occurs once.
   */
  readonly onStage?: readonly { readonly at: number; readonly dialogueId: string }[];
  readonly onComplete?: string;
  readonly script?: StoryScript;
  readonly tags?: readonly string[];
}
