/*
 * Turns a machine's ratings into the figures the physics runs on. The definition is looked up by
 * id, the driving limits come from its ratings and the tuning table, and mass and size follow from
 * weight alone.
 */
import {
  DEFAULT_HULL,
  HULL_OUTLINES,
  type HullOutline,
  type MachineDef,
  RACER_MACHINES,
} from '../tables/machines';
import { RACER_TUNING } from '../tables/tuning';
import type { MachineLimits } from './car';
import { hullRadius } from './hull';

export interface RacerMachine {
  readonly def: MachineDef;
  readonly limits: MachineLimits;
  /** The limits just after a jump start. */
  readonly boggedLimits: MachineLimits;
  readonly mass: number;
  readonly noseLen: number;
  readonly halfWid: number;
  readonly hull: HullOutline;
  /** The radius of a circle around the whole hull. */
  readonly reach: number;
  /** Where the hull ends behind its centre, in nose lengths (negative). */
  readonly tailF: number;
}

/**
 * An unknown or missing id falls back to the first machine in the table.
 */
export function machineDef(id: string | undefined): MachineDef {
  return RACER_MACHINES.find((def) => def.id === id) ?? RACER_MACHINES[0];
}

/**
 * A rating of 1 gives the At1 value and each point above adds one step. Braking differs: it scales
 * with the whole acceleration rating on top of a floor.
 */
function limitsOf({ speed, accel, weight }: MachineDef['stats']): MachineLimits {
  const { machine, brake, coast, latAccel, yawRateMax, contact } = RACER_TUNING;
  const grip = latAccel * (machine.gripAt1 + (weight - 1) * machine.gripStep);
  return {
    maxSpeed: machine.speedAt1 + (speed - 1) * machine.speedStep,
    accel: machine.accelAt1 + (accel - 1) * machine.accelStep,
    brake: brake * (machine.brakeFloor + accel * machine.brakeGain),
    coast,
    latAccel: grip,
    yawRateMax,
    knockDecay: grip * contact.knockDecay,
  };
}

/** Weight buys mass and size and costs grip; acceleration buys braking too. */
export function deriveMachine(id: string | undefined): RacerMachine {
  const { machine, launch } = RACER_TUNING;
  const def = machineDef(id);
  const limits = limitsOf(def.stats);
  const extraWeight = def.stats.weight - 1;
  const noseLen = machine.noseAt1 + extraWeight * machine.noseStep;
  const halfWid = machine.widAt1 + extraWeight * machine.widStep;
  // Outline points are in nose lengths along and half widths across, so the outline's radius times
  // the larger of the two encloses the whole hull.
  const hull = HULL_OUTLINES[def.id] ?? DEFAULT_HULL;
  return {
    def,
    limits,
    boggedLimits: { ...limits, accel: limits.accel * launch.bog },
    mass: machine.massAt1 + extraWeight * machine.massStep,
    noseLen,
    halfWid,
    hull,
    reach: hullRadius(hull) * Math.max(noseLen, halfWid),
    tailF: Math.min(...hull.map(({ x }) => x)),
  };
}
