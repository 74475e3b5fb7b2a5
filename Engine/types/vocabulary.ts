/**
 * The enumerations of the game's records, each with its derived type. Order matters wherever a list is
 * iterated: stats, gear slots, qualities, armor tiers.
 */

export const STAT_KEYS = ['str', 'dex', 'con', 'int', 'spi', 'wis', 'spd', 'cha'] as const;
/**
 * `as const` keeps the literals, so indexing by number gives the union of the names. Without it
 * StatKey would be any string.
 */
export type StatKey = (typeof STAT_KEYS)[number];

export const ELEMENTS = ['pyro', 'cryo', 'hydro', 'chaos', 'order', 'bio', 'energy', 'psychic'] as const;
export type Element = (typeof ELEMENTS)[number];

/**
 * Built from ELEMENTS, so a new element becomes a damage type as well; 'physical' stays at index
 * 0.
 */
export const DAMAGE_TYPES = ['physical', ...ELEMENTS] as const;
export type DamageType = (typeof DAMAGE_TYPES)[number];

/**
 * Each name occurs once, so a record keyed by GearSlot has room for one ring and one trinket.
 */
export const GEAR_SLOTS = [
  'head',
  'neck',
  'shoulders',
  'back',
  'chest',
  'waist',
  'tabard',
  'wrist',
  'hands',
  'feet',
  'legs',
  'ring',
  'trinket',
  'mainhand',
  'offhand',
  'ranged',
  'ammo',
  'relic',
  'mount',
  'pet',
] as const;
export type GearSlot = (typeof GEAR_SLOTS)[number];
/** A template's slot: "none" for what is never worn. */
export type ItemSlot = GearSlot | 'none';

/**
 * 'ammo', 'trinket', 'mount' and 'pet' are also gear slots, but a template states its type and its
 * slot separately.
 */
export const ITEM_TYPES = [
  'weapon',
  'armor',
  'ammo',
  'trinket',
  'consumable',
  'quest',
  'material',
  'recipe',
  'held',
  'socketable',
  'mount',
  'pet',
  'shark_card',
  'artifact',
  'ship_part',
] as const;
export type ItemType = (typeof ITEM_TYPES)[number];

/**
 * Runs from worst to best, so the index serves as a rank: 'rare' at 3 beats 'common' at 1.
 */
export const ITEM_QUALITIES = ['poor', 'common', 'uncommon', 'rare', 'epic', 'legendary'] as const;
export type ItemQuality = (typeof ITEM_QUALITIES)[number];

/**
 * Includes 'shield', so finding a `weaponType` does not by itself rule out a shield.
 */
export const WEAPON_TYPES = [
  'sword_1h',
  'sword_2h',
  'axe_1h',
  'axe_2h',
  'mace_1h',
  'mace_2h',
  'dagger',
  'fist',
  'staff',
  'polearm',
  'wand',
  'bow',
  'crossbow',
  'gun',
  'thrown',
  'shield',
] as const;
export type WeaponType = (typeof WEAPON_TYPES)[number];

/** Ascending: a class wears its own tier and every lower one. */
export const ARMOR_TIER_NAMES = ['clothing', 'light', 'medium', 'heavy'] as const;
export type ArmorTier = (typeof ARMOR_TIER_NAMES)[number];
/** Older names that item records may still carry. */
export type OldArmorName = 'cloth' | 'leather' | 'mail' | 'plate';

export const RESOURCE_KINDS = ['mana', 'rage', 'stamina', 'combo_points'] as const;
export type ResourceKind = (typeof RESOURCE_KINDS)[number];

export const ENEMY_TYPES = [
  'humanoid',
  'beast',
  'undead',
  'elemental',
  'demon',
  'dragon',
  'giant',
  'mechanical',
  'aberration',
  'construct',
] as const;
export type EnemyType = (typeof ENEMY_TYPES)[number];

export const CC_FLAGS = ['stunned', 'silenced', 'disarmed', 'rooted', 'feared'] as const;
export type CcFlag = (typeof CC_FLAGS)[number];

/**
 * A bare union without a list, like the two below, so there is nothing to iterate at run time.
 * 'downed' lies between the others: testing for not 'alive' includes it, testing for 'dead' does
 * not.
 */
export type DeathState = 'alive' | 'downed' | 'dead';
export type CombatMode = 'full_manual' | 'streamlined' | 'auto';
export type Register = 'crude' | 'fancy' | 'neutral';

export const SHIP_CLASSES = ['frigate', 'destroyer', 'battleship', 'capital'] as const;
export type ShipClass = (typeof SHIP_CLASSES)[number];

/**
 * Separate from GEAR_SLOTS: a ship part names its place in `shipSlot`, while the required `slot`
 * still needs a gear slot or 'none'.
 */
export const SHIP_PART_SLOTS = [
  'primary_weapon',
  'secondary_weapon',
  'tertiary_weapon',
  'hull',
  'shields',
  'engine',
  'interior',
] as const;
export type ShipPartSlot = (typeof SHIP_PART_SLOTS)[number];
