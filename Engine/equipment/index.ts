import * as armor from './armor';
import { reportClassTests, runClassTests } from './selfTest';

export { ARMOR_RANK, ARMOR_TIERS, CLASSES, LEGACY_ARMOR_MAP } from './armor';

/** What a class may wear and carry. */
export const ClassDB = {
  get: armor.get,
  normalizeTier: armor.normalizeTier,
  canWearArmor: armor.canWearArmor,
  canWieldWeapon: armor.canWieldWeapon,
  canUseOffhand: armor.canUseOffhand,
  itemAllowedForClass: armor.itemAllowedForClass,
  runClassTests,
  reportClassTests,
};
