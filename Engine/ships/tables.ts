import table from '../../Data/ships.json';
import { own } from '../own';
import type { ShipAcquisition, ShipClassDef, ShipDef, ShipLine } from '../types';

/** The table may hold a scaffold that new records are copied from; it is no ship. */
function authored<T>(records: Readonly<Record<string, T>>): Readonly<Record<string, T>> {
  return Object.fromEntries(
    Object.entries(records).filter(
      ([id, record]) => typeof record === 'object' && !id.startsWith('template_'),
    ),
  );
}

export const SHIP_CLASSES: Readonly<Record<string, ShipClassDef>> = authored(table.shipClasses);
export const SHIP_SLOTS: readonly string[] = table.shipSlots;
export const SHIP_LINES: Readonly<Record<string, ShipLine>> = table.shipLines;
export const SHIP_DEFS: Readonly<Record<string, ShipDef>> = authored(table.ships);

export const SHIP_STAT_KEYS = [
  'hullHp',
  'shieldHp',
  'firepower',
  'fireRate',
  'speed',
  'cargo',
  'sensorRange',
] as const;

/** Ships of no people's line. */
export const GENERIC_LINE = 'generic';

/** The three interior slots take the same parts. */
export const partSlotOf = (slot: string): string => (/^interior\d$/.test(slot) ? 'interior' : slot);

/** The line that a people builds and flies. */
export function lineForRace(raceId: string): string {
  return Object.entries(SHIP_LINES).find(([, line]) => line.races.includes(raceId))?.[0] ?? GENERIC_LINE;
}

/** How a ship is come by: a line may rule it for all its ships. */
export function effectiveAcquisition(ship: ShipDef): ShipAcquisition[] {
  return [...(own(SHIP_LINES, ship.line)?.acquisitionOverride ?? ship.acquisition ?? [])];
}
