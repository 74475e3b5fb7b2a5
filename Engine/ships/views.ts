import { own } from '../own';
import type { FleetEntry, Save, ShipInstance, ShipStats } from '../types';
import { type DerivedShip, deriveShip, partIn } from './derive';
import { loadShip, shipRoster } from './fleet';
import { partSlotOf, SHIP_CLASSES, SHIP_SLOTS } from './tables';

export interface ShipSlotView {
  readonly slot: string;
  readonly partSlot: string;
  readonly part: { readonly id: string; readonly name: string; readonly shipStats: ShipStats } | null;
}

export interface ShipView extends DerivedShip {
  readonly instanceId: string;
  readonly name: string;
  readonly className: string;
  readonly slots: readonly ShipSlotView[];
}

export type FleetRow =
  | (ShipView & {
      readonly defId: string;
      readonly currentHullHp: number | undefined;
      readonly currentShieldHp: number | undefined;
      readonly disabled: boolean;
      readonly missing?: undefined;
    })
  | (FleetEntry & { readonly missing: true });

export function getShipView(ship: ShipInstance): ShipView {
  const derived = deriveShip(ship);
  return {
    instanceId: ship.instanceId,
    name: ship.name ?? ship.defId,
    ...derived,
    className: own(SHIP_CLASSES, derived.shipClass)?.name ?? derived.shipClass,
    power: Math.round(derived.power),
    slots: SHIP_SLOTS.map((slot) => {
      const part = partIn(ship, slot);
      return {
        slot,
        partSlot: partSlotOf(slot),
        part: part && { id: part.id, name: part.name, shipStats: part.shipStats ?? {} },
      };
    }),
  };
}

export function listShips(save: Save): FleetRow[] {
  return shipRoster(save).map(({ instanceId, defId }) => {
    const ship = loadShip(instanceId);
    if (!ship) return { instanceId, defId, missing: true };
    const { currentHullHp, currentShieldHp, disabled = false } = ship;
    return { ...getShipView(ship), defId, currentHullHp, currentShieldHp, disabled };
  });
}
