import { MAX_LEVEL } from '../leveltables';
import type { BattlefieldDef, BuildingDef, ItemQty } from '../types';
import { recruitLevelOf } from './tables';

export const MAX_BUILDING_TIER = 5;
const RECRUIT_LEVEL_STEP = 5;

/** Grades of timber and metal, lowest first. Higher building tiers need higher grades. */
const WOOD_TIERS = ['softwood', 'hardwood', 'ironwood', 'elderwood', 'titanwood'];
const METAL_TIERS = [
  ...['zinc', 'copper', 'brass', 'bronze', 'white_bronze', 'silver', 'gold', 'black_bronze'],
  ...['vibro_bronze', 'electro_bronze', 'bloomery_iron', 'wrought_iron', 'steel', 'carbonized_steel'],
  ...['pattern_welded_steel', 'crucible_steel', 'industrial_steel', 'vibrosteel', 'electrosteel'],
  ...['titanium', 'alpha_beta_titanium', 'titanium_ceramic', 'vibro_titanium', 'electro_titanium'],
  ...['titansteel', 'vibro_titansteel', 'electro_titansteel', 'metametal', 'vibro_metametal'],
  ...['electro_metametal', 'gravium'],
];
const LADDERS = [
  { ending: '_beam', tiers: WOOD_TIERS },
  { ending: '_plank', tiers: WOOD_TIERS },
  { ending: '_nail', tiers: METAL_TIERS },
];

export function maxTierOf({ maxTier, costs = [] }: BuildingDef): number {
  return maxTier ?? (costs.length > 0 ? MAX_BUILDING_TIER : 1);
}

/** The output and XP multiplier of a building tier. */
export const tierMultiplier = (tier: number): number => 1 + 0.5 * (tier - 1);

export const buildingHpAtTier = ({ hp = 0 }: BuildingDef, tier: number): number =>
  Math.round(hp * tierMultiplier(tier));

export const fortBonusAtTier = ({ defenseBonus = 0 }: BuildingDef, tier: number): number =>
  defenseBonus * (1 + 0.25 * (tier - 1));

export const buildTicksAtTier = ({ buildTimeTicks = 0 }: BuildingDef, tier: number): number =>
  Math.max(1, Math.round(buildTimeTicks * tierMultiplier(tier)));

/** The same material in a higher grade; the top grade and ungraded items are unchanged. */
export function stepTierItem(itemId: string, steps: number): string {
  if (steps <= 0) return itemId;
  for (const { ending, tiers } of LADDERS) {
    if (!itemId.endsWith(ending)) continue;
    const rung = tiers.indexOf(itemId.slice(0, -ending.length));
    return rung < 0 ? itemId : `${tiers[Math.min(rung + steps, tiers.length - 1)]}${ending}`;
  }
  return itemId;
}

/** Two materials that reach the same grade are one cost, so that neither is paid with what the other needs. */
export function upgradeCosts({ costs = [] }: BuildingDef, tier: number): ItemQty[] {
  const needed = new Map<string, number>();
  for (const { itemId, qty } of costs) {
    const graded = stepTierItem(itemId, tier - 1);
    needed.set(graded, (needed.get(graded) ?? 0) + qty);
  }
  return [...needed].map(([itemId, qty]) => ({ itemId, qty }));
}

export function recruitLevelAtTier(def: BattlefieldDef, tier: number): number {
  const level = recruitLevelOf(def) + RECRUIT_LEVEL_STEP * (tier - 1);
  return Math.min(def.levelBand?.max ?? MAX_LEVEL, level);
}
