import { TRAIN_SKILL_CAP } from '../../../Engine/battlefields/production';
import { maxTierOf, recruitLevelAtTier, upgradeCosts } from '../../../Engine/battlefields/tiers';
import type { BattlefieldDef, BuildingDef, ShopStockEntry } from '../../../Engine/types';
import type { Reach } from './state';

/** Nobody raises more buildings than this for one more level of skill. */
const BUILDINGS_A_LEVEL = 10;

/**
 * In copper. The best place to earn money brings some 800 for each exploration, and goods as dear as this are needed
 * by the dozen.
 */
const DEAREST_PIECE = 1_000_000;

export function buy(reach: Reach): void {
  const { items, shops } = reach.content;
  const isAffordable = ({ itemId, buyPrice = items[itemId]?.value ?? 0 }: ShopStockEntry) =>
    buyPrice <= DEAREST_PIECE;
  for (const [zoneId, { shopkeepers }] of Object.entries(shops)) {
    if (!reach.zones.has(zoneId)) continue;
    for (const { inventory = [] } of Object.values(shopkeepers)) reach.gain(inventory.filter(isAffordable));
  }
}

export function craft(reach: Reach): void {
  for (const recipe of Object.values(reach.content.recipes)) {
    const { id, requiredProfession, minSkillLevel, xp, inputs, output } = recipe;
    if (!reach.masters(requiredProfession, minSkillLevel) || !reach.holds(inputs)) continue;
    reach.recipes.add(id);
    reach.items.add(output?.itemId);
    reach.practise(requiredProfession, xp);
  }
}

/** The buildings of each battlefield, with their workers and recruits. */
export function build(reach: Reach): void {
  for (const field of Object.values(reach.content.battlefields)) {
    if (!reach.zones.has(field.zoneId)) continue;
    for (const building of Object.values(reach.content.buildings)) {
      if ((building.domain ?? 'ground') !== (field.domain ?? 'ground')) continue;
      // What nobody can build is there from the beginning.
      if (building.buildable === false) reach.buildings.add(building.id);
      else raise(reach, building);
      if (reach.buildings.has(building.id)) staff(reach, field, building);
    }
  }
}

function raise(reach: Reach, building: BuildingDef): void {
  const { id, requires = {}, grantsXp = {} } = building;
  if (!Object.entries(requires).every(([skillId, level]) => reach.masters(skillId, level))) return;
  for (let tier = 1; tier <= maxTierOf(building) && reach.holds(upgradeCosts(building, tier)); tier++) {
    reach.buildings.add(id, tier);
    for (const [skillId, xp] of Object.entries(grantsXp)) reach.practise(skillId, xp, BUILDINGS_A_LEVEL);
  }
}

function staff(reach: Reach, field: BattlefieldDef, { id, production, recruits = [] }: BuildingDef): void {
  const tier = reach.buildings.level(id);
  const { recruitRaceTables: races = {} } = field;
  for (const { classId, minTier = 1 } of recruits) {
    if (minTier > tier) continue;
    for (const raceId of races[classId] ?? races.default ?? []) {
      reach.join(classId, raceId, recruitLevelAtTier(field, tier));
    }
  }
  const { skillId, inputs, outputs = [] } = production ?? {};
  if (!skillId || !reach.masters(skillId)) return;
  reach.teach(skillId, TRAIN_SKILL_CAP);
  if (reach.holds(inputs)) reach.gain(outputs.filter(({ minSkill }) => reach.masters(skillId, minSkill)));
}
