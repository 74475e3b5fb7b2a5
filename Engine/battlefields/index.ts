/**
 * Persistent hex-grid battlefields that the player conquers, builds up and defends. Commands take the save
 * and return the new one; unit and ship records are read and written in the store.
 */
export {
  type BattlefieldSummary,
  battlefieldIdForZone,
  ensureState,
  listBattlefields,
  seedBattlefieldTemplates,
} from './arrival';
export {
  type AssaultResult,
  attackTilePower,
  expandPopForEncounter,
  MANUAL_SIDE_CAP,
  onTileBattleResolved,
  prepareTileAttack,
  type TileAttackPlan,
} from './assault';
export { mobPower, type PowerBattleOutcome, popPower, resolvePowerBattle } from './battle';
export type { BuildingOptionView, BuildOrderView, TileBuildingView } from './buildingViews';
export { cancelQueuedBuild, queueBuild, queueUpgrade } from './buildQueue';
export { battlefieldTick } from './clock';
export { onBuildDone } from './completion';
export { buildStructure, upgradeBuilding } from './construction';
export type { FieldCommandResult } from './field';
export { deployShip, recallShip, repairShip, stationAllShips, stationShip } from './fleetCommands';
export {
  buryRecruits,
  deployUnit,
  dismissUnit,
  recallUnit,
  renameGenericUnit,
  stationAllUnits,
  stationUnit,
} from './garrison';
export { hexDistance, hexKey, hexNeighbors, parseHexKey } from './grid';
export { recruitUnit } from './recruiting';
export { recruitGeneric } from './recruits';
export { attackTileSpace, type SpaceAssaultResult } from './spaceAssault';
export {
  onSpaceBattleResolved,
  prepareSpaceBattle,
  type SpaceBattleBrief,
  type SpaceBattleReport,
  type SpaceBattleResult,
  type SpaceEnemyGroup,
} from './spaceBattle';
export { collectStockpile } from './stockpile';
export { _isSpace, BATTLEFIELD_DEFS, BUILDING_DEFS } from './tables';
export { MAX_BUILDING_TIER } from './tiers';
export { garrisonPower, initBattlefields, instancePower } from './units';
export type { GarrisonUnitView, ShipUnitView } from './unitViews';
export {
  type ActiveFieldView,
  type BattlefieldDefView,
  type BattlefieldTileView,
  type BattlefieldView,
  getBattlefieldView,
  type StockpileRow,
  type TileEnemyView,
} from './views';
