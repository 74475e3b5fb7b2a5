import classesTable from '../../Data/classes.json';
import { own } from '../own';
import { ARMOR_TIER_NAMES, type CharacterClass, type ItemTemplate } from '../types';

/** Ascending: a class may wear its own tier and every lower one. */
export const ARMOR_TIERS: readonly string[] = ARMOR_TIER_NAMES;
export const ARMOR_RANK: Readonly<Record<string, number>> = Object.fromEntries(
  ARMOR_TIERS.map((tier, rank) => [tier, rank]),
);
/** Older names that items may still carry. */
export const LEGACY_ARMOR_MAP: Readonly<Record<string, string>> = {
  cloth: 'clothing',
  leather: 'light',
  mail: 'medium',
  plate: 'heavy',
};
export const CLASSES = classesTable.classes;

export function get(classId: string | null | undefined): CharacterClass | null {
  return own(CLASSES, classId) ?? null;
}

export function normalizeTier(armorType: string): string {
  return own(LEGACY_ARMOR_MAP, armorType) ?? armorType;
}

export function canWearArmor(classId: string, armorType: string): boolean {
  const worn = own(ARMOR_RANK, normalizeTier(armorType));
  const heaviest = own(ARMOR_RANK, get(classId)?.armorTier);
  return worn !== undefined && heaviest !== undefined && worn <= heaviest;
}

/** Weapons are a matter of skill, not of class. */
export const canWieldWeapon = (_classId: string, _weaponType: string): boolean => true;
export const canUseOffhand = (_classId: string, _item: ItemTemplate): boolean => true;

/** An item without a list of classes is for everybody. */
export function itemAllowedForClass(item: Pick<ItemTemplate, 'allowedClasses'>, classId: string): boolean {
  return !item.allowedClasses?.length || item.allowedClasses.includes(classId);
}
