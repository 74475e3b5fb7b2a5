/*
 * Builds the read-only picture of a battlefield that the war map shows. getBattlefieldView looks
 * up the definition, then the state in the save; a field without state yields only its
 * description. Otherwise the unit and ship views are made once and shared by the tiles, the
 * reserves and the full lists. Powers are rounded here for display, and missing names fall back to
 * ids.
 */
import { ItemsData } from '../itemsdata';
import { own } from '../own';
import type {
  BattlefieldDef,
  BattlefieldState,
  BattlefieldTile,
  ConstructionJob,
  EnemyPop,
  Save,
  WaveConfig,
} from '../types';
import { enemyPower, fortFactor, popTotal } from './battle';
import {
  type BuildingOptionView,
  type BuildOrderView,
  buildingOptions,
  buildQueueView,
  type TileBuildingView,
  tileBuildingView,
} from './buildingViews';
import { lookupField } from './field';
import { tileShipPower } from './space';
import {
  _isSpace,
  BATTLEFIELD_DEFS,
  buildingById,
  mobById,
  recruitLevelOf,
  shipsPerTile,
  waveInterval,
} from './tables';
import { garrisonPower } from './units';
import { type GarrisonUnitView, garrisonViews, type ShipUnitView, shipViews } from './unitViews';

export interface BattlefieldDefView
  extends Pick<
    BattlefieldDef,
    'id' | 'zoneId' | 'name' | 'battlefieldType' | 'gridCols' | 'gridRows' | 'tilePopMax' | 'levelBand'
  > {
  /**
   * Filled in as ground when the definition names no domain.
   */
  readonly domain: 'ground' | 'space';
  readonly shipsPerTile: number;
  readonly fogOfWar: boolean;
  readonly winnable: boolean;
  readonly manualCombat: boolean;
  readonly recruitLevel: number;
  readonly lore: string;
  readonly startingTiles: readonly string[];
  /**
   * Null when the battlefield has no wave settings.
   */
  readonly waveMode: WaveConfig['mode'] | null;
  readonly waveInterval: number;
  readonly dormantUntilExpand: boolean;
  readonly stopsWhenCleared: boolean;
}

export interface TileEnemyView {
  readonly mobId: string;
  readonly count: number;
  /**
   * The creature's id when it is not in the table.
   */
  readonly name: string;
  readonly level: number;
  readonly isBoss: boolean;
  readonly silhouette: string | null;
}

/** A fogged tile has only its position. */
export type BattlefieldTileView =
  | { readonly key: string; readonly hidden: true }
  | {
      readonly key: string;
      readonly hidden: false;
      readonly control: BattlefieldTile['control'];
      readonly fortBonus: number;
      readonly asteroidNodeId: string | null;
      readonly ships: readonly ShipUnitView[];
      readonly shipPower: number;
      readonly building: TileBuildingView | null;
      /**
       * Null when nothing is being built; the building's id stands in for an unknown name.
       */
      readonly underConstruction: (ConstructionJob & { readonly buildingName: string }) | null;
      /**
       * Also lists units whose record does not load, marked as missing.
       */
      readonly garrison: readonly GarrisonUnitView[];
      /**
       * Summed before rounding, so it can differ from the total of the powers shown: three units
       * of 1.4 show 1 each, but 4 together.
       */
      readonly garrisonPower: number;
      readonly enemies: readonly TileEnemyView[];
      readonly enemyCount: number;
      /** Including fortifications. */
      readonly enemyPower: number;
    };

export interface StockpileRow {
  readonly itemId: string;
  readonly qty: number;
  readonly name: string;
}

export interface ActiveFieldView {
  readonly def: BattlefieldDefView;
  readonly initialized: true;
  /**
   * False until the state says otherwise.
   */
  readonly cleared: boolean;
  readonly tiles: Readonly<Record<string, BattlefieldTileView>>;
  readonly reserve: readonly GarrisonUnitView[];
  /**
   * Everyone registered in the field, stationed or in reserve; the reserve list above is a part of
   * this one.
   */
  readonly units: readonly GarrisonUnitView[];
  readonly shipReserve: readonly ShipUnitView[];
  readonly shipUnits: readonly ShipUnitView[];
  readonly stockpile: readonly StockpileRow[];
  readonly nextWaveTick: number;
  readonly waveCount: number;
  readonly nowTick: number;
  readonly buildQueue: readonly BuildOrderView[];
  readonly log: readonly string[];
  readonly buildings: readonly BuildingOptionView[];
  readonly recruitRaceTables: NonNullable<BattlefieldDef['recruitRaceTables']>;
}

/**
 * Check initialized first: without a state there are no tiles, queue or log to read.
 */
export type BattlefieldView =
  ActiveFieldView | { readonly def: BattlefieldDefView; readonly initialized: false };

/** The war map's view of one battlefield; null for an unknown id. */
export function getBattlefieldView(save: Save, bfId: string): BattlefieldView | null {
  const def = own(BATTLEFIELD_DEFS, bfId);
  if (!def) return null;
  // A known battlefield may have no state in this save. That is not an error, and its description
  // can still be shown.
  const state = lookupField(save, bfId)?.state;
  if (!state) return { def: defView(def), initialized: false };
  const units = garrisonViews(state);
  const shipUnits = shipViews(state);
  // Whether a tile is hidden depends on this list alone; the fogOfWar setting is not consulted
  // here. Code that discovers tiles must therefore fill the list on fields without fog too.
  const discovered = new Set(state.discovered);
  // Hidden tiles keep their key, so the map can still draw the whole grid. The unit lists are not
  // filtered by fog.
  return {
    def: defView(def),
    initialized: true,
    cleared: state.cleared ?? false,
    tiles: Object.fromEntries(
      Object.entries(state.tiles).map(([key, tile]) => [
        key,
        discovered.has(key)
          ? tileView(key, tile, { def, state, units, shipUnits })
          : ({ key, hidden: true } as const),
      ]),
    ),
    reserve: units.filter(({ tileKey }) => tileKey === null),
    units,
    shipReserve: shipUnits.filter(({ tileKey }) => tileKey === null),
    shipUnits,
    stockpile: Object.entries(state.stockpile).map(([itemId, qty]) => ({
      itemId,
      qty,
      name: ItemsData.resolve(itemId)?.name ?? itemId,
    })),
    nextWaveTick: state.nextWaveTick,
    waveCount: state.waveCount ?? 0,
    nowTick: save.worldTick ?? 0,
    buildQueue: buildQueueView(save, state),
    log: state.log ?? [],
    buildings: buildingOptions(def),
    recruitRaceTables: def.recruitRaceTables ?? {},
  };
}

/**
 * Settles the optional settings, so that the map need not know their defaults. The exceptions are
 * tilePopMax and levelBand, which are passed on as they are and may be undefined.
 */
function defView(def: BattlefieldDef): BattlefieldDefView {
  const { id, zoneId, name, battlefieldType, gridCols, gridRows, levelBand, waveConfig } = def;
  // manualCombat and dormantUntilExpand are on unless set to false, even without wave settings,
  // whereas fogOfWar, winnable and stopsWhenCleared are off unless set.
  return {
    id,
    zoneId,
    name,
    battlefieldType,
    domain: _isSpace(def) ? 'space' : 'ground',
    gridCols,
    gridRows,
    tilePopMax: def.tilePopMax,
    shipsPerTile: shipsPerTile(def),
    fogOfWar: def.fogOfWar ?? false,
    winnable: def.winnable ?? false,
    manualCombat: def.manualCombat !== false,
    levelBand,
    recruitLevel: recruitLevelOf(def),
    lore: def.lore ?? '',
    startingTiles: def.startingTiles ?? [],
    waveMode: waveConfig?.mode ?? null,
    waveInterval: waveInterval(def),
    dormantUntilExpand: waveConfig?.dormantUntilExpand !== false,
    stopsWhenCleared: waveConfig?.stopsWhenCleared ?? false,
  };
}

/**
 * What the tiles have in common, gathered once per view so that no unit or ship record is turned
 * into a view again for each tile.
 */
interface Forces {
  readonly def: BattlefieldDef;
  readonly state: BattlefieldState;
  readonly units: readonly GarrisonUnitView[];
  readonly shipUnits: readonly ShipUnitView[];
}

function tileView(key: string, tile: BattlefieldTile, forces: Forces): BattlefieldTileView {
  const { control, fortBonus = 0, asteroidNodeId = null, enemyPop, underConstruction: job } = tile;
  const { def, state, units, shipUnits } = forces;
  // Matches units and ships by their tile key. Those in the reserve have null there and so never
  // appear on a tile.
  const here = ({ tileKey }: { readonly tileKey: string | null }) => tileKey === key;
  // The fortification factor is applied to the enemy power before rounding; rounding first would
  // multiply the error. The raw fortBonus is passed on as well, so it must not be applied to
  // enemyPower a second time.
  return {
    key,
    hidden: false,
    control,
    fortBonus,
    asteroidNodeId,
    ships: shipUnits.filter(here),
    shipPower: Math.round(tileShipPower(state, key)),
    building: tileBuildingView(state, key, def),
    underConstruction: job && {
      ...job,
      buildingName: buildingById(job.buildingId)?.name ?? job.buildingId,
    },
    garrison: units.filter(here),
    garrisonPower: Math.round(garrisonPower(state, key)),
    enemies: enemyViews(enemyPop),
    enemyCount: popTotal(enemyPop),
    enemyPower: Math.round(enemyPower(enemyPop, def) * fortFactor(fortBonus)),
  };
}

/**
 * Keeps the order of the population record, without sorting. An unknown creature is shown by its
 * id as an ordinary level 1 enemy, so the number of enemies listed still agrees with the tile's
 * count.
 */
function enemyViews(pop: EnemyPop | null): TileEnemyView[] {
  return Object.entries(pop ?? {}).map(([mobId, count]) => {
    const mob = mobById(mobId);
    return {
      mobId,
      count,
      name: mob?.name ?? mobId,
      level: mob?.level ?? 1,
      isBoss: mob?.isBoss === true,
      silhouette: mob?.silhouette ?? null,
    };
  });
}
