import type { ArmorTier, GearSlot, StatKey, WeaponType } from '../../../Engine/types';
import { own } from '../own';

type Labels = Readonly<Record<string, string>>;

export const SLOT_LABELS = {
  mainhand: 'Main Hand',
  offhand: 'Off Hand',
  ranged: 'Ranged',
  head: 'Head',
  chest: 'Chest',
  legs: 'Legs',
  feet: 'Feet',
  hands: 'Hands',
  waist: 'Waist',
  wrist: 'Wrist',
  back: 'Back',
  neck: 'Neck',
  ring: 'Ring',
  trinket: 'Trinket',
  ammo: 'Ammo',
  shoulders: 'Shoulders',
} as const satisfies Partial<Record<GearSlot, string>>;

/** The rows of a member's gear: every slot there is, and one that nothing fits yet. */
export const GEAR_SLOT_LABELS: Readonly<Record<GearSlot | 'shirt', string>> = {
  ...SLOT_LABELS,
  shirt: 'Shirt',
  tabard: 'Tabard',
  relic: 'Relic',
  mount: 'Mount',
  pet: 'Pet',
};

export const WEAPON_TYPE_LABELS: Readonly<Record<WeaponType, string>> = {
  sword_1h: 'One-Handed Sword',
  sword_2h: 'Two-Handed Sword',
  axe_1h: 'One-Handed Axe',
  axe_2h: 'Two-Handed Axe',
  mace_1h: 'One-Handed Mace',
  mace_2h: 'Two-Handed Mace',
  dagger: 'Dagger',
  fist: 'Fist Weapon',
  staff: 'Staff',
  polearm: 'Polearm',
  wand: 'Wand',
  bow: 'Bow',
  crossbow: 'Crossbow',
  gun: 'Gun',
  thrown: 'Thrown',
  shield: 'Shield',
};

export const ARMOR_TYPE_LABELS: Readonly<Record<ArmorTier, string>> = {
  clothing: 'Clothing',
  light: 'Light Armor',
  medium: 'Medium Armor',
  heavy: 'Heavy Armor',
};

export const STAT_LABELS: Readonly<Record<StatKey, string>> & Labels = {
  str: 'Strength',
  dex: 'Dexterity',
  con: 'Constitution',
  int: 'Intellect',
  spi: 'Spirit',
  wis: 'Wisdom',
  spd: 'Speed',
  cha: 'Charisma',
  attackPower: 'Attack Power',
  penetrationRating: 'Penetration',
  spellPower: 'Spell Power',
  critRating: 'Crit Rating',
  defenseRating: 'Defense Rating',
  armor: 'Armor',
  maxHpBonus: 'Max HP',
};

/** The eight attributes in their order, as short as a cell or a formula needs them. */
export const ATTRIBUTES: readonly (readonly [StatKey, string])[] = [
  ['str', 'STR'],
  ['dex', 'DEX'],
  ['con', 'CON'],
  ['int', 'INT'],
  ['spi', 'SPI'],
  ['wis', 'WIS'],
  ['spd', 'SPD'],
  ['cha', 'CHA'],
];

export const ENTITY_KIND_LABELS = {
  ability: 'Ability',
  character: 'Character',
  zone: 'Zone',
  region: 'Region',
} as const satisfies Labels;

/** The label of an id; an id without one is shown as it is. */
export const labelOf = (labels: Labels, id: string): string => own(labels, id) ?? id;

export const statLabel = (key: string): string => labelOf(STAT_LABELS, key);

/** What an item adds, in one line: "+2 Wisdom, +4 Armor". */
export function statBonusText(bonuses: Readonly<Record<string, number>> | null | undefined): string {
  return Object.entries(bonuses ?? {})
    .map(([key, amount]) => `+${amount} ${statLabel(key)}`)
    .join(', ');
}
