import { Rng } from '../rng';
import { deriveShip, loadShip, shipPower, storeShip } from '../ships';
import type { BattlefieldState, Save, ShipInstance } from '../types';
import { logField, restationed, tileAt, withTile } from './field';
import { rollNode } from './production';
import { listItems, withStock } from './stockpile';

const LEAST_HULL = 0.1;

/** The ships on a tile, crippled or not, in deployment order. */
export function shipsOnTile({ shipUnits }: BattlefieldState, key: string): string[] {
  return Object.keys(shipUnits).filter((id) => shipUnits[id]?.tileKey === key);
}

export const shipName = (instanceId: string): string => loadShip(instanceId)?.name ?? instanceId;

export function ableShip(instanceId: string): ShipInstance | null {
  const ship = loadShip(instanceId);
  return ship && !ship.disabled ? ship : null;
}

export const isAbleShip = (instanceId: string): boolean => ableShip(instanceId) !== null;

/** The ship's maximum hull, derived from its parts, and its current hull. */
export function hullOf(ship: ShipInstance): { readonly hull: number; readonly maxHull: number } {
  const maxHull = deriveShip(ship).stats.hullHp || 1;
  return { maxHull, hull: ship.currentHullHp ?? maxHull };
}

export function stationedShipPower(instanceId: string): number {
  const ship = ableShip(instanceId);
  if (!ship) return 0;
  const { hull, maxHull } = hullOf(ship);
  return shipPower(deriveShip(ship).stats) * Math.min(1, Math.max(LEAST_HULL, hull / maxHull));
}

export function tileShipPower(state: BattlefieldState, key: string): number {
  return shipsOnTile(state, key).reduce((sum, id) => sum + stationedShipPower(id), 0);
}

export function moveShips(
  state: BattlefieldState,
  ids: readonly string[],
  tileKey: string,
): BattlefieldState {
  return { ...state, shipUnits: restationed(state.shipUnits, ids, tileKey) };
}

export function withoutShip(state: BattlefieldState, instanceId: string): BattlefieldState {
  const { [instanceId]: _gone, ...shipUnits } = state.shipUnits;
  return { ...state, shipUnits };
}

/** Out of the fight until they are repaired; their shields stay as they are. */
export function crippleShips(ids: readonly string[]): void {
  for (const id of ids) {
    const ship = ableShip(id);
    if (ship) storeShip({ ...ship, disabled: true, currentHullHp: 0 });
  }
}

/**
 * Applies the winner's casualties: some ships are crippled, the rest damaged. Returns the number crippled.
 */
export function damageShips(ids: readonly string[], fraction: number): number {
  let crippled = 0;
  for (const id of ids) {
    const ship = ableShip(id);
    if (!ship) continue;
    if (Rng.random() < fraction) {
      crippleShips([id]);
      crippled++;
      continue;
    }
    const { hull, maxHull } = hullOf(ship);
    const damage = Math.floor(maxHull * fraction * Rng.random());
    storeShip({ ...ship, currentHullHp: Math.max(1, hull - damage) });
  }
  return crippled;
}

/** Moving onto an asteroid breaks it and adds its yield to the stockpile. */
export function breakAsteroid(save: Save, state: BattlefieldState, key: string): BattlefieldState {
  const nodeId = tileAt(state, key)?.asteroidNodeId;
  if (!nodeId) return state;
  const cleared = withTile(state, key, { asteroidNodeId: null });
  const gains = rollNode(nodeId);
  if (!gains) return cleared;
  const news = `⛏ Broke the asteroid at ${key}: ${listItems(gains) || 'nothing of value'}.`;
  return logField(withStock(cleared, gains), save, news);
}
