/** From the grid to GO. */
import { cupVenues } from '../tables/cup';
import { RACER_TUNING } from '../tables/tuning';
import { RacerCircuit } from './circuit';
import { cyclic } from './cyclic';
import { launchRivals } from './rivals';
import { newRaceStats, type RacerState } from './state';

const { countdown, launch } = RACER_TUNING;
const LAUNCH_BANNER_SECONDS = 1.4;

/**
 * The time and the ghost describe the same lap, so they are dropped together.
 */
export function forgetBestLap(state: RacerState): void {
  state.fastestLap = null;
  state.ghost = [];
}

function resetPlayer(state: RacerState): void {
  state.placeOnGrid(state.circuit, 0, 0);
  state.spinT = state.spinSafeT = state.bogT = state.prevProgress = 0;
  state.magnetPull = state.gustPull = state.ghostAt = state.ghostDelta = 0;
  state.railGrind = state.onSlick = state.onStrip = state.explodeFx = false;
  state.launchState = 'none';
  // The player starts in front, so standing first at GO is not announced as a change.
  state.lastPos = 1;
  state.stats = newRaceStats();
  state.ghostRec = [];
}

/** The player starts on the line, ahead of the whole field. */
export function setUpGrid(state: RacerState): void {
  // Race numbers run on through the cups, so the venue list repeats.
  state.venue = cyclic(cupVenues, state.race - 1);
  state.circuit = new RacerCircuit(state.venue.spec);
  state.phase = 'countdown';
  state.phaseT = countdown;
  state.raceT = state.lapStartT = state.bannerFlashT = 0;
  state.lap = 1;
  state.lapTimes = [];
  if (!state.timeTrial) forgetBestLap(state);
  // Needs the new circuit, on which it places the car.
  resetPlayer(state);
  for (const rival of state.rivals) {
    rival.lineUp(state.circuit);
    // In a time trial the rivals are lined up but out, so they are neither stepped nor ranked.
    rival.out = state.timeTrial;
  }
}

function launchPlayer(state: RacerState): void {
  if (state.launchState === 'none') return;
  const good = state.launchState === 'perfect';
  // A good start adds speed at once, while a jumped one sets a timer instead.
  if (good) state.car.speed += launch.perfect;
  else state.bogT = launch.bogTime;
  state.emit({ kind: 'launch', good });
  state.flashBanner(good ? 'PERFECT LAUNCH' : 'JUMP START', LAUNCH_BANNER_SECONDS);
}

/** Only the first press of boost counts for the launch. */
export function stepCountdown(state: RacerState, dt: number, boostPressed: boolean): void {
  // A tick sounds when the rounded-up seconds change: 2.004 to 1.996 goes from 3 to 2. Reaching 0
  // gives no tick, because GO follows in the same step.
  const shown = Math.ceil(state.phaseT);
  state.phaseT -= dt;
  if (state.phaseT > 0 && Math.ceil(state.phaseT) !== shown) state.emit({ kind: 'countdown_tick' });
  if (boostPressed && state.launchState === 'none') {
    // Judged by the time left after this step, so a press in the very last step still counts as
    // perfect.
    state.launchState = state.phaseT <= launch.window ? 'perfect' : 'jumped';
  }
  if (state.phaseT > 0) return;
  state.phase = 'race';
  // The race clock has been running since the grid was set up, so the first lap must start from
  // its present value.
  state.lapStartT = state.raceT;
  state.emit({ kind: 'go' });
  launchPlayer(state);
  launchRivals(state);
}
