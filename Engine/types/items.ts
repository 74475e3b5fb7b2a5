/*
 * Declares the read-only records for items and for what makes, drops, sells or holds them.
 * ItemTemplate is the full description of an item; bag entries, recipes, drop lists and shop stock
 * name an item by `itemId` and add only their own numbers. A bag entry is either a counted stack
 * or a single socketed piece, and worn gear reuses the latter's shape. The ids are plain strings,
 * so the compiler cannot tell whether the item they name exists.
 */
import type {
  ArmorTier,
  DamageType,
  Element,
  ItemQuality,
  ItemSlot,
  ItemType,
  OldArmorName,
  ShipClass,
  ShipPartSlot,
  StatKey,
  WeaponType,
} from './vocabulary';

/**
 * The last member expands over Element: 'pyro' gives 'pyroResistance', and a name added to
 * ELEMENTS gains its key here by itself. 'physical' is a DamageType but no Element, so there is no
 * 'physicalResistance'.
 */
export type StatBonusKey =
  | StatKey
  | 'attackPower'
  | 'penetrationRating'
  | 'spellPower'
  | 'armor'
  | 'meleeCrit'
  | 'spellCrit'
  | 'critRating'
  | 'defenseRating'
  | `${Element}Resistance`;

/**
 * `type` is an open string and every other field is optional, so the compiler cannot say which
 * numbers belong to which effect. Readers must check each field they use for undefined.
 */
export interface ItemUseEffect {
  readonly type: string;
  readonly target?: string;
  readonly percent?: number;
  readonly minFlat?: number;
  readonly maxFlat?: number;
  readonly flat?: number;
  readonly amount?: number;
  readonly buffId?: string;
  readonly trapId?: string;
  readonly outOfCombatOnly?: boolean;
}

export interface ShipStats {
  readonly hullHp?: number;
  readonly shieldHp?: number;
  readonly firepower?: number;
  readonly fireRate?: number;
  readonly speed?: number;
  readonly cargo?: number;
  readonly sensorRange?: number;
}

/**
 * A set apart from Element: only 'order' and 'chaos' occur in both, so the two cannot stand in for
 * each other.
 */
export type SharkAttribute = 'water' | 'fire' | 'nature' | 'order' | 'chaos';
export type SharkSide = 'self' | 'opponent';

/**
 * Narrow on `effect`, not on `trigger`: 'entry' and 'attack' each cover several members, while an
 * `effect` belongs to just one. Testing for 'aura', for example, makes `stat`, `side` and `scope`
 * readable. The intersection gives `text` to every member.
 */
export type SharkCardAbility = { readonly text: string } & (
  | {
      readonly trigger: 'entry';
      readonly effect: 'dealLp' | 'healLp' | 'drawCard';
      readonly amount: number;
      readonly side: SharkSide;
    }
  | {
      readonly trigger: 'entry';
      readonly effect: 'buffSelf';
      readonly amount: number;
      readonly stat: 'attack' | 'defense';
    }
  | { readonly trigger: 'entry'; readonly effect: 'destroyWeakest'; readonly side: SharkSide }
  | { readonly trigger: 'attack'; readonly effect: 'pierce' }
  | { readonly trigger: 'attack'; readonly effect: 'burnOnKill'; readonly amount: number }
  | { readonly trigger: 'attacked'; readonly effect: 'retaliate'; readonly amount: number }
  | {
      readonly trigger: 'static';
      readonly effect: 'aura';
      readonly amount: number;
      readonly stat: 'attack' | 'defense';
      readonly side: SharkSide;
      readonly attribute?: SharkAttribute;
      readonly scope?: 'others' | 'all';
    }
);

export interface SharkCard {
  readonly attack: number;
  readonly defense: number;
  readonly attribute: SharkAttribute;
  readonly evoCost?: number;
  readonly body?: 'pup' | 'finned' | 'maw' | 'titan' | 'eternal';
  readonly abilities?: readonly SharkCardAbility[];
}

export interface ItemTemplate {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly type: ItemType;
  readonly slot: ItemSlot;
  /**
   * Null and a missing field are both allowed here and in the fields typed alike below, so test
   * with `== null` or `??` rather than against undefined alone.
   */
  readonly itemLevel?: number | null;
  readonly reqLevel?: number | null;
  /**
   * Old names pass the type but are not in ARMOR_TIER_NAMES: looking up 'mail' there gives index
   * -1, which would rank below 'clothing' at 0.
   */
  readonly armorType?: ArmorTier | OldArmorName | null;
  readonly weaponType?: WeaponType | null;
  readonly minDamage?: number | null;
  readonly maxDamage?: number | null;
  readonly weaponSpeed?: number | null;
  readonly damageType?: DamageType | null;
  /**
   * A stat without a bonus is simply absent. Sums need a default of 0, since undefined + 3 is NaN.
   */
  readonly statBonuses?: Readonly<Partial<Record<StatBonusKey, number>>>;
  /** Whole copper. Prices pass 32 bits. */
  readonly value?: number;
  readonly quality?: ItemQuality;
  readonly tags?: readonly string[];
  readonly description?: string;
  readonly onUse?: ItemUseEffect | null;
  readonly allowedClasses?: readonly string[];
  readonly unlockRepFaction?: string | null;
  readonly unlockRepRequired?: number | null;
  readonly sharkCard?: SharkCard | null;
  readonly shipClass?: ShipClass | null;
  readonly shipSlot?: ShipPartSlot | null;
  readonly shipStats?: ShipStats;
}

/**
 * The two undefined fields let code read `uid` on any InventoryEntry without a cast, and testing
 * `uid !== undefined` narrows the entry to ItemInstance.
 */
export interface ItemStack {
  readonly itemId: string;
  readonly qty: number;
  readonly uid?: undefined;
  readonly sockets?: undefined;
}

/** A single piece with gem sockets: always its own bag entry. */
export interface ItemInstance {
  readonly itemId: string;
  /**
   * The literal keeps `qty` readable on both kinds of entry, while a count of 2 on a socketed
   * piece is a type error.
   */
  readonly qty: 1;
  readonly uid: string;
  /**
   * Must agree with the length of `gems`, which the type does not enforce. With 3 sockets and one
   * gem set, `gems` holds one id and two nulls.
   */
  readonly sockets: number;
  /** One element per socket: a gem's item id, or null while it is empty. */
  readonly gems: readonly (string | null)[];
}

export type InventoryEntry = ItemStack | ItemInstance;

/** How a slot holds what is worn: a plain item as its id, a piece with sockets without its `qty`. */
export type GearItem = string | Omit<ItemInstance, 'qty'>;

export interface ItemQty {
  readonly itemId: string;
  readonly qty: number;
}

/** One line of a drop list; every roll draws afresh for every line. */
export interface ItemDrop {
  readonly itemId: string;
  readonly qty: number;
  readonly chance: number;
}

export interface SuffixGroup {
  readonly suffix: string;
  readonly stats: readonly StatKey[];
}

export interface SuffixRules {
  readonly suffixGroups: Readonly<Record<string, SuffixGroup>>;
  /**
   * Partial, so a stat may have no cost and the lookup can give undefined.
   */
  readonly statCost: Readonly<Partial<Record<StatKey, number>>>;
  /**
   * Keyed by any string: a slot without an entry is undefined at run time, though the type says
   * number unless unchecked index access is turned on.
   */
  readonly slotMultipliers: Readonly<Record<string, number>>;
  readonly rollChance: number;
  readonly craftRollChance?: number;
  readonly valueMultiplier: number;
  readonly upgradedQuality: ItemQuality;
}

export interface Recipe {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly requiredProfession?: string | null;
  readonly minSkillLevel?: number;
  readonly xp?: number;
  readonly inputs: readonly ItemQty[];
  /**
   * `output`, `rewards` and `producesShip` are all optional and do not exclude one another, so a
   * reader must look at each of them.
   */
  readonly output?: ItemQty;
  readonly rewards?: {
    readonly currency?: number;
    readonly reputation?: readonly { readonly factionId: string; readonly amount: number }[];
  };
  readonly producesShip?: string;
  readonly tags?: readonly string[];
  readonly description?: string;
}

export interface GatheringNode {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly requiredProfession?: string | null;
  readonly minSkillLevel?: number;
  readonly xp?: number;
  /**
   * Multiplies the draws, not the yield: 3 rolls over a list of 2 drops make 6 separate draws.
   */
  readonly rolls?: number;
  readonly drops: readonly ItemDrop[];
  readonly tags?: readonly string[];
  readonly skillGain?: number;
}

export interface ShopStockEntry {
  readonly itemId: string;
  /** Units on offer; -1 never runs out. */
  readonly stock: number;
  /**
   * Neither `buyPrice` nor `barterCost` excludes or requires the other in the type, so an entry
   * may carry both or none.
   */
  readonly buyPrice?: number;
  readonly barterCost?: readonly ItemQty[];
  readonly quantity?: number;
}

export interface Shopkeeper {
  readonly raceId?: string;
  readonly title?: string;
  readonly accent?: string;
  readonly greeting?: string;
  readonly buyTypes?: readonly ItemType[];
  readonly inventory?: readonly ShopStockEntry[];
  readonly shipStock?: readonly { readonly shipId: string }[];
}

export interface Shop {
  readonly minLevel: number;
  readonly maxLevel: number;
  /**
   * A Shopkeeper has no id field of its own; the key in this record is what tells one from
   * another.
   */
  readonly shopkeepers: Readonly<Record<string, Shopkeeper>>;
}
