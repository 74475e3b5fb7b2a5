import { own } from '../own';
import { deriveShip, loadShip, shipRoster, storeShip } from '../ships';
import type { Save } from '../types';
import {
  checkCleared,
  type Field,
  type FieldCommandResult,
  logField,
  onField,
  refusal,
  revealField,
  tileAt,
  withField,
  withTile,
} from './field';
import { allTileKeys, neighborsOf } from './grid';
import { breakAsteroid, isAbleShip, moveShips, shipName, shipsOnTile, withoutShip } from './space';
import { _isSpace, buildingById, shipsPerTile } from './tables';

export const NOT_SPACE = 'That battlefield is not a space field.';
const NOT_HERE = 'That ship is not on this field.';
const ENEMY_TILE = 'That tile is held by the enemy — attack it instead.';
const TOO_FAR = 'Ships can only move to an adjacent tile.';

/** Deploys a ship to the first tile with a free slot, or to the reserve. */
export function deployShip(save: Save, bfId: string, instanceId: string): FieldCommandResult {
  return onField(save, bfId, ({ def, state }) => {
    if (!_isSpace(def)) return refusal(NOT_SPACE);
    const entry = shipRoster(save).find((ship) => ship.instanceId === instanceId);
    if (!entry) return refusal('That ship is not in your fleet.');
    if (loadShip(instanceId)?.disabled)
      return refusal('A disabled ship must be repaired before it can deploy.');

    const hasPlace = (key: string) =>
      tileAt(state, key)?.control === 'player' && shipsOnTile(state, key).length < shipsPerTile(def);
    const tileKey = [...def.startingTiles.slice(0, 1), ...allTileKeys(def)].find(hasPlace) ?? null;
    const shipUnits = { ...state.shipUnits, [instanceId]: { defId: entry.defId, tileKey } };
    const news = `${shipName(instanceId)} deployed to ${def.name} (${tileKey ?? 'reserve'}).`;
    const ships = shipRoster(save).filter((ship) => ship !== entry);
    return { save: withField({ ...save, ships }, bfId, logField({ ...state, shipUnits }, save, news)) };
  });
}

export function recallShip(save: Save, bfId: string, instanceId: string): FieldCommandResult {
  return onField(save, bfId, ({ def, state }) => {
    const entry = own(state.shipUnits, instanceId);
    if (!entry) return refusal(NOT_HERE);
    const news = `${shipName(instanceId)} recalled from ${def.name} to the fleet.`;
    const ships = [...shipRoster(save), { instanceId, defId: entry.defId }];
    return {
      save: withField({ ...save, ships }, bfId, logField(withoutShip(state, instanceId), save, news)),
    };
  });
}

/** Moves one ship, which may claim a neutral tile beside it. */
export function stationShip(
  save: Save,
  bfId: string,
  instanceId: string,
  tileKey: string,
): FieldCommandResult {
  return onField(save, bfId, ({ def, state }) => {
    const entry = own(state.shipUnits, instanceId);
    if (!entry) return refusal(NOT_HERE);
    const tile = tileAt(state, tileKey);
    if (!tile) return refusal('No such tile.');
    if (tile.control === 'enemy') return refusal(ENEMY_TILE);
    if (entry.tileKey !== tileKey && shipsOnTile(state, tileKey).length >= shipsPerTile(def)) {
      return refusal('One ship per tile in the void.');
    }
    const claims = tile.control === 'neutral';
    if (claims && !(entry.tileKey && neighborsOf(entry.tileKey, def).includes(tileKey)))
      return refusal(TOO_FAR);
    const moved = moveInto(save, { def, state }, [instanceId], tileKey);
    if (!claims) return { save: withField(save, bfId, moved) };
    const claimed = logField(moved, save, `${shipName(instanceId)} claimed ${tileKey}.`);
    return { save: withField(save, bfId, checkCleared(save, claimed, def)) };
  });
}

/** Moves a tile's ships to an adjacent tile, up to its capacity. */
export function stationAllShips(
  save: Save,
  bfId: string,
  fromKey: string,
  toKey: string,
): FieldCommandResult<{ readonly moved: number; readonly left: number }> {
  return onField(save, bfId, ({ def, state }) => {
    if (!_isSpace(def)) return refusal(NOT_SPACE);
    if (tileAt(state, fromKey)?.control !== 'player') {
      return refusal('You can only move ships off a tile you control.');
    }
    if (!neighborsOf(fromKey, def).includes(toKey)) return refusal(TOO_FAR);
    const tile = tileAt(state, toKey);
    if (!tile) return refusal('No such tile.');
    if (tile.control === 'enemy') return refusal(ENEMY_TILE);
    const standing = shipsOnTile(state, fromKey);
    if (standing.length === 0) return refusal('No ships stationed there to move.');
    const places = shipsPerTile(def) - shipsOnTile(state, toKey).length;
    if (places <= 0) return refusal('One ship per tile in the void — that tile is full.');

    const moving = standing.slice(0, places);
    const moved = moving.length;
    const left = standing.length - moved;
    const arrived = moveInto(save, { def, state }, moving, toKey);
    const now = tile.control === 'neutral' ? checkCleared(save, arrived, def) : arrived;
    const stayed = left > 0 ? ` (${left} left behind — full)` : '';
    const news = `${moved} ${moved === 1 ? 'ship' : 'ships'} advanced ${fromKey} → ${toKey}${stayed}.`;
    return { save: withField(save, bfId, logField(now, save, news)), moved, left };
  });
}

/** Moves ships onto a non-enemy tile, claiming it if it is neutral. */
function moveInto(save: Save, { def, state }: Field, ids: readonly string[], key: string): Field['state'] {
  const claims = tileAt(state, key)?.control === 'neutral';
  const moved = moveShips(claims ? withTile(state, key, { control: 'player' }) : state, ids, key);
  const mined = breakAsteroid(save, moved, key);
  return claims ? revealField(mined, def) : mined;
}

/**
 * Free if the battlefield has a hangar. The ship may be on any tile, or disabled in the fleet, from where it
 * could not deploy.
 */
export function repairShip(save: Save, bfId: string, instanceId: string): FieldCommandResult {
  return onField(save, bfId, ({ def, state }) => {
    if (!_isSpace(def)) return refusal(NOT_SPACE);
    const inFleet = shipRoster(save).some((ship) => ship.instanceId === instanceId);
    const isStranded = inFleet && loadShip(instanceId)?.disabled;
    if (!own(state.shipUnits, instanceId) && !isStranded) return refusal(NOT_HERE);
    const repairs = Object.values(state.tiles).some(
      ({ control, buildingId }) => control === 'player' && buildingById(buildingId)?.repairsShips,
    );
    if (!repairs) return refusal('Build a Hangar Ring to repair ships here.');
    const ship = loadShip(instanceId);
    if (!ship) return refusal('That ship could not be found.');
    const { hullHp, shieldHp } = deriveShip(ship).stats;
    const { currentHullHp = hullHp, currentShieldHp = shieldHp } = ship;
    if (isAbleShip(instanceId) && currentHullHp >= hullHp && currentShieldHp >= shieldHp) {
      return refusal('That ship is already at full strength.');
    }
    storeShip({ ...ship, disabled: false, currentHullHp: hullHp, currentShieldHp: shieldHp });
    const news = `\u{1F6E0}\uFE0F ${shipName(instanceId)} was patched back to full strength in the hangar.`;
    return { save: withField(save, bfId, logField(state, save, news)) };
  });
}
