/*
 * Turns the units and ships registered in a battlefield's state into flat records for display. The
 * state holds only ids and tile keys, so each record is loaded by its id and joined with its
 * position and computed power. Units and ships in the reserve are included, with a null tile key;
 * callers filter by that key.
 */
import { deriveShip, loadShip } from '../ships';
import type { BattlefieldState, CompanionInstance, SkillMap } from '../types';
import { stationedShipPower } from './space';
import { instancePower, loadCompanion } from './units';

interface Placed {
  readonly instanceId: string;
  /** Null in the reserve. */
  readonly tileKey: string | null;
}

/** A record that does not load is shown by its id alone. */
type Missing = Placed & { readonly missing: true };

export type GarrisonUnitView =
  | Missing
  | (Placed &
      Pick<
        CompanionInstance,
        'name' | 'classId' | 'raceId' | 'level' | 'currentHp' | 'maxHp' | 'deathState'
      > & {
        readonly generic: boolean;
        readonly power: number;
        readonly skills: SkillMap;
        /**
         * Lets a check of missing tell the two shapes apart, although a loaded unit never carries
         * the field.
         */
        readonly missing?: undefined;
      });

export type ShipUnitView =
  | Missing
  | (Placed & {
      readonly name: string;
      readonly line: string;
      readonly shipClass: string;
      readonly disabled: boolean;
      /**
       * Undefined when the ship has no recorded value; it is passed on as it is, not replaced by
       * the maximum.
       */
      readonly currentHullHp: number | undefined;
      readonly maxHullHp: number;
      readonly currentShieldHp: number | undefined;
      readonly maxShieldHp: number;
      readonly power: number;
      readonly missing?: undefined;
    });

export function garrisonViews({ units }: BattlefieldState): GarrisonUnitView[] {
  return Object.entries(units).map(([instanceId, { tileKey }]) => {
    const unit = loadCompanion(instanceId);
    // The entry stays in the list, so a unit whose record is gone can still be seen on its tile.
    if (!unit) return { instanceId, tileKey, missing: true };
    const { name, classId, raceId, level, currentHp, maxHp, deathState, generic = false, skills = {} } = unit;
    // A unit that is not alive has power 0.
    const power = Math.round(instancePower(unit));
    return {
      instanceId,
      tileKey,
      name,
      classId,
      raceId,
      level,
      currentHp,
      maxHp,
      deathState,
      generic,
      power,
      skills,
    };
  });
}

export function shipViews({ shipUnits }: BattlefieldState): ShipUnitView[] {
  return Object.entries(shipUnits).map(([instanceId, { tileKey }]) => {
    const ship = loadShip(instanceId);
    if (!ship) return { instanceId, tileKey, missing: true };
    // The maximum hull and shield come from the derived stats, the current values from the ship's
    // record.
    const { line, shipClass, stats } = deriveShip(ship);
    return {
      instanceId,
      tileKey,
      name: ship.name ?? instanceId,
      line,
      shipClass,
      disabled: ship.disabled ?? false,
      currentHullHp: ship.currentHullHp,
      maxHullHp: stats.hullHp,
      currentShieldHp: ship.currentShieldHp,
      maxShieldHp: stats.shieldHp,
      power: Math.round(stationedShipPower(instanceId)),
    };
  });
}
