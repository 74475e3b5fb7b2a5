/*
 * Sets battlefields up for a save and describes them for listing. On arrival, ensureState lays out
 * each tile from authored data or random rolls, musters the starting garrison if there has not
 * been one, reveals tiles, logs the arrival and returns a new save with the field stored in it.
 * Saves are not changed in place, so callers must keep the returned one. Seeding is separate: it
 * writes the zone and recruit templates to a record store.
 */
import type { RecordStore } from '../datalayer';
import { pickByShare } from '../draws';
import { MAX_LEVEL } from '../leveltables';
import { own } from '../own';
import { Rng } from '../rng';
import type {
  BattlefieldDef,
  BattlefieldState,
  BattlefieldTile,
  CountOrRange,
  EnemyPop,
  FillRule,
  PrebuiltTile,
  Save,
} from '../types';
import { logField, lookupField, revealField, withField } from './field';
import { allTileKeys } from './grid';
import { recruitGeneric, seedGenericTemplates } from './recruits';
import { _isSpace, BATTLEFIELD_DEFS, buildingById, recruitLevelOf, waveInterval } from './tables';

/**
 * Tiles that need nothing else share this very object, so it must be copied with a spread and
 * never changed in place.
 */
const emptyTile: BattlefieldTile = {
  control: 'neutral',
  buildingId: null,
  buildingHp: null,
  underConstruction: null,
  enemyPop: null,
  fortBonus: 0,
  asteroidNodeId: null,
};

/**
 * Joins the fixed definition of a battlefield with the little that a list needs from the save's
 * state.
 */
export interface BattlefieldSummary
  extends Pick<
    BattlefieldDef,
    | 'id'
    | 'zoneId'
    | 'name'
    | 'battlefieldType'
    | 'regionId'
    | 'minPartyLevel'
    | 'levelBand'
    | 'gridCols'
    | 'gridRows'
    | 'tilePopMax'
    | 'winnable'
  > {
  readonly domain: 'ground' | 'space';
  readonly manualCombat: boolean;
  readonly lore: string;
  /**
   * True once the save holds a state for the battlefield. Before that, cleared is false and
   * unitCount is 0.
   */
  readonly initialized: boolean;
  readonly cleared: boolean;
  readonly unitCount: number;
}

/** Stores a zone for every battlefield and a template for every recruitable class. */
export function seedBattlefieldTemplates(store: RecordStore): void {
  for (const def of Object.values(BATTLEFIELD_DEFS)) {
    // The defaults cover definitions that leave these fields out: the minimum level becomes 1, and
    // without a level band the maximum is MAX_LEVEL.
    const { zoneId, regionId, name, minPartyLevel = 1, levelBand, tags = [], lore = '' } = def;
    store.write(`templates/zones/${zoneId}`, {
      id: zoneId,
      regionId,
      name,
      zoneType: 'battlefield',
      _version: 1,
      minPartyLevel,
      maxPartyLevel: levelBand?.max ?? MAX_LEVEL,
      ambientBuffs: [],
      shopInventory: [],
      sellMultiplier: 0.25,
      tags,
      lore,
      forcedOnly: false,
      forcedEncounterQueue: [],
    });
  }
  seedGenericTemplates(store);
}

/**
 * Returns null for a zone that is no battlefield. If several definitions shared a zone, the first
 * in table order would win.
 */
export function battlefieldIdForZone(zoneId: string | null | undefined): string | null {
  return Object.values(BATTLEFIELD_DEFS).find((def) => def.zoneId === zoneId)?.id ?? null;
}

export function listBattlefields(save: Save): BattlefieldSummary[] {
  return Object.values(BATTLEFIELD_DEFS).map((def) => {
    const { id, zoneId, name, battlefieldType, regionId, minPartyLevel, levelBand } = def;
    const { gridCols, gridRows, winnable } = def;
    // Undefined until the first arrival. Listing only reads the state, so it does not set a
    // battlefield up.
    const state = lookupField(save, id)?.state;
    return {
      id,
      zoneId,
      name,
      battlefieldType,
      domain: _isSpace(def) ? 'space' : 'ground',
      regionId,
      minPartyLevel,
      levelBand,
      gridCols,
      gridRows,
      tilePopMax: def.tilePopMax,
      winnable,
      manualCombat: def.manualCombat !== false,
      lore: def.lore ?? '',
      initialized: state !== undefined,
      cleared: state?.cleared ?? false,
      unitCount: Object.keys(state?.units ?? {}).length,
    };
  });
}

/** Sets the battlefield up on first arrival, and again after a rout (then without a starting garrison). */
export function ensureState(save: Save, bfId: string): Save {
  const def = own(BATTLEFIELD_DEFS, bfId);
  // An unknown id or a field that is already set up returns the same save object, so calling this
  // on each arrival is harmless and rolls nothing anew.
  if (!def || lookupField(save, bfId)) return save;
  const now = save.worldTick ?? 0;
  // Both clocks start from the current tick. If they started from 0, a late arrival would look as
  // if production and waves were long overdue.
  const laidOut: BattlefieldState = {
    initialized: true,
    cleared: false,
    tiles: Object.fromEntries(allTileKeys(def).map((key) => [key, layOut(def, key)])),
    units: {},
    shipUnits: {},
    stockpile: {},
    buildQueue: [],
    queueSeq: 0,
    discovered: [],
    waveCount: 0,
    lastProductionTick: now,
    nextWaveTick: now + waveInterval(def),
    log: [],
  };
  // The record of mustering lies outside the battlefield's own state, so it survives when that
  // state is removed. Without it, each return after a rout would bring free recruits.
  const manned = own(save.battlefieldsMustered ?? {}, bfId) ? laidOut : muster(laidOut, def);
  const state = logField(revealField(manned, def), save, `The expedition arrives at ${def.name}.`);
  const battlefieldsMustered = { ...save.battlefieldsMustered, [bfId]: true as const };
  return withField({ ...save, battlefieldsMustered }, bfId, state);
}

/**
 * Authored tiles win over the rules and cost no random draws. For the others the fill is rolled
 * before the asteroid, an order that scripted draws in the tests depend on.
 */
function layOut(def: BattlefieldDef, key: string): BattlefieldTile {
  const authored = own(def.prebuiltTiles, key);
  if (authored) return prebuilt(authored);
  const tile = def.fillRule ? filled(def.fillRule) : emptyTile;
  const { chance = 0, nodes = [] } = def.asteroidRule ?? {};
  // Without an asteroid rule no number is drawn. A chance of 0 never passes, since a draw is at
  // least 0.
  if (!def.asteroidRule || Rng.random() >= chance) return tile;
  const weightOf = ({ weight = 1 }: (typeof nodes)[number]) => weight;
  // A missing weight counts as 1. Weights 1 and 3 give a total of 4, so a draw of 0.5 becomes 2,
  // past the first node's share and inside the second's.
  const total = nodes.reduce((sum, node) => sum + weightOf(node), 0) || 1;
  const node = pickByShare(nodes, weightOf, Rng.random() * total);
  return { ...tile, asteroidNodeId: node?.nodeId ?? null };
}

function prebuilt(authored: PrebuiltTile): BattlefieldTile {
  const { control = 'neutral', buildingId = null, pop = null, asteroidNodeId = null } = authored;
  const building = buildingById(buildingId);
  // The population is copied so that a tile does not share it with the definition. An authored
  // fortBonus, even 0, takes precedence over the building's defense bonus.
  return {
    ...emptyTile,
    control,
    buildingId,
    buildingHp: building?.hp ?? null,
    enemyPop: pop && { ...pop },
    asteroidNodeId,
    fortBonus: authored.fortBonus ?? building?.defenseBonus ?? 0,
  };
}

/**
 * Creatures that rolled 0 are dropped, and a tile left with none becomes neutral whatever control
 * the rule names. Its fort bonus is still rolled, so an empty tile can have one.
 */
function filled({ control = 'enemy', pop = {}, fortBonus }: FillRule): BattlefieldTile {
  const rolled: EnemyPop = Object.fromEntries(
    Object.entries(pop)
      .map(([mobId, count]) => [mobId, rollRange(count)] as const)
      .filter(([, count]) => count > 0),
  );
  const held = Object.keys(rolled).length > 0;
  return {
    ...emptyTile,
    control: held ? control : 'neutral',
    enemyPop: held ? rolled : null,
    fortBonus: rollRange(fortBonus),
  };
}

/** A plain number costs no draw. Integer bounds give an integer, other bounds any value between them. */
export function rollRange(value: CountOrRange | undefined): number {
  if (typeof value !== 'object') return value ?? 0;
  // With bounds [0, 2] a draw of 0.9 gives floor(0.9 * 3) = 2; the added 1 is what makes the upper
  // bound reachable. With [0, 0.5] a draw of 0.4 gives 0.2.
  const [min, max] = value;
  const whole = Number.isInteger(min) && Number.isInteger(max);
  return min + (whole ? Math.floor(Rng.random() * (max - min + 1)) : Rng.random() * (max - min));
}

/**
 * Places the whole starting garrison on the first starting tile. The state keeps just a template
 * id and a tile for each unit, under the recruit's instance id.
 */
function muster(state: BattlefieldState, def: BattlefieldDef): BattlefieldState {
  const tileKey = def.startingTiles[0];
  const recruits = (def.startingGenerics ?? []).flatMap(({ classId, raceId, count = 1 }) =>
    Array.from({ length: count }, () => recruitGeneric(classId, raceId, recruitLevelOf(def))),
  );
  // With no starting tile there is nowhere to put the units, so the state is returned as it came.
  if (tileKey === undefined) return state;
  // A recruit that could not be made is left out here, so the garrison may be smaller than the
  // definition asks for.
  const entries = recruits.flatMap((recruit) =>
    recruit ? [[recruit.instanceId, { templateId: recruit.templateId, tileKey }]] : [],
  );
  return { ...state, units: Object.fromEntries(entries) };
}
