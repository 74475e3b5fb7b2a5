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

export interface MobTemplate {
  readonly id: string;
  readonly name: string;
  readonly factionId?: string | null;
  readonly killReputation?: readonly ReputationChange[];
  readonly sapient?: boolean;
  readonly register?: Register;
  readonly reactionMod?: number;
  readonly silhouette?: string;
  readonly _version?: number;
  readonly type?: EnemyType;
  readonly classId?: string;
  readonly raceId?: string;
  readonly level?: number;
  readonly isElite?: boolean;
  readonly isBoss?: boolean;
  readonly noFlee?: boolean;
  readonly baseStats: Readonly<Partial<Record<StatKey, number>>>;
  readonly abilities: readonly string[];
  readonly aiProfile: string;
  readonly loot?: readonly MobLoot[];
  readonly xpValue?: number;
  readonly currencyDrop?: CurrencyRange | null;
  readonly tags?: readonly string[];
  readonly butcheryXp?: number;
  readonly butcheryLoot?: readonly ButcheryDrop[];
  readonly codexUnlock?: string | readonly string[];
  readonly description?: string;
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
