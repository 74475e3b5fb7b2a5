/*
 * Describes battlefields as plain data, with no code that runs, so nothing here checks a loaded
 * record. Definitions say how a field, a building or a ship is set up; state types say how one
 * field stands during play. State points back to definitions by id, such as a tile's `buildingId`,
 * instead of copying them. Fields are readonly, so a change means building a new object around the
 * old one.
 */
import type { ItemQty, ShipStats } from './items';
import type { ShipClass } from './vocabulary';

/** Creature id to a positive count; key order is the order in which the kinds came. */
export type EnemyPop = Readonly<Record<string, number>>;
export type TileControl = 'neutral' | 'player' | 'enemy';

/**
 * Only `mode` is required, and the type ties no setting to a mode. An `edge_waves` config without
 * `intervalTicks` still compiles, so a reader has to handle each missing number itself.
 */
export interface WaveConfig {
  readonly mode: 'counterattack' | 'edge_waves' | 'reinfest';
  readonly intervalTicks?: number;
  readonly jitterTicks?: number;
  readonly sizeBase?: number;
  readonly sizeGrowthEvery?: number;
  readonly sizeMax?: number;
  readonly sizePerTerritory?: number;
  readonly eliteEvery?: number;
  readonly stopsWhenCleared?: boolean;
  readonly dormantUntilExpand?: boolean;
}

/**
 * Settle a value for a missing `weight` before summing a pool: one undefined turns the whole sum
 * into NaN.
 */
export interface WeightedMob {
  readonly mobId: string;
  readonly weight?: number;
}

/**
 * Gives exact values for one tile, where `FillRule` allows ranges. Hit points, tier and running
 * work have no place here; they exist only on `BattlefieldTile`.
 */
export interface PrebuiltTile {
  readonly control?: TileControl;
  readonly buildingId?: string;
  readonly pop?: EnemyPop;
  readonly fortBonus?: number;
  readonly asteroidNodeId?: string;
}

/**
 * Either a fixed count such as 3 or a pair such as [2, 5]. Tell them apart with `typeof value ===
 * 'number'`. The type does not force the first number of a pair to be the smaller.
 */
export type CountOrRange = number | readonly [number, number];

export interface FillRule {
  readonly control?: TileControl;
  readonly pop?: Readonly<Record<string, CountOrRange>>;
  readonly fortBonus?: CountOrRange;
}

export interface BattlefieldDef {
  readonly id: string;
  readonly _version?: number;
  readonly name: string;
  readonly battlefieldType: 'warfront' | 'frontier' | 'charnelhoard';
  readonly domain?: 'ground' | 'space';
  readonly regionId: string;
  readonly zoneId: string;
  readonly gridCols: number;
  readonly gridRows: number;
  readonly tilePopMax?: number;
  readonly levelBand?: { readonly min?: number; readonly max?: number };
  readonly minPartyLevel?: number;
  readonly fogOfWar?: boolean;
  readonly winnable?: boolean;
  readonly manualCombat?: boolean;
  readonly recruitLevel?: number;
  readonly factionId?: string | null;
  readonly waveConfig: WaveConfig;
  /**
   * The object is required but both lists are optional, so `{}` is valid and a draw must cope with
   * a missing or empty pool.
   */
  readonly enemyPools: { readonly wave?: readonly WeightedMob[]; readonly elite?: readonly WeightedMob[] };
  readonly startingTiles: readonly string[];
  /**
   * Holds only the tiles that were given settings. Looking up another key yields undefined at run
   * time, even where the type shows a `PrebuiltTile`.
   */
  readonly prebuiltTiles: Readonly<Record<string, PrebuiltTile>>;
  readonly fillRule?: FillRule | null;
  readonly startingGenerics?: readonly {
    readonly classId: string;
    readonly raceId: string;
    readonly count?: number;
  }[];
  readonly recruitRaceTables?: Readonly<Record<string, readonly string[]>>;
  readonly lore?: string;
  readonly tags?: readonly string[];
  readonly shipsPerTile?: number;
  /** How much stronger an enemy is here than on foot. In space each of them comes in a ship. */
  readonly enemyPowerFactor?: number;
  readonly asteroidRule?: {
    readonly chance?: number;
    readonly nodes?: readonly { readonly nodeId: string; readonly weight?: number }[];
  };
}

export interface BuildingProduction {
  readonly skillId: string;
  readonly periodTicks?: number;
  readonly mode: 'gather' | 'craft' | 'train';
  readonly workerXpPerPeriod?: number;
  readonly inputs?: readonly ItemQty[];
  /**
   * Amounts here are per worker, unlike `inputs`, and each line can ask for its own skill.
   */
  readonly outputs?: readonly {
    readonly itemId: string;
    readonly qtyPerWorker: number;
    readonly minSkill?: number;
  }[];
  readonly asteroidFed?: boolean;
  readonly rollsPerPeriod?: number;
}

export interface BuildingRecruit {
  readonly classId: string;
  readonly cost: { readonly currency: number };
  readonly timeTicks: number;
  readonly minTier?: number;
}

export interface BuildingDef {
  readonly id: string;
  readonly _version?: number;
  readonly name: string;
  readonly category: 'hq' | 'fortification' | 'recruitment' | 'production';
  readonly icon: string;
  readonly buildable?: boolean;
  readonly costs?: readonly ItemQty[];
  readonly requires?: Readonly<Record<string, number>>;
  readonly grantsXp?: Readonly<Record<string, number>>;
  readonly buildTimeTicks?: number;
  readonly hp?: number;
  readonly defenseBonus?: number;
  readonly revealRadius?: number;
  readonly production?: BuildingProduction | null;
  readonly recruits?: readonly BuildingRecruit[];
  readonly description?: string;
  readonly maxTier?: number;
  readonly domain?: 'ground' | 'space';
  readonly repairsShips?: boolean;
}

/**
 * Completion is stored as an absolute tick, so a waiting job needs no rewriting as time passes.
 */
export interface ConstructionJob {
  readonly buildingId: string;
  readonly builderInstanceId: string;
  /** The world tick at which the work is done. */
  readonly completesAtTick: number;
  /** Upgrades only. */
  readonly toTier?: number;
}

/**
 * Check `kind` before reading `buildingId`: an upgrade has none, because the tile named by
 * `tileKey` already holds its building.
 */
export type BuildOrder = {
  readonly id: string;
  readonly tileKey: string;
  readonly builderInstanceId: string;
} & ({ readonly kind: 'build'; readonly buildingId: string } | { readonly kind: 'upgrade' });

/**
 * Empty parts are written as null, not left out; `buildingTier` alone may be absent. The type does
 * not link `buildingId` with `buildingHp`, so a copy that changes one must consider the other.
 */
export interface BattlefieldTile {
  readonly control: TileControl;
  readonly buildingId: string | null;
  readonly buildingHp: number | null;
  readonly buildingTier?: number;
  readonly underConstruction: ConstructionJob | null;
  /**
   * Both null and an empty record can express that no enemies are here, so test for both.
   */
  readonly enemyPop: EnemyPop | null;
  readonly fortBonus: number;
  readonly asteroidNodeId: string | null;
}

export interface GarrisonEntry {
  readonly templateId: string;
  /** The unit's tile; null in the reserve. */
  readonly tileKey: string | null;
}

export interface StationedShip {
  readonly defId: string;
  readonly tileKey: string | null;
}

export interface BattlefieldState {
  /**
   * The literal `true` means a record that is not set up cannot pass as this type.
   */
  readonly initialized: true;
  readonly cleared: boolean;
  readonly tiles: Readonly<Record<string, BattlefieldTile>>;
  /**
   * A unit's place is kept on the unit, not on the tile. Moving it changes one `tileKey`; finding
   * who stands on a tile means scanning these entries.
   */
  readonly units: Readonly<Record<string, GarrisonEntry>>;
  readonly shipUnits: Readonly<Record<string, StationedShip>>;
  readonly stockpile: Readonly<Record<string, number>>;
  readonly buildQueue: readonly BuildOrder[];
  readonly queueSeq: number;
  readonly discovered: readonly string[];
  readonly waveCount: number;
  readonly lastProductionTick: number;
  readonly nextWaveTick: number;
  readonly log: readonly string[];
}

export interface FleetEntry {
  readonly instanceId: string;
  readonly defId: string;
}

export interface ShipInstance {
  readonly instanceId: string;
  readonly defId: string;
  readonly _version?: number;
  readonly name?: string;
  readonly line?: string;
  readonly shipClass?: ShipClass;
  /**
   * A slot can hold an item id, an object with the id, or null. Rule out null before treating a
   * value as an object, since `typeof null` is also 'object'.
   */
  readonly gear?: Readonly<Record<string, string | { readonly itemId: string } | null>>;
  readonly pilotInstanceId?: string | null;
  readonly navigatorInstanceId?: string | null;
  /**
   * Zero and absent differ: 0 is a real reading, so a fallback needs `??`, as `||` would replace
   * the 0.
   */
  readonly currentHullHp?: number;
  readonly currentShieldHp?: number;
  readonly disabled?: boolean;
}

export type ShipAcquisition = 'recruit' | 'craft' | 'buy';

export interface ShipDef {
  readonly id: string;
  readonly name: string;
  readonly _version?: number;
  readonly shipClass: ShipClass;
  readonly line?: string;
  readonly acquisition: readonly ShipAcquisition[];
  /**
   * Narrower than the `gear` of a `ShipInstance`: these values fit there, but gear in object form
   * does not fit here.
   */
  readonly defaultParts: Readonly<Record<string, string | null>>;
  readonly buyCost?: number | null;
  readonly lore?: string;
}

export interface ShipClassDef {
  readonly id: string;
  readonly name: string;
  readonly tier: number;
  readonly description: string;
}

export interface ShipLine {
  readonly id: string;
  readonly name: string;
  readonly races: readonly string[];
  /** How ships of this line are acquired, overriding their own records. */
  readonly acquisitionOverride?: readonly ShipAcquisition[];
}

export interface ShipsTable {
  readonly shipClasses: Readonly<Record<string, ShipClassDef>>;
  readonly shipSlots: readonly string[];
  readonly shipLines: Readonly<Record<string, ShipLine>>;
  readonly ships: Readonly<Record<string, ShipDef>>;
}

/**
 * `Required` removes the optional marks of `ShipStats`, so sums over this type need no default for
 * a missing stat.
 */
export type FullShipStats = Readonly<Required<ShipStats>>;
