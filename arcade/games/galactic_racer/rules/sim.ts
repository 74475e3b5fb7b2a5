/*
 * Drives a run through its phases, one fixed step at a time. A race step moves the player, the
 * rivals, the contacts and the ranking in that order; other phases are cards that wait for input
 * or count down. Input to a card is held back until its phase has settled, so that a press meant
 * for one screen does not act on the next. Race setup, scoring and menu rules work on this same
 * state object, and events queue up until the caller drains them.
 */
import { countDown, wrap } from '../../../frame/maths';
import { Settling } from '../../../frame/run/settling';
import { RACER_MACHINES } from '../tables/machines';
import { RACER_TUNING } from '../tables/tuning';
import { resolveAllContacts } from './contacts';
import {
  awardRace,
  clearPoints,
  closestRival,
  isEliminated,
  podiumBonusFor,
  rankByPoints,
  type StandingRow,
} from './cup';
import { cyclic } from './cyclic';
import type { RacerEvent } from './events';
import { stepGhost } from './ghost';
import { deriveMachine } from './machine';
import { stepPlayer } from './player';
import { stepRivals } from './rivals';
import { rowsOf, type SelectRow, stepSelectRow, stepSelectValue } from './select';
import { forgetBestLap, setUpGrid, stepCountdown } from './start';
import { type RacerInput, type RacerOptions, type RacerPhase, RacerState } from './state';

const PLACE_BANNER_SECONDS = 1.1;

/** A run from the select screen through races and cups to its end: the phases and what moves between them. */
export class RacerSim extends RacerState {
  private readonly settling: Settling<RacerPhase>;

  constructor(options: RacerOptions = {}) {
    super(options);
    this.startRace();
    // Must follow startRace, which sets the phase to countdown. The menu thus has a circuit and a
    // full grid behind it.
    if (options.select) this.toSelect();
    // Created last, so that it begins with the phase in which the run really starts.
    this.settling = new Settling(this.phase);
  }

  /** One fixed step. */
  update(dt: number, input: RacerInput): void {
    this.raceT += dt;
    this.bannerFlashT = countDown(this.bannerFlashT, dt);
    // Only boost and anyKey are masked on an unsettled card. Steering, throttle and brake pass
    // through, which is why the menu needs its own latches.
    if (this.phase === 'race') this.stepRace(dt, input);
    else this.stepCard(dt, this.settling.isSettled ? input : { ...input, boost: false, anyKey: false });
    // Runs after the step, so a phase entered just now is known before the next input is judged.
    this.settling.update(dt, this.phase);
  }

  private stepCard(dt: number, input: RacerInput): void {
    if (this.phase === 'select') this.stepSelect(input);
    else if (this.phase === 'countdown') stepCountdown(this, dt, input.boost);
    else if (input.anyKey) this.advancePhase();
  }

  drainEvents(): readonly RacerEvent[] {
    return this.events.drain();
  }

  toSelect(): void {
    this.phase = 'select';
    this.selectRow = this.selectRows().length - 1;
    this.selectLatch = this.rowLatch = false;
  }

  selectRows(): readonly SelectRow[] {
    return rowsOf(this);
  }

  stepSelect(input: RacerInput): void {
    stepSelectRow(this, input);
    stepSelectValue(this, input.steer);
    // Comes after the row and the value, so a change made in the same step is part of what gets
    // confirmed.
    if (input.boost) this.commitSelect();
  }

  commitSelect(): void {
    // Races count from 1 and venues from 0: venue index 9 becomes race 10. A cup starts at race 1.
    this.race = this.timeTrial ? this.selectVenue + 1 : 1;
    // Grid setup forgets the best lap only for a cup, so a newly chosen time trial has to do it
    // here.
    forgetBestLap(this);
    clearPoints(this);
    this.pickMachine(this.selectIdx);
  }

  pickMachine(index: number): void {
    this.selectIdx = wrap(index, RACER_MACHINES.length);
    this.machine = deriveMachine(cyclic(RACER_MACHINES, index).id);
    this.emit({ kind: 'menu_pick' });
    this.startRace();
  }

  startRace(): void {
    setUpGrid(this);
    this.pickNemesis();
  }

  pickNemesis(): void {
    this.nemesis = closestRival(this);
  }

  standings(): StandingRow[] {
    return rankByPoints(this);
  }

  finish(): void {
    this.finishPos = this.position();
    this.phase = 'results';
    awardRace(this);
    this.emit({ kind: 'finish', pos: this.finishPos });
  }

  /** What a key does once a race is over. */
  advancePhase(): void {
    if (this.timeTrial) {
      if (this.phase === 'over') this.leaveWreck();
    } else if (this.phase === 'podium') {
      // Points go before the next race is set up, because that setup picks the nemesis.
      clearPoints(this);
      this.startNextRace();
    } else if (this.phase === 'results') {
      // Elimination is asked first, so a failed last race of a cup ends the run without a podium.
      if (isEliminated(this)) this.endRun();
      else if (this.cycleEnd) this.toPodium();
      else this.startNextRace();
    }
  }

  private stepRace(dt: number, input: RacerInput): void {
    stepPlayer(this, dt, input);
    stepRivals(this, dt);
    resolveAllContacts(this, dt);
    this.pickNemesis();
    if (this.timeTrial) stepGhost(this);
    // The player's step can end the race, and then no change of place is announced.
    if (this.phase === 'race') this.announcePlace();
  }

  private announcePlace(): void {
    const pos = this.position();
    if (pos === this.lastPos) return;
    const gained = pos < this.lastPos;
    this.emit({ kind: 'overtake', pos, gained });
    this.flashBanner(gained ? `P${pos}` : `▼ P${pos}`, PLACE_BANNER_SECONDS);
    this.lastPos = pos;
  }

  private startNextRace(): void {
    this.race++;
    this.startRace();
  }

  private toPodium(): void {
    // The index counts from 0 and the rank from 1.
    this.cupRank = this.standings().findIndex((row) => row.you) + 1;
    this.score += podiumBonusFor(this.cupRank);
    this.phase = 'podium';
  }

  private leaveWreck(): void {
    this.power = RACER_TUNING.power.max;
    this.explodeFx = false;
    // This clears both latches, so they can only be set after it.
    this.toSelect();
    // The controls of the race may still be held.
    this.selectLatch = this.rowLatch = true;
  }
}
