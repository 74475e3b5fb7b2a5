/*
 * Turns battlefield state and building tables into flat records for display, changing nothing.
 * tileBuildingView describes what stands on a tile, buildingOptions what could be built, and
 * buildQueueView what is waiting. The queue view follows the decisions of runBuildQueue without
 * starting anything, so a change to how orders start has to be matched here.
 */
import type {
  BattlefieldDef,
  BattlefieldState,
  BuildingDef,
  BuildingProduction,
  BuildingRecruit,
  BuildOrder,
  ItemQty,
  Save,
} from '../types';
import { tileAt } from './field';
import { type WorkView, workView } from './production';
import { onHand } from './stockpile';
import { BUILDING_DEFS, buildingById } from './tables';
import { maxTierOf, recruitLevelAtTier, upgradeCosts } from './tiers';
import { loadCompanion } from './units';

export interface TileBuildingView {
  readonly id: string;
  readonly name: string;
  readonly icon: string;
  readonly category: BuildingDef['category'];
  readonly recruits: readonly BuildingRecruit[];
  readonly production: BuildingProduction | null;
  readonly work: WorkView | null;
  readonly description: string;
  readonly tier: number;
  readonly maxTier: number;
  /** Null at the highest tier, as is the next recruit level. */
  readonly upgradeCost: readonly ItemQty[] | null;
  readonly recruitLevel: number;
  readonly nextRecruitLevel: number | null;
}

export interface BuildOrderView {
  readonly id: string;
  readonly tileKey: string;
  readonly kind: BuildOrder['kind'];
  /**
   * For an upgrade this also names the tier it leads to, in the form "Sawmill ▲ T2".
   */
  readonly name: string;
  /**
   * A dash when the builder cannot be found.
   */
  readonly builderName: string;
  /** Waiting for other work on its tile, about to start, or short of materials. */
  readonly status: 'inline' | 'starting' | 'materials';
}

export interface BuildingOptionView extends Pick<BuildingDef, 'id' | 'name' | 'icon' | 'category'> {
  readonly domain: 'ground' | 'space';
  readonly costs: readonly ItemQty[];
  readonly requires: Readonly<Record<string, number>>;
  /**
   * Stays undefined when the definition gives none, as does hp; the other optional fields get a
   * default.
   */
  readonly buildTimeTicks: number | undefined;
  readonly hp: number | undefined;
  readonly defenseBonus: number;
  readonly revealRadius: number;
  readonly production: BuildingProduction | null;
  readonly recruits: readonly BuildingRecruit[];
  readonly description: string;
}

export function tileBuildingView(
  state: BattlefieldState,
  key: string,
  def: BattlefieldDef,
): TileBuildingView | null {
  // A building without a stored tier counts as tier 1. No tile, no building and an unknown id all
  // end in null.
  const { buildingId = null, buildingTier: tier = 1 } = tileAt(state, key) ?? {};
  const building = buildingById(buildingId);
  if (!building) return null;
  const { id, name, icon, category, recruits = [], production = null, description = '' } = building;
  const maxTier = maxTierOf(building);
  // At tier 2 of 3 the next cost and recruit level are those of tier 3; at tier 3 of 3 both are
  // null.
  const canRise = tier < maxTier;
  return {
    id,
    name,
    icon,
    category,
    recruits,
    production,
    work: workView(state, key),
    description,
    tier,
    maxTier,
    upgradeCost: canRise ? upgradeCosts(building, tier + 1) : null,
    recruitLevel: recruitLevelAtTier(def, tier),
    nextRecruitLevel: canRise ? recruitLevelAtTier(def, tier + 1) : null,
  };
}

/** The buildings available on this kind of battlefield. */
export function buildingOptions({ domain: fieldDomain = 'ground' }: BattlefieldDef): BuildingOptionView[] {
  // A missing domain means ground for building and battlefield alike, and a missing buildable
  // means yes: it takes an explicit false to hide a building.
  return Object.values(BUILDING_DEFS)
    .filter(({ buildable, domain = 'ground' }) => buildable !== false && domain === fieldDomain)
    .map((building) => {
      const { id, name, icon, category, buildTimeTicks, hp } = building;
      const { costs = [], requires = {}, defenseBonus = 0, revealRadius = 0 } = building;
      const { production = null, recruits = [], description = '' } = building;
      return {
        id,
        name,
        icon,
        category,
        domain: fieldDomain,
        costs,
        requires,
        buildTimeTicks,
        hp,
        defenseBonus,
        revealRadius,
        production,
        recruits,
        description,
      };
    });
}

/** The build queue for display, with what each order is waiting for. */
export function buildQueueView(save: Save, state: BattlefieldState): BuildOrderView[] {
  const busy = new Set(Object.keys(state.tiles).filter((key) => state.tiles[key]?.underConstruction));
  return state.buildQueue.map((order) => {
    const { id, tileKey, kind, builderInstanceId } = order;
    const tile = tileAt(state, tileKey);
    // An upgrade follows on from work under way: a tile rising to tier 2 gives T3 for the queued
    // order, a finished tier 1 gives T2.
    const nextTier = (tile?.underConstruction?.toTier ?? tile?.buildingTier ?? 1) + 1;
    const standing = buildingById(tile?.buildingId ?? null);
    const ordered = order.kind === 'build' ? buildingById(order.buildingId) : standing;
    const upgradeName = standing ? `${standing.name} ▲ T${nextTier}` : 'Upgrade';
    const name = order.kind === 'build' ? (ordered?.name ?? order.buildingId) : upgradeName;
    const builderName = loadCompanion(builderInstanceId)?.name ?? '—';
    const view = { id, tileKey, kind, name, builderName };
    // An upgrade with no building yet also counts as waiting, since there is nothing to take a
    // cost from.
    if (busy.has(tileKey) || (kind === 'upgrade' && !standing)) return { ...view, status: 'inline' };

    // Marked even when materials are short, so a later order for this tile is shown as waiting
    // behind this one.
    busy.add(tileKey);
    const costs = (ordered && kind === 'upgrade' ? upgradeCosts(ordered, nextTier) : ordered?.costs) ?? [];
    // Compared with the whole stock, with nothing taken off for earlier orders: at 10 planks, two
    // orders for 6 both count as supplied. An order without costs is supplied too.
    const supplied = costs.every(({ itemId, qty }) => onHand(state, save, itemId) >= qty);
    return { ...view, status: supplied ? 'starting' : 'materials' };
  });
}
