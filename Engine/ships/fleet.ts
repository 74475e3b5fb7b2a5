import { DataStore, Loader, Modifiers } from '../datalayer';
import { ItemsData } from '../itemsdata';
import { own } from '../own';
import { takeFromStacks } from '../services/bag';
import { gearItemId } from '../sockets';
import type { FleetEntry, Save, ShipDef, ShipInstance } from '../types';
import { deriveShip } from './derive';
import { GENERIC_LINE, partSlotOf, SHIP_DEFS, SHIP_SLOTS } from './tables';

export type ShipResult<Extras extends object = object> =
  | ({ readonly ok: true; readonly save: Save } & Extras)
  | { readonly ok: false; readonly save: Save; readonly error: string };

interface Crew {
  readonly pilotInstanceId?: string | null;
  readonly navigatorInstanceId?: string | null;
}

const shipKey = (instanceId: string) => `instances/ships/${instanceId}` as const;
let shipsBuilt = 0;

export function loadShip(instanceId: string): ShipInstance | null {
  return Loader.load(shipKey(instanceId), 'shipInstance').data;
}

export function storeShip(ship: ShipInstance): void {
  DataStore.write(shipKey(ship.instanceId), ship);
}

/** A new ship. It is not stored, and its hull is not filled yet. */
export function buildShipInstance(def: ShipDef, instanceId?: string): ShipInstance;
export function buildShipInstance(def: ShipDef | null | undefined, instanceId?: string): ShipInstance | null;
export function buildShipInstance(def: ShipDef | null | undefined, instanceId?: string): ShipInstance | null {
  if (!def) return null;
  return {
    instanceId: instanceId ?? `ship_${def.id}_${Date.now()}_${shipsBuilt++}`,
    defId: def.id,
    _version: 1,
    name: def.name,
    line: def.line ?? GENERIC_LINE,
    shipClass: def.shipClass,
    gear: { ...def.defaultParts },
    pilotInstanceId: null,
    navigatorInstanceId: null,
  };
}

/** The ships at home. */
export function shipRoster(save: Save): readonly FleetEntry[] {
  return save.ships ?? [];
}

export function grantShip(save: Save, shipId: string, crew: Crew = {}): ShipResult<{ instanceId: string }> {
  const def = own(SHIP_DEFS, shipId);
  if (!def) return { ok: false, save, error: `No such ship "${shipId}".` };
  const built = {
    ...buildShipInstance(def),
    pilotInstanceId: crew.pilotInstanceId || null,
    navigatorInstanceId: crew.navigatorInstanceId || null,
  };
  const { hullHp, shieldHp } = deriveShip(built).stats;
  storeShip({ ...built, currentHullHp: hullHp, currentShieldHp: shieldHp, disabled: false });
  const { instanceId } = built;
  return {
    ok: true,
    save: { ...save, ships: [...shipRoster(save), { instanceId, defId: def.id }] },
    instanceId,
  };
}

/** Any member can be assigned, to any number of ships; one who cannot fly adds no bonus. */
export function assignPilot(save: Save, instanceId: string, crewId?: string | null): ShipResult {
  return assignCrew(save, instanceId, { pilotInstanceId: crewId || null });
}

export function assignNavigator(save: Save, instanceId: string, crewId?: string | null): ShipResult {
  return assignCrew(save, instanceId, { navigatorInstanceId: crewId || null });
}

function assignCrew(save: Save, instanceId: string, crew: Crew): ShipResult {
  const ship = loadShip(instanceId);
  if (!ship) return { ok: false, save, error: 'No such ship.' };
  storeShip({ ...ship, ...crew });
  return { ok: true, save };
}

/** Fits a part from the bag, or clears the slot; what was there goes back to the bag. */
export function equipShipPart(
  save: Save,
  instanceId: string,
  slot: string,
  partId?: string | null,
): ShipResult {
  const refuse = (error: string): ShipResult => ({ ok: false, save, error });
  const ship = loadShip(instanceId);
  if (!ship) return refuse('No such ship.');
  if (!SHIP_SLOTS.includes(slot)) return refuse(`No such slot "${slot}".`);

  let now = save;
  if (partId) {
    const part = ItemsData.resolve(partId);
    if (part?.type !== 'ship_part') return refuse('That is not a ship part.');
    if (part.shipClass !== ship.shipClass) {
      return refuse(`That part fits ${part.shipClass}s, not ${ship.shipClass}s.`);
    }
    if (part.shipSlot !== partSlotOf(slot)) return refuse(`That part does not fit the ${slot} slot.`);
    const inventory = takeFromStacks(save.inventory, partId, 1);
    if (!inventory) return refuse('You do not have that part.');
    now = { ...now, inventory };
  }
  const removed = gearItemId(ship.gear?.[slot]);
  if (removed) now = Modifiers.addToInventory(now, removed);

  const refitted = { ...ship, gear: { ...ship.gear, [slot]: partId || null } };
  const { hullHp, shieldHp } = deriveShip(refitted).stats;
  storeShip({
    ...refitted,
    currentHullHp: Math.min(ship.currentHullHp ?? hullHp, hullHp),
    currentShieldHp: Math.min(ship.currentShieldHp ?? shieldHp, shieldHp),
  });
  return { ok: true, save: now };
}
