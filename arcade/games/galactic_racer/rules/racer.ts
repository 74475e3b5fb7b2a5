import type { RivalDef } from '../tables/machines';
import { RACER_TUNING } from '../tables/tuning';
import { newCarState } from './car';
import { besideNode, NO_HINT, type RacerCircuit, type TrackLocation } from './circuit';
import { newPlacedHull } from './hull';
import { deriveMachine, type RacerMachine } from './machine';

export interface DriftState {
  on: boolean;
  /** From 0 to 1. */
  charge: number;
  /** Seconds left of the payout effect. */
  payT: number;
  /** The speed that the last payout gave. */
  payAmt: number;
}

export function newDriftState(): DriftState {
  return { on: false, charge: 0, payT: 0, payAmt: 0 };
}

/** What the player and a rival have in common. A field ending in T or Cd is a timer, in seconds left. */
export class Racer {
  machine: RacerMachine;
  readonly car = newCarState();
  readonly placedHull = newPlacedHull();
  readonly at: TrackLocation;
  /** The distance raced: continuous over laps, negative behind the start line. */
  progress = 0;
  /** Fuel for boosts and health in one. */
  power: number = RACER_TUNING.power.max;
  boostT = 0;
  airT = 0;
  landCd = 0;
  /** The slipstream, from 0 to 1. */
  slip = 0;
  drift = newDriftState();

  constructor(machineId: string | undefined, circuit: RacerCircuit) {
    this.machine = deriveMachine(machineId);
    this.at = circuit.startLocation();
  }

  get hint(): number {
    return this.at.i;
  }

  get topSpeed(): number {
    return this.machine.limits.maxSpeed;
  }

  get speed(): number {
    return this.car.speed;
  }

  get speedF(): number {
    return this.car.speed / this.topSpeed;
  }

  get lat(): number {
    return this.at.lat;
  }

  get boosting(): boolean {
    return this.boostT > 0;
  }

  get airborne(): boolean {
    return this.airT > 0;
  }

  get drifting(): boolean {
    return this.drift.on;
  }

  relocate(circuit: RacerCircuit, hint = this.hint): void {
    circuit.locate(this.car.x, this.car.y, hint, this.at);
  }

  /** Puts the car on the road at rest, with full power. */
  placeOnGrid(circuit: RacerCircuit, s: number, lat: number): void {
    const node = circuit.nodeAtS(s);
    const { x, y } = besideNode(node, lat);
    Object.assign(this.car, newCarState(x, y, node.heading));
    this.relocate(circuit, NO_HINT);
    this.power = RACER_TUNING.power.max;
    this.progress = this.boostT = this.airT = this.landCd = this.slip = 0;
    this.drift = newDriftState();
  }
}

/** The rivals start this far off the centreline, alternating left and right. */
const GRID_LAT = 0.45;
/** The weaves of the rivals start out of phase by this much each. */
const WANDER_STAGGER = 1.7;

export class RivalState extends Racer {
  /** Knocked out of this race, or not racing because it is a time trial. */
  out = false;
  points = 0;
  stunT = 0;
  contactCd = 0;
  /** The phase of the weave across the road. */
  wander = 0;
  atkT = 0;
  atkCd = 0;
  boostCd = 0;
  driftT = 0;
  driftCd = 0;

  constructor(
    readonly def: RivalDef,
    readonly gridSlot: number,
    circuit: RacerCircuit,
  ) {
    super(def.machineId, circuit);
  }

  lineUp(circuit: RacerCircuit): void {
    const slot = this.gridSlot;
    this.placeOnGrid(circuit, -(slot + 1) * RACER_TUNING.gridStagger, slot % 2 === 0 ? -GRID_LAT : GRID_LAT);
    this.stunT = this.contactCd = this.atkT = this.atkCd = this.boostCd = this.driftT = this.driftCd = 0;
    this.wander = slot * WANDER_STAGGER;
  }
}
