import type { ItemDrop } from './items';
import type { EnemyType, Register, StatKey } from './vocabulary';

export interface ReputationChange {
  readonly factionId: string;
  readonly amount: number;
}

export interface MobLoot {
  readonly itemId: string;
  /** A line without a chance never drops. */
  readonly chance?: number;
  readonly qty?: number;
  readonly minQty?: number;
  readonly maxQty?: number;
  /** Drops only while this quest is in progress. */
  readonly questId?: string;
  /** Skipped when the encounter ends peacefully. */
  readonly killOnly?: boolean;
}

export interface ButcheryDrop {
  readonly type?: string;
  readonly itemId: string;
  readonly chance?: number;
  readonly qty?: number;
  readonly minQty?: number;
  readonly maxQty?: number;
}

/** Copper; `max` is `min` when absent. */
export interface CurrencyRange {
  readonly min?: number;
  readonly max?: number;
}

/** A creature of `Data/mobs.json`, copied into each encounter. */
export interface MobTemplate {
  readonly id: string;
  readonly name: string;
  readonly description?: string;
  /** The portrait's name. */
  readonly silhouette?: string;
  readonly _version?: number;

  readonly type?: EnemyType;
  /** Decides which resource pools it has. */
  readonly classId?: string;
  readonly raceId?: string;
  readonly level?: number;
  readonly baseStats: Readonly<Partial<Record<StatKey, number>>>;
  readonly abilities: readonly string[];
  /** A key of `AI_PROFILES` in `combat/profiles.ts`, or an older name of one. */
  readonly aiProfile: string;
  /** Hunts count by these. "boss" and "banishimmune" also resist banishment. */
  readonly tags?: readonly string[];
  /** At the level cap, only elites still pay XP to the most experienced. */
  readonly isElite?: boolean;
  /** For space battles and assaults. In a fight, the tag "boss" counts. */
  readonly isBoss?: boolean;
  readonly noFlee?: boolean;

  readonly factionId?: string | null;
  /** What a kill does to the party's standings. */
  readonly killReputation?: readonly ReputationChange[];
  /** Can be talked to before the fight. */
  readonly sapient?: boolean;
  /** How it speaks, which decides the skill that talks to it best. */
  readonly register?: Register;
  /** Added to its reaction to the party: above 0 it is friendlier. */
  readonly reactionMod?: number;

  readonly loot?: readonly MobLoot[];
  readonly currencyDrop?: CurrencyRange | null;
  /** For each member of the party. */
  readonly xpValue?: number;
  /** Only beasts are butchered. */
  readonly butcheryXp?: number;
  readonly butcheryLoot?: readonly ButcheryDrop[];
  /** The codex flags that a kill sets. */
  readonly codexUnlock?: string | readonly string[];
}

export type EncounterSlotType =
  | 'companion'
  | 'quest'
  | 'gather_node'
  | 'locked_chest'
  | 'fishing_spot'
  | 'trap'
  | 'terminal'
  | 'climb_obstacle'
  | 'swim_obstacle';

export interface EncounterSlot {
  readonly type: EncounterSlotType;
  readonly chance: number;
  readonly rerollIf?: string;
  readonly nodeId?: string;
  readonly trapId?: string;
  readonly qty?: number;
}

export interface PoolEntry {
  readonly enemyId: string;
  readonly weight: number;
}

export interface EncounterTable {
  readonly id: string;
  readonly _version?: number;
  readonly slots: readonly EncounterSlot[];
  readonly combatPool: readonly PoolEntry[];
  /** Creatures of one list appear only with each other. */
  readonly exclusiveGroups?: readonly (readonly string[])[];
  readonly recruitPool?: readonly string[];
}

export interface DamageSpec {
  readonly mode?: 'flat' | 'percentMaxHp';
  readonly amount?: number;
}

export interface TrapDisarm {
  readonly difficulty?: number;
  readonly rounds?: number;
  readonly xp?: number;
  readonly rolls?: number;
  readonly drops?: readonly ItemDrop[];
  readonly currency?: CurrencyRange | null;
  readonly successText?: string;
  readonly failText?: string;
}

export interface DungeonTrap {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly xp?: number;
  readonly detectText?: string;
  readonly triggerText?: string;
  readonly effect?: { readonly type?: string; readonly target?: string; readonly damage?: DamageSpec };
  readonly disarm?: TrapDisarm;
  readonly tags?: readonly string[];
}

/** A kind of snare that the player sets. */
export interface PlayerTrap {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly minTicks?: number;
  readonly catchChance: number;
  readonly encounterChance: number;
  readonly rollMult?: number;
  readonly xp?: number;
}

export interface EventDamage {
  readonly target?: string;
  readonly damage?: DamageSpec;
}

/** A terminal, a climb or a swim. */
export interface EventNode {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly minSkillLevel?: number;
  readonly difficulty?: number;
  readonly rounds?: number;
  readonly xp?: number;
  readonly rolls?: number;
  readonly drops?: readonly ItemDrop[];
  readonly currency?: CurrencyRange | null;
  readonly lockout?: boolean;
  readonly onFailDamage?: EventDamage | null;
  readonly failDamage?: EventDamage | null;
  readonly approachText?: string;
  readonly successText?: string;
  readonly failText?: string;
  readonly standBackText?: string;
  readonly tags?: readonly string[];
}

export interface PetTemplate {
  readonly id: string;
  readonly name: string;
  readonly unlockLevel: number;
  readonly type?: string;
  readonly role: string;
  readonly aiProfile: string;
  readonly baseStats: Readonly<Partial<Record<StatKey, number>>>;
  readonly statGrowthPerLevel: Readonly<Partial<Record<StatKey, number>>>;
  readonly abilities: readonly { readonly id: string; readonly level?: number }[];
  readonly description: string;
  readonly tags: readonly string[];
}
