import { own } from '../own';
import { getSkillLevel } from '../skills';
import type {
  BattlefieldState,
  BattlefieldTile,
  BuildingDef,
  CompanionInstance,
  ConstructionJob,
  ItemQty,
  Save,
  ScheduledEvent,
} from '../types';
import {
  dayOf,
  type Field,
  type FieldCommandResult,
  logField,
  onField,
  type Refused,
  refusal,
  tileAt,
  withField,
  withTile,
} from './field';
import { onHand, payMaterials } from './stockpile';
import { buildingById } from './tables';
import { buildTicksAtTier, maxTierOf, upgradeCosts } from './tiers';
import { loadCompanion } from './units';

export const NOT_YOUR_GROUND = 'You can only build on ground you control.';
export const NOT_BUILDABLE = 'That cannot be built.';

/** Starts construction on an empty tile. A scheduled event completes it. */
export function buildStructure(
  save: Save,
  bfId: string,
  tileKey: string,
  buildingId: string,
  builderId: string,
): FieldCommandResult {
  return onField(save, bfId, (field) => {
    const building = buildingById(buildingId);
    if (!building || building.buildable === false) return refusal(NOT_BUILDABLE);
    const tile = tileAt(field.state, tileKey);
    if (tile?.control !== 'player') return refusal(NOT_YOUR_GROUND);
    const taken = siteRefusal(tile);
    if (taken) return taken;
    return startWork(save, field, { bfId, tileKey, building, builderId, costs: building.costs ?? [] });
  });
}

/** Why there is no room for a new building on the tile. */
export function siteRefusal({ underConstruction, buildingId }: BattlefieldTile): Refused | null {
  if (underConstruction) return refusal('That tile is already busy.', 'busy');
  return buildingId ? refusal('That tile is already built up.') : null;
}

/** Raises the tile's building by a tier, with finer materials. It keeps working meanwhile. */
export function upgradeBuilding(
  save: Save,
  bfId: string,
  tileKey: string,
  builderId: string,
): FieldCommandResult {
  return onField(save, bfId, (field) => {
    const tile = tileAt(field.state, tileKey);
    if (tile?.control !== 'player' || !tile.buildingId) return refusal('No building there to upgrade.');
    if (tile.underConstruction) {
      return refusal('That tile is already busy — wait for the current work to finish.', 'busy');
    }
    const building = buildingById(tile.buildingId);
    if (!building) return refusal('Unknown building.');
    const highest = maxTierOf(building);
    if (highest <= 1 || !building.costs?.length) return refusal(`${building.name} cannot be upgraded.`);
    const toTier = (tile.buildingTier ?? 1) + 1;
    if (toTier > highest) return refusal(`${building.name} is already at its highest tier (${highest}).`);
    const costs = upgradeCosts(building, toTier);
    return startWork(save, field, { bfId, tileKey, building, builderId, costs, toTier });
  });
}

interface Work {
  readonly bfId: string;
  readonly tileKey: string;
  readonly building: BuildingDef;
  readonly builderId: string;
  readonly costs: readonly ItemQty[];
  /** Upgrades only. */
  readonly toTier?: number;
}

/** Shared by build and upgrade: checks the builder, pays the materials and schedules the completion. */
function startWork(save: Save, { state }: Field, work: Work): Refused | { readonly save: Save } {
  const { bfId, tileKey, building, builderId, costs, toTier } = work;
  const builder = builderOn(save, state, builderId);
  if (!builder) return refusal('That builder is not on this battlefield or in the party.');
  if (builder.deathState !== 'alive') return refusal(`${builder.name} is in no state to build.`);
  const lacking = missingSkill(builder, building);
  if (lacking) {
    return refusal(
      `${builder.name} needs ${lacking.skillId} ${lacking.level} (has ${getSkillLevel(builder, lacking.skillId)}).`,
    );
  }
  const short = costs.find(({ itemId, qty }) => onHand(state, save, itemId) < qty);
  if (short) {
    const missing = `${short.qty - onHand(state, save, short.itemId)}× ${short.itemId}`;
    return refusal(`Missing ${missing}${toTier ? ' to upgrade' : ''}.`, 'materials');
  }

  const completesAtTick = (save.worldTick ?? 0) + buildTicksAtTier(building, toTier ?? 1);
  const job: ConstructionJob = {
    buildingId: building.id,
    builderInstanceId: builderId,
    completesAtTick,
    ...(toTier && { toTier }),
  };
  const event: ScheduledEvent = {
    dueTick: completesAtTick,
    type: 'bf_build_done',
    payload: {
      bfId,
      tileKey,
      buildingId: building.id,
      builderInstanceId: builderId,
      ...(toTier && { toTier }),
    },
  };
  const done = `(done day ${dayOf(completesAtTick)})`;
  const news = toTier
    ? `${builder.name} began upgrading the ${building.name} at ${tileKey} to tier ${toTier} ${done}.`
    : `${builder.name} broke ground on a ${building.name} at ${tileKey} ${done}.`;
  const paid = payMaterials(state, save, costs);
  const begun = logField(withTile(paid.state, tileKey, { underConstruction: job }), save, news);
  return { save: withField({ ...paid.save, schedule: [...(save.schedule ?? []), event] }, bfId, begun) };
}

/** A builder may be in the garrison or the party, and need not be on the tile. */
export function builderOn(
  save: Save,
  { units }: BattlefieldState,
  builderId: string,
): CompanionInstance | null {
  const present =
    own(units, builderId) !== undefined || save.party.some(({ instanceId }) => instanceId === builderId);
  return present ? loadCompanion(builderId) : null;
}

export function missingSkill(
  builder: CompanionInstance,
  { requires = {} }: BuildingDef,
): { readonly skillId: string; readonly level: number } | undefined {
  return Object.entries(requires)
    .map(([skillId, level]) => ({ skillId, level }))
    .find(({ skillId, level }) => getSkillLevel(builder, skillId) < level);
}
