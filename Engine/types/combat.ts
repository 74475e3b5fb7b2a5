/*
 * Describes a fight from the encounter that opens it to the rewards that follow. An encounter
 * brings enemy records based on creature templates; during the fight both sides use the same unit
 * shape. Each step returns new unit lists, its own log lines and tallies, and the final result
 * carries the same kinds of tallies for the fight. Because units are replaced by changed copies, a
 * reference kept from an earlier step goes stale, so find fighters again by id.
 */
import type { BuffModifiers, TickSpec } from './abilities';
import type { CompanionTemplate, DerivedStats, Gear, SkillMap, StatBlock } from './characters';
import type {
  ButcheryDrop,
  CurrencyRange,
  DungeonTrap,
  EventNode,
  MobLoot,
  MobTemplate,
  ReputationChange,
} from './creatures';
import type { ItemDrop, ItemQty, ItemTemplate } from './items';
import type { Quest } from './story';
import type { CcFlag, CombatMode, Register, ResourceKind, StatKey } from './vocabulary';

/**
 * Every flag must be present here, true or false, while the `ccFlags` of a single effect may name
 * just the ones it concerns.
 */
export type CcState = Readonly<Record<CcFlag, boolean>>;

export interface ResourcePool {
  readonly current: number;
  readonly max: number;
}

/**
 * Refers to its target by id, because the unit object may have been replaced by a copy before the
 * cast is due.
 */
export interface QueuedCast {
  readonly abilityId: string;
  readonly targetId?: string;
  readonly turnsRemaining: number;
}

/** A snapshot of the caster's stats when it applied a ticking effect. */
export interface CasterScaling {
  /**
   * The stat records are partial, so a missing stat needs a default. Changes to the caster after
   * the snapshot do not reach these numbers.
   */
  readonly src: {
    readonly totals?: Readonly<Partial<Record<StatKey, number>>>;
    readonly raw?: Readonly<Partial<Record<StatKey, number>>>;
    readonly skills?: SkillMap;
  };
  readonly ov: { readonly ap: number; readonly sp: number };
}

/** A buff or debuff on a fighter. */
export interface ActiveEffect {
  /**
   * Most fields are required and use null, false or 0 for "does nothing", so code that creates an
   * effect has to fill them in even for a simple buff.
   */
  readonly id: string;
  readonly sourceId: string;
  /** Turns left; an infinite effect lasts until the fight ends. */
  readonly duration: number | 'infinite';
  readonly casterScaling?: CasterScaling | null;
  readonly modifiers: BuffModifiers;
  readonly ccFlags: Readonly<Partial<Record<CcFlag, boolean>>>;
  readonly tickDamage: TickSpec | null;
  readonly tickHeal: TickSpec | null;
  readonly tickDrain: boolean;
  readonly tickRage: number;
  readonly absorbShield: number;
  readonly isFaded: boolean;
  readonly negatesNextFear: boolean;
  readonly invulnerable: boolean;
  readonly preventsActions: boolean;
  readonly isStealth: boolean;
  readonly doubleAction: boolean;
  readonly removedOnDamage: boolean;
  readonly banished: boolean;
  readonly immuneToBanish: boolean;
  readonly immuneToPolymorph: boolean;
  readonly removedOnShapeshift: boolean;
  readonly blocksStealth: boolean;
  readonly isDebuff: boolean;
  readonly onHitRetaliation: TickSpec | null;
  readonly retaliationLabel: string | null;
  readonly procOnHit: TickSpec | null;
  readonly debuffOnHit: { readonly buffId: string } | null;
  /**
   * Absent and 0 are different states; a plain truth test would merge them.
   */
  readonly charges?: number;
  readonly totemGroup: string | null;
  readonly fleeBonus: number;
  readonly isWeaponBuff: boolean;
  readonly isElementalShield: boolean;
  readonly isAspect: boolean;
  readonly isBlessing: boolean;
  readonly isArmorSpell: boolean;
  readonly isCurse: boolean;
  readonly isSeal: boolean;
  readonly isAura: boolean;
  readonly healingTakenBonus: number;
  readonly rampingTickDamage: boolean;
  /**
   * Kept beside `duration`, which holds only what is left. With 5 here and 3 there, 2 turns have
   * passed. It is a number only, so 'infinite' cannot be stored in it.
   */
  readonly initialDuration?: number;
  readonly isShapeshift: boolean;
  readonly formId: string | null;
  readonly isBearForm: boolean;
  readonly _hpMultDelta?: number;
  /**
   * A `ResourcePool` does not say where it came from; this list on the effect is what links a
   * resource kind to it.
   */
  readonly _grantedResources?: readonly ResourceKind[];
}

/** One fighter. Rules return a changed copy and never change a unit in place. */
export interface CombatUnit {
  readonly id: string;
  readonly templateId?: string | null;
  readonly name: string;
  readonly classId: string;
  readonly raceId: string;
  readonly level: number;
  readonly hp: number;
  readonly maxHp: number;
  readonly type?: string | null;
  readonly silhouette?: string | null;
  readonly xpValue: number;
  readonly loot: readonly MobLoot[];
  readonly butcheryLoot?: readonly ButcheryDrop[];
  readonly butcheryXp?: number;
  readonly killReputation?: readonly ReputationChange[];
  readonly codexUnlock?: string | readonly string[] | null;
  readonly currencyDrop?: CurrencyRange | null;
  readonly stats: {
    /**
     * May lack stats, unlike `derived`, which is complete. Arithmetic on a missing stat gives NaN
     * unless a default is supplied.
     */
    readonly raw: Readonly<Partial<Record<StatKey, number>>>;
    readonly derived: DerivedStats;
    readonly totals?: StatBlock;
  };
  readonly skills: SkillMap;
  readonly gear: Gear;
  /**
   * A missing kind means the unit has no such pool, which is not the same as a pool whose
   * `current` is 0.
   */
  readonly resources: Readonly<Partial<Record<ResourceKind, ResourcePool>>>;
  readonly cooldowns: Readonly<Record<string, number>>;
  readonly castQueue: readonly QueuedCast[];
  /**
   * An effect also carries `isDebuff`, and the type does not check that flag against the list it
   * sits in. Code that adds or moves effects has to keep the two in agreement.
   */
  readonly buffs: readonly ActiveEffect[];
  readonly debuffs: readonly ActiveEffect[];
  readonly ccState: CcState;
  readonly spd: number;
  readonly abilities: readonly string[];
  readonly tags: readonly string[];
  readonly isElite?: boolean;
  readonly shieldEquipped: boolean;
  readonly rangedReady: boolean;
  readonly damageReceivedThisTurn: number;
  readonly damageReceivedLastTurn: number;
  readonly isEnemy: boolean;
  /**
   * Stored separately from `hp`, so a copy that brings health to 0 must set this as well; nothing
   * in the type derives one from the other.
   */
  readonly alive: boolean;
  readonly threatTable: Readonly<Record<string, number>>;
  readonly aiProfile: string;
  readonly isPet?: boolean;
  readonly ownerId?: string;
  readonly petSkillId?: string | null;
  /** Set on allies that are not party members. */
  readonly aiControlled?: boolean;
  /** Health that a shapeshift form can still lend in this fight; unset before the first. */
  readonly formHealthLeft?: number;
  /**
   * Unset has to count as 0 in a sum: 3, unset and 2 make 5, while adding the raw undefined gives
   * NaN.
   */
  readonly soulShardsGained?: number;
  readonly pickpocketGold?: number;
}

export interface CombatState {
  readonly party: readonly CombatUnit[];
  readonly enemies: readonly CombatUnit[];
  readonly turn: number;
  readonly allLogs: readonly string[];
}

export interface FightTallies {
  /** Unit id to ability id to uses. */
  readonly abilityUse: Readonly<Record<string, Readonly<Record<string, number>>>>;
  /**
   * Has no unit level, unlike `abilityUse`, so it cannot tell which fighter earned an amount.
   */
  readonly skillXp: Readonly<Record<string, number>>;
  readonly skillLevelUps: readonly string[];
  readonly ammoUsed: Readonly<Record<string, number>>;
}

export interface StepResult extends FightTallies {
  readonly party: readonly CombatUnit[];
  readonly enemies: readonly CombatUnit[];
  readonly turn: number;
  readonly stepLogs: readonly string[];
  /**
   * Null means the step decided nothing. A step cannot report 'timeout' or 'flee'; those exist
   * only on `CombatResult`.
   */
  readonly outcome: 'victory' | 'defeat' | null;
}

/**
 * The forms share no common tag field. Test `'cancel' in action`, then `'type' in action`; what
 * remains is the use of an ability.
 */
export type PlayerAction =
  | { readonly actorId: string; readonly abilityId: string; readonly targetId?: string }
  | {
      readonly actorId: string;
      readonly type: 'use_item';
      readonly itemId: string;
      /** Attached by the session after it took one from the bag. */
      readonly itemDef?: ItemTemplate;
    }
  | { readonly actorId: string; readonly cancel: true };

export interface TurnOptions {
  readonly mode?: CombatMode;
  readonly priorEncounterVictory?: boolean;
}

/** An animation cue of a fight. */
export interface CombatEvent {
  readonly unitId: string;
  readonly kind: 'damage' | 'heal' | 'dodge';
  /** Absent for a dodge. */
  readonly amount?: number;
  /** Set on hits and on heals by an ability; ticks are never critical. */
  readonly crit?: boolean;
  /** The damage type of a hit or of a damage tick. */
  readonly school?: string;
}

/**
 * `negotiable` can only be true, so enemies that cannot be talked to are expressed by a null or
 * absent `reaction` on the encounter.
 */
export interface Reaction {
  readonly negotiable: true;
  readonly band: 'combat' | 'parley' | 'friendly';
  readonly register: Register;
  readonly standing: number;
  readonly total: number;
  readonly factionIds: readonly string[];
}

/**
 * Two creatures of one kind share `id`, so `instanceId` is what tells them apart within an
 * encounter.
 */
export type EnemyRecord = MobTemplate & { readonly instanceId: string };

export interface NodePayload {
  readonly nodeId: string;
  readonly name: string;
  readonly drops: readonly ItemDrop[];
  readonly skillGain: number;
  readonly requiredProfession: string | null;
  readonly rolls: number;
  readonly minSkillLevel: number;
  readonly xp?: number;
}

/**
 * Check `ok` before reading anything else: it separates this from `EncounterFailure`, which has
 * only errors. `encounterType` is a plain string and narrows nothing, so each optional part needs
 * its own check.
 */
export interface Encounter {
  readonly ok: true;
  readonly zoneId: string;
  readonly encounterType: string;
  readonly enemies: readonly EnemyRecord[];
  /**
   * Entries come in two shapes; establish which one it is before reading `rolls` or `drops`.
   */
  readonly gatheringNodes: readonly (NodePayload | ItemQty)[];
  readonly companionRecruit?: CompanionTemplate | null;
  readonly reaction?: Reaction | null;
  readonly quest?: Quest;
  readonly trap?: DungeonTrap | null;
  readonly node?: EventNode | null;
  readonly blocking?: boolean;
  readonly lines?: readonly string[];
  readonly speaker?: string | null;
  readonly fork?: { readonly choices: readonly string[]; readonly labels: readonly string[] };
  readonly forced?: boolean;
  readonly type?: string;
  readonly enemyId?: string;
  readonly isBoss?: boolean;
  readonly introDialogue?: readonly string[];
  /**
   * Unlike the intro and outro lines, this has no known shape and must be narrowed before use.
   */
  readonly midDialogue?: unknown;
  readonly outroDialogue?: readonly string[];
  readonly guaranteedLoot?: readonly ItemQty[];
  readonly questFlags?: readonly string[];
  readonly _storyBoss?: string;
  readonly _hostileFaction?: string;
  /**
   * Holds keys only, so the battlefield and its tiles must be looked up when the fight's result is
   * applied.
   */
  readonly battlefield?: { readonly bfId: string; readonly fromKey: string; readonly tileKey: string };
}

export interface EncounterFailure {
  readonly ok: false;
  readonly errors: readonly string[];
}

export interface CombatResult extends FightTallies {
  readonly outcome: 'victory' | 'defeat' | 'timeout' | 'flee';
  readonly turns: number;
  readonly logs: readonly string[];
  /**
   * Whole units rather than ids, so their loot, `xpValue` and `killReputation` can still be read
   * after the fight.
   */
  readonly kills: readonly CombatUnit[];
  readonly totalXp: number;
  readonly enemies: readonly CombatUnit[];
  readonly party: readonly CombatUnit[];
  readonly pickpocketGold: number;
  readonly soulShardsGained: number;
  readonly encounterLevel?: number;
}

/**
 * Test `'completed' in step` to tell the forms apart. In the first, prev 2, next 3 and goal 5 mean
 * that one was counted and two remain.
 */
export type QuestStep =
  | {
      readonly questId: string;
      readonly objectiveId: string;
      readonly prev: number;
      readonly next: number;
      readonly goal: number;
    }
  | { readonly questId: string; readonly completed: true };

export interface RewardSummary {
  /** The share of each member, before it fades for those who have outgrown the enemies. */
  readonly xp: number;
  readonly xpMult?: number;
  /** What each member really gained; none gains from a fight that was not won. */
  readonly memberXp?: Readonly<Record<string, number>>;
  /** Somebody has outgrown the enemies and gained less for it. */
  readonly outgrown?: boolean;
  readonly currency: number;
  /**
   * One item may appear on several lines with different sources, so a total per item has to add
   * them: 2 from gathering and 1 guaranteed make 3.
   */
  readonly loot: readonly (ItemQty & { readonly source?: 'gathering' | 'quest_reward' | 'guaranteed' })[];
  readonly questProgress: readonly QuestStep[];
  readonly skillXp: Readonly<Record<string, number>>;
  readonly levelUps: readonly string[];
  readonly reputation?: readonly ReputationChange[];
  readonly butchery?: {
    readonly corpses: number;
    /**
     * `type` is required here but optional on `ButcheryDrop`, so whoever builds these lines must
     * supply one when the drop has none.
     */
    readonly drops: readonly (ItemQty & { readonly type: string })[];
  };
}
