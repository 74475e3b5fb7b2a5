/*
 * Reduces units and ships, whose records use different field names, to one shape, so that health
 * and sorting need a single set of rules. The kind of field decides which of the two lists is
 * read.
 */
import type { ActiveFieldView } from '../../../Engine/host/api';
import { titleCaseId } from '../../kit/words';
import type { StationedShip, Unit } from './view';
import { capitalize, percentOf } from './words';

/** A unit or a ship, as the status bar counts it and the muster list shows it. */
export interface ForceMember {
  readonly id: string;
  readonly name: string;
  readonly meta: string;
  /** Null in the reserve. */
  readonly tileKey: string | null;
  readonly hp: number;
  readonly maxHp: number;
  readonly down: boolean;
}

export const levelAndClass = ({ level = 0, classId }: Unit): string => `Lv ${level} ${titleCaseId(classId)}`;

export function forceMembers(
  space: boolean,
  { units, shipUnits }: Pick<ActiveFieldView, 'units' | 'shipUnits'>,
): ForceMember[] {
  return space ? shipUnits.map(shipMember) : units.map(unitMember);
}

function unitMember(unit: Unit): ForceMember {
  const { instanceId: id, name = id, tileKey = null, deathState = 'alive' } = unit;
  // A missing current health counts as full, while a recorded 0 stays 0, since defaults replace
  // only undefined.
  const { maxHp = 0, currentHp: hp = maxHp } = unit;
  return { id, name, meta: levelAndClass(unit), tileKey, hp, maxHp, down: deathState !== 'alive' };
}

function shipMember(ship: StationedShip): ForceMember {
  const { instanceId: id, name = id, tileKey = null, shipClass, disabled = false } = ship;
  const { maxHullHp: maxHp = 0, currentHullHp: hp = maxHp } = ship;
  return { id, name, meta: capitalize(shipClass), tileKey, hp, maxHp, down: disabled };
}

export const healthPercent = ({ hp, maxHp }: ForceMember): number => percentOf(hp, maxHp, 100);

/** Those who need attention come first: the fallen, then the most hurt. */
export function musterOrder(a: ForceMember, b: ForceMember): number {
  // Each `||` moves on only when the difference before it is 0. A fallen member precedes a
  // standing one at 5 percent, whatever its own health. Ties compare hex keys as text, so "10,0"
  // comes before "2,0", and the reserve follows the numbered hexes.
  return (
    Number(b.down) - Number(a.down) ||
    healthPercent(a) - healthPercent(b) ||
    (a.tileKey ?? 'reserve').localeCompare(b.tileKey ?? 'reserve')
  );
}
