import table from '../../Data/ships.json';
import { own } from '../own';
import type { ShipAcquisition, ShipClassDef, ShipDef, ShipLine } from '../types';

/** Excludes the table's template entry. */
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

/** The line of ships that belong to no race. */
export const GENERIC_LINE = 'generic';

/** The three interior slots take the same parts. */
export const partSlotOf = (slot: string): string => (/^interior\d$/.test(slot) ? 'interior' : slot);

/** The ship line of a race. */
export function lineForRace(raceId: string): string {
  return Object.entries(SHIP_LINES).find(([, line]) => line.races.includes(raceId))?.[0] ?? GENERIC_LINE;
}

/** How a ship is acquired; its line may override this. */
export function effectiveAcquisition(ship: ShipDef): ShipAcquisition[] {
  return [...(own(SHIP_LINES, ship.line)?.acquisitionOverride ?? ship.acquisition ?? [])];
}
