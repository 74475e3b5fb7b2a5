import { ItemsData } from '../itemsdata';
import { loadMember } from '../services/members';
import { getSkillLevel } from '../skills';
import { gearItemId } from '../sockets';
import type { FullShipStats, ItemTemplate, ShipInstance, ShipStats } from '../types';
import { GENERIC_LINE, partSlotOf, SHIP_SLOTS, SHIP_STAT_KEYS } from './tables';

const PILOT_BONUS_PER_LEVEL = 0.005;
const SENSOR_RANGE_PER_LEVEL = 1;

export interface DerivedShip {
  readonly stats: FullShipStats;
  readonly power: number;
  /** What the crew adds to skill tests in flight. */
  readonly eventBonus: number;
  readonly line: string;
  readonly shipClass: string;
  readonly pilotInstanceId: string | null;
  readonly navigatorInstanceId: string | null;
  readonly pilotLevel: number;
  readonly navigatorLevel: number;
}

/** The part in a slot, whether or not it fits there. */
export function partIn(ship: ShipInstance, slot: string): ItemTemplate | null {
  const part = ItemsData.resolve(gearItemId(ship.gear?.[slot]));
  return part?.type === 'ship_part' ? part : null;
}

/** A ship's stats, derived from its parts and crew. */
export function deriveShip(ship: ShipInstance): DerivedShip {
  const stats = { hullHp: 0, shieldHp: 0, firepower: 0, fireRate: 0, speed: 0, cargo: 0, sensorRange: 0 };
  for (const slot of SHIP_SLOTS) {
    const part = partIn(ship, slot);
    if (part?.shipClass !== ship.shipClass || part?.shipSlot !== partSlotOf(slot)) continue;
    for (const key of SHIP_STAT_KEYS) stats[key] += part.shipStats?.[key] ?? 0;
  }

  const { pilotInstanceId = null, navigatorInstanceId = null } = ship;
  const pilotLevel = crewLevel(pilotInstanceId, 'piloting');
  const navigatorLevel = crewLevel(navigatorInstanceId, 'navigation');
  stats.speed *= 1 + PILOT_BONUS_PER_LEVEL * pilotLevel;
  stats.fireRate *= 1 + PILOT_BONUS_PER_LEVEL * pilotLevel;
  stats.sensorRange += SENSOR_RANGE_PER_LEVEL * navigatorLevel;
  return {
    stats,
    power: shipPower(stats),
    eventBonus: pilotLevel + navigatorLevel,
    line: ship.line ?? GENERIC_LINE,
    shipClass: ship.shipClass ?? '',
    pilotInstanceId,
    navigatorInstanceId,
    pilotLevel,
    navigatorLevel,
  };
}

/** A downed member does not count as crew. */
function crewLevel(instanceId: string | null, skillId: string): number {
  const member = instanceId ? loadMember(instanceId) : null;
  return member?.deathState === 'alive' ? getSkillLevel(member, skillId) : 0;
}

export function shipPower(stats: ShipStats): number {
  const { firepower = 0, fireRate = 0, hullHp = 0, shieldHp = 0, speed = 0 } = stats;
  const offence = Math.max(1, firepower * Math.max(0.1, fireRate));
  const toughness = Math.max(1, hullHp + shieldHp) * (1 + speed / 400);
  return Math.sqrt(offence * toughness);
}
