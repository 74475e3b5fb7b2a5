/*
 * Picks the icon name for an item in the bag. The item's type selects a branch, and weapons, worn
 * things, materials and consumables are then refined through a lookup table, each with its own
 * default. Catalog data wins over the bag row, which can supply only the type and the slot.
 */
import type { InventoryRowView } from '../../Engine/host/api';
import type { ItemTemplate } from '../../Engine/types';
import type { IconName } from './icons';
import { own } from './own';

/**
 * Values are checked against the known icon names, but keys are plain strings, so a misspelt key
 * compiles and its item gets the default icon.
 */
type Icons = Readonly<Record<string, IconName>>;

export const WEAPON_ICONS: Icons = {
  dagger: 'dagger',
  sword_1h: 'sword',
  sword_2h: 'sword',
  axe_1h: 'axe',
  axe_2h: 'axe',
  mace_1h: 'mace',
  mace_2h: 'mace',
  polearm: 'polearm',
  bow: 'bow',
  crossbow: 'bow',
  gun: 'gun',
  staff: 'staff',
  wand: 'wand',
};

export const SLOT_ICONS: Icons = {
  mainhand: 'sword',
  offhand: 'shield',
  head: 'helm',
  shoulders: 'pauldrons',
  chest: 'chest',
  legs: 'legs',
  feet: 'boots',
  hands: 'gloves',
  waist: 'belt',
  back: 'cloak',
  wrist: 'bracer',
  neck: 'amulet',
  ring: 'ring',
  trinket: 'trinket',
  ranged: 'bow',
  mount: 'mount',
  pet: 'pet',
};

/**
 * Looked up by an item's second tag; many tags share one icon.
 */
export const MATERIAL_ICONS: Icons = {
  ore: 'ore',
  rock: 'stone',
  gravel: 'stone',
  sand: 'stone',
  shard: 'stone',
  block: 'stone',
  dust: 'dust',
  gem_dust: 'dust',
  salt: 'salt',
  gem: 'gem',
  ingot: 'ingot',
  plate: 'ingot',
  sheet: 'ingot',
  rod: 'rod',
  tube: 'rod',
  wire: 'rod',
  fastener: 'fastener',
  nail: 'fastener',
  mechanism: 'fastener',
  glass: 'glass',
  wood: 'wood',
  herb: 'herb',
  plant: 'herb',
  fiber: 'cloth',
  cloth: 'cloth',
  padding: 'cloth',
  hide: 'hide',
  leather: 'hide',
  scales: 'hide',
  scalemail: 'hide',
  fat: 'fat',
  bone: 'bone',
  feather: 'feather',
  fish: 'fish',
  crustacean: 'crustacean',
};

/**
 * Looked up by the first tag, unlike materials.
 */
export const CONSUMABLE_ICONS: Icons = {
  food: 'food',
  drink: 'drink',
  medical: 'medical',
  first_aid: 'medical',
  alchemy: 'alchemy',
  enchant: 'scroll',
  cybernetic: 'cybernetic',
  trapping: 'trap',
};

/** The icon of an item, chosen from its catalog entry or else from its bag entry. */
export function bagIconFor(
  row: Pick<InventoryRowView, 'itemType' | 'slot'>,
  template: ItemTemplate | undefined,
): IconName {
  // Tag order matters: a material tagged ['x', 'ore'] gets the ore icon, but ['ore', 'x'] becomes
  // stone.
  const [first, second] = template?.tags ?? [];
  switch (template?.type ?? row.itemType) {
    case 'weapon':
      // The row has no weapon type to fall back on, unlike the slot below.
      return own(WEAPON_ICONS, template?.weaponType) ?? 'sword';
    case 'armor':
    case 'mount':
    case 'pet':
    case 'trinket':
      return own(SLOT_ICONS, template?.slot ?? row.slot) ?? 'shield';
    case 'material':
      return own(MATERIAL_ICONS, second) ?? 'stone';
    case 'consumable':
      return own(CONSUMABLE_ICONS, first) ?? 'alchemy';
    case 'socketable':
      return 'gem';
    case 'ammo':
      return 'ammo';
    case 'quest':
      return 'quest';
    case 'artifact':
      return 'artifact';
    case 'ship_part':
      return 'shippart';
    case 'shark_card':
      return 'card';
    default:
      // Also reached when the type is one that no case lists.
      return 'crate';
  }
}
