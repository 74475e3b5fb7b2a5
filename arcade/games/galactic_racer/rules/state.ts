import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import type { RacerVenue } from '../tables/circuitSpec';
import { cupVenues } from '../tables/cup';
import { RACER_MACHINES, RACER_RIVALS } from '../tables/machines';
import { RACER_TUNING } from '../tables/tuning';
import { type CarControls, type MachineLimits, wrapAngle } from './car';
import { RacerCircuit } from './circuit';
import type { HitPoint } from './collisions';
import { cyclic } from './cyclic';
import type { RacerEvent } from './events';
import { Racer, RivalState } from './racer';

export type RacerPhase = 'select' | 'countdown' | 'race' | 'results' | 'podium' | 'over';

export interface RacerInput extends Readonly<CarControls> {
  /** True only in the one step that receives the press. */
  readonly boost: boolean;
  readonly anyKey: boolean;
}

export interface RacerOptions {
  readonly random?: RandomSource;
  readonly race?: number;
  readonly timeTrial?: boolean;
  readonly machineId?: string;
  /** Starts on the select screen. */
  readonly select?: boolean;
}

export interface RaceStats {
  topSpeed: number;
  airTime: number;
  wallTime: number;
  slipTime: number;
  powerGained: number;
  drifts: number;
  boosts: number;
  hits: number;
}

export interface GhostSample {
  readonly x: number;
  readonly y: number;
  readonly heading: number;
  readonly s: number;
}

export function newRaceStats(): RaceStats {
  return { topSpeed: 0, airTime: 0, wallTime: 0, slipTime: 0, powerGained: 0, drifts: 0, boosts: 0, hits: 0 };
}

/** How much stronger the rivals are in a cup, counted from 0: from 0 toward 1. */
export function gainOfCycle(cycle: number): number {
  return 1 - 1 / (1 + RACER_TUNING.cycle.rate * cycle);
}

/** The state of a whole run. The fields that it inherits are those of the player's car. */
export class RacerState extends Racer {
  readonly random: RandomSource;
  protected readonly events = new EventQueue<RacerEvent>();

  phase: RacerPhase = 'countdown';
  /** Seconds left of the countdown. */
  phaseT = 0;
  /** Seconds since the grid was set up, in every phase. */
  raceT = 0;
  /** Counts from 1 and runs on through the cups. */
  race: number;
  timeTrial: boolean;
  venue: RacerVenue;
  circuit: RacerCircuit;
  readonly rivals: readonly RivalState[];
  nemesis: RivalState | null = null;
  /** Scratch record: where the last rail contact was. */
  readonly hitPt: HitPoint = { x: 0, y: 0, nx: 0, ny: 0 };

  prevProgress = 0;
  lap = 1;
  lapStartT = 0;
  lapTimes: number[] = [];
  fastestLap: number | null = null;
  lastPos = 1;
  stats = newRaceStats();

  /** The whole length of the current jump. */
  airT0 = 0;
  spinT = 0;
  spinDir = 1;
  spinSafeT = 0;
  launchState: 'none' | 'perfect' | 'jumped' = 'none';
  bogT = 0;
  railGrind = false;
  onStrip = false;
  onSlick = false;
  /** The side of the magnetic plate under the car, or 0. */
  magnetPull = 0;
  /** The strength of the gust on the car; positive pushes right. */
  gustPull = 0;
  explodeFx = false;
  bannerFlash = '';
  bannerFlashT = 0;

  finishPos = 0;
  playerPoints = 0;
  cupRank = 0;
  score = 0;

  selectIdx: number;
  selectRow = 0;
  selectVenue = 0;
  /** Set while a control that has moved the selection is still held. */
  selectLatch = false;
  rowLatch = false;

  ghost: readonly GhostSample[] = [];
  ghostRec: GhostSample[] = [];
  ghostAt = 0;
  /** Seconds behind the ghost; negative when ahead. */
  ghostDelta = 0;

  constructor({ random = Math.random, race = 1, timeTrial = false, machineId }: RacerOptions) {
    const venue = cyclic(cupVenues, race - 1);
    const circuit = new RacerCircuit(venue.spec);
    super(machineId, circuit);
    this.random = random;
    this.race = race;
    this.timeTrial = timeTrial;
    this.venue = venue;
    this.circuit = circuit;
    this.selectIdx = RACER_MACHINES.indexOf(this.machine.def);
    this.rivals = RACER_RIVALS.map((def, slot) => new RivalState(def, slot, circuit));
  }

  /** The number of the cup, from 0. */
  get cycle(): number {
    return Math.floor((this.race - 1) / cupVenues.length);
  }

  get cycleGain(): number {
    return gainOfCycle(this.cycle);
  }

  get cycleEnd(): boolean {
    return this.race % cupVenues.length === 0;
  }

  get limits(): MachineLimits {
    return this.machine.limits;
  }

  get dist(): number {
    return this.progress;
  }

  get trackLen(): number {
    return this.circuit.length;
  }

  get relHeading(): number {
    return wrapAngle(this.car.heading - this.at.node.heading);
  }

  get boostReady(): boolean {
    return this.lap > 1 && this.power >= RACER_TUNING.power.boostMin && !this.boosting;
  }

  /** Infinite before the first lap, so that any lap beats it. */
  get bestLap(): number {
    return this.fastestLap ?? Infinity;
  }

  get hasGhost(): boolean {
    return this.ghost.length > 1;
  }

  progressOf(entry: Racer): number {
    return entry.progress;
  }

  /** The player's place; a tie goes to the player. */
  position(): number {
    let place = 1;
    for (const rival of this.rivals) {
      if (!rival.out && this.progressOf(rival) > this.progress) place++;
    }
    return place;
  }

  /** The strength of the wind, from 0 to 1. All gust bands blow by one clock. */
  gustEnvelope(): number {
    const { period, duty, rise } = RACER_TUNING.gust;
    const blow = period * duty;
    const t = this.raceT % period;
    return t >= blow ? 0 : Math.min(1, Math.min(t, blow - t) / (rise * blow));
  }

  emit(event: RacerEvent): void {
    this.events.push(event);
  }

  flashBanner(text: string, seconds: number): void {
    this.bannerFlash = text;
    this.bannerFlashT = seconds;
  }

  /** Ends a cup run for good, and a time trial until the next key. */
  endRun(): void {
    this.phase = 'over';
    if (!this.timeTrial) this.emit({ kind: 'game_over', score: this.score });
  }
}
