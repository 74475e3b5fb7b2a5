/*
 * Loads the battlefield, building and creature tables and answers lookups and per-field settings
 * from them. Optional settings get their default here, so that callers agree on one value.
 */
import battlefieldsTable from '../../Data/battlefields.json';
import buildingsTable from '../../Data/buildings.json';
import mobsTable from '../../Data/mobs.json';
import { own } from '../own';
import type { BattlefieldDef, BuildingDef, MobTemplate } from '../types';

/** The tables also contain headings and template entries. */
function authored<T extends object>(
  records: Readonly<Record<string, T | string>>,
): Readonly<Record<string, T>> {
  return Object.fromEntries(
    Object.entries(records).filter(
      (entry): entry is [string, T] => typeof entry[1] === 'object' && !entry[0].startsWith('template_'),
    ),
  );
}

/**
 * Tests register their own battlefields by adding to this object, so lookups must read it at call
 * time.
 */
export const BATTLEFIELD_DEFS = authored<BattlefieldDef>(battlefieldsTable.battlefields);
export const BUILDING_DEFS = authored<BuildingDef>(buildingsTable.buildings);

/**
 * Reads the table as it is, without the filtering that battlefields and buildings get.
 */
export const mobById = (mobId: string): MobTemplate | undefined => own(mobsTable.mobs, mobId);
export const buildingById = (buildingId: string | null): BuildingDef | undefined =>
  own(BUILDING_DEFS, buildingId);

/** Losing its tile ends the expedition. */
export const COMMAND_POST = 'command_post';

const DEFAULT_TILE_POP_MAX = 10;
const DEFAULT_WAVE_INTERVAL = 300;
const DEFAULT_RECRUIT_LEVEL = 10;

/**
 * A definition without a domain counts as ground.
 */
export const _isSpace = (def: BattlefieldDef): boolean => def.domain === 'space';
export const tilePopMax = (def: BattlefieldDef): number => def.tilePopMax ?? DEFAULT_TILE_POP_MAX;
export const shipsPerTile = (def: BattlefieldDef): number => def.shipsPerTile ?? 1;
/**
 * An interval of 0 also falls back to 300, unlike the other settings, where only a missing value
 * does.
 */
export const waveInterval = (def: BattlefieldDef): number =>
  def.waveConfig?.intervalTicks || DEFAULT_WAVE_INTERVAL;
export const recruitLevelOf = (def: BattlefieldDef): number => def.recruitLevel ?? DEFAULT_RECRUIT_LEVEL;
