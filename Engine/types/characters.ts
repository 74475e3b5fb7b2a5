import type { GearItem } from './items';
import type {
  ArmorTier,
  DeathState,
  Element,
  GearSlot,
  ResourceKind,
  StatKey,
  WeaponType,
} from './vocabulary';

export type StatBlock = Readonly<Record<StatKey, number>>;

/** One skill of a character. Older records hold a plain number: that level with no experience. */
export interface SkillEntry {
  readonly level: number;
  readonly xp: number;
  /** Written only when above 0. */
  readonly paragonXp?: number;
}
export type SkillMap = Readonly<Record<string, SkillEntry | number>>;

export interface ParagonProgress {
  readonly level: number;
  readonly into: number;
  readonly cycle: number;
}

/** A buff that stays on a character between fights, counted in world ticks; a bare id has 1 left. */
export type ActiveBuff = string | { readonly id: string; readonly remainingDuration: number };

/** What a character wears: slot to nothing, a plain item's id, or an item with sockets. */
export type Gear = Readonly<Partial<Record<GearSlot, GearItem | null>>>;

/**
 * Every party member, recruit and battlefield unit, the player character included.
 * Stored under `instances/companions/` + `instanceId`, outside the save.
 */
export interface CompanionInstance {
  readonly instanceId: string;
  readonly templateId: string;
  readonly _version?: number;
  readonly name: string;
  readonly customName?: string;
  readonly raceId: string | null;
  readonly raceForm?: 'warrior' | 'craftsman' | 'matron';
  readonly accent?: string;
  readonly classId: string;
  readonly level: number;
  readonly xp: number;
  /** Experience banked past the level cap. */
  readonly paragonXp?: number;
  readonly unspentStatPoints: number;
  readonly stats: { readonly raw: StatBlock };
  readonly skills: SkillMap;
  /** Skills granted beyond the class's own list. */
  readonly unlockedSkills?: readonly string[];
  readonly currentHp: number;
  readonly maxHp: number;
  readonly currentMp: number;
  readonly maxMp: number;
  readonly deathState: DeathState;
  readonly permadead: boolean;
  readonly downedAt: string | null;
  readonly rezCost: number;
  readonly learnedAbilities: readonly string[];
  readonly acquiredTraits: readonly string[];
  readonly activeBuffs: readonly ActiveBuff[];
  readonly relationship: number;
  readonly gear: Gear;
  /** Gear slot to its enchant or implant. */
  readonly enchants?: Readonly<Partial<Record<GearSlot, string>>>;
  readonly aiProfile?: string;
  readonly activePetId?: string | null;
  readonly isPlayer?: boolean;
  /** True on a battlefield unit made from a class alone. */
  readonly generic?: boolean;
}

export interface CompanionTemplate {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly raceId: string;
  readonly raceForm?: 'warrior' | 'craftsman' | 'matron';
  readonly classId: string;
  readonly accent?: string | null;
  readonly joinLevel?: number;
  readonly baseStats?: Readonly<Partial<Record<StatKey, number>>>;
  readonly abilities?: readonly string[];
  readonly traits?: readonly string[];
  readonly gear?: Gear;
  readonly factionId?: string | null;
  readonly refuseLine?: string | null;
  readonly unlockZone?: string;
  readonly unlockRepFaction?: string | null;
  readonly unlockRepRequired?: number | null;
  readonly unlockQuest?: string | null;
  readonly hiddenDuringQuest?: string | null;
  readonly encounterDialogue?: string;
  readonly joinDialogue?: readonly string[];
  readonly codexUnlock?: string | readonly string[];
  readonly walkoutDialogue?: string | null;
  readonly benchDialogue?: string | null;
  readonly aiProfile?: string;
  readonly tags?: readonly string[];
  readonly lore?: string;
}

/** Combat values derived from stats, gear and buffs; fractions unless they are points. */
export interface DerivedStats {
  readonly maxHp: number;
  readonly maxMana: number;
  readonly attackPower: number;
  readonly penetration: number;
  readonly spellPower: number;
  readonly armor: number;
  readonly critChanceMelee: number;
  readonly critChanceSpell: number;
  readonly dodge: number;
  readonly manaRegen: number;
  readonly resistances: Readonly<Record<Element, number>>;
  readonly critMultiplier: number;
}

/** The derived stats that are one number, which a passive can raise. */
export type DerivedNumber = Exclude<keyof DerivedStats, 'resistances'>;

export interface SkillUnlock {
  readonly id: string;
  readonly skillLevel?: number;
}

export interface Skill {
  readonly id: string;
  readonly name: string;
  readonly category: 'combat' | 'non_combat';
  readonly type: 'weapon' | 'magic' | 'utility' | 'profession';
  /** What the skill governs: "unarmed" and "artillery" are carried by no item. */
  readonly weaponTypes?: readonly (WeaponType | 'unarmed' | 'artillery')[];
  /** False for what a hero without companions can never practise. */
  readonly trainedAlone?: boolean;
  readonly abilities: readonly SkillUnlock[];
}

export interface SkillsTable {
  readonly maxLevel: number;
  readonly skills: Readonly<Record<string, Skill>>;
}

export interface CharacterClass {
  readonly id: string;
  readonly name: string;
  readonly armorTier: ArmorTier;
  /** The class's main stats, the most important first. */
  readonly coreStats: readonly StatKey[];
  readonly guaranteedLevelUp: Readonly<Partial<Record<StatKey, number>>>;
  readonly resources: readonly ResourceKind[];
  readonly primaryResource: ResourceKind;
  readonly skills: readonly string[];
  readonly startingBaseline: StatBlock;
  readonly description: string;
  /** Abilities learned by level outside the skills; no class of the tables has any. */
  readonly abilities?: readonly { readonly id: string; readonly level: number }[];
}

export interface ClassesTable {
  readonly classes: Readonly<Record<string, CharacterClass>>;
  readonly maxLevel: number;
  readonly xpTable?: readonly number[];
}

/** A personality trait that a companion starts with or acquires. */
export interface Trait {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly type?: 'positive' | 'negative' | 'neutral';
  readonly effects: readonly Readonly<Record<string, unknown>>[];
  readonly tags?: readonly string[];
  readonly description?: string;
}

export interface Race {
  readonly id: string;
  readonly name: string;
  readonly statMod: Readonly<Partial<Record<StatKey, number>>>;
  readonly startingMountId: string;
  readonly lore: string;
}
