import { deriveCore } from '../charsheet';
import { allBuffs } from '../combat/catalogue';
import { ItemsData } from '../itemsdata';
import { gearItemId } from '../sockets';
import type { CompanionInstance } from '../types';

/**
 * What gear and lasting buffs bring on top of a member's own health and mana. The record holds only what
 * is the member's own; the player is shown both together.
 */
export function carriedPools({
  gear = {},
  enchants,
  activeBuffs,
}: Partial<Pick<CompanionInstance, 'gear' | 'enchants' | 'activeBuffs'>>): { health: number; mana: number } {
  // Suffix variants join the item table when they are resolved; the derivation reads the table itself.
  for (const worn of Object.values(gear)) ItemsData.resolve(gearItemId(worn) ?? '');
  const { gearBonuses } = deriveCore({ gear, enchants, activeBuffs }, ItemsData.items, allBuffs());
  const { maxHpBonus = 0, con = 0, int = 0 } = gearBonuses;
  return { health: maxHpBonus + 10 * con, mana: 15 * int };
}
